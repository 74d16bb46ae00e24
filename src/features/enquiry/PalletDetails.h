#pragma once

#include "core/records/Record.h"
#include "pallets/services/FruitColors.h"

/// What the enquiry shows of a pallet or a multi-grower bin, by the names that its panels know. A new one shows none.
struct PalletDetails : FruitColors {
    RECORD(PalletDetails)

    FIELD(QString, PalletNumber)
    FIELD(bool, IsPallet, true)
    FIELD(bool, IsMultiGrowerBin)
    FIELD(QString, Site)
    FIELD(int, Packs)
    FIELD(int, Fruit)
    /// Of a multi-grower bin: that of all its lines.
    FIELD(Decimal, FruitWeights)
    FIELD(double, TotalFruit)
    FIELD(double, FruitPerPack)
    FIELD(double, InhouseFruit)
    FIELD(int, PalletFullness, -1)
    FIELD(QString, PalletFullnessImage)
    FIELD(QString, PackStatusImage)
    FIELD(QString, OwnedByTZ, "False")
    /// The packhouse owns the pallet, no coolstore does.
    FIELD(bool, IsPackhouse)
    FIELD(QString, CoolstoreProviderName)

    FIELD(QString, Brand)
    FIELD(QString, FruitClass)
    FIELD(QString, FruitSize)
    FIELD(QString, GrowMethod)
    FIELD(QString, Material)
    FIELD(QString, PackCode)
    FIELD(QString, PackStyle)
    FIELD(QString, Variety)
    FIELD(QString, PackType)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, PackMake, " ")
    FIELD(QString, PackIndicator)
    FIELD(QString, Marketer)

    FIELD(QString, PackDate, " ")
    FIELD(QString, PackIso)
    FIELD(QString, OKUntilDate, " ")
    FIELD(QString, OKUntilIso)
    FIELD(QString, OKChinaISO)
    FIELD(QString, RKStatusISO)
    FIELD(QString, CCStatusISO)
    FIELD(QString, ConditionCheckStatus)
    FIELD(QString, RepackStatus)
    FIELD(QString, XSenseTagNumber)
    FIELD(QString, InternalHolds)
    FIELD(QString, BlockedHolds)
    FIELD(QString, MarketHolds)
    FIELD(QString, ReworkReasons)
    FIELD(QString, DryMatter)
    FIELD(QString, MaturityIndicator)
    FIELD(QString, StoringCharacteristic)
    FIELD(QString, LOPriority)
    FIELD(QString, CustLabel)

    FIELD(QString, Location)
    FIELD(QString, LastLocationTime)
    FIELD(QString, LastLocationTimeDate)
    FIELD(QString, LastLocationTimeTime)
    FIELD(QString, OrderNumber)
    FIELD(QString, EnvelopeNumber)
    FIELD(QString, AllocatedStatus)
    FIELD(QString, LoadedStatus)
    FIELD(QString, DestinationMarketAccess)
};
