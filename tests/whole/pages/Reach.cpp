#include "Reach.h"

#include "support/screen/Sight.h"

#include <QCoreApplication>
#include <QFontMetricsF>
#include <QJSValue>
#include <QQuickItem>
#include <QQuickWindow>
#include <QRegularExpression>

namespace
{
constexpr qreal unseen = 2; // borders and rounding errors
constexpr qreal least = 16; // of what can be hit at all

qreal number(const QQuickItem *item, const char *property)
{
    return item->property(property).toReal();
}

bool isTypedInto(const QQuickItem *item)
{
    return item->inputMethodQuery(Qt::ImEnabled).toBool();
}

bool isControl(const QQuickItem *item)
{
    const auto takesTaps = [](const QObject *child) { return child->inherits("QQuickTapHandler"); };
    return item->inherits("QQuickAbstractButton") || item->inherits("QQuickMouseArea") || isTypedInto(item)
        || std::ranges::any_of(item->children(), takesTaps);
}

/// It is missed also where the others in its bar have left it no room at all.
bool isMainAction(const QQuickItem *button)
{
    return button->property("isMainAction").toBool();
}

/// What is seen of it: a finger may miss a small picture.
QRectF faceOf(const QQuickItem *control)
{
    const QRectF whole({}, control->size());
    if (!control->inherits("QQuickMouseArea"))
        return whole;
    return whole & control->mapRectFromItem(control->parentItem(), {{}, control->parentItem()->size()});
}

bool holds(qreal from, qreal length, qreal start, qreal room)
{
    return from >= start - unseen && from + length <= start + room + unseen;
}

bool holds(const QQuickItem *item, const QRectF &part)
{
    return holds(part.x(), part.width(), 0, item->width()) && holds(part.y(), part.height(), 0, item->height());
}

/// Whether the operator can bring all of this part of an item before their eyes.
bool isWithinReach(const QQuickItem *item, QRectF part)
{
    for (const QQuickItem *outer = item->parentItem(); outer; outer = outer->parentItem()) {
        part = item->mapRectToItem(outer, part);
        item = outer;
        if (outer->inherits("QQuickFlickable")) {
            const QSizeF room = outer->size();
            const QRectF all(number(outer, "originX") - number(outer, "contentX"),
                number(outer, "originY") - number(outer, "contentY"),
                std::max(room.width(), number(outer, "contentWidth")),
                std::max(room.height(), number(outer, "contentHeight")));
            if (!holds(part.x(), part.width(), all.x(), all.width())
                || !holds(part.y(), part.height(), all.y(), all.height()))
                return false;
            const QSizeF shown = part.size().boundedTo(room);
            if (std::min(shown.width(), shown.height()) < std::min({least, part.width(), part.height()}))
                return false; // nobody sees what scrolls there
            part = QRectF({}, shown); // a finger moves it to any place in there
        } else if (outer->clip() || !outer->parentItem()) {
            if (!holds(outer, part))
                return false;
        }
    }
    return true;
}

/// Whether this part of an item shows as all stands now.
bool isInSight(const QQuickItem *item, const QRectF &part)
{
    for (const QQuickItem *outer = item; outer; outer = outer->parentItem())
        if ((outer == item || outer->clip()) && !holds(outer, item->mapRectToItem(outer, part)))
            return false;
    return true;
}

/// The first word that has no room in one line, or nothing. A name such as "RowVersionNumeric" is none.
QString brokenWordOf(const QQuickItem *text)
{
    if (!text->inherits("QQuickText") || text->property("lineCount").toInt() < 2)
        return {};
    QFont font = text->property("font").value<QFont>();
    font.setPixelSize(text->property("fontInfo").value<QJSValue>().property("pixelSize").toInt());
    const QFontMetricsF metrics(font);
    const qreal room = text->width() - number(text, "leftPadding") - number(text, "rightPadding");
    static const QRegularExpression word("\\b[[:alpha:]][[:lower:]]+\\b|\\b[[:upper:]]+\\b");
    for (auto match = word.globalMatch(text->property("text").toString()); match.hasNext();)
        if (const QString found = match.next().captured(); metrics.horizontalAdvance(found) > room + 1)
            return found;
    return {};
}

QString nameOf(const QQuickItem *item)
{
    if (!item)
        return {};
    return item->objectName().isEmpty() ? nameOf(item->parentItem()) : item->objectName();
}
}

QStringList obstaclesIn(QQuickWindow *window)
{
    QStringList found;
    const QList<QQuickItem *> layers = sight::layers(window);
    for (const QQuickItem *control : sight::all(layers, isControl))
        if (const QRectF face = faceOf(control); !face.isEmpty() || isMainAction(control->parentItem())) {
            if (!isWithinReach(control, face))
                found << nameOf(control) + " is out of reach";
            else if (std::min(face.width(), face.height()) < least)
                found << QString("%1 has no room: %2 x %3").arg(nameOf(control)).arg(face.width()).arg(face.height());
        }
    for (const QQuickItem *text : sight::all(layers, [](const QQuickItem *) { return true; }))
        if (const QString word = brokenWordOf(text); !word.isEmpty())
            found << QString("\"%1\" breaks within \"%2\"").arg(text->property("text").toString(), word);
    found.removeDuplicates();
    return found;
}

QStringList typedUnseenIn(QQuickWindow *window)
{
    const QRectF room({},
        QSizeF(window->width(), window->height() - number(window->property("footer").value<QQuickItem *>(), "height")));
    QStringList found;
    for (QQuickItem *entry : sight::all(sight::layers(window), isTypedInto)) {
        for (QQuickItem *outer = entry; outer; outer = outer->parentItem())
            outer->setEnabled(true); // as once something has been scanned
        entry->forceActiveFocus();
        QCoreApplication::processEvents();
        sight::arrange(window);
        const QRectF cursor = entry->property("cursorRectangle").toRectF();
        if (!isInSight(entry, cursor) || !room.contains(entry->mapRectToScene(cursor)))
            found << nameOf(entry) + " is typed into unseen";
    }
    return found;
}
