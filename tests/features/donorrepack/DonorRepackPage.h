#pragma once

#include "features/donorrepack/DonorRepackViewModel.h"
#include "support/ScreenTest.h"

inline const QString movePath = "/api/v4/Rework/MovePackBetweenPallets";
inline const QString lossPath = "/api/v4/Rework/SetRepackPallet";
inline const QString readPath = "/api/v4/Rework/GetReworkPalletData";
inline const QString materialPath = "/api/v4/Rework/SetPalletAttributes";
inline const QString undeletePath = "/api/v4/Rework/SetPackAsNotDeleted";

/// 11 of 14 packs: 1-5 of 10011 and 6 deleted; 7 and the part pack 8 of 10021; 9-12 of 10031, the last labelled 2.
inline const QString failed = "21000001";
/// 1-8 of 10041 and 9 deleted; 10 and the part pack 11 of 10021; 12 and 13 of 10031, which has 8 loose fruit.
inline const QString donor = "21000002";

using Step = DonorRepackViewModel::NavigationSteps;

inline Fault refusal()
{
    return Fault::answer(200, R"({"errorMessage": "Not now", "genericResult": false})");
}

/// The page with a team and a reference. Packs hold 33 fruit.
struct DonorRepack : ScreenTest<DonorRepackViewModel> {
    explicit DonorRepack(bool validatesPacks = false)
    {
        shell.resize({1280, 800});
        Settings::setStickyReworkTeam("HARB1");
        Settings::setDonorRepackValidatePacks(validatesPacks);
        open(PermissionTypeEnum::DonorRepack);
        enter("txtReferenceNo", "4711");
    }

    auto books() { return device.packhouse.data(); }
    int fruitOn(const QString &pallet) { return books()->pallet(pallet)->fruit(); }
    Step step() const { return vm->dataEnterStep(); }
    static QString pack(const QString &pallet, int place)
    {
        return pallet + QString("%1").arg(place, 6, 10, QChar('0'));
    }
    void scanPacks(const QString &pallet, const QList<int> &places)
    {
        for (const int place : places)
            scan(pack(pallet, place));
    }
    Told packStatus() { return {vm->packEntry()->getLastPackErrorTitle(), vm->packEntry()->getLastPackErrorMessage()}; }

    /// Goes on to the material and the donor without booking anything.
    void skipLosses(const QString &pallet = failed)
    {
        scan(pallet);
        choose("cboRepackType", "No FruitLoss & No Repack");
        tap("btnSavePacks");
    }

    /// These members of each accepted request, a text for each. Of a list the length counts.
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
    QStringList moves() { return booked(movePath, {"movePackModels", "packCount", "fruitCount", "totalFruit"}); }
    QStringList losses()
    {
        return booked(lossPath,
            {"packrun", "packNumbers", "countPacksChecked", "countFruitChecked", "countPackLoss", "countFruitLoss"});
    }
    /// The fruit of each line, as the packhouse has it.
    QStringList linesOf(const QString &pallet)
    {
        QStringList lines;
        const auto data = books();
        for (const practice::GrowerLine &line : data->pallet(pallet)->lines)
            lines << QString("%1 | %2 | %3").arg(line.packrun).arg(line.fruit / 33).arg(line.fruit % 33);
        return lines;
    }
    QStringList livePacks(const QString &pallet)
    {
        QStringList numbers;
        const auto data = books();
        for (const practice::Pack &pack : data->pallet(pallet)->packs)
            if (!pack.deleted)
                numbers << pack.number;
        return numbers;
    }
};

struct ValidatingDonorRepack : DonorRepack {
    ValidatingDonorRepack()
        : DonorRepack(true)
    {
    }
};
