#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/CustomerLabelRecords.h"

struct PrintCustomerLabelsClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::PrinterGroupsModel> GetPrinterGroupsAsync(QString siteCode)
    {
        return get("/api/v4/PrintCustomerLabels/getPrinterGroups").query("siteCode", siteCode);
    }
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
};
