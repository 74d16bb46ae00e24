#pragma once

#include <QQuickItem>

/// What entries have to know of the page around them, and of its scans. An entry is whatever is typed into.
class Entries : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    using QObject::QObject;

    /// It stands in an alert, a dialog or a popup: in something that says `coversPage`.
    static bool liesOverPage(const QQuickItem *entry);
    /// Its page takes scans. They are the page's also while this has the focus.
    Q_INVOKABLE static bool isOnScanningPage(QQuickItem *entry);
    /// The whole input that it is a part of, with label and buttons.
    static QQuickItem *inputOf(QQuickItem *entry);
    /// Leaves the focus to the page, also while an alert has it.
    Q_INVOKABLE static void leave(QQuickItem *entry);
    /// To what had it before a popup came, unless that is an entry which says `isDone` meanwhile.
    Q_INVOKABLE static void giveFocusBack(QQuickItem *item);
    /// The scan is the page's, and the entry leaves it the focus unless it `keepsFocus`. False when the page has no use for
    /// it: then the entry goes on.
    static bool handToPage(const QString &scan, QQuickItem *entry);
    /// Until `endPress`, a job that runs alone completes first what stands typed around this button.
    Q_INVOKABLE static void beginPress(QQuickItem *button);
    Q_INVOKABLE static void endPress();
    /// Gives the page a line as if it had been scanned beside the entries.
    Q_INVOKABLE static void handOverAsScan(const QString &line);
};
