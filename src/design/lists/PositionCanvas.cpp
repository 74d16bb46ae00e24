#include "design/lists/PositionCanvas.h"

#include <QFontMetricsF>
#include <QPainter>

#include <cmath>

namespace
{
constexpr int smallestText = 7; // below this nobody can read it
constexpr qreal textMargin = 2;
}

PositionCanvas::PositionCanvas(QQuickItem *parent)
    : QQuickPaintedItem(parent)
{
    setOpaquePainting(true); // fillColor is the ground; a translucent one would double the cost of every frame
    connect(this, &PositionCanvas::positionsChanged, this, [this] { update(); });
    connect(this, &PositionCanvas::originChanged, this, [this] { update(); });
    connect(this, &PositionCanvas::zoomChanged, this, [this] { update(); });
    connect(this, &PositionCanvas::fontChanged, this, [this] {
        m_words.clear();
        update();
    });
}

void PositionCanvas::setPositions(const QList<MapPosition> &positions)
{
    m_positions = positions;
    m_bounds = {};
    for (const MapPosition &position : positions)
        m_bounds |= position.box;
    m_words.clear();
    Q_EMIT positionsChanged();
}

QVariant PositionCanvas::positionAt(const QPointF &point) const
{
    const QPointF at = m_origin + point / m_zoom;
    const auto found = std::find_if(m_positions.crbegin(), m_positions.crend(),
        [&](const MapPosition &position) { return position.box.contains(at); });
    return found == m_positions.crend() ? QVariant() : QVariant::fromValue(*found);
}

QRectF PositionCanvas::boxOf(const QString &key) const
{
    const auto found = std::find_if(
        m_positions.cbegin(), m_positions.cend(), [&](const MapPosition &position) { return position.key == key; });
    return found == m_positions.cend() ? QRectF() : found->box;
}

QFont PositionCanvas::scaledFont() const
{
    QFont font = m_font;
    font.setPixelSize(std::max(1, int(m_font.pixelSize() * m_zoom)));
    return font;
}

void PositionCanvas::paint(QPainter *painter)
{
    if (m_wordZoom != m_zoom) {
        m_words.clear();
        m_wordZoom = m_zoom;
    }
    painter->setFont(scaledFont());
    const QRectF seen(m_origin, size() / m_zoom);
    for (const MapPosition &position : std::as_const(m_positions))
        if (position.box.intersects(seen))
            paintPosition(
                *painter, position, {(position.box.topLeft() - m_origin) * m_zoom, position.box.size() * m_zoom});
}

void PositionCanvas::paintPosition(QPainter &painter, const MapPosition &position, const QRectF &box)
{
    // Whole pixels: sharp edges, and no blending.
    const QRect outer(QPoint(std::lround(box.left()), std::lround(box.top())),
        QPoint(std::lround(box.right()) - 1, std::lround(box.bottom()) - 1));
    const int line = position.borderWidth > 0 ? std::max(1, int(position.borderWidth * m_zoom)) : 0;
    const QRect inner = outer.adjusted(line, line, -line, -line);
    if (line)
        painter.fillRect(outer, position.border);
    painter.fillRect(inner, position.fill);

    QRectF room = inner;
    const int height = painter.font().pixelSize();
    if (position.band.isValid()) {
        const QRect band(inner.topLeft(), QSize(inner.width(), std::min(inner.height(), height + height / 2)));
        painter.fillRect(band, position.band);
        room = band;
    }
    if (height < smallestText)
        return;
    paintWord(painter, position.text, position.ink, room, {.5, .5});
    for (const MapMark &mark : position.marks) {
        QRectF place = inner;
        if (position.band.isValid())
            place.setTop(room.bottom());
        if (mark.fill.isValid() && !mark.text.isEmpty()) {
            const QSizeF size = word(mark.text).size + QSizeF(4 * textMargin, 2 * textMargin);
            const QPointF free(place.width() - size.width(), place.height() - size.height());
            painter.fillRect(
                QRectF(place.topLeft() + QPointF(free.x() * mark.at.x(), free.y() * mark.at.y()), size), mark.fill);
        }
        paintWord(painter, mark.text, mark.ink, place, mark.at);
    }
}

const PositionCanvas::Word &PositionCanvas::word(const QString &text)
{
    const auto known = m_words.constFind(text);
    if (known != m_words.cend())
        return *known;
    const QFont font = scaledFont();
    Word word;
    word.text = QStaticText(text);
    word.text.setTextFormat(Qt::PlainText);
    word.text.setPerformanceHint(QStaticText::AggressiveCaching);
    word.text.prepare({}, font);
    word.size = word.text.size();
    return *m_words.insert(text, word);
}

void PositionCanvas::paintWord(
    QPainter &painter, const QString &text, const QColor &ink, const QRectF &room, QPointF at)
{
    if (text.isEmpty())
        return;
    const Word &shown = word(text);
    const QRectF inner = room.adjusted(textMargin, 0, -textMargin, 0);
    if (shown.size.width() > inner.width() || shown.size.height() > inner.height() + textMargin)
        return;
    painter.setPen(ink);
    const QPointF free(inner.width() - shown.size.width(), inner.height() - shown.size.height());
    painter.drawStaticText(
        inner.topLeft() + QPointF(std::floor(free.x() * at.x()), std::floor(free.y() * at.y())), shown.text);
}
