#pragma once

#include "features/conditioncheck/ConditionCheckViewModel.h"
#include "support/EachFault.h"

#include <QJsonArray>
#include <QJsonObject>

/// Quentin has signed the page, and keeps his pin from check to check.
struct ConditionCheck : ScreenTest<ConditionCheckViewModel> {
    static constexpr auto savePath = "/api/v4/ConditionChecking/SendCCKDataToQM";
    static constexpr auto donorPath = "/api/v4/ConditionChecking/DoINeedADonor";
    static constexpr auto mayCheckPath = "/api/v4/ConditionChecking/CheckPalletIsOkToCCK";
    static constexpr auto lines = "gridPalletGrowerLines";
    static constexpr auto donorLines = "gridDonorGrowerLines";

    ConditionCheck()
    {
        shell.resize({1280, 800});
        Settings::setStickySampleTeam("Early shift");
        Settings::setStickySampleGroup("Storage");
        Settings::setStickySampleType("Condition check");
        open(PermissionTypeEnum::ConditionCheck);
        Settings::setStickyQCPin(true);
        Settings::setAutoPopulateOrderOnPalletScan(false);
        enter("txtReference", "2463");
        enter("txtQCPin", "4711");
    }

    static Told failed(const QString &message) { return {"Validation Failed", message}; }
    static Told saved(const QString &grower)
    {
        return {"Transaction Saved", "Transaction for Grower Line " + grower + " successful."};
    }

    void count(const QString &group, const QString &defect, const QStringList &steps)
    {
        choose("cmbDefectGroup", group);
        choose("cmbDefect", defect);
        for (const QString &step : steps)
            tap(step);
    }
    /// Of the line that is open, with so many defects that the server wants a donor.
    void passForADonor()
    {
        choose("cmbSampleSize", "100");
        count("Inside", "Soft", {"btnPlus5", "btnPlus5"});
        tap("btnPass");
    }
    QList<QJsonValue> checks() { return device.packhouse.data()->booked(savePath); }
    void expectLastCheck(const QJsonObject &header)
    {
        ASSERT_FALSE(checks().isEmpty());
        const QJsonValue sent = checks().last()["header"];
        for (const QString &name : header.keys())
            EXPECT_EQ(sent[name], header[name]) << name.toStdString();
    }
};
