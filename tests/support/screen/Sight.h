#pragma once

#include <QList>
#include <QRectF>

#include <functional>

class QQuickItem;
class QQuickWindow;

/// What an operator can see and reach in a window. Nothing here waits.
namespace sight
{
/// What takes taps now, the uppermost first: an alert alone; or else an open list, the notice, and the page or the
/// popup that covers it.
QList<QQuickItem *> layers(QQuickWindow *window);
/// Whether a popup covers the page.
bool hasPopup(QQuickWindow *window);

/// Every shown item of a kind.
QList<QQuickItem *> all(const QList<QQuickItem *> &within, const std::function<bool(const QQuickItem *)> &is);
/// The shown item that has this automation id, or else this text; null when there is none.
QQuickItem *find(const QList<QQuickItem *> &within, const QString &name);
/// Scrolls through the lists in these items until the text shows; null when it never does.
QQuickItem *seek(const QList<QQuickItem *> &within, const QString &text);
/// Scrolls the middle of this part of the item into sight, and answers where in the window it is then.
QPoint reveal(QQuickItem *item, const QRectF &part);

/// Lets everything that has changed take its place.
void arrange(QQuickWindow *window);
}
