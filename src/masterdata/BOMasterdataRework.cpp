/*
 * Answers the lookups of rework, sampling and printing from the local tables. Most lists of one
 * material group go through ofGroup, which finds the right key column for each table, and the
 * searches by code or description go through oneWith and allWith, which also accept an absent
 * text. Internal sites are tied to the default material group in the settings, so finding them
 * takes a query for its integration first. The remaining methods hand out whole tables, a few of
 * them sorted or filtered. Nothing is cached here: each call reads again, and the forms that don't
 * return a task block their thread meanwhile.
 */
#include "masterdata/BOMasterdataRework.h"

#include "database/Rows.h"
#include "database/tables/Coolstore.h"
#include "database/tables/CustomerLabelStyle.h"
#include "database/tables/CustomerLabelType.h"
#include "database/tables/Importer.h"
#include "database/tables/Packhouse.h"
#include "database/tables/PrinterGroups.h"
#include "database/tables/ValidPackTypes.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataBinType.h"
#include "masterdata/tables/MasterdataBrand.h"
#include "masterdata/tables/MasterdataBrenmoCoolstore.h"
#include "masterdata/tables/MasterdataBrenmoFacility.h"
#include "masterdata/tables/MasterdataBrenmoProduce.h"
#include "masterdata/tables/MasterdataBrenmoRoom.h"
#include "masterdata/tables/MasterdataConditioningIndicator.h"
#include "masterdata/tables/MasterdataCustomerLabel.h"
#include "masterdata/tables/MasterdataDefect.h"
#include "masterdata/tables/MasterdataDefectGroup.h"
#include "masterdata/tables/MasterdataDefectToDefectGroup.h"
#include "masterdata/tables/MasterdataFruitLossCode.h"
#include "masterdata/tables/MasterdataFruitLossReason.h"
#include "masterdata/tables/MasterdataLabelIndicator.h"
#include "masterdata/tables/MasterdataMarketHold.h"
#include "masterdata/tables/MasterdataPackGraphic.h"
#include "masterdata/tables/MasterdataPackIndicator.h"
#include "masterdata/tables/MasterdataPackLabel.h"
#include "masterdata/tables/MasterdataPackManufacturer.h"
#include "masterdata/tables/MasterdataPackStyle.h"
#include "masterdata/tables/MasterdataPackTransferReason.h"
#include "masterdata/tables/MasterdataPalletBase.h"
#include "masterdata/tables/MasterdataPlant.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "masterdata/tables/MasterdataQCPin.h"
#include "masterdata/tables/MasterdataRepackType.h"
#include "masterdata/tables/MasterdataReworkTeam.h"
#include "masterdata/tables/MasterdataSampleSize.h"
#include "masterdata/tables/MasterdataSampleTeam.h"
#include "masterdata/tables/MasterdataSampleType.h"
#include "masterdata/tables/MasterdataSampleTypeGroup.h"
#include "masterdata/tables/MasterdataSite.h"
#include "masterdata/tables/MasterdataStackingConfiguration.h"
#include "masterdata/tables/MasterdataSubBrand.h"
#include "masterdata/tables/MasterdataTemperatureIndicator.h"
#include "masterdata/tables/MasterdataTrialPackIndicator.h"
#include "masterdata/tables/MasterdataTZDefectGroup.h"
#include "masterdata/tables/MasterdataTZFruitLossCode.h"
#include "masterdata/tables/MasterdataTZFruitLossReason.h"
#include "masterdata/tables/MasterdataTZMarket.h"
#include "masterdata/tables/MasterdataTZSampleSize.h"
#include "settings/Settings.h"

namespace
{
// The two overloads differ only in the type of the key column, so the compiler picks the right one
// from the member pointer that ofGroup passes.
template <class Row> Rows<Row> keyed(int Row::*column, int groupId)
{
    return Rows<Row>().where(column, groupId);
}

// For tables that store the key as text. The group 7 is looked for as "7"; a row that holds "07"
// would not match, as texts are compared exactly.
template <class Row> Rows<Row> keyed(QString Row::*column, int groupId)
{
    return Rows<Row>().where(column, QString::number(groupId));
}

/// The tables agree neither on what the group's key is called nor on whether it is a number.
template <class Row> Rows<Row> ofGroup(int groupId)
{
    // The compiler makes this choice for each table, and only the branch taken is compiled, so a
    // row type needs just one of the three names. The spelling with Id wins over the one with ID
    // if a type has both. A type with neither must have RuruvaziIntegrationID, or the call does
    // not compile; the number passed in is then compared with that column. Renaming a key in a row
    // type can therefore silently move the table to another branch.
    if constexpr (requires { &Row::MaterialGroupId; })
        return keyed(&Row::MaterialGroupId, groupId);
    else if constexpr (requires { &Row::MaterialGroupID; })
        return keyed(&Row::MaterialGroupID, groupId);
    else
        return keyed(&Row::RuruvaziIntegrationID, groupId);
}

// Finds the rows whose column holds the text, or, for a null text, those whose column is null as
// well. Conditions already set on the rows stay in force in both cases.
template <class Row> QList<Row> allWith(const Rows<Row> &rows, QString Row::*column, const QString &text)
{
    // Only null takes the other path. A text that is empty but not null is still compared by the
    // database.
    if (!text.isNull())
        return rows.where(column, text).list();
    // A condition on a null text would match nothing, so the rows are all read and sifted here.
    // With the codes "A", null and "B", a null text leaves the second row only. The cost grows
    // with the table, not with the matches.
    QList<Row> found = rows.list();
    found.removeIf([column](const Row &row) { return !(row.*column).isNull(); });
    return found;
}

// Builds on allWith, so a null text finds the first row without a value instead of nothing. This
// differs from the searches by code in BOMasterdataMaterialGroup, which find nothing for an absent
// text.
template <class Row> std::optional<Row> oneWith(const Rows<Row> &rows, QString Row::*column, const QString &text)
{
    // Reads every match though only the first is used, because the null case has to be sifted in
    // memory. Duplicates are no error: the earliest in the list counts.
    const QList<Row> found = allWith(rows, column, text);
    return found.isEmpty() ? std::nullopt : std::optional(found.first());
}

/// Those of the default material group: an operator stays where they are, whatever group they work with.
Rows<MasterdataSite> internalSites()
{
    // This already asks the database, on the calling thread, before the sites themselves are read.
    // The setting is read anew each time, so a change of the default group counts from the next
    // call.
    const auto integration
        = BOMasterdataMaterialGroup::GetCoolstoreIntegrationByMaterialGroup(Settings::DefaultMaterialGroupCode());
    // Without an integration for the default group the id asked for is 0. The condition stays in
    // place, so the answer never widens to the sites of every integration.
    return Rows<MasterdataSite>()
        .where(&MasterdataSite::IsExternal, false)
        .where(&MasterdataSite::CoolstoreIntegrationId, integration ? integration->CoolstoreIntegrationID : 0);
}

// Both kinds of printer groups share one table and are told apart by Source alone, so every reader
// of PrinterGroups here has to pass through this condition.
Rows<PrinterGroups> printerGroupsOf(PrinterGroups::eSource source)
{
    return Rows<PrinterGroups>().where(&PrinterGroups::Source, source);
}

// Takes the list by value, so rows are removed from its own copy and the caller's list stays as it
// was.
QList<MasterdataBrenmoProduce> withoutPlaceholders(QList<MasterdataBrenmoProduce> produces)
{
    // Case does not matter: "N/A" and "n/a" both go. The whole code has to match, so "n/a 1"
    // stays, and so does a code that is empty but not null.
    produces.removeIf([](const auto &produce) { return produce.Code.isNull() || produce.Code.toLower() == "n/a"; });
    return produces;
}
}

// This and the lists up to GetPalletBase set no condition but the group and ask for no order. A
// group without rows gives an empty list, not an error.
QList<MasterdataBrand> BOMasterdataRework::GetBrands(int groupId)
{
    return ofGroup<MasterdataBrand>(groupId).list();
}

QList<MasterdataSubBrand> BOMasterdataRework::GetSubBrands(int groupId)
{
    return ofGroup<MasterdataSubBrand>(groupId).list();
}

QList<MasterdataCustomerLabel> BOMasterdataRework::GetCustomerLabels(int groupId)
{
    return ofGroup<MasterdataCustomerLabel>(groupId).list();
}

QList<MasterdataPackLabel> BOMasterdataRework::GetPackLabels(int groupId)
{
    return ofGroup<MasterdataPackLabel>(groupId).list();
}

QList<MasterdataLabelIndicator> BOMasterdataRework::GetLabelIndicators(int groupId)
{
    return ofGroup<MasterdataLabelIndicator>(groupId).list();
}

QList<MasterdataPackIndicator> BOMasterdataRework::GetPackIndicators(int groupId)
{
    return ofGroup<MasterdataPackIndicator>(groupId).list();
}

QList<MasterdataTrialPackIndicator> BOMasterdataRework::GetTrialPackIndicators(int groupId)
{
    return ofGroup<MasterdataTrialPackIndicator>(groupId).list();
}

QList<MasterdataConditioningIndicator> BOMasterdataRework::GetConditioningIndicators(int groupId)
{
    return ofGroup<MasterdataConditioningIndicator>(groupId).list();
}

QList<MasterdataTemperatureIndicator> BOMasterdataRework::GetTemperatureIndicators(int groupId)
{
    return ofGroup<MasterdataTemperatureIndicator>(groupId).list();
}

QList<MasterdataPlant> BOMasterdataRework::GetRUZPlants(int groupId)
{
    return ofGroup<MasterdataPlant>(groupId).list();
}

QList<MasterdataPackManufacturer> BOMasterdataRework::GetPackManufacturers(int groupId)
{
    return ofGroup<MasterdataPackManufacturer>(groupId).list();
}

QList<MasterdataPackStyle> BOMasterdataRework::GetPackStyles(int groupId)
{
    return ofGroup<MasterdataPackStyle>(groupId).list();
}

QList<MasterdataStackingConfiguration> BOMasterdataRework::GetStackingConfigurations(int groupId)
{
    return ofGroup<MasterdataStackingConfiguration>(groupId).list();
}

QList<MasterdataPalletBase> BOMasterdataRework::GetPalletBase(int groupId)
{
    return ofGroup<MasterdataPalletBase>(groupId).list();
}

QList<MasterdataPalletBase> BOMasterdataRework::GetPalletBases()
{
    // These two are fixed here and not read from the table, so they are there before any download,
    // and emptying the table leaves them. Their ids count only within this list; don't look them
    // up among the rows that GetPalletBase returns.
    return {{.ID = 1, .Code = "E", .Description = "Euro P10"}, {.ID = 2, .Code = "D", .Description = "Coles"}};
}

// Unlike GetBrands, this reads the rows of all material groups, and so do the Async forms up to
// GetPalletBaseAsync. A caller that works with one group has to narrow the list itself.
QCoro::Task<QList<MasterdataBrand>> BOMasterdataRework::GetBrandAsync()
{
    return Rows<MasterdataBrand>().listAsync();
}

QCoro::Task<QList<MasterdataSubBrand>> BOMasterdataRework::GetSubBrandAsync()
{
    return Rows<MasterdataSubBrand>().listAsync();
}

QCoro::Task<QList<MasterdataCustomerLabel>> BOMasterdataRework::GetCustomerLabelAsync()
{
    return Rows<MasterdataCustomerLabel>().listAsync();
}

QCoro::Task<QList<MasterdataPackLabel>> BOMasterdataRework::GetPackLabelAsync()
{
    return Rows<MasterdataPackLabel>().listAsync();
}

QCoro::Task<QList<MasterdataLabelIndicator>> BOMasterdataRework::GetLabellingIndicatorAsync()
{
    return Rows<MasterdataLabelIndicator>().listAsync();
}

QCoro::Task<QList<MasterdataPackIndicator>> BOMasterdataRework::GetPackIndicatorAsync()
{
    return Rows<MasterdataPackIndicator>().listAsync();
}

QCoro::Task<QList<MasterdataTrialPackIndicator>> BOMasterdataRework::GetTrialPackingIndicatorAsync()
{
    return Rows<MasterdataTrialPackIndicator>().listAsync();
}

QCoro::Task<QList<MasterdataPackManufacturer>> BOMasterdataRework::GetPackManufactureAsync()
{
    return Rows<MasterdataPackManufacturer>().listAsync();
}

QCoro::Task<QList<MasterdataPalletBase>> BOMasterdataRework::GetPalletBaseAsync()
{
    return Rows<MasterdataPalletBase>().listAsync();
}

std::optional<MasterdataBrand> BOMasterdataRework::GetBrandByBrandCode(int groupId, const QString &code)
{
    // The group is part of the search because a code may occur in several groups. If the groups 3
    // and 5 both have a brand "A", asking for 5 and "A" gives the one of 5. The searches below
    // down to GetPalletBaseByCode work the same way.
    return oneWith(ofGroup<MasterdataBrand>(groupId), &MasterdataBrand::Code, code);
}

std::optional<MasterdataSubBrand> BOMasterdataRework::GetSubBrandByCode(int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataSubBrand>(groupId), &MasterdataSubBrand::Code, code);
}

std::optional<MasterdataCustomerLabel> BOMasterdataRework::GetCustomerLabelByCode(int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataCustomerLabel>(groupId), &MasterdataCustomerLabel::Code, code);
}

std::optional<MasterdataPackLabel> BOMasterdataRework::GetPackLabelByCode(int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataPackLabel>(groupId), &MasterdataPackLabel::Code, code);
}

std::optional<MasterdataLabelIndicator> BOMasterdataRework::GetLabellingIndicatorByCode(
    int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataLabelIndicator>(groupId), &MasterdataLabelIndicator::Code, code);
}

std::optional<MasterdataPackIndicator> BOMasterdataRework::GetPackIndicatorByCode(int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataPackIndicator>(groupId), &MasterdataPackIndicator::Code, code);
}

std::optional<MasterdataTrialPackIndicator> BOMasterdataRework::GetTrialPackIndicatorByCode(
    int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataTrialPackIndicator>(groupId), &MasterdataTrialPackIndicator::Code, code);
}

std::optional<MasterdataPackManufacturer> BOMasterdataRework::GetPackManufactureByCode(int groupId, const QString &code)
{
    // This table calls its code column PackManufacturerCode, where its neighbours have Code.
    return oneWith(
        ofGroup<MasterdataPackManufacturer>(groupId), &MasterdataPackManufacturer::PackManufacturerCode, code);
}

std::optional<MasterdataPackStyle> BOMasterdataRework::GetPackStyleByCode(int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataPackStyle>(groupId), &MasterdataPackStyle::Code, code);
}

std::optional<MasterdataStackingConfiguration> BOMasterdataRework::GetStackingConfigurationByCode(
    int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataStackingConfiguration>(groupId), &MasterdataStackingConfiguration::Code, code);
}

std::optional<MasterdataPalletBase> BOMasterdataRework::GetPalletBaseByCode(int groupId, const QString &code)
{
    return oneWith(ofGroup<MasterdataPalletBase>(groupId), &MasterdataPalletBase::Code, code);
}

std::optional<MasterdataPackGraphic> BOMasterdataRework::GetPackGraphicByCode(const QString &code)
{
    // No group is asked for, so if two groups share a code, the first row in the table answers.
    return oneWith(Rows<MasterdataPackGraphic>(), &MasterdataPackGraphic::Code, code);
}

QList<MasterdataReworkTeam> BOMasterdataRework::GetReworkTeam(int groupId, const QString &coolstoreCode)
{
    // A null coolstore code does not mean every coolstore: it gives the teams of the group that
    // have no coolstore.
    return allWith(ofGroup<MasterdataReworkTeam>(groupId), &MasterdataReworkTeam::CoolstoreCode, coolstoreCode);
}

std::optional<MasterdataReworkTeam> BOMasterdataRework::GetReworkTeamByCode(const QString &code)
{
    // Searches the teams of all groups and coolstores, so the team found need not be one that
    // GetReworkTeam lists for the current group.
    return oneWith(Rows<MasterdataReworkTeam>(), &MasterdataReworkTeam::Code, code);
}

QList<MasterdataMarketHold> BOMasterdataRework::GetMarketHolds()
{
    return Rows<MasterdataMarketHold>().list();
}

std::optional<MasterdataMarketHold> BOMasterdataRework::GetMarketByCode(const QString &code)
{
    return oneWith(Rows<MasterdataMarketHold>(), &MasterdataMarketHold::Code, code);
}

QList<MasterdataFruitLossCode> BOMasterdataRework::GetFruitLossCode(int groupId)
{
    // The order is added to the query that ofGroup returns, so the database sorts only the rows of
    // this group.
    return ofGroup<MasterdataFruitLossCode>(groupId).orderBy(&MasterdataFruitLossCode::Code).list();
}

QList<MasterdataFruitLossReason> BOMasterdataRework::GetFruitLossReason(int groupId)
{
    // Sorting by category keeps the reasons of one category next to each other; no order is asked
    // for within a category.
    return ofGroup<MasterdataFruitLossReason>(groupId).orderBy(&MasterdataFruitLossReason::Category).list();
}

QList<MasterdataPackTransferReason> BOMasterdataRework::GetPackTransferReason(int groupId)
{
    return ofGroup<MasterdataPackTransferReason>(groupId).orderBy(&MasterdataPackTransferReason::Description).list();
}

QList<MasterdataSite> BOMasterdataRework::GetInternalSites()
{
    return internalSites().list();
}

QCoro::Task<QList<MasterdataSite>> BOMasterdataRework::GetInternalSitesAsync()
{
    // Calling listAsync on internalSites would not be enough: the integration would still be
    // looked up on the caller's thread. Running the whole blocking form in the background moves
    // both queries.
    return inBackground(&GetInternalSites);
}

std::optional<MasterdataSite> BOMasterdataRework::GetInternalSitesByCode(const QString &code)
{
    // The site is looked for only within the default group's integration, so a code that exists
    // elsewhere gives an empty answer.
    return oneWith(internalSites(), &MasterdataSite::Code, code);
}

std::optional<MasterdataSite> BOMasterdataRework::GetInternalSitesByDesc(const QString &description)
{
    // Descriptions need not be unique; the first site in the list counts.
    return oneWith(internalSites(), &MasterdataSite::Description, description);
}

std::optional<MasterdataSite> BOMasterdataRework::GetInternalSitesById(int coolstoreIntegrationId, int materialGroupId)
{
    // Works from the two ids alone. Neither the default material group nor IsExternal plays a
    // part, so the result need not be in GetInternalSites.
    return Rows<MasterdataSite>()
        .where(&MasterdataSite::CoolstoreIntegrationId, coolstoreIntegrationId)
        .where(&MasterdataSite::MaterialGroupId, materialGroupId)
        .first();
}

QCoro::Task<QList<PrinterGroups>> BOMasterdataRework::GetTarselPrinterGroups()
{
    return printerGroupsOf(PrinterGroups::Tarsel).listAsync();
}

QCoro::Task<QList<PrinterGroups>> BOMasterdataRework::GetVireloPrinterGroups()
{
    return printerGroupsOf(PrinterGroups::Virelo).listAsync();
}

std::optional<PrinterGroups> BOMasterdataRework::GetVireloPrinterGroupsByDesc(const QString &description)
{
    // Limited to one source, so a group of the other source with the same description is not
    // found.
    return oneWith(printerGroupsOf(PrinterGroups::Virelo), &PrinterGroups::Description, description);
}

QCoro::Task<QList<MasterdataPrinterGroup>> BOMasterdataRework::GetPrinterGroupsAsync()
{
    // MasterdataPrinterGroup is a different table from the PrinterGroups used above. Rows and ids
    // of the two must not be mixed.
    return Rows<MasterdataPrinterGroup>().listAsync();
}

QList<MasterdataPrinterGroup> BOMasterdataRework::GetPrinterGroupsByCoolstoreCode(const QString &coolstoreCode)
{
    // With a null code these are the groups without a coolstore, not the groups of all coolstores.
    return allWith(Rows<MasterdataPrinterGroup>(), &MasterdataPrinterGroup::CoolstoreCode, coolstoreCode);
}

std::optional<MasterdataPrinterGroup> BOMasterdataRework::GetPrinterGroupsByDesc(const QString &description)
{
    return oneWith(Rows<MasterdataPrinterGroup>(), &MasterdataPrinterGroup::Description, description);
}

QList<MasterdataQCPin> BOMasterdataRework::GetQCPins()
{
    return Rows<MasterdataQCPin>().list();
}

QList<MasterdataSampleTeam> BOMasterdataRework::GetSampleTeams()
{
    return Rows<MasterdataSampleTeam>().list();
}

QList<MasterdataSampleTypeGroup> BOMasterdataRework::GetSampleTypeGroups()
{
    return Rows<MasterdataSampleTypeGroup>().list();
}

QList<MasterdataSampleType> BOMasterdataRework::GetSampleTypes()
{
    return Rows<MasterdataSampleType>().list();
}

QList<MasterdataSampleSize> BOMasterdataRework::GetSampleSizes()
{
    return Rows<MasterdataSampleSize>().list();
}

QList<MasterdataDefectGroup> BOMasterdataRework::GetDefectGroups()
{
    return Rows<MasterdataDefectGroup>().list();
}

QList<MasterdataDefect> BOMasterdataRework::GetDefects()
{
    return Rows<MasterdataDefect>().list();
}

QList<MasterdataDefectToDefectGroup> BOMasterdataRework::GetDefectToDefectGroups()
{
    // The links are handed out as stored, without joining them to the defects or their groups; the
    // caller matches the three lists.
    return Rows<MasterdataDefectToDefectGroup>().list();
}

QList<MasterdataTZFruitLossCode> BOMasterdataRework::GetTZFruitLossCodes()
{
    // Not narrowed to a material group and not sorted, unlike GetFruitLossCode, which reads
    // another table.
    return Rows<MasterdataTZFruitLossCode>().list();
}

QList<MasterdataTZFruitLossReason> BOMasterdataRework::GetTZFruitLossReasons()
{
    return Rows<MasterdataTZFruitLossReason>().list();
}

QList<MasterdataRepackType> BOMasterdataRework::GetRepackTypes()
{
    return Rows<MasterdataRepackType>().list();
}

QList<MasterdataTZMarket> BOMasterdataRework::GetTZMarkets()
{
    return Rows<MasterdataTZMarket>().list();
}

QList<MasterdataTZSampleSize> BOMasterdataRework::GetTZSampleSizes()
{
    return Rows<MasterdataTZSampleSize>().list();
}

QList<MasterdataTZDefectGroup> BOMasterdataRework::GetTZDefects()
{
    return Rows<MasterdataTZDefectGroup>().list();
}

QList<Coolstore> BOMasterdataRework::GetCoolstores()
{
    return Rows<Coolstore>().list();
}

QList<Packhouse> BOMasterdataRework::GetPackhouses()
{
    return Rows<Packhouse>().list();
}

QList<Importer> BOMasterdataRework::GetImporters()
{
    return Rows<Importer>().list();
}

QList<CustomerLabelStyle> BOMasterdataRework::GetCustomerLabelStyles()
{
    return Rows<CustomerLabelStyle>().list();
}

QList<CustomerLabelType> BOMasterdataRework::GetCustomerLabelTypes()
{
    return Rows<CustomerLabelType>().list();
}

QList<ValidPackTypes> BOMasterdataRework::GetValidPackTypes()
{
    return Rows<ValidPackTypes>().list();
}

QList<MasterdataBrenmoCoolstore> BOMasterdataRework::GetBrenmoCoolstores()
{
    return Rows<MasterdataBrenmoCoolstore>().list();
}

QList<MasterdataBrenmoRoom> BOMasterdataRework::GetBrenmoRooms()
{
    return Rows<MasterdataBrenmoRoom>().list();
}

QList<MasterdataBrenmoFacility> BOMasterdataRework::GetBrenmoFacilities()
{
    return Rows<MasterdataBrenmoFacility>().list();
}

QList<MasterdataBrenmoProduce> BOMasterdataRework::GetBrenmoProduces()
{
    // The only one of the four Brenmo lists that is filtered, so it can be shorter than its table.
    // The filter runs after reading, and the order of the rows stays.
    return withoutPlaceholders(Rows<MasterdataBrenmoProduce>().list());
}

QList<MasterdataBinType> BOMasterdataRework::GetBinTypes()
{
    // Rows with the id 0 or less are left out by the database: of the ids 0, 1 and 2, only 1 and 2
    // come back, sorted by description and not by id.
    return Rows<MasterdataBinType>()
        .where(&MasterdataBinType::PalletTypeID, FilterArguments::Is::More, 0)
        .orderBy(&MasterdataBinType::PalletTypeDescription)
        .list();
}
