#pragma once

#include "core/records/DateTime.h"
#include "settings/CurrentUserStore.h"
#include "settings/SettingsStore.h"

#include <QObject>
#include <QtQml/qqmlregistration.h>

class QJSEngine;
class QQmlEngine;

/// When a location is saved: the values of SaveMethod.
struct SaveMethodType {
    enum { None = -1, ItemScanned, Room, Row, Column, Level, All };
};

/// The values of LocationMethod; every other one means that the location is scanned first.
struct LocationMethodIndex {
    enum { PalletFirst };
};

// One line a setting: type, name and, unless false, 0 or the empty text, the value it has until somebody writes it.
// It gives Settings::Name(), Settings::setName(value), the signal changedName and, in layouts, the live Settings.Name.
#define SETTING(type, name, ...) STORED_SETTING(type, name, #name, SettingsStore::OnDisk, __VA_ARGS__)

/// A setting that the file knows under another name.
#define NAMED_SETTING(type, name, key, ...) STORED_SETTING(type, name, key, SettingsStore::OnDisk, __VA_ARGS__)

/// What the program itself notes all the time. Writing it makes nobody wait for the disk.
#define STATE(type, name, ...) STORED_SETTING(type, name, #name, SettingsStore::Soon, __VA_ARGS__)

#define STORED_SETTING(type, name, key, durability, ...)                                                               \
    Q_PROPERTY(type name READ name WRITE set##name NOTIFY changed##name)                                               \
public:                                                                                                                \
    static type name()                                                                                                 \
    {                                                                                                                  \
        return read(QLatin1StringView(key), type{__VA_ARGS__});                                                        \
    }                                                                                                                  \
    static void set##name(const type &value)                                                                           \
    {                                                                                                                  \
        write(QLatin1StringView(key), stored(value), stored(type{__VA_ARGS__}), durability, &Settings::changed##name); \
    }                                                                                                                  \
    Q_SIGNAL void changed##name();                                                                                     \
                                                                                                                       \
private:

/// Every option, remembered choice and small piece of state that outlives the program, whoever is signed in.
/// Reading and writing is cheap enough to do in place and works on every thread; signals come on the UI thread.
class Settings : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

    // Server, installation and login
    SETTING(bool, ByPassSSL)
    SETTING(bool, IsAllowComboboxFiltering)
    SETTING(bool, IsAutoLoggedOutOn)
    SETTING(bool, IsBackgroundWorkerOn)
    SETTING(bool, IsLoggedOut)
    SETTING(bool, IsLoggedoutRefresh)
    SETTING(bool, IsLoggingForBackgroundTask)
    SETTING(bool, IsOrvanesUser)
    SETTING(bool, IsUnAuthorizedLogin)
    SETTING(bool, AutoUpdateUWP, true)
    NAMED_SETTING(int, APIType, "eAPIType")
    SETTING(QString, VurovAPIUrl)
    SETTING(QString, APISettingsVersion)
    SETTING(QString, APISupportedVersion)
    SETTING(QString, APIVersion)
    SETTING(QString, BackendType)
    SETTING(QString, BackendUrlVersion)
    SETTING(QString, CollectionCompanyName)
    SETTING(QString, MapsFolder)
    SETTING(QString, Module)
    SETTING(QString, OnSiteAPIUrl)
    SETTING(QString, PlatformCurrentModule)
    SETTING(QString, ReleaseForTeam)
    SETTING(QString, SiteCode)
    SETTING(QString, UseAPISettings)
    SETTING(QString, WebServicePath)
    SETTING(QString, LoggedOutTimer, "10")
    SETTING(QString, UserSelectedLanguage, "en")

    // Device: task timer, start-up, screen and sound
    SETTING(bool, CheckUpdatesForToday)
    SETTING(bool, StopTimer)
    SETTING(bool, IsFirstTimeRun, true)
    SETTING(bool, IsSkipUpdatedAutoCheck, true)
    SETTING(int, LandscapeRotationType)
    SETTING(int, SelectedLanguage)
    SETTING(int, TaskTimerBatchGroup, 10)
    SETTING(int, TaskTimerMaxRetries, 100)
    SETTING(int, TaskTimerFrequency, 30)
    SETTING(QString, ErrorScanSound, "error_scan 1.wav")

    // Scanning, feedback and status indicators
    STATE(bool, IsNeededScanning)
    STATE(bool, IsScanningOn)
    SETTING(bool, IsVibrateOn)
    SETTING(bool, ShowBatteryStatus)
    SETTING(bool, ShowWifiSignalStrength)
    SETTING(bool, UnderscoreConversionToMinus)
    SETTING(bool, UseAutoFocus)
    NAMED_SETTING(int, ScannerType, "eScannerType")
    STATE(QString, BatteryImage)
    SETTING(QString, DefaultRingtoneName)
    STATE(QString, WifiSignalStrengthImage)
    SETTING(QString, VibrateTimer, "0")

    // Defaults and remembered choices shared by many pages
    SETTING(QString, StickyBrenmoFacility)
    SETTING(int, StickyCoolstoreIntegrationId)
    SETTING(int, StickyMgbCoolstoreId)
    SETTING(QString, DefaultMaterialGroupCode)
    SETTING(QString, DefaultProduceCode)
    SETTING(QString, StickyInternalSite)
    SETTING(QString, StickyPackhouse)
    SETTING(QString, StickyPackTransferReason)
    SETTING(QString, StickyPrinterGroup)
    SETTING(QString, StickyProduce)
    SETTING(QString, StickyProductionFacility)
    SETTING(QString, StickyReworkTeam)
    SETTING(QString, StickySite)
    SETTING(QString, StickyTarselPrinterGroup)
    SETTING(QString, StickyTempSite)
    SETTING(QString, StickyValidationSite)
    SETTING(QString, StickyVireloPrinterGroup)

    // Locations
    SETTING(bool, AutoLocatePalletToWarmArea)
    SETTING(bool, BTypeRacking6CharactersColumnRequired)
    SETTING(bool, LocationsUseCoolstoreDropdown)
    SETTING(bool, OverrideStickySiteForLocation)
    SETTING(bool, ShowSitePrefixInLocation)
    SETTING(bool, UseNumericKeyboardLocationRow)
    SETTING(bool, ClearDataOnPalletScan, true)
    SETTING(int, DamagedPalletRoomId)
    SETTING(int, LocationMethod)
    SETTING(int, LostPalletRoomId)
    SETTING(int, StickyWarmAreaRoomID, -1)
    SETTING(int, MaxLocationHistory, 20)
    SETTING(int, SaveMethod, SaveMethodType::Level)
    SETTING(QString, DamagedPalletRoom)
    SETTING(QString, DefaultSitePrefix)
    SETTING(QString, LocationColumnPrefix)
    SETTING(QString, LocationLevelPrefix)
    SETTING(QString, LocationRackingPrefix)
    SETTING(QString, LocationRoomPrefix)
    SETTING(QString, LocationRowPrefix)
    SETTING(QString, LostPalletRoom)

    // Room map
    SETTING(bool, RoomMapKeyboardDefaultNumeric)
    SETTING(bool, RoomMapSetPalletWithSingleTap)
    SETTING(bool, RoomMapStopLocatingIfMoreThanMAXPalletsInLocation)
    SETTING(bool, RoomMapUseMixedLocations)
    SETTING(bool, IsAutoUpdateRoomStatus, true)
    SETTING(int, StickyRoomMapCoolstoreIntegrationId)
    SETTING(int, RoomMapMAXPalletsAllowedInLocation, 2)
    SETTING(QString, BookmarkOneText)
    SETTING(QString, BookmarkThreeText)
    SETTING(QString, BookmarkTwoText)
    SETTING(QString, StickyRoomMapSiteCode)
    SETTING(QString, StickyRoomMapStorageMethodCode)

    // Printing when a destination pallet is full
    SETTING(bool, PackTransfers_SelectivePrintOnFullDestination, true)
    SETTING(bool, PackTransfers_AutoPrintOnFullDestinationPalletCard)
    SETTING(bool, PackTransfers_AutoPrintOnFullDestinationCornerBoard)
    SETTING(bool, PackTransfers_AutoPrintOnFullDestinationGrowerSummary)
    SETTING(bool, PackTransfer_AutoPrintBaseLabelOnNewDestination)
    SETTING(bool, RepackSelectivePrintOnFullDestination, true)
    SETTING(bool, RepackAutoPrintOnFullDestinationPalletCard)
    SETTING(bool, RepackAutoPrintOnFullDestinationCornerBoard)
    SETTING(bool, RepackAutoPrintOnFullDestinationGrowerSummary)
    SETTING(bool, AutoPrintBaseLabelOnNewDestination)
    SETTING(bool, ChangePackTypeSelectivePrintOnFullDestination, true)
    SETTING(bool, ChangePackTypeAutoPrintOnFullDestinationPalletCard)
    SETTING(bool, ChangePackTypeAutoPrintOnFullDestinationCornerBoard)
    SETTING(bool, ChangePackTypeAutoPrintOnFullDestinationGrowerSummary)
    SETTING(bool, ChangePackTypeAutoPrintOnFullPalletBaseLabel)
    SETTING(bool, PalletConsolidationSelectivePrintOnFullDestination, true)
    SETTING(bool, PalletConsolidationAutoPrintOnFullDestinationPalletCard)
    SETTING(bool, PalletConsolidationAutoPrintOnFullDestinationCornerBoard)
    SETTING(bool, PalletConsolidationAutoPrintOnFullDestinationGrowerSummary)
    SETTING(bool, PalletConsolidationAutoPrintOnFullPalletBaseLabel)
    SETTING(bool, HiDeCubeSelectivePrintOnFullDestination, true)
    SETTING(bool, HiDeCubeAutoPrintOnFullDestinationPalletCard)
    SETTING(bool, HiDeCubeAutoPrintOnFullDestinationCornerBoard)
    SETTING(bool, HiDeCubeAutoPrintOnFullDestinationGrowerSummary)
    SETTING(bool, CombinedOrdersPrintPalletCard)
    SETTING(bool, PalletValidationAutoPrintGrowerSummaryLabel)
    SETTING(bool, TZ_PackTransfers_DontPrintLabels)

    // Order checks when a pallet is scanned
    SETTING(bool, AutoPopulateOrderOnPalletScan)
    SETTING(bool, ForceMarketOrder)
    SETTING(bool, ValidatePreAllocatedOrderAgainstChosenOrder)
    SETTING(bool, DonorRepackAutoPopulateOrderOnPalletScan)
    SETTING(bool, DonorRepackForceOrderMarketSelection)
    SETTING(bool, ValidatePreAllocatedAllocatedOrderAgainstChosenOrder)
    SETTING(bool, DiZide_AutoPopulateOrderOnPalletScan)
    SETTING(bool, DiZide_ForceOrderMarketSelection)
    SETTING(bool, DiZide_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder)
    SETTING(bool, PackTransfer_AutoPopulateOrderOnPalletScan)
    SETTING(bool, PackTransfer_ForceOrder_MarketSelection)
    SETTING(bool, PackTransfer_ValidatePreAllocatedAllocatedOrderAgainstChosenOrder)
    SETTING(bool, PackTransfer_ValidatePreAllocatedOrderAgainstChosenOrder)
    SETTING(bool, TZ_PackTransfer_AutoPopulateOrderOnPalletScan, true)
    SETTING(bool, TZ_PackTransfer_ForceOrder_MarketSelection)
    SETTING(bool, TarselPermissionOrderChangeIsRequired, true)

    // Repack, fruit loss and pallet checks
    SETTING(bool, AllowManualPackPalletEntry)
    SETTING(bool, AutoPopulateISODate)
    SETTING(bool, ChangePackTypeDisplayOrderInformation)
    SETTING(bool, DisableTransferAndKeep)
    SETTING(bool, DonorPalletISOCheck)
    SETTING(bool, DonorRepackPromptREKForOtherGrowersOnPallet)
    SETTING(bool, DonorRepackUseFruitLossSectionOnly)
    SETTING(bool, DonorRepackValidatePacks)
    SETTING(bool, DiZidePalletISOCheck)
    SETTING(bool, InternationalRepackNoDonorRequired)
    SETTING(bool, IsDisableReasonCode)
    SETTING(bool, NoREKRecordForCCKPassGrowers)
    SETTING(bool, PalletEnquiryLandscapeView)
    SETTING(bool, PreventNoCCFailPalletsBeingUsed)
    SETTING(bool, RepackAllocateFullPalletToOrder)
    SETTING(bool, RepackPreventInDateRepackedPalletFromBeingUsed)
    SETTING(bool, RollingRepackAutoLiftInternalHolds)
    SETTING(int, StickyInternationalRepackType, 1)
    SETTING(int, DonorRepackMaxGrowerLinesToDisplay, 3)
    SETTING(QString, Repack_DefaultFruitLossReasonCode, "06")
    SETTING(QString, StickyInternationalFruitLossReason, "06")
    SETTING(QString, Repack_DefaultFruitLossCode, "Z")

    // Condition check and quality sampling
    SETTING(bool, ConditionCheckAutoPassAllGrowers)
    SETTING(bool, StickyQCPin)
    SETTING(bool, UseEuropeCCKLayout, true)
    SETTING(QString, StickyQCPinNumber)
    SETTING(QString, StickySampleGroup)
    SETTING(QString, StickySampleTeam)
    SETTING(QString, StickySampleType)

    // Load, preload, transfer and checklist
    SETTING(bool, BatchCameraScanningPalletValidation)
    SETTING(bool, BatchScanningPalletPreload)
    SETTING(bool, IsAllowToSendLoadout)
    SETTING(bool, IsRemoveAllocatedStatus)
    SETTING(bool, PalletTransferPreventSiteChangeAfterTransferNote)
    SETTING(bool, ForcePalletScanning, true)
    SETTING(bool, IsPreLoadStrictValidation, true)
    SETTING(bool, IsPromptUserToCommit, true)
    SETTING(bool, IsUseOrderManagement, true)
    SETTING(bool, IsUseStillToLoad, true)
    SETTING(bool, Loadout_UseChecklistZovevaApprovedPersonOnLoadoutNote, true)
    SETTING(bool, PalletTransferForcePalletScanning, true)
    SETTING(int, PreserveTruckCoID)

    // Bin receipt, bins and bin tipping
    SETTING(bool, AutoCreateDocketNumber)
    SETTING(bool, SingleBinLotperLoad)
    SETTING(bool, UseLocationsForBin)
    SETTING(int, AutoCreateDocketNumberCurrentNumber)
    SETTING(int, BinTipType)
    SETTING(int, StickyGraderDropID)
    SETTING(int, StickyGraderID)
    SETTING(QString, DefaultBinTypeCode)
    SETTING(QString, DefaultOffSiteBinCardPrinter)
    SETTING(QString, DefaultPickGangCode)
    SETTING(QString, DefaultRoomCode)
    SETTING(QString, DocketNumberPrefix)
    SETTING(QString, PickGangPrefix)
    SETTING(QString, StickyBinReceiptBinType)
    SETTING(QString, StickyBinReceiptPickGang)
    SETTING(QString, TruckingCompanyPrefix)

    // Printers and online printing
    SETTING(bool, PreventPrinterOverwrite)
    SETTING(bool, PrintOnlineDualDropMode)
    SETTING(bool, PrintOnlinePrintTenLabels)
    SETTING(bool, ReverseStationDisplay)
    SETTING(int, PalletCardPrinterFullPalletTray)
    SETTING(int, PalletCardPrinterPartPalletTray)
    SETTING(int, PalletisationPalletCardPrinterID)
    SETTING(int, PalletisationPrinterId)
    SETTING(int, PrintingStationId)
    SETTING(int, ReportPrinterId)
    SETTING(int, OnlinePrintingGraderId, -1)
    SETTING(int, OnlinePrintingStationId, -1)
    SETTING(QString, PalletisationPalletCardPrinter)
    SETTING(QString, TarselPackOnlineIPAddress)
    /// What the server last made of it: any other address is the operator's.
    SETTING(QString, PackOnlineIPAddressOfServer)

    // Multi-edition device settings: bin filling, bin tipping, pickers, receipts and truck loading
    SETTING(bool, AllowBinFillingByDistance)
    SETTING(bool, AllowMobileOrderEntryByPallet)
    SETTING(bool, EnableAlternatePalletNumbers)
    SETTING(bool, EnableBinWeightAtTipping)
    SETTING(bool, EnableExportToKeltro)
    SETTING(bool, EnableNFCReader)
    SETTING(bool, EnablePackaging)
    SETTING(bool, EnablePickers)
    SETTING(bool, EnableQuality)
    SETTING(bool, EnableTruckLoadDespatching)
    SETTING(bool, FlexibleTruckLoading)
    SETTING(bool, OverridePickerFunctionality)
    SETTING(bool, ReceiptOnlyDevice)
    SETTING(bool, SetHandlingUnitsToFillByWeight)
    SETTING(bool, SetReceiptedTime)
    SETTING(bool, SyncOfflineReceiptsToStagingArea)
    SETTING(bool, UseAreaGroupsAsBlocksForBins)
    SETTING(bool, UseLastPriceOnOrderLine)
    SETTING(bool, UseNineCharPalletNumber)
    SETTING(bool, UsePickerBins)
    SETTING(bool, UsePickRate)
    SETTING(bool, UseSubActivity)
    SETTING(bool, UseUserDefinedRangesForBinCards)
    SETTING(bool, ValidateNumberOfSpacesOnTruck)
    SETTING(bool, ZeroDecimalPlaces)
    SETTING(bool, EnableMobileEditingForCurrentOrders, true)
    SETTING(int, BinFillingGraderId)
    SETTING(int, BinFillingPalletTypeId)
    SETTING(int, BinFillingPrintingStationId)
    SETTING(int, BinNumberLength)
    SETTING(int, BinTippingFacilityId)
    SETTING(int, BinTippingGraderId)
    SETTING(int, DefaultFacilityId)
    SETTING(int, MaxStaffPerBin)
    SETTING(int, OfflineUnitQuantity)
    SETTING(int, PickerPayrollCodeLength)
    SETTING(int, SelectedTruckLoadReportPrinterId)
    SETTING(int, DefaultInwardsReceiptTransportCompanyId, -1)
    SETTING(int, DefaultPickRateId, -1)
    SETTING(int, PayrollSeasonId, -1)
    SETTING(QString, BinCardPrefix)

    // Platform modules, editions and orchard picking
    SETTING(int, LastUsedHarvestBinBlockId)
    SETTING(int, LastUsedOrchardId)
    SETTING(int, LastUsedPickId)
    SETTING(int, LastUsedPickingMode)
    SETTING(int, LastUsedTeamId)
    SETTING(int, LastUsedUnitsPerBin)
    SETTING(int, LastUsedVarietyId)
    SETTING(int, PalletNumberLength)
    SETTING(int, StickyBrandID)
    SETTING(int, StickyFruitClassID)
    SETTING(int, StickyGrowMethodID)
    SETTING(int, StickyMaterialGroupId)
    SETTING(int, StickyVarietyID)
    SETTING(int, PackagingCurrentFacilityId, -1)
    SETTING(int, PackagingCurrentGraderId, -1)
    SETTING(int, PlatformCurrentFacilityId, -1)
    SETTING(int, PlatformCurrentSeasonId, -1)
    SETTING(QString, StickyPrinterJobDescription)
    SETTING(QString, StickyPrinterJobNumber)
    SETTING(DateTime, LastRefreshTZApplesMasterData, 2099, 12, 31)
    SETTING(DateTime, LastRefreshTZMultiMasterData, 2099, 12, 31)

    // Those that do more than keep one value
    Q_PROPERTY(CurrentAppUser CurrentUser READ CurrentUser WRITE setCurrentUser NOTIFY changedCurrentUser)
    Q_PROPERTY(int AutoCreateDocketNumberStartNumber READ AutoCreateDocketNumberStartNumber WRITE
            setAutoCreateDocketNumberStartNumber NOTIFY changedAutoCreateDocketNumberStartNumber)
    Q_PROPERTY(QStringList LogMessageForBackgroundTask READ LogMessageForBackgroundTask NOTIFY
            changedLogMessageForBackgroundTask)
    Q_PROPERTY(QList<int> PipsChecklistEnforcementMaterialGroups READ PipsChecklistEnforcementMaterialGroups WRITE
            setPipsChecklistEnforcementMaterialGroups NOTIFY changedPipsChecklistEnforcementMaterialGroups)

public:
    static Settings &instance();
    static Settings *create(QQmlEngine *, QJSEngine *);

    /// While one lives, the writes of this thread don't wait for the disk one by one: its end waits once for them all.
    class Together
    {
    public:
        Together();
        ~Together();
        Q_DISABLE_COPY_MOVE(Together)
    };

    /// Every setting has its first value again, and nobody is signed in.
    static void ClearAllData();

    /// Who is signed in; the Id is -1 when nobody is. It is kept in protected storage, and only until the program ends
    /// where there is none. The expiry of the token isn't kept: the token itself tells it.
    static CurrentAppUser CurrentUser();
    static void setCurrentUser(const CurrentAppUser &user);
    static bool CurrentUserHasPermission(const QString &permissionName);

    /// The first docket number. Writing it also makes it the next one.
    static int AutoCreateDocketNumberStartNumber();
    static void setAutoCreateDocketNumberStartNumber(int number);

    enum ScanModeIndex { BinScan, PickerScan };
    Q_ENUM(ScanModeIndex)
    static ScanModeIndex BinScanMode() { return UsePickerBins() ? PickerScan : BinScan; }

    /// What the background task did last, oldest first.
    static QStringList LogMessageForBackgroundTask();
    /// Notes a message and the time, as long as IsLoggingForBackgroundTask is on.
    static void AddLogMessage(const QString &message);
    static void ClearLogMessage();

    /// The material groups whose industry checklist must be complete before a load is committed.
    static QList<int> PipsChecklistEnforcementMaterialGroups();
    static void setPipsChecklistEnforcementMaterialGroups(const QList<int> &ids);
    static void setPipsChecklistEnforced(int materialGroupId, bool enforced);

Q_SIGNALS:
    void changedCurrentUser();
    void changedAutoCreateDocketNumberStartNumber();
    void changedLogMessageForBackgroundTask();
    void changedPipsChecklistEnforcementMaterialGroups();

private:
    using Signal = void (Settings::*)();

    Settings();
    static bool read(QLatin1StringView key, bool fallback);
    static int read(QLatin1StringView key, int fallback);
    static QString read(QLatin1StringView key, const QString &fallback);
    static DateTime read(QLatin1StringView key, const DateTime &fallback);
    static QJsonValue stored(const QJsonValue &value) { return value; }
    static QJsonValue stored(const DateTime &value) { return QString::fromLatin1(value.toWire()); }
    static void write(
        QLatin1StringView key, const QJsonValue &value, const QJsonValue &fallback, SettingsStore::Durability, Signal);
    static void update(QLatin1StringView key, const SettingsStore::Change &change, SettingsStore::Durability, Signal);

    SettingsStore m_store;
    CurrentUserStore m_currentUser;
};
