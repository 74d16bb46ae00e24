#pragma once

#include "features/rollingrepack/RollingRepackViewModel.h"
#include "support/ScreenTest.h"

inline const QString movePath = "/api/v4/Rework/MovePacksBetweenRollingPallets";
inline const QString lossPath = "/api/v4/Rework/SetRepackPallet";
inline const QString readPath = "/api/v4/Rework/GetReworkPalletData";

inline Fault refusal()
{
    return Fault::answer(200, R"({"errorMessage": "Not now", "genericResult": false})");
}

/// The page with a team and a reference. Packs hold 33 fruit, pallets 20 packs.
struct RollingRepack : ScreenTest<RollingRepackViewModel> {
    RollingRepack()
    {
        shell.resize({1280, 800});
        Settings::setStickyReworkTeam("HARB1");
        open(PermissionTypeEnum::RollingRepack);
        enter("txtReferenceNo", "4711");
    }

    auto books() { return device.packhouse.data(); }
    static QString pack(const QString &pallet, int sequence)
    {
        return pallet + QString("%1").arg(sequence, 6, 10, QChar('0'));
    }
    void scanPacks(const QString &pallet, std::initializer_list<int> sequences)
    {
        for (const int sequence : sequences)
            scan(pack(pallet, sequence));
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
                fruit[line.PalletNumber + ' ' + line.Packrun] = line.PacksToLoss * 33 + line.FruitToLoss;
        return fruit;
    }
    QMap<QString, int> bookedFruit(const QStringList &pallets)
    {
        QMap<QString, int> fruit;
        const auto data = books();
        for (const QString &pallet : pallets)
            for (const practice::GrowerLine &line : data->pallet(pallet)->lines)
                if (line.fruit > 0)
                    fruit[pallet + ' ' + line.packrun] = line.fruit;
        return fruit;
    }
    QStringList livePacks(const QString &pallet)
    {
        QStringList numbers;
        const auto data = books();
        for (const practice::Pack &pack : data->pallet(pallet)->packs)
            if (!pack.deleted)
                numbers << pack.number;
        numbers.sort();
        return numbers;
    }
    /// These members of each accepted request, a text for each.
    QStringList booked(const QString &path, const QStringList &members)
    {
        QStringList texts;
        for (const QJsonValue &body : books()->booked(path)) {
            QStringList values;
            for (const QString &member : members)
                values << (body[member].isArray() ? QString("[%1]").arg(body[member].toVariant().toList().size())
                                                  : body[member].toVariant().toString());
            texts << values.join(' ');
        }
        return texts;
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
