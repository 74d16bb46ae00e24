#include "core/dialogs/Dialogs.h"
#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "server/clients/MasterdataLocationsClient.h"
#include "settings/SettingsUtils.h"

using LocationsAnswer = wire::MasterdataLocationModel;

namespace
{
/// What a room is told by depends on who asks: the location pages check what it may hold, the pages that list whole
/// systems check its heights.
enum RoomDetail { NoDetail, Inventory, Heights };

Area<LocationsAnswer> locations(RoomDetail detail)
{
    return {{.type = Masterdata::Locations, .refusals = AreaBase::Ignored, .isEmptyWithoutHash = true},
        {
            into<MasterdataLocationRoom>(&LocationsAnswer::LocationRooms,
                [detail](auto &row, const auto &) {
                    row.IsRoomWarm = false;
                    if (detail != Inventory)
                        row.InventoryType = MasterdataLocationRoom::Pallet;
                    if (detail != Heights)
                        row.RoomValidHeight = QString();
                }),
            into<MasterdataLocationRow>(&LocationsAnswer::LocationRows),
        }};
}

const Area<LocationsAnswer> roomsOfSite = locations(Inventory);
const Area<LocationsAnswer> plainRoomsOfSite = locations(NoDetail);
const Area<LocationsAnswer> roomsOfSystem = locations(Heights);

/// An empty code stands for every site.
auto askForRooms(const QString &coolstoreCode, bool tarselOnly)
{
    return [=](const QString &hash) {
        return MasterdataLocationsClient().MasterdataLocationAsync(hash, coolstoreCode, tarselOnly);
    };
}
}

QCoro::Task<> Masterdata::GetLocationsNoUIAsync(QString coolstoreCode)
{
    const bool isInternational = Utils::isBackend(BackendTypeEnum::International);
    return roomsOfSite.download(askForRooms(coolstoreCode, isInternational));
}

QCoro::Task<> Masterdata::GetLocations(QString coolstoreCode)
{
    const BusyMessage busy("Getting Locations Masterdata, please wait...");
    co_await GetLocationsNoUIAsync(coolstoreCode);
}

QCoro::Task<> Masterdata::GetLocationsNoUIAsyncNS(QString coolstoreCode)
{
    return onlyDatabaseFailures(plainRoomsOfSite.download(askForRooms(coolstoreCode, false)));
}

QCoro::Task<> Masterdata::GetTarselLocationsNoUIAsync()
{
    return roomsOfSystem.download(askForRooms("", true));
}

QCoro::Task<> Masterdata::GetVireloLocationsNoUIAsync()
{
    return roomsOfSystem.download(askForRooms("", false));
}
