/*
 * Draws a zoomable map of boxes with texts and answers what lies at a point of it. Positions are
 * kept in map units; a screen point is the map point less m_origin, times m_zoom. setPositions and
 * change alter the list and lead to a repaint, in which paint skips what is out of sight and
 * paintPosition draws the ground of a box first, then its text and marks through paintMark.
 * Laid-out texts are cached in m_words, which is emptied when the positions are set anew or the
 * font or zoom changes.
 */
#include "design/lists/PositionCanvas.h"

#include <QFontMetricsF>
#include <QPainter>
#include <QPainterPath>

#include <cmath>

namespace
{
constexpr int smallestText = 7; // below this nobody can read it
constexpr int textMargin = 2;

void paintOutline(QPainter &painter, const QRect &box, int line, const QColor &color)
{
    painter.fillRect(box.left(), box.top(), box.width(), line, color);
    painter.fillRect(box.left(), box.bottom() + 1 - line, box.width(), line, color);
    painter.fillRect(box.left(), box.top(), line, box.height(), color);
    painter.fillRect(box.right() + 1 - line, box.top(), line, box.height(), color);
}

QPainterPath roundedAbove(const QRectF &box, qreal radius)
{
    QPainterPath path(box.bottomLeft());
    // Angles count anticlockwise from the right, so this runs from the left side up to the top,
    // and the next arc from there down to the right side.
    path.arcTo(box.left(), box.top(), 2 * radius, 2 * radius, 180, -90);
    path.arcTo(box.right() - 2 * radius, box.top(), 2 * radius, 2 * radius, 90, -90);
    path.lineTo(box.bottomRight());
    path.closeSubpath();
    return path;
}

/// A position's parts on the screen, from the outside in. Whole pixels: sharp edges, and no blending.
struct PositionParts {
    QRect whole, bordered, head, body;
    int margin, line;
    qreal radius;
};

void paintSquareGround(QPainter &painter, const MapPosition &position, const PositionParts &parts)
{
    if (position.highlight.isValid())
        paintOutline(painter, parts.whole, parts.margin, position.highlight);
    if (position.band.isValid())
        painter.fillRect(parts.head, position.band);
    painter.fillRect(parts.body, position.fill);
    paintOutline(painter, parts.bordered, parts.line, position.border);
}

/// Only the upper end is drawn as a curve, which costs far more than a box.
void paintRoundedGround(QPainter &painter, const MapPosition &position, const PositionParts &parts)
{
    // The rows that the curve can touch: a radius of 7.4 with a line of 1 gives 9. The two clips
    // meet below them, so the square and the curved painting never overlap.
    const int curve = int(std::ceil(parts.radius)) + parts.line;
    const QRect above(parts.whole.topLeft(), QPoint(parts.whole.right(), parts.bordered.top() + curve - 1));
    painter.save();
    painter.setClipRect(parts.whole.adjusted(0, above.height(), 0, 0));
    paintSquareGround(painter, position, parts);

    painter.setClipRect(above);
    painter.setRenderHint(QPainter::Antialiasing);
    const qreal half = parts.line / 2.;
    QRectF end = QRectF(parts.bordered).adjusted(half, half, -half, 0);
    // Far enough down that the outline's lower edge falls outside the clip and only its sides run
    // on into the square part.
    end.setHeight(2 * curve);
    const QPainterPath outline = roundedAbove(end, parts.radius);
    if (position.highlight.isValid()) {
        // Paths fill by the odd-even rule, so with this rectangle added only the margin and the
        // corners outside the outline are coloured.
        QPainterPath around = outline;
        around.addRect(above);
        painter.fillPath(around, position.highlight);
    }
    painter.setBrush(position.band.isValid() ? position.band : position.fill);
    painter.setPen(parts.line ? QPen(position.border, parts.line) : QPen(Qt::NoPen));
    painter.drawPath(outline);
    painter.restore();
}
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

void PositionCanvas::change(const MapPosition &position)
{
    const auto found = std::ranges::find(m_positions, position.key, &MapPosition::key);
    if (found == m_positions.end())
        return;
    // exchange hands back the old position, so the old box is compared with the new one. Only a
    // changed box makes setPositions work out the bounds again.
    const bool hasMoved = std::exchange(*found, position).box != position.box;
    if (hasMoved)
        setPositions(m_positions);
    else
        update();
}

QVariant PositionCanvas::positionAt(const QPointF &point) const
{
    const QPointF at = m_origin + point / m_zoom;
    // Searched from the end, because later positions are painted over earlier ones and the topmost
    // gets the tap.
    const auto found = std::find_if(m_positions.crbegin(), m_positions.crend(),
        [&](const MapPosition &position) { return position.takesTaps && position.box.contains(at); });
    return found == m_positions.crend() ? QVariant() : QVariant::fromValue(*found);
}

QRectF PositionCanvas::boxOf(const QString &key) const
{
    const auto found = std::find_if(
        m_positions.cbegin(), m_positions.cend(), [&](const MapPosition &position) { return position.key == key; });
    return found == m_positions.cend() ? QRectF() : found->box;
}

int PositionCanvas::pixelsOf(int size) const
{
    return std::max(1, int((size > 0 ? size : m_font.pixelSize()) * m_zoom));
}

void PositionCanvas::paint(QPainter *painter)
{
    if (m_wordZoom != m_zoom) {
        m_words.clear();
        m_wordZoom = m_zoom;
    }
    const QRectF seen(m_origin, size() / m_zoom);
    for (const MapPosition &position : std::as_const(m_positions))
        if (position.box.intersects(seen))
            paintPosition(
                *painter, position, {(position.box.topLeft() - m_origin) * m_zoom, position.box.size() * m_zoom});
}

void PositionCanvas::paintPosition(QPainter &painter, const MapPosition &position, const QRectF &box)
{
    // A width above 0 never vanishes when zoomed out: 1 at a zoom of .3 still gives 1 pixel, while
    // 0 stays 0.
    const auto scaled = [this](qreal width) { return width > 0 ? std::max(1, int(width * m_zoom)) : 0; };
    PositionParts parts{
        .margin = scaled(position.margin), .line = scaled(position.borderWidth), .radius = position.radius * m_zoom};
    // Edges are rounded, not sizes, so neighbours that share an edge meet without gap or overlap:
    // 10.4 to 20.6 fills pixels 10 to 20, and the next box starts at 21.
    parts.whole = QRect(QPoint(std::lround(box.left()), std::lround(box.top())),
        QPoint(std::lround(box.right()) - 1, std::lround(box.bottom()) - 1));
    parts.bordered = parts.whole - (QMargins() + parts.margin);
    parts.head = parts.body = parts.bordered - (QMargins() + parts.line);
    if (position.band.isValid()) {
        // The band is one and a half times as high as its letters, 18 pixels for 12, but no higher
        // than the space inside the border.
        parts.head.setHeight(std::min(parts.head.height(), pixelsOf(position.size) * 3 / 2));
        parts.body.setTop(parts.head.bottom() + 1);
    }
    (parts.radius >= 3 ? paintRoundedGround : paintSquareGround)(painter, position, parts);
    if (position.band.isValid() && position.radius > 0)
        painter.fillRect(parts.body.left(), parts.body.top(), parts.body.width(), parts.line, position.border);

    paintMark(painter, {.text = position.text, .ink = position.ink, .size = position.size, .isBold = position.isBold},
        parts.head);
    for (const MapMark &mark : position.marks)
        paintMark(painter, mark, parts.body);
}

// The reference points into m_words and is good only until that changes, so finish with one before
// asking for the next.
const PositionCanvas::Word &PositionCanvas::word(const Lettering &lettering)
{
    const auto known = m_words.constFind(lettering);
    if (known != m_words.cend())
        return *known;
    Word word{.font = m_font};
    word.font.setPixelSize(lettering.pixels);
    word.font.setBold(lettering.isBold || m_font.bold());
    word.text = QStaticText(QFontMetricsF(word.font).elidedText(lettering.text, Qt::ElideRight, lettering.room));
    word.text.setTextFormat(Qt::PlainText);
    word.text.setPerformanceHint(QStaticText::AggressiveCaching);
    word.text.prepare({}, word.font);
    word.size = word.text.size();
    return *m_words.insert(lettering, word);
}

void PositionCanvas::paintMark(QPainter &painter, const MapMark &mark, const QRect &room)
{
    const int pixels = pixelsOf(mark.size);
    if (mark.text.isEmpty() || pixels < smallestText || pixels > room.height())
        return;
    const bool hasGround = mark.fill.isValid() || mark.border.isValid();
    // With letters of 12 pixels, a mark with a ground gets 4 at the sides and 2 above and below,
    // one without gets 3 at the sides alone.
    const QPoint padding = hasGround ? QPoint(pixels / 3, textMargin) : QPoint(std::max(textMargin, pixels / 4), 0);
    const Word &shown = word({mark.text, pixels, mark.isBold, room.width() - 2 * padding.x()});
    const QSize size = shown.size.toSize() + 2 * QSize(padding.x(), padding.y());
    const QSize free = room.size() - size;
    // The space left over is shared out by at: with 40 pixels free across, 0 puts the mark at the
    // left edge, .5 puts it 20 in, and 1 at the right edge.
    const QRect box(room.topLeft() + QPoint(int(free.width() * mark.at.x()), int(free.height() * mark.at.y())), size);
    if (mark.fill.isValid())
        painter.fillRect(box, mark.fill);
    if (mark.border.isValid())
        paintOutline(painter, box, std::max(1, int(2 * m_zoom)), mark.border);
    // The text was prepared with this font; another one in the painter would make Qt lay it out
    // anew.
    if (painter.font() != shown.font)
        painter.setFont(shown.font);
    painter.setPen(mark.ink);
    painter.drawStaticText(box.topLeft() + padding, shown.text);
}
