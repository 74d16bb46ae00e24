#include "benchmarks/Measure.h"
#include "benchmarks/OnScreen.h"

#include "app/SharedLayouts.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "core/pages/TileEntry.h"
#include "design/theme/ClientFont.h"
#include "device/DataFolder.h"
#include "device/Heap.h"
#include "device/ScanControl.h"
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
//
// Arguments choose among "opening", "scans", "rest" and "memory", and among the pages: `opening FruitLoss BinTip`.
// QUORVEL_EVERY_PAGE=1 prints the figures of all pages instead of the worst.

void registerModules();

using namespace std::chrono_literals;

namespace
{
/// Whether the command line names it, or names nothing of its kind.
bool isWanted(const QString &name)
{
    const auto isPage = [](const QString &word) { return PageEntry::all().contains(word.toStdString()); };
    QStringList named = QCoreApplication::arguments().mid(1);
    named.removeIf([&](const QString &word) { return isPage(word) != isPage(name); });
    return named.isEmpty() || named.contains(name);
}

/// One figure for each page.
struct Figures {
    std::vector<std::pair<double, QString>> all;

    void add(const QString &page, double figure) { all.emplace_back(figure, page); }
    bool reportMedian(const char *what, const char *unit, double limit) const
    {
        std::vector<double> figures;
        std::ranges::transform(all, std::back_inserter(figures), &std::pair<double, QString>::first);
        const QString line = QString(what).arg(figures.size());
        return figures.empty() || ::report(qPrintable(line), percentile(figures, .5), unit, limit);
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
        : WholeClient(userName, BeforeHome())
    {
        shell.resize({1280, 800});
        loadSharedLayouts(qmlEngine(shell.window()));
        runFor(2s); // signing in takes longer
        timeToHome = timeToShow([] { return Navigator::instance().openRoot("MainPageNavigator"); });
    }

    void TestBody() override { }

    double timeToOpen(const QString &page, const QVariantMap &arguments = {})
    {
        return timeToShow([=]() -> QCoro::Task<> { co_await Navigator::instance().open(page, arguments); });
    }

    /// From its last key until all that the client makes of it is on screen.
    double timeToScan(const QString &code)
    {
        const Page *scanned = Navigator::instance().current();
        shell.pause(1s);
        shell.keys(code);
        const auto lastKey = Clock::now();
        shell.keys("\r");
        const double time = since(lastKey, drawn([this] { return isSettled(); }));
        goBackTo(scanned); // an error page would take no scan, in no time
        return time;
    }

    void goHome() { goBackTo(Navigator::instance().pages().first().get()); }

    double timeToHome = 0;

private:
    /// From now until the page is on screen, less the time that the operator takes to read what it tells first.
    double timeToShow(const Job &open)
    {
        const Page *before = Navigator::instance().current();
        const auto isShown = [before] { return Navigator::instance().current() != before; };
        const auto tapped = Clock::now();
        launch(nullptr, open);
        double time = since(tapped, drawn(isShown));
        while (!isShown() && Dialogs::instance().current()) {
            const auto answered = Clock::now();
            Dialogs::instance().current()->cancel();
            time += since(answered, drawn(isShown));
        }
        alerts();
        return time;
    }

    void goBackTo(const Page *page)
    {
        Navigator &navigator = Navigator::instance();
        for (alerts(); navigator.holds(page) && navigator.current() != page; alerts())
            navigator.close(navigator.current());
    }

    std::optional<Clock::time_point> drawn(const std::function<bool()> &isDone)
    {
        const QDeadlineTimer deadline(10s);
        while (!isDone() && !Dialogs::instance().current() && !deadline.hasExpired())
            QCoreApplication::processEvents();
        if (deadline.hasExpired())
            return {};
        shell.window()->update();
        return painted(shell.window(), [] { return true; });
    }
};

/// Opens each page for the first time, scans there and leaves it alone.
class Tour
{
public:
    void visitTiles(const QString &userName)
    {
        Tablet tablet(userName);
        if (isWanted("MainPageNavigator")) {
            m_opening.add("MainPageNavigator", tablet.timeToHome);
            stay(tablet, "MainPageNavigator", {});
        }
        for (const PermissionTypeEnum::Value tile : WholeClient::tilesOf(userName)) {
            const QString title = tablet.titleOfTile(tile);
            if (const TileEntry::Target *target = TileEntry::find(tile); !target)
                m_isGood &= ::report(qPrintable("Opens nothing: " + title), 1, "tile", 0);
            else if (isWanted(target->page))
                m_openingTiles.add(target->page, visit(tablet, target->page, target->arguments, title));
        }
    }

    /// Those that other pages lead to, and those that a tile opens on another device or with other settings.
    void visitOtherPages()
    {
        Tablet tablet("anna");
        for (const auto &[name, make] : PageEntry::all())
            if (const QString page = QString::fromStdString(name); isWanted(page) && !m_visited.contains(page))
                visit(tablet, page, {}, page);
    }

    bool report()
    {
        if (isWanted("opening")) {
            m_isGood &= m_opening.report("Tap to first frame", "ms", 100);
            m_isGood &= m_openingTiles.reportMedian("Tap to first frame: the median of the %1 tiles", "ms", 30);
            m_isGood &= m_opening.reportMedian("Tap to first frame: the median of all pages (%1 openings)", "ms", 30);
        }
        m_isGood &= m_scanning.report("Last key to painted result (95 of 100)", "ms", 33);
        return m_resting.report("At rest", "%", 1) && m_isGood;
    }

private:
    /// Answers the time that it took to open.
    double visit(Tablet &tablet, const QString &page, const QVariantMap &arguments, const QString &title)
    {
        const double time = tablet.timeToOpen(page, arguments);
        m_opening.add(page, time);
        stay(tablet, page, title);
        tablet.goHome();
        return time;
    }

    void stay(Tablet &tablet, const QString &page, const QString &title)
    {
        m_visited << page;
        if (isWanted("scans") && ScanControl::instance().hasHandlers()) {
            const QStringList codes = guide::codesFor(title);
            std::vector<double> times;
            for (int scan = 0; scan < 100; ++scan)
                times.push_back(tablet.timeToScan(codes[scan % codes.size()]));
            m_scanning.add(page, percentile(times, .94));
        }
        if (Notice *notice = Dialogs::instance().notice())
            notice->dismiss();
        if (isWanted("rest")) {
            runFor(500ms);
            m_resting.add(page, loadDuring([] { runFor(1s); }));
        }
    }

    Figures m_opening, m_openingTiles, m_scanning, m_resting;
    QSet<QString> m_visited;
    bool m_isGood = true;
};

bool measureSpeed()
{
    if (!isWanted("opening") && !isWanted("scans") && !isWanted("rest"))
        return true;
    Tour tour;
    for (const QString &userName : WholeClient::userNames())
        tour.visitTiles(userName);
    tour.visitOtherPages();
    return tour.report();
}

double megabytesInUse()
{
    malloc_trim(0);
    QFile pages("/proc/self/statm");
    return pages.open(QIODevice::ReadOnly) ? pages.readAll().split(' ')[1].toDouble() * getpagesize() / 1e6 : 1e6;
}

bool measureMemory()
{
    if (!isWanted("memory"))
        return true;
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
    const bool isFast = measureSpeed();
    return measureMemory() && isFast ? 0 : 1;
}
