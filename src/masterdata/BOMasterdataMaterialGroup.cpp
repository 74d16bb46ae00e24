/*
 * Looks up produce, coolstore integrations, sites, holds and printer groups in the device's
 * tables. An integration links a produce code to its sites through its CoolstoreIntegrationID.
 * Sorting by code and the composed description of an integration are done in memory, after the
 * rows are read. Removal takes the area's version along with its rows.
 */
#include "masterdata/BOMasterdataMaterialGroup.h"

#include "masterdata/BOMasterdataVersion.h"
#include "masterdata/tables/MasterdataStorageMethod.h"

#include <QCollator>

template <class Row> static QList<Row> sortedByCode(QList<Row> rows)
{
    // QCollator compares by the rules of the locale, not by character codes as a plain comparison
    // would. Rows with equal codes stay in the order in which they were read.
    std::ranges::stable_sort(rows, QCollator(), &Row::Code);
    return rows;
}

static QList<MasterdataCoolstoreIntegration> described(QList<MasterdataCoolstoreIntegration> integrations)
{
    // Group "KF" with the default site "01" gets "KF - 01". Only the copies in the list change,
    // not the table.
    for (MasterdataCoolstoreIntegration &integration : integrations)
        integration.MaterialGroupDescription = integration.MaterialGroupCode + " - " + integration.DefaultSiteCode;
    return integrations;
}

QString BOMasterdataMaterialGroup::GetProduceCodeByDesc(const QString &desc)
{
    const auto produce = Rows<MasterdataProduce>().where(&MasterdataProduce::ProduceDescription, desc).first();
    // A null string when no produce has this description.
    return produce ? produce->ProduceCode : QString();
}

QList<MasterdataCoolstoreIntegration> BOMasterdataMaterialGroup::GetCoolstoreIntegration()
{
    return described(Rows<MasterdataCoolstoreIntegration>().list());
}

QCoro::Task<QList<MasterdataCoolstoreIntegration>> BOMasterdataMaterialGroup::GetCoolstoreIntegrationAsync()
{
    co_return described(co_await Rows<MasterdataCoolstoreIntegration>().listAsync());
}

QList<MasterdataCoolstoreIntegration> BOMasterdataMaterialGroup::GetCoolstoreIntegrationForProduceCode(
    const QString &produceCode)
{
    // An entry for "All" stands first, with -1 for both ids to tell it from stored rows. The
    // result is therefore never empty. The rows behind it don't pass through described and keep
    // the description that they were read with.
    MasterdataCoolstoreIntegration all;
    all.CoolstoreIntegrationID = all.MaterialGroupID = -1;
    all.MaterialGroupCode = "All";
    return QList{all}
    + Rows<MasterdataCoolstoreIntegration>().where(&MasterdataCoolstoreIntegration::ProduceCode, produceCode).list();
}

QList<MasterdataSite> BOMasterdataMaterialGroup::GetSitesByCoolstoreIntegrationID(
    int coolstoreIntegrationId, int materialGroupId)
{
    return sortedByCode(sitesOf(coolstoreIntegrationId, materialGroupId).list());
}

QList<MasterdataSite> BOMasterdataMaterialGroup::GetSitesByProduceCode(
    const QString &produceCode, std::optional<int> coolstoreIntegrationId)
{
    // The id only narrows the integrations of this produce. One that belongs to another produce
    // gives no sites.
    auto integrations
        = Rows<MasterdataCoolstoreIntegration>().where(&MasterdataCoolstoreIntegration::ProduceCode, produceCode);
    if (coolstoreIntegrationId)
        integrations
            = integrations.where(&MasterdataCoolstoreIntegration::CoolstoreIntegrationID, *coolstoreIntegrationId);
    QList<MasterdataSite> sites;
    // Sites come grouped by integration, without sorting over the whole list, and external ones
    // are left out. Two integration rows with the same CoolstoreIntegrationID would bring their
    // sites twice.
    for (const MasterdataCoolstoreIntegration &integration : integrations.list())
        sites += Rows<MasterdataSite>()
                     .where(&MasterdataSite::CoolstoreIntegrationId, integration.CoolstoreIntegrationID)
                     .where(&MasterdataSite::IsExternal, false)
                     .list();
    return sites;
}

// Null and empty codes differ here: null keeps every site that has a code, "" leaves out those
// whose code is empty. Sites with a null code drop out either way.
Rows<MasterdataSite> BOMasterdataMaterialGroup::without(const QString &siteCode, const Rows<MasterdataSite> &sites)
{
    using Is = Rows<MasterdataSite>::Is;
    // No text is less than the empty one, and a site without a code is neither.
    return siteCode.isNull() ? sites.where(&MasterdataSite::Code, Is::AtLeast, "")
                             : sites.where(&MasterdataSite::Code, Is::Not, siteCode);
}

QList<MasterdataInternalHold> BOMasterdataMaterialGroup::GetInternalHoldsForGrid()
{
    return sortedByCode(Rows<MasterdataInternalHold>().list());
}

std::optional<MasterdataPrinterGroup> BOMasterdataMaterialGroup::GetPrinterGroupByDescription(
    const QString &description)
{
    // IS also holds between two nulls, where = would not. Of several groups with the same
    // description the lowest Id wins: of 4 and 7 it is 4.
    const auto groups = Database::query<MasterdataPrinterGroup>(
        "SELECT * FROM MasterdataPrinterGroup WHERE Description IS ? ORDER BY Id LIMIT 1", description);
    return groups.isEmpty() ? std::nullopt : std::optional(groups.first());
}

QCoro::Task<> BOMasterdataMaterialGroup::RemoveAllMasterdataMasterialGroup()
{
    return DatabaseAsync::write([] {
        Transaction transaction;
        Rows<MasterdataMaterialGroup>().remove();
        Rows<MasterdataProduce>().remove();
        Rows<MasterdataCoolstoreIntegration>().remove();
        Rows<MasterdataSite>().remove();
        Rows<MasterdataPrinterGroup>().remove();
        Rows<MasterdataStorageMethod>().remove();
        // The version goes in the same transaction as the rows, so that no hash is left for data
        // that are gone. Unlike emptyMasterdata, this leaves the versions of other areas alone.
        Rows<MasterdataVersion>()
            .where(&MasterdataVersion::Type, BOMasterdataVersion::nameOf(Masterdata::MaterialGroup))
            .remove();
        transaction.commit();
    });
}
