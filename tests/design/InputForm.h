#pragma once

#include "support/Messages.h"

#include <QQuickItem>
#include <QQuickView>

/// A piece of a layout in a window, to type and tap in as an operator does. Everything in it is reached by its id.
/// `log` is a list to note events in.
class InputForm
{
public:
    explicit InputForm(const QByteArray &content);

    QVariant get(const QString &expression) const;
    QString text(const QString &expression) const { return get(expression).toString(); }
    /// Sets a property of the layout to an object that belongs to the test.
    void give(const char *property, QObject *object)
    {
        m_view.rootObject()->setProperty(property, QVariant::fromValue(object));
    }
    void run(const QString &statement) const { get(statement); }
    /// What `log` has noted since the last call, in one text.
    QString takeLog() const;
    /// What the operator is told, and dismisses.
    QString takeAlert() const;

    void focus(const QString &id) const { run(id + ".forceActiveFocus(Qt.TabFocusReason)"); }
    void type(const QString &text);
    void press(Qt::Key key);
    void tap(const QString &id);
    void tap(const QString &id, QPointF where);
    /// The item with this text, wherever it is shown, popups included.
    QQuickItem *find(const QString &text) const;
    void tapText(const QString &text);

    /// Lays out and draws what has changed, as happens before an operator can aim at it. Every tap begins with it.
    void settle() { m_view.grabWindow(); }

    QQuickView &view() { return m_view; }
    QString warnings() const { return m_warnings.join('\n'); }

private:
    void click(QQuickItem *item, QPointF where);

    QStringList m_warnings;
    QQuickView m_view;
};
