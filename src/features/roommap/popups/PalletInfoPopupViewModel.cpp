/*
 * Shows the pallets of one map location and books the chosen one to the room for lost or for
 * damaged pallets. Selecting a pallet starts an enquiry that fills its details, growers and
 * colours, and a newer selection overtakes it. A booking first finds the target place from the
 * settings and master data, is then stored on the device, and only afterwards goes to the server.
 * Signals tell the owner of the map when a move is stored and when the map may be out of date.
 */
#include "features/roommap/popups/PalletInfoPopupViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "features/roommap/data/RoomMapHelper.h"
#include "locations/BOMasterdataLocation.h"
#include "pallets/header/FirstWith.h"
#include "pallets/services/BOMasterdataPalletEnquiry.h"

#include <QCollator>

/// Where pallets of one kind are booked to, as the settings have it.
struct PalletInfoPopupViewModel::SpecialRoom {
    QString code;
    QString kind;
    QString settingName;
    /// For those that aren't where the map has them.
    bool isForMissing = false;

    /// Of no pallet yet, to the lowest level of its first row.
    QCoro::Task<LocationTransaction> move(QString site) const
    {
        // With the kind "Lost", the path in this text reads "Settings => Location => Lost
        // Pallets".
        const QString setUp = QString("In order to use this function, a valid Room needs to be set up \n"
                                      "as default '%1' in \n\n    Settings => Location => %2 Pallets\n\n"
                                      "NOTE: The Room Must have at least one Row and Must exist in ALL Coolstores!")
                                  .arg(settingName, kind);
        if (isBlankText(code))
            throw CustomException(setUp, QString("No %1 Room defined").arg(kind));
        const auto room = firstWith(
            co_await BOMasterdataLocation::GetLocationRoomsAsync(site), &MasterdataLocationRoom::RoomCode, code);
        if (!room)
            throw CustomException(setUp, QString("Invalid %1 Room %2").arg(kind, code));
        const auto rows = co_await BOMasterdataLocation::GetLocationRowsForRoomIdAsync(room->RoomID);
        if (rows.isEmpty())
            throw CustomException(setUp, QString("%1 Room %2 has no Rows").arg(kind, code));
        // The check above ensures that there is a row to point to. The collator compares codes as
        // text, so "R10" comes before "R2".
        const auto first = std::ranges::min_element(rows, QCollator(), &MasterdataLocationRow::RowCode);
        // The pallet number stays empty here and is filled in by SavePalletLocationAsync. The
        // column is 0.
        LocationTransaction move = LocationMoves::of("", {room->RoomCode, first->RowCode, 0, first->Level1});
        // A room that names its own site overrides the one that the move would otherwise carry.
        if (!isBlankText(room->SiteCode))
            move.SiteCode = room->SiteCode;
        co_return LocationTransaction(move);
    }
};

PalletInfoPopupViewModel::PalletInfoPopupViewModel()
{
    connect(this, &PalletInfoPopupViewModel::changedSelectedPallet, this, &PalletInfoPopupViewModel::UpdatePallet);
    connect(this, &PalletInfoPopupViewModel::changedIsOpen, this, [this] {
        // Clearing the selection runs UpdatePallet, which also stops an enquiry that is still
        // under way.
        if (!m_IsOpen)
            setSelectedPallet({});
    });
}

void PalletInfoPopupViewModel::open(const CSLocation &location, const QString &site)
{
    m_work.begin();
    m_site = site;
    setLocationTitle(
        QString("Room %1, Row %2, Column %3 and Level %4 Location Pallet details")
            .arg(location.RoomCode, location.RowCode, QString::number(location.LocColumn), location.LocLevelCode));
    m_Pallets.replaceRange(location.Items);
    // This starts the enquiry for the first pallet. An empty location leaves nothing selected.
    setSelectedPallet(firstOf(location.Items));
    setIsOpen(true);
}

void PalletInfoPopupViewModel::Leave()
{
    BaseViewModel::Leave();
    m_load.request_stop();
}

void PalletInfoPopupViewModel::UpdatePallet()
{
    // The old enquiry is stopped and a new source put in place, so the token below belongs to this
    // selection alone.
    std::exchange(m_load, {}).request_stop();
    m_selected.end();
    if (m_SelectedPallet)
        run([this, number = m_SelectedPallet->PalletNumber, overtaken = m_load.get_token()] {
            return SetPalletDataAsync(number, overtaken);
        });
}

QCoro::Task<> PalletInfoPopupViewModel::SetPalletDataAsync(QString pallet, std::stop_token overtaken)
{
    using Colors = BOMasterdataPalletEnquiry;
    const std::optional<CSItemEnq> enquiry = co_await RoomMapHelper::GetPalletEnqData(pallet, overtaken);
    if (!enquiry)
        co_return;
    CSItem info = enquiry->PalletInfo;
    info.VarietyBackColor = co_await Colors::GetVarietyColorAsync(info.Variety, info.ProduceId);
    info.FruitSizeTextColor = co_await Colors::GetFruitSizeTextColorAsync(info.FruitSize, info.MaterialGroupId);
    info.FruitSizeBackColor = co_await Colors::GetFruitSizeBackColorAsync(info.FruitSize, info.MaterialGroupId);
    // Another pallet may be chosen during any of the waits above, so the check comes after the
    // last of them and before anything is shown.
    if (overtaken.stop_requested())
        co_return;
    setPalletInfo(info);
    m_GrowerInfo.replaceRange(enquiry->Growers);
}

QString PalletInfoPopupViewModel::lostPalletRoom()
{
    // "LP1 - Lost pallets" gives "LP1", and a setting without the separator is taken whole.
    return Settings::LostPalletRoom().section(" - ", 0, 0); // its description may follow
}

void PalletInfoPopupViewModel::OnSetLostPallet()
{
    moveSelectedTo({lostPalletRoom(), "Lost", "Loss Pallet Room", true});
}

void PalletInfoPopupViewModel::OnSetDamagedPallet()
{
    // isForMissing stays false, so the pallet's place isn't read again before the move.
    moveSelectedTo({Settings::DamagedPalletRoom(), "Damaged", "Damaged Pallet Room"});
}

void PalletInfoPopupViewModel::moveSelectedTo(const SpecialRoom &room)
{
    // The pallet is copied at the tap, because the selection may change while the room is looked
    // up. The room is checked first, then the pallet's place if it is reported missing, and only
    // then is the move saved; an exception at either check ends the booking.
    runAlone([this, room, pallet = std::optional<CSItem>(m_SelectedPallet)]() -> QCoro::Task<> {
        const LocationTransaction move = co_await room.move(m_site);
        if (pallet && room.isForMissing)
            co_await requireWhereDrawn(*pallet);
        if (const Thrown error = co_await errorOf(SavePalletLocationAsync(pallet, move)))
            co_await tellOperator(error, "Error Save Location");
    });
}

/// Otherwise the pallet is missing there because another device has moved it.
QCoro::Task<> PalletInfoPopupViewModel::requireWhereDrawn(CSItem pallet)
{
    const std::optional<CSItem> now = co_await RoomMapHelper::readPalletAgain(pallet.PalletNumber);
    // If the pallet can't be read again there is no reason to refuse, and the booking goes on.
    const QString whyMissing = now ? pallet.movedSince(*now) : "";
    if (whyMissing.isEmpty())
        co_return;
    // The list is put right before the exception, which keeps moveSelectedTo from saving a move
    // for a pallet that is no longer here.
    takeOffList(pallet);
    if (m_Pallets.isEmpty())
        setIsOpen(false);
    Q_EMIT roomChanged();
    throw CustomException(whyMissing, "Pallet Moved");
}

QCoro::Task<> PalletInfoPopupViewModel::SavePalletLocationAsync(std::optional<CSItem> pallet, LocationTransaction move)
{
    if (!pallet)
        throw CustomException("Pallet is required.", "Validation Error");
    // The enquiry may not have answered yet, so its material group counts only if it is for this
    // very pallet; otherwise the map's own entry supplies it.
    const bool isEnquired = m_PalletInfo.PalletNumber == pallet->PalletNumber;
    const int groupId = (isEnquired ? m_PalletInfo : *pallet).MaterialGroupId;
    move.ItemNumber = pallet->PalletNumber;
    // A group of 0 is stored as -1, while 7 stays 7.
    move.MaterialGroupID = groupId == 0 ? -1 : groupId;
    co_await LocationMoves::store(move);
    // Sending isn't awaited, so the operator can go on once the move is stored. It may outlast the
    // popup, hence the shared pointer.
    launch(shared_from_this(), [this, number = move.ItemNumber] { return send(number); });
    Q_EMIT palletMoved(move, *pallet);
    takeOffList(*pallet);
    Dialogs::instance().showToast("Location transaction successfully saved.");
}

void PalletInfoPopupViewModel::takeOffList(const CSItem &pallet)
{
    m_Pallets.remove(pallet);
    // The next pallet moves up, or none if the list is now empty. A closed popup keeps its
    // selection cleared.
    if (m_IsOpen)
        setSelectedPallet(firstOf(m_Pallets));
}

QCoro::Task<> PalletInfoPopupViewModel::send(QString pallet)
{
    if (co_await LocationMoves::send(pallet))
        Q_EMIT roomChanged();
}
