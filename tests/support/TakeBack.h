#pragma once

#include "design/theme/ApplicationResources.h"
#include "support/screen/Sight.h"
#include "support/ScreenTest.h"

#include <QQuickItem>

/// Taps the cross of this picker, or that of the token which shows this text. A picker has one only on a device that
/// allows filtering.
inline void takeBack(ScreenFixture &screen, const QString &choice)
{
    const auto isCross = [](const QQuickItem *item) {
        return QByteArrayView(item->metaObject()->className()).startsWith("ClearMark");
    };
    ApplicationResources::instance().setAllowFiltering(true);
    screen.settle();
    QQuickItem *chosen = screen.item(choice);
    const QList<QQuickItem *> own = sight::all({chosen}, isCross);
    QQuickItem *cross = own.isEmpty() ? sight::all({chosen->parentItem()}, isCross).value(0) : own.first();
    if (!cross)
        throw ScreenFixture::StepFailed("Nothing takes back " + choice.toStdString());
    screen.shell.tapAt(sight::reveal(cross, QRectF({}, cross->size())));
    screen.settle();
    ApplicationResources::instance().setAllowFiltering(false);
}
