#include "pallets/loads/IQZLoadPreloadService.h"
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
        return ask(
            LoadPreloadClient().SetPalletAsPreloadedAsync(request), untold("Preloading pallet data, please wait..."));
    }
};
}

std::shared_ptr<IQZLoadPreloadService> IQZLoadPreloadService::make()
{
    return std::make_shared<QZLoadPreloadService>();
}
