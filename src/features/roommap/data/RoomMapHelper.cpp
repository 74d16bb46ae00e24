#include "features/roommap/data/RoomMapHelper.h"

#include "core/dialogs/Dialogs.h"
#include "core/text/Utils.h"
#include "pallets/services/BOMasterdataPalletEnquiry.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/RoomMapClient.h"
#include "server/SharedRecord.h"

namespace
{
constexpr int lowestLoadoutPriority = 99;

CSItemEnq enquiryOf(const wire::EnquiryModel &model)
{
    QList<CSItemGrowerInfo> growers;
    QStringList packruns;
    for (const wire::GrowerLine &line : model.Lines) {
        growers << CSItemGrowerInfo{
            line.Packrun, line.Grower, line.MaturityArea, line.PackDate, line.Packs, line.Fruit};
        packruns << line.Packrun;
    }
    return {{.PalletNumber = model.PalletNumber,
                .MaterialGroupId = model.MaterialGroupID,
                .ProduceId = model.ProduceID,
                .Site = model.Site,
                .LocationRoom = model.LocationRoom,
                .LocationRow = model.LocationRow,
                .LocationColumn = model.LocationColumn,
                .LocationHeight = model.LocationHeight,
                .LastLocationTime = model.LastLocationTime,
                .Material = model.Material,
                .Brand = model.Brand,
                .Variety = model.Variety,
                .FruitClass = model.FruitClass,
                .GrowMethod = model.GrowMethod,
                .FruitSize = model.FruitSize,
                .PackType = model.PackType.left(4),
                .LabellingIndicator = model.LabellingIndicator,
                .Packs = double(model.Packs),
                .PartPalletFlag = model.PalletFullness != 1,
                .Packruns = packruns.join(','),
                .DryMatter = model.DryMatter,
                .StoringCharacteristic = model.StoringCharacteristic,
                .MaturityIndicator = model.MaturityIndicator,
                .LoadoutPriority = Utils::StrToIntDef(model.LoPriority, lowestLoadoutPriority),
                .OrderNumber = model.OrderNumber,
                .EnvelopeNumber = model.EnvelopeNumber,
                .LOStatus = (isBlankText(model.LoStatus) ? model.AllocatedStatus : model.LoStatus).trimmed(),
                .RKStatus = model.RepackStatus,
                .CCStatus = model.ConditionCheckStatus,
                .PackISO = model.PackIso,
                .OKUntilISO = model.OkUntilISO,
                .OKChinaISO = model.OkChinaISO,
                .MarketHolds = model.MarketHolds,
                .InternalHolds = model.InternalHolds,
                .BlockHolds = model.BlockedHolds,
                .RejectType = model.RejectLabelType,
                .FruitWeight = model.FruitWeight},
        growers};
}

/// It is rarely the item's fault: mostly the network has failed.
QCoro::Task<> tellFailure(Verdict verdict, QString title)
{
    if (RoomMapHelper::isNetworkFailure(verdict))
        co_await Dialogs::instance().showError("Network connectivity is too weak or not reliable enough to obtain data."
                                               "\nPlease move the device in WiFi range and try again.",
            "Network connectivity not available");
    else if (verdict.outcome == Verdict::Failed)
        co_await Dialogs::instance().showError(verdict.message, title);
}

Judge::Refusal unlessItNamesAPallet(const wire::EnquiryModel &model)
{
    return Judge::refusedUnless(isBlankText(model.ErrorMessage) && !isBlankText(model.PalletNumber), model);
}
}

QCoro::Task<PalletColours> PalletColours::of(std::optional<MasterdataCoolstoreIntegration> group, QString produceCode)
{
    return inBackground([=] {
        PalletColours colours;
        colours.VarietyBackColors = BOMasterdataPalletEnquiry::GetVarietyColorAsDictionary(produceCode);
        colours.FruitSizeBackColors = BOMasterdataPalletEnquiry::GetFruitSizeBackColorAsDictionary(group, produceCode);
        colours.FruitSizeForeColors = BOMasterdataPalletEnquiry::GetFruitSizeTextColorAsDictionary(group, produceCode);
        return colours;
    });
}

void PalletColours::paint(CSItem &pallet) const
{
    const QString size = pallet.FruitSize + u'.' + QString::number(pallet.MaterialGroupId);
    pallet.VarietyBackColor = VarietyBackColors.value(pallet.Variety + pallet.GrowMethod, Qt::transparent);
    pallet.FruitSizeBackColor = FruitSizeBackColors.value(size, Qt::transparent);
    pallet.FruitSizeTextColor = FruitSizeForeColors.value(size, Qt::black);
}

QCoro::Task<wire::GetPalletsForRoomResult> RoomMapHelper::GetPalletsForRoomCodeAndRows(
    const RoomMapScope &scope, const QString &roomCode, const std::optional<QString> &rowCode)
{
    wire::GetPalletsForRoomRequest request{
        "", scope.coolstoreIntegrationId, scope.coolstoreCode, roomCode, scope.produceCode, {}};
    if (rowCode)
        request.RowCodes = {*rowCode};
    return RoomMapClient(scope.closed).GetPalletsForRoomAsync(request);
}

QCoro::Task<wire::GetBinsForRoomResult> RoomMapHelper::GetBinsForRoomCode(
    const RoomMapScope &scope, const QString &roomCode)
{
    return RoomMapClient(scope.closed).GetBinsForRoomAsync({"", roomCode});
}

QCoro::Task<std::optional<CSItemEnq>> RoomMapHelper::GetPalletEnqData(QString palletNo, std::stop_token overtaken)
{
    const auto model = co_await ask(EnquiryClient(overtaken).EnquiryAsync(palletNo),
        {.title = "Invalid Pallet.", .overtaken = overtaken}, unlessItNamesAPallet);
    co_return model ? std::optional(enquiryOf(*model)) : std::nullopt;
}

QCoro::Task<std::optional<CSItem>> RoomMapHelper::GetPalletData(QString palletNo, std::stop_token overtaken)
{
    const auto model = co_await ask(EnquiryClient(overtaken).EnquiryAsync(palletNo),
        {.busy = "Loading data ...\nPlease wait.",
            .title = "Invalid Pallet.",
            .tells = Asking::RefusalOnly,
            .overtaken = overtaken},
        unlessItNamesAPallet);
    co_await tellFailure(model, "Invalid Pallet.");
    co_return model ? std::optional(enquiryOf(*model).PalletInfo) : std::nullopt;
}

QCoro::Task<std::optional<CSItem>> RoomMapHelper::readPalletAgain(QString palletNo)
{
    const auto look = [palletNo](std::stop_token limit) { return EnquiryClient(limit).EnquiryAsync(palletNo); };
    const auto model = co_await readAgain(look, unlessItNamesAPallet);
    co_return model ? std::optional(enquiryOf(*model).PalletInfo) : std::nullopt;
}

QCoro::Task<std::optional<CSBin>> RoomMapHelper::GetBinData(QString binNo, std::stop_token overtaken)
{
    const auto unlessItNamesABin = [](const wire::GetBinDetailResult &answer) {
        return Judge::refusedUnless(answer.Result && answer.Bin && !isBlankText(answer.Bin->BinNumber), answer);
    };
    const auto answer = co_await ask(RoomMapClient(overtaken).GetBinDetailsAsync(binNo),
        {.busy = "Loading data ...\nPlease wait.",
            .title = "Invalid Bin.",
            .tells = Asking::RefusalOnly,
            .overtaken = overtaken},
        unlessItNamesABin);
    co_await tellFailure(answer, "Invalid Bin.");
    co_return answer ? std::optional(binOf(*answer->Bin)) : std::nullopt;
}

CSItem RoomMapHelper::palletOf(const wire::RoomMapItem &item, const QString &roomCode)
{
    return {.PalletNumber = item.PalletNumber,
        .MaterialGroupId = item.MaterialGroupId,
        .LocationRoom = roomCode,
        .LocationRow = item.LocationRowCode,
        .LocationColumn = item.LocationColumn,
        .LocationHeight = item.LocationHeight,
        .LastLocationTime = item.LastLocationTime,
        .Brand = item.BrandCode,
        .Variety = item.VarietyCode,
        .FruitClass = item.FruitClassCode,
        .GrowMethod = item.GrowingMethod,
        .FruitSize = item.FruitSizeCode,
        .PackType = item.PackTypeCode,
        .LabellingIndicator = item.LabellingIndicator,
        .Packs = item.Packs,
        .PartPalletFlag = item.PartPalletFlag,
        .Packruns = item.PackrunCodes,
        .DryMatter = item.DryMatterCode,
        .StorageMethod = item.StorageMethod,
        .StoringCharacteristic = item.StoringCharacteristic,
        .MaturityIndicator = item.MaturityIndicator,
        .LoadoutPriority = item.LoadoutPriority,
        .OrderNumber = item.OrderNumber,
        .EnvelopeNumber = item.EnvelopeNumber,
        .MissionRequestNumber = item.MissionRequestNumber,
        .LOStatus = item.LoStatus,
        .CCStatus = item.CcStatus,
        .MarketHolds = item.MarketAccessCodes,
        .InternalHolds = item.InternalHolds};
}

CSBin RoomMapHelper::binOf(const wire::RoomMapBin &bin)
{
    return {bin.BinNumber, bin.BinLotCode, bin.GrowerNumber, bin.Kpin, bin.MaturityAreaCode, bin.ProduceCode,
        bin.VarietyCode, bin.RoomCode, bin.RowCode, bin.Column, bin.Height};
}

bool RoomMapHelper::isNetworkFailure(const Verdict &verdict)
{
    try {
        if (verdict.error)
            std::rethrow_exception(verdict.error);
    } catch (const NetworkException &) {
        return true;
    } catch (...) {
    }
    return false;
}

QString RoomMapHelper::ParseAndGetErrorMessage(const QString &message)
{
    return message.contains('|') ? message.section('|', 1, 1) : message;
}
