#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/DeviZuriVudevavo.h"
#include "device/AudioService.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"
#include "locations/BOLocationTransaction.h"
#include "settings/Settings.h"

namespace
{
/// Within this time the same move again is a scanner that read twice, or a finger that slipped.
constexpr int RepeatedSaveMs = 500;

bool isSameMove(const LocationTransaction &a, const LocationTransaction &b)
{
    return a.ItemNumber == b.ItemNumber && a.Room == b.Room && a.Row == b.Row && a.Column == b.Column
        && a.Height == b.Height;
}
}

void SetPalletOrBinLocationViewModel::OnSaveLocationAsync()
{
    enqueue("OnSaveLocation", [this] { return SaveLocationAsync(); });
}

QCoro::Task<> SetPalletOrBinLocationViewModel::SaveLocationAsync()
{
    co_await ValidateBeforeSave();
    LocationTransaction move = enteredMove();
    if (m_sinceLastSave.isValid() && !m_sinceLastSave.hasExpired(RepeatedSaveMs) && isSameMove(move, m_lastSaved))
        co_return;
    if (const QString site = co_await chosenSite(); !site.isNull())
        move.SiteCode = site;
    try {
        move = co_await BOLocationTransaction::AddLocationTransactionAsync(move);
    } catch (...) {
        // The entry stays on screen, and nobody drives off believing that it was saved.
        AudioService::PlayAudioFile("error_scan 1.wav");
        throw;
    }
    m_lastSaved = move;
    m_sinceLastSave.start();
    if (CurrentScanningType == SaveMethodType::ItemScanned && Settings::ClearDataOnPalletScan())
        ClearLocation(true);
    Dialogs::instance().showSnackbar("Location transaction successfully saved.");
    Messages::send("OnRefreshTransaction");

    // The next scan needn't wait for the network.
    if (DeviceState::instance().isNetworkAvaiable())
        run("SendLocation", [this, item = move.ItemNumber]() -> QCoro::Task<> {
            co_await BOLocationTransaction::SendUnsentLocationTransactionForPalletAsync(item, false);
            UpdateRoomRowBinCount();
        });
}

LocationTransaction SetPalletOrBinLocationViewModel::enteredMove() const
{
    const CurrentAppUser user = Settings::CurrentUser();
    LocationTransaction move(BOLocationTransaction::CurrentBackEnd());
    move.ItemNumber = PalletNo;
    move.Room = m_SelectedRoom.RoomCode;
    move.LocationRoomID = m_SelectedRoom.RoomID;
    if (m_row) {
        bool isNumber = true;
        move.Row = m_row->RowCode;
        move.LocationRowID = m_row->RowID;
        move.Column = m_LocationColumn.trimmed().isEmpty() ? 0 : m_LocationColumn.toInt(&isNumber);
        move.Height = m_LocationHeight.toUpper();
        if (!isNumber)
            throw CustomException("Invalid Column", "Validation Failed");
    }
    move.DeviceName = DeviceInfo::current().name;
    move.AppUserID = user.Id;
    move.MaterialGroupID = isPallet() ? m_PalletData.MaterialGroupID : -1;
    move.LocationDateTime = move.CreatedDate = DateTime::now();
    return move;
}

/// Absent unless the pallet belongs to another site and the operator may choose.
QCoro::Task<QString> SetPalletOrBinLocationViewModel::chosenSite()
{
    if (!Settings::OverrideStickySiteForLocation() || !isPalletFirst() || overrideSiteCode.isEmpty())
        co_return QString();
    const QString ownSite = Settings::StickyInternalSite();
    const auto selector = std::make_shared<DeviZuriVudevavo>(
        "Site Selector", "Please select the Site the Pallet will be Located at:", ownSite, overrideSiteCode);
    const auto answer = co_await Navigator::instance().showDialog(selector);
    co_return answer == DialogResponse::OK ? QString(ownSite) : QString(overrideSiteCode);
}

void SetPalletOrBinLocationViewModel::ClearLocation(bool clearPallet)
{
    if (clearPallet) {
        setItemNumber("");
        PalletNo.clear();
    }
    setSelectedRoom({});
    setLocationRoom("");
    clearRow();
}

void SetPalletOrBinLocationViewModel::clearRow()
{
    m_row.reset();
    setLocationRow("");
    setLocationColumn("0");
    setLocationHeight("");
}
