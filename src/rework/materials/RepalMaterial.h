#pragma once

#include "server/records/ReworkRecords.h"

/// A material that a pallet may be stacked as.
struct RepalMaterial {
    RECORD(RepalMaterial)
    FIELD(QString, Material)
    FIELD(QString, PackType)
    FIELD(QString, LabellingIndicator)
    FIELD(QString, Brand)
    FIELD(QString, StackingConfiguration)
    FIELD(QString, PackStyle)
    FIELD(QString, PackManufacture)
    FIELD(QString, PalletBase)
    FIELD(QString, Variety)
    FIELD(QString, FruitClass)
    FIELD(QString, GrowingMethod)
    FIELD(QString, PackGraphic)
    FIELD(QString, PackDescription)
    FIELD(QString, PackCategoryDesc)
    FIELD(int, FruitPerPack)
    FIELD(int, FruitPerPallet)

    static RepalMaterial from(const wire::PopulateRollingRepalMaterialModel &row)
    {
        auto material = copyRecord<RepalMaterial>(row);
        material.PackManufacture = row.PackManufacturer;
        return material;
    }
};
