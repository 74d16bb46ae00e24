#pragma once

#include "database/Table.h"

/// One picker's share of a field bin.
struct HarvestBinPicker {
    TABLE(HarvestBinPicker)
    AUTO_KEY(Id)
    FIELD(int, HarvestBinId)
    FIELD(int, PickerId)
    FIELD(Decimal, PercentPicked)
    FIELD(QString, PackNumber)
    FIELD(Decimal, UnitPicked)
    FIELD(QUuid, Identifier)

    HarvestBinPicker() = default;
    /// These two name the share, so that it can be told from any other.
    HarvestBinPicker(int pickerId, Decimal percentPicked, QString packNumber)
        : PickerId(pickerId)
        , PercentPicked(percentPicked)
        , PackNumber(std::move(packNumber))
        , Identifier(QUuid::createUuid())
    {
    }
    HarvestBinPicker(int pickerId, Decimal percentPicked, Decimal unitPicked)
        : PickerId(pickerId)
        , PercentPicked(percentPicked)
        , UnitPicked(unitPicked)
        , Identifier(QUuid::createUuid())
    {
    }
};
