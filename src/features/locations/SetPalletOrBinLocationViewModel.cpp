#include "features/locations/SetPalletOrBinLocationViewModel.h"

#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/records/EnumNames.h"
#include "core/text/AppResources.h"
#include "core/text/NaturalStringComparer.h"
#include "device/Crashes.h"
#include "device/DeviceState.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/Masterdata.h"
#include "settings/SaveMethods.h"

using Constants::eSaveMethod;

namespace
{
/// Whatever isn't a refusal in our own words goes into the crash log too.
QCoro::Task<> tellOperator(std::exception_ptr error, QString title)
{
    QString message = errorMessage(error);
    try {
        std::rethrow_exception(error);
    } catch (const CustomException &refusal) {
        title = refusal.title();
    } catch (...) {
        Crashes::TrackError(error);
    }
    co_await Dialogs::instance().showError(message, title);
}
}

SetPalletOrBinLocationViewModel::SetPalletOrBinLocationViewModel()
{
    setTitle(AppResources::Set_Locations());
    QStringList methods;
    for (const int method : SaveMethods::offered())
        methods << GetEnumDisplay(eSaveMethod::Value(method));
    setSaveMethodCollection(methods);
}

QString SetPalletOrBinLocationViewModel::getSelectedSaveMethod() const
{
    return GetEnumDisplay(eSaveMethod::Value(SaveMethods::inForce()));
}

void SetPalletOrBinLocationViewModel::setSelectedSaveMethod(const QString &text)
{
    if (m_SaveMethodCollection.contains(text))
        Settings::setSaveMethod(GetEnumValueByDesciption<eSaveMethod::Value>(text));
    Q_EMIT changedSelectedSaveMethod();
}

void SetPalletOrBinLocationViewModel::enqueue(const char *where, Job job)
{
    m_work.add(shared_from_this(), where, [this, job = std::move(job)]() -> QCoro::Task<> {
        const Busy isBusy = busy();
        std::exception_ptr error;
        try {
            co_await job();
        } catch (...) {
            error = std::current_exception();
        }
        // What was scanned meanwhile waits until the operator has seen what is wrong.
        if (error)
            co_await tellOperator(error, "Error");
    });
}

void SetPalletOrBinLocationViewModel::OnInitilizeScreen()
{
    if (m_isInitialized || std::exchange(m_isInitializing, true))
        return;
    // Scanning begins with what the device knows already.
    enqueue("BindCombos", [this] { return BindCombosAsync(); });
    run("OnInitilizeScreen", [this]() -> QCoro::Task<> {
        std::exception_ptr error;
        try {
            const Busy isBusy = busy();
            const BusyMessage message("Initializing screen.\nPlease wait ...");
            const bool isOnline = DeviceState::instance().isInternetAvailable();
            if (isOnline)
                co_await GetMasterDataAsync();
            co_await BindCombosAsync();
            if (!isOnline && m_Rooms.isEmpty())
                throw CustomException(
                    "Please go online and try to download Location master data first", "Initializing screen");
            m_isInitialized = true;
        } catch (...) {
            error = std::current_exception();
        }
        m_isInitializing = false;
        if (error)
            co_await tellOperator(error, "Initializing screen");
    });
}

QCoro::Task<> SetPalletOrBinLocationViewModel::GetMasterDataAsync()
{
    co_await Masterdata::GetLocations(Settings::StickyInternalSite());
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
    setDefaultSitePrefix(chosen == prefixes.end() ? SitePrefixModel() : *chosen);
}

void SetPalletOrBinLocationViewModel::OnRoomChosen(const MasterdataLocationRoom &room)
{
    setSelectedRoom(room);
    setLocationRoom(room.RoomCode);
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
    const SitePrefixModel prefix = chosen == prefixes.end() ? prefixes.first() : *chosen;
    if (prefix.Description != Settings::DefaultSitePrefix())
        OnSitePrefixChosen(prefix);
}
