#include "support/ScreenTest.h"

#include "app/Application.h"
#include "core/pages/Navigator.h"
#include "core/pages/TileEntry.h"
#include "design/lists/CellText.h"
#include "design/lists/GridBase.h"
#include "device/AudioService.h"
#include "device/CrashLog.h"
#include "device/Scanner.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/Masterdata.h"
#include "server/session/BOAppPermission.h"
#include "support/NamedPage.h"
#include "support/Requests.h"
#include "support/screen/Sight.h"

#include <QAbstractEventDispatcher>
#include <QFile>
#include <QQmlListReference>
#include <QScopedValueRollback>

using namespace std::chrono_literals;

namespace
{
constexpr auto patience = 30s; // only a test that fails uses it up

bool runUntil(const std::function<bool()> &holds)
{
    for (const QDeadlineTimer deadline(patience); !deadline.hasExpired(); QThread::msleep(1)) {
        QCoreApplication::processEvents();
        QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
        if (holds())
            return true;
    }
    return false;
}

/// Neither the server nor a worker owes an answer, and none has come that isn't dealt with.
bool isQuiet()
{
    return waitingRequests().isEmpty() && QThreadPool::globalInstance()->activeThreadCount() == 0
        && !DatabaseAsync::isWriting() && !QAbstractEventDispatcher::instance()->processEvents(QEventLoop::AllEvents);
}

/// As the sign-in page does it. Whoever isn't named here works on the packhouse's own system.
void chooseSystemOf(const QString &userName)
{
    const QMap<QString, std::pair<QString, QString>> others{
        {"rita", {"Radidar", "HILL"}}, {"olga", {"International", "HARB"}}, {"paul", {"BrenmoLogistics", "HARB"}}};
    const auto [system, site] = others.value(userName, {"Tarsel", "HARB"});
    const Settings::Together together;
    Settings::setModule(system);
    Settings::setBackendType(system);
    Settings::setSiteCode(site);
}

/// What the home page fetches and chooses for the first site.
void chooseSite()
{
    const QString site = Settings::SiteCode();
    finished(Masterdata::GetPrinterGroupsByCoolstoreCode(site));
    finished(Masterdata::GetLocations(site));
    const auto printers = Rows<MasterdataPrinterGroup>().where(&MasterdataPrinterGroup::CoolstoreCode, site).first();
    const Settings::Together together;
    Settings::setStickyInternalSite(site);
    Settings::setStickyPrinterGroup(printers.value().Description);
}

/// What signing in downloads, and what the home page leaves chosen.
void prepareForWork()
{
    finished(Masterdata::GetOperatorMasterdata(nullptr));
    if (Settings::BackendType() == "Tarsel")
        chooseSite();
    const Settings::Together together;
    if (const auto integration = BOMasterdataMaterialGroup::GetCoolstoreIntegrationByMaterialGroup("ZOVEVA")) {
        Settings::setDefaultMaterialGroupCode(integration->MaterialGroupCode);
        Settings::setDefaultProduceCode("KIWI");
        Settings::setStickyCoolstoreIntegrationId(integration->CoolstoreIntegrationID);
    }
    Settings::setScannerType(Scanner::Wedge);
}

QQuickWindow *windowOf(Application &client)
{
    if (!client.showWindow())
        throw std::runtime_error("The client's window can't be loaded");
    return client.window();
}

QList<GridColumn *> columnsOf(GridBase *grid)
{
    QList<GridColumn *> columns;
    const QQmlListReference declared(grid, "columns");
    for (qsizetype i = 0; i < declared.count(); ++i)
        columns << static_cast<GridColumn *>(declared.at(i));
    return columns;
}

/// One for each declared column; a hidden one says nothing.
QStringList cellsOf(GridBase *grid, int place)
{
    QStringList cells;
    for (const GridColumn *column : columnsOf(grid))
        cells << (column->hidden() ? QString() : cellText(column->read(grid->rowAt(place)), column->format()));
    return cells;
}

QQuickItem *surfaceOf(GridBase *grid)
{
    return grid->property("surface").value<QQuickItem *>();
}

Told toldBy(const DialogRequest &request)
{
    return {request.title, request.message};
}
}

ScreenFixture::ScreenFixture(const QString &userName)
    : m_client(std::make_unique<Application>())
    , shell(windowOf(*m_client))
{
    AudioService::setPlayer([this](const QUrl &sound) { sounds << sound.fileName(); });
    CrashLog::Clear();
    chooseSystemOf(userName);
    finished(BOAppPermission::SeedPermissions(finished(BOAppPermission::DownloadPermissions(AppSettingsClient()))));
    device.signIn(userName);
    prepareForWork();
    const auto home = std::make_shared<NamedPage>(QVariantMap());
    home->setObjectName("Home");
    Navigator::instance().setRoot(home);
}

ScreenFixture::~ScreenFixture()
{
    if (const DialogRequest *unread = Dialogs::instance().current())
        ADD_FAILURE() << "The test has not read " << testing::PrintToString(toldBy(*unread));
    Navigator::instance().closeAll();
    EXPECT_TRUE(runUntil([] {
        Dialogs::instance().closeAll();
        timeOutRequests();
        return finishJobs(0ms);
    })) << "A job never ends";
    EXPECT_EQ(Dialogs::instance().busyText(), QString());
    EXPECT_EQ(shell.warnings(), QString());
    EXPECT_EQ(device.packhouse.data()->contradictions().join('\n'), QString());
    Dialogs::instance().dismissNotices();
    AudioService::setPlayer([](const QUrl &) {});
    setErrorSink({});
    DeviceState::instance().setLocalIsEnough(false);
}

// Waiting

void ScreenFixture::fail(const QString &why) const
{
    QString text = why;
    if (const DialogRequest *request = Dialogs::instance().current())
        text += QString("; on screen stands [%1] %2").arg(request->title, request->message);
    if (const QString busy = Dialogs::instance().busyText(); !busy.isEmpty())
        text += "; the client says: " + busy;
    if (!shell.warnings().isEmpty())
        text += "\n" + shell.warnings();
    throw StepFailed(text.toStdString());
}

bool ScreenFixture::isSettled() const
{
    if (Dialogs::instance().current() || finishJobs(0ms))
        return true;
    // The jobs that are left may wait for the operator's answer to a dialog or a popup.
    const Page *top = Navigator::instance().current();
    const bool asks = (top && top->isTranslucent()) || sight::hasPopup(shell.window());
    return asks && Dialogs::instance().busyText().isEmpty() && isQuiet();
}

void ScreenFixture::settle()
{
    if (!m_isHurried)
        waitUntil([this] { return isSettled(); }, "the end of the client's work");
}

void ScreenFixture::waitUntil(const std::function<bool()> &holds, const QString &what)
{
    if (!runUntil(holds))
        fail("Waited in vain for " + what);
}

/// For what a step needs.
void ScreenFixture::await(const std::function<bool()> &holds, const QString &what)
{
    waitUntil([&] { return holds() || (isOffCourse() && isSettled()); }, what);
    if (!holds())
        fail("There is no " + what);
}

void ScreenFixture::hurry(const std::function<void()> &steps)
{
    const QScopedValueRollback hurried(m_isHurried, true);
    steps();
}

// Opening

void ScreenFixture::open(PermissionTypeEnum::Value tile)
{
    const TileEntry::Target *target = TileEntry::find(tile);
    if (!target)
        fail(QString("No page has a TileEntry for the permission %1").arg(tile));
    open(target->page, target->arguments);
}

void ScreenFixture::open(const QString &page, const QVariantMap &arguments)
{
    if (!PageEntry::all().contains(page.toStdString()))
        fail("No page has a PageEntry named " + page);
    // A page may tell the operator something while it loads, and waits for them then.
    const auto isLoading = std::make_shared<bool>(true);
    launch(nullptr, "open", [=, this]() -> QCoro::Task<> {
        const auto end = qScopeGuard([&] { *isLoading = false; });
        if (const std::shared_ptr<Page> shown = co_await Navigator::instance().open(page, arguments))
            opened(shown->property("viewModel").value<QObject *>());
    });
    waitUntil([&] { return !*isLoading || Dialogs::instance().current(); }, page);
    if (!shell.warnings().isEmpty())
        fail("The layout of " + page + " is faulty");
    if (!Dialogs::instance().current() && !shell.currentView())
        fail(page + " doesn't open. " + recorded().join('\n'));
    settle();
}

// Keys

void ScreenFixture::press(Qt::Key key)
{
    QTest::keyClick(shell.window(), key);
    settle();
}

void ScreenFixture::scan(const QString &text)
{
    shell.scan(text);
    settle();
}

void ScreenFixture::scanAll(const QStringList &texts)
{
    for (const QString &text : texts)
        scan(text);
}

bool ScreenFixture::isUnused(const QString &label)
{
    const qsizetype before = sounds.size();
    scan(label);
    return sounds.size() > before && notice() == "Not used here: " + label;
}

void ScreenFixture::typeInto(const QString &entry, const QString &text)
{
    const QPointer<QQuickItem> before = shell.window()->activeFocusItem();
    click(pointOf(usable(entry)));
    QQuickItem *focused = shell.window()->activeFocusItem();
    if (!focused || !focused->inputMethodQuery(Qt::ImEnabled).toBool())
        fail("Nothing can be typed into " + entry);
    if (focused == before || focused->inherits("QQuickTextEdit")) // else the tap itself has selected what stands there
        QMetaObject::invokeMethod(focused, "selectAll");
    if (text.isEmpty() || text == "\r")
        QTest::keyClick(shell.window(), Qt::Key_Backspace);
    shell.pause(500ms);
    shell.keys(text);
}

void ScreenFixture::type(const QString &entry, const QString &text)
{
    typeInto(entry, text);
    settle();
}

void ScreenFixture::enter(const QString &entry, const QString &text)
{
    typeInto(entry, text + '\r');
    settle();
}

void ScreenFixture::enter(const QString &text)
{
    shell.type(text);
    settle();
}

// Taps

bool ScreenFixture::shows(const QString &control)
{
    sight::arrange(shell.window());
    return sight::find(sight::layers(shell.window()), control);
}

QQuickItem *ScreenFixture::item(const QString &control)
{
    await([&] { return shows(control); }, control + " on screen");
    return sight::find(sight::layers(shell.window()), control);
}

QQuickItem *ScreenFixture::usable(const QString &control)
{
    const auto isFree = [] { return Dialogs::instance().current() || Dialogs::instance().busyText().isEmpty(); };
    QQuickItem *found = nullptr;
    await(
        [&] {
            sight::arrange(shell.window());
            found = sight::find(sight::layers(shell.window()), control);
            return found && found->isEnabled() && isFree();
        },
        control + " that can be used");
    return found;
}

QPoint ScreenFixture::pointOf(QQuickItem *item, const QRectF &part) const
{
    const QString name = item->objectName() + item->property("text").toString();
    const QPoint point = sight::reveal(item, part.isNull() ? QRectF({}, item->size()) : part);
    if (!QRect({}, shell.window()->size()).contains(point))
        fail(name + " lies outside the window");
    return point;
}

void ScreenFixture::click(const QPoint &point)
{
    shell.tapAt(point);
}

void ScreenFixture::tap(const QString &control)
{
    click(pointOf(usable(control)));
    settle();
}

void ScreenFixture::tapTwice(const QString &control)
{
    tap(control);
    shell.tapAgain();
    settle();
}

void ScreenFixture::choose(const QString &control, const QString &text)
{
    QQuickItem *chooser = usable(control);
    if (qobject_cast<GridBase *>(chooser))
        return tapCell(control, text, {});
    const QList<QQuickItem *> before = sight::layers(shell.window());
    QQuickItem *inside = sight::seek({chooser}, text);
    const bool wasInside = inside;
    click(pointOf(inside ? inside : chooser));
    settle();
    // A list that has chosen this already shows the text too, and opens all the same.
    QList<QQuickItem *> list = sight::layers(shell.window());
    list.removeIf([&](QQuickItem *layer) { return before.contains(layer); });
    sight::arrange(shell.window());
    QQuickItem *offered = Dialogs::instance().current() ? nullptr : sight::seek(list, text);
    if (!offered && !wasInside)
        fail(control + " doesn't offer " + text);
    if (offered) {
        click(pointOf(offered));
        settle();
    }
}

// Grids

GridBase *ScreenFixture::gridNamed(const QString &grid)
{
    auto *found = qobject_cast<GridBase *>(item(grid));
    if (!found)
        fail(grid + " is no DataGrid");
    return found;
}

QStringList ScreenFixture::rows(const QString &grid)
{
    return rowsOf(gridNamed(grid));
}

QStringList ScreenFixture::rowsOf(GridBase *grid)
{
    const QList<GridColumn *> columns = columnsOf(grid);
    QStringList lines;
    for (int place = 0; place < grid->count(); ++place) {
        QStringList cells = cellsOf(grid, place);
        for (qsizetype i = columns.size() - 1; i >= 0; --i)
            if (columns[i]->hidden())
                cells.removeAt(i);
        lines << cells.join(" | ");
    }
    return lines;
}

/// Answers the cell of this column, or without one the cell that has the text.
QRectF ScreenFixture::revealRow(GridBase *grid, const QString &row, const QString &column)
{
    int place = 0;
    while (place < grid->count() && !cellsOf(grid, place).contains(row))
        ++place;
    if (place == grid->count())
        fail(grid->objectName() + " has no row with " + row);
    const QList<GridColumn *> columns = columnsOf(grid);
    const auto named = std::ranges::find_if(
        columns, [&](const GridColumn *one) { return one->field() == column || one->header() == column; });
    if (!column.isEmpty() && named == columns.end())
        fail(grid->objectName() + " has no column " + column);
    QMetaObject::invokeMethod(grid, "showPlace", Q_ARG(int, place));
    return grid->cellBox(place, int(column.isEmpty() ? cellsOf(grid, place).indexOf(row) : named - columns.begin()));
}

void ScreenFixture::tapCell(const QString &grid, const QString &row, const QString &column)
{
    usable(grid);
    GridBase *found = gridNamed(grid);
    click(pointOf(surfaceOf(found), revealRow(found, row, column)));
    settle();
}

void ScreenFixture::swipe(const QString &grid, const QString &row, const QString &action)
{
    constexpr int moves = 10;
    usable(grid);
    GridBase *found = gridNamed(grid);
    const int y = pointOf(surfaceOf(found), revealRow(found, row)).y();
    const QRect box = found->mapRectToScene(QRectF({}, found->size())).toRect().adjusted(5, 0, -30, 0);
    QTest::mousePress(shell.window(), Qt::LeftButton, {}, {box.right(), y}, Shell::tapPauseMs);
    for (int move = 1; move <= moves; ++move)
        QTest::mouseMove(shell.window(), {box.right() - box.width() * move / moves, y}, 5);
    QTest::mouseRelease(shell.window(), Qt::LeftButton, {}, {box.left(), y});
    sight::arrange(shell.window());
    QQuickItem *button = sight::find({found}, action);
    if (!button)
        fail("A swipe over " + row + " doesn't offer " + action);
    click(pointOf(button));
    settle();
}

// What the operator is told

Told ScreenFixture::readAlert()
{
    await([] { return Dialogs::instance().current(); }, "alert");
    told << toldBy(*Dialogs::instance().current());
    return Told(told.last());
}

Told ScreenFixture::alert(const QString &button)
{
    const Told read = readAlert();
    tap(button);
    return read;
}

Told ScreenFixture::leaveQuestion()
{
    const Told read = readAlert();
    back();
    return read;
}

QList<Told> ScreenFixture::alerts()
{
    constexpr int endless = 50;
    QList<Told> read;
    for (settle(); const DialogRequest *request = Dialogs::instance().current();) {
        if (read.size() == endless)
            fail("The alerts never end");
        read << alert(request->cancelText.isEmpty() ? "confirm" : "cancel");
    }
    return read;
}

QString ScreenFixture::notice() const
{
    const Notice *shown = Dialogs::instance().notice();
    return shown ? shown->message : QString();
}

QStringList ScreenFixture::recorded() const
{
    QFile log(CrashLog::FilePath());
    return log.open(QIODevice::ReadOnly) ? CrashLog::SplitEntries(QString::fromUtf8(log.readAll())) : QStringList();
}
