#include "features/locations/LocationViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/Messages.h"
#include "core/text/AppResources.h"
#include "core/text/NaturalStringComparer.h"
#include "device/DeviceState.h"
#include "locations/BOLocationTransaction.h"
#include "locations/BOMasterdataLocation.h"
#include "locations/LocationMoves.h"
#include "locations/QueueCounters.h"
#include "locations/RackingLabel.h"
#include "locations/RowLevels.h"
#include "masterdata/Masterdata.h"
#include "pallets/ScannedCode.h"
#include "pallets/services/BOMasterdataPalletEnquiry.h"
#include "server/clients/EnquiryClient.h"
#include "server/TimeLimit.h"
#include "settings/SaveMethods.h"

namespace
{
constexpr std::chrono::seconds EnquiryLimit{20};
constexpr int SecondReadMs = 500;

[[noreturn]] void alert(const QString &title, const QString &text)
{
    throw CustomException(text, title);
}

[[noreturn]] void invalid(const QString &text)
{
    alert("Validation Failed", text);
}

/// With the site's prefix, where one is chosen.
QString storedRoomCode(const QString &code)
{
    return Settings::DefaultSitePrefix().trimmed() + code;
}

bool asksForDetails()
{
    return DeviceState::instance().isNetworkAvaiable() && Settings::SaveMethod() != SaveMethodType::ItemScanned;
}

wire::EnquiryLiteModel summaryOf(const wire::EnquiryModel &pallet)
{
    auto lite = copyRecord<wire::EnquiryLiteModel>(pallet);
    lite.OkUntilISO = pallet.OkUntilDate.mid(4, 3);
    lite.PackCategory = pallet.PackType.left(4);
    lite.LoadStatus = pallet.LoStatus.isEmpty() ? pallet.AllocatedStatus : pallet.LoStatus;
    lite.PackLabel = pallet.PackStyle;
    lite.LastLocation = pallet.Location;
    lite.MaterialGroupId = pallet.MaterialGroupID;
    return lite;
}

wire::EnquiryLiteModel noSummary()
{
    wire::EnquiryLiteModel lite;
    lite.MaterialGroupId = -1;
    return lite;
}
}

LocationViewModel::LocationViewModel()
{
    setTitle(AppResources::Set_Locations());
    setLite(noSummary());
    setShowSitePrefixInLocation(Settings::ShowSitePrefixInLocation());
    connect(&Settings::instance(), &Settings::changedUseNumericKeyboardLocationRow, this,
        &LocationViewModel::changedKeyboardType);
}

QColor LocationViewModel::getBatchCountColor() const
{
    return QueueCounters::colorOf(m_IsVisibleWhenSending);
}

int LocationViewModel::getKeyboardType() const
{
    return Settings::UseNumericKeyboardLocationRow() ? Qt::ImhPreferNumbers : Qt::ImhNone;
}

QCoro::Task<> LocationViewModel::Load()
{
    if (DeviceState::instance().isInternetAvailable()) {
        try {
            co_await Masterdata::GetLocations(Utils::ownSite());
            co_await Masterdata::GetPalletEnquiryMasterdata();
        } catch (...) {
            RaiseOnError(std::current_exception()); // the rows of the last download are still there
        }
    }
    auto rooms = co_await inBackground([] { return BOMasterdataLocation::GetLocationRooms(); });
    std::ranges::stable_sort(rooms, NaturalStringComparer(), &MasterdataLocationRoom::RoomCode);
    m_RoomsCollection.replaceRange(rooms);
    m_RowsCollection.replaceRange(co_await BOMasterdataLocation::GetLocationRowsAsync());
    m_SitePrefixCollection.replaceRange(BOMasterdataLocation::GetPrefixSiteCodes());
    showSitePrefix();
}

void LocationViewModel::showSitePrefix()
{
    const auto &prefixes = m_SitePrefixCollection.rows();
    const auto chosen = std::ranges::find(prefixes, Settings::DefaultSitePrefix(), &SitePrefixModel::Description);
    setDefaultSitePrefix(chosen == prefixes.end() ? SitePrefixModel() : *chosen);
}

void LocationViewModel::enqueueEntry(Job job)
{
    enqueue([this, job = std::move(job)]() -> QCoro::Task<> {
        try {
            co_await job();
        } catch (const CustomException &) {
            throw;
        } catch (...) {
            RaiseOnError(std::current_exception());
        }
    });
}

void LocationViewModel::ProcessScan(const QString &itemScan)
{
    enqueueEntry([this, itemScan]() -> QCoro::Task<> {
        co_await check(itemScan.toUpper());
        co_await OnProcessScan(itemScan);
    });
}

QCoro::Task<> LocationViewModel::check(QString part)
{
    if (ValidationType == SaveMethodType::ItemScanned)
        ValidatePallet(part);
    else if (ValidationType == SaveMethodType::Room)
        ValidateRoom(part, false);
    else if (ValidationType == SaveMethodType::Row)
        co_await ValidateRow(part);
    else if (ValidationType == SaveMethodType::Column || ValidationType == SaveMethodType::Level) {
        co_await ValidateRow(m_LocationRow.toUpper());
        ValidationType == SaveMethodType::Column ? ValidateColumn(part) : ValidateLevel(part);
    }
}

QCoro::Task<> LocationViewModel::OnProcessScan(QString scan)
{
    if (scan.isEmpty())
        alert("Invalid scan", "Scan data is empty.");
    const auto begins = [&](const QString &prefix) { return scan.left(prefix.size()).toUpper() == prefix; };
    const auto rest = [&](const QString &prefix) { return scan.mid(prefix.size()).toUpper(); };
    const QString racking = Settings::LocationRackingPrefix();
    if (!racking.isEmpty() && scan.startsWith(racking)) {
        co_await rackingScan(scan, racking);
        co_return;
    }
    if (ScannedCode(scan).isPallet())
        co_await palletScan(scan);
    else if (begins(Settings::LocationRoomPrefix()))
        roomScan(rest(Settings::LocationRoomPrefix()));
    else if (begins(Settings::LocationRowPrefix()))
        co_await rowScan(rest(Settings::LocationRowPrefix()));
    else if (begins(Settings::LocationColumnPrefix()))
        columnScan(rest(Settings::LocationColumnPrefix()));
    else if (begins(Settings::LocationLevelPrefix()))
        levelScan(rest(Settings::LocationLevelPrefix()));
    else if (scan.size() == ScannedCode::BinLength)
        co_await binScan(scan);
    else
        alert("Invalid scan", "Please scan a valid Pallet or Location detail.");
    co_await saveIfDue();
}

QCoro::Task<> LocationViewModel::rackingScan(QString barcode, QString prefix)
{
    QString room, row, level;
    bool needsColumn = false;
    if (prefix == u"B") {
        needsColumn = barcode.size() != 6;
        const int roomLength = needsColumn ? 3 : 2;
        room = barcode.mid(1, roomLength);
        row = barcode.mid(1 + roomLength, 2);
        level = barcode.mid(3 + roomLength, 1);
    } else if (prefix == u"K") {
        const auto label = RackingLabel::cutAtSpaces(barcode);
        if (!label)
            throw Exception(QString("The racking barcode %1 lacks room, row or level.").arg(barcode));
        room = label->room;
        row = label->row;
        level = label->level;
    }
    const int found = m_RoomsCollection.indexIf([&](const auto &candidate) { return candidate.RoomCode == room; });
    if (room.isEmpty() || found < 0)
        alert("Invalid Room scan", QString("Room %1 cannot be found in the masterdata.").arg(room));
    oRoom = m_RoomsCollection[found];
    takeRoom(room);
    oRow = co_await BOMasterdataLocation::GetLocationRowForRowCodeAndRoomIdAsync(row, oRoom->RoomID);
    if (!oRow)
        alert("Invalid Row scan",
            QString("Row '%1' cannot be found in the masterdata. Room Code is '%2', RoomID is %3.")
                .arg(row, room)
                .arg(oRoom->RoomID));
    takeRow(row);
    if (level != oRow->Level1 && level != oRow->Level2 && level != oRow->Level3)
        alert("Invalid Height scan", QString("Height %1 cannot be found against Row %2.").arg(level, row));
    setLocationHeight(level.toUpper());
    if (SaveMethods::isPalletFirst() && !m_ItemNumber.isEmpty() && !needsColumn) {
        ValidatePallet(m_ItemNumber);
        co_await OnProcessSaveLocationAsync();
    }
}

QCoro::Task<> LocationViewModel::palletScan(QString scan)
{
    CurrentScanningType = SaveMethodType::ItemScanned;
    if (Settings::ClearDataOnPalletScan() && SaveMethods::isPalletFirst())
        m_room.end();
    const QString number = ScannedCode(scan).number;
    m_item->clear();
    setItemNumber(number);
    setLite(noSummary());
    show({});
    setIsPallet(true);
    setIsPalletVisible(true);
    setIsBinVisible(false);
    if (asksForDetails()) {
        const BusyMessage message("Loading pallet data, please wait...");
        const TimeLimit limit(EnquiryLimit);
        EnquiryClient client(limit.token());
        try {
            const auto pallet = co_await client.EnquiryAsync(number);
            if (!pallet.ErrorMessage.isEmpty()) {
                setItemNumber("");
                alert("Enquiry Error", pallet.ErrorMessage);
            }
            setLite(summaryOf(pallet));
            show(pallet);
        } catch (const CustomException &) {
            throw;
        } catch (...) {
            RaiseOnError(std::current_exception()); // it can be located all the same
        }
    }
    *m_item = number;
}

QCoro::Task<> LocationViewModel::binScan(QString scan)
{
    CurrentScanningType = SaveMethodType::ItemScanned;
    m_item->clear();
    setItemNumber(scan);
    setIsBinVisible(true);
    setIsPalletVisible(false);
    setIsPallet(false);
    setLite(noSummary());
    setBin({});
    if (asksForDetails()) {
        const BusyMessage message("Loading bin data, please wait...");
        const TimeLimit limit(EnquiryLimit);
        EnquiryClient client(limit.token());
        const auto bin = co_await client.EnquiryByBinNoAsync(scan);
        if (!bin.ErrorMessage.isEmpty()) {
            setItemNumber("");
            alert("Enquiry Error", bin.ErrorMessage);
        }
        setBin(bin);
    }
    *m_item = scan;
}

void LocationViewModel::roomScan(const QString &code)
{
    CurrentScanningType = SaveMethodType::Room;
    const QString stored = storedRoomCode(code);
    const int found = m_RoomsCollection.indexIf([&](const auto &room) { return room.RoomCode == stored; });
    if (found < 0) {
        oRoom.reset();
        setLocationRoom("");
        alert("Invalid Room scan", QString("Room %1 cannot be found in the masterdata.").arg(code));
    }
    oRoom = m_RoomsCollection[found];
    takeRoom(code);
    showSitePrefix();
}

void LocationViewModel::takeRoom(const QString &code)
{
    m_place.enterRoom(code);
    setLocationRoom(code);
}

void LocationViewModel::takeRow(const QString &code)
{
    m_place.enterRow(code);
    setLocationRow(code);
}

QCoro::Task<> LocationViewModel::rowScan(QString code)
{
    CurrentScanningType = SaveMethodType::Row;
    if (m_LocationRoom.isEmpty())
        alert("Invalid Row scan", "Please scan a Room first.");
    ValidateRoom(m_LocationRoom.toUpper(), false);
    oRow = co_await BOMasterdataLocation::GetLocationRowForRowCodeAndRoomIdAsync(code, oRoom->RoomID);
    takeRow(oRow ? code : QString::fromLatin1(""));
    if (!oRow)
        alert("Invalid Row scan", QString("Row %1 cannot be found in the masterdata.").arg(m_LocationRoom + code));
}

void LocationViewModel::columnScan(QString code)
{
    CurrentScanningType = SaveMethodType::Column;
    if (m_LocationRow.isEmpty())
        alert("Invalid Column scan", "Please scan a Row first.");
    if (!oRoom || !oRow || oRow->RowID <= 0)
        alert("Invalid Room/Row.",
            "If you are manually entering the Room/Row codes please make sure you tap on DONE (or "
            "equivalent) when finished entering ");
    if (!oRow->UsePositions) {
        setLocationColumn("0");
        return;
    }
    bool isNumber = false;
    const int column = code.toInt(&isNumber);
    if (!isNumber)
        alert("Invalid Column", "Please enter numeric only in Column");
    setLocationColumn(code);
    if (column > oRow->MaxPositions)
        alert("Invalid Column scan",
            QString("Scanned column %1 is greatter then max allowable of %2.").arg(code).arg(oRow->MaxPositions));
}

void LocationViewModel::levelScan(QString code)
{
    CurrentScanningType = SaveMethodType::Level;
    if (m_LocationRow.isEmpty())
        alert("Invalid Level scan", "Please scan a Row first.");
    if (!oRoom || !oRow || oRow->RowID <= 0)
        alert("Invalid Room/Row.",
            "If you are manually entering the Room/Row codes please make sure you tap on DONE (or "
            "equivalent) when finished entering ");
    if (m_IsBinVisible)
        code = "B";
    else if (oRow->UseLevels <= 0)
        code = oRow->Level1.trimmed().isEmpty() ? "B" : oRow->Level1;
    else if (!RowLevels::has(*oRow, code))
        alert("Invalid Level scan",
            QString("Scanned Level %1 must be one of these values:%2.").arg(code, RowLevels::inWords(*oRow)));
    setLocationHeight(code.toUpper());
}

QCoro::Task<> LocationViewModel::saveIfDue()
{
    if (CurrentScanningType != Settings::SaveMethod())
        co_return;
    co_await ValidateBeforeSave();
    co_await OnProcessSaveLocationAsync();
}

void LocationViewModel::ValidatePallet(const QString &item)
{
    // Neither a refused item nor a number that was only typed may be saved as the one before it.
    if (item.isEmpty() || (item == m_ItemNumber && item != *m_item))
        invalid("Invalid Pallet/Bin scan");
    setIsPallet(item.size() == 8);
}

void LocationViewModel::ValidateRoom(const QString &code, bool checkStorage)
{
    oRoom.reset();
    if (code.isEmpty())
        invalid("Invalid Room");
    // A racking barcode names the room with its prefix.
    const QString stored = storedRoomCode(code);
    int found = m_RoomsCollection.indexIf([&](const auto &room) { return room.RoomCode == stored; });
    if (found < 0)
        found = m_RoomsCollection.indexIf([&](const auto &room) { return room.RoomCode == code; });
    if (found < 0)
        invalid(QString("Invalid Room.\r\n Cannot find Room %1 in masterdata.").arg(code));
    const MasterdataLocationRoom room = m_RoomsCollection[found];
    const bool isForPallets = room.InventoryType == MasterdataLocationRoom::Pallet;
    if (checkStorage && room.InventoryType != MasterdataLocationRoom::Mixed && m_IsPallet != isForPallets)
        invalid(QString("Cannot store %1 in this Room: %2.").arg(m_IsPallet ? "Pallets" : "Bins", room.RoomCode));
    oRoom = room;
}

QCoro::Task<> LocationViewModel::ValidateRow(QString code)
{
    oRow.reset();
    if (!oRoom)
        ValidateRoom(m_LocationRoom.toUpper(), false);
    if (code.isEmpty()) {
        if (co_await Rows<MasterdataLocationRow>().where(&MasterdataLocationRow::RoomID, oRoom->RoomID).countAsync()
            > 0)
            invalid("Invalid Row");
        co_return;
    }
    oRow = co_await BOMasterdataLocation::GetLocationRowForRowCodeAndRoomIdAsync(code, oRoom->RoomID);
    if (!oRow)
        invalid(QString("Invalid Row.\r\n Cannot find Row '%1' in masterdata.").arg(code));
}

void LocationViewModel::ValidateColumn(const QString &column) const
{
    if (!oRow)
        invalid("Invalid oRow.");
    if (oRow->UsePositions && column.isEmpty())
        invalid(QString("Column=%1  => Invalid Column").arg(column));
    bool isNumber = false;
    const int number = column.toInt(&isNumber);
    if (!isNumber)
        alert("Invalid Column", "Validation Failed");
    if (oRow->UsePositions && number > oRow->MaxPositions)
        invalid(QString("Invalid Column.\r\nColumn=%1 is greater than Max allowed (%2). ")
                    .arg(column)
                    .arg(oRow->MaxPositions));
}

void LocationViewModel::ValidateLevel(const QString &level) const
{
    if (!oRow)
        invalid("Invalid oRow.");
    if (m_IsBinVisible)
        return;
    const bool isFree = oRow->Level1.trimmed().isEmpty() || level.trimmed().isEmpty() || level == oRow->Level1;
    if (oRow->UseLevels > 0 ? !RowLevels::has(*oRow, level) : !isFree)
        alert("Invalid Level scan",
            QString("Specified Level %1 must be one of these values:%2").arg(level, RowLevels::inWords(*oRow)));
}

QCoro::Task<> LocationViewModel::ValidateBeforeSave()
{
    const bool isPalletFirst = SaveMethods::isPalletFirst();
    const int last = isPalletFirst ? Settings::SaveMethod() : int(SaveMethodType::All);
    if (isPalletFirst)
        ValidatePallet(m_ItemNumber);
    ValidateRoom(m_LocationRoom.toUpper(), isPalletFirst);
    oRow.reset();
    if (last == SaveMethodType::Room)
        co_return;
    co_await ValidateRow(m_LocationRow.toUpper());
    if (last == SaveMethodType::Row)
        co_return;
    ValidateColumn(m_LocationColumn);
    if (last != SaveMethodType::Column)
        ValidateLevel(m_LocationHeight.toUpper());
    if (!isPalletFirst)
        ValidatePallet(m_ItemNumber);
}

void LocationViewModel::ProcessSaveLocation()
{
    enqueueEntry([this]() -> QCoro::Task<> {
        co_await ValidateBeforeSave();
        co_await OnProcessSaveLocationAsync();
    });
}

QCoro::Task<> LocationViewModel::OnProcessSaveLocationAsync()
{
    const ItemPlace place
        = oRow ? ItemPlace::of(*oRoom, oRow, m_LocationColumn.toInt(), m_LocationHeight) : ItemPlace::of(*oRoom);
    const LocationTransaction move = LocationMoves::of(m_ItemNumber, place, m_Lite.MaterialGroupId);
    if (m_sinceLastSave.isValid() && !m_sinceLastSave.hasExpired(SecondReadMs)
        && LocationMoves::isSame(move, m_lastSaved))
        co_return;
    co_await LocationMoves::save(move);
    m_lastSaved = move;
    m_sinceLastSave.start();
    if (CurrentScanningType == SaveMethodType::ItemScanned && Settings::ClearDataOnPalletScan())
        m_work.end();
    Dialogs::instance().showToast("Location transaction successfully saved.");
}

void LocationViewModel::show(const wire::EnquiryModel &pallet)
{
    m_material.setBrand(pallet.Brand);
    m_material.setFruitClass(pallet.FruitClass);
    m_material.setFruitSize(pallet.FruitSize);
    m_material.setGrowMethod(pallet.GrowMethod);
    m_material.setLabellingIndicator(pallet.LabellingIndicator);
    m_material.setMaterial(pallet.Material);
    m_material.setPackType(pallet.PackType);
    m_material.setPackStyle(pallet.PackStyle);
    m_material.setVariety(pallet.Variety);
    m_material.setMaterialGroupID(pallet.MaterialGroupID);
    m_material.setProduceID(pallet.ProduceID);
    m_material.setPalletFullness(pallet.PalletFullness);
    if (pallet.PalletNumber.isEmpty()) {
        m_material.setPalletFullnessImage({});
        return;
    }
    m_material.setPalletFullnessImage(pallet.PalletFullness == 1 ? "full.png" : "part.png");
    run([this, pallet]() -> QCoro::Task<> {
        const FruitColors colors = co_await BOMasterdataPalletEnquiry::GetColorsAsync(pallet);
        if (m_material.getVariety() != pallet.Variety || m_material.getFruitSize() != pallet.FruitSize)
            co_return;
        m_material.setVarietyBackColor(colors.VarietyBackColor);
        m_material.setFruitSizeBackColor(colors.FruitSizeBackColor);
        m_material.setFruitSizeTextColor(colors.FruitSizeTextColor);
    });
}

void LocationViewModel::changeQueue(Job job)
{
    run([this, job = std::move(job)]() -> QCoro::Task<> {
        setIsRefreshing(true);
        if (const Thrown error = co_await errorOf(job()))
            RaiseOnError(error);
        setIsRefreshing(false);
        Messages::send("OnRefreshTransaction");
    });
}

void LocationViewModel::ProcessSend()
{
    changeQueue([] { return BOLocationTransaction::SendAllUnsentLocationTransactionsAsync(); });
}

void LocationViewModel::ProcessDelete()
{
    changeQueue([selected = m_SelectedLocTrans]() -> QCoro::Task<> {
        for (const QVariant &move : selected)
            co_await BOLocationTransaction::RemoveLocationTransactionAsync(move.value<LocationTransaction>());
    });
}

void LocationViewModel::ProcessRefreshTransaction()
{
    run([this]() -> QCoro::Task<> {
        m_Transactions.replaceRange(co_await Rows<LocationTransaction>().listAsync());
        setLocTransCount(co_await BOLocationTransaction::GetLocationTransactionCountAsync());
        setLocTransErrCount(co_await BOLocationTransaction::GetLocationTransactionErrorCountAsync());
    });
}
