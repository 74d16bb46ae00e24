/*
 * Prepares the entry of places: it registers the page and its tile, offers the save methods, and
 * fills the lists of rooms and site prefixes. Setup shows the stored lists first, fetches master
 * data where there is internet, and then shows the lists again. A chosen save method or prefix is
 * kept in the settings, not just in the view model.
 */
#include "features/locations/SetPalletOrBinLocationViewModel.h"

#include "core/Constants.h"
#include "core/errors/CustomException.h"
#include "core/pages/Messages.h"
#include "core/pages/TileEntry.h"
#include "core/records/EnumNames.h"
#include "core/text/AppResources.h"
#include "core/text/NaturalStringComparer.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/Masterdata.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/SaveMethods.h"

#include <QScopeGuard>

using Constants::eSaveMethod;

static const PageEntry setLocationEntry = workPage<SetPalletOrBinLocationViewModel>("SetPalletOrBinLocationMain",
    {.menu
        = {{.text = "Preload", .from = "PreloadMain"}, {.text = "Mission Request", .from = "MissionRequestSummary"}}});
static const TileEntry setLocationTile(PermissionTypeEnum::Locations, {.page = "SetPalletOrBinLocationMain"});

SetPalletOrBinLocationViewModel::SetPalletOrBinLocationViewModel()
{
    setTitle(AppResources::Set_Locations());
    QStringList methods;
    for (const int method : SaveMethods::offered())
        methods << GetEnumDisplay(eSaveMethod::Value(method));
    setSaveMethodCollection(methods);
    Messages::subscribe(
        this, "LocTransRefused", [this](const QVariant &move) { followRefusal(move.value<LocationTransaction>()); });
}

QString SetPalletOrBinLocationViewModel::getSelectedSaveMethod() const
{
    return GetEnumDisplay(eSaveMethod::Value(SaveMethods::inForce()));
}

// A text that isn't offered leaves the setting alone. The signal goes out even then, so that the
// view can read the method in force again.
void SetPalletOrBinLocationViewModel::setSelectedSaveMethod(const QString &text)
{
    if (m_SaveMethodCollection.contains(text))
        Settings::setSaveMethod(GetEnumValueByDesciption<eSaveMethod::Value>(text));
    Q_EMIT changedSelectedSaveMethod();
}

void SetPalletOrBinLocationViewModel::OnInitilizeScreen()
{
    // The flag is cleared before the work begins, so a second call while it runs does nothing.
    if (!std::exchange(m_needsInitializing, false))
        return;
    // Scanning begins with what the device knows already.
    enqueue([this] { return BindCombosAsync(); });
    const auto initialize = [this]() -> QCoro::Task<> {
        // Runs on every way out, exceptions included, unless it is dismissed below: after a failed
        // fetch the next Start or Resume tries again.
        auto tryAgain = qScopeGuard([this] { m_needsInitializing = true; });
        const bool isOnline = DeviceState::instance().isInternetAvailable();
        if (isOnline)
            co_await GetMasterDataAsync();
        co_await BindCombosAsync();
        // Offline with stored rooms is enough. Offline with none is a failure, which also leaves
        // the setup to be tried again.
        if (!isOnline && m_Rooms.isEmpty())
            throw CustomException(
                "Please go online and try to download Location master data first", "Initializing screen");
        tryAgain.dismiss();
    };
    run(initialize, {.busy = "Initializing screen.\nPlease wait ...", .title = "Initializing screen"});
}

void SetPalletOrBinLocationViewModel::Leave()
{
    BaseViewModel::Leave();
    forgetBinCount();
}

QCoro::Task<> SetPalletOrBinLocationViewModel::GetMasterDataAsync()
{
    co_await Masterdata::GetLocations(Utils::ownSite());
    co_await Masterdata::GetPalletEnquiryMasterdata();
}

QCoro::Task<> SetPalletOrBinLocationViewModel::BindCombosAsync()
{
    QList<MasterdataLocationRoom> rooms = co_await BOMasterdataLocation::GetLocationRoomsAsync();
    std::ranges::stable_sort(rooms, NaturalStringComparer(), &MasterdataLocationRoom::RoomCode);
    m_Rooms.replaceRange(rooms);
    const QList<SitePrefixModel> prefixes = BOMasterdataLocation::GetPrefixSiteCodes();
    m_SitePrefixCollection.replaceRange(prefixes);
    const auto chosen = std::ranges::find(prefixes, Settings::DefaultSitePrefix(), &SitePrefixModel::Description);
    // A setting that matches no prefix shows an empty one and stays as it is; confirmSitePrefix is
    // what replaces it.
    setDefaultSitePrefix(chosen == prefixes.end() ? SitePrefixModel() : *chosen);
}

void SetPalletOrBinLocationViewModel::OnRoomChosen(const MasterdataLocationRoom &room)
{
    enterRoom(room);
    setLocationRoom(room.RoomCode);
    beginPlace();
    // With the save method Room no row is needed, so the focus isn't sent there.
    if (SaveMethods::inForce() != SaveMethodType::Room && Settings::UseAutoFocus())
        Q_EMIT advanceLocationEntry("ROW");
}

void SetPalletOrBinLocationViewModel::OnSitePrefixChosen(const SitePrefixModel &prefix)
{
    Settings::setDefaultSitePrefix(prefix.Description);
    setDefaultSitePrefix(prefix);
}

/// A prefix that isn't in use, or is none of those offered, gives way to the first of them, which is none.
void SetPalletOrBinLocationViewModel::confirmSitePrefix()
{
    const QList<SitePrefixModel> prefixes = BOMasterdataLocation::GetPrefixSiteCodes();
    const QString inUse = Settings::ShowSitePrefixInLocation() ? Settings::DefaultSitePrefix().trimmed() : "";
    const auto chosen = std::ranges::find(prefixes, inUse, &SitePrefixModel::Description);
    // The list must hold at least one prefix, as first() may not be called on an empty QList.
    const SitePrefixModel prefix = chosen == prefixes.end() ? prefixes.first() : *chosen;
    // This compares with the untrimmed setting: while prefixes are shown, a stored " A " finds the
    // prefix "A" and is then written anew as "A".
    if (prefix.Description != Settings::DefaultSitePrefix())
        OnSitePrefixChosen(prefix);
}
