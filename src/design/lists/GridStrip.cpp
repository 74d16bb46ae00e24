#include "design/lists/GridStrip.h"

#include <QCache>
#include <QImageReader>
#include <QPainter>
#include <QPainterPath>
#include <QUrl>

namespace
{
constexpr qreal tickSize = 20;
constexpr QSizeF switchSize{38, 20};

QRectF placed(const QSizeF &size, const QRectF &box, Qt::Alignment alignment)
{
    const qreal x = alignment & Qt::AlignLeft ? box.left()
        : alignment & Qt::AlignRight          ? box.right() - size.width()
                                              : box.center().x() - size.width() / 2;
    return {std::round(x), std::round(box.center().y() - size.height() / 2), size.width(), size.height()};
}

void paintTick(QPainter &painter, const QRectF &box, bool on, const QColor &colour)
{
    painter.setPen(QPen(colour, 1.5));
    painter.setBrush(on ? QBrush(colour) : Qt::NoBrush);
    painter.drawRoundedRect(box.adjusted(1, 1, -1, -1), 3, 3);
    if (!on)
        return;
    QPainterPath tick(box.topLeft() + QPointF(5, 10));
    tick.lineTo(box.topLeft() + QPointF(8.5, 14));
    tick.lineTo(box.topLeft() + QPointF(15, 6));
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(Qt::white, 2, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPath(tick);
}

void paintSwitch(QPainter &painter, const QRectF &box, bool on, const QColor &colour, const QColor &off)
{
    const qreal radius = box.height() / 2;
    painter.setPen(QPen(on ? colour : off, 1));
    painter.setBrush(on ? colour : QColor(Qt::white));
    painter.drawRoundedRect(box.adjusted(.5, .5, -.5, -.5), radius, radius);
    painter.setPen(Qt::NoPen);
    painter.setBrush(on ? QColor(Qt::white) : off);
    painter.drawEllipse(
        QPointF(on ? box.right() - radius : box.left() + radius, box.center().y()), radius - 4, radius - 4);
}

void paintText(QPainter &painter, const GridCell &cell, const QRectF &box)
{
    painter.setFont(cell.font);
    painter.setPen(cell.ink);
    const int flags = int(cell.alignment & Qt::AlignHorizontal_Mask) | Qt::AlignVCenter;
    if (cell.wrap)
        return painter.drawText(box, flags | Qt::TextWordWrap, cell.text);
    const QFontMetricsF metrics(cell.font);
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
        const QRectF chip = inner.adjusted(-2, 6, 2, -6);
        painter.drawRoundedRect(chip, 4, 4);
        return paintText(painter, cell, chip.adjusted(4, 0, -4, 0));
    }
    case GridCell::Check:
        painter.setOpacity(cell.editable ? 1 : .6);
        paintTick(painter, placed({tickSize, tickSize}, inner, cell.alignment), cell.on, m_look.accent);
        return painter.setOpacity(1);
    case GridCell::Switch:
        painter.setOpacity(cell.editable ? 1 : .6);
        paintSwitch(painter, placed(switchSize, inner, cell.alignment), cell.on, m_look.accent, cell.ink);
        return painter.setOpacity(1);
    case GridCell::Picture:
        return painter.drawImage(placed(cell.picture.deviceIndependentSize(), inner, cell.alignment), cell.picture);
    case GridCell::Empty:
        return;
    }
}

QImage gridPicture(const QString &source, const QSize &size)
{
    static QCache<QString, QImage> pictures(200);
    const QString path = source.startsWith(QLatin1String("qrc:")) ? source.mid(3)
        : source.startsWith(QLatin1String("file:"))               ? QUrl(source).toLocalFile()
                                                                  : source;
    const QString key = QStringLiteral("%1@%2x%3").arg(path).arg(size.width()).arg(size.height());
    if (const QImage *known = pictures.object(key))
        return *known;
    QImageReader reader(path);
    const QSize whole = reader.size();
    if (whole.isValid())
        reader.setScaledSize(whole.scaled(size, Qt::KeepAspectRatio));
    auto *picture = new QImage(reader.read());
    const QImage result = *picture;
    pictures.insert(key, picture);
    return result;
}
