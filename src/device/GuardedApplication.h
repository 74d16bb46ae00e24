#pragma once

#include <QGuiApplication>

/// Keeps the client running when a handler lets an error out, and writes every such error into the crash log, also one
/// that ends the program.
class GuardedApplication : public QGuiApplication
{
public:
    GuardedApplication(int &argc, char **argv);
    bool notify(QObject *receiver, QEvent *event) override;
};
