/*
 * Measures how fast the pivot report gets on screen and scrolls, in a handheld's window size and
 * then in a tablet's. The practice packhouse is filled before the client starts and notes the
 * moment of each answer; the first frame with data is timed from the latest one. Scrolling then
 * goes through the same page frame by frame, and a figure over its limit makes the exit code 1.
 */
#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "design/pages/WorkPage.h"
#include "features/reports/pivot/PivotReportViewModel.h"
#include "packhouse/areas/BinReceipt.h"

#include <QQuickItem>

#include <atomic>

namespace
{
/// 5,000 lines: 500 dockets, each picked by ten of 30 gangs.
void fill(practice::SampleData &data)
{
    QList<practice::TruckDocket> &dockets = data.own<practice::BinReceipts>().central;
    dockets.clear();
    for (int i = 0; i < 500; ++i) {
        practice::TruckDocket docket{QString::number(361000 + i)};
        // Gang numbers wrap at 30: docket 0 has GANG0 to GANG9, docket 25 has GANG25 to GANG29 and
        // then GANG0 to GANG4.
        for (int gang = i; gang < i + 10; ++gang)
            docket.bins << practice::TruckDocket::Bin{.number = "3600000001", .gang = QString("GANG%1").arg(gang % 30)};
        dockets << docket;
    }
}

/// The time of each frame from the first cell to the last total, at a fast swipe's pace.
std::vector<double> scrollThrough(QQuickWindow *window, QQuickItem *lines)
{
    const qreal down = lines->property("contentHeight").toReal() - lines->height();
    const qreal across = lines->property("contentWidth").toReal() - lines->width();
    // A step is at least 40 pixels down: 1,000 pixels make 25 steps. Both directions advance by
    // the same share, so the last step ends in the far corner.
    const int steps = int(down / 40);
    std::vector<double> frames;
    for (int step = 1; step <= steps; ++step) {
        const auto start = Clock::now();
        lines->setProperty("contentY", down * step / steps);
        lines->setProperty("contentX", across * step / steps);
        frames.push_back(since(start, painted(window, [] { return true; })));
    }
    return frames;
}
}

/// The report of a very busy day.
int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);
    Packhouse packhouse;
    fill(*packhouse.data());
    std::atomic<Clock::time_point> answered{Clock::now()};
    packhouse.served = [&](const practice::Request &, int) { answered = Clock::now(); };

    Application application;
    if (!application.showWindow() || !startSignedIn(application, packhouse))
        return 1;
    QQuickWindow *window = application.window();

    bool isGood = true;
    for (const auto &[name, size] : {std::pair("Handheld", QSize(480, 800)), std::pair("Tablet", QSize(1280, 800))}) {
        window->resize(size);
        Navigator::instance().closeAll();
        painted(window, [] { return true; });
        // Objects waiting for deleteLater go now; otherwise their deletion could fall into the
        // time measured for the new page.
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        const auto page = std::static_pointer_cast<WorkPage>(PageEntry::make("ReportViewerView"));
        const auto *vm = qobject_cast<PivotReportViewModel *>(page->viewModel());
        Navigator::instance().setRoot(page);
        std::optional<Clock::time_point> firstFrame;
        // painted() gives up after ten seconds, so this waits up to a minute.
        for (int wait = 0; wait < 6 && !firstFrame; ++wait) // the server's own time isn't measured
            firstFrame = painted(window, [&] { return vm->getPivotData().has_value(); });
        // Without a frame, since() gives 1e6 ms, so the failure is printed before the run stops
        // below.
        isGood &= report(name + QByteArray(": the answer of 5,000 lines to its table on screen"),
            since(answered, firstFrame), "ms", 250);

        QQuickItem *lines = itemNamed(window->contentItem(), "pivot_lines");
        if (!firstFrame || !lines)
            return 1;
        isGood &= report(name + QByteArray(": a frame while scrolling to the last total (95 of 100)"),
            percentile(scrollThrough(window, lines), .95), "ms", 33);
    }
    application.finish();
    return isGood ? 0 : 1;
}
