#pragma once

#include "features/roommap/data/CSItem.h"

/// A room of the site as its card shows it.
struct CSRoom {
    RECORD(CSRoom)
    /// How the rows follow each other around the aisle; any other number is I.
    enum RoomLayoutIndex { None, Z_Layout, N_Layout, I_Layout, U_Layout, C_Layout };
    enum InventoryTypeIndex { Pallet, Bins, Mix };

    FIELD(int, RoomID)
    FIELD(QString, RoomCode)
    FIELD(QString, Description)
    FIELD(int, RoomLayoutType)
    FIELD(int, InventoryType)
    FIELD(QString, StoreMethod)
    FIELD(int, FilteredQty) ///< as the server counts them
    /// Where the bars of the three varieties end, in percent.
    FIELD(int, GreenEnd)
    FIELD(int, GoldEnd)
    FIELD(int, RedEnd)
    FIELD(bool, IsVarietyProgressVisible)

    Q_PROPERTY(bool IsFiltered READ IsFiltered)
    Q_PROPERTY(QString IsMixedText READ IsMixedText)

    bool IsFiltered() const { return FilteredQty > 0; }
    bool IsCanHaveBins() const { return InventoryType > Pallet; }
    bool IsCanOnlyHaveBins() const { return InventoryType == Bins; }
    bool IsCanHavePallets() const { return InventoryType == Pallet || InventoryType == Mix; }
    QString IsMixedText() const { return IsCanOnlyHaveBins() ? "Bins" : IsCanHaveBins() ? "Mix" : ""; }
};

/// A row of a room: how it is built and, once a LoadedRoom has counted it, how full it is.
struct CSRow {
    RECORD(CSRow)
    enum RowContentTypeEnum { Undefined, Bin, Pallet, Mix };

    FIELD(QString, RoomCode)
    FIELD(QString, RowCode)
    FIELD(int, UseLevels)
    FIELD(QString, Level1) ///< the lowest
    FIELD(QString, Level2)
    FIELD(QString, Level3)
    FIELD(bool, UsePositions)
    FIELD(int, MaxPositions)

    FIELD(int, RowContentType)
    FIELD(int, OccupiedLocations) ///< pallets, however many of them share a place
    FIELD(int, FilteredQty1)
    FIELD(bool, IsAllAssignedToOrder)
    /// What a row with bins says in place of its gauge.
    FIELD(QString, RowInfoTitle)
    FIELD(QString, RowInfo)

    Q_PROPERTY(int MaxLocations READ MaxLocations)
    Q_PROPERTY(bool HasBins READ HasBins)
    Q_PROPERTY(bool IsMixed READ IsMixed)

    int levelCount() const { return !isBlankText(Level3) ? 3 : !isBlankText(Level2) ? 2 : 1; }
    /// The floor is level 0.
    const QString &levelCode(int level) const { return level == 0 ? Level1 : level == 1 ? Level2 : Level3; }
    int MaxLocations() const { return std::max(1, MaxPositions) * levelCount(); }
    /// Whether the level of a pallet is noted.
    bool hasLevels() const { return UseLevels > 1; }
    bool isBulk() const { return !hasLevels() && !UsePositions; }
    bool HasBins() const { return RowContentType == Bin || IsMixed(); }
    bool IsMixed() const { return RowContentType == Mix; }
};

/// The rows that face each other across the aisle. One without a code isn't there.
struct FacingRows {
    RECORD(FacingRows)
    FIELD(CSRow, Top)
    FIELD(CSRow, Bottom)
};

/// One column of a row at one level, and the pallets in it.
struct CSLocation {
    RECORD(CSLocation)
    FIELD(QString, RoomCode)
    FIELD(QString, RowCode)
    FIELD(int, LocColumn) ///< from 1
    FIELD(int, LocLevel) ///< from 0
    FIELD(QString, LocLevelCode)
    FIELD(QList<CSItem>, Items)
    FIELD(bool, IsHighLighted) ///< one of them meets the filter
    FIELD(bool, IsSelected)

    Q_PROPERTY(QString PalletNo READ PalletNo)
    Q_PROPERTY(bool HasPallet READ HasPallet)
    Q_PROPERTY(CSItem FirstPallet READ FirstPallet)
    Q_PROPERTY(QColor HeaderColor READ HeaderColor)
    Q_PROPERTY(QColor MainBackColor READ MainBackColor)

    QString LocationName() const { return QString("%1/%2/%3").arg(RowCode, QString::number(LocColumn), LocLevelCode); }
    QString PalletNo() const
    {
        return Items.size() > 1 ? QString("%1 x pallets").arg(Items.size()) : FirstPallet().PalletNumber;
    }
    /// Exactly one.
    bool HasPallet() const { return Items.size() == 1; }
    /// An empty one unless it stands there alone.
    CSItem FirstPallet() const { return HasPallet() ? Items.first() : CSItem(); }
    QColor HeaderColor() const
    {
        return Items.size() > 1 ? QColorConstants::Svg::lightgreen : FirstPallet().VarietyBackColor;
    }
    QColor MainBackColor() const
    {
        using namespace QColorConstants::Svg;
        const QString status = FirstPallet().LOStatus;
        return Items.isEmpty() ? Qt::transparent : status == "A" ? lightgreen : status == "PA" ? lightblue : white;
    }
};
