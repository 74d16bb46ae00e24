#include "RestlessOperator.h"

#include "core/pages/Navigator.h"
#include "design/pages/BaseContentPage.h"
#include "design/pages/FirstPage.h"
#include "device/ScanControl.h"
#include "support/Guide.h"
#include "support/Requests.h"
#include "support/Rounds.h"
#include "support/screen/Sight.h"

#include <QMetaProperty>

using namespace std::chrono_literals;

namespace
{
/// Less than the client takes otherwise, so that a huge answer is soon over.
constexpr qint64 MostBytes = 8'000'000;

bool takesDrags(const QQuickItem *item)
{
    return item->inherits("QQuickFlickable") || item->inherits("QQuickPaintedItem");
}
}

RestlessOperator::RestlessOperator(const QString &userName, PermissionTypeEnum::Value tile, quint32 seed)
    : FreeOperator(userName)
    , m_tile(tile)
    , m_random(seed)
    , m_samples(guide::codesFor(titleOfTile(tile)))
    , m_limit(Download::MostBytes, MostBytes)
    , m_network(seed)
{
    if (chance(50))
        changeOptions();
    device.packhouse.spoil([this](const practice::Request &request) { return faultFor(request); });
    m_silence.callOnTimeout([this] { endSilences(); });
    m_silence.start(30ms);
}

RestlessOperator::~RestlessOperator()
{
    device.packhouse.spoil({});
    Dialogs::instance().closeAll();
    if (HasFailure() || std::uncaught_exceptions() > 0 || !shell.warnings().isEmpty())
        std::printf("The last steps:\n%s\n", qPrintable(m_trail.mid(m_trail.size() - 25).join('\n')));
}

/// Some of the switches, but for those that take the tiles away.
void RestlessOperator::changeOptions()
{
    const QStringList kept{"ReceiptOnlyDevice", "PrintOnlineDualDropMode"};
    const Settings::Together together;
    for (int i = 0; i < Settings::staticMetaObject.propertyCount(); ++i) {
        const QMetaProperty option = Settings::staticMetaObject.property(i);
        if (option.typeId() == QMetaType::Bool && !kept.contains(option.name()) && chance(20))
            option.write(&Settings::instance(), !option.read(&Settings::instance()).toBool());
    }
}

// The network

Fault RestlessOperator::faultFor(const practice::Request &request)
{
    constexpr int hugeFaults = 3; // the last ones take their time: not for ./check
    static const QByteArray longWord(3'000'000, 'x');
    static const QList<Fault> faults{Fault::answer(500, "Out of memory"), Fault::answer(200, "<html>Welcome</html>"),
        Fault::answer(200, "{}"), Fault::answer(200, "null"), Fault::silence(), Fault::storedThenHangUp(),
        Fault::cutShort(), Fault::storedThenSilence(), Fault::answer(500, longWord),
        Fault::answer(200, "{\"errorMessage\":\"" + longWord + "\"}"),
        Fault::answer(200, QByteArray(2 * MostBytes, ' '))};
    const std::lock_guard lock(m_mutex);
    if (!m_spoilsAnswers || m_network.bounded(isThorough() ? 3 : 5) != 0)
        return {};
    const Fault &fault = faults[m_network.bounded(int(faults.size()) - (isThorough() ? 0 : hugeFaults))];
    if (fault.delivery == Fault::Never)
        m_silentPaths << request.path;
    return fault;
}

void RestlessOperator::endSilences()
{
    std::unique_lock lock(m_mutex);
    const QStringList paths = std::exchange(m_silentPaths, {});
    lock.unlock();
    for (const QString &path : paths)
        timeOutRequests(path);
}

void RestlessOperator::spoilAnswers(bool spoils)
{
    const std::lock_guard lock(m_mutex);
    m_spoilsAnswers = spoils;
}

// The steps

void RestlessOperator::takeSteps(int count)
{
    for (int taken = 0; taken < count && shell.warnings().isEmpty(); ++taken) {
        if (pageName() == "WebAPIUrl") // they have reset the device
            break;
        if (Navigator::instance().rowCount() == 1)
            findWayBack();
        else if (chance(25) && isThorough()) // what overtakes what depends on the machine: not for ./check
            hurry([this] { step(); });
        else
            step();
    }
    settle();
}

/// From the home page or the sign-in page to the tile's.
void RestlessOperator::findWayBack()
{
    spoilAnswers(false);
    alerts();
    if (pageName() == "LoginPage") {
        note("signs in");
        signInAgain();
    }
    const bool isOnItsWay = Navigator::instance().rowCount() > 1;
    spoilAnswers(chance(40));
    if (!isOnItsWay) {
        note("taps the tile");
        tapTile(m_tile);
        if (!isAtHome() && chance(80))
            makeChoices();
    }
    spoilAnswers(true);
}

void RestlessOperator::step()
{
    if (Dialogs::instance().current() && chance(85))
        return answer();
    using Step = void (RestlessOperator::*)();
    static constexpr std::pair<int, Step> perThousand[] = {{400, &RestlessOperator::tapAnything},
        {30, &RestlessOperator::makeChoices}, {370, &RestlessOperator::scanAnything},
        {110, &RestlessOperator::typeAnything}, {50, &RestlessOperator::dragAnything},
        {20, &RestlessOperator::turnDisplay}, {16, &RestlessOperator::goBack}, {4, &RestlessOperator::beLoggedOut}};
    int drawn = m_random.bounded(1000);
    for (const auto &[share, take] : perThousand)
        if ((drawn -= share) < 0)
            return (this->*take)();
}

void RestlessOperator::answer()
{
    const DialogRequest *request = Dialogs::instance().current();
    const char *button = request->cancelText.isEmpty() || chance(70) ? "confirm" : "cancel";
    note(QString("reads [%1] %2: %3").arg(request->title, request->message.left(120), button));
    if (request->entry != DialogRequest::NoEntry)
        shell.keys(QString::number(m_random.bounded(40)));
    if (shows(button)) // a log-out that is under way may have taken it
        shell.tap(sight::find(sight::layers(shell.window()), button));
    settle();
}

void RestlessOperator::tapAnything()
{
    QList<QQuickItem *> controls = withinReach(takesTaps);
    if (chance(85)) // or few jobs would get far
        controls.removeIf([](const QQuickItem *control) { return nameOf(control) == "btnBack"; });
    if (const auto point = anyPointOf(controls)) {
        shell.tapAt(*point);
        if (chance(10))
            shell.tapAgain();
    }
    settle();
}

/// Takes something from each list that has nothing chosen, as most jobs demand before they begin.
void RestlessOperator::makeChoices()
{
    constexpr int atMost = 6;
    for (int made = 0; made < atMost && !Dialogs::instance().current(); ++made) {
        const auto choice = anyPointOf(withinReach(isEmptyChoice));
        if (!choice)
            return;
        shell.tapAt(*choice);
        settle();
        if (isListOpen())
            tapAnything();
    }
}

void RestlessOperator::dragAnything()
{
    constexpr int moves = 6;
    const auto from = anyPointOf(withinReach(takesDrags));
    if (!from)
        return;
    const QPoint way = anyOf<QPoint>({{-50, 0}, {50, 0}, {0, -30}, {20, 20}});
    note(QString("and drags by %1, %2").arg(way.x() * moves).arg(way.y() * moves));
    const QRect glass({}, shell.window()->size());
    QPoint at = *from;
    QTest::mousePress(shell.window(), Qt::LeftButton, {}, at, Shell::tapPauseMs);
    for (int move = 0; move < moves && glass.contains(at + way); ++move)
        QTest::mouseMove(shell.window(), at += way, 1);
    QTest::mouseRelease(shell.window(), Qt::LeftButton, {}, at);
    settle();
}

void RestlessOperator::scanAnything()
{
    const QString code = anyCode();
    note("scans " + code);
    const QPointer page = qobject_cast<BaseContentPage *>(Navigator::instance().current());
    const bool isLabel = std::ranges::any_of(code, [](QChar letter) { return letter.isLetterOrNumber(); });
    const bool isForPage = isLabel && page && isSettled() && !takesText(shell.window()->activeFocusItem());
    if (isForPage && !ScanControl::instance().hasHandlers())
        throw StepFailed("The page listens to no scanner");
    bool isHeard = false;
    QObject ear;
    ScanControl::instance().add(&ear, [&](const QString &) {
        isHeard = true;
        return false;
    });
    shell.scan(code);
    if (isForPage && !isHeard && page == Navigator::instance().current())
        throw StepFailed("The scan has reached neither the page nor an entry");
    ScanControl::instance().remove(&ear);
    settle();
}

void RestlessOperator::typeAnything()
{
    const auto point = anyPointOf(withinReach(takesText));
    if (!point)
        return;
    shell.tapAt(*point);
    if (takesText(shell.window()->activeFocusItem()) && chance(80))
        QTest::keyClick(shell.window(), Qt::Key_A, Qt::ControlModifier);
    const QString text = chance(55) ? QString::number(m_random.bounded(anyOf<int>({3, 40, 5000}))) : anyCode();
    note("and types " + text);
    shell.pause(500ms);
    shell.keys(chance(65) ? text + '\r' : text);
    settle();
}

void RestlessOperator::turnDisplay()
{
    const QSize size = anyOf<QSize>({{480, 800}, {800, 480}, {1280, 800}, {800, 1280}});
    note(QString("turns the display to %1 by %2").arg(size.width()).arg(size.height()));
    shell.resize(size);
}

void RestlessOperator::goBack()
{
    note("goes back");
    back();
}

void RestlessOperator::beLoggedOut()
{
    note("is logged out");
    launch(nullptr, logOut);
    settle();
}

// What they choose from

/// Mostly what the guide has for this job, and mostly in its order.
QString RestlessOperator::anyCode()
{
    if (chance(8))
        return anyRubbish();
    if (chance(12))
        return anyOf(guide::codes());
    if (chance(25))
        m_nextSample = m_random.bounded(int(m_samples.size()));
    const QString code = m_samples[m_nextSample++ % m_samples.size()];
    const bool isPallet = code.size() == 8;
    return isPallet && chance(20) ? code + QString("%1").arg(m_random.bounded(1, 22), 6, 10, QChar('0')) : code;
}

QString RestlessOperator::anyRubbish()
{
    const QString misread = anyOf(m_samples);
    return anyOf<QString>({misread.chopped(1), misread + misread, "0", "-1", "R-", "W-", "C-", "C--3", "L", "K", "K1",
        "1e99", "99999999999999999999", QString(32, '7'), QString(300, 'x'), "'; --", "%1 <b>", "../..", "a,b,,", "|"});
}

std::optional<QPoint> RestlessOperator::anyPointOf(const QList<QQuickItem *> &items)
{
    if (items.isEmpty())
        return {};
    QQuickItem *item = anyOf(items);
    const QPointF within(m_random.bounded(item->width()), m_random.bounded(std::min(item->height(), 300.)));
    const QString name = QString("%1 '%2' (%3)")
                             .arg(nameOf(item), item->property("text").toString().left(30),
                                 QString::fromLatin1(item->metaObject()->className()).section("_QML", 0, 0));
    const QPoint point = sight::reveal(item, {within, QSizeF(0, 0)});
    if (!QRect({}, shell.window()->size()).contains(point) || point.isNull())
        return {};
    note("touches " + name);
    return point;
}

/// A round that is played again tells each step at once, for it may end in a crash.
void RestlessOperator::note(const QString &step)
{
    m_trail << pageName() + ": " + step;
    if (qEnvironmentVariableIsSet("QUORVEL_SEED")) {
        std::printf("%s\n", qPrintable(m_trail.last()));
        std::fflush(stdout);
    }
}
