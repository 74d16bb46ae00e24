/*
 * Keeps the local record of which features the client has and which of them a user may use or has
 * marked as favourite. Names from the server are matched with PermissionTypeEnum and completed
 * with icon and offline flag from a fixed table; DownloadPermissions only returns the result, and
 * the caller hands it to SeedPermissions to be stored. Rows of a single user are found again
 * through rowsOf, which both changing a favourite and deleting rely on. Writes go through
 * DatabaseAsync::write, reads through listAsync.
 */
#include "server/session/BOAppPermission.h"

#include "database/Rows.h"
#include "settings/Settings.h"

#include <QMetaEnum>

#include <algorithm>

namespace
{
using Permission = PermissionTypeEnum;

// The type is held as an int so that it compares directly with the number that QMetaEnum gives.
// The icon is a pointer to a literal, which lets the table be constexpr.
struct PermissionType {
    int type;
    const char *icon;
    bool canBeUsedOffline;
};
// Names for the last column of the table, where a bare true or false would be hard to read.
constexpr bool online = false;
constexpr bool offline = true;

// Looked up by type, so the order doesn't matter, but of two entries with the same type only the
// first would be found. A new permission needs an entry here, or it gets the fallback in
// permissionType. Icons are shared, so an icon doesn't identify a permission.
constexpr PermissionType permissionTypes[] = {
    {Permission::Enquiry, "search_colour.png", online},
    {Permission::Locations, "forklift_colour.png", offline},
    {Permission::BinTransfer, "bintransfer_colour.png", online},
    {Permission::BinReceipts, "truck_colour.png", offline},
    {Permission::IndividualTimesheets, "list_colour.png", offline},
    {Permission::PrintOnline, "print_colour.png", online},
    {Permission::ViewOnline, "viewonline_colour.png", online},
    {Permission::GrowScanBins, "scan_colour.png", offline},
    {Permission::TeamTimesheets, "clipboard_colour.png", offline},
    {Permission::PalletTransferIn, "pallettransferin_colour.png", online},
    {Permission::PalletTransferOut, "pallettransferout_colour.png", online},
    {Permission::PalletValidation, "palletvalidation_colour.png", online},
    {Permission::Loadouts, "preload_colour.png", online},
    {Permission::LoadoutValidation, "ship_colour.png", online},
    {Permission::PalletTemperature, "temperature_colour.png", offline},
    {Permission::RoomMap, "navigationdevice_colour.png", online},
    {Permission::FruitSampling, "apple_colour.png", offline},
    {Permission::PrintRequest, "print_colour.png", online},
    {Permission::Palletisation, "palletadd_colour.png", online},
    {Permission::RadIdarIn, "scanin_colour.png", online},
    {Permission::RadIdarOut, "scanout_colour.png", online},
    {Permission::RadIdarQuerry, "search_colour.png", online},
    {Permission::RadIdarMoveSleeve, "movesleeve_colour.png", online},
    {Permission::DiZide, "pallethicube_colour.png", online},
    {Permission::DeCube, "palletdecube_colour.png", online},
    {Permission::PalletConsolidation, "palletisation_colour.png", online},
    {Permission::ChangePackType, "Assets/icon_palletchangepack_colour.png", online},
    {Permission::HiTag, "hitag_colour.png", online},
    {Permission::Events, "calendar_colour.png", offline},
    {Permission::ConditionCheck, "clipboard_colour.png", online},
    {Permission::FQSampling, "quality_colour.png", online},
    {Permission::RollingRepack, "palletreuse_colour.png", online},
    {Permission::DonorRepack, "palletadd_colour.png", online},
    {Permission::AssignPalletsToContainer, "assignpallet_colour.png", online},
    {Permission::FruitLoss, "palletremove_colour.png", online},
    {Permission::PrintCustomerLabels, "print_colour.png", online},
    {Permission::BinTip, "bintip_colour.png", online},
    {Permission::MissionRequest, "missionrequest_colour.png", online},
    {Permission::PackTransfer, "pack_transfer.png", online},
    {Permission::RadIdarBinLocation, "forklift_colour.png", online},
    {Permission::BinAudit, "binaudit_colour.png", online},
    {Permission::BinPrintCardsOnOrchard, "bincardprinting_colour.png", online},
    {Permission::RadidarPrinting, "print_colour.png", online},
    {Permission::BinEnquiry, "binenquiry_colour.png", online},
    {Permission::BinReceiptSummaryReport, "clipboard_colour.png", online},
    {Permission::CreatePalletBase, "createpalletbase_colour.png", online},
    {Permission::PreprintedBinReceipt, "store_colour.png", offline},
    {Permission::Orders, "orders.png", offline},
    {Permission::HarvestEvents, "apple_colour.png", online},
    {Permission::PrintApplesBinCards, "list_colour.png", offline},
    {Permission::ApplesBinSubmissions, "truck_colour.png", offline},
    {Permission::RuvenPalletEnquiry, "search_colour.png", online},
    {Permission::RuvenPackEnquiry, "search_colour.png", online},
    {Permission::Dispatch, "orders.png", online},
    {Permission::BinFill, "binfill_colour.png", online},
    {Permission::Receipts, "pallettransferin_Colourbox.png", offline},
    {Permission::SupplierReceipts, "pallettransferin_Colourbox.png", offline},
    {Permission::TransferReceipts, "bintransfer_colourt.png", offline},
    {Permission::PackagingMaterialReceipt, "icon_pack_48px_colour.png", offline},
    {Permission::PackMaintenance, "packmaintenance.png", online},
    {Permission::DynamicOrderAllocateAndDispatch, "preload_colour.png", online},
    {Permission::BrenmoReceiptsTransfers, "truck_colour.png", online},
    {Permission::BrenmoLocationsBufferReturn, "forklift_colour.png", online},
    {Permission::ConfirmedOrders, "preload_colour.png", online},
    {Permission::MovePacks, "pack_transfer.png", online},
    {Permission::TruckLoad, "truck_colour.png", online},
    {Permission::IndustryPIPSChecklist, "cross_colour.png", online},
    {Permission::PalletInternalHolds, "list_colour.png", online},
    {Permission::InternationalLoadouts, "truck_colour.png", online},
    {Permission::MultiGrowerCustomEnvelope, "preload_colour.png", online},
};

// Returning a reference is fine because both the table and the fallback live as long as the
// program.
const PermissionType &permissionType(int type)
{
    // Stands in for types without an entry: a cross as icon, and no use offline. Its own type is
    // None and not the one asked for, so callers must go on using their own number.
    static constexpr PermissionType unknown{Permission::None, "cross_colour.png", online};
    const auto found = std::ranges::find(permissionTypes, type, &PermissionType::type);
    return found == std::end(permissionTypes) ? unknown : *found;
}

/// The server's list may name what this version doesn't know, and name one thing twice.
QList<AppPermission> knownPermissions(const QList<wire::PermissionTypeModel> &received)
{
    const QMetaEnum types = QMetaEnum::fromType<PermissionTypeEnum::Value>();
    QList<AppPermission> permissions;
    for (const wire::PermissionTypeModel &entry : received) {
        bool isKnown = false;
        // The key has to match the enumerator's spelling and case exactly. For an unknown key the
        // result is -1, but the flag is what decides, since -1 could also be a real value.
        const int number = types.keyToValue(entry.PermissionValue.toUtf8().constData(), &isKnown);
        // Only entries kept so far are counted, so the first of two equal ones wins: from Enquiry,
        // an unknown name and Enquiry again, one row remains. The number is the key of
        // AppPermission, so it must not occur twice when the list is inserted.
        if (!isKnown || std::ranges::count(permissions, number, &AppPermission::AppPermisssionId))
            continue;
        // The reference is good only until the list grows again, so the row is filled within this
        // pass.
        AppPermission &permission = permissions.emplaceBack();
        permission.AppPermisssionId = number;
        permission.AppPermisssionName = entry.PermissionValue;
        // Offline use and icon come from the client's own table; the received entry gives just the
        // name and the description.
        permission.CanBeUsedOffline = permissionType(number).canBeUsedOffline;
        permission.Description = entry.PermissionDescription;
        permission.IconSource = QString::fromLatin1(permissionType(number).icon);
    }
    return permissions;
}

// All seven columns have to match, so the same permission in another season, facility or module is
// a different row. Season and facility default to -1 in the table, so an assessment without them
// must carry -1 to find such rows. The module is read from the settings at the time of the call.
Rows<AppUserAppPermission> rowsOf(int userId, int permissionId, const BOAppPermission::Assessment &assessment)
{
    return Rows<AppUserAppPermission>()
        .where(&AppUserAppPermission::AppUserId, userId)
        .where(&AppUserAppPermission::AppPermissionId, permissionId)
        .where(&AppUserAppPermission::AssessmentTypeId, assessment.TypeId)
        .where(&AppUserAppPermission::AssessmentTypeGroupId, assessment.TypeGroupId)
        .where(&AppUserAppPermission::SeasonId, assessment.SeasonId)
        .where(&AppUserAppPermission::FacilityId, assessment.FacilityId)
        .where(&AppUserAppPermission::Module, Settings::Module());
}
}

// The client is taken by value, so the coroutine keeps its own copy while it waits for the answer.
QCoro::Task<QList<AppPermission>> BOAppPermission::DownloadPermissions(AppSettingsClient client)
{
    try {
        co_return knownPermissions(co_await client.GetPermissionListAsync());
    } catch (const ApiException &refusal) {
        // HTTP 503 means that the service is unavailable, which gets a message an operator can act
        // on.
        if (refusal.StatusCode == 503)
            throw Exception("Server is not available! Please make the server is up and running or use the App offline");
        // A bare throw passes on the same exception with its type and status, so callers can still
        // react to other refusals.
        throw;
    }
}

// Replaces the whole table, so an empty list leaves no permissions behind.
QCoro::Task<> BOAppPermission::SeedPermissions(QList<AppPermission> permissions)
{
    // The list is captured by value because the work may run after this function has returned.
    return DatabaseAsync::write([permissions]() mutable {
        // Commit is reached only when both removal and insertion went through, so a failure in
        // between doesn't commit an emptied table.
        Transaction transaction;
        Rows<AppPermission>().remove();
        Database::insertAll(permissions);
        transaction.commit();
    });
}

// Types without an entry in the table get the cross instead of an empty path.
QString BOAppPermission::GetImageSourcePath(PermissionTypeEnum::Value permission)
{
    return QString::fromLatin1(permissionType(permission).icon);
}

// Returns favourites and other rows alike and doesn't look at DeletedDateTime, so any such choice
// is up to the caller. No order is asked for either.
QCoro::Task<QList<AppUserAppPermission>> BOAppPermission::GetPermissionByUserIdAndModuleAsync(
    int userId, QString module)
{
    return Rows<AppUserAppPermission>()
        .where(&AppUserAppPermission::AppUserId, userId)
        .where(&AppUserAppPermission::Module, module)
        .listAsync();
}

// The backend is compared with the Module column.
QCoro::Task<QList<AppUserAccessRights>> BOAppPermission::GetAccessRightsByUserIdAndBackend(int userId, QString backend)
{
    return Rows<AppUserAccessRights>()
        .where(&AppUserAccessRights::AppUserId, userId)
        .where(&AppUserAccessRights::Module, backend)
        .listAsync();
}

// Updates the matching row or inserts one if there is none, so the caller needn't know whether the
// permission was stored before.
QCoro::Task<> BOAppPermission::UpdateFavouritePermissionAsync(
    int userId, int permissionId, bool isFavourite, Assessment assessment)
{
    // Query and module are both made here, before the work is handed over, so a later change of
    // module in the settings can't make the search and the new row disagree.
    return DatabaseAsync::write([=, rows = rowsOf(userId, permissionId, assessment), module = Settings::Module()] {
        const std::optional<AppUserAppPermission> stored = rows.first();
        AppUserAppPermission row = stored.value_or(AppUserAppPermission());
        row.IsFavourite = isFavourite;
        // Clearing IsSynced and RowVersion marks the row as changed on this device.
        row.IsSynced = false;
        row.RowVersion = 0;
        // Set for stored rows as well, so it tells the time of the last change and not of the
        // first insertion.
        row.CreatedDateTime = DateTime::now();
        // A stored row already has its key and the columns that rowsOf matched, so only the values
        // above differ.
        if (stored) {
            Database::update(row);
            return;
        }
        // These have to be the same columns that rowsOf filters by. If one were left out, the next
        // call could miss this row and insert a second one.
        row.AppUserId = userId;
        row.AppPermissionId = permissionId;
        row.AssessmentTypeId = assessment.TypeId;
        row.AssessmentTypeGroupId = assessment.TypeGroupId;
        row.SeasonId = assessment.SeasonId;
        row.FacilityId = assessment.FacilityId;
        row.Module = module;
        Database::insert(row);
    });
}

// Takes the row out of the table instead of setting its DeletedDateTime. If nothing matches,
// nothing happens; if several rows match, only the first goes.
QCoro::Task<> BOAppPermission::DeletePermissionAsync(int userId, int permissionId, Assessment assessment)
{
    return DatabaseAsync::write([rows = rowsOf(userId, permissionId, assessment)] {
        if (const std::optional<AppUserAppPermission> row = rows.first())
            Database::remove(*row);
    });
}
