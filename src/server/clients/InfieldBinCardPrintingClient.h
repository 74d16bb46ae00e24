#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/InfieldBinCardRecords.h"

struct InfieldBinCardPrintingClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::MasterdataInfieldBinCardPrintingModel> GetInfieldBinCardPrintingMasterdataAsync(QString hash)
    {
        return get("/api/v4/InfieldBinCardPrinting/GetInfieldBinCardPrintingMasterdata").query("hash", hash);
    }
};
