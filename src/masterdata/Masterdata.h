#pragma once

#include <QCoroTask>
#include <QObject>
#include <QString>

class BusyMessage;
namespace api
{
struct MasterdataApplciationSettings;
}

/// Brings what the packhouse system lists into the tables of the device, area by area:
///
///     co_await Masterdata::GetLocations(siteCode);
///
/// An area that the server hasn't changed since costs one small request and no write. Pages see its old rows until all
/// the new ones are there; when a download fails the old ones stay, and the next one starts afresh. Failures stand in
/// the crash log when they reach the caller. What an area consists of stands in its file of areas/.
///
/// Operations with `progress` say there what they do; it may be null. Those that end in NoUI show nothing, the others
/// cover the page with a message of their own where they say so.
struct Masterdata {
    Q_GADGET

public:
    /// The areas. Each keeps under its name which data the device has.
    enum MasterdataType {
        Locations,
        PalletEnquiry,
        Bin,
        BinTransfer,
        MaterialGroup,
        PrintOnline,
        PalletTransfer,
        PalletTemperature,
        Timesheet,
        Translation,
        PalletLoadPreload,
        RoomMap,
        PLCNode,
        Inspect,
        Rework,
        RowQuantityValidation,
        Orchards,
        OrchardGroups,
        Blocks,
        Picks,
        Teams,
        Staff,
        BinTypes,
        AreaGroups,
        ActivityAreaLevels,
        Activities,
        SubActivities,
        BinBlocks,
        PayProfiles,
        Varieties,
        BinBlockVarieties,
        ApplicationSettings,
        BinCardPrint,
        AdditionalTimesheetFields,
        Rows,
        Languages,
        EnglishMessages,
        EnglishMessageTranslations,
        Equipment,
        WaterSource,
        WindDirection,
        ZovevaSprayReason,
        ExternalSprayDiarySystem,
        SurplusDisposal,
        WeatherCondition,
        DiaryEventType,
        ConditionChecking,
        PrintCustomerLabel,
        ValidPackTypes,
        BinTip,
        FQSampling,
        InfieldBinCardPrinting,
        InfieldGrower,
        International,
        PreprintedReceipt,
        MultiCustomer,
        MultiFacility,
        MultiProduct,
        MultiCustomerProduct,
        MultiOrder,
        MultiOrderLine,
        GlobalSettings,
        MultiOrderTemplate,
        MultiOrderTemplateLine,
        RuvenLot,
        RuvenRpin,
        RuvenOrchardBlock,
        RuvenVariety,
        RuvenGrowingMethod,
        RuvenStorageType,
        RuvenExporter,
        RuvenPalletType,
        RuvenProductToPalletType,
        RuvenSubmissionProfile,
        RuvenPick,
        RuvenBinType,
        RuvenCustomerSuitability,
        DiaryEventConfiguration,
        ReasonForSprayByCrop,
        SurplusDisposalMethodByCrop,
        WeatherConditionByCrop,
        SprayAreas,
        People,
        Grader,
        RuvenPalletCardType,
        RuvenPrinter,
        RuvenTransportCompany,
        RuvenSupplier,
        RuvenIntendedRunType,
        PackMaintenance,
        RuvenPicker,
        RuvenPickRate,
        Brenmo,
        TarselPrinterGroups,
        PalletInternalHolds,
        CustomEnvelope
    };
    Q_ENUM(MasterdataType)

    /// All that an operator of the device's back end needs once they have signed in; the rest comes with the pages that
    /// need it. Throws only when the device lacks what can't be had. Otherwise it answers what the operator should know
    /// about lists that stay as they are, or an empty text.
    static QCoro::Task<QString> GetOperatorMasterdata(std::shared_ptr<BusyMessage> progress);

    // Sites, material groups and settings
    static QCoro::Task<> GetMaterialGroupMasterDataNoUI();
    static QCoro::Task<> GetMaterialGroupMasterdata(); ///< with a message
    static QCoro::Task<> GetMaterialGroupMasterdataWithProgress(std::shared_ptr<BusyMessage> progress);
    /// Settings of the whole installation, written into those of the device each time.
    static QCoro::Task<> GetGlobalSettingsNoUI();
    static QCoro::Task<> GetGlobalSettingsMasterData(); ///< with a message
    /// Answers why the server refuses them, or an empty text.
    static QCoro::Task<QString> GetGlobalSettingsMasterDataWithProgress(std::shared_ptr<BusyMessage> progress);
    static void SaveTimesheetMasterDataSettingsV3(const api::MasterdataApplciationSettings &settings);

    // Rooms and rows: those of one site, or all that the packhouse or the coolstore system has. They share their
    // tables.
    static QCoro::Task<> GetLocationsNoUIAsync(QString coolstoreCode);
    static QCoro::Task<> GetLocations(QString coolstoreCode); ///< with a message
    /// A failure stays in the crash log, unless the device can't store the rooms.
    static QCoro::Task<> GetLocationsNoUIAsyncNS(QString coolstoreCode);
    static QCoro::Task<> GetTarselLocationsNoUIAsync();
    static QCoro::Task<> GetVireloLocationsNoUIAsync();

    // What pallets and packs are described with
    static QCoro::Task<> GetPalletEnquiryMasterDataNoUI();
    static QCoro::Task<> GetPalletEnquiryMasterdata(); ///< with a message
    static QCoro::Task<> GetReworkMasterData();
    /// Answers why the server refuses it, or an empty text.
    static QCoro::Task<QString> GetReworkMasterDataWithProgress(std::shared_ptr<BusyMessage> progress);
    /// Answers why it failed; an empty text when it didn't.
    static QCoro::Task<QString> GetReworkMasterDataWithError();
    static QCoro::Task<> GetInternationalMasterData();
    /// Does nothing without a network.
    static QCoro::Task<> GetRoomMapMasterDataNoUI();
    static QCoro::Task<> GetRoomMapMasterData(); ///< with a message
    static QCoro::Task<> GetPalletInternalHoldsMasterdata();

    // Loading and moving pallets
    static QCoro::Task<> GetPalletLoadPreloadMasterData();
    static QCoro::Task<> GetPalletTransferMasterData(); ///< with a message
    static QCoro::Task<> GetPalletTemperatureMasterData(); ///< with a message
    /// Answers why it failed; an empty text when it didn't.
    static QCoro::Task<QString> GetCustomEnvelopeMasterData();
    static QCoro::Task<> GetBrenmoMasterdata();

    // Field bins
    static QCoro::Task<> GetBinReceipts(); ///< always ends well: pages go on with what the device has
    static QCoro::Task<> GetBinTransfer(); ///< with a message
    static QCoro::Task<> GetBinTipMasterdata();
    static QCoro::Task<> GetMasterdataBinCardPrinting(); ///< with a message

    // Quality
    static QCoro::Task<> GetConditionCheckingMasterData();
    static QCoro::Task<> GetBZSamplingMasterData(); ///< with a message

    // Printing
    static QCoro::Task<> GetPrintOnlineMasterdata();
    static QCoro::Task<> GetPackMaintenanceMasterdata();
    static QCoro::Task<> GetPrintCustomerLabelsMasterdata();
    static QCoro::Task<> GetPrintCustomerLabelsMasterdataNew(int coolstoreIntegration, QString coolstoreCode);
    static QCoro::Task<> GetTarselPrinterGroups();
    static QCoro::Task<> GetPrinterGroupsByCoolstoreCode(QString coolstoreCode); ///< with a message
    static QCoro::Task<> GetPalletisationPrinterMasterdata(std::shared_ptr<BusyMessage> progress = {});
    static QCoro::Task<> GetPrintingStationMasterdata(std::shared_ptr<BusyMessage> progress = {});
};
