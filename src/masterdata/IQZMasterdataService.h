#pragma once

#include "core/Services.h"

#include <QCoroTask>
#include <QString>

/// The masterdata downloads of the pages that take them as a service, so that tests can put something else in its
/// place:
///
///     co_await Services::get<IQZMasterdataService>()->GetBinTransfer();
///
/// They show a message where the page doesn't. See Masterdata for what all of them have in common.
struct IQZMasterdataService {
    virtual ~IQZMasterdataService() = default;

    virtual QCoro::Task<> GetBinTransfer() = 0;
    virtual QCoro::Task<> GetTarselLocationsNoUIAsync() = 0;
    virtual QCoro::Task<> GetPalletLoadPreloadMasterData() = 0;
    virtual QCoro::Task<> GetMaterialGroupMasterDataNoUI() = 0;
    virtual QCoro::Task<> GetPalletTemperatureMasterData() = 0;
    virtual QCoro::Task<> GetBinReceipts() = 0;
    /// Those of every internal site of the chosen coolstore integration.
    virtual QCoro::Task<> GetPrinterGroups() = 0;
    virtual QCoro::Task<> GetPrinterGroupsBySiteCode(QString siteCode) = 0;
    virtual QCoro::Task<> GetPalletTransferMasterData() = 0;
    virtual QCoro::Task<> GetReworkMasterData() = 0;
    virtual QCoro::Task<> GetPalletEnquiryMasterData() = 0;
    virtual QCoro::Task<> GetVireloLocationsNoUIAsync() = 0;

    /// The one that asks the packhouse system.
    static std::shared_ptr<IQZMasterdataService> make();
};

inline const Services::Entry masterdataService = Services::single<IQZMasterdataService>(&IQZMasterdataService::make);
