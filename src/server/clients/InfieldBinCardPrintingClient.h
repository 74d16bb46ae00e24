#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/InfieldBinCardRecords.h"

struct InfieldBinCardPrintingClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataInfieldBinCardPrintingModel> GetInfieldBinCardPrintingMasterdataAsync(QString hash)
    {
        return get("/api/v4/InfieldBinCardPrinting/GetInfieldBinCardPrintingMasterdata").query("hash", hash);
    }
    /// Its Data is a list of wire::GrowerApi.
    QCoro::Task<wire::WsResponseModel> GetLiveGrowerBinDataAsync()
    {
        return get("/api/v4/InfieldBinCardPrinting/GetLiveGrowerBinData");
    }
    /// Grants so many card numbers. Its Data is the first number after them.
    QCoro::Task<wire::WsResponseModel> UpdateBinLotBinCardCountAsync(QString binLot, std::optional<int> cardCount)
    {
        return post("/api/v4/InfieldBinCardPrinting/UpdateBinLotBinCardCount")
            .query("binLot", binLot)
            .query("cardCount", cardCount);
    }
};
