#include "features/roommap/RoomMapDiaNewViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "device/Notices.h"
#include "locations/PlaceLabel.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "settings/Settings.h"

// Scans take an item on the forks, and taps put it down.

namespace
{
/// Within this time the label that has put an item down was scanned again while that was being saved.
constexpr int RepeatedScanMs = 1000;

constexpr char CANNOT_LOCATE_BINS_TO_ROOM[] = "Cannot locate Bins in this CSRoom.";
constexpr char CANNOT_LOCATE_PALLETS_TO_ROOM[] = "Cannot locate Pallets in this CSRoom.";
constexpr char CANNOT_LOCATE_BINS_TO_ROW_WITH_PALLETS[]
    = "There are Pallets already located in this Row.\nA Bin cannot be located here.";
constexpr char CANNOT_LOCATE_BINS_TO_ROW_SIDE_VIEW[]
    = "Cannot locate Bins in Row Side View\nPlease go back to the Rows Top View.";

void checkTakesBins(const CSRoom &room, const CSRow &row)
{
    if (!room.IsCanHaveBins())
        throw CustomException(CANNOT_LOCATE_BINS_TO_ROOM, "Error locating Bin");
    if (row.OccupiedLocations > 0)
        throw CustomException(CANNOT_LOCATE_BINS_TO_ROW_WITH_PALLETS, "Error locating Bin");
}
}

// The forks

void RoomMapDiaNewViewModel::takeOnForks(CSItem pallet, ItemKind kind)
{
    m_work.end();
    *m_pallet = pallet;
    if (kind == ItemKind::MultiGrowerBin) { // it has no packs: the strip says what its fruit is for, and how much
        pallet.PackType = pallet.RejectType;
        pallet.LabellingIndicator = pallet.FruitWeight;
    }
    setPalletInfo(pallet);
    setIsPallet(kind == ItemKind::Pallet);
    setIsMultiGrowerBin(kind == ItemKind::MultiGrowerBin);
    setIsBin(kind == ItemKind::Bin);
    setPalletNo(pallet.PalletNumber);
    showLocateHint();
}

void RoomMapDiaNewViewModel::requireWhereDrawn(const CSItem &drawn)
{
    const QString whyNotThere = drawn.movedSince(*m_pallet);
    if (whyNotThere.isEmpty())
        return;
    emptyForks();
    reloadAfterRefusal();
    throw CustomException(whyNotThere, "Pallet Moved");
}

void RoomMapDiaNewViewModel::showLocateHint()
{
    const bool isOver = m_SelectedCSRoom && !onForks().isEmpty();
    const CSRoom room = isOver ? asDrawn(*m_SelectedCSRoom) : CSRoom();
    CSItem pallet = m_PalletInfo;
    CSBin bin = m_BinInfo;
    pallet.LocationMessage = isOver && !m_IsBin && room.IsCanOnlyHaveBins() ? CANNOT_LOCATE_PALLETS_TO_ROOM : "";
    bin.LocationMessage = isOver && m_IsBin && !room.IsCanHaveBins() ? CANNOT_LOCATE_BINS_TO_ROOM : "";
    setPalletInfo(pallet);
    setBinInfo(bin);
}

// Scans

bool RoomMapDiaNewViewModel::HandleScan(const QString &text)
{
    inTurn([this, text]() -> QCoro::Task<> { co_await OnScanAsync(text); });
    return true;
}

void RoomMapDiaNewViewModel::OnNumberEntered()
{
    const QString typed = m_PalletNo.trimmed().toUpper();
    setPalletNo(onForks());
    HandleScan(typed);
}

QCoro::Task<bool> RoomMapDiaNewViewModel::OnScanAsync(QString scan)
{
    if (scan.isEmpty())
        co_return false;
    if (isLocationScan(scan)) {
        co_await OnLocationScanAsync(scan);
        co_return false;
    }
    emptyForks();
    const ScannedCode code(scan);
    if (code.isPallet())
        co_return co_await OnPalletScan(code.number, ItemKind::Pallet);
    if (CSBin::isNumber(scan))
        co_return co_await OnBinScanAsync(scan);
    if (code.kind == ScannedCode::Bin)
        co_return co_await OnPalletScan(scan, ItemKind::MultiGrowerBin);
    co_await Dialogs::instance().showError("Invalid scan detected", "Invalid scan.", "Ok");
    co_return false;
}

/// Whoever empties the entry has nothing on the forks.
void RoomMapDiaNewViewModel::noteEmptiedEntry()
{
    if (m_PalletNo.trimmed().isEmpty())
        emptyForks();
}

bool RoomMapDiaNewViewModel::isLocationScan(const QString &scan)
{
    return PlaceLabel::readPrefixed(scan, {PlaceLabel::Room, PlaceLabel::Row}).has_value();
}

QCoro::Task<> RoomMapDiaNewViewModel::OnLocationScanAsync(QString scan)
{
    const PlaceLabel label = PlaceLabel::readPrefixed(scan, {PlaceLabel::Room, PlaceLabel::Row}).value();
    const QString code = codeOnLabel(label.code);
    const bool isRoom = label.part == PlaceLabel::Room;
    const auto refuse = [&](const QString &why) {
        return Dialogs::instance().showError(
            why, isRoom ? "Room barcode scan detected." : "Row barcode scan detected.", "Ok");
    };
    if (isRoom && !m_drawing.getIsSideView())
        m_namedRoom = code;
    if (m_drawing.getIsSideView())
        co_await refuse(isRoom ? "A Room barcode can only be scanned in the Room Top View"
                               : "A Row barcode can only be scanned in the Room Top View");
    else if (const auto room = isRoom ? firstWith(m_rooms.getCSRooms(), &CSRoom::RoomCode, code) : std::nullopt)
        co_await OnRoomSelectedAsync(*room);
    else if (isRoom && m_rooms.getCSRooms().isEmpty())
        Utils::TellUnusedScan(scan);
    else if (isRoom)
        co_await refuse("Invalid Room " + code + " ");
    else if (m_namedRoom && *m_namedRoom != m_drawing.loaded().room.RoomCode)
        co_await refuse(
            QString("Room %1 is not loaded.\nA Room must be selected before scanning a Row").arg(*m_namedRoom));
    else if (!m_SelectedCSRoom)
        co_await refuse("A Room must be selected before scanning a Row");
    else if (code.isEmpty() || !m_drawing.row(code))
        co_await refuse("Row " + code + " is not valid for the current Room");
    else if (scan != m_putDown.label || m_putDown.since.hasExpired(RepeatedScanMs) || !onForks().isEmpty())
        co_await scanRow(scan, code);
}

QCoro::Task<> RoomMapDiaNewViewModel::scanRow(QString scan, QString rowCode)
{
    const QString carried = onForks();
    co_await tapRowAsync(rowCode);
    if (onForks() == carried)
        co_return;
    m_putDown.label = scan;
    m_putDown.since.start();
}

QCoro::Task<std::optional<CSItem>> RoomMapDiaNewViewModel::lookUpPallet(QString number, ItemKind kind)
{
    if (isBlankText(number))
        co_return std::nullopt;
    if (!checkNetwork() && kind == ItemKind::Pallet) {
        CSItem known
            = m_drawing.loaded().pallets.find(number).value_or(CSItem{.PalletNumber = number, .FruitSize = "N/A"});
        known.VarietyBackColor = QColorConstants::Svg::lightgray;
        co_return known;
    }
    std::optional<CSItem> pallet = co_await RoomMapHelper::GetPalletData(number, scope().closed);
    if (pallet)
        m_colours.paint(*pallet);
    co_return pallet;
}

QCoro::Task<bool> RoomMapDiaNewViewModel::OnPalletScan(QString number, ItemKind kind)
{
    const std::optional<CSItem> pallet = co_await lookUpPallet(number, kind);
    if (!pallet)
        co_return false;
    if (pallet->LOStatus == u"C")
        throw CustomException("Pallet is loaded to an envelope and can't be located", "Invalid Pallet.");
    takeOnForks(*pallet, kind);
    if (m_IsOnLine && m_SelectedCoolstore && pallet->Site != m_SelectedCoolstore->Code)
        co_await Dialogs::instance().showError(QString("Pallet %1 Site '%2' does not match the selected Site '%3'.")
                                                   .arg(number, pallet->Site, m_SelectedCoolstore->Code),
            "Invalid Pallet.", "OK");
    co_return true;
}

QCoro::Task<bool> RoomMapDiaNewViewModel::OnBinScanAsync(QString number)
{
    std::optional<CSBin> bin = m_drawing.loaded().bins.find(number).value_or(CSBin{.BinNumber = number});
    if (checkNetwork())
        bin = co_await RoomMapHelper::GetBinData(number, scope().closed);
    if (!bin)
        co_return false;
    takeOnForks({}, ItemKind::Bin);
    setBinInfo(*bin);
    setPalletNo(bin->BinNumber);
    showLocateHint();
    co_return true;
}

// Taps on rows

void RoomMapDiaNewViewModel::OnRowTapped(const QString &rowCode)
{
    alone([this, rowCode, tapped = m_drawing.loaded().room.RoomCode]() -> QCoro::Task<> {
        if (tapped == m_drawing.loaded().room.RoomCode)
            co_await tapRowAsync(rowCode);
    });
}

QCoro::Task<> RoomMapDiaNewViewModel::tapRowAsync(QString rowCode)
{
    const std::optional<CSRow> row = m_drawing.row(rowCode);
    if (!row)
        co_return;
    noteEmptiedEntry();
    selectedRowData = row;
    m_namedRoom.reset();
    co_await OnRowTappedAsync(*row);
}

QCoro::Task<> RoomMapDiaNewViewModel::OnRowTappedAsync(CSRow row)
{
    const CSRoom &room = m_drawing.loaded().room;
    const bool isCarrying = !onForks().isEmpty();
    const ItemPlace place{room.RoomCode, row.RowCode};
    if (m_IsBin) {
        checkTakesBins(room, row);
        co_await putIntoRow(moveTo(place));
    } else if (room.IsCanOnlyHaveBins()) {
        if (isCarrying)
            throw CustomException(CANNOT_LOCATE_PALLETS_TO_ROOM, "Error locating Items");
    } else if (row.HasBins()) {
        ShowRowEnquiry(row);
    } else if (row.isBulk() && isCarrying) {
        co_await putIntoRow(moveTo(place));
    } else {
        co_await InitRowSideDiaViewAsync(row);
    }
}

void RoomMapDiaNewViewModel::OnRowLongTapped(const QString &rowCode)
{
    alone([this, rowCode, tapped = m_drawing.loaded().room.RoomCode]() -> QCoro::Task<> {
        const std::optional<CSRow> row = m_drawing.row(rowCode);
        if (!row || tapped != row->RoomCode)
            co_return;
        selectedRowData = row;
        co_await OnRowLongTappedAsync(*row);
    });
}

QCoro::Task<> RoomMapDiaNewViewModel::OnRowLongTappedAsync(CSRow row)
{
    if (row.HasBins())
        ShowRowEnquiry(row);
    co_return;
}

void RoomMapDiaNewViewModel::ShowRowEnquiry(const CSRow &row)
{
    QList<RowInventoryData> lines;
    for (const CSItem &pallet : m_drawing.loaded().pallets.in(row.RowCode))
        lines << RowInventoryData::of(pallet);
    for (const CSBin &bin : m_drawing.loaded().bins.in(row.RowCode))
        lines << RowInventoryData::of(bin);
    m_RowInventory.replaceRange(lines);
    setShowRowInfoTitle("Row " + row.RowCode + " Inventory");
    setIsRowInfoOpen(true);
}

// Taps on locations

void RoomMapDiaNewViewModel::OnDiaLocationTapped(const QString &locationName)
{
    alone(
        [this, locationName, tapped = m_drawing.loaded().room.RoomCode]() -> QCoro::Task<> {
            noteEmptiedEntry();
            const std::optional<CSLocation> location = m_drawing.location(locationName);
            if (!location || location->RoomCode != tapped)
                throw CustomException("Invalid location touched", m_words.locatingPalletFailed);
            const QString carried = onForks();
            co_await OnLocationTappedAsync(*location);
            if (onForks() != carried)
                setHandledPlaces(m_HandledPlaces + 1);
        },
        {.title = m_IsPallet ? m_words.locatingPalletFailed : "Error locating Bin"});
}

QCoro::Task<> RoomMapDiaNewViewModel::OnLocationTappedAsync(CSLocation location)
{
    const CSRoom &room = m_drawing.loaded().room;
    if (onForks().isEmpty()) {
        if (!Settings::RoomMapSetPalletWithSingleTap() || location.Items.isEmpty())
            co_return;
        const CSItem pallet = location.Items.first();
        if (!co_await OnPalletScan(pallet.PalletNumber, ItemKind::Pallet))
            co_return;
        requireWhereDrawn(pallet);
        Dialogs::instance().showSnackbar("Pallet " + pallet.PalletNumber + " 'on forks'.");
    } else if (m_IsBin) {
        checkTakesBins(room, m_drawing.row(location.RowCode).value());
        throw CustomException(CANNOT_LOCATE_BINS_TO_ROW_SIDE_VIEW, "Error locating Bin");
    } else if (!room.IsCanHavePallets()) {
        throw CustomException(
            CANNOT_LOCATE_PALLETS_TO_ROOM, m_IsPallet ? "Error locating Pallet" : "Error locating Bin");
    } else if (co_await mayOverfill(location)) {
        co_await putDown(moveTo(placeOf(location)));
    }
}

QCoro::Task<bool> RoomMapDiaNewViewModel::mayOverfill(CSLocation location)
{
    const int most = Settings::RoomMapMAXPalletsAllowedInLocation();
    if (!Settings::RoomMapStopLocatingIfMoreThanMAXPalletsInLocation() || most < 0 || location.Items.size() < most)
        co_return true;
    co_return co_await Dialogs::instance().confirm(
        QString("There are %1 pallets already located in this location.\nMaximum allowed is %2\n\n"
                "Do you want to locate %3 here?")
            .arg(QString::number(location.Items.size()), QString::number(most), onForks()),
        "MAX number of pallets in one location exceeded.");
}

void RoomMapDiaNewViewModel::OnDiaLocationLongTapped(const QString &locationName)
{
    alone([this, locationName]() -> QCoro::Task<> {
        if (const std::optional<CSLocation> location = m_drawing.location(locationName))
            m_palletPopup->open(*location, scope().coolstoreCode);
        co_return;
    });
}

// Moves

ItemPlace RoomMapDiaNewViewModel::placeOf(const CSLocation &location) const
{
    const CSRow &row = m_drawing.openedRow();
    if (isBlankText(location.RoomCode) || isBlankText(location.RowCode))
        throw CustomException("Invalid Room or Row.", "Invalid selection");
    return {location.RoomCode, location.RowCode, row.UsePositions ? location.LocColumn : 0,
        row.hasLevels() ? location.LocLevelCode : row.Level1};
}

LocationTransaction RoomMapDiaNewViewModel::moveTo(const ItemPlace &place) const
{
    LocationTransaction move
        = LocationMoves::of(onForks(), place, m_pallet->MaterialGroupId > 0 ? m_pallet->MaterialGroupId : -1);
    if (m_SelectedCoolstore)
        move.SiteCode = m_SelectedCoolstore->Code;
    return move;
}

QCoro::Task<> RoomMapDiaNewViewModel::putIntoRow(LocationTransaction move)
{
    if (isBlankText(move.Room) || isBlankText(move.Row))
        throw CustomException("Invalid Room or Row selected", "Invalid selection");
    if (const Thrown error = co_await errorOf(putDown(move)))
        co_await tellOperator(error, "Error Save Location");
}

QCoro::Task<> RoomMapDiaNewViewModel::putDown(LocationTransaction move, QString confirmation)
{
    co_await LocationMoves::save(move);
    m_drawing.change([&](LoadedRoom &room) { m_IsBin ? room.follow(move, m_BinInfo) : room.follow(move, *m_pallet); });
    emptyForks();
    Dialogs::instance().showSnackbar(confirmation);
}
