#pragma once

#include "server/records/EnquiryRecords.h"

/// All eight attributes of what a pallet carries, with a blank between them: "710001 Z HW 1 CK 33 ENTRCA1 CON".
inline QString materialTextOf(const wire::PalletdataHeader &header)
{
    return QStringList{header.Material, header.Brand, header.Variety, header.FruitClass, header.GrowingMethod,
        header.FruitSize, header.PackType, header.LabellingIndicator}
        .join(' ');
}

inline QString materialTextOf(const wire::EnquiryModel &pallet)
{
    return QStringList{pallet.Material, pallet.Brand, pallet.Variety, pallet.FruitClass, pallet.GrowMethod,
        pallet.FruitSize, pallet.PackType, pallet.LabellingIndicator}
        .join(' ');
}

inline QString materialTextOf(const wire::PalletValidationdataHeader &header)
{
    return QStringList{header.Material, header.Brand, header.Variety, header.Class, header.Growing_Method,
        header.Fruit_Size, header.Pack_Type, header.LabellingIndicator}
        .join(' ');
}
