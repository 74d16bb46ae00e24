#include "design/layout/StackBox.h"

#include <cmath>

StackBox::StackBox(QQuickItem *parent)
    : LayoutItem(parent)
{
}

void StackBox::setOrientation(Qt::Orientation orientation)
{
    if (orientation == m_orientation)
        return;
    m_orientation = orientation;
    rearrange();
    emit orientationChanged();
}

Place *StackBox::placeOf(QQuickItem *child) const
{
    return qobject_cast<Place *>(qmlAttachedPropertiesObject<StackBox>(child, false));
}

QList<qreal> StackBox::shares(QList<qreal> lengths, qreal available) const
{
    available -= spacing() * (lengths.size() - 1);
    qreal spare = available;
    QList<qsizetype> expanding;
    for (qsizetype i = 0; i < lengths.size(); ++i) {
        spare -= lengths[i];
        if (children()[i].place && children()[i].place->expand)
            expanding << i;
    }
    while (!expanding.isEmpty() && spare != 0) {
        const qsizetype i = expanding.takeFirst();
        const qreal share = std::round(spare / (expanding.size() + 1));
        const qreal length = qMax(0.0, lengths[i] + share);
        spare -= length - lengths[i];
        lengths[i] = length;
    }
    shortenToFit(lengths, available);
    return lengths;
}

qreal StackBox::naturalWidth()
{
    qreal width = m_orientation == Qt::Horizontal ? spacing() * qMax<qsizetype>(0, children().size() - 1) : 0;
    for (const Child &child : children())
        width = m_orientation == Qt::Horizontal ? width + widthOf(child) : qMax(width, widthOf(child));
    return width;
}

void StackBox::placeAcross(qreal left, qreal width)
{
    if (m_orientation == Qt::Vertical) {
        for (const Child &child : children())
            standAcross(child, left, width);
        return;
    }
    QList<qreal> lengths;
    for (const Child &child : children())
        lengths << widthOf(child);
    lengths = shares(lengths, width);
    for (const Child &child : children()) {
        const qreal length = lengths.takeFirst();
        standAcross(child, left, length);
        left += length + spacing();
    }
}

qreal StackBox::naturalHeight()
{
    qreal height = m_orientation == Qt::Vertical ? spacing() * qMax<qsizetype>(0, children().size() - 1) : 0;
    for (const Child &child : children())
        height = m_orientation == Qt::Vertical ? height + heightOf(child) : qMax(height, heightOf(child));
    return height;
}

void StackBox::placeDown(qreal top, qreal height)
{
    if (m_orientation == Qt::Horizontal) {
        for (const Child &child : children())
            standDown(child, top, height);
        return;
    }
    QList<qreal> lengths;
    for (const Child &child : children())
        lengths << heightOf(child);
    lengths = shares(lengths, height);
    for (const Child &child : children()) {
        const qreal length = lengths.takeFirst();
        standDown(child, top, length);
        top += length + spacing();
    }
}
