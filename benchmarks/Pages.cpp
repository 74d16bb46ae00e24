#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "app/SharedLayouts.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "core/pages/TileEntry.h"
#include "design/theme/ClientFont.h"
#include "device/DataFolder.h"
#include "device/Heap.h"
#include "support/Guide.h"
#include "support/SampleDialogs.h"
#include "support/WholeClient.h"

#include <QFile>
#include <QLoggingCategory>
#include <QTemporaryDir>

#include <malloc.h>
#include <unistd.h>

// Every page of the whole client, on a tablet's display. The practice packhouse answers at once, in this process; what
// little it takes is counted as ours.

void registerModules();

using namespace std::chrono_literals;

namespace
{
/// One figure for each page.
struct Figures {
    std::vector<std::pair<double, QString>> all;

    void add(const QString &page, double figure) { all.emplace_back(figure, page); }
    double median() const
    {
        std::vector<double> figures;
        std::ranges::transform(all, std::back_inserter(figures), &std::pair<double, QString>::first);
        return percentile(figures, .5);
    }
    /// Reports the worst page, after any other that is over the limit.
    bool report(const char *what, const char *unit, double limit)
    {
        std::ranges::sort(all);
        bool isGood = true;
        for (const auto &[figure, page] : all)
            if (figure > limit || &page == &all.back().second || qEnvironmentVariableIsSet("QUORVEL_EVERY_PAGE"))
                isGood &= ::report(qPrintable(QString("%1: %2").arg(what, page)), figure, unit, limit);
        return isGood;
    }
};

struct Tablet : WholeClient {
    explicit Tablet(const QString &userName)
        : WholeClient(userName)
    {
        shell.resize({1280, 800});
        loadSharedLayouts(qmlEngine(shell.window()));
        runFor(2s); // signing in takes longer
    }

    void TestBody() override { }

    /// From now until the page, or what it has to tell first, is on screen.
    double timeToOpen(const QString &page, const QVariantMap &arguments = {})
    {
        const auto tapped = Clock::now();
        launch(nullptr, [=]() -> QCoro::Task<> { co_await Navigator::instance().open(page, arguments); });
        const double time = since(tapped, drawn([] { return !isAtHome(); }));
        alerts();
        return time;
    }

    /// From its last key until all that the client makes of it is on screen.
    double timeToScan(const QString &code)
    {
        shell.pause(1s);
        shell.keys(code);
        const auto lastKey = Clock::now();
        shell.keys("\r");
        const double time = since(lastKey, drawn([this] { return isSettled(); }));
        alerts();
        return time;
    }

    void goHome()
    {
        while (!isAtHome())
            Navigator::instance().close(Navigator::instance().current());
        alerts();
    }

private:
    std::optional<Clock::time_point> drawn(const std::function<bool()> &isDone)
    {
        const QDeadlineTimer deadline(10s);
        while (!isDone() && !Dialogs::instance().current() && !deadline.hasExpired())
            QCoreApplication::processEvents();
        shell.window()->update();
        return painted(shell.window(), [] { return true; });
    }
};

bool measureTiles()
{
    constexpr int scans = 100;
    bool isGood = true;
    Figures opening, scanning, resting;
    for (const QString &userName : WholeClient::userNames()) {
        Tablet tablet(userName);
        for (const PermissionTypeEnum::Value tile : WholeClient::tilesOf(userName)) {
            const TileEntry::Target *target = TileEntry::find(tile);
            if (!target) {
                isGood &= report(qPrintable("Opens nothing: " + tablet.titleOfTile(tile)), 1, "tile", 0);
                continue;
            }
            const QStringList codes = guide::codesFor(tablet.titleOfTile(tile));
            opening.add(target->page, tablet.timeToOpen(target->page, target->arguments));
            std::vector<double> times;
            for (int scan = 0; scan < scans; ++scan)
                times.push_back(tablet.timeToScan(codes[scan % codes.size()]));
            scanning.add(target->page, percentile(times, .94));
            if (Notice *notice = Dialogs::instance().notice())
                notice->dismiss();
            runFor(500ms);
            resting.add(target->page, loadDuring([] { runFor(1s); }));
            tablet.goHome();
        }
    }
    isGood &= opening.report("Tap to first frame", "ms", 100);
    isGood &= report("Tap to first frame: the median page", opening.median(), "ms", 30);
    isGood &= scanning.report("Last key to painted result (95 of 100)", "ms", 33);
    return resting.report("At rest", "%", 1) && isGood;
}

double megabytesInUse()
{
    malloc_trim(0);
    QFile pages("/proc/self/statm");
    return pages.open(QIODevice::ReadOnly) ? pages.readAll().split(' ')[1].toDouble() * getpagesize() / 1e6 : 1e6;
}

bool measureMemory()
{
    Tablet tablet("anna");
    std::vector<double> used;
    for (int round = 0; round < 20; ++round) {
        for (const auto &[name, make] : PageEntry::all()) {
            if (name == "MainPageNavigator")
                continue;
            tablet.timeToOpen(QString::fromStdString(name));
            tablet.goHome();
        }
        tablet.device.packhouse.forgetRequests();
        tablet.told.clear();
        used.push_back(megabytesInUse());
    }
    // The scripts' heap is collected in waves, so the troughs are compared; the allocator's own noise remains.
    const auto lowest = [&](int from) { return *std::min_element(&used[from], &used[from] + 5); };
    const bool isSmall = report("Memory after every page was opened 20 times", used.back(), "MB", 300);
    return report("Its growth over the last ten rounds", lowest(15) - lowest(10), "MB", 1) && isSmall;
}
}

int main(int argc, char **argv)
{
    growHeapInLargeSteps();
    const QTemporaryDir data;
    setDataFolder(data.path());
    QGuiApplication gui(argc, argv);
    QLoggingCategory::setFilterRules("quorvel.*=false"); // many of the scans are refused
    useClientFont();
    registerModules();
    addSampleDialogs();
    const bool isFast = measureTiles();
    return measureMemory() && isFast ? 0 : 1;
}
