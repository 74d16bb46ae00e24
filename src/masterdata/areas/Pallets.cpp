/*
 * Downloads the masterdata for the work with pallets: enquiry, internal holds, loading and
 * preloading, transfer, temperature and custom envelopes. A static Area for each names the lists
 * and their tables, and a Masterdata method runs it with the client call that fetches the answer.
 * Most methods let a failure reach the caller as an exception; the one for custom envelopes
 * reports it as text instead.
 */
#include "core/dialogs/Dialogs.h"
#include "database/tables/VZ_Coolstore.h"
#include "database/tables/VZ_MaterialGroup.h"
#include "database/tables/VZ_TruckingCompany.h"
#include "masterdata/areas/SharedRows.h"
#include "masterdata/tables/MasterdataCoolstoreRoom.h"
#include "masterdata/tables/MasterdataCustomerPalletBase.h"
#include "masterdata/tables/MasterdataExternalCoolstore.h"
#include "masterdata/tables/MasterdataFruitSize.h"
#include "masterdata/tables/MasterdataInternalHold.h"
#include "masterdata/tables/MasterdataLoadoutProtocols.h"
#include "masterdata/tables/MasterdataSupplier.h"
#include "masterdata/tables/MasterdataVariety.h"
#include "server/clients/MasterdataClient.h"
#include "server/clients/MasterdataCustomEnvelopeClient.h"
#include "server/clients/MasterdataPalletEnquiryClient.h"
#include "server/clients/MasterdataPalletLoadPreloadClient.h"
#include "server/clients/MasterdataPalletTemperatureClient.h"
#include "server/clients/MasterdataPalletTransferClient.h"

using EnquiryAnswer = wire::MasterdataPalletEnquiryModel;
using HoldsAnswer = wire::MasterdataPalletInternalHoldsModel;
using LoadPreloadAnswer = wire::MasterdataPalletLoadPreloadModel;
using TransferAnswer = wire::MasterdataPalletTransferModel;
using TemperatureAnswer = wire::MasterdataPalletTemperatureModel;
using CustomEnvelopeAnswer = wire::MasterdataCustomEnvelopeModel;

static const Area<EnquiryAnswer> palletEnquiry({.type = Masterdata::PalletEnquiry, .refusals = AreaBase::Ignored},
    {
        into<MasterdataFruitSize>(&EnquiryAnswer::FruitSizes),
        into<MasterdataVariety>(&EnquiryAnswer::Varieties),
    });

QCoro::Task<> Masterdata::GetPalletEnquiryMasterDataNoUI()
{
    // Returns the task without awaiting it, so that callers which show their own message can use
    // it too.
    return palletEnquiry.download(&MasterdataPalletEnquiryClient::MasterdataPalletEnquiryAsync);
}

QCoro::Task<> Masterdata::GetPalletEnquiryMasterdata()
{
    // Stays on the screen until the awaited download ends, and is taken down by an exception as
    // well.
    const BusyMessage busy("Getting Pallet Enquiry Masterdata, please wait...");
    co_await GetPalletEnquiryMasterDataNoUI();
}

static const Area<HoldsAnswer> internalHolds(
    {.type = Masterdata::PalletInternalHolds}, {into<MasterdataInternalHold>(&HoldsAnswer::InternalHolds)});

QCoro::Task<> Masterdata::GetPalletInternalHoldsMasterdata()
{
    return internalHolds.download(&MasterdataClient::GetMasterdataPalletInternalHoldsModelAsync);
}

// Suppliers, loadout protocols, truck companies and production facilities are filled by the
// transfer area too. Whichever of the two is downloaded last decides what these tables hold, so a
// page needs its own area downloaded before it reads them.
static const Area<LoadPreloadAnswer> loadPreload({.type = Masterdata::PalletLoadPreload, .refusals = AreaBase::Ignored},
    {
        into<MasterdataSupplier>(&LoadPreloadAnswer::Suppliers),
        into<MasterdataLoadoutProtocols>(&LoadPreloadAnswer::LoadoutProtocols),
        intoTruckCompanies(&LoadPreloadAnswer::TruckCompaniesList),
        intoProductionFacilities(&LoadPreloadAnswer::ProductionFacilities),
        into<MasterdataCustomerPalletBase>(&LoadPreloadAnswer::CustomerPalletBases),
    });

QCoro::Task<> Masterdata::GetPalletLoadPreloadMasterData()
{
    return loadPreload.download(wholeArea(&MasterdataPalletLoadPreloadClient::GetMasterdataPalletLoadPreloadAsync));
}

// Shares four of its five tables with loadPreload; external coolstores are its own, as customer
// pallet bases are there.
static const Area<TransferAnswer> palletTransfer({.type = Masterdata::PalletTransfer, .refusals = AreaBase::Ignored},
    {
        into<MasterdataSupplier>(&TransferAnswer::Suppliers),
        into<MasterdataLoadoutProtocols>(&TransferAnswer::LoadoutProtocols),
        intoTruckCompanies(&TransferAnswer::TruckCompaniesList),
        intoProductionFacilities(&TransferAnswer::ProductionFacilities),
        into<MasterdataExternalCoolstore>(&TransferAnswer::ExternalCoolstores),
    });

QCoro::Task<> Masterdata::GetPalletTransferMasterData()
{
    const BusyMessage busy("Getting Pallet Transfer Masterdata, please wait...");
    co_await palletTransfer.download(wholeArea(&MasterdataPalletTransferClient::GetMasterdataPalletTransfersAsync));
}

static const Area<TemperatureAnswer> palletTemperature(
    {.type = Masterdata::PalletTemperature, .refusals = AreaBase::Ignored},
    {into<MasterdataCoolstoreRoom>(&TemperatureAnswer::CoolstoreRooms)});

QCoro::Task<> Masterdata::GetPalletTemperatureMasterData()
{
    const BusyMessage busy("Getting Pallet Temperature Masterdata, please wait...");
    // Awaited here rather than returned, because busy must outlive the request.
    co_await palletTemperature.download(
        wholeArea(&MasterdataPalletTemperatureClient::GetMasterdataPalletTemperatureAsync));
}

// The rows go to the VZ_ tables, apart from the material groups and coolstores that the other
// areas store.
static const Area<CustomEnvelopeAnswer> customEnvelopes({.type = Masterdata::CustomEnvelope},
    {
        into<VZ_MaterialGroup>(&CustomEnvelopeAnswer::MaterialGroups),
        into<VZ_Coolstore>(&CustomEnvelopeAnswer::Coolstores,
            [](auto &row, const auto &coolstore) {
                // The table has a single text column for the list: the codes A and B are stored as
                // "A,B". Whoever reads it must split at the commas.
                row.MaterialGroupCodesCsv = "" + coolstore.MaterialGroupCodes.join(u',');
            }),
        into<VZ_TruckingCompany>(&CustomEnvelopeAnswer::TruckingCompanies),
    });

QCoro::Task<QString> Masterdata::GetCustomEnvelopeMasterData()
{
    // The co_await has to stand inside the try. If the task were merely passed on, its exception
    // would surface at the caller and never reach the handler below.
    try {
        co_return co_await customEnvelopes.exchange([](const QString &hash, auto limit) {
            // A null hash is replaced, so that the client is given a text that is not null even
            // when no hash is at hand.
            return MasterdataCustomEnvelopeClient(limit).GetMasterdataCustomEnvelopeAsync(
                hash.isNull() ? QString("") : hash);
        });
    } catch (...) {
        Crashes::TrackError(std::current_exception());
        // Callers see no exception from a failed download; they must look at the returned text,
        // which then holds the message of the error.
        co_return errorMessage(std::current_exception());
    }
}
