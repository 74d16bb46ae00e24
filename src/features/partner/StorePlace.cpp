#include "features/partner/StorePlace.h"

#include "database/Rows.h"
#include "features/partner/PartnerRules.h"
#include "pallets/header/FirstWith.h"

void StorePlace::chooseRoom(const Optional<MasterdataBrenmoRoom> &room)
{
    setSelectedRoom(room);
    takeRow("", {});
    m_takesRoomLabels = room.has_value();
}

void StorePlace::ValidateandSetRoom(const QString &code)
{
    chooseRoom(firstWith(m_Rooms, &MasterdataBrenmoRoom::Code, code));
    m_takesRoomLabels = true; // also behind a misread one
    partner::require(m_SelectedRoom.has_value(), "Room not found.");
    m_row = MasterdataBrenmoRow();
}

void StorePlace::ValidateandSetRow(const QString &code)
{
    partner::require(m_SelectedRoom.has_value(), "Room is required.");
    const auto row = rowNamed(code);
    takeRow(row ? code : "", row.value_or(MasterdataBrenmoRow()));
    partner::require(row.has_value(), "Row not found.");
}

void StorePlace::ValidateandSetColumn(const QString &number)
{
    bool isNumber = false;
    const int column = number.toInt(&isNumber);
    const QString notANumber = QString("Position '%1' is not a number.").arg(number);
    takePosition("", 0);
    partner::require(isNumber, notANumber, "Error");
    partner::require(m_row.has_value(), "Row is required.");
    partner::require(column >= 0 && column <= m_row->MaxPositions, "Position is invalid.");
    takePosition(QString::number(column), column);
}

void StorePlace::checkWhatWasTyped()
{
    const std::optional<QString> position = m_Position == m_checkedPosition ? std::nullopt : std::optional(m_Position);
    if (m_Row != m_checkedRow)
        m_Row.isEmpty() ? takeRow("", {}) : ValidateandSetRow(QString(m_Row));
    if (position)
        position->isEmpty() ? takePosition("", 0) : ValidateandSetColumn(*position);
}

void StorePlace::show(const partner::EnquiryItem &item)
{
    chooseRoom(firstWith(m_Rooms, &MasterdataBrenmoRoom::Id, item.nRoomID));
    if (const QString row = m_SelectedRoom ? item.szRowCode.mid(m_SelectedRoom->Code.size()) : ""; !row.isEmpty())
        takeRow(row, rowNamed(row));
    takePosition(item.szPosition.isNull() ? "" : item.szPosition, 0);
    m_shown = m_known = parts();
}

partner::ReceiptItem StorePlace::lineFor(const QString &item) const
{
    return {item, m_SelectedRoom->Code, m_checkedRow, m_checkedPosition, m_SelectedRoom->Id, rowId(), m_columnId};
}

std::optional<MasterdataBrenmoRow> StorePlace::rowNamed(const QString &code) const
{
    using Row = MasterdataBrenmoRow;
    return Rows<Row>().where(&Row::LocationRoomID, m_SelectedRoom->Id).where(&Row::RowCode, code).first();
}

void StorePlace::takeRow(const QString &code, const std::optional<MasterdataBrenmoRow> &row)
{
    m_row = row;
    setRow(m_checkedRow = code);
    takePosition("", 0);
}

void StorePlace::takePosition(const QString &text, int column)
{
    m_columnId = column;
    setPosition(m_checkedPosition = text);
}
