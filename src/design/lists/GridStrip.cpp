/*
 * Paints the cells of a grid line into one picture. GridStrip::show stores the cells and the look
 * and asks for a repaint; paint then draws the ground, each cell through paintCell, and the lines
 * on top. The helpers that paintCell picks by a cell's look leave their pen, brush and font
 * behind, so each has to set what it needs. gridPicture stands apart and loads images, cached by
 * source and size.
 */
#include "design/lists/GridStrip.h"

#include "design/icons/IconResourceDictionary.h"

#include <QCache>
#include <QImageReader>
#include <QPainter>
#include <QPainterPath>
#include <QUrl>

namespace
{
constexpr qreal tickSize = 24;
constexpr QSizeF switchSize{52, 28};

// Anything but left or right is centred across, and the height is always centred. Rounding keeps
// sharp edges: a 24 by 24 tick centred in a box from 6 to 94 across and 0 to 39 down lands at 38
// and, from 7.5, at 8.
QRectF placed(const QSizeF &size, const QRectF &box, Qt::Alignment alignment)
{
    const qreal x = alignment & Qt::AlignLeft ? box.left()
        : alignment & Qt::AlignRight          ? box.right() - size.width()
                                              : box.center().x() - size.width() / 2;
    return {std::round(x), std::round(box.center().y() - size.height() / 2), size.width(), size.height()};
}

QColor faded(QColor ink)
{
    ink.setAlphaF(.5);
    return ink;
}

void paintTick(QPainter &painter, const QRectF &box, bool on, const QColor &accent, const QColor &ink)
{
    painter.setPen(on ? accent : faded(ink));
    painter.setBrush(on ? QBrush(accent) : Qt::NoBrush);
    // A pen one pixel wide straddles its path, so half a pixel inwards puts it on whole pixels
    // inside the box.
    painter.drawRoundedRect(box.adjusted(.5, .5, -.5, -.5), 4, 4);
    if (!on)
        return;
    QPainterPath tick(box.topLeft() + QPointF(6, 12.5));
    tick.lineTo(box.topLeft() + QPointF(10, 16.5));
    tick.lineTo(box.topLeft() + QPointF(18, 8));
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(Qt::white, 2, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPath(tick);
}

void paintSwitch(QPainter &painter, const QRectF &box, bool on, const QColor &accent, const QColor &ink)
{
    const qreal radius = box.height() / 2;
    painter.setPen(on ? accent : faded(ink));
    painter.setBrush(on ? QBrush(accent) : Qt::NoBrush);
    painter.drawRoundedRect(box.adjusted(.5, .5, -.5, -.5), radius, radius);
    painter.setPen(Qt::NoPen);
    painter.setBrush(on ? QColor(Qt::white) : faded(ink));
    painter.drawEllipse(
        QPointF(on ? box.right() - radius : box.left() + radius, box.center().y()), radius - 4, radius - 4);
}

void paintText(QPainter &painter, const GridCell &cell, const QRectF &box)
{
    painter.setFont(cell.font);
    painter.setPen(cell.ink);
    const int flags = int(cell.alignment & Qt::AlignHorizontal_Mask) | Qt::AlignVCenter;
    const QFontMetricsF metrics(cell.font);
    if (metrics.horizontalAdvance(cell.text) <= box.width())
        return painter.drawText(box, flags, cell.text);
    // A row that is high enough shows two lines rather than half a text; a heading shrinks before its words break.
    const int least = cell.font.bold() ? 9 : cell.font.pixelSize();
    for (const int wrapping : {Qt::TextWordWrap, Qt::TextWrapAnywhere}) {
        // A bold 12 pixel font is tried at 12, 11, 10 and 9, a plain one at its own size alone.
        // This needs a font sized in pixels. When no size fits, the text ends up on one line with
        // an ellipsis.
        for (QFont font = cell.font; font.pixelSize() >= least; font.setPixelSize(font.pixelSize() - 1)) {
            const QSizeF size = QFontMetricsF(font).boundingRect(box, flags | wrapping, cell.text).size();
            if (size.width() > box.width() || size.height() > box.height())
                continue;
            painter.setFont(font);
            return painter.drawText(box, flags | wrapping, cell.text);
        }
    }
    painter.drawText(box, flags | Qt::TextSingleLine, metrics.elidedText(cell.text, Qt::ElideRight, box.width()));
}
}

GridStrip::GridStrip(QQuickItem *parent)
    : QQuickPaintedItem(parent)
{
}

void GridStrip::show(QList<GridCell> cells, const GridPaint &look)
{
    m_cells = std::move(cells);
    m_look = look;
    // Opaque painting skips the blending with what lies beneath, which only works while the fill
    // hides all of it.
    setOpaquePainting(look.fill.alpha() == 255);
    update();
}

void GridStrip::paint(QPainter *painter)
{
    painter->setRenderHint(QPainter::Antialiasing);
    painter->fillRect(boundingRect(), m_look.fill);
    for (const GridCell &cell : m_cells)
        paintCell(*painter, cell);
    painter->fillRect(QRectF(0, height() - 1, width(), 1), m_look.line);
    if (m_look.isCurrent) {
        painter->setPen(QPen(m_look.accent, 2));
        painter->setBrush(Qt::NoBrush);
        // The pen is two pixels wide, so one pixel in covers the two outermost; one more at the
        // bottom leaves the row's line visible.
        painter->drawRect(boundingRect().adjusted(1, 1, -1, -2));
    }
}

void GridStrip::paintCell(QPainter &painter, const GridCell &cell) const
{
    const QRectF inner = cell.box.adjusted(m_look.padding, 0, -m_look.padding, -1);
    if (cell.fill.isValid() && cell.look != GridCell::Chip)
        painter.fillRect(cell.box, cell.fill);
    if (m_look.columnLines)
        painter.fillRect(QRectF(cell.box.right() - 1, cell.box.top(), 1, cell.box.height()), m_look.line);
    switch (cell.look) {
    case GridCell::Text:
        return paintText(painter, cell, inner);
    case GridCell::Chip: {
        painter.setPen(Qt::NoPen);
        painter.setBrush(cell.fill.isValid() ? QBrush(cell.fill) : Qt::NoBrush);
        // With a padding of 6, the chip begins 4 pixels into the cell and its text at 8.
        const QRectF chip = inner.adjusted(-2, 6, 2, -6);
        painter.drawRoundedRect(chip, 4, 4);
        return paintText(painter, cell, chip.adjusted(4, 0, -4, 0));
    }
    case GridCell::Check:
        painter.setOpacity(cell.editable ? 1 : .6);
        paintTick(painter, placed({tickSize, tickSize}, inner, cell.alignment), cell.on, m_look.accent, cell.ink);
        // The same painter goes on to the next cell, which would be dimmed as well.
        return painter.setOpacity(1);
    case GridCell::Switch:
        painter.setOpacity(cell.editable ? 1 : .6);
        // A low row flattens the switch but keeps its width: in a cell 30 high, inner is 29 and
        // the switch 25 instead of 28.
        paintSwitch(painter,
            placed(switchSize.boundedTo({switchSize.width(), inner.height() - 4}), inner, cell.alignment), cell.on,
            m_look.accent, cell.ink);
        return painter.setOpacity(1);
    case GridCell::Picture:
        return painter.drawImage(placed(cell.picture.deviceIndependentSize(), inner, cell.alignment), cell.picture);
    case GridCell::Empty:
        return;
    }
}

QImage gridPicture(const QVariant &source, const QSize &size)
{
    static QCache<QString, QImage> pictures(200);
    const QUrl address = IconResourceDictionary::picture(source);
    const QString key = QString("%1@%2x%3").arg(address.toString()).arg(size.width()).arg(size.height());
    if (const QImage *known = pictures.object(key))
        return *known;
    QImage picture;
    if (address.scheme() == "image") {
        picture = IconPainter().requestImage(address.path().mid(1), nullptr, size);
    } else if (!address.isEmpty()) {
        QImageReader reader(address.scheme() == "qrc" ? ':' + address.path() : address.toLocalFile());
        // A picture of 400 by 200 asked for at 50 by 50 is read as 50 by 25; one whose size the
        // reader can't tell is read whole.
        if (const QSize whole = reader.size(); whole.isValid())
            reader.setScaledSize(whole.scaled(size, Qt::KeepAspectRatio));
        picture = reader.read();
    }
    // The cache owns this copy and may drop it later, hence the return by value. An empty image is
    // kept too, so a source without a picture isn't read again while its entry lasts.
    pictures.insert(key, new QImage(picture));
    return picture;
}
