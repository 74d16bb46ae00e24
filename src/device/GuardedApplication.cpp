#include "device/GuardedApplication.h"

#include "device/CrashLog.h"

#include <cstdlib>

GuardedApplication::GuardedApplication(int &argc, char **argv)
    : QGuiApplication(argc, argv)
{
    std::set_terminate([] {
        CrashLog::Append(std::current_exception());
        std::abort();
    });
}

bool GuardedApplication::notify(QObject *receiver, QEvent *event)
{
    try {
        return QGuiApplication::notify(receiver, event);
    } catch (...) {
        CrashLog::Append(std::current_exception());
        return false;
    }
}
