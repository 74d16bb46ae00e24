#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/PalletisationRecords.h"

struct PalletisationClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::SharedPrinterResponse> GetSharedPrintersAsync()
    {
        return askByPost("/api/v4/Palletisation/GetSharedPrinters");
    }
    QCoro::Task<wire::WsResponseModel> PrintPalletCardAsync(std::optional<int> palletCardID, QString printer,
        std::optional<int> fullTray, std::optional<int> partTray, std::optional<int> printerID,
        std::optional<int> userID)
    {
        return post("/api/v4/Palletisation/PrintPalletCard")
            .query("palletCardID", palletCardID)
            .query("printer", printer)
            .query("fullTray", fullTray)
            .query("partTray", partTray)
            .query("printerID", printerID)
            .query("userID", userID);
    }
    QCoro::Task<wire::PalletisationModel> GetPalletDataAsync(QString palletNumber)
    {
        return askByPost("/api/v4/Palletisation/GetPalletData").query("palletNumber", palletNumber);
    }
    QCoro::Task<wire::PalletisationModel> CreateNewPalletAsync()
    {
        return post("/api/v4/Palletisation/CreateNewPallet");
    }
    QCoro::Task<wire::PalletisationModel> PalletisePackAsync(
        QString palletNumber, QString packNumber, std::optional<bool> enableMixed)
    {
        return post("/api/v4/Palletisation/PalletisePack")
            .query("palletNumber", palletNumber)
            .query("packNumber", packNumber)
            .query("enableMixed", enableMixed);
    }
    QCoro::Task<wire::PalletisationModel> UnPalletisePackAsync(QString palletNumber, QString packNumber)
    {
        return post("/api/v4/Palletisation/UnPalletisePack")
            .query("palletNumber", palletNumber)
            .query("packNumber", packNumber);
    }
    QCoro::Task<wire::PalletisationModel> GetPalletForPackAsync(QString packNumber)
    {
        return askByPost("/api/v4/Palletisation/GetPalletForPack").query("packNumber", packNumber);
    }
};
