/*
 * Lists uncommitted envelopes, reads the header of one by its id, and edits or commits it. Reading
 * goes by GET with ids in the query, changing by POST with a request record as the body. The
 * remaining three calls take no parameters and bring lists to choose from.
 */
#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CustomEnvelopeRecords.h"

/// Envelopes that take multi-grower bins. An answer whose Result is false is a refusal.
struct CustomEnvelopeClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::GetUncommittedCustomEnvelopesResult> GetUncommittedAsync(
        std::optional<int> coolstoreId, std::optional<int> materialGroupId)
    {
        // Both filters are optional ints, so swapping them would still compile.
        return get("/api/v4/CustomEnvelope/getUncommitted")
            .query("coolstoreId", coolstoreId)
            .query("materialGroupId", materialGroupId);
    }
    QCoro::Task<wire::GetCustomEnvelopeHeaderResult> GetHeaderAsync(std::optional<int> envelopeId)
    {
        return get("/api/v4/CustomEnvelope/getHeader").query("envelopeId", envelopeId);
    }
    QCoro::Task<wire::CustomEnvelopeActionResult> EditAsync(wire::CustomEnvelopeEditRequest request)
    {
        // Edit and commit are separate calls with the same answer type; neither triggers the other
        // here.
        return post("/api/v4/CustomEnvelope/edit").body(request);
    }
    QCoro::Task<wire::CustomEnvelopeActionResult> CommitAsync(wire::CustomEnvelopeCommitRequest request)
    {
        return post("/api/v4/CustomEnvelope/commit").body(request);
    }
    QCoro::Task<wire::GetCoolstoresResult> GetCoolstoresAsync() { return get("/api/v4/CustomEnvelope/getCoolstores"); }
    QCoro::Task<wire::GetMaterialGroupsResult> GetMaterialGroupsAsync()
    {
        return get("/api/v4/CustomEnvelope/getMaterialGroups");
    }
    QCoro::Task<wire::GetTruckingCompaniesResult> GetTruckingCompaniesAsync()
    {
        return get("/api/v4/CustomEnvelope/getTruckingCompanies");
    }
};
