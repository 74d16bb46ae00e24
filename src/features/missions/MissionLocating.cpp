/*
 * Takes a pallet and its place from scans or typing and books the move for the mission. Scans are
 * recognised at once but dealt with in the queue, where routeScan sends them on as a racking
 * barcode, a pallet or a single part of a place; typed parts join at takePart. Once a pallet is
 * selected, a new part leads to an attempt to save, and ValidateLocation decides whether the place
 * is complete. A stored move is sent in the background while the entry is made ready for the next
 * pallet.
 */
#include "core/async/AboutScan.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/AudioService.h"
#include "device/Notices.h"
#include "features/missions/MissionRequestViewModel.h"
#include "locations/RackingLabel.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"

#include <QPointer>

namespace
{
constexpr auto refused = "Validation Failed";

// Throwing ends the whole step, so callers rely on nothing after a refusal being done.
[[noreturn]] void refuse(const QString &reason)
{
    throw CustomException(reason, refused);
}

/// 0 for no position.
int columnOf(const QString &position)
{
    // Stays true for an empty position, which gives 0. "12" gives 12, while "A" and "-1" are
    // refused.
    bool isNumber = true;
    const int column = position.isEmpty() ? 0 : position.toInt(&isNumber);
    if (!isNumber || column < 0)
        refuse("Position is invalid: " + position);
    return column;
}
}

bool MissionRequestViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    const bool isUsed = RackingLabel::isOne(text) || code.isPallet() || PlaceLabel::read(text);
    // Taken at the moment of the scan, but asked only inside the job: jobs queued before it may
    // save a move in the meantime.
    const auto isAgain = m_savingLabel.take(text);
    // Unused scans count too. The save button hands this number to runAlone.
    ++m_scans;
    if (isUsed)
        enqueue([=, this] { return routeScan(text, isAgain()); });
    return isUsed;
}

QCoro::Task<> MissionRequestViewModel::routeScan(QString text, bool isAgain)
{
    if (isAgain && m_PalletNumber.isEmpty())
        co_return;
    if (!whyNotMoved().isEmpty()) // which was told when the mission was chosen
        co_return Utils::TellUnusedScan(text);
    // Kept for ValidateLocation, which may ask for a position after a racking barcode. The next
    // scan of another kind that gets this far resets it; typing doesn't.
    m_isRackingBarcode = RackingLabel::isOne(text);
    if (m_isRackingBarcode)
        co_return co_await SetRackingData(text);
    if (const ScannedCode code(text); code.isPallet())
        co_return OnPalletNumber_Completed(code.number);
    // There is a value here, because HandleScan queues nothing but racking barcodes, pallets and
    // readable labels, and the first two have returned above.
    const PlaceLabel label = PlaceLabel::read(text).value();
    // Without a selected pallet just a room is taken, and only where the mission's own room isn't
    // known. It then stands for the pallets that follow, since ResetLocation has no room to go
    // back to.
    const bool isForAllPallets = label.part == PlaceLabel::Room && m_worked->mission && !missionsRoom();
    if (m_SelectedPallet || isForAllPallets)
        co_await takePart(label.part, label.code);
    else
        Utils::TellUnusedScan(text);
}

// The pallet

void MissionRequestViewModel::PalletNumber_EditedCommand(const QString &text)
{
    const bool isAnother = text.size() == 1; // else it is emptied or corrected
    const bool isMeant = missedInWords().isEmpty(); // a question now would cut the number in two
    if (const auto place = isAnother && isMeant ? placeLeftTyped() : std::nullopt) {
        // Pallet and place are copied into the job, because the lines below overwrite the entry
        // before the job runs. Typing "6" over a finished number thus still books the earlier
        // pallet.
        enqueue([this, pallet = m_PalletNumber, place = *place] { return storeMove(pallet, place); });
        ResetLocation();
    }
    setPalletNumber(text);
}

void MissionRequestViewModel::PalletNumber_CompletedCommand(const QString &text)
{
    if (text.isEmpty())
        return;
    enqueue([this, text]() -> QCoro::Task<> {
        OnPalletNumber_Completed(text);
        // Not reached when the number is refused, as that throws.
        Q_EMIT typedPalletFound();
        co_return;
    });
}

void MissionRequestViewModel::OnPalletNumber_Completed(const QString &number)
{
    // The number is entered before it is checked, so a refused one still stands in the entry.
    takePallet(number);
    requirePallet();
}

void MissionRequestViewModel::takePallet(const QString &number)
{
    setPalletNumber(number);
    m_takenPallet = number;
    noteOpened();
}

void MissionRequestViewModel::requirePallet() const
{
    if (m_PalletNumber.isEmpty())
        refuse("Please enter Pallet Number first!");
    if (!m_SelectedPallet)
        refuse(whyNotListed());
    if (const QString why = whyNotMoved(); !why.isEmpty())
        refuse(why);
}

QString MissionRequestViewModel::whyNotListed() const
{
    // This searches all pallets of the mission, so a hit means that the chosen status hides the
    // pallet.
    if (firstWith(m_worked->pallets, &MissionPalletClientModel::PalletNumber, m_PalletNumber))
        return "This pallet is not " + m_SelectedPalletStatus + ".\nPlease choose Pallet Status \"All\" first.";
    return "Pallet not found on this Mission Request";
}

QString MissionRequestViewModel::whyNotMoved() const
{
    // An empty answer means that nothing forbids the move, which also holds while there is no
    // mission.
    if (!m_worked->mission || m_listedFor.second == Settings::StickyInternalSite())
        return {};
    return "This mission is of site " + m_listedFor.second + ".\nPlease choose that on the home page first.";
}

// Its place

void MissionRequestViewModel::typed(PlaceLabel::Part part, const QString &code, const QString &standing)
{
    // Without a pallet it was saved with the part before it; else another row has only emptied its entry.
    if (code.isEmpty() || (code != standing && m_PalletNumber.isEmpty()))
        return;
    // The pallet is checked inside the job, since jobs queued earlier may change which one is
    // selected.
    enqueue([this, part, code] {
        requirePallet();
        return takePart(part, code);
    });
}

QCoro::Task<> MissionRequestViewModel::takePart(PlaceLabel::Part part, QString code)
{
    switch (part) {
    case PlaceLabel::Room:
        enterRoom(code.toUpper());
        if (!roomNamed(m_Room))
            refuse("Room not found");
        break;
    case PlaceLabel::Row:
        m_place.enterRow(code.toUpper());
        // The code is kept as it was given; ValidateLocation puts it into upper case, so "a1"
        // still finds row "A1".
        setRow(code);
        break;
    case PlaceLabel::Column:
        setPosition(code);
        break;
    case PlaceLabel::Level:
        setHeight(code);
        break;
    }
    // Tried after every part. In a room that asks for row and height, the row alone saves nothing
    // yet, and the level that follows does.
    if (m_SelectedPallet)
        co_await OnLocation_SaveClicked(WaitForTheRest);
}

QCoro::Task<> MissionRequestViewModel::SetRackingData(QString barcode)
{
    const auto label = RackingLabel::read(barcode.toUpper());
    if (!label)
        refuse("The racking barcode is too short");
    // All checks come before the first change, so a refused barcode leaves the entered place as it
    // was.
    if (!roomNamed(label->room))
        refuse("Room not found");
    if (m_Room.isEmpty())
        refuse("Room is required");
    if (!m_PalletNumber.isEmpty() && !m_SelectedPallet) {
        const AboutScan pallet({m_PalletNumber, "Pallet"}); // what was scanned is only its place
        co_return co_await Dialogs::instance().showError(whyNotListed(), refused);
    }
    requirePallet();
    enterRoom(label->room);
    m_place.enterRow(label->row);
    setRow(label->row);
    setHeight(label->level);
    // With this setting on, the barcode never saves by itself; a position entered afterwards does
    // so through takePart.
    if (!Settings::BTypeRacking6CharactersColumnRequired())
        co_await OnLocation_SaveClicked(WaitForTheRest);
}

/// Where its pallets go, if the device knows that room.
std::optional<MasterdataLocationRoom> MissionRequestViewModel::missionsRoom() const
{
    return m_worked->mission ? roomNamed(m_worked->mission->LocationRoomCode) : std::nullopt;
}

std::optional<MasterdataLocationRoom> MissionRequestViewModel::roomNamed(const QString &code) const
{
    return firstWith(m_rooms, &MasterdataLocationRoom::RoomCode, code);
}

std::optional<MasterdataLocationRow> MissionRequestViewModel::rowNamed(
    const QString &code, const MasterdataLocationRoom &room) const
{
    // The code alone isn't enough, as rows of different rooms may share one.
    const auto found = std::ranges::find_if(
        m_rows, [&](const MasterdataLocationRow &row) { return row.RoomID == room.RoomID && row.RowCode == code; });
    return found == m_rows.end() ? std::nullopt : std::optional(*found);
}

/// How much of a place this room asks for.
Constants::eSaveOnType::Value MissionRequestViewModel::saveOnOf(const MasterdataLocationRoom &room) const
{
    // Works on a copy, so m_rows keeps the rows of the other rooms.
    QList<MasterdataLocationRow> rows = m_rows;
    rows.removeIf([&](const MasterdataLocationRow &row) { return row.RoomID != room.RoomID; });
    if (room.ColumnMax <= 0 || room.ValidHeight.isEmpty() || rows.isEmpty())
        return eSaveOnType::Room;
    // One row with positions is enough to ask for the height in the whole room.
    const bool hasPositions = std::ranges::any_of(rows, &MasterdataLocationRow::UsePositions);
    return hasPositions ? eSaveOnType::RoomRowColumnHeight : eSaveOnType::RoomRow;
}

// Saving

void MissionRequestViewModel::Location_SaveCommand()
{
    // Pressing the button means that the place should be complete, so each gap is told instead of
    // waited for.
    runAlone([this] { return OnLocation_SaveClicked(TellGaps); }, {.about = m_scans});
}

/// The place that the entry names; nothing while it waits for the rest. What no further scan can mend is always
/// refused.
std::optional<ItemPlace> MissionRequestViewModel::ValidateLocation(Gaps gaps) const
{
    requirePallet();
    // Read before any gap is looked for, so a position that is no number is refused even while the
    // rest is awaited.
    const int column = columnOf(m_Position);
    const QString height = m_Height.toUpper(); // as the entry shows it, whatever was typed
    const auto gap = [gaps](const char *reason) {
        if (gaps == TellGaps)
            refuse(reason);
        return std::nullopt;
    };

    const auto room = roomNamed(m_Room);
    if (!room || m_Room.isEmpty())
        return gap(room ? "Room is required" : "Room not found");
    const eSaveOnType::Value saveOn = saveOnOf(*room);
    // No row is looked up or passed on here, but column and height go along as entered.
    if (saveOn == eSaveOnType::Room)
        return ItemPlace::of(*room, {}, column, height);

    const auto row = rowNamed(m_Row.toUpper(), *room);
    if (!row || m_Row.isEmpty()) {
        if (gaps == WaitForTheRest && !m_Row.isEmpty())
            AudioService::PlayDefaultRingtone(); // or the driver would take the move for saved
        return gap(row ? "Row is required" : "Row not found");
    }
    if (saveOn == eSaveOnType::RoomRowColumnHeight) {
        // In other cases a missing position is let through and booked as column 0, while the
        // height is always needed here.
        if (Settings::BTypeRacking6CharactersColumnRequired() && m_isRackingBarcode && m_Position.isEmpty())
            return gap("Position is required");
        if (m_Height.isEmpty())
            return gap("Height is required");
    }
    return ItemPlace::of(*room, row, column, height);
}

QCoro::Task<> MissionRequestViewModel::OnLocation_SaveClicked(Gaps gaps)
{
    const std::optional<ItemPlace> place = ValidateLocation(gaps);
    if (!place)
        co_return;
    if (!co_await AskToStayWith("pallet " + m_PalletNumber)) {
        m_takenPallet.clear(); // or a place that is typed now would be booked for it with the next number
        // Must come before the reset, because it reads the parts that are about to be dropped.
        tellOfBegunPlace();
        co_return ResetLocation();
    }
    // The entry is cleared only after this has succeeded. If storing throws, pallet and place
    // still stand there.
    co_await storeMove(m_PalletNumber, *place);
    ResetLocation();
    MissionPallet_ClearCommand();
}

QCoro::Task<> MissionRequestViewModel::storeMove(QString pallet, ItemPlace place)
{
    co_await LocationMoves::store(LocationMoves::of(pallet, place, m_listedFor.first));
    m_savingLabel.noteSaved();
    Dialogs::instance().showSnackbar("Location transaction successfully saved.");
    // The next pallet needn't wait for the answer.
    launch(nullptr, [self = QPointer(this), pallet]() -> QCoro::Task<> {
        // The pointer is tested after the wait, since the page may be gone by then. The refresh
        // goes through the queue, so it doesn't cut into a scan that is being dealt with.
        if (co_await LocationMoves::send(pallet) && self)
            self->enqueue([page = self.data()] { return page->refreshAfterMove(); });
    });
}

/// Only that of a pallet that was taken: the number of another one may just be corrected.
std::optional<ItemPlace> MissionRequestViewModel::placeLeftTyped() const
{
    const bool isTyped = !(m_Row + m_Position + m_Height).isEmpty();
    if (!isTyped || !m_SelectedPallet || m_PalletNumber != m_takenPallet)
        return std::nullopt;
    // A bad position such as "x" throws even when waiting for the rest. Here it just counts as no
    // complete place, so that typing the next number isn't interrupted.
    try {
        return ValidateLocation(WaitForTheRest);
    } catch (const CustomException &) {
        return std::nullopt;
    }
}

QString MissionRequestViewModel::unsavedWork() const
{
    // A room alone doesn't count as begun, because ResetLocation enters the mission's room by
    // itself.
    const bool isBegun = !m_PalletNumber.isEmpty() && !(m_Row + m_Position + m_Height).isEmpty();
    return isBegun ? "the place of " + m_PalletNumber : QString();
}

/// It was for the pallet before, which isn't booked there.
void MissionRequestViewModel::tellOfBegunPlace() const
{
    QStringList parts{m_Row, m_Position, m_Height};
    // Leaves no empty gaps in the message: row "a", no position and height "2" give "Dropped:
    // A-2".
    parts.removeAll("");
    if (!parts.isEmpty())
        Utils::ShowSnackbar("Dropped: " + parts.join('-').toUpper());
}

void MissionRequestViewModel::ResetLocation()
{
    // Another room was for one pallet. Where the device doesn't know the mission's, the one that was scanned stays.
    if (const auto room = missionsRoom())
        enterRoom(room->RoomCode);
    m_place.row.end();
}

void MissionRequestViewModel::enterRoom(const QString &code)
{
    // Scope and property are set together here, so go through this method rather than calling
    // setRoom alone.
    m_place.enterRoom(code);
    setRoom(code);
}
