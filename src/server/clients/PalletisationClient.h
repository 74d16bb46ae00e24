#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/PalletisationRecords.h"

struct PalletisationClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::SharedPrinterResponse> GetSharedPrintersAsync()
    {
        return post("/api/v4/Palletisation/GetSharedPrinters");
    }
};
