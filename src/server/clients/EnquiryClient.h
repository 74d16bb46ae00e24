#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/EnquiryRecords.h"

struct EnquiryClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::PalletPacks> GetPalletPacksAsync(QString palletNumber, std::optional<bool> includeDeletedPacks = {})
    {
        return get("/api/v4/Enquiry/Packs/{palletNumber}")
            .path("palletNumber", palletNumber)
            .query("includeDeletedPacks", includeDeletedPacks);
    }
};
