/*
 * Times the room map with a very large room: loading it, filtering, opening a row, moving a pallet
 * and scrolling both views. The steps build on one another, as they work on the same page and its
 * drawing. Conditions on the view model or the drawing tell when a result is there, and the clock
 * stops at the frame that shows it. The figures are gathered first and reported together at the
 * end.
 */
#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "features/roommap/RoomMapDiaNewViewModel.h"
#include "masterdata/Masterdata.h"
#include "packhouse/areas/roommap/RoomMap.h"

#include <QQuickItem>

#include <atomic>

namespace
{
/// What 95 of 100 frames take at most while the view is pushed to and fro.
double framesWhileMoving(QQuickWindow *window, QQuickItem *view)
{
    constexpr int step = 23;
    // At least one step, since content no wider than the view would otherwise make the modulus
    // below zero or negative.
    const int way = std::max(step, int(view->property("contentWidth").toReal() - view->width()));
    std::vector<double> frames;
    for (int frame = 1; frame <= 300; ++frame) {
        // The position runs up to way and back again: with a way of 100, frame 1 is at 23, frame 5
        // at 85 and frame 9, on its second round, at 7. grabWindow() draws the picture before it
        // returns, so the drawing is in the time.
        frames.push_back(measure([&] {
            view->setProperty("contentX", way - std::abs(frame * step % (2 * way) - way));
            (void)window->grabWindow();
        }));
        QCoreApplication::processEvents();
    }
    return percentile(frames, .95);
}
}

/// A room of 60 rows with 5,000 pallets.
int main(int argc, char **argv)
{
    const ClientProcess process(argc, argv);
    Packhouse packhouse;
    practice::addLargeRoom(*packhouse.data());
    std::atomic<Clock::time_point> answered{Clock::now()};
    packhouse.served = [&](const practice::Request &request, int) {
        if (request.path.endsWith("getPalletsForRoom"))
            answered = Clock::now();
    };

    Application application;
    if (!application.showWindow() || !startSignedIn(application, packhouse)
        || !run("Masterdata", []() -> QCoro::Task<> { co_await Masterdata::GetOperatorMasterdata(nullptr); }))
        return 1;
    Settings::setDefaultProduceCode("KIWI");
    Settings::setStickyInternalSite("HARB");
    QQuickWindow *window = application.window();
    window->resize(1280, 800);
    const auto page = std::static_pointer_cast<WorkPage>(PageEntry::make("RoomMapDiaMainView"));
    auto *vm = qobject_cast<RoomMapDiaNewViewModel *>(page->viewModel());
    const RoomDrawing &drawing = *vm->drawing();
    Navigator::instance().setRoot(page);

    const auto rest = [&] { painted(window, [&] { return vm->getIsNotBusy(); }); };
    // The clock starts before act, so work done directly in it counts. update() asks for a frame
    // even if nothing changed, as painted() waits for one. Busy work that outlasts the picture is
    // waited for but not counted.
    const auto timeOf = [&](const std::function<void()> &act, const std::function<bool()> &isShown) {
        const Clock::time_point start = Clock::now();
        act();
        window->update();
        const double time = since(start, painted(window, isShown));
        if (vm->getIsBusy())
            rest();
        return time;
    };
    rest();

    Stalls stalls;
    vm->OnRoomSelected("BIG16");
    const auto drawn = painted(window, [&] { return drawing.getRows().size() == 30; });
    // The stall is read now, as the later steps could still raise it.
    const double loading = since(answered, drawn), held = stalls.longest;

    vm->criteria()->ClonePopupFilters({.OrdersFilter = {"160001"}, .FruitSizeFilter = {"25", "33"}});
    const double filter = timeOf([&] { vm->OnRefreshFilters(); },
        [&] { return !drawing.getRows().isEmpty() && drawing.getRows().first().Top.FilteredQty1 > 0; });
    const double topFrames = framesWhileMoving(window, itemNamed(window->contentItem(), "lstRows"));

    // This time isn't kept: the scan only chooses the pallet for the move below.
    timeOf([&] { vm->HandleScan("16000011"); }, [&] { return vm->getPalletNo() == "16000011"; });
    const double opening = timeOf([&] { vm->OnRowTapped("01"); }, [&] { return drawing.getIsSideView(); });
    const double move = timeOf(
        [&] { vm->OnDiaLocationTapped("01/1/B"); }, [&] { return drawing.locations().value(0).Items.size() == 2; });
    // The search covers direct children only and knows the flickable by its class name.
    const QList<QQuickItem *> parts = itemNamed(window->contentItem(), "frameDiagram")->childItems();
    const double sideFrames = framesWhileMoving(
        window, *std::ranges::find_if(parts, [](const QQuickItem *part) { return part->inherits("QQuickFlickable"); }));

    bool isGood = true;
    isGood &= report("The server's answer to a room of 5,000 pallets on screen", loading, "ms", 300);
    isGood &= report("The longest that the UI thread is held meanwhile", held, "ms", 100);
    isGood &= report("A filter on screen", filter, "ms", 100);
    isGood &= report("A row opened", opening, "ms", 100);
    isGood &= report("A move on screen", move, "ms", 100);
    isGood &= report("A frame while the top view moves (95 of 100)", topFrames, "ms", 1000. / 60);
    isGood &= report("A frame while the side view moves (95 of 100)", sideFrames, "ms", 1000. / 60);
    application.finish();
    return isGood ? 0 : 1;
}
