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
    /// While it has the focus, it takes the scans that its page waits for.
    Q_INVOKABLE static bool isInTheWayOfScans(QQuickItem *entry);
    /// The whole input that it is a part of, with label and buttons.
    static QQuickItem *inputOf(QQuickItem *entry);
    /// Leaves the focus to the page, also while an alert has it.
    Q_INVOKABLE static void leave(QQuickItem *entry);
    /// To what had it before a popup came, unless that is an entry which says `isDone` meanwhile.
    Q_INVOKABLE static void giveFocusBack(QQuickItem *item);
    /// Gives the page a line as if it had been scanned beside the entries.
    Q_INVOKABLE static void handOverAsScan(const QString &line);
};
