#pragma once

#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "masterdata/tables/MasterdataTruckCompanies.h"
#include "server/records/MasterdataRows.h"

// Rows that several areas bring.

template <class Answer>
Filling<Answer> intoProductionFacilities(OptionalList<wire::ProductionFacilityModel> Answer::*list)
{
    return into<MasterdataProductionFacility>(list, [](auto &row, const auto &facility) {
        row.Code = facility.PackhouseCode;
        row.Description = facility.ProductionFacilityDescription;
    });
}

/// "Pallets" for a company that carries those; the number of a role that nobody knows.
QString truckingCompanyRoleCode(int roleId);

template <class Answer> Filling<Answer> intoTruckCompanies(OptionalList<wire::TruckCompaniesModel> Answer::*list)
{
    return into<MasterdataTruckCompanies>(list, [](auto &row, const auto &company) {
        row.TruckingCompanyRoleCode = truckingCompanyRoleCode(company.TruckingCompanyRoleID);
    });
}
