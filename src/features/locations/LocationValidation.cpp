#include "core/errors/CustomException.h"
#include "core/text/Utils.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"
#include "locations/BOMasterdataLocation.h"
#include "locations/RowLevels.h"
#include "settings/SaveMethods.h"

// What a location must be before a move to it is saved.

namespace
{
[[noreturn]] void refuse(const QString &message)
{
    throw CustomException(message, "Validation Failed");
}
}

std::optional<MasterdataLocationRoom> SetPalletOrBinLocationViewModel::roomNamed(const QString &code) const
{
    // Racking barcodes and the list of rooms name a room in full, whatever prefix is chosen.
    const bool isInFull = m_SelectedRoom && code == m_SelectedRoom->RoomCode;
    const QString prefix = Settings::ShowSitePrefixInLocation() ? Settings::DefaultSitePrefix().trimmed() : QString();
    const QString wanted = isInFull || code.startsWith(prefix) ? code : prefix + code;
    const auto &rooms = m_Rooms.rows();
    const auto found = std::ranges::find(rooms, wanted, &MasterdataLocationRoom::RoomCode);
    return found == rooms.end() ? std::nullopt : std::optional(*found);
}

void SetPalletOrBinLocationViewModel::ValidateRoom(const QString &code, bool checkItemScanMatch)
{
    const auto found = roomNamed(code);
    setSelectedRoom({});
    if (code.isEmpty())
        refuse("Invalid Room");
    if (!found)
        refuse(QString("Invalid Room.\r\n Cannot find Room %1 in masterdata.").arg(code));
    const MasterdataLocationRoom &room = *found;
    const bool isForPallets = room.InventoryType == MasterdataLocationRoom::Pallet;
    if (checkItemScanMatch && room.InventoryType != MasterdataLocationRoom::Mixed && isPallet() != isForPallets)
        refuse(QString("Cannot store %1 in this Room: %2.").arg(isPallet() ? "Pallets" : "Bins", room.RoomCode));
    setSelectedRoom(room);
}

QCoro::Task<> SetPalletOrBinLocationViewModel::ValidateRow(QString code)
{
    ValidateRoom(m_LocationRoom.toUpper(), SaveMethods::isPalletFirst());
    if (code.isEmpty())
        refuse("Invalid Row");
    *m_row = co_await BOMasterdataLocation::GetLocationRowForRowCodeAndRoomIdAsync(code, m_SelectedRoom->RoomID);
    if (!*m_row)
        refuse(QString("Invalid Row.\r\n Cannot find Row '%1' in masterdata.").arg(code));
}

void SetPalletOrBinLocationViewModel::ValidateColumn(const QString &column) const
{
    const MasterdataLocationRow &row = m_row->value();
    if (row.UsePositions && column.isEmpty())
        refuse(QString("Column=%1  => Invalid Column").arg(column));
    bool isNumber = false;
    const int number = column.trimmed().toInt(&isNumber);
    if (!isNumber)
        refuse("Invalid Column");
    if (row.UsePositions && number > row.MaxPositions)
        refuse(QString("Invalid Column.\r\nColumn=%1 is greater than Max allowed (%2). ")
                   .arg(column)
                   .arg(row.MaxPositions));
}

void SetPalletOrBinLocationViewModel::ValidateLevel(const QString &level) const
{
    const MasterdataLocationRow &row = m_row->value();
    if (isFieldBin())
        return;
    const bool isFree = Utils::IsDigit(level) || !row.Level1.trimmed().isEmpty() || level.trimmed().isEmpty();
    if (row.UseLevels > 0 ? !RowLevels::has(row, level) : !isFree)
        refuse(QString("Specified Level %1 must be one of these values:%2").arg(level, RowLevels::inWords(row)));
}

/// Where the room alone saves, a row may be given all the same; but not one that is left from the room before.
QCoro::Task<> SetPalletOrBinLocationViewModel::ValidateRowBesideRoom()
{
    const QString code = m_LocationRow.trimmed().toUpper();
    const std::optional<MasterdataLocationRow> &row = *m_row;
    const bool isLeft = row && row->RowCode.toUpper() == code && row->RoomID != m_SelectedRoom->RoomID;
    if (isLeft || code.isEmpty())
        m_place.row.end();
    else
        co_await ValidateRow(code);
}

QCoro::Task<> SetPalletOrBinLocationViewModel::ValidateBeforeSave()
{
    // An emptied entry names no item. Another number that stands typed there is that of the next one.
    if (PalletNo->trimmed().isEmpty() || m_ItemNumber.isEmpty())
        refuse("Invalid Pallet/Bin scan");
    const int last = SaveMethods::isPalletFirst() ? SaveMethods::inForce() : SaveMethodType::All;
    ValidateRoom(m_LocationRoom.toUpper(), SaveMethods::isPalletFirst());
    if (last == SaveMethodType::Room) {
        co_await ValidateRowBesideRoom();
        co_return;
    }
    co_await ValidateRow(m_LocationRow.toUpper());
    if (last == SaveMethodType::Row)
        co_return;
    ValidateColumn(m_LocationColumn);
    if (last != SaveMethodType::Column)
        ValidateLevel(m_LocationHeight.toUpper());
}
