#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "features/roommap/data/CSRoom.h"
#include "server/records/RoomMapRecords.h"

namespace api
{
struct VarietyComposition;
}

/// The rooms of the site: which of them are listed, in which order, and with which counts and bars.
class RoomCards : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(CSRoom, CSRooms)

public:
    using Count = std::function<int(const wire::CSRoomStatus &)>;

    /// Whatever their storage method.
    const QList<CSRoom> &all() const { return m_all; }
    /// Lists them all.
    void setAll(const QList<CSRoom> &rooms);
    /// Only the rooms of this storage method; all without one.
    void listOnly(const std::optional<QString> &storeMethod);

    /// A room that isn't named has no pallet that meets the filter.
    void showCounts(const QList<wire::CSRoomStatus> &statuses, const Count &count);
    /// Each bar goes on from where the one before it ends.
    void showWeightings(const QList<wire::CSRoomStatus> &statuses);
    /// Each bar is the variety's share of the whole room.
    void showCompositions(const QList<api::VarietyComposition> &compositions);
    /// Off, they stand by code.
    void setFullestFirst(bool isOn) { m_isFullestFirst = isOn; }

private:
    void list();

    QList<CSRoom> m_all;
    std::optional<QString> m_storeMethod;
    bool m_isFullestFirst = true;
};
