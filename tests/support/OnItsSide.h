#pragma once

#include "support/screen/Sight.h"
#include "support/ScreenTest.h"

#include <QQuickItem>
#include <QQuickWindow>

/// Whether the operator sees this control whole, without scrolling.
inline bool isInSight(ScreenFixture &screen, const QString &control)
{
    sight::arrange(screen.shell.window());
    const QQuickItem *item = screen.item(control);
    bool isWhole = true;
    for (const QQuickItem *outer = item->parentItem(); outer; outer = outer->parentItem())
        if (outer->clip() || !outer->parentItem())
            isWhole = isWhole && outer->boundingRect().contains(item->mapRectToItem(outer, item->boundingRect()));
    return isWhole;
}

/// Whether an operator who holds the handheld on its side sees this control whole, without scrolling.
inline bool isInSightOnItsSide(ScreenFixture &screen, const QString &control)
{
    const QSize before = screen.shell.window()->size();
    screen.shell.resize({800, 480});
    const bool isWhole = isInSight(screen, control);
    screen.shell.resize(before);
    return isWhole;
}
