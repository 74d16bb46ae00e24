#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/DeviZuriVudevavo.h"
#include "device/AudioService.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"
#include "locations/LocationMoves.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"
#include "settings/SaveMethods.h"

#include <QPointer>

namespace
{
/// As the packhouse system writes a place.
QString placeOf(const LocationTransaction &move)
{
    QStringList parts{move.Room, move.Row, move.Column > 0 ? QString::number(move.Column) : "", move.Height};
    parts.removeAll("");
    return parts.join('-');
}
}

void SetPalletOrBinLocationViewModel::OnSaveLocationAsync()
{
    runAlone([this, typed = m_ItemNumber]() -> QCoro::Task<> {
        if (!typed.isEmpty() && typed == m_ItemNumber && typed != *PalletNo) // without Return
            co_await takeItem(typed.trimmed().toUpper(), !m_begun->isOfNumberBeside());
        co_await SaveLocationAsync(true);
    });
}

QCoro::Task<> SetPalletOrBinLocationViewModel::SaveLocationAsync(bool isButton)
{
    co_await ValidateBeforeSave();
    LocationTransaction move = enteredMove();
    const bool isStillThere = isButton && m_isPutAway && !m_lastSaved.IsRefused;
    if ((m_savingLabel.hasJustSaved() || isStillThere) && LocationMoves::isSame(move, m_lastSaved)) {
        m_isPutAway = true; // its label was read again
        co_return;
    }
    if (m_isPutAway && !co_await confirmMovingOn(move))
        co_return m_item.end();
    if (!m_isPutAway && SaveMethods::isPalletFirst()
        && !co_await AskToStayWith((isPallet() ? "pallet " : "bin ") + *PalletNo))
        co_return m_begun->leaveToUnreadItem();
    const std::optional<QString> site = co_await chosenSite();
    if (!site)
        co_return;
    move.SiteCode = *site;
    try {
        co_await LocationMoves::store(move);
    } catch (...) {
        // The entry stays on screen, and nobody drives off believing that it was saved.
        AudioService::PlayDefaultRingtone();
        throw;
    }
    showPlace(placeOf(move));
    m_lastSaved = move;
    m_isPutAway = true;
    *m_begun = {};
    m_isColumnNew = false;
    m_savingLabel.noteSaved();
    if (CurrentScanningType == SaveMethodType::ItemScanned && Settings::ClearDataOnPalletScan())
        m_work.end();
    Dialogs::instance().showSnackbar("Location transaction successfully saved.");

    // The next scan needn't wait for the network.
    launch(nullptr, [self = QPointer(this), item = move.ItemNumber]() -> QCoro::Task<> {
        co_await LocationMoves::send(item);
        if (self)
            self->UpdateRoomRowBinCount();
    });
}

/// A place without an item before it may be meant for the next one, whose label wasn't read.
QCoro::Task<bool> SetPalletOrBinLocationViewModel::confirmMovingOn(LocationTransaction move)
{
    const QString before = placeOf(m_lastSaved), next = placeOf(move);
    const QString step = next == before ? "put it there again" : "move it to " + next;
    return Dialogs::instance().confirm(
        QString("%1 was just put away at %2.\n\nDo you want to %3?").arg(move.ItemNumber, before, step), getTitle());
}

/// Who reads the one before would move the item again.
void SetPalletOrBinLocationViewModel::showPlace(const QString &place)
{
    LocatedPallet pallet = m_PalletData;
    wire::BinResultModel bin = m_Bin;
    (isPallet() ? pallet.LastLocation : bin.LastLocation) = place;
    setPalletData(pallet);
    setBin(bin);
}

/// The item isn't where the page has it since its save.
void SetPalletOrBinLocationViewModel::followRefusal(const LocationTransaction &move)
{
    const auto isShown
        = [=, this] { return m_LastItemNumber == move.ItemNumber && LocationMoves::isSame(move, m_lastSaved); };
    if (!isShown())
        return;
    showPlace("");
    m_lastSaved.IsRefused = true;
    if (!isPallet())
        return;
    run([this, isShown, number = move.ItemNumber]() -> QCoro::Task<> {
        const auto now = co_await ask(EnquiryClient().EnquiryAsync(number), {.tells = Asking::Nothing});
        if (now && isShown())
            showPlace(now->Location);
    });
}

LocationTransaction SetPalletOrBinLocationViewModel::enteredMove() const
{
    ItemPlace place = ItemPlace::of(*m_SelectedRoom);
    if (*m_row) {
        bool isNumber = true;
        const int column = m_LocationColumn.trimmed().isEmpty() ? 0 : m_LocationColumn.toInt(&isNumber);
        if (!isNumber)
            throw CustomException("Invalid Column", "Validation Failed");
        place = ItemPlace::of(*m_SelectedRoom, *m_row, column, m_LocationHeight.toUpper());
    }
    return LocationMoves::of(*PalletNo, place, isPallet() ? m_PalletData.MaterialGroupID : -1);
}

/// The operator's own, unless the pallet belongs to another and they may choose. Nothing when they couldn't answer.
QCoro::Task<std::optional<QString>> SetPalletOrBinLocationViewModel::chosenSite()
{
    const QString ownSite = Utils::ownSite();
    if (!Settings::OverrideStickySiteForLocation() || !SaveMethods::isPalletFirst() || overrideSiteCode->isEmpty())
        co_return ownSite;
    Dialogs::instance().dismissNotices(); // they would be taken for this move's
    const auto selector = std::make_shared<DeviZuriVudevavo>(
        "Site Selector", "Please select the Site the Pallet will be Located at:", ownSite, *overrideSiteCode);
    const auto answer = co_await Navigator::instance().showDialog(selector);
    if (answer == DialogResponse::Closed)
        co_return std::nullopt;
    co_return QString(answer == DialogResponse::OK ? ownSite : *overrideSiteCode);
}
