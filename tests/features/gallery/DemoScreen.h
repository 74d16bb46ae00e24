#pragma once

#include "core/pages/BaseViewModel.h"
#include "core/pages/Navigator.h"
#include "support/ScreenTest.h"

/// An administrator with a demo before them.
template <class ViewModel = BaseViewModel> struct DemoScreen : ScreenTest<ViewModel> {
    static QString pageName() { return Navigator::instance().current()->name(); }
    QString textOf(const QString &control) { return this->item(control)->property("text").toString(); }

    /// The busy message with which a demo answers these steps. It has gone again afterwards.
    QString feedback(const std::function<void()> &steps)
    {
        this->hurry(steps);
        this->waitUntil([] { return !Dialogs::instance().busyText().isEmpty(); }, "a busy message");
        const QString text = Dialogs::instance().busyText();
        this->settle();
        return text;
    }

    /// All that show with this name, also those that are scrolled out of sight.
    QList<QQuickItem *> all(const QString &name, QQuickItem *within = nullptr)
    {
        if (!within)
            (void)this->shell.window()->grabWindow();
        QList<QQuickItem *> found;
        for (QQuickItem *child : (within ? within : this->shell.currentView())->childItems())
            if (child->isVisible())
                found += child->objectName() == name ? QList{child} : all(name, child);
        return found;
    }
    void tapItem(QQuickItem *item, QPointF at = {})
    {
        const QPointF point = item->mapToScene(at.isNull() ? QPointF(item->width() / 2, item->height() / 2) : at);
        this->shell.tapAt(point.toPoint());
        this->settle();
    }
};
