#pragma once

#include "features/cubing/DeCubeViewModel.h"
#include "features/cubing/DiZideDeCubeViewModel.h"
#include "support/ScreenTest.h"

inline const QString movePath = "/api/v4/Rework/MovePackBetweenPallets";
inline const QString attributesPath = "/api/v4/Rework/SetPalletAttributes";
inline const QString undeletePath = "/api/v4/Rework/SetPackAsNotDeleted";
inline const QString palletPath = "/api/v4/Enquiry/PalletData";
inline const Told moved{"", "Pack Move successful"};
inline const Told changed{"", "Changed pack type successfully"};

inline Fault refusal()
{
    return Fault::answer(200, R"({"errorMessage": "Not now"})");
}

inline Told invalid(const QString &message)
{
    return {"Validation Failed", message};
}

/// A page with a team and a reference. Packs hold 33 fruit, a normal pallet 20 packs and a hi-cube 24.
template <class ViewModel, PermissionTypeEnum::Value tile> struct CubingPage : ScreenTest<ViewModel> {
    CubingPage()
    {
        this->shell.resize({1280, 800});
        Settings::setStickyReworkTeam("HARB1");
        Settings::setHiDeCubeAutoPrintOnFullDestinationCornerBoard(true);
        this->open(tile);
        this->enter("txtReference", "4711");
    }

    auto books() { return this->device.packhouse.data(); }
    static QString pack(const QString &pallet, int sequence)
    {
        return pallet + QString("%1").arg(sequence, 6, 10, QChar('0'));
    }
    void scanPacks(const QString &pallet, std::initializer_list<int> sequences)
    {
        for (const int sequence : sequences)
            this->scan(pack(pallet, sequence));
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

    /// "packrun | packs | loose fruit", as the grids have it.
    QStringList bookedLines(const QString &pallet)
    {
        QStringList lines;
        const auto data = books();
        for (const practice::GrowerLine &line : data->pallet(pallet)->lines)
            lines << QString("%1 | %2 | %3").arg(line.packrun).arg(line.fruit / 33).arg(line.fruit % 33);
        return lines;
    }
    QStringList bookedPacks(const QString &pallet)
    {
        QStringList numbers;
        const auto data = books();
        for (const practice::Pack &pack : data->pallet(pallet)->packs)
            numbers << pack.number;
        return numbers;
    }
    QString bookedMaterial(const QString &pallet) { return books()->pallet(pallet)->material.number; }
    QStringList printed()
    {
        QStringList prints;
        const auto data = books();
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
