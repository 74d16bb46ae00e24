#pragma once

#include "features/roommap/data/CSItem.h"

/// A pallet or a bin in the list of what a row holds.
struct RowInventoryData {
    RECORD(RowInventoryData)
    FIELD(bool, IsPallet)
    FIELD(QString, ItemName)
    FIELD(QString, VarietyCode)
    FIELD(QString, BrandCode)
    FIELD(QString, FruitClassCode)
    FIELD(QString, GrowingMethodCode)
    FIELD(QString, FruitSizeCode)
    FIELD(QString, PackType)
    FIELD(QString, LastLocation)
    FIELD(QString, LocationdateTime)
    FIELD(QColor, VarietyBackColor, Qt::transparent)
    FIELD(QColor, FruitSizeBackColor, Qt::transparent)
    FIELD(QColor, FruitSizeTextColor, Qt::black)
    FIELD(QString, BinLot)
    FIELD(QString, Kpin)
    FIELD(QString, GrowerCode)
    FIELD(QString, ProduceCode)

    static RowInventoryData of(const CSItem &pallet)
    {
        return {.IsPallet = true,
            .ItemName = pallet.PalletNumber,
            .VarietyCode = pallet.Variety,
            .BrandCode = pallet.Brand,
            .FruitClassCode = pallet.FruitClass,
            .GrowingMethodCode = pallet.GrowMethod,
            .FruitSizeCode = " " + pallet.FruitSize + " ",
            .PackType = pallet.PackType,
            .LastLocation = pallet.LastLocationAsString(),
            .LocationdateTime = pallet.LastLocationTimeAsString(),
            .VarietyBackColor = pallet.VarietyBackColor,
            .FruitSizeBackColor = pallet.FruitSizeBackColor,
            .FruitSizeTextColor = pallet.FruitSizeTextColor};
    }
    static RowInventoryData of(const CSBin &bin)
    {
        return {.ItemName = bin.BinNumber,
            .VarietyCode = bin.VarietyCode,
            .BinLot = bin.BinLot,
            .Kpin = bin.Kpin,
            .GrowerCode = bin.GrowerCode,
            .ProduceCode = bin.ProduceCode};
    }
};
