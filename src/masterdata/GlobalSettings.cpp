#include "core/dialogs/Dialogs.h"
#include "core/text/Utils.h"
#include "database/Rows.h"
#include "masterdata/BOMasterdataVersion.h"
#include "masterdata/Refresh.h"
#include "masterdata/setup/BOResetApi.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "server/api/OrchardModels.h"
#include "server/clients/MasterdataClient.h"
#include "server/records/GlobalSettingsEnum.h"
#include "settings/Settings.h"

#include <QMetaEnum>

namespace
{
/// What the device lists itself, for settings that name a row of it.
struct Lists {
    QList<MasterdataProduce> produces;
    QList<MasterdataMaterialGroup> materialGroups;
};

/// Writes one setting of the server into those of the device. Throws when the text doesn't say which value to write.
using Apply = std::function<void(const QString &value, const Lists &lists)>;

Apply flag(void (*set)(const bool &), bool otherwise = false)
{
    return [=](const QString &value, const Lists &) { set(Utils::StrToBoolDef(value, otherwise)); };
}

Apply number(void (*set)(const int &), int otherwise)
{
    return [=](const QString &value, const Lists &) { set(Utils::StrToIntDef(value, otherwise)); };
}

Apply number(void (*set)(const int &))
{
    return [=](const QString &value, const Lists &) {
        bool isNumber = false;
        const int number = value.trimmed().toInt(&isNumber);
        if (!isNumber)
            throw Exception(QString("\"%1\" is no whole number.").arg(value));
        set(number);
    };
}

Apply text(void (*set)(const QString &))
{
    return [=](const QString &value, const Lists &) { set(value); };
}

Apply ifGiven(Apply apply)
{
    return [apply = std::move(apply)](const QString &value, const Lists &lists) {
        if (!value.isEmpty())
            apply(value, lists);
    };
}

/// The code of the row with this id, or of the first row there is.
template <class Row>
void chooseCode(
    const QString &value, const QList<Row> &rows, int Row::*id, QString Row::*code, void (*set)(const QString &))
{
    bool isNumber = false;
    const int wanted = value.trimmed().toInt(&isNumber);
    if (!isNumber || rows.isEmpty())
        return;
    const auto found = std::ranges::find(rows, wanted, id);
    set((found == rows.end() ? rows.first() : *found).*code);
}

void chooseProduce(const QString &value, const Lists &lists)
{
    chooseCode(value, lists.produces, &MasterdataProduce::ProduceID, &MasterdataProduce::ProduceCode,
        &Settings::setDefaultProduceCode);
}

void chooseMaterialGroup(const QString &value, const Lists &lists)
{
    chooseCode(value, lists.materialGroups, &MasterdataMaterialGroup::MaterialGroupID,
        &MasterdataMaterialGroup::MaterialGroupCode, &Settings::setDefaultMaterialGroupCode);
}

/// The server may have named one before the sign-in: that one counts. The same one is noted as the server's.
void chooseAddressIfNone(const QString &value, const Lists &)
{
    const QString address = Settings::TarselPackOnlineIPAddress();
    if (address.isEmpty() || address == value)
        BOResetApi::SetPackOnlineIPAddress(value);
}

void chooseChecklistGroups(const QString &value, const Lists &)
{
    QList<int> groups;
    for (const QString &part : value.split(',')) {
        bool isNumber = false;
        const int group = part.trimmed().toInt(&isNumber);
        if (isNumber)
            groups << group;
    }
    Settings::setPipsChecklistEnforcementMaterialGroups(groups);
}

const QHash<int, Apply> &knownSettings()
{
    using Key = GlobalSettingsEnum;
    static const QHash<int, Apply> settings{
        {Key::General_RetryFrequency, number(&Settings::setTaskTimerFrequency, 30)},
        {Key::General_BatchCount, number(&Settings::setTaskTimerBatchGroup, 10)},
        {Key::General_MaxRetries, number(&Settings::setTaskTimerMaxRetries, 100)},
        {Key::General_DefaultProduceID, &chooseProduce},
        {Key::General_DefaultMaterialGroupID, &chooseMaterialGroup},
        {Key::General_AutoLoggedOut, flag(&Settings::setIsAutoLoggedOutOn)},
        {Key::General_UserTimeOut, text(&Settings::setLoggedOutTimer)},
        {Key::DiZide_PalletISOCheck, flag(&Settings::setDiZidePalletISOCheck)},
        {Key::DiZide_SelectivePrintOnFullDestination,
            flag(&Settings::setHiDeCubeSelectivePrintOnFullDestination, true)},
        {Key::DiZide_AutoPrintOnFullDestinationPalletCard,
            flag(&Settings::setHiDeCubeAutoPrintOnFullDestinationPalletCard)},
        {Key::DiZide_AutoPrintOnFullDestinationCornerBoard,
            flag(&Settings::setHiDeCubeAutoPrintOnFullDestinationCornerBoard)},
        {Key::DiZide_AutoPrintOnFullDestinationGrowerSummary,
            flag(&Settings::setHiDeCubeAutoPrintOnFullDestinationGrowerSummary)},
        {Key::PalletConsolidation_SelectivePrintOnFullDestination,
            flag(&Settings::setPalletConsolidationSelectivePrintOnFullDestination, true)},
        {Key::PalletConsolidation_AutoPrintBaseLabelOnNewDestination,
            flag(&Settings::setPalletConsolidationAutoPrintOnFullPalletBaseLabel)},
        {Key::PalletConsolidation_AutoPrintOnFullDestinationPalletCard,
            flag(&Settings::setPalletConsolidationAutoPrintOnFullDestinationPalletCard)},
        {Key::PalletConsolidation_AutoPrintOnFullDestinationCornerBoard,
            flag(&Settings::setPalletConsolidationAutoPrintOnFullDestinationCornerBoard)},
        {Key::PalletConsolidation_AutoPrintOnFullDestinationGrowerSummary,
            flag(&Settings::setPalletConsolidationAutoPrintOnFullDestinationGrowerSummary)},
        {Key::PackTransfer_SelectivePrintOnFullDestination,
            flag(&Settings::setPackTransfers_SelectivePrintOnFullDestination)},
        {Key::PackTransfer_AutoPrintBaseLabelOnNewDestination,
            flag(&Settings::setPackTransfer_AutoPrintBaseLabelOnNewDestination)},
        {Key::PackTransfer_AutoPrintOnFullDestinationPalletCard,
            flag(&Settings::setPackTransfers_AutoPrintOnFullDestinationPalletCard)},
        {Key::PackTransfer_AutoPrintOnFullDestinationCornerBoard,
            flag(&Settings::setPackTransfers_AutoPrintOnFullDestinationCornerBoard)},
        {Key::PackTransfer_AutoPrintOnFullDestinationGrowerSummary,
            flag(&Settings::setPackTransfers_AutoPrintOnFullDestinationGrowerSummary)},
        {Key::Repack_PreventNoCCFullPalletsBeingUsed, flag(&Settings::setPreventNoCCFailPalletsBeingUsed)},
        {Key::Repack_PreventInDateRepackedPalletFromBeingUsed,
            flag(&Settings::setRepackPreventInDateRepackedPalletFromBeingUsed)},
        {Key::Repack_NoREKRecordForCCKPassGrowers, flag(&Settings::setNoREKRecordForCCKPassGrowers)},
        {Key::Repack_AllocateFullPalletToOrder, flag(&Settings::setRepackAllocateFullPalletToOrder)},
        {Key::Repack_DonorRepackAutoPopulateOrderOnPalletScan,
            flag(&Settings::setDonorRepackAutoPopulateOrderOnPalletScan, true)},
        {Key::Repack_DonorRepackForceOrderMarketSelection, flag(&Settings::setDonorRepackForceOrderMarketSelection)},
        {Key::Repack_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder,
            flag(&Settings::setValidatePreAllocatedAllocatedOrderAgainstChosenOrder)},
        {Key::Repack_DonorRepackValidatePacks, flag(&Settings::setDonorRepackValidatePacks)},
        {Key::Repack_DonorRepackPromptREKForOtherGrowersOnPallet,
            flag(&Settings::setDonorRepackPromptREKForOtherGrowersOnPallet, true)},
        {Key::Repack_DonorRepackUseFruitLossSectionOnly, flag(&Settings::setDonorRepackUseFruitLossSectionOnly)},
        {Key::Repack_RollingRepackAutoLiftInternalHolds, flag(&Settings::setRollingRepackAutoLiftInternalHolds)},
        {Key::Repack_SelectivePrintOnFullDestination, flag(&Settings::setRepackSelectivePrintOnFullDestination)},
        {Key::Repack_AutoPrintBaseLabelOnNewDestination, flag(&Settings::setAutoPrintBaseLabelOnNewDestination)},
        {Key::Repack_AutoPrintOnFullDestinationPalletCard,
            flag(&Settings::setRepackAutoPrintOnFullDestinationPalletCard)},
        {Key::Repack_AutoPrintOnFullDestinationCornerBoard,
            flag(&Settings::setRepackAutoPrintOnFullDestinationCornerBoard)},
        {Key::Repack_AutoPrintOnFullDestinationGrowerSummary,
            flag(&Settings::setRepackAutoPrintOnFullDestinationGrowerSummary)},
        {Key::Repack_DefaultFruitLossReasonCode, text(&Settings::setRepack_DefaultFruitLossReasonCode)},
        {Key::Repack_DefaultFruitLossCode, text(&Settings::setRepack_DefaultFruitLossCode)},
        {Key::Preload_IsStrictValidation, flag(&Settings::setIsPreLoadStrictValidation, true)},
        {Key::Preload_IsUseOrderManagement, flag(&Settings::setIsUseOrderManagement, true)},
        {Key::Preload_IsRemoveAllocatedStatus, flag(&Settings::setIsRemoveAllocatedStatus)},
        {Key::Preload_BatchCameraScanning, flag(&Settings::setBatchScanningPalletPreload)},
        {Key::Loadout_IsUseStillToLoad, flag(&Settings::setIsUseStillToLoad, true)},
        {Key::Loadout_IsPromptUserToCommit, flag(&Settings::setIsPromptUserToCommit, true)},
        {Key::Loadout_ForcePalletScanning, flag(&Settings::setForcePalletScanning, true)},
        {Key::Transfers_ForcePalletScanning, flag(&Settings::setPalletTransferForcePalletScanning, true)},
        {Key::Transfers_PreventSiteChangeAfterTransferNote,
            flag(&Settings::setPalletTransferPreventSiteChangeAfterTransferNote)},
        {Key::CC_DonorPalletISOCheck, flag(&Settings::setDonorPalletISOCheck)},
        {Key::CC_StickyQCPin, flag(&Settings::setStickyQCPin, true)},
        {Key::CC_AutoPopulateOrderOnPalletScan, flag(&Settings::setAutoPopulateOrderOnPalletScan, true)},
        {Key::CC_ValidatePreAllocatedOrderAgainstChosenOrder,
            flag(&Settings::setValidatePreAllocatedOrderAgainstChosenOrder)},
        {Key::CC_ForceMarketOrder, flag(&Settings::setForceMarketOrder)},
        {Key::Bin_SingleBinLotperLoad, flag(&Settings::setSingleBinLotperLoad)},
        {Key::Bin_UseLocationsForBin, flag(&Settings::setUseLocationsForBin)},
        {Key::Bin_BinTipType, number(&Settings::setBinTipType)},
        {Key::Misc_TarselPrintOnlineIPAddress, &chooseAddressIfNone},
        {Key::Misc_AutoPopulateISODate, flag(&Settings::setAutoPopulateISODate, true)},
        {Key::Misc_ShowWifiSignalStrength, flag(&Settings::setShowWifiSignalStrength, true)},
        {Key::Misc_ShowBatteryStatus, flag(&Settings::setShowBatteryStatus, true)},
        {Key::Misc_BatchCameraScanningPalletValidation, flag(&Settings::setBatchCameraScanningPalletValidation)},
        {Key::Misc_AutoLocatePalletToWarmArea, flag(&Settings::setAutoLocatePalletToWarmArea)},
        {Key::Location_LocationMethodId, number(&Settings::setLocationMethod)},
        {Key::Location_MathodOfSavingId, number(&Settings::setSaveMethod)},
        {Key::Location_ShowSitePrefixInLocation, flag(&Settings::setShowSitePrefixInLocation)},
        {Key::Location_UseAutoFocus, flag(&Settings::setUseAutoFocus)},
        {Key::Location_LostRooms, ifGiven(number(&Settings::setLostPalletRoomId))},
        {Key::Location_RoomMapSetPalletWithSingleTap, flag(&Settings::setRoomMapSetPalletWithSingleTap)},
        {Key::Location_RoomMapStopLocatingIfMoreThanMAXPalletsInLocation,
            flag(&Settings::setRoomMapStopLocatingIfMoreThanMAXPalletsInLocation)},
        {Key::Location_MaxLocationHistory, number(&Settings::setMaxLocationHistory, 20)},
        {Key::Misc_DisableTransferAndKeep, flag(&Settings::setDisableTransferAndKeep)},
        {Key::Misc_PrintOnlinePrintTenLabels, flag(&Settings::setPrintOnlinePrintTenLabels)},
        {Key::Location_UseCoolstoreDropdown, flag(&Settings::setLocationsUseCoolstoreDropdown)},
        {Key::Location_RoomMapMAXPalletsAllowedInLocation, number(&Settings::setRoomMapMAXPalletsAllowedInLocation, 1)},
        {Key::Repack_DisableReasonCode, flag(&Settings::setIsDisableReasonCode)},
        {Key::Location_ClearDataOnPalletScan, flag(&Settings::setClearDataOnPalletScan)},
        {Key::Location_UseNumericKeyboardLocationRow, flag(&Settings::setUseNumericKeyboardLocationRow)},
        {Key::Location_BTypeRacking6CharactersColumnRequired,
            flag(&Settings::setBTypeRacking6CharactersColumnRequired)},
        {Key::PackTransfer_ForceOrder_MarketSelection, flag(&Settings::setPackTransfer_ForceOrder_MarketSelection)},
        {Key::PackTransfer_AutoPopulateOrderOnPalletScan,
            flag(&Settings::setPackTransfer_AutoPopulateOrderOnPalletScan)},
        {Key::PackTransfer_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder,
            flag(&Settings::setPackTransfer_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder)},
        {Key::DiZide_AutoPopulateOrderOnPalletScan, flag(&Settings::setDiZide_AutoPopulateOrderOnPalletScan)},
        {Key::DiZide_ForceOrderMarketSelection, flag(&Settings::setDiZide_ForceOrderMarketSelection)},
        {Key::DiZide_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder,
            flag(&Settings::setDiZide_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder)},
        {Key::ChangePackType_SelectivePrintOnFullDestination,
            flag(&Settings::setChangePackTypeSelectivePrintOnFullDestination, true)},
        {Key::ChangePackType_AutoPrintBaseLabelOnNewDestination,
            flag(&Settings::setChangePackTypeAutoPrintOnFullPalletBaseLabel)},
        {Key::ChangePackType_AutoPrintOnFullDestinationPalletCard,
            flag(&Settings::setChangePackTypeAutoPrintOnFullDestinationPalletCard)},
        {Key::ChangePackType_AutoPrintOnFullDestinationCornerBoard,
            flag(&Settings::setChangePackTypeAutoPrintOnFullDestinationCornerBoard)},
        {Key::ChangePackType_AutoPrintOnFullDestinationGrowerSummary,
            flag(&Settings::setChangePackTypeAutoPrintOnFullDestinationGrowerSummary)},
        {Key::Location_DamagedRooms, ifGiven(number(&Settings::setDamagedPalletRoomId))},
        {Key::Loadout_UseChecklistZovevaApprovedPersonOnLoadoutNote,
            flag(&Settings::setLoadout_UseChecklistZovevaApprovedPersonOnLoadoutNote)},
        {Key::BinReceiptDefaults_PickingGangCode, text(&Settings::setDefaultPickGangCode)},
        {Key::BinReceiptDefaults_BinTypeCode, text(&Settings::setDefaultBinTypeCode)},
        {Key::BinReceiptDefaults_LocationRoomCode, text(&Settings::setDefaultRoomCode)},
        {Key::RoomMap_KeyboardDefaultNumeric, flag(&Settings::setRoomMapKeyboardDefaultNumeric)},
        {Key::PalletValidation_AutoPrintGrowerSummaryLabel,
            flag(&Settings::setPalletValidationAutoPrintGrowerSummaryLabel)},
        {Key::Misc_PalletEnquiryLandscapeView, flag(&Settings::setPalletEnquiryLandscapeView)},
        {Key::Location_AllowSiteSelection, flag(&Settings::setOverrideStickySiteForLocation, true)},
        {Key::Loadout_PipsChecklistEnforcement, &chooseChecklistGroups},
    };
    return settings;
}

/// The number of a setting that the server names, or numbers itself.
int keyFrom(const QString &name)
{
    bool isKnown = false;
    const int key = QMetaEnum::fromType<GlobalSettingsEnum::Value>().keyToValue(name.toLatin1().constData(), &isKnown);
    return isKnown ? key : Utils::StrToIntDef(name, -1);
}

Exception failure(const QString &key, const QString &reason)
{
    return Exception(QString("Error in GetGlobalSettingsMasterData: %1 %2").arg(key, reason));
}

void apply(const QList<wire::GlobalQuorvelSettings> &settings, const Lists &lists)
{
    const Settings::Together together;
    for (const wire::GlobalQuorvelSettings &setting : settings) {
        const auto known = knownSettings().find(keyFrom(setting.Key_Name));
        if (known == knownSettings().end())
            continue;
        try {
            (*known)(setting.Key_Value, lists);
        } catch (const Exception &error) {
            // The others are as good as ever.
            Crashes::TrackError(failure(setting.Key_Name, error.message()));
        }
    }
}

/// Answers the server's refusal.
QCoro::Task<QString> exchangeGlobalSettings()
{
    const Lists lists{
        co_await Rows<MasterdataProduce>().listAsync(), co_await Rows<MasterdataMaterialGroup>().listAsync()};
    MasterdataVersion version = co_await BOMasterdataVersion::GetMasterdataVersionByType(Masterdata::GlobalSettings);
    const Refresh refresh(!version.Type.isNull());
    const auto answer
        = co_await refresh.news(MasterdataClient(refresh.limit()).GetMasterGlobalQuorvelSettingsAsync(version.Hash));
    if (!answer)
        co_return QString();
    if (!answer->ErrorMessage.isEmpty()) {
        Crashes::TrackError(Exception(answer->ErrorMessage));
        co_return QString(answer->ErrorMessage);
    }
    if (answer->GlobalSettingsList.isAbsent())
        throw Exception("The server's answer has no settings.");
    apply(answer->GlobalSettingsList, lists);
    // Never a hash: what somebody changed on the device since is set again each time.
    version.Hash = "";
    version.Type = BOMasterdataVersion::nameOf(Masterdata::GlobalSettings);
    version.LastImported = DateTime::now();
    co_await DatabaseAsync::UpdateMasterdataVersion(version);
    co_return QString();
}

QCoro::Task<QString> downloadGlobalSettings()
{
    try {
        co_return co_await exchangeGlobalSettings();
    } catch (...) {
        throw failure({}, errorMessage(std::current_exception()));
    }
}
}

QCoro::Task<> Masterdata::GetGlobalSettingsNoUI()
{
    co_await downloadGlobalSettings();
}

QCoro::Task<> Masterdata::GetGlobalSettingsMasterData()
{
    const BusyMessage busy("Getting Global Settings Masterdata, please wait...");
    co_await GetGlobalSettingsMasterDataWithProgress({});
}

QCoro::Task<QString> Masterdata::GetGlobalSettingsMasterDataWithProgress(std::shared_ptr<BusyMessage> progress)
{
    if (progress)
        progress->setText("Getting Global Settings Masterdata,\r\nPlease wait...");
    try {
        co_return co_await downloadGlobalSettings();
    } catch (...) {
        Crashes::TrackError(std::current_exception());
        throw;
    }
}

void Masterdata::SaveTimesheetMasterDataSettingsV3(const api::MasterdataApplciationSettings &settings)
{
    const Settings::Together together;
    Settings::setUsePickerBins(settings.UsePickerBins);
    Settings::setUseAreaGroupsAsBlocksForBins(settings.UseAreaGroupsAsBlocksForBins);
    Settings::setBinCardPrefix(settings.BinCardPrefix);
    Settings::setBinNumberLength(settings.BinNumberLength);
    Settings::setMaxStaffPerBin(settings.MaxStaffPerBin);
    Settings::setUseUserDefinedRangesForBinCards(settings.UseUserDefinedRangesForBinCards);
    Settings::setPickerPayrollCodeLength(settings.PickerPayrollCodeLength);
    Settings::setUseSubActivity(settings.UseSubActivity);
}
