#include "design/signature/Signature.h"

#include <QPainter>
#include <QPolygonF>

#include <algorithm>

QList<QList<QList<int>>> Signature::toWholeNumbers() const
{
    QList<QList<QList<int>>> numbers;
    for (const QList<QPointF> &stroke : strokes) {
        QList<QList<int>> points;
        for (const QPointF &point : stroke)
            points << QList<int>{static_cast<int>(point.x()), static_cast<int>(point.y())};
        numbers << points;
    }
    return numbers;
}

void Signature::paint(QPainter *painter, QSizeF size) const
{
    constexpr double border = 10;
    QPolygonF points;
    for (const QList<QPointF> &stroke : strokes)
        points << stroke;
    const QRectF extent = points.boundingRect();
    const double scale
        = std::min(size.width() / (extent.width() + 2 * border), size.height() / (extent.height() + 2 * border));
    const QPointF origin((size.width() - extent.width() * scale) / 2, border);

    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(QPen(Qt::black, 4, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    for (const QList<QPointF> &stroke : strokes) {
        QList<QPointF> line;
        for (const QPointF &point : stroke)
            line << (point - extent.topLeft()) * scale + origin;
        paintStroke(painter, line);
    }
}

void Signature::paintStroke(QPainter *painter, const QList<QPointF> &points)
{
    if (points.size() == 1)
        painter->drawPoint(points.first());
    else
        painter->drawPolyline(points.constData(), int(points.size()));
}
