#pragma once

#include "design/lists/GridBase.h"
#include "features/consolidation/PalletConsolidationViewModel.h"
#include "support/ReworkScreen.h"

inline const QString movePath = "/api/v4/Rework/MovePackBetweenPallets";
inline const Told moved{"", "Pack Move successful"};

inline Told invalid(const QString &message)
{
    return {"Validation Failed", message};
}

/// The page with a team and a reference. Packs hold 33 fruit, and a pallet 20 packs.
struct Consolidation : ReworkScreen<PalletConsolidationViewModel> {
    Consolidation()
    {
        open(PermissionTypeEnum::PalletConsolidation);
        enter("txtReference", "4711");
    }

    /// By its place: several lines may say the same.
    void tapLine(int place)
    {
        auto *grid = qobject_cast<GridBase *>(item("grdSourcePalletLine"));
        grid->tap(grid->cellBox(place, 0).center());
        settle();
    }
    void moveLine(int place)
    {
        tapLine(place);
        tap("btnMove");
    }
    void moveFruit(int place, int fruit)
    {
        tapLine(place);
        tap("btnMoveFruit");
        type("txtFruitToMove", QString::number(fruit));
        tap("OK");
    }

    QString text(const QString &control) { return item(control)->property("text").toString(); }
    QString progress()
    {
        return QStringList{text("lblPackProgressPercentage"), text("lblPackProgress"), text("lblPackScanned")}.join(
            ", ");
    }
    QStringList movedLines() { return rows("grdDestPalletLines"); }
    /// Without their dates.
    QStringList sourceLines()
    {
        QStringList lines;
        for (const QString &row : rows("grdSourcePalletLine"))
            lines << row.section(" | ", 0, 2);
        return lines;
    }
    QStringList staged()
    {
        QStringList numbers;
        for (const Line &line : vm->packs()->getPackScannedCollection())
            numbers << line.PackNumber;
        return numbers;
    }

    /// As the grid of the sources has them.
    QStringList bookedLines(const QStringList &pallets)
    {
        QStringList lines;
        for (const QString &pallet : pallets)
            lines << ReworkScreen::bookedLines(pallet);
        return lines;
    }
};
