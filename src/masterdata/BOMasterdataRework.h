#pragma once

#include <QCoroTask>
#include <QList>
#include <QString>

#include <optional>

// A caller includes the few tables that it reads.
struct Coolstore;
struct CustomerLabelStyle;
struct CustomerLabelType;
struct Importer;
struct MasterdataBinType;
struct MasterdataBrand;
struct MasterdataBrenmoCoolstore;
struct MasterdataBrenmoFacility;
struct MasterdataBrenmoProduce;
struct MasterdataBrenmoRoom;
struct MasterdataConditioningIndicator;
struct MasterdataCustomerLabel;
struct MasterdataDefect;
struct MasterdataDefectGroup;
struct MasterdataDefectToDefectGroup;
struct MasterdataFruitLossCode;
struct MasterdataFruitLossReason;
struct MasterdataLabelIndicator;
struct MasterdataMarketHold;
struct MasterdataPackGraphic;
struct MasterdataPackIndicator;
struct MasterdataPackLabel;
struct MasterdataPackManufacturer;
struct MasterdataPackStyle;
struct MasterdataPackTransferReason;
struct MasterdataPalletBase;
struct MasterdataPlant;
struct MasterdataPrinterGroup;
struct MasterdataQCPin;
struct MasterdataRepackType;
struct MasterdataReworkTeam;
struct MasterdataSampleSize;
struct MasterdataSampleTeam;
struct MasterdataSampleType;
struct MasterdataSampleTypeGroup;
struct MasterdataSite;
struct MasterdataStackingConfiguration;
struct MasterdataSubBrand;
struct MasterdataTZDefectGroup;
struct MasterdataTZFruitLossCode;
struct MasterdataTZFruitLossReason;
struct MasterdataTZMarket;
struct MasterdataTZSampleSize;
struct MasterdataTemperatureIndicator;
struct MasterdataTrialPackIndicator;
struct Packhouse;
struct PrinterGroups;
struct ValidPackTypes;

/// Finds what the packhouse system lists for work on pallets, in the order in which it lists it unless another is
/// named. `groupId` is the CoolstoreIntegrationID of a material group. Texts are compared exactly; an absent one finds
/// the rows that have none. Of several rows that match, the first counts.
struct BOMasterdataRework {
    // What describes the packs of one material group
    static QList<MasterdataBrand> GetBrands(int groupId);
    static QList<MasterdataSubBrand> GetSubBrands(int groupId);
    static QList<MasterdataCustomerLabel> GetCustomerLabels(int groupId);
    static QList<MasterdataPackLabel> GetPackLabels(int groupId);
    static QList<MasterdataLabelIndicator> GetLabelIndicators(int groupId);
    static QList<MasterdataPackIndicator> GetPackIndicators(int groupId);
    static QList<MasterdataTrialPackIndicator> GetTrialPackIndicators(int groupId);
    static QList<MasterdataConditioningIndicator> GetConditioningIndicators(int groupId);
    static QList<MasterdataTemperatureIndicator> GetTemperatureIndicators(int groupId);
    static QList<MasterdataPlant> GetRUZPlants(int groupId);
    static QList<MasterdataPackManufacturer> GetPackManufacturers(int groupId);
    static QList<MasterdataPackStyle> GetPackStyles(int groupId);
    static QList<MasterdataStackingConfiguration> GetStackingConfigurations(int groupId);
    static QList<MasterdataPalletBase> GetPalletBase(int groupId);
    /// The two that a pallet can be changed to, whatever the packhouse system lists.
    static QList<MasterdataPalletBase> GetPalletBases();

    // What describes the packs of all material groups
    static QCoro::Task<QList<MasterdataBrand>> GetBrandAsync();
    static QCoro::Task<QList<MasterdataSubBrand>> GetSubBrandAsync();
    static QCoro::Task<QList<MasterdataCustomerLabel>> GetCustomerLabelAsync();
    static QCoro::Task<QList<MasterdataPackLabel>> GetPackLabelAsync();
    static QCoro::Task<QList<MasterdataLabelIndicator>> GetLabellingIndicatorAsync();
    static QCoro::Task<QList<MasterdataPackIndicator>> GetPackIndicatorAsync();
    static QCoro::Task<QList<MasterdataTrialPackIndicator>> GetTrialPackingIndicatorAsync();
    static QCoro::Task<QList<MasterdataPackManufacturer>> GetPackManufactureAsync();
    static QCoro::Task<QList<MasterdataPalletBase>> GetPalletBaseAsync();

    // One description by its code
    static std::optional<MasterdataBrand> GetBrandByBrandCode(int groupId, const QString &code);
    static std::optional<MasterdataSubBrand> GetSubBrandByCode(int groupId, const QString &code);
    static std::optional<MasterdataCustomerLabel> GetCustomerLabelByCode(int groupId, const QString &code);
    static std::optional<MasterdataPackLabel> GetPackLabelByCode(int groupId, const QString &code);
    static std::optional<MasterdataLabelIndicator> GetLabellingIndicatorByCode(int groupId, const QString &code);
    static std::optional<MasterdataPackIndicator> GetPackIndicatorByCode(int groupId, const QString &code);
    static std::optional<MasterdataTrialPackIndicator> GetTrialPackIndicatorByCode(int groupId, const QString &code);
    static std::optional<MasterdataPackManufacturer> GetPackManufactureByCode(int groupId, const QString &code);
    static std::optional<MasterdataPackStyle> GetPackStyleByCode(int groupId, const QString &code);
    static std::optional<MasterdataStackingConfiguration> GetStackingConfigurationByCode(
        int groupId, const QString &code);
    static std::optional<MasterdataPalletBase> GetPalletBaseByCode(int groupId, const QString &code);
    static std::optional<MasterdataPackGraphic> GetPackGraphicByCode(const QString &code);

    // Teams, markets and why fruit is lost or moved
    static QList<MasterdataReworkTeam> GetReworkTeam(int groupId, const QString &coolstoreCode);
    static std::optional<MasterdataReworkTeam> GetReworkTeamByCode(const QString &code);
    static QList<MasterdataMarketHold> GetMarketHolds();
    static std::optional<MasterdataMarketHold> GetMarketByCode(const QString &code);
    /// Sorted by code.
    static QList<MasterdataFruitLossCode> GetFruitLossCode(int groupId);
    /// Sorted by category.
    static QList<MasterdataFruitLossReason> GetFruitLossReason(int groupId);
    /// Sorted by description.
    static QList<MasterdataPackTransferReason> GetPackTransferReason(int groupId);

    // The internal sites of the material group that was chosen last
    static QList<MasterdataSite> GetInternalSites();
    static QCoro::Task<QList<MasterdataSite>> GetInternalSitesAsync();
    static std::optional<MasterdataSite> GetInternalSitesByCode(const QString &code);
    static std::optional<MasterdataSite> GetInternalSitesByDesc(const QString &description);
    /// Any site of this one, an external one too.
    static std::optional<MasterdataSite> GetInternalSitesById(int coolstoreIntegrationId, int materialGroupId);

    // Printer groups of the packhouse itself, of the coolstore system, and of its single coolstores
    static QCoro::Task<QList<PrinterGroups>> GetTarselPrinterGroups();
    static QCoro::Task<QList<PrinterGroups>> GetVireloPrinterGroups();
    static std::optional<PrinterGroups> GetVireloPrinterGroupsByDesc(const QString &description);
    static QCoro::Task<QList<MasterdataPrinterGroup>> GetPrinterGroupsAsync();
    static QList<MasterdataPrinterGroup> GetPrinterGroupsByCoolstoreCode(const QString &coolstoreCode);
    static std::optional<MasterdataPrinterGroup> GetPrinterGroupsByDesc(const QString &description);

    // Condition checks
    static QList<MasterdataQCPin> GetQCPins();
    static QList<MasterdataSampleTeam> GetSampleTeams();
    static QList<MasterdataSampleTypeGroup> GetSampleTypeGroups();
    static QList<MasterdataSampleType> GetSampleTypes();
    static QList<MasterdataSampleSize> GetSampleSizes();
    static QList<MasterdataDefectGroup> GetDefectGroups();
    static QList<MasterdataDefect> GetDefects();
    static QList<MasterdataDefectToDefectGroup> GetDefectToDefectGroups();

    // Coolstores abroad
    static QList<MasterdataTZFruitLossCode> GetTZFruitLossCodes();
    static QList<MasterdataTZFruitLossReason> GetTZFruitLossReasons();
    static QList<MasterdataRepackType> GetRepackTypes();
    static QList<MasterdataTZMarket> GetTZMarkets();
    static QList<MasterdataTZSampleSize> GetTZSampleSizes();
    static QList<MasterdataTZDefectGroup> GetTZDefects();

    // Customer labels
    static QList<Coolstore> GetCoolstores();
    static QList<Packhouse> GetPackhouses();
    static QList<Importer> GetImporters();
    static QList<CustomerLabelStyle> GetCustomerLabelStyles();
    static QList<CustomerLabelType> GetCustomerLabelTypes();
    static QList<ValidPackTypes> GetValidPackTypes();

    // The logistics partner
    static QList<MasterdataBrenmoCoolstore> GetBrenmoCoolstores();
    static QList<MasterdataBrenmoRoom> GetBrenmoRooms();
    static QList<MasterdataBrenmoFacility> GetBrenmoFacilities();
    /// Without those that have no code, or "n/a".
    static QList<MasterdataBrenmoProduce> GetBrenmoProduces();

    // Field bins
    /// Those with an id, sorted by description.
    static QList<MasterdataBinType> GetBinTypes();
};
