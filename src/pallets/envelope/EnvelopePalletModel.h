#pragma once

#include "core/records/Record.h"

/// A pallet of the envelope that is being loaded.
struct EnvelopePalletModel {
    RECORD(EnvelopePalletModel)
    FIELD(QString, PalletNumber)
    FIELD(QString, Status)
    FIELD(QString, Row)
    FIELD(QString, Room)
    FIELD(QString, Height)
    FIELD(QString, Column)
    FIELD(QString, IsNotOk)
    FIELD(QString, Reason)
    FIELD(QString, LoadoutPriority)
    FIELD(QString, MaterialNumber)
    FIELD(QString, PackType)
    FIELD(QString, Variety)
    FIELD(QString, FruitSize)
    FIELD(QString, BrandCode)
    FIELD(QString, FruitClassCode)
    FIELD(QString, GrowingMethod)
    FIELD(QString, MarketerEanCode)
    FIELD(QString, NumberOfPacks)
    FIELD(QString, OrderLineId)
    FIELD(QString, EnvelopeId)
    FIELD(QString, MaterialId)
    FIELD(QString, PalletId)
    FIELD(bool, IsScanned)
    FIELD(QString, PackStatus)
    FIELD(QString, PackStatusWarnings)
    FIELD(QString, PackStatusImage)
    FIELD(QString, CurrentProtocolCode)
    FIELD(double, LoadWeight)
    FIELD(QString, TSS)

    /// How its pack type begins.
    Q_PROPERTY(QString PackCategory READ PackCategory)
    QString PackCategory() const { return PackType.left(4); }
};
