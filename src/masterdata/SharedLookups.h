#pragma once

#include "masterdata/tables/MasterdataLoadoutProtocols.h"
#include "masterdata/tables/MasterdataProductionFacility.h"
#include "masterdata/tables/MasterdataTruckCompanies.h"

#include <QCoroTask>

/// The look-ups in tables that several areas fill; the business objects of these areas build on it. Such a table holds
/// what the area brought that was downloaded last.
///
/// For all of them: codes are compared exactly, and an absent code finds a row that has none. Where several rows match,
/// the one that was downloaded first counts. Lists come in the order of the download unless they name another, in which
/// capitals stand first. Pages await the forms that end in Async; the others keep their thread while they ask.
struct SharedLookups {
    template <class T> using List = QCoro::Task<QList<T>>;
    template <class T> using One = QCoro::Task<std::optional<T>>;

    /// By description. The role is a Constants::TruckingCompanyRole.
    static QList<MasterdataTruckCompanies> GetTruckingCompaniesByRoleID(int roleID);
    static List<MasterdataTruckCompanies> GetTruckingCompaniesByRoleIDAsync(int roleID);
    /// Each once, whatever its roles: only Code, Description and ID.
    static QList<MasterdataTruckCompanies> GetTruckingCompanies();

    /// By code.
    static QList<MasterdataLoadoutProtocols> GetLoadoutProtocols();
    static List<MasterdataLoadoutProtocols> GetLoadoutProtocolsAsync();

    /// Among the internal ones.
    static std::optional<MasterdataProductionFacility> GetDefaultProductionFacility();
};
