/*
 * Measures how quickly a scanned pallet appears on the enquiry page, with its growers first and
 * its packs after. Key presses go to the window as from a scanner, and the loop waits for painted
 * frames in which the view model holds the expected data. The practice server notes when it served
 * the packs, so their time counts from that answer and not from the scan.
 */
#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "design/pages/WorkPage.h"
#include "features/enquiry/EnquiryViewModel.h"
#include "packhouse/Packhouse.h"

#include <QQuickWindow>

#include <atomic>

namespace
{
const QStringList pallets{"10000001", "10000002"};

/// Pallets as they are: from three growers, with sixty packs.
void fill(practice::SampleData &data)
{
    for (const QString &number : pallets) {
        // The sample's own content is removed first, as the waits below count on exactly 3 lines
        // and 3 times 20 packs.
        practice::Pallet &pallet = *data.pallet(number);
        pallet.packs.clear();
        pallet.lines.clear();
        for (const char *packrun : {"10011", "10021", "10031"})
            data.addLine(pallet, {packrun, 20});
    }
}

void scan(QWindow *window, const QString &code)
{
    for (const QChar digit : code)
        pressKey(window, digit.unicode());
    pressKey(window, Qt::Key_Return);
}
}

/// From the scanner's last key to what the operator reads. The practice packhouse answers at once, so all of it is
/// ours.
int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);
    Packhouse packhouse;
    fill(*packhouse.data());
    // Atomic, so that the server's handler can set it while the loop reads it, whatever thread the
    // handler runs on.
    std::atomic<Clock::time_point> packsServed{Clock::now()};
    packhouse.served = [&](const practice::Request &request, int) {
        if (request.path.contains("/Packs/"))
            packsServed = Clock::now();
    };

    Application application;
    if (!application.showWindow() || !startSignedIn(application, packhouse))
        return 1;

    const auto page = std::static_pointer_cast<WorkPage>(PageEntry::make("PalletEnquiryDetails"));
    auto *vm = qobject_cast<EnquiryViewModel *>(page->viewModel());
    Navigator::instance().setRoot(page);
    QQuickWindow *window = application.window();
    // Waits for a first frame, so the first scan doesn't also pay for showing the page.
    painted(window, [] { return true; });

    std::vector<double> headers, packs;
    const int scans = argc > 1 ? std::atoi(argv[1]) : 500;
    for (int i = 0; i < scans; ++i) {
        // The tab changes after every two scans and the pallet with every scan: scans 0 and 1 use
        // tab 0, 2 and 3 tab 1, 4 and 5 tab 2. Each tab thus meets both pallets.
        vm->setSelectedTabIndex(i / 2 % 3);
        const QString number = pallets[i % 2];
        scan(window, number);
        const auto lastKey = Clock::now();
        headers.push_back(since(lastKey,
            painted(window, [&] { return vm->getPallet().PalletNumber == number && vm->getLines().size() == 3; })));
        // Packs that came along with the header's frame leave nothing to wait for and give no
        // sample. That is why packs may be empty at the end.
        if (vm->getTransactions().size() < 60)
            packs.push_back(since(packsServed, painted(window, [&] { return vm->getTransactions().size() == 60; })));
    }
    bool isGood
        = report("Last key to the pallet and its growers on screen (95 of 100)", percentile(headers, .95), "ms", 50);
    isGood &= report(
        "The server's answer to its packs on screen (95 of 100)", packs.empty() ? 0 : percentile(packs, .95), "ms", 50);
    application.finish();
    return isGood ? 0 : 1;
}
