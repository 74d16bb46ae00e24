#pragma once

#include "core/Services.h"
#include "server/Ask.h"
#include "server/records/LoadPreloadRecords.h"

/// Envelopes for pages other than those of loading. Each request covers the page meanwhile and never throws; a failure
/// is in the crash log. Telling is the caller's: the words of a failure or a refusal stand in `message`.
///
///     const auto booked = co_await Services::get<IQZLoadPreloadService>()->SetPreLoadPallet(request);
///     if (!booked)
///         throw CustomException(booked.message, "Validation Failed");
struct IQZLoadPreloadService {
    template <class T> using Answer = QCoro::Task<Asked<T>>;

    virtual ~IQZLoadPreloadService() = default;

    virtual Answer<wire::EnvelopesByOrderSiteResult> GetValidContainerOnEnvelope(
        int coolstoreIntegrationId, QString appUserName, QString siteCode, QString orderNumber)
        = 0;
    virtual Answer<wire::GetPreLoadOrderDataResult> GetOrderLineAllocationsByEnvelopeNumber(
        QString siteCode, QString envelopeNumber, std::optional<int> coolstoreIntegrationId)
        = 0;
    virtual Answer<wire::GetEnvelopeDataResult> GetEnvelopeDetail(
        QString siteCode, QString envelopeNumber, std::optional<int> coolstoreIntegrationID)
        = 0;
    virtual Answer<wire::SetPreLoadPalletResult> SetPreLoadPallet(wire::SetPreLoadedPalletRequest request) = 0;

    /// The one that asks the packhouse system.
    static std::shared_ptr<IQZLoadPreloadService> make();
};

inline const Services::Entry loadPreloadService = Services::single<IQZLoadPreloadService>(&IQZLoadPreloadService::make);
