#pragma once

#include "features/rollingrepack/RollingRepackViewModel.h"
#include "support/ReworkScreen.h"

inline const QString movePath = "/api/v4/Rework/MovePacksBetweenRollingPallets";
inline const QString lossPath = "/api/v4/Rework/SetRepackPallet";
inline const QString readPath = "/api/v4/Rework/GetReworkPalletData";

/// The page with a team and a reference. Packs hold 33 fruit, pallets 20 packs.
struct RollingRepack : ReworkScreen<RollingRepackViewModel> {
    RollingRepack()
    {
        open(PermissionTypeEnum::RollingRepack);
        enter("txtReferenceNo", "4711");
    }

    void addSource(const QString &pallet) { enter("txtPallet", pallet); }
    void giveUp(const QString &pallet) { swipe("gridSourcePallets", pallet, "Remove Src Pallet."); }
    Told packStatus() { return {vm->packEntry()->getLastPackErrorTitle(), vm->packEntry()->getLastPackErrorMessage()}; }

    /// The fruit of each line of the sources, by "pallet packrun": as the page shows it, and as the packhouse has it.
    QMap<QString, int> shownFruit()
    {
        QMap<QString, int> fruit;
        for (const RollingFruitLossLineSmyModel &line : vm->getFruitLossPalletLines())
            if (line.PacksToLoss + line.FruitToLoss > 0)
                fruit[line.PalletNumber + ' ' + line.Packrun] += line.PacksToLoss * 33 + line.FruitToLoss;
        return fruit;
    }
    QMap<QString, int> bookedFruit(const QStringList &pallets)
    {
        QMap<QString, int> fruit;
        const auto data = books();
        for (const QString &pallet : pallets)
            for (const practice::GrowerLine &line : data->pallet(pallet)->lines)
                if (line.fruit > 0)
                    fruit[pallet + ' ' + line.packrun] += line.fruit;
        return fruit;
    }
    QStringList moves()
    {
        return booked(movePath, {"sourcePalletNumber", "packrun", "packNumbers", "packCount", "fruitCount"});
    }
    QStringList losses()
    {
        return booked(lossPath,
            {"packrun", "packNumbers", "countPacksChecked", "countFruitChecked", "countPackLoss", "countFruitLoss"});
    }
};
