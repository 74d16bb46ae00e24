/*
 * Sends envelope and pallet requests to the server, each with its own busy text. The three lookups
 * go straight through ask(). SetPreLoadPallet() changes something, so it goes through askOrLook()
 * together with isPreloadedByNow(), which reads the envelope again to see whether the change is in
 * place.
 */
#include "pallets/loads/IQZLoadPreloadService.h"
#include "server/AskOrLook.h"
#include "server/clients/LoadPreloadClient.h"

namespace
{
struct QZLoadPreloadService : IQZLoadPreloadService {
    static Asking untold(const QString &busy) { return {.busy = busy, .tells = Asking::Nothing}; }

    Answer<wire::EnvelopesByOrderSiteResult> GetValidContainerOnEnvelope(
        int integration, QString userName, QString site, QString order) override
    {
        return ask(LoadPreloadClient().GetEnvelopesByOrderSiteAsync(integration, userName, site, order),
            untold("Browsing valid container data, please wait..."));
    }

    Answer<wire::GetPreLoadOrderDataResult> GetOrderLineAllocationsByEnvelopeNumber(
        QString site, QString envelope, std::optional<int> integration) override
    {
        return ask(LoadPreloadClient().GetOrderLineAllocationsByEnvelopeNumberAsync(site, envelope, integration),
            untold("Browsing order line data, please wait..."));
    }

    Answer<wire::GetEnvelopeDataResult> GetEnvelopeDetail(
        QString site, QString envelope, std::optional<int> integration) override
    {
        return ask(LoadPreloadClient().GetEnvelopeDetailAsync(site, envelope, integration),
            untold("Browsing envelope data, please wait..."));
    }

    Answer<wire::SetPreLoadPalletResult> SetPreLoadPallet(wire::SetPreLoadedPalletRequest request) override
    {
        // bind_front() keeps its own copy of the request, so the look doesn't depend on this
        // call's parameter.
        return askOrLook(LoadPreloadClient().SetPalletAsPreloadedAsync(request),
            untold("Preloading pallet data, please wait..."), std::bind_front(isPreloadedByNow, request));
    }

    // The request is taken by value because the coroutine still reads it after the server has
    // answered.
    static QCoro::Task<bool> isPreloadedByNow(wire::SetPreLoadedPalletRequest request)
    {
        const auto now = co_await LoadPreloadClient().GetEnvelopeDetailAsync(
            request.SiteCode, request.EnvelopeNo, request.CoolstoreIntegrationId);
        // Without details the pallet list proves nothing. Taken as empty, it would make a removal
        // look done, so this throws instead of answering.
        if (!now.EnvelopeDetails)
            throw Exception(now.ErrorMessage);
        const bool isOn = std::ranges::any_of(now.EnvelopePallets,
            [&](const wire::EnvelopePallet &pallet) { return pallet.PalletNumber == request.PalletNumber; });
        // Adding is done when the pallet is listed (true != false), removing when it is gone
        // (false != true). A pallet still listed after a removal gives true != true, which is
        // false.
        co_return isOn != request.RemovePalletFromEnvelope;
    }
};
}

std::shared_ptr<IQZLoadPreloadService> IQZLoadPreloadService::make()
{
    return std::make_shared<QZLoadPreloadService>();
}
