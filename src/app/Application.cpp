#include "app/Application.h"

#include "core/async/TaskTimer.h"
#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/pages/Layouts.h"
#include "core/pages/Navigator.h"
#include "database/Database.h"
#include "design/pages/FirstPage.h"
#include "device/Crashes.h"
#include "device/DataFolder.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "device/IdleTimer.h"
#include "device/ProtectedStorage.h"
#include "device/ScanControl.h"
#include "server/BOTaskAutoProcess.h"
#include "settings/Settings.h"

#include <QQuickWindow>
#include <QRegularExpression>
#include <QScreen>

using namespace std::chrono_literals;

namespace
{
// Bindings are short and run a few times each: to translate them to machine code costs more than it ever saves.
const bool scriptsAreInterpreted = qputenv("QV4_FORCE_INTERPRETER", "1");
// Qt 6.8 collects garbage in steps. On a busy device the time of the first may be over before it has begun, and the
// next layout that loads ends the client. Without a limit it collects at one go, as Qt 6.4 does.
const bool garbageIsCollectedAtOneGo = qputenv("QV4_GC_TIMELIMIT", "0");

QUrl shellUrl()
{
    return Layouts::find("ShellWindow.qml");
}

void sendErrorsToCrashLog()
{
    Settings::instance(); // damaged settings are an error too, and can't be asked for the site meanwhile
    CrashLog::setSite([] { return CrashLog::Site{Settings::Module(), Settings::SiteCode()}; });
    setErrorSink([](const char *where, const std::exception_ptr &error) {
        static const QRegularExpression folders("(?<= at )[^:]*/"); // the builder's, in the type of a lambda
        Crashes::TrackError(error, {{"Where", QString::fromLatin1(where).remove(folders)}});
    });
}

/// A server in the site's own network can be reached without the internet.
void followNetworkOfSite()
{
    DeviceState::instance().setLocalIsEnough(Settings::APIType() == Constants::eAPIType::OnSite);
}

void openKeyRing()
{
    launch(nullptr, []() -> QCoro::Task<> { co_await ProtectedStorage::instance().open(); });
}

/// Nothing works without it. The operator may make room on the device, say, and try again; false when they give up.
QCoro::Task<bool> openDatabase(std::future<void> ahead)
{
    for (;;) {
        std::exception_ptr error;
        try {
            ahead.valid() ? ahead.get() : Database::open(SQLiteDb::GetSourcePath());
            co_return true;
        } catch (const DatabaseException &refusal) {
            Crashes::TrackError(refusal);
            error = std::current_exception();
        }
        if (!co_await Dialogs::instance().confirm(errorMessage(error), "Local database", "Try again", "Close"))
            co_return false;
    }
}
}

Application::Application()
{
    m_engine.addImportPath("qrc:/qt/qml");
    m_shell.loadUrl(shellUrl(), QQmlComponent::Asynchronous);
    connect(&m_life, &ApplicationLife::sleeping, [] { TaskTimer::instance().sleep(); });
    connect(&m_life, &ApplicationLife::resumed, [] { TaskTimer::instance().resume(); });
}

Application::~Application()
{
    // Views of closed pages wait for their end, which must not come after that of the toolkit.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}

void Application::openDatabaseAhead()
{
    m_databaseOpening = std::async(std::launch::async, &Database::open, SQLiteDb::GetSourcePath());
}

bool Application::showWindow()
{
    // The engine's thread loads the layouts meanwhile. It needs this one for each plug-in: more work here holds it up.
    sendErrorsToCrashLog();
    followNetworkOfSite();
    connect(&Settings::instance(), &Settings::changedAPIType, this, followNetworkOfSite);
    QQmlComponent shell(&m_engine, shellUrl()); // waits for what is left of it
    // Not earlier, or that would wait for this too. A page loads its buttons by name.
    for (const QString &layout :
        {firstPageName() + "Layout", QString("JexPrimaryButton"), QString("JexSecondaryButton")})
        new QQmlComponent(&m_engine, Layouts::find(layout + ".qml"), QQmlComponent::Asynchronous, &m_engine);
    m_window.reset(qobject_cast<QQuickWindow *>(shell.create()));
    if (!m_window) {
        qWarning().noquote() << shell.errorString();
        return false;
    }
    m_window->installEventFilter(this);
    return true;
}

void Application::fillSmallDisplay()
{
    const QSize room = window()->screen()->availableSize();
    const bool fits = room.width() > window()->width() && room.height() >= window()->height();
    if (DeviceInfo::current().idiom != DeviceInfo::Desktop || !fits)
        window()->showMaximized();
}

void Application::comeToFront()
{
    window()->setWindowStates(window()->windowStates() & ~Qt::WindowMinimized);
    window()->raise();
    window()->requestActivate();
}

void Application::afterNextFrame(const std::function<void()> &work)
{
    const auto once = Qt::ConnectionType(Qt::QueuedConnection | Qt::SingleShotConnection);
    connect(window(), &QQuickWindow::frameSwapped, window(), work, once);
    window()->update();
}

QCoro::Task<> Application::start()
{
    if (Settings::ScannerType() == Scanner::None)
        Settings::setScannerType(Scanner::Wedge);
    ScanControl::Create(Settings::ScannerType());
    watchIdleness();

    if (!co_await openDatabase(std::move(m_databaseOpening))) {
        QCoreApplication::quit();
        co_return;
    }
    // A locked key ring asks its owner first. Only a home page without a sign-in can't do without the answer, nor
    // without the state of the network.
    if (Settings::PrintOnlineDualDropMode()) {
        DeviceState::instance().followSystem();
        co_await ProtectedStorage::instance().open(5s);
    } else {
        afterNextFrame(openKeyRing);
    }
    Settings::setIsUnAuthorizedLogin(false); // the server may think otherwise by now
    TaskTimer::instance().setWork(BOTaskAutoProcess::ProcessBatchedTransactionsAsync, &Settings::TaskTimerFrequency);
    co_await openFirstPage();
}

void Application::watchIdleness()
{
    m_idleTimer = std::make_unique<IdleTimer>([] { return IdleTimer::period(Settings::LoggedOutTimer()); });
    m_idleTimer->watch(window());
    connect(m_idleTimer.get(), &IdleTimer::changedIsIdle, [](bool isIdle) {
        if (isIdle && Settings::IsAutoLoggedOutOn())
            launch(nullptr, logOutUnasked);
    });
}

bool Application::eventFilter(QObject *, QEvent *event)
{
    if (event->type() != QEvent::Close || m_closing == Closing::Yes)
        return false;
    event->ignore();
    if (m_closing == Closing::No)
        launch(nullptr, [this]() -> QCoro::Task<> {
            m_closing = Closing::Asks;
            m_closing = co_await Navigator::instance().mayCloseAll() ? Closing::Yes : Closing::No;
            if (m_closing == Closing::Yes) // later, as a window that is just being asked to close doesn't
                QMetaObject::invokeMethod(window(), &QWindow::close, Qt::QueuedConnection);
        });
    return true;
}

void Application::finish()
{
    TaskTimer::instance().stop();
    Navigator::instance().closeAll();
    finishJobs(5s);
}
