#include "benchmarks/Measure.h"

#include <QGuiApplication>
#include <QProcess>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QTemporaryDir>

namespace
{
/// What the client is measured against: a process that opens an empty window and ends with its first frame. It is this
/// program, which is linked as the client is: the time to load code and libraries stands on both sides.
int showEmptyWindow(int argc, char **argv)
{
    const QGuiApplication application(argc, argv);
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData("import QtQuick\nWindow { visible: true; width: 480; height: 800 }", {});
    const std::unique_ptr<QObject> window(component.create());
    QObject::connect(
        qobject_cast<QQuickWindow *>(window.get()), &QQuickWindow::frameSwapped, &application,
        [] {
            std::puts("On screen.");
            std::fflush(stdout);
            QCoreApplication::quit();
        },
        Qt::QueuedConnection);
    return QGuiApplication::exec();
}

/// Until the program says that its first frame is on screen.
double startOf(const QString &program, const QStringList &arguments)
{
    QProcess process;
    process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    bool hasSpoken = false;
    const double time = measure([&] {
        process.start(program, arguments);
        hasSpoken = process.waitForReadyRead();
    });
    process.waitForFinished();
    return hasSpoken ? time : 1e6;
}
}

int main(int argc, char **argv)
{
    if (argc > 1)
        return showEmptyWindow(argc, argv);
    const QTemporaryDir data;
    const QString self = QString::fromLocal8Bit(argv[0]);
    // The first start creates the database with all its tables.
    const QStringList arguments{"--only-start", "--data", data.path()};
    startOf(QUORVEL_CLIENT, arguments);
    std::vector<double> clients;
    std::vector<double> empties;
    for (int run = 0; run < 30; ++run) {
        clients.push_back(startOf(QUORVEL_CLIENT, arguments));
        empties.push_back(startOf(self, {"empty"}));
    }
    // A shared machine has processors that are half as fast as the others, and one program may start there more often
    // than the other: their medians would differ by that alone.
    const double client = percentile(clients, 0.1);
    const double empty = percentile(empties, 0.1);
    const bool isSoon = report("Process start to first painted page (quickest tenth)", client, "ms", 300);
    return report("The same against an empty window, linked alike", client / empty, "x", 1.4) && isSoon ? 0 : 1;
}
