#pragma once

#include "features/cubing/DeCubeViewModel.h"
#include "features/cubing/DiZideDeCubeViewModel.h"
#include "support/ErrorPages.h"
#include "support/ReworkScreen.h"
#include "support/TakeBack.h"

inline const QString movePath = "/api/v4/Rework/MovePackBetweenPallets";
inline const QString attributesPath = "/api/v4/Rework/SetPalletAttributes";
inline const QString undeletePath = "/api/v4/Rework/SetPackAsNotDeleted";
inline const QString palletPath = "/api/v4/Enquiry/PalletData";
inline const Told moved{"", "Pack Move successful"};
inline const Told changed{"", "Changed pack type successfully"};

inline Told invalid(const QString &message)
{
    return {"Validation Failed", message};
}

/// A page with a team and a reference. Packs hold 33 fruit, a normal pallet 20 packs and a hi-cube 24.
template <class ViewModel, PermissionTypeEnum::Value tile> struct CubingPage : ReworkScreen<ViewModel> {
    CubingPage()
    {
        Settings::setHiDeCubeAutoPrintOnFullDestinationCornerBoard(true);
        this->open(tile);
        this->enter("txtReference", "4711");
    }

    QString text(const QString &control) { return this->item(control)->property("text").toString(); }
    QString progress()
    {
        return QStringList{text("lblPackProgressPercentage"), text("lblPackProgress"), text("lblPackScanned")}.join(
            ", ");
    }
    QStringList scanned()
    {
        QStringList numbers;
        for (const Line &line : this->vm->packs()->getPackScannedCollection())
            numbers << line.PackNumber;
        return numbers;
    }

    QString addPallet(const QString &material, int packs, const QString &order = {})
    {
        const auto data = this->books();
        return data->addPallet({.material = data->material(material), .order = order}, {{"10011", packs}}).number;
    }
    /// One with every label and indicator.
    QString addLabelledPallet(const QString &material)
    {
        const QString number = addPallet(material, 20);
        practice::Pallet &pallet = *this->books()->pallet(number);
        pallet.subBrand = "GIFT";
        pallet.trialIndicator = "T1";
        return number;
    }
    QString bookedLabels(const QString &number)
    {
        const practice::Pallet pallet = *this->books()->pallet(number);
        return QStringList{
            pallet.packIndicator, pallet.subBrand, pallet.packLabel, pallet.trialIndicator, pallet.customerLabel}
            .join(' ');
    }
    QString bookedMaterial(const QString &pallet) { return this->books()->pallet(pallet)->material.number; }
    QStringList printed()
    {
        QStringList prints;
        const auto data = this->books();
        for (const practice::Print &print : data->prints)
            prints << print.document + ' ' + print.subject;
        return prints;
    }
};

using HiCube = CubingPage<DiZideDeCubeViewModel, PermissionTypeEnum::DiZide>;

struct DeCube : CubingPage<DeCubeViewModel, PermissionTypeEnum::DeCube> {
    /// Without their dates.
    QStringList shownLines()
    {
        QStringList lines;
        for (const QString &row : rows("grdSourcePalletLine"))
            lines << row.section(" | ", 0, 2);
        return lines;
    }
};
