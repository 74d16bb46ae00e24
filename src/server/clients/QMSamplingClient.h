#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/QMSamplingRecords.h"

/// Hands fruit quality samples to the quality system.
struct QMSamplingClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    /// A sample has arrived when the answer has a result for it.
    QCoro::Task<wire::QMSamplingDataModel> SubmitAsync(wire::QMSampleSubmitRequest request)
    {
        return post("/api/v4/QMSampling/SubmitSample").body(request);
    }
};
