#pragma once

#include "database/tables/LocationTransaction.h"
#include "features/roommap/data/CSRoom.h"
#include "features/roommap/filter/RoomMapFilter.h"

#include <QHash>

/// Pallets or bins by their rows, each of them once.
template <class Item, QString Item::*number, QString Item::*rowCode> class ItemsByRow
{
public:
    /// In the order in which they came.
    QList<Item> in(const QString &row) const { return m_rows.value(row); }

    std::optional<Item> find(const QString &wanted) const
    {
        if (!m_rowOf.contains(wanted))
            return {};
        const QList<Item> row = in(m_rowOf[wanted]);
        return *std::ranges::find(row, wanted, number);
    }
    /// Into the row that it names, and out of any other. One without a number is nothing.
    void put(const Item &item)
    {
        if (isBlankText(item.*number))
            return;
        remove(item.*number);
        m_rowOf.insert(item.*number, item.*rowCode);
        m_rows[item.*rowCode] << item;
    }
    void remove(const QString &unwanted)
    {
        if (m_rowOf.contains(unwanted))
            m_rows[m_rowOf.take(unwanted)].removeIf([&](const Item &item) { return item.*number == unwanted; });
    }
    void empty(const QString &row)
    {
        for (const Item &item : m_rows.take(row))
            m_rowOf.remove(item.*number);
    }

private:
    QHash<QString, QList<Item>> m_rows;
    QHash<QString, QString> m_rowOf;
};

/// A room with all that stands in it. Counts, places and marks follow from that: none of them is kept.
struct LoadedRoom {
    CSRoom room{};
    QList<CSRow> rows{};
    ItemsByRow<CSItem, &CSItem::PalletNumber, &CSItem::LocationRow> pallets{};
    ItemsByRow<CSBin, &CSBin::BinNumber, &CSBin::RowCode> bins{};

    /// Follows a move that was stored. What the room knows of the item already counts for more than what is given.
    void follow(const LocationTransaction &move, const CSItem &pallet);
    void follow(const LocationTransaction &move, const CSBin &bin);
    /// Follows moves that the server may not know of yet; `before` knows the items better than their numbers do.
    void follow(const QList<LocationTransaction> &moves, const LoadedRoom &before);

    CSRow counted(CSRow row, const RoomMapFilter &filter) const;
    /// From above, left to right. In the layout I all rows are at the top.
    QList<FacingRows> alongTheAisle(const RoomMapFilter &filter) const;
    /// From the side: column by column, each from the floor up. What has no place of its own stands in the last one,
    /// behind those whose own it is.
    QList<CSLocation> locationsOf(const CSRow &row, const RoomMapFilter &filter) const;

    bool hasMidAisle() const;
};
