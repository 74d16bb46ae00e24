#pragma once

#include "masterdata/BOMasterdataBinReceipts.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataThirdParty.h"

/// Finds what the docket of a bin transfer is filled in with.
struct BOMasterdataBinTransfer {
    /// Those with an id, by description.
    static QCoro::Task<QList<MasterdataProductionFacility>> GetProductionFacilitiesAsync()
    {
        return inBackground(&BOMasterdataBinReceipts::GetProductionFacilities);
    }
    static QCoro::Task<std::optional<MasterdataProduce>> GetProduceAsync(const QString &produceCode)
    {
        return BOMasterdataMaterialGroup::GetProduceByCodeAsync(produceCode);
    }
    /// By description. The role is a Constants::TruckingCompanyRole.
    static QCoro::Task<QList<MasterdataTruckCompanies>> GetTruckingCompaniesAsync(int produceId, int roleId)
    {
        return Rows<MasterdataTruckCompanies>()
            .where(&MasterdataTruckCompanies::ProduceID, produceId)
            .where(&MasterdataTruckCompanies::TruckingCompanyRoleID, roleId)
            .orderBy(&MasterdataTruckCompanies::Description)
            .listAsync();
    }
    static QCoro::Task<QList<MasterdataThirdParty>> GetThirdPartiesAsync()
    {
        return Rows<MasterdataThirdParty>().listAsync();
    }
};
