/*
 * Lines the children up in one direction with `spacing` between them, and offers each the full
 * length in the other. Measuring and placing along the stack go through natural() and shares(),
 * which work on plain lengths, while the overrides choose the direction. shares() keeps the order
 * of children(), on which the placing loops rely.
 */
#include "design/layout/StackBox.h"

#include <algorithm>
#include <cmath>
#include <numeric>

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

void StackBox::setEqual(bool equal)
{
    if (equal == m_equal)
        return;
    m_equal = equal;
    rearrange();
    emit equalChanged();
}

Place *StackBox::placeOf(QQuickItem *child) const
{
    return qobject_cast<Place *>(qmlAttachedPropertiesObject<StackBox>(child, false));
}

qreal StackBox::natural(const QList<qreal> &lengths) const
{
    if (lengths.isEmpty())
        return 0;
    const qreal gaps = spacing() * (lengths.size() - 1);
    // Equal parts have to suit the longest child: 40 and 60 with a spacing of 6 ask for 126,
    // otherwise for 106.
    if (m_equal)
        return gaps + *std::max_element(lengths.begin(), lengths.end()) * lengths.size();
    return std::accumulate(lengths.begin(), lengths.end(), gaps);
}

QList<qreal> StackBox::shares(QList<qreal> lengths, qreal available) const
{
    available -= spacing() * (lengths.size() - 1);
    qreal spare = available;
    QList<qsizetype> expanding;
    for (qsizetype i = 0; i < lengths.size(); ++i) {
        // Starting from 0, the whole length is dealt out below, and the children's own wishes
        // don't count.
        if (m_equal)
            lengths[i] = 0;
        spare -= lengths[i];
        if (m_equal || (children()[i].place && children()[i].place->expand))
            expanding << i;
    }
    // Deals out whole pixels, dividing anew among the children still waiting so that rounding
    // evens out: 88 for three equal ones gives 29, 30 and 29. A negative `spare` shrinks the
    // expanding children instead.
    while (!expanding.isEmpty() && spare != 0) {
        const qsizetype i = expanding.takeFirst();
        const qreal share = std::round(spare / (expanding.size() + 1));
        const qreal length = qMax(0.0, lengths[i] + share);
        // Counts what was really taken: a child of 20 that should lose 30 stops at 0 and leaves 10
        // for the next to lose.
        spare -= length - lengths[i];
        lengths[i] = length;
    }
    // Children that don't expand may still be too long together after the others have shrunk to 0.
    shortenToFit(lengths, available);
    return lengths;
}

qreal StackBox::naturalWidth()
{
    QList<qreal> widths;
    for (const Child &child : children())
        widths << widthOf(child);
    if (m_orientation == Qt::Horizontal)
        return natural(widths);
    return widths.isEmpty() ? 0 : *std::max_element(widths.begin(), widths.end());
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
        // Taking from the front keeps the lengths in step with the children.
        const qreal length = lengths.takeFirst();
        standAcross(child, left, length);
        left += length + spacing();
    }
}

qreal StackBox::naturalHeight()
{
    QList<qreal> heights;
    for (const Child &child : children())
        heights << heightOf(child);
    if (m_orientation == Qt::Vertical)
        return natural(heights);
    return heights.isEmpty() ? 0 : *std::max_element(heights.begin(), heights.end());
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
    // `height` differs from the natural one when the layout was given a height of its own;
    // expanding children take up or give way to the difference first.
    lengths = shares(lengths, height);
    for (const Child &child : children()) {
        const qreal length = lengths.takeFirst();
        standDown(child, top, length);
        top += length + spacing();
    }
}
