#include "app/Application.h"
#include "core/async/Async.h"
#include "core/pages/Navigator.h"
#include "design/theme/ClientFont.h"
#include "device/DataFolder.h"
#include "device/GuardedApplication.h"

#include <QTemporaryDir>

void registerModules();

/// TestApp: the client's window with nothing in it but the page that tries the inputs. It leaves the client's data
/// alone.
int main(int argc, char **argv)
{
    GuardedApplication gui(argc, argv);
    QGuiApplication::setApplicationName("Quorvel TestApp");
    useClientFont();
    const QTemporaryDir data;
    if (!data.isValid())
        return 1;
    setDataFolder(data.path());

    registerModules();
    Application application;
    if (!application.showWindow())
        return 1;
    launch(nullptr, [] { return Navigator::instance().openRoot("ControlsTestView"); });
    const int result = QGuiApplication::exec();
    application.finish();
    return result;
}
