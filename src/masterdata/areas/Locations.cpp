/*
 * Downloads the rooms and rows of one site, or of all sites when the code is empty, and keeps
 * those of other sites beside them. The public methods differ in the site, the flag tarselOnly and
 * what is shown; they all end in download. That first empties the stored hash if the rooms at hand
 * belong to another site, then builds an area for the site and lets it fetch and store.
 */
#include "core/dialogs/Dialogs.h"
#include "database/Rows.h"
#include "masterdata/Area.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "server/clients/MasterdataLocationsClient.h"
#include "settings/SettingsUtils.h"

#include <QSet>

using LocationsAnswer = wire::MasterdataLocationModel;

namespace
{
/// The rooms of other sites stay behind the new ones: who works there next may have no server then.
void keepOtherSites(const LocationsAnswer &answer, const QString &coolstoreCode, TableReplacement &replacement)
{
    QSet<int> known;
    for (const auto &room : answer.LocationRooms)
        known << room.RoomID;
    QSet<int> kept;
    for (const auto &room : Rows<MasterdataLocationRoom>().list()) {
        // Rooms without a site came with a download for all sites and are dropped. So are rooms
        // that the answer brings again, lest they stand twice. With rooms 1 of A and 2 and 3 of B
        // stored, an answer for A with rooms 1 and 3 keeps room 2 alone.
        if (room.SiteCode.isEmpty() || room.SiteCode == coolstoreCode || known.contains(room.RoomID))
            continue;
        kept << room.RoomID;
        replacement.add(room);
    }
    // The old tables are still read here, so this relies on the replacement not having emptied
    // them yet.
    for (const auto &row : Rows<MasterdataLocationRow>().list())
        if (kept.contains(row.RoomID))
            replacement.add(row);
}

Area<LocationsAnswer> locations(const QString &coolstoreCode)
{
    return {{.type = Masterdata::Locations, .refusals = AreaBase::Ignored, .isEmptyWithoutHash = true},
        {
            into<MasterdataLocationRoom>(&LocationsAnswer::LocationRooms,
                [coolstoreCode](auto &row, const auto &) {
                    row.SiteCode = coolstoreCode;
                    row.IsRoomWarm = false;
                }),
            into<MasterdataLocationRow>(&LocationsAnswer::LocationRows),
            [coolstoreCode](const LocationsAnswer &answer, TableReplacement &replacement) {
                if (!coolstoreCode.isEmpty())
                    keepOtherSites(answer, coolstoreCode, replacement);
            },
        }};
}

/// Rooms say whose they are, so another site's are downloaded whole even if the server calls them unchanged.
void forgetHashUnlessOf(const QString &coolstoreCode)
{
    // One room is enough: new rooms are stored ahead of the kept ones, so the first tells which
    // site was downloaded last. With no room stored, the hash stays as it is.
    const auto room = Rows<MasterdataLocationRoom>().first();
    if (room && room->SiteCode != coolstoreCode)
        Rows<MasterdataVersion>()
            .where(&MasterdataVersion::Type, BOMasterdataVersion::nameOf(Masterdata::Locations))
            .set(&MasterdataVersion::Hash, "");
}

/// An empty code stands for every site.
QCoro::Task<> download(QString coolstoreCode, bool tarselOnly)
{
    // Must be finished before the area starts, as the area passes the stored hash to the request.
    co_await DatabaseAsync::write([coolstoreCode] { forgetHashUnlessOf(coolstoreCode); });
    // Held by the coroutine until the download ends, since the area depends on the site and cannot
    // be static like the others.
    const Area<LocationsAnswer> area = locations(coolstoreCode);
    co_await area.download([=](const QString &hash, auto limit) {
        return MasterdataLocationsClient(limit).MasterdataLocationAsync(hash, coolstoreCode, tarselOnly);
    });
}
}

QCoro::Task<> Masterdata::GetLocationsNoUIAsync(QString coolstoreCode)
{
    return download(coolstoreCode, Utils::isBackend(BackendTypeEnum::International));
}

QCoro::Task<> Masterdata::GetLocations(QString coolstoreCode)
{
    const BusyMessage busy("Getting Locations Masterdata, please wait...");
    co_await GetLocationsNoUIAsync(coolstoreCode);
}

QCoro::Task<> Masterdata::GetLocationsNoUIAsyncNS(QString coolstoreCode)
{
    return onlyDatabaseFailures(download(coolstoreCode, false));
}

QCoro::Task<> Masterdata::GetTarselLocationsNoUIAsync()
{
    // Without a site, nothing of the old rooms is kept and the new ones are stored with an empty
    // site code.
    return download("", true);
}

QCoro::Task<> Masterdata::GetVireloLocationsNoUIAsync()
{
    return download("", false);
}
