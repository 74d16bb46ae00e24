#pragma once

#include "core/Services.h"
#include "server/records/EnquiryRecords.h"

#include <QCoroTask>

/// Looks pallets up for pages that take it as a service, so that tests can put something else in its place:
///
///     co_await Services::get<IQZEnquriyService>()->EnquiryByPallet(palletNumber, coolstoreIntegrationId);
struct IQZEnquriyService {
    virtual ~IQZEnquriyService() = default;

    /// Covers the page meanwhile, and tells the operator why the server knows no such pallet; the answer says so too.
    virtual QCoro::Task<wire::PalletDataResponse> EnquiryByPallet(QString item, int coolstoreIntegrationId) = 0;

    /// The one that asks the packhouse system.
    static std::shared_ptr<IQZEnquriyService> make();
};

inline const Services::Entry enquiryService = Services::single<IQZEnquriyService>(&IQZEnquriyService::make);
