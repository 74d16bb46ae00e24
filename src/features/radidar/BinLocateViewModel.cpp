#include "features/radidar/BinLocateViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/DeviceState.h"
#include "device/Notices.h"
#include "features/radidar/BORadIdar.h"
#include "locations/BOMasterdataLocation.h"
#include "locations/LocationMoves.h"
#include "locations/PlaceLabel.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"

namespace
{
QString withoutPrefix(const QString &text, const QString &prefix)
{
    return text.startsWith(prefix) ? text.mid(prefix.size()) : text;
}

/// `part` is "Row" or "Column".
void needPartOfPlace(const QString &text, const QString &part)
{
    if (text.trimmed().isEmpty())
        throw CustomException(
            QString("%1 cannot be empty.\nPlease scan or enter a %1 first").arg(part), "Invalid " + part);
}
}

BinLocateViewModel::BinLocateViewModel()
{
    setTitle("Bin Location");
}

void BinLocateViewModel::CommandInitilizeScreen()
{
    if (!m_isInitialized)
        runAlone([this] { return OnInitilizeScreenAsync(); });
}

QCoro::Task<> BinLocateViewModel::OnInitilizeScreenAsync()
{
    if (DeviceState::instance().isInternetAvailable()) {
        const Verdict downloaded = co_await ask(Masterdata::GetTarselLocationsNoUIAsync(),
            {.busy = "Initializing screen.\nPlease wait ...", .title = "Initializing screen", .button = "Ok"});
        if (!downloaded)
            co_return;
        co_await readRooms();
    }
    m_isInitialized = true;
}

QCoro::Task<> BinLocateViewModel::readRooms()
{
    m_rooms = co_await inBackground(&BOMasterdataLocation::GetLocationRooms);
    m_rows = co_await BOMasterdataLocation::GetLocationRowsAsync();
}

bool BinLocateViewModel::HandleScan(const QString &text)
{
    const QString scan = RadidarNumber::tidied(text);
    const auto isAgain = m_savingLabel.take(scan);
    const bool isUsed = RadidarNumber::isBin(scan) || PlaceLabel::read(scan);
    if (isUsed)
        enqueue([=, this] { return OnScanAsync(scan, isAgain()); });
    return isUsed;
}

/// The number of the bin that it is for may still stand typed, or be typed over by now.
void BinLocateViewModel::partTyped(Step step, const QString &text)
{
    enqueue([this, step, text]() -> QCoro::Task<> {
        const QString bin = m_begun.itemBeside(m_ItemScanned);
        if (!bin.isEmpty() && bin != *m_acceptedBin)
            co_await OnItemEnterAsync(bin, false);
        co_await (this->*step)(RadidarNumber::tidied(text));
    });
}

void BinLocateViewModel::OnItemTyped(const QString &text)
{
    if (!m_ItemScanned.isEmpty() && !*m_isPutAway) // else the place is the next one's
        m_begun.typeNumber(m_ItemScanned, text);
    setItemScanned(text);
}

void BinLocateViewModel::CommandItemEnter(const QString &text)
{
    enqueue([this, text] { return OnItemEnterAsync(RadidarNumber::tidied(text), !m_begun.isOfNumberBeside()); });
}

QString BinLocateViewModel::unsavedWork() const
{
    const bool isOpen = m_begun.isThere() && !m_acceptedBin->isEmpty() && !*m_isPutAway;
    return isOpen ? "the place of " + *m_acceptedBin : QString();
}

QCoro::Task<> BinLocateViewModel::OnScanAsync(QString scan, bool isAgain)
{
    const bool isAsSaved = !m_begun.isThere() && (m_ItemScanned.isEmpty() || *m_isPutAway);
    if (isAgain && isAsSaved)
        co_return;
    if (RadidarNumber::isBin(scan))
        co_return co_await OnItemEnterAsync(scan, true);
    m_begun.enterPart();
    constexpr Step ofPart[]{&BinLocateViewModel::OnRoomEnterAsync, &BinLocateViewModel::OnRowEnterAsync,
        &BinLocateViewModel::OnColumnEnterAsync, &BinLocateViewModel::OnLevelEnterAsync};
    co_await (this->*ofPart[PlaceLabel::read(scan)->part])(scan);
}

QCoro::Task<> BinLocateViewModel::OnItemEnterAsync(QString number, bool isPlaceOfOther)
{
    const QString left = m_begun.turnToNext(unsavedWork().isEmpty() ? "" : *m_acceptedBin, isPlaceOfOther);
    if (!left.isEmpty() && left != number)
        Utils::ShowSnackbar("Not saved: " + left);
    m_work.end();
    if (number.isEmpty())
        throw CustomException("Bin Number cannot be emty", "Invalid Bin Number");
    if (!RadidarNumber::isBin(number))
        throw CustomException("Bin Number must be 8 characters", "Invalid Bin Number");
    if (DeviceState::instance().isNetworkAvaiable() && !co_await GetBin(number))
        co_return;
    *m_acceptedBin = number;
    setItemScanned(number);
}

/// False when the server couldn't be asked, which the operator knows by then.
QCoro::Task<bool> BinLocateViewModel::GetBin(QString number)
{
    const auto bin = co_await BORadIdar::GetBinData(number, {.busy = GettingBinData, .tells = Asking::Nothing});
    co_await report(bin, "Error");
    if (bin.outcome == Verdict::Failed)
        co_return false;
    QStringList inStore;
    if (bin)
        for (const wire::RadidarKPinCountModel &counts : bin->KPinCounts)
            if (counts.InstoreCount > 0)
                inStore << counts.KPin;
    if (inStore.isEmpty())
        throw CustomException("Bin is empty or not In Store anymore", "Invalid Bin");
    setMaterialDescription(bin->MaterialMnemonic);
    setKPINs(inStore.join(", "));
    co_return true;
}

QCoro::Task<> BinLocateViewModel::OnRoomEnterAsync(QString text)
{
    if (text.isEmpty())
        throw CustomException("Room cannot be empty.", "Invalid Room");
    const QString code = withoutPrefix(text, Settings::LocationRoomPrefix());
    m_place.enterRoom(code);
    setLocationRoom("");
    ValidateRoom(code);
    setLocationRoom(code);
    co_return;
}

QCoro::Task<> BinLocateViewModel::OnRowEnterAsync(QString text)
{
    needPartOfPlace(text, "Row");
    const QString code = withoutPrefix(text, Settings::LocationRowPrefix());
    m_place.enterRow(code);
    setLocationRow("");
    ValidateRoom(m_LocationRoom);
    ValidateRow(code);
    setLocationRow(code);
    co_return;
}

QCoro::Task<> BinLocateViewModel::OnColumnEnterAsync(QString text)
{
    needPartOfPlace(text, "Column");
    needRoomAndRow();
    setLocationColumn(""); // the column before must not outlive a misread label
    ValidateRoom(m_LocationRoom);
    ValidateRow(m_LocationRow);
    setLocationColumn(QString::number(ValidateColumn(withoutPrefix(text, Settings::LocationColumnPrefix()))));
    co_return;
}

QCoro::Task<> BinLocateViewModel::OnLevelEnterAsync(QString text)
{
    const QString level = withoutPrefix(text, Settings::LocationLevelPrefix());
    needRoomAndRow();
    setLocationLevel("");
    ValidateRoom(m_LocationRoom);
    ValidateRow(m_LocationRow);
    needPartOfPlace(m_LocationColumn, "Column");
    const int column = ValidateColumn(m_LocationColumn);
    ValidateLevel(level);
    setLocationLevel(level);
    return OnSaveLocationAsync(column);
}

QCoro::Task<> BinLocateViewModel::OnSaveLocationAsync(int column)
{
    // Another number that stands typed there is that of the next bin.
    if (m_acceptedBin->isEmpty() || m_ItemScanned.isEmpty())
        throw CustomException("Invalid BinNumber scanned", "Invalid scan");
    if (!co_await AskToStayWith("bin " + *m_acceptedBin))
        co_return;
    const ItemPlace place = ItemPlace::of(*m_selectedRoom, m_selectedRow, column, m_LocationLevel);
    try {
        co_await LocationMoves::save(LocationMoves::of(*m_acceptedBin, place));
    } catch (...) {
        m_selectedRow.reset();
        throw;
    }
    m_savingLabel.noteSaved();
    m_begun = {};
    *m_isPutAway = true;
    if (Settings::ClearDataOnPalletScan())
        m_work.end();
    Dialogs::instance().showToast("Location transaction successfully saved.");
}

void BinLocateViewModel::needRoomAndRow() const
{
    if (m_LocationRoom.trimmed().isEmpty() || m_LocationRow.trimmed().isEmpty() || !m_selectedRoom || !m_selectedRow)
        throw CustomException("Please specify a valid Room or Row again.\n\n"
                              "If you are manually entering the Room/Row codes please make sure you tap\n"
                              "on DONE (or equivalent) when finished entering each code.",
            "Invalid Room or Row");
}

void BinLocateViewModel::ValidateRoom(const QString &code)
{
    m_selectedRoom = firstWith(m_rooms, &MasterdataLocationRoom::RoomCode, code);
    if (!m_selectedRoom)
        throw CustomException("Cannot find Room " + code + " in the masterdata.", "Invalid Room");
}

void BinLocateViewModel::ValidateRow(const QString &code)
{
    m_selectedRow.reset();
    const auto row = std::ranges::find_if(std::as_const(m_rows),
        [&](const MasterdataLocationRow &row) { return row.RoomID == m_selectedRoom->RoomID && row.RowCode == code; });
    if (row == m_rows.cend())
        throw CustomException(
            "Cannot find Row " + code + " in the masterdata for room " + m_LocationRoom + ".", "Invalid Room");
    m_selectedRow = *row;
}

int BinLocateViewModel::ValidateColumn(const QString &column) const
{
    const int number = column.toInt(); // 0 for what is none
    const int last = m_selectedRoom->ColumnMax;
    if (number < 1 || number > last)
        throw CustomException(
            QString("Specified Column falls outside of the allowable range: 1 to %1.").arg(last), "Invalid Column");
    return number;
}

void BinLocateViewModel::ValidateLevel(const QString &level) const
{
    const QString &levels = m_selectedRoom->RoomValidHeight;
    const bool isGiven = !level.trimmed().isEmpty();
    const bool isNeeded = !levels.trimmed().isEmpty();
    if (isGiven && !isNeeded)
        throw CustomException("The Room does not require a Level when locating Bins.", "Invalid Level");
    if (!isGiven && isNeeded)
        throw CustomException("The Room requires a Level when locating Bins.", "Invalid Level");
    if (isNeeded && !levels.split(',').contains(level))
        throw CustomException("Entered Level falls outside of the valid range specified for the Room.\n"
                              "Valid Height/Level range: "
                + levels + ".",
            "Invalid Level");
}
