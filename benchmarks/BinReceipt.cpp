/*
 * Times how long the bin receipt page takes to store a scanned bin, and whether that time grows
 * with the docket. fillDevice writes the dockets to the database before the page exists, then main
 * scans 502 bins one by one and waits after each until the view model is no longer busy. The exit
 * code is 0 only if all three limits are kept.
 */
#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/pages/Navigator.h"
#include "database/Connection.h"
#include "database/Database.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "features/binreceipt/BinReceiptNewViewModel.h"

#include <QQuickWindow>

namespace
{
template <class Row> void store(Row row)
{
    Database::insert(row);
}

/// A hundred finished dockets of forty bins, and an open one whose first bin has left its choices.
void fillDevice()
{
    store(MasterdataProduce{1, "APPL", "Apples"});
    store(MasterdataPickingGang{1, "GANG1", "G1", 1});
    store(MasterdataBinType{.PalletTypeID = 1, .PalletTypeCode = "WOOD", .ProduceID = 1});
    store(MasterdataStorageMethod{1, "CN", "Conventional"});
    Transaction transaction;
    for (int id = 1; id <= 101; ++id) {
        const bool isOpen = id == 101;
        const int bins = isOpen ? 1 : 40;
        store(BinReceipt_Docket{.DocketNumber = QString::number(id), .ExpectedQty = 600, .isFinalized = !isOpen});
        store(BinReceipt_BinLotSmy{.ReceiptId = id, .BinLot = "1700", .BinCount = bins});
        // Numbers stay apart: docket 3 gets 1700100300 to 1700100339, while the scans in main use
        // 1700000002 to 1700000503.
        for (int bin = 0; bin < bins; ++bin)
            store(BinReceipt_Bin{.ReceiptId = id,
                .BinLot = "1700",
                .BinNumber = QString::number(1'700'100'000 + 100 * id + bin),
                .BinType = "WOOD",
                .PickGang = "G1",
                .StorageMethod = "CN"});
    }
    transaction.commit();
}

void finishWork(const BaseViewModel &vm)
{
    // Events are handled during the wait, so work that comes back through the event loop can end.
    // After ten seconds it returns even if the view model is still busy.
    for (const QDeadlineTimer deadline(10'000); vm.getIsBusy() && !deadline.hasExpired();)
        QCoreApplication::processEvents();
}
}

/// From a scan until its bin is on disk and in the list, with the page on screen.
int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);
    Application application;
    if (!application.showWindow())
        return 1;
    run("Start", [&] { return application.start(); });
    finishJobs(std::chrono::seconds(30));
    DeviceState::instance().setReported(DeviceState::None);
    fillDevice();

    const auto page = std::static_pointer_cast<WorkPage>(PageEntry::make("BinReceiptLandscapeView"));
    auto &vm = *qobject_cast<BinReceiptNewViewModel *>(page->viewModel());
    Navigator::instance().setRoot(page);
    finishWork(vm);

    // Two fillers for bins 0 and 1, so that times[bin] is the time of that bin. Bin 1 comes from
    // fillDevice and is never scanned.
    std::vector<double> times{0, 0}; // by the number of the bin on its docket
    for (int bin = 2; bin <= 503; ++bin) {
        times.push_back(measure([&] {
            vm.HandleScan(QString::number(1'700'000'000 + bin));
            finishWork(vm);
        }));
        application.window()->grabWindow(); // an operator's scans are further apart than frames
        // Also notices a scan whose wait ran into the deadline before the bin was counted.
        if (vm.scanned()->getBinCount() != bin)
            return std::puts("A bin was not stored"), 1;
    }
    // Takes the bin and three on either side: around(5) reads times[2] to times[8], around(500)
    // reads times[497] to times[503], hence the loop's end at 503.
    const auto around = [&](int bin) { return percentile({&times[bin - 3], &times[bin + 3] + 1}, .5); };
    bool isGood = report("Scan to stored, the 5th bin beside 100 dockets (median of 7)", around(5), "ms", 50);
    isGood &= report("Scan to stored, the 500th bin", around(500), "ms", 50);
    isGood &= report("The 500th against the 5th", around(500) / around(5), "x", 3);
    application.finish();
    return isGood ? 0 : 1;
}
