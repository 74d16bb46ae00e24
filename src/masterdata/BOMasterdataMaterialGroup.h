#pragma once

#include "database/Rows.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataInternalHold.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "masterdata/tables/MasterdataSite.h"

/// Finds material groups and what hangs on them: produces, coolstore integrations, sites, rooms, holds and printers.
/// Codes are compared exactly. Where several rows match, the one that was downloaded first counts, and lists come in
/// the order of the download; an absent text matches nothing. Both unless it says otherwise.
///
/// Pages await the forms that end in Async; the others keep their thread for the time of the question.
class BOMasterdataMaterialGroup
{
    template <class T> using List = QCoro::Task<QList<T>>;
    template <class T> using One = QCoro::Task<std::optional<T>>;

public:
    // Material groups
    static QList<MasterdataMaterialGroup> GetMaterialGroup() { return Rows<MasterdataMaterialGroup>().list(); }
    static List<MasterdataMaterialGroup> GetMaterialGroupAsync() { return Rows<MasterdataMaterialGroup>().listAsync(); }
    static std::optional<MasterdataMaterialGroup> GetMaterialGroupById(int id) { return groupById(id).first(); }
    static One<MasterdataMaterialGroup> GetMaterialGroupByIdAsync(int id) { return groupById(id).firstAsync(); }
    static std::optional<MasterdataMaterialGroup> GetMaterialGroupByCode(const QString &code)
    {
        return groupByCode(code).first();
    }
    static One<MasterdataMaterialGroup> GetMaterialGroupByCodeAsync(const QString &code)
    {
        return groupByCode(code).firstAsync();
    }

    // Produces
    static QList<MasterdataProduce> GetProduce() { return Rows<MasterdataProduce>().list(); }
    static List<MasterdataProduce> GetProduceAsync() { return Rows<MasterdataProduce>().listAsync(); }
    static std::optional<MasterdataProduce> GetProduceById(int id)
    {
        return Rows<MasterdataProduce>().where(&MasterdataProduce::ProduceID, id).first();
    }
    static std::optional<MasterdataProduce> GetProduceByCode(const QString &code)
    {
        return produceByCode(code).first();
    }
    static One<MasterdataProduce> GetProduceByCodeAsync(const QString &code)
    {
        return produceByCode(code).firstAsync();
    }
    /// Absent when no produce is described like this.
    static QString GetProduceCodeByDesc(const QString &desc);

    // Coolstore integrations: material groups with the coolstore that keeps them
    /// Described by material group and default site.
    static QList<MasterdataCoolstoreIntegration> GetCoolstoreIntegration();
    static List<MasterdataCoolstoreIntegration> GetCoolstoreIntegrationAsync();
    static std::optional<MasterdataCoolstoreIntegration> GetCoolstoreIntegrationById(int coolstoreIntegrationId)
    {
        return Rows<MasterdataCoolstoreIntegration>()
            .where(&MasterdataCoolstoreIntegration::CoolstoreIntegrationID, coolstoreIntegrationId)
            .first();
    }
    static std::optional<MasterdataCoolstoreIntegration> GetCoolstoreIntegrationByMaterialGroupId(int materialGroupId)
    {
        return Rows<MasterdataCoolstoreIntegration>()
            .where(&MasterdataCoolstoreIntegration::MaterialGroupID, materialGroupId)
            .first();
    }
    static std::optional<MasterdataCoolstoreIntegration> GetCoolstoreIntegrationByMaterialGroup(const QString &code)
    {
        return integrationByGroup(code).first();
    }
    static One<MasterdataCoolstoreIntegration> GetCoolstoreIntegrationByMaterialGroupAsync(const QString &code)
    {
        return integrationByGroup(code).firstAsync();
    }
    /// Those of the produce, behind one that stands for all.
    static QList<MasterdataCoolstoreIntegration> GetCoolstoreIntegrationForProduceCode(const QString &produceCode);

    // Sites
    static QList<MasterdataSite> GetSites() { return Rows<MasterdataSite>().list(); }
    static List<MasterdataSite> GetSitesAsync() { return Rows<MasterdataSite>().listAsync(); }
    static std::optional<MasterdataSite> GetSitesBySiteCode(const QString &code) { return siteByCode(code).first(); }
    static One<MasterdataSite> GetSitesBySiteCodeAsync(const QString &code) { return siteByCode(code).firstAsync(); }
    /// By code, as an operator sorts them.
    static QList<MasterdataSite> GetSitesByCoolstoreIntegrationID(int coolstoreIntegrationId, int materialGroupId);
    /// By code, capitals first.
    static List<MasterdataSite> GetSitesByCoolstoreIntegrationIDAsync(int coolstoreIntegrationId, int materialGroupId)
    {
        return sitesOf(coolstoreIntegrationId, materialGroupId).orderBy(&MasterdataSite::Code).listAsync();
    }
    static QList<MasterdataSite> GetSitesByCoolstoreIntegrationID(
        int coolstoreIntegrationId, int materialGroupId, bool isExternal)
    {
        return sitesOf(coolstoreIntegrationId, materialGroupId, isExternal).list();
    }
    static List<MasterdataSite> GetSitesByCoolstoreIntegrationIDAsync(
        int coolstoreIntegrationId, int materialGroupId, bool isExternal)
    {
        return sitesOf(coolstoreIntegrationId, materialGroupId, isExternal).listAsync();
    }
    /// Without the site that something comes from. Every site with a code when that is absent.
    static QList<MasterdataSite> GetSitesByCoolstoreIntegrationIDExSource(
        int coolstoreIntegrationId, int materialGroupId, bool isExternal, const QString &sourceSiteCode)
    {
        return without(sourceSiteCode, sitesOf(coolstoreIntegrationId, materialGroupId, isExternal)).list();
    }
    static List<MasterdataSite> GetSitesByCoolstoreIntegrationIDExSourceAsync(
        int coolstoreIntegrationId, int materialGroupId, bool isExternal, const QString &sourceSiteCode)
    {
        return without(sourceSiteCode, sitesOf(coolstoreIntegrationId, materialGroupId, isExternal)).listAsync();
    }
    /// The internal sites of every integration of the produce, or of one. A site of several integrations comes several
    /// times; see SiteComparer.
    static QList<MasterdataSite> GetSitesByProduceCode(
        const QString &produceCode, std::optional<int> coolstoreIntegrationId = {});

    /// Sites with one code are the same site.
    struct SiteComparer {
        static bool Equals(const MasterdataSite &x, const MasterdataSite &y) { return x.Code == y.Code; }
        static size_t GetHashCode(const MasterdataSite &site) { return qHash(site.Code); }
    };

    // Rooms and holds
    /// The room itself.
    static std::optional<MasterdataLocationRoom> GetRoomId(int roomId)
    {
        return Rows<MasterdataLocationRoom>().where(&MasterdataLocationRoom::RoomID, roomId).first();
    }
    /// By code, as an operator sorts them.
    static QList<MasterdataInternalHold> GetInternalHoldsForGrid();

    // Printer groups, by the device's own id
    static QList<MasterdataPrinterGroup> GetAllPrinterGroup() { return Rows<MasterdataPrinterGroup>().list(); }
    static List<MasterdataPrinterGroup> GetAllPrinterGroupAsync() { return Rows<MasterdataPrinterGroup>().listAsync(); }
    static std::optional<MasterdataPrinterGroup> GetPrinterGroup(int id) { return printerGroup(id).first(); }
    static One<MasterdataPrinterGroup> GetPrinterGroupAsync(int id) { return printerGroup(id).firstAsync(); }
    /// An absent text finds a group without a description.
    static std::optional<MasterdataPrinterGroup> GetPrinterGroupByDescription(const QString &description);
    static std::optional<MasterdataPrinterGroup> GetSelectedPrinterGroup() { return selectedPrinterGroup().first(); }
    static One<MasterdataPrinterGroup> GetSelectedPrinterGroupAsync() { return selectedPrinterGroup().firstAsync(); }

    // Single rows of any table. Answer how many there were.
    template <class T> static QCoro::Task<int> Add(T model)
    {
        return DatabaseAsync::write([=] { return insert(model); });
    }
    template <class T> static QCoro::Task<int> UpdateAsync(T model) { return DatabaseAsync::update(model); }
    template <class T> static int Update(const T &model) { return Database::update(model); }
    template <class T> static QCoro::Task<int> Remove(T model) { return DatabaseAsync::remove(model); }

    /// Empties what the download of the material groups fills. The next one brings it again.
    static QCoro::Task<> RemoveAllMasterdataMasterialGroup();

private:
    static Rows<MasterdataMaterialGroup> groupById(int id)
    {
        return Rows<MasterdataMaterialGroup>().where(&MasterdataMaterialGroup::MaterialGroupID, id);
    }
    static Rows<MasterdataMaterialGroup> groupByCode(const QString &code)
    {
        return Rows<MasterdataMaterialGroup>().where(&MasterdataMaterialGroup::MaterialGroupCode, code);
    }
    static Rows<MasterdataProduce> produceByCode(const QString &code)
    {
        return Rows<MasterdataProduce>().where(&MasterdataProduce::ProduceCode, code);
    }
    static Rows<MasterdataCoolstoreIntegration> integrationByGroup(const QString &code)
    {
        return Rows<MasterdataCoolstoreIntegration>().where(&MasterdataCoolstoreIntegration::MaterialGroupCode, code);
    }
    static Rows<MasterdataSite> siteByCode(const QString &code)
    {
        return Rows<MasterdataSite>().where(&MasterdataSite::Code, code);
    }
    static Rows<MasterdataSite> sitesOf(int coolstoreIntegrationId, int materialGroupId)
    {
        return Rows<MasterdataSite>()
            .where(&MasterdataSite::CoolstoreIntegrationId, coolstoreIntegrationId)
            .where(&MasterdataSite::MaterialGroupId, materialGroupId);
    }
    static Rows<MasterdataSite> sitesOf(int coolstoreIntegrationId, int materialGroupId, bool isExternal)
    {
        return sitesOf(coolstoreIntegrationId, materialGroupId).where(&MasterdataSite::IsExternal, isExternal);
    }
    static Rows<MasterdataSite> without(const QString &siteCode, const Rows<MasterdataSite> &sites);
    static Rows<MasterdataPrinterGroup> printerGroup(int id)
    {
        return Rows<MasterdataPrinterGroup>().where(&MasterdataPrinterGroup::Id, id);
    }
    static Rows<MasterdataPrinterGroup> selectedPrinterGroup()
    {
        return Rows<MasterdataPrinterGroup>().where(&MasterdataPrinterGroup::IsSelected, true);
    }
    template <class T> static int insert(T model)
    {
        Database::insert(model);
        return 1;
    }
};
