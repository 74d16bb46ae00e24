#pragma once

#include "support/Messages.h"

#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickView>

/// A piece of layout in a window of its own, offscreen, to tap and type in. Collects what QML complains about.
class Stage
{
public:
    /// The text is one QML object; the design module is imported. `properties` reach it as its initial ones.
    explicit Stage(const QByteArray &layout, const QVariantMap &properties = {}, QSize size = {480, 800});

    QQuickWindow *window() { return &m_view; }
    QQuickItem *root() const { return m_view.rootObject(); }
    /// The item of this object name, popups included.
    QQuickItem *find(const QString &name) const;
    /// What a script expression gives that can use the root's ids and properties.
    QVariant ask(const QString &expression) const;
    /// Waits until everything that was changed stands on screen.
    void settle();

    /// At a place inside the item; without one in its middle.
    void tap(QQuickItem *item, QPointF at = {-1, -1});
    void hold(QQuickItem *item, QPointF at);
    void drag(QQuickItem *item, QPointF from, QPointF to);
    void press(Qt::Key key);
    void type(const QString &text);

    /// Saves what is on screen with the gallery's pictures, if those are wanted.
    void picture(const QString &name);

    QString warnings() const { return m_warnings.join('\n'); }

private:
    QStringList m_warnings;
    QQuickView m_view;
};
