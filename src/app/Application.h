#pragma once

#include "device/ApplicationLife.h"

#include <QCoroTask>
#include <QQmlComponent>
#include <QQmlEngine>

#include <future>

class IdleTimer;
class QQuickWindow;

/// The order in which the client starts, what it listens to while it runs, and how it ends.
class Application : public QObject
{
    Q_OBJECT

public:
    /// Begins to load the window. The types of all modules have to be registered.
    Application();
    ~Application() override;

    /// Does on another thread what start() would wait for longest.
    void openDatabaseAhead();
    /// Loads the window; false when that fails.
    bool showWindow();
    QQuickWindow *window() const { return m_window.get(); }
    /// On a handheld or a tablet, and where it would reach beyond the display, the window takes all the room there is.
    void fillSmallDisplay();
    void comeToFront();
    void afterNextFrame(const std::function<void()> &work);
    /// Opens what the client keeps on the device, then the first page. What can't be opened is told on a page.
    QCoro::Task<> start();
    /// Answers every open question and lets what is being saved end.
    void finish();

protected:
    /// The window closes once the operator has given up what would be lost.
    bool eventFilter(QObject *window, QEvent *event) override;

private:
    enum class Closing { No, Asks, Yes };

    void watchIdleness();

    QQmlEngine m_engine; // an application engine would look for variants of every file
    QQmlComponent m_shell{&m_engine};
    std::future<void> m_databaseOpening;
    std::unique_ptr<QQuickWindow> m_window;
    Closing m_closing = Closing::No;
    ApplicationLife m_life;
    std::unique_ptr<IdleTimer> m_idleTimer;
};
