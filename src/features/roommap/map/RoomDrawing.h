#pragma once

#include "core/async/Async.h"
#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "design/lists/MapPosition.h"
#include "features/roommap/map/LoadedRoom.h"

#include <QTime>

/// The room on screen, from above and with one of its rows from the side. Both views follow every change at once, and
/// hear only of what differs.
class RoomDrawing : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(FacingRows, Rows)
    PROPERTY(bool, HasMidAisle)
    PROPERTY(bool, IsSideView)
    /// The rows are known, but not yet what stands in them.
    PROPERTY(bool, AwaitsContents)
    /// "10:42" when nothing newer than that could be had since; else empty.
    PROPERTY(QString, StaleSince)
    Q_PROPERTY(QList<MapPosition> Positions READ getPositions NOTIFY changedPositions)

public:
    /// One without a code while none is drawn.
    const LoadedRoom &loaded() const { return m_loaded; }
    void draw(LoadedRoom loaded);
    /// Until the next `draw`.
    void drawShells(LoadedRoom rowsOnly);
    /// It stays as it is, as a newer state couldn't be had.
    void keep();
    template <class Change> void change(Change change)
    {
        change(m_loaded);
        redraw();
    }
    void mark(const RoomMapFilter &filter);

    /// With its counts.
    std::optional<CSRow> row(const QString &rowCode) const;

    /// Its places are worked out beside the UI thread. The room mustn't be changed meanwhile.
    QCoro::Task<> openRow(CSRow row);
    /// The one that the side view shows, or showed last.
    const CSRow &openedRow() const { return m_openedRow; }
    const QList<CSLocation> &locations() const { return m_locations; }
    std::optional<CSLocation> location(const QString &name) const;
    const QList<MapPosition> &getPositions() const { return m_positions; }

Q_SIGNALS:
    /// Another row was opened.
    void changedPositions();
    void positionChanged(const MapPosition &position);

private:
    void redraw();

    LoadedRoom m_loaded;
    QTime m_drawnAt;
    RoomMapFilter m_filter;
    CSRow m_openedRow;
    QList<CSLocation> m_locations;
    QList<MapPosition> m_positions; // of the locations, in their order, and then the labels
};
