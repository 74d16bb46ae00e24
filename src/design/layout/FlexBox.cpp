/*
 * Breaks the children into lines and spreads the room left in each line as equal gaps.
 * placeAcross() notes in m_lineEnds where the lines end; naturalHeight() and placeDown() read them
 * from there, so it has to run first. The inherited `spacing` plays no part here.
 */
#include "design/layout/FlexBox.h"

#include <cmath>

FlexBox::FlexBox(QQuickItem *parent)
    : LayoutItem(parent)
{
}

void FlexBox::setWrap(bool wrap)
{
    if (wrap == m_wrap)
        return;
    m_wrap = wrap;
    rearrange();
    emit wrapChanged();
}

Place *FlexBox::placeOf(QQuickItem *child) const
{
    return qobject_cast<Place *>(qmlAttachedPropertiesObject<FlexBox>(child, false));
}

qreal FlexBox::naturalWidth()
{
    qreal width = 0;
    for (const Child &child : children())
        width += widthOf(child);
    return width;
}

void FlexBox::placeAcross(qreal left, qreal width)
{
    m_lineEnds.clear();
    for (qsizetype first = 0, end; first < children().size(); first = end) {
        QList<qreal> lengths;
        qreal spare = width;
        for (end = first; end < children().size(); ++end) {
            const qreal length = widthOf(children()[end]);
            // The first child of a line is taken however wide it is; otherwise `end` would stay at
            // `first` and the outer loop would not advance.
            if (m_wrap && end > first && length > spare)
                break;
            spare -= length;
            lengths << length;
        }
        shortenToFit(lengths, width);
        // Two tiles of 100 in a width of 300 leave 100 for three gaps of 33.3, so they stand at 33
        // and 167. `x` itself stays unrounded, so that rounding errors don't add up.
        const qreal gap = qMax(0.0, spare / (lengths.size() + 1));
        qreal x = left + gap;
        for (qsizetype i = first; i < end; ++i) {
            standAcross(children()[i], std::round(x), lengths[i - first]);
            x += lengths[i - first] + gap;
        }
        m_lineEnds << end;
    }
}

qreal FlexBox::naturalHeight()
{
    qreal total = 0;
    qsizetype i = 0;
    for (const qsizetype end : std::as_const(m_lineEnds)) {
        qreal line = 0;
        for (; i < end; ++i)
            line = qMax(line, heightOf(children()[i]));
        total += line;
    }
    return total;
}

// The lines keep their natural heights from the top down; height to spare stays free below the
// last one.
void FlexBox::placeDown(qreal top, qreal)
{
    qsizetype first = 0;
    for (const qsizetype end : std::as_const(m_lineEnds)) {
        qreal line = 0;
        for (qsizetype i = first; i < end; ++i) {
            line = qMax(line, heightOf(children()[i]));
            standDown(children()[i], top, heightOf(children()[i]));
        }
        top += line;
        first = end;
    }
}
