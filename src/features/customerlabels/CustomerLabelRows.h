#pragma once

#include "core/records/Record.h"
#include "pallets/services/FruitColors.h"

/// A kind of label that the page can print.
struct LabelType {
    RECORD(LabelType)
    /// An eCustomerLabelTypes.
    FIELD(int, LabelTypeID)
    FIELD(QString, Type)
    /// Its market, where it has one.
    FIELD(QString, Origin)
};

/// What the pallet that is labelled carries, by the names that a MaterialControl knows. A new one shows nothing.
struct LabelledMaterial : FruitColors {
    RECORD(LabelledMaterial)
    FIELD(QString, Material)
    FIELD(QString, Brand)
    FIELD(QString, FruitClass)
    FIELD(QString, Variety)
    FIELD(QString, GrowMethod)
    FIELD(QString, FruitSize)
    FIELD(QString, PackType)
    FIELD(QString, PackCode)
    FIELD(QString, PackStyle)
    FIELD(QString, LabellingIndicator)
    FIELD(int, PalletFullness)
    FIELD(QString, PalletFullnessImage)
    FIELD(QString, PackStatusImage)
};
