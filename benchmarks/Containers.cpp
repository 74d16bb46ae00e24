/*
 * Measures the page that assigns pallets to containers: starting its load, showing it, and taking
 * over a room when the device holds very many location rows. main signs in, fetches masterdata and
 * then stores its own locations, because a later download would replace them. The page must be on
 * screen and idle before the room is entered, so that the two times don't mix.
 */
#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "features/containers/AssignPalletsToContainerViewModel.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/Masterdata.h"

/// 200 rooms of 1,000 rows, none with positions: every row of a room is looked at to learn that.
static QCoro::Task<> storeManyLocations()
{
    QList<MasterdataLocationRoom> rooms;
    QList<MasterdataLocationRow> rows;
    for (int room = 1; room <= 200; ++room) {
        rooms << MasterdataLocationRoom{
            .RoomID = room, .RoomCode = QString("Q%1").arg(room), .ColumnMax = 10, .ValidHeight = "B,T"};
        // Row ids don't repeat across rooms: room 1 ends with 2000 and room 2 starts with 2001.
        for (int row = 1; row <= 1000; ++row)
            rows << MasterdataLocationRow{.RowID = room * 1000 + row, .RowCode = QString::number(row), .RoomID = room};
    }
    co_await BOMasterdataLocation::SaveMasterdataLocationRoomsAsync(rooms);
    co_await BOMasterdataLocation::SaveMasterdataLocationRowsAsync(rows);
}

/// The page that assigns pallets to containers, on a device with 200,000 location rows.
int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);
    Packhouse packhouse;
    Application application;
    // The steps run from left to right and the first failure ends the program, so locations are
    // stored only after masterdata has arrived.
    if (!application.showWindow() || !startSignedIn(application, packhouse)
        || !run("Masterdata", []() -> QCoro::Task<> { co_await Masterdata::GetOperatorMasterdata(nullptr); })
        || !run("Locations", storeManyLocations))
        return 1;
    Settings::setDefaultMaterialGroupCode("ZOVEVA");
    Settings::setStickyInternalSite("HARB");
    DeviceState::instance().setReported(DeviceState::None); // a download would replace them
    QQuickWindow *window = application.window();
    window->resize(1280, 800);

    const auto page = std::static_pointer_cast<WorkPage>(PageEntry::make("AssignPalletsToContainerSummary"));
    auto *vm = qobject_cast<AssignPalletsToContainerViewModel *>(page->viewModel());
    // This is the time of the call that launches the load, not of the load's whole course. What is
    // still going on afterwards falls into the next measurement, which waits until the view model
    // isn't busy.
    const double loading = measure([&] { launch(page, [&] { return page->load(); }); });
    const Clock::time_point opening = Clock::now();
    Navigator::instance().setRoot(page);
    const double shown = since(opening, painted(window, [&] { return vm->getIsNotBusy(); }));

    vm->setSelectedPallet(wire::PalletdataHeader{.PalletNumber = "28000001"}); // else it would be nobody's place
    // Created only now, so that opening the page can't count as a stall of the room's look-up.
    Stalls stalls;
    const Clock::time_point entered = Clock::now();
    vm->OnRoom_Completed("Q200");
    // Both conditions matter, as the room's code could be set while its rows are still being
    // looked at.
    const double taken = since(entered, painted(window, [&] { return vm->getRoom() == "Q200" && vm->getIsNotBusy(); }));

    // One frame at 60 Hz, about 16.7 ms.
    constexpr double frame = 1000. / 60;
    bool isGood = true;
    isGood &= report("The UI thread is held for the container page's data", loading, "ms", frame);
    isGood &= report("Its layout built and on screen", shown, "ms", 300);
    isGood &= report("A room of 200,000 location rows taken", taken, "ms", 100);
    isGood &= report("The longest that the UI thread is held meanwhile", stalls.longest, "ms", frame);
    application.finish();
    return isGood ? 0 : 1;
}
