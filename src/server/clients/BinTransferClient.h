#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/BinTransferRecords.h"

/// Only an Errmsg that is there and empty accepts. A refusal may bring a verdict on each bin.
struct BinTransferClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::BinTransferResponseModel> SendAsync(wire::BinTransferRequestModel model)
    {
        return post("/api/v4/BinTransfer/Send").body(model);
    }
    QCoro::Task<wire::BinTransferResponseModel> ValidateNSSBinsAsync(wire::ValidateNSSRequest model)
    {
        return askByPost("/api/v4/BinTransfer/ValidateNSSBins").body(model);
    }
};
