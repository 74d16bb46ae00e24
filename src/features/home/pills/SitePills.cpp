/*
 * Offers the sites and the printer groups of the chosen site, and keeps both choices in the
 * settings. BindSite works from tables on the device, while a change of site first downloads what
 * belongs to the site and then binds the printer groups again. Both ways store the site before
 * BindPrinterGroup runs, because that reads the site's code from the settings.
 */
#include "features/home/pills/SitePills.h"

#include "core/async/Async.h"
#include "core/dialogs/Dialogs.h"
#include "database/Rows.h"
#include "device/DeviceState.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/BOMasterdataVersion.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "masterdata/tables/MasterdataSite.h"
#include "settings/Settings.h"

#include <algorithm>

using Item = std::shared_ptr<LookupModelBase>;

static QCoro::Task<bool> hasRoomsOf(QString siteCode)
{
    const QStringList codes{siteCode, ""}; // those of every site have none
    if (co_await Rows<MasterdataLocationRoom>().whereIn(&MasterdataLocationRoom::SiteCode, codes).countAsync() > 0)
        co_return true;
    // A site may have none.
    const auto version = co_await BOMasterdataVersion::GetMasterdataVersionByType(Masterdata::Locations);
    // With no rooms in the table, a stored hash is taken as the sign that the locations were
    // loaded and there are none.
    co_return !version.Hash.isEmpty();
}

// Stores the description, by which BindPrinterGroup finds the group again. A null group empties
// the setting.
void SitePills::setSelectedPrinterGroup(LookupModelBase *group)
{
    m_selectedPrinterGroup = group;
    Settings::setStickyPrinterGroup(group ? group->getDescription() : QString());
    Q_EMIT changedSelectedPrinterGroup();
}

QCoro::Task<> SitePills::BindSite()
{
    const QList<MasterdataSite> sites = co_await BOMasterdataRework::GetInternalSitesAsync();
    QList<Item> items;
    // Keys count from 1: the list is still empty when the first site is added.
    for (const MasterdataSite &site : sites)
        items << std::make_shared<LookupModelBase>(int(items.size()) + 1, site.Code, site.getCodeWithDesc());
    const auto last = std::ranges::find_if(
        items, [](const Item &item) { return item->getCode() == Settings::StickyInternalSite(); });
    LookupModelBase *selected = last != items.end() ? last->get() : items.isEmpty() ? nullptr : items.first().get();
    if (selected)
        selected->setIsSelected(true);
    m_SiteCollection.replaceRange(items);
    setSelectedSite(selected);
    // If the stored site is no longer in the list, the first one replaces it here. With no sites
    // at all the setting stays as it was.
    if (selected)
        Settings::setStickyInternalSite(selected->getCode());
    co_await BindPrinterGroup();
}

QCoro::Task<> SitePills::OnSiteSelectionChange()
{
    if (!m_SelectedSite)
        co_return;
    // Copied before the waits below, during which the selection may change.
    const QString code = m_SelectedSite->getCode();
    Settings::setStickyInternalSite(code);
    Settings::setStickyRoomMapSiteCode(""); // the map begins with this one, too
    // The error is held back so that the groups are bound and the rooms checked even after a
    // failed download; it is thrown on at the end.
    const Thrown error = co_await errorOf(download(code));
    co_await BindPrinterGroup(); // or labels would go to the printers of the site before
    if (!co_await hasRoomsOf(code))
        Dialogs::instance().showError(
            QString("The rooms of %1 could not be loaded. The next page that needs them tries again.").arg(code),
            "Site");
    if (error)
        std::rethrow_exception(error);
}

QCoro::Task<> SitePills::download(QString siteCode)
{
    // Being offline is no error here: the caller goes on with the tables as they are.
    if (!DeviceState::instance().isInternetAvailable())
        co_return;
    // A failure with the printer groups doesn't keep the locations from loading. If both fail, the
    // error of the locations is the one that gets out.
    const Thrown error = co_await errorOf(Masterdata::GetPrinterGroupsByCoolstoreCode(siteCode));
    co_await DownloadLocation(siteCode);
    if (error)
        std::rethrow_exception(error);
}

QCoro::Task<> SitePills::DownloadLocation(QString siteCode)
{
    co_await Masterdata::GetLocations(siteCode);
    // The room map moves lost and damaged pallets by the codes of their rooms.
    for (const MasterdataLocationRoom &room : co_await Rows<MasterdataLocationRoom>().listAsync()) {
        // An id of 0 must not match, or a room without an id would be taken for a setting that
        // holds 0. The two tests are independent, so one room can serve as both.
        if (room.RoomID > 0 && room.RoomID == Settings::LostPalletRoomId())
            Settings::setLostPalletRoom(room.RoomCode);
        if (room.RoomID > 0 && room.RoomID == Settings::DamagedPalletRoomId())
            Settings::setDamagedPalletRoom(room.RoomCode);
    }
}

QCoro::Task<> SitePills::BindPrinterGroup()
{
    if (!m_SelectedSite)
        co_return;
    const QList<MasterdataPrinterGroup> groups
        = co_await Rows<MasterdataPrinterGroup>()
              .where(&MasterdataPrinterGroup::CoolstoreCode, Settings::StickyInternalSite())
              .listAsync();
    QList<Item> items;
    for (const MasterdataPrinterGroup &group : groups)
        items << std::make_shared<LookupModelBase>(group.PrinterGroupId, group.Description);
    // A group with the same description at the new site stays chosen; otherwise the first is
    // taken, or null if there is none.
    const auto last = std::ranges::find_if(
        items, [](const Item &item) { return item->getDescription() == Settings::StickyPrinterGroup(); });
    LookupModelBase *selected = last != items.end() ? last->get() : items.isEmpty() ? nullptr : items.first().get();
    // No wait may come between these two calls: until the second has run, the selection still
    // points to an item of the old list.
    m_PrinterGroupCollection.replaceRange(items);
    setSelectedPrinterGroup(selected);
}
