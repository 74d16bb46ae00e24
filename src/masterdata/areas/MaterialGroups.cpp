/*
 * Downloads the material groups together with produce, coolstore integrations, sites, printer
 * groups and storage methods. The forms with a message or with progress await the NoUI form, which
 * does the work. Printer groups have a filling of their own because their table also holds the
 * groups that were downloaded for single sites.
 */
#include "core/dialogs/Dialogs.h"
#include "database/Rows.h"
#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "masterdata/tables/MasterdataSite.h"
#include "masterdata/tables/MasterdataStorageMethod.h"
#include "server/clients/MasterdataMaterialGroupClient.h"

using MaterialGroupsAnswer = wire::MasterdataMaterialGroupModel;

/// The packhouse's own. Those of the sites come site by site, and stay.
static void fillPrinterGroups(const MaterialGroupsAnswer &answer, TableReplacement &replacement)
{
    QList<MasterdataPrinterGroup> rows;
    for (const auto &group : present(answer, &MaterialGroupsAnswer::PrinterGroups, "MasterdataPrinterGroup"))
        rows << copyRecord<MasterdataPrinterGroup>(group);
    // The lambda owns its copy of the rows, so it no longer needs the answer when the replacement
    // runs it.
    replacement.also([rows]() mutable {
        // Groups of a site carry its coolstore code and are spared. Deleting comes first, or the
        // new groups without a code would be deleted as well.
        Database::execute("DELETE FROM MasterdataPrinterGroup WHERE CoolstoreCode IS NULL", {});
        Database::insertAll(rows);
    });
}

static const Area<MaterialGroupsAnswer> materialGroups(
    {.type = Masterdata::MaterialGroup, .heading = "MaterialGroup Masterdata"},
    {
        into<MasterdataMaterialGroup>(&MaterialGroupsAnswer::MaterialGroups,
            // Pages preselect a room, but never a row.
            [](auto &row, const auto &) { row.LocationRowID = 0; }),
        into<MasterdataProduce>(&MaterialGroupsAnswer::Produces),
        into<MasterdataCoolstoreIntegration>(&MaterialGroupsAnswer::CoolstoreIntegrations),
        into<MasterdataSite>(
            &MaterialGroupsAnswer::Sites, [](auto &row, const auto &site) { row.Code = site.SiteCode; }),
        &fillPrinterGroups,
        into<MasterdataStorageMethod>(&MaterialGroupsAnswer::StorageMethods),
    });

QCoro::Task<> Masterdata::GetMaterialGroupMasterDataNoUI()
{
    return materialGroups.download(&MasterdataMaterialGroupClient::MasterdataMaterialGroupsAsync);
}

QCoro::Task<> Masterdata::GetMaterialGroupMasterdata()
{
    const BusyMessage busy("Getting Material Group Masterdata, please wait...");
    co_await GetMaterialGroupMasterDataNoUI();
}

QCoro::Task<> Masterdata::GetMaterialGroupMasterdataWithProgress(std::shared_ptr<BusyMessage> progress)
{
    // Callers may pass no progress. When they do pass one, the coroutine holds the pointer until
    // the download has ended, so the message stays at least that long.
    if (progress)
        progress->setText("Getting Material Group Masterdata,\r\nPlease wait...");
    co_await GetMaterialGroupMasterDataNoUI();
}
