/*
 * Turns a permission number into an open page. The target is looked up first, the room map then
 * has its demands checked, a busy message goes up if the target has a text for one, and last the
 * navigator opens the page by name with the target's arguments. A check that throws does so before
 * any busy message or page.
 */
#include "features/home/FeatureRedirect.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "core/pages/TileEntry.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

#include <QCoroTimer>

namespace
{
/// The room map needs more of the device than other pages. Throws unless all of it is there.
QCoro::Task<> prepareRoomMap()
{
    if (DeviceInfo::current().isSupportedHandheld())
        co_await Dialogs::instance().showError("For best experience please use RoomMap on tablets.", "RoomMap error");
    if (!DeviceState::instance().isNetworkAvaiable())
        throw CustomException("When starting, the RoomMap requires network access.\nPlease try again "
                              "while in wifi range.",
            "Connectivity error");
    if (Settings::DefaultProduceCode().trimmed().isEmpty())
        throw CustomException("Please set default Produce in Settings.", "Setting");
    const QString site = Settings::StickyInternalSite().trimmed();
    if (site.isEmpty())
        throw CustomException("No Site set, please set one in the Main Menu.", "No Site Set");
    // Fills in an empty site only: one that is stored already stays, even where it differs from
    // the internal site.
    if (Settings::StickySite().trimmed().isEmpty())
        Settings::setStickySite(site);
}
}

QCoro::Task<> FeatureRedirect::open(int permission)
{
    const TileEntry::Target *target = TileEntry::find(permission);
    if (!target)
        co_return;
    if (permission == PermissionTypeEnum::RoomMap)
        co_await prepareRoomMap();
    // Declared outside the block below so that it lasts beyond the wait, until the navigator has
    // finished or thrown.
    std::optional<BusyMessage> busy;
    if (target->busyText) {
        busy.emplace(QString("%1\nplease wait...").arg(target->busyText));
        // Or it would stand on the screen only when the page is built.
        co_await QCoro::sleepFor(target->busyFor);
    }
    co_await Navigator::instance().open(QString::fromLatin1(target->page), target->arguments);
}
