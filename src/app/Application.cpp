#include "app/Application.h"

#include "core/Navigator.h"
#include "core/TaskTimer.h"
#include "design/pages/FirstPage.h"
#include "device/Crashes.h"
#include "device/IdleTimer.h"
#include "device/ProtectedStorage.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"

#include <QQuickWindow>

namespace
{
bool takeNeededScanning()
{
    const bool isNeeded = Settings::IsNeededScanning();
    if (isNeeded)
        Settings::setIsNeededScanning(false);
    return isNeeded;
}

void sendErrorsToCrashLog()
{
    CrashLog::setSite([] { return CrashLog::Site{Settings::Module(), Settings::SiteCode()}; });
    setErrorSink([](const char *where, const std::exception_ptr &error) {
        Crashes::TrackError(error, {{QStringLiteral("Where"), QString::fromLatin1(where)}});
    });
}
}

Application::Application()
    : m_wedge({&Settings::ScannerType, takeNeededScanning,
        [](const QString &text) { ScanControl::instance().BarCode(text); }})
{
    sendErrorsToCrashLog();
    connect(&m_life, &ApplicationLife::sleeping, [] { TaskTimer::instance().sleep(); });
    connect(&m_life, &ApplicationLife::resumed, [] { TaskTimer::instance().resume(); });
}

Application::~Application() = default;

bool Application::showWindow()
{
    m_engine.addImportPath(QStringLiteral("qrc:/qt/qml"));
    m_engine.load(QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/App/ShellWindow.qml")));
    if (!window())
        return false;
    m_wedge.watch(window());
    return true;
}

QQuickWindow *Application::window() const
{
    return m_engine.rootObjects().isEmpty() ? nullptr : qobject_cast<QQuickWindow *>(m_engine.rootObjects().first());
}

QCoro::Task<> Application::start()
{
    if (Settings::ScannerType() == Scanner::None)
        Settings::setScannerType(Scanner::Wedge);
    ScanControl::instance().Create(Settings::ScannerType());
    watchIdleness();

    co_await ProtectedStorage::instance().open();
    co_await openFirstPage();
}

void Application::watchIdleness()
{
    if (!Settings::IsAutoLoggedOutOn())
        return;
    m_idleTimer = std::make_unique<IdleTimer>(IdleTimer::period(Settings::LoggedOutTimer()));
    m_idleTimer->watch(window());
    connect(m_idleTimer.get(), &IdleTimer::changedIsIdle, [](bool isIdle) {
        if (isIdle)
            launch(nullptr, "Idle log-out", openFirstPage);
    });
}

void Application::finish()
{
    TaskTimer::instance().stop();
    Navigator::instance().closeAll();
    finishJobs(std::chrono::seconds(5));
}
