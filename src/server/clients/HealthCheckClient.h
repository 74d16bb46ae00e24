/*
 * Asks for the server's health by one GET without parameters.
 */
#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"

struct HealthCheckClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::HealthCheckResult> GetAsync() { return get("/api/v4/HealthCheck"); }
};
