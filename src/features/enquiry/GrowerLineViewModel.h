#pragma once

#include "core/records/Record.h"
#include "pallets/services/FruitColors.h"

/// One grower line of the pallet that the enquiry shows. Nothing changes it once it is on screen.
struct GrowerLineViewModel : FruitColors {
    RECORD(GrowerLineViewModel)

    FIELD(QString, Grower)
    FIELD(QString, Packrun)
    FIELD(int, Packs)
    FIELD(Decimal, FruitWeight)
    FIELD(int, Fruit)
    FIELD(QString, MaturityArea)
    FIELD(QString, PackType)
    FIELD(QString, PalletNumber)
    FIELD(QString, DryMatter)
    FIELD(QString, Protocol)
    FIELD(QString, StoringCharacteristic)
    FIELD(QString, MaturityIndicator)
    FIELD(QString, ConditionCheckStatus)
    FIELD(QString, PackDate)
    FIELD(QString, PackIso)
    FIELD(QString, OKChinaISO)
    FIELD(QString, OKUntilDate)
    FIELD(QString, OKUntilIso)
    FIELD(QString, InternalHolds)
    FIELD(QString, MarketHolds)
    FIELD(QString, BlockedHolds)
    FIELD(double, FruitPerPack)
    FIELD(QString, Site)
    FIELD(QString, CoolstoreProviderName)
    FIELD(QString, LOPriority)
    FIELD(QString, CustLabel)
    FIELD(QString, RepackStatus)
    FIELD(QString, Location)
    /// When the whole pallet was put there.
    FIELD(QString, LastLocationTimeDate)
    FIELD(QString, LastLocationTimeTime)
    /// Those of the whole pallet.
    FIELD(QString, ReworkReasons)
    FIELD(QString, Material)
    FIELD(QString, Brand)
    FIELD(QString, Variety)
    FIELD(QString, FruitClass)
    FIELD(QString, FruitSize)
    FIELD(QString, GrowMethod)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, PackStyle)
    FIELD(QString, PackCode)
    FIELD(QString, Marketer)
    FIELD(QString, PackMake)
    FIELD(QString, PackIndicator)
    FIELD(double, TotalFruit)
    FIELD(double, InstoreFruit)
    FIELD(int, PalletFullness)
};
