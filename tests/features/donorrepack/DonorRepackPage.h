#pragma once

#include "features/donorrepack/DonorRepackViewModel.h"
#include "support/ReworkScreen.h"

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

/// The page with a team and a reference. Packs hold 33 fruit.
struct DonorRepack : ReworkScreen<DonorRepackViewModel> {
    explicit DonorRepack(bool validatesPacks = false)
    {
        Settings::setDonorRepackValidatePacks(validatesPacks);
        open(PermissionTypeEnum::DonorRepack);
        enter("txtReferenceNo", "4711");
    }

    Step step() const { return vm->dataEnterStep(); }
    Told packStatus() { return {vm->packEntry()->getLastPackErrorTitle(), vm->packEntry()->getLastPackErrorMessage()}; }

    /// Goes on to the material and the donor without booking anything.
    void skipLosses(const QString &pallet = failed)
    {
        scan(pallet);
        choose("cboRepackType", "No FruitLoss & No Repack");
        tap("btnSavePacks");
    }

    QStringList moves() { return booked(movePath, {"movePackModels", "packCount", "fruitCount", "totalFruit"}); }
    QStringList losses()
    {
        return booked(lossPath,
            {"packrun", "packNumbers", "countPacksChecked", "countFruitChecked", "countPackLoss", "countFruitLoss"});
    }
};

struct ValidatingDonorRepack : DonorRepack {
    ValidatingDonorRepack()
        : DonorRepack(true)
    {
    }
};
