/*
 * Downloads the masterdata for receiving, transferring and tipping bins and for printing bin cards
 * in the field. Each kind of work has a static Area that pairs the lists of a server answer with
 * local tables, and a Masterdata method that starts its download with the matching client call.
 * Several areas fill the same tables, such as production facilities and bin types, so what these
 * hold depends on the area that was downloaded last.
 */
#include "core/dialogs/Dialogs.h"
#include "masterdata/areas/SharedRows.h"
#include "masterdata/tables/MasterdataBinType.h"
#include "masterdata/tables/MasterdataGrader.h"
#include "masterdata/tables/MasterdataPickingGang.h"
#include "masterdata/tables/MasterdataProductionFacilityToProduce.h"
#include "masterdata/tables/MasterdataStorageMethod.h"
#include "masterdata/tables/MasterdataTarselSetting.h"
#include "masterdata/tables/MasterdataThirdParty.h"
#include "server/clients/InfieldBinCardPrintingClient.h"
#include "server/clients/MasterdataBinReceiptsClient.h"
#include "server/clients/MasterdataClient.h"

using BinReceiptsAnswer = wire::MasterdataBinReceiptsModel;
using BinTransferAnswer = wire::MasterdataBinTransferModel;
using BinTipAnswer = wire::MasterdataBinTipModel;
using BinCardsAnswer = wire::MasterdataInfieldBinCardPrintingModel;

static const Area<BinReceiptsAnswer> binReceipts({.type = Masterdata::Bin, .refusals = AreaBase::Ignored},
    {
        into<MasterdataPickingGang>(&BinReceiptsAnswer::PickingGangs),
        into<MasterdataStorageMethod>(&BinReceiptsAnswer::StorageMethods),
        into<MasterdataBinType>(&BinReceiptsAnswer::BinTypes),
        intoProductionFacilities(&BinReceiptsAnswer::ProductionFacilities),
        into<MasterdataTarselSetting>(&BinReceiptsAnswer::TarselSettings),
        into<MasterdataProductionFacilityToProduce>(&BinReceiptsAnswer::ProductionFacilityToProduce),
        intoTruckCompanies(&BinReceiptsAnswer::TruckCompaniesList),
    });

QCoro::Task<> Masterdata::GetBinReceipts()
{
    // Awaited for its end alone: what errorOf yields is not passed on, so the caller gets no
    // result to look at.
    co_await errorOf(binReceipts.download(&MasterdataBinReceiptsClient::MasterdataBinReceiptsAsync));
}

static const Area<BinTransferAnswer> binTransfer({.type = Masterdata::BinTransfer, .refusals = AreaBase::Ignored},
    {
        intoProductionFacilities(&BinTransferAnswer::ProductionFacilities),
        into<MasterdataThirdParty>(&BinTransferAnswer::ThirdParties),
    });

QCoro::Task<> Masterdata::GetBinTransfer()
{
    // The message lives in the coroutine's frame and goes when the download has ended or thrown.
    // Were the task returned instead of awaited here, the message would vanish as soon as this
    // method returned.
    const BusyMessage busy("Getting Bin Transfer Masterdata, please wait...");
    // The hash that download offers is not used; a null text goes to the server in its place, so
    // the request does not depend on what is stored.
    co_await binTransfer.download(
        [](const QString &, auto limit) { return MasterdataClient(limit).MasterdataBinTransferAsync(QString()); });
}

static const Area<BinTipAnswer> binTip({.type = Masterdata::BinTip},
    {
        into<MasterdataGrader>(
            &BinTipAnswer::Graders,
            [](auto &row, const auto &grader) {
                // The grader's number has another name in the answer than in the table.
                row.ID = grader.GraderID;
                // Graders from this area carry an empty code, whereas those of the print online
                // area, in the same table, have one.
                row.Code = "";
            },
            &MasterdataGrader::ID, &MasterdataGrader::Code),
        intoProductionFacilities(&BinTipAnswer::ProductionFacilities),
        into<MasterdataBinType>(
            &BinTipAnswer::BinTypes,
            [](auto &row, const auto &binType) {
                // The table speaks of pallet types where this answer speaks of bin types, so the
                // three fields are carried over by hand.
                row.PalletTypeID = binType.BinTypeId;
                row.PalletTypeCode = binType.BinTypeCode;
                row.PalletTypeDescription = binType.BinTypeDescription;
            },
            &MasterdataBinType::PalletTypeID, &MasterdataBinType::TareWeight),
    });

QCoro::Task<> Masterdata::GetBinTipMasterdata()
{
    return binTip.download(&MasterdataClient::GetMasterdataBinTipAsync);
}

static const Area<BinCardsAnswer> binCards({.type = Masterdata::InfieldBinCardPrinting},
    {
        into<MasterdataPickingGang>(&BinCardsAnswer::PickingGangs),
        intoProductionFacilities(&BinCardsAnswer::ProductionFacilities),
    });

QCoro::Task<> Masterdata::GetMasterdataBinCardPrinting()
{
    const BusyMessage busy("Getting Masterdata, please wait...");
    co_await binCards.download(&InfieldBinCardPrintingClient::GetInfieldBinCardPrintingMasterdataAsync);
}
