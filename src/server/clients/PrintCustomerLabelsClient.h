/*
 * Asks the server for printers and label choices and sends it the jobs that print customer labels.
 * Each method builds one HTTP request and returns it as a QCoro task, which the caller awaits for
 * the typed answer. Questions go out through get or askByPost, print jobs through post. The class
 * adds no state of its own to BaseSwaggerClient, so the calls do not depend on one another here.
 */
#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CommonRecords.h"
#include "server/records/CustomerLabelRecords.h"

struct PrintCustomerLabelsClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::PrinterGroupsModel> GetPrinterGroupsAsync(QString siteCode)
    {
        return get("/api/v4/PrintCustomerLabels/getPrinterGroups").query("siteCode", siteCode);
    }
    /* Answers with the same PrinterGroupsModel as the two printer group calls, so one reader
       serves all three. */
    QCoro::Task<wire::PrinterGroupsModel> GetPrintCustomerLabelMasterdataAsync(
        std::optional<int> coolstoreIntegrationId, QString siteCode)
    {
        return get("/api/v4/PrintCustomerLabels/getPrintCustomerLabelMasterdata")
            .query("coolstoreIntegrationId", coolstoreIntegrationId)
            .query("siteCode", siteCode);
    }
    QCoro::Task<wire::PrinterGroupsModel> GetTarselPrinterGroupsAsync()
    {
        return get("/api/v4/PrintCustomerLabels/getTarselPrinterGroups");
    }
    /* A question, though it travels as a POST with a body: askByPost sets it apart from the calls
       below, which print. */
    QCoro::Task<wire::WsResponseModel> GetIndianLabelQuantityToPrintAsync(
        wire::GetIndianLabelQuantityToPrintRequest request)
    {
        return askByPost("/api/v4/PrintCustomerLabels/getIndianLabelQuantityToPrint").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PrintIndianLabelAsync(wire::PrintIndianLabelRequest request)
    {
        return post("/api/v4/PrintCustomerLabels/printIndianLabel").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PrintKoreanLabelAsync(wire::PrintKoreanLabelRequest request)
    {
        return post("/api/v4/PrintCustomerLabels/printKoreanLabel").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PrintKoreanFacilityLabelAsync(wire::PrintKoreaFacilityLabelRequest request)
    {
        return post("/api/v4/PrintCustomerLabels/printKoreanFacilityLabel").body(request);
    }
    /* The path is plain text that the compiler cannot check. Renaming the method leaves the
       request as it is; changing the string does not. */
    QCoro::Task<wire::WsResponseModel> PrintLidilLabelAsync(wire::PrintLidlLabelRequest request)
    {
        return post("/api/v4/PrintCustomerLabels/printLidilLabel").body(request);
    }
    QCoro::Task<wire::WsResponseModel> PrintCustomerLabelAsync(wire::PrintCustomerLabelRequest request)
    {
        return post("/api/v4/PrintCustomerLabels/printCustomerLabels").body(request);
    }
};
