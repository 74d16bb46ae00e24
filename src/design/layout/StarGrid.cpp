#include "design/layout/StarGrid.h"

#include <QStringList>

#include <algorithm>
#include <cmath>

StarGrid::StarGrid(QQuickItem *parent)
    : LayoutItem(parent)
{
}

void StarGrid::setColumns(const QVariant &columns)
{
    if (columns == m_columns)
        return;
    m_columns = columns;
    rearrange();
    emit columnsChanged();
}

void StarGrid::setRows(const QVariant &rows)
{
    if (rows == m_rows)
        return;
    m_rows = rows;
    rearrange();
    emit rowsChanged();
}

void StarGrid::setColumnSpacing(qreal spacing)
{
    m_columnSpacing = spacing;
    rearrange();
    emit spacingsChanged();
}

void StarGrid::setRowSpacing(qreal spacing)
{
    m_rowSpacing = spacing;
    rearrange();
    emit spacingsChanged();
}

Place *StarGrid::placeOf(QQuickItem *child) const
{
    return qobject_cast<Place *>(qmlAttachedPropertiesObject<StarGrid>(child, false));
}

QList<StarGrid::Track> StarGrid::declaredTracks(const QVariant &text)
{
    QList<Track> tracks;
    for (const QString &part : text.toString().split(',', Qt::SkipEmptyParts)) {
        const QString length = part.trimmed();
        bool isNumber = false;
        if (length.endsWith('*')) {
            const qreal weight = length.chopped(1).toDouble(&isNumber);
            tracks << Track{Track::Star, isNumber ? weight : 1};
        } else {
            const qreal fixed = length.toDouble(&isNumber);
            tracks << (isNumber ? Track{Track::Fixed, fixed} : Track{Track::Auto});
        }
    }
    return tracks;
}

void StarGrid::addUsedTracks(QList<Track> &tracks, const QList<Need> &needs)
{
    qsizetype used = 1;
    for (const Need &need : needs)
        used = qMax(used, need.first + need.span);
    if (tracks.isEmpty() && used == 1)
        tracks << Track{Track::Star, 1};
    while (tracks.size() < used)
        tracks << Track{Track::Auto};
}

void StarGrid::fillContents(QList<Track> &tracks, const QList<Need> &needs, qreal spacing)
{
    for (const Need &need : needs) {
        if (need.span == 1)
            tracks[need.first].content = qMax(tracks[need.first].content, need.length);
    }
    for (const Need &need : needs) {
        if (need.span == 1)
            continue;
        // What is missing goes to a star among the spanned tracks, else to the last one that holds something already.
        const QList<Track> spanned = tracks.mid(need.first, need.span);
        const qreal missing = need.length - naturalLength(spanned, spacing);
        const auto rank = [](const Track &track) {
            return track.kind == Track::Star ? 3 : track.kind == Track::Fixed ? 0 : track.isEmpty() ? 1 : 2;
        };
        qsizetype growing = need.first;
        for (qsizetype i = need.first; i < need.first + need.span; ++i) {
            if (rank(tracks[i]) >= rank(tracks[growing]))
                growing = i;
        }
        if (missing > 0 && rank(tracks[growing]) > 0)
            tracks[growing].content += missing;
    }
}

qreal StarGrid::gaps(const QList<Track> &tracks, qreal spacing)
{
    const auto filled
        = std::count_if(tracks.begin(), tracks.end(), [](const Track &track) { return !track.isEmpty(); });
    return spacing * qMax<qreal>(0, filled - 1);
}

StarGrid::Need StarGrid::needOf(int first, int span, qreal length)
{
    return {qMax(0, first), qMax(1, span), length};
}

qreal StarGrid::naturalLength(const QList<Track> &tracks, qreal spacing)
{
    qreal length = gaps(tracks, spacing);
    qreal weights = 0;
    qreal perWeight = 0;
    for (const Track &track : tracks) {
        if (track.kind == Track::Star) {
            weights += track.value;
            perWeight = track.value > 0 ? qMax(perWeight, track.content / track.value) : perWeight;
        } else {
            length += track.kind == Track::Fixed ? track.value : track.content;
        }
    }
    return length + std::ceil(perWeight * weights);
}

QList<qreal> StarGrid::edges(const QList<Track> &tracks, qreal length, qreal spacing)
{
    QList<qreal> contents;
    qreal rest = length - gaps(tracks, spacing);
    qreal weights = 0;
    for (const Track &track : tracks) {
        if (track.kind == Track::Auto)
            contents << track.content;
        else if (track.kind == Track::Fixed)
            rest -= track.value;
        else
            weights += track.value;
    }
    shortenToFit(contents, rest);
    for (const qreal content : std::as_const(contents))
        rest -= content;
    rest = qMax(0.0, rest);

    QList<qreal> result{0};
    qreal position = 0;
    for (const Track &track : tracks) {
        position += track.kind == Track::Star ? (weights > 0 ? rest * track.value / weights : 0)
            : track.kind == Track::Fixed      ? track.value
                                              : contents.takeFirst();
        if (!track.isEmpty())
            position += spacing;
        result << std::round(position);
    }
    return result;
}

qreal StarGrid::naturalWidth()
{
    QList<Need> needs;
    for (const Child &child : children())
        needs << (child.place ? needOf(child.place->column, child.place->columnSpan, widthOf(child))
                              : needOf(0, 1, widthOf(child)));
    m_columnTracks = declaredTracks(m_columns);
    addUsedTracks(m_columnTracks, needs);
    fillContents(m_columnTracks, needs, columnSpacing());
    return naturalLength(m_columnTracks, columnSpacing());
}

void StarGrid::placeAcross(qreal left, qreal width)
{
    const QList<qreal> starts = edges(m_columnTracks, width, columnSpacing());
    for (const Child &child : children()) {
        const int column = child.place ? qMax(0, child.place->column) : 0;
        const int end = column + (child.place ? qMax(1, child.place->columnSpan) : 1);
        standAcross(child, left + starts[column], qMax(0.0, starts[end] - columnSpacing() - starts[column]));
    }
}

qreal StarGrid::naturalHeight()
{
    QList<Need> needs;
    for (const Child &child : children())
        needs << (child.place ? needOf(child.place->row, child.place->rowSpan, heightOf(child))
                              : needOf(0, 1, heightOf(child)));
    m_rowTracks = declaredTracks(m_rows);
    addUsedTracks(m_rowTracks, needs);
    fillContents(m_rowTracks, needs, rowSpacing());
    return naturalLength(m_rowTracks, rowSpacing());
}

void StarGrid::placeDown(qreal top, qreal height)
{
    // The height may change after a child has gone to another row, and before the grid is arranged for that.
    const auto isBelowTheRows = [this](const Child &child) {
        return child.place && qMax(0, child.place->row) + qMax(1, child.place->rowSpan) > m_rowTracks.size();
    };
    if (std::ranges::any_of(children(), isBelowTheRows))
        naturalHeight();
    const QList<qreal> starts = edges(m_rowTracks, height, rowSpacing());
    for (const Child &child : children()) {
        const int row = child.place ? qMax(0, child.place->row) : 0;
        const int end = row + (child.place ? qMax(1, child.place->rowSpan) : 1);
        standDown(child, top + starts[row], qMax(0.0, starts[end] - rowSpacing() - starts[row]));
    }
}
