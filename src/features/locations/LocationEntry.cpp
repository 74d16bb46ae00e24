#include "core/errors/CustomException.h"
#include "core/text/Utils.h"
#include "device/Notices.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"
#include "locations/BOMasterdataLocation.h"
#include "locations/PlaceLabel.h"
#include "locations/RackingLabel.h"
#include "locations/RowLevels.h"
#include "pallets/ScannedCode.h"
#include "settings/SaveMethods.h"

// How scanned and typed parts of a location are taken.

namespace
{
constexpr qsizetype LongestColumnOrLevel = 3;

QString entered(const QString &text)
{
    if (text.trimmed().isEmpty())
        throw CustomException("Entered data is empty.", "Invalid data");
    return text.trimmed().toUpper();
}

/// A label may have been scanned into the entry. Its code follows the prefix.
QString withoutPrefix(const QString &text, const QString &prefix)
{
    return text.startsWith(prefix) ? text.mid(prefix.size()) : text;
}

bool isItem(const QString &scan)
{
    const ScannedCode code(scan);
    return code.isPallet() || code.kind == ScannedCode::Bin || SetPalletOrBinLocationViewModel::looksPresized(scan);
}

/// Of the next item or of a rack: no part of a place is written like that. Scanned into the entry of one, it still
/// means what it says, or the places after it would be booked for the item before.
bool isWholeLabel(const QString &text)
{
    const ScannedCode code(text);
    const bool isPallet = code.isPallet() && Utils::IsDigit(text);
    return isPallet || code.kind == ScannedCode::Bin || (RackingLabel::isOne(text) && text.contains(u' '));
}

void requireRow(const QString &row, const char *title)
{
    if (row.isEmpty())
        throw CustomException("Please scan a Row first.", QString::fromLatin1(title));
}

/// The column is still to come, so the barcode alone doesn't save.
bool needsColumn(const QString &barcode, const QString &type)
{
    return type == "B" ? Settings::BTypeRacking6CharactersColumnRequired() : type == "I" && barcode.contains(u':');
}
}

bool SetPalletOrBinLocationViewModel::HandleScan(const QString &text)
{
    const QString scan = text.trimmed().toUpper();
    const auto isAgain = m_savingLabel.take(scan);
    const bool isRack = RackingLabel::isOne(scan);
    const auto place = PlaceLabel::read(scan);
    const bool isUsed = isRack || isItem(scan) || place;
    // Without a prefix it may be the label of an item, misread.
    const bool isPlace = isRack || (!isItem(scan) && place && (!place->prefix.isEmpty() || !mayOpen(scan)));
    if (isUsed)
        enqueue([=, this] { return routeScan(scan, isAgain()); }, {.opens = isPlace ? "" : ScannedCode(scan).number});
    return isUsed;
}

QCoro::Task<> SetPalletOrBinLocationViewModel::routeScan(QString scan, bool isAgain)
{
    const bool isOfItem = !RackingLabel::isOne(scan) && isItem(scan);
    const bool comesSecond = isOfItem != SaveMethods::isPalletFirst(); // only that saves
    if (isAgain && comesSecond && m_ItemNumber.isEmpty() && m_LocationRoom.isEmpty()) // as the save has left it
        co_return;
    if (isOfItem)
        co_return co_await PalletEnterAsync(scan);
    beginPlace();
    if (RackingLabel::isOne(scan))
        co_await RackingEnter(scan, Settings::LocationRackingPrefix());
    else
        co_await placeScanned(scan);
}

QCoro::Task<> SetPalletOrBinLocationViewModel::placeScanned(QString scan)
{
    const auto [part, prefix, code] = PlaceLabel::read(scan).value();
    const bool isPlace = !prefix.isEmpty() || (part == PlaceLabel::Room && roomNamed(code));
    // Some rows take any column or level, so without a prefix only its length tells one from a misread.
    const bool isTooLong = !isPlace && part >= PlaceLabel::Column && code.size() > LongestColumnOrLevel;
    if (isTooLong)
        throw CustomException("Please scan a valid Pallet or Location detail.", "Invalid scan");
    if (part == PlaceLabel::Room)
        co_await RoomEnterAsync(code);
    else if (part == PlaceLabel::Row)
        co_await RowEnterAsync(code);
    else if (part == PlaceLabel::Column)
        co_await ColumnEnterAsync(code);
    else
        co_await levelScanned(scan);
}

/// Levels with a digit stand on the shelf as they are, without masterdata: "L3".
QCoro::Task<> SetPalletOrBinLocationViewModel::levelScanned(QString scan)
{
    const QString level = scan.mid(1);
    if (level.isEmpty() || !Utils::IsDigit(level)) {
        co_await LevelEnterAsync(scan.mid(Settings::LocationLevelPrefix().size()));
        co_return;
    }
    setLocationHeight(level);
    if (SaveMethods::isPalletFirst() || SaveMethods::inForce() == SaveMethodType::Level)
        co_await SaveLocationAsync();
}

void SetPalletOrBinLocationViewModel::enqueueEntry(const QString &text, Entry enter, int savesWith, const char *next)
{
    if (isWholeLabel(text.trimmed().toUpper())) {
        HandleScan(text);
        return;
    }
    enqueue([=, this]() -> QCoro::Task<> {
        co_await takeItemOfPlace();
        co_await (this->*enter)(text);
        if (Settings::UseAutoFocus())
            Q_EMIT advanceLocationEntry(QString::fromLatin1(SaveMethods::inForce() == savesWith ? "PALLET" : next));
    });
}

void SetPalletOrBinLocationViewModel::OnRoomEnterAsync(const QString &text)
{
    enqueueEntry(text, &SetPalletOrBinLocationViewModel::RoomEnterAsync, SaveMethodType::Room, "ROW");
}

void SetPalletOrBinLocationViewModel::OnRowEnterAsync(const QString &text)
{
    enqueueEntry(text, &SetPalletOrBinLocationViewModel::RowEnterAsync, SaveMethodType::Row, "COLUMN");
}

void SetPalletOrBinLocationViewModel::OnColumnEnterAsync(const QString &text)
{
    enqueueEntry(text, &SetPalletOrBinLocationViewModel::ColumnEnterAsync, SaveMethodType::Column, "LEVEL");
}

void SetPalletOrBinLocationViewModel::OnLevelEnterAsync(const QString &text)
{
    enqueueEntry(text, &SetPalletOrBinLocationViewModel::LevelEnterAsync, SaveMethodType::Level, "PALLET");
}

QCoro::Task<> SetPalletOrBinLocationViewModel::accepted(int part)
{
    CurrentScanningType = part;
    if (SaveMethods::inForce() == part)
        co_await SaveLocationAsync();
}

// What was scanned stands in its entry before it is checked, as if it had been typed. So after a refusal nothing is
// saved to the place that stood there before.

QCoro::Task<> SetPalletOrBinLocationViewModel::RoomEnterAsync(QString code)
{
    code = entered(code);
    if (!roomNamed(code))
        code = withoutPrefix(code, Settings::LocationRoomPrefix());
    setLocationRoom(code);
    ValidateRoom(code, SaveMethods::isPalletFirst());
    enterRoom(*m_SelectedRoom);
    confirmSitePrefix();
    UpdateRoomRowBinCount();
    co_await accepted(SaveMethodType::Room);
}

QCoro::Task<> SetPalletOrBinLocationViewModel::RowEnterAsync(QString code)
{
    code = entered(code);
    if (m_LocationRoom.isEmpty())
        throw CustomException("Please scan a Room first.", "Invalid Row scan");
    // The room's entry may say something else by now than what was validated.
    ValidateRoom(m_LocationRoom.toUpper(), SaveMethods::isPalletFirst());
    const int roomId = m_SelectedRoom->RoomID;
    auto row = co_await BOMasterdataLocation::GetLocationRowForRowCodeAndRoomIdAsync(code, roomId);
    if (!row) {
        code = withoutPrefix(code, Settings::LocationRowPrefix());
        row = co_await BOMasterdataLocation::GetLocationRowForRowCodeAndRoomIdAsync(code, roomId);
    }
    if (!row || row->RoomID <= 0) {
        m_place.row.end();
        throw CustomException(
            QString("Row '%1' cannot be found in the masterdata.").arg(m_LocationRoom + code), "Invalid Row scan");
    }
    enterRow(*row);
    UpdateRoomRowBinCount();
    co_await accepted(SaveMethodType::Row);
}

void SetPalletOrBinLocationViewModel::enterRoom(const MasterdataLocationRoom &room)
{
    const bool hadColumn = m_LocationColumn != "0";
    m_place.enterRoom(room.RoomCode);
    askForColumn(hadColumn);
    setSelectedRoom(room);
}

void SetPalletOrBinLocationViewModel::enterRow(const MasterdataLocationRow &row)
{
    const bool hadColumn = m_LocationColumn != "0";
    m_place.enterRow(row.RowCode);
    askForColumn(hadColumn && row.UsePositions);
    *m_row = row;
    setLocationRow(row.RowCode);
}

/// One that was given for another row isn't 0 in this one.
void SetPalletOrBinLocationViewModel::askForColumn(bool isNeeded)
{
    if (m_LocationColumn == "0" || m_LocationColumn.isEmpty())
        setLocationColumn(isNeeded ? "" : "0");
}

QCoro::Task<> SetPalletOrBinLocationViewModel::ColumnEnterAsync(QString column)
{
    column = entered(column);
    requireRow(m_LocationRow, "Invalid Column scan");
    co_await ValidateRow(m_LocationRow.toUpper());
    const MasterdataLocationRow row = m_row->value();
    if (!Utils::IsDigit(column))
        column = withoutPrefix(column, Settings::LocationColumnPrefix());
    setLocationColumn(row.UsePositions ? column : "0");
    m_isColumnNew = true;
    bool isNumber = false;
    const int number = m_LocationColumn.toInt(&isNumber);
    if (!isNumber)
        throw CustomException("Please enter numeric only in Column", "Invalid Column");
    if (row.UsePositions && number > row.MaxPositions)
        throw CustomException(
            QString("Scanned column %1 is greatter then max allowable of %2.").arg(column).arg(row.MaxPositions),
            "Invalid Column scan");
    co_await accepted(SaveMethodType::Column);
}

QCoro::Task<> SetPalletOrBinLocationViewModel::LevelEnterAsync(QString level)
{
    level = entered(level);
    requireRow(m_LocationRow, "Invalid Level scan");
    co_await ValidateRow(m_LocationRow.toUpper());
    const MasterdataLocationRow row = m_row->value();
    if (row.UseLevels > 0 ? !RowLevels::has(row, level) : !Utils::IsDigit(level))
        level = withoutPrefix(level, Settings::LocationLevelPrefix());
    setLocationHeight(level);
    if (isFieldBin() && SaveMethods::isPalletFirst()) // else it is the item before, and another may follow
        level = "B";
    else if (row.UseLevels > 0 && !RowLevels::has(row, level))
        throw CustomException(
            QString("Scanned Level %1 must be one of these values:%2.").arg(level, RowLevels::inWords(row)),
            "Invalid Level scan");
    else if (row.UseLevels <= 0 && !row.Level1.trimmed().isEmpty())
        level = row.Level1;
    else if (row.UseLevels <= 0 && !Utils::IsDigit(level))
        level = "B";
    setLocationHeight(level.toUpper());
    co_await accepted(SaveMethodType::Level);
}

QCoro::Task<> SetPalletOrBinLocationViewModel::RackingEnter(QString barcode, QString rackingPrefix)
{
    setSelectedRoom({});
    setLocationRoom(barcode);
    setLocationRow(""); // a column that was scanned first stays
    setLocationHeight("");
    const auto label = RackingLabel::read(barcode);
    if (!label)
        throw CustomException(
            "Racking barcode must contain Room, Row and Height delimited by a space.", "Invalid Racking barcode");
    const RackingLabel place = *label;
    const auto &rooms = m_Rooms.rows();
    const auto room = std::ranges::find(rooms, place.room, &MasterdataLocationRoom::RoomCode);
    if (place.room.isEmpty() || room == rooms.end())
        throw CustomException(
            QString("Room '%1' cannot be found in the masterdata.").arg(place.room), "Invalid Room scan");
    const MasterdataLocationRoom found = *room;
    const auto row = co_await BOMasterdataLocation::GetLocationRowForRowCodeAndRoomIdAsync(place.row, found.RoomID);
    if (!row)
        throw CustomException(QString("Row '%1' cannot be found in the masterdata. Room Code is '%2', RoomID is %3.")
                                  .arg(place.row, place.room)
                                  .arg(found.RoomID),
            "Invalid Row scan");
    bool isNumber = false;
    place.level.toInt(&isNumber);
    if (!isNumber && place.level != row->Level1 && place.level != row->Level2 && place.level != row->Level3)
        throw CustomException(
            QString("Height %1 cannot be found against Row %2.").arg(place.level, row->RowCode), "Invalid Height scan");
    enterRoom(found);
    setLocationRoom(found.RoomCode);
    enterRow(*row);
    if (!m_isColumnNew || m_LocationColumn.isEmpty())
        setLocationColumn("0"); // the label has none
    setLocationHeight(place.level.toUpper());
    if (!SaveMethods::isPalletFirst() || needsColumn(barcode, rackingPrefix))
        co_return;
    if (m_ItemNumber.isEmpty())
        Utils::TellUnusedScan(barcode);
    else
        co_await SaveLocationAsync();
}
