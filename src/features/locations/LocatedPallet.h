#pragma once

#include "pallets/services/FruitColors.h"
#include "server/records/EnquiryRecords.h"

/// What the page shows of the pallet that is being located, by the names that its panels know. A new one shows nothing.
struct LocatedPallet : FruitColors {
    RECORD(LocatedPallet)

    FIELD(QString, Brand)
    FIELD(QString, FruitClass)
    FIELD(QString, FruitSize)
    FIELD(QString, GrowMethod)
    FIELD(QString, Material)
    FIELD(QString, Variety)
    /// Of a multi-grower bin: its reject label type, and its weight.
    FIELD(QString, PackType)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, PackIndicator)
    FIELD(QString, PalletFullnessImage)
    FIELD(QString, PackStatusImage)

    FIELD(QString, LoPriority)
    FIELD(QString, OkUntilISO)
    FIELD(QString, OKChinaISO)
    FIELD(QString, RKStatusISO)
    FIELD(QString, CCStatusISO)
    FIELD(QString, CCStatus)
    FIELD(QString, LoadStatus)
    FIELD(QString, RepackStatus)
    FIELD(QString, ReworkReasons)
    FIELD(QString, OrderNumber)
    FIELD(QString, CustomerLabel)
    FIELD(QString, DryMatter)
    FIELD(QString, MaturityIndicator)
    FIELD(QString, StoringCharacteristic)
    FIELD(QString, BlockedHolds)
    FIELD(QString, InternalHolds)
    FIELD(QString, MarketHolds)
    FIELD(QString, LastLocation)

    FIELD(int, MaterialGroupID, -1)
    FIELD(int, ProduceID, -1)

    /// The colours come from the masterdata of the device.
    static LocatedPallet of(const wire::EnquiryModel &record, bool isMultiGrowerBin, const FruitColors &colors);
};
