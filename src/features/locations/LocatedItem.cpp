#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/text/AppResources.h"
#include "device/DeviceInfo.h"
#include "device/DeviceState.h"
#include "device/Notices.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "pallets/ScannedCode.h"
#include "pallets/services/BOMasterdataPalletEnquiry.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"
#include "server/TimeLimit.h"
#include "settings/SaveMethods.h"
#include "settings/SettingsUtils.h"

// The item that is being located: what it is, what the packhouse knows of it, and where it has been.

namespace
{
/// An operator on a forklift doesn't wait longer for details.
constexpr std::chrono::seconds LookupLimit{20};

/// The packhouse doesn't let this item be located. Any other failure leaves it on screen, ready to be saved.
struct RefusedItem : CustomException {
    using CustomException::CustomException;
};

/// Nothing new is known of the item.
struct OutOfReach : CustomException {
    using CustomException::CustomException;
};

QString withNumber(QString text, const QString &number)
{
    return text.replace(u'*', number);
}

SetPalletOrBinLocationViewModel::ItemKind kindOf(const QString &number)
{
    if (number.size() < ScannedCode::PalletLength)
        return SetPalletOrBinLocationViewModel::PresizedBin;
    if (number.size() != ScannedCode::BinLength)
        return SetPalletOrBinLocationViewModel::Pallet;
    return number[0] >= u'0' && number[0] <= u'9' ? SetPalletOrBinLocationViewModel::FieldBin
                                                  : SetPalletOrBinLocationViewModel::MultiGrowerBin;
}

/// Otherwise the entered place stays for the items that follow.
bool isPlaceOfOneItem()
{
    return SaveMethods::isPalletFirst() && Settings::ClearDataOnPalletScan();
}

CustomException invalidItem(const char *title)
{
    return CustomException(
        "The item scanned or entered is not a valid Pallet or Bin number", QString::fromLatin1(title));
}

/// Fails with words for operators when the packhouse can't be reached.
template <class Record, class Request> QCoro::Task<Record> askPackhouse(QString what, Request request)
{
    const auto busy = std::make_shared<BusyMessage>(QString("Loading %1 data, please wait...").arg(what));
    BaseSwaggerClient::Progress = busy;
    const TimeLimit limit(LookupLimit);
    EnquiryClient client(limit.token());
    try {
        co_return co_await request(client);
    } catch (const NetworkException &) {
        throw OutOfReach("Network connectivity is too weak or not reliable enough to obtain data.\r\n"
                         "Please move the device in WiFi range and try again.",
            "Network connectivity not available");
    }
}
}

bool SetPalletOrBinLocationViewModel::isItemNumber(const QString &text)
{
    if (const ScannedCode code(text); code.isPallet() || code.kind == ScannedCode::Bin)
        return true;
    return looksPresized(text.toUpper()) && Utils::isBackend(BackendTypeEnum::International);
}

void SetPalletOrBinLocationViewModel::OnItemNumberTyped(const QString &text)
{
    const bool isPutAway = m_isPutAway && m_ItemNumber == *PalletNo;
    m_begun->typeNumber(isPutAway ? QString() : m_ItemNumber, text);
    setItemNumber(text);
}

void SetPalletOrBinLocationViewModel::OnPalletEnterAsync(const QString &text)
{
    const QString item = text.trimmed().toUpper();
    const auto enter = [this, item]() -> QCoro::Task<> {
        if (item.isEmpty())
            throw invalidItem("Invalid Item scan");
        co_await PalletEnterAsync(item, !m_begun->isOfNumberBeside());
        if (Settings::UseAutoFocus())
            Q_EMIT advanceLocationEntry("ROOM");
    };
    enqueue(enter, {.opens = ScannedCode(item).number});
}

QCoro::Task<> SetPalletOrBinLocationViewModel::PalletEnterAsync(QString scan, bool isPlaceOfOther)
{
    co_await takeItem(scan, isPlaceOfOther);
    if (SaveMethods::inForce() == SaveMethodType::ItemScanned)
        co_await SaveLocationAsync();
    else
        UpdateRoomRowBinCount();
}

/// Without an item before it, it is nobody's.
void SetPalletOrBinLocationViewModel::beginPlace()
{
    if (!m_ItemNumber.isEmpty())
        m_begun->enterPart();
}

bool SetPalletOrBinLocationViewModel::hasOpenPlace() const
{
    return m_begun->isThere() && !PalletNo->isEmpty() && !m_isPutAway && !m_LocationRoom.isEmpty();
}

QCoro::Task<> SetPalletOrBinLocationViewModel::takeItemOfPlace()
{
    const QString number = m_begun->itemBeside(m_ItemNumber).trimmed().toUpper();
    if (!number.isEmpty() && number != *PalletNo)
        co_await takeItem(number, false);
}

QCoro::Task<> SetPalletOrBinLocationViewModel::takeItem(QString scan, bool isPlaceOfOther)
{
    if (!isItemNumber(scan)) {
        m_item.end();
        throw invalidItem("Invalid data");
    }
    const QString number = ScannedCode(scan).number;
    const bool dropsPlace = isPlaceOfOther && isPlaceOfOneItem();
    const QString left = m_begun->turnToNext(hasOpenPlace() ? *PalletNo : "", isPlaceOfOther);
    // Where the place stays, the same item comes once more to be saved there.
    if (!left.isEmpty() && (dropsPlace || left != number))
        Utils::ShowSnackbar("Not saved: " + left);
    if (dropsPlace)
        m_room.end();
    if (!SaveMethods::isPalletFirst())
        m_begun->enterPart(); // the place before it is for this one
    m_isPutAway = false;
    PalletNo->clear();
    setKind(kindOf(number));
    setItemNumber(number);
    setLastItemNumber(number);
    showNothing();
    co_await lookUpItem(number);
    CurrentScanningType = SaveMethodType::ItemScanned;
    noteOpened();
}

/// Ends with the item accepted, or throws. Without a network it is accepted as it is, and what is shown stays.
QCoro::Task<> SetPalletOrBinLocationViewModel::lookUpItem(QString number)
{
    std::exception_ptr error;
    try {
        if (DeviceState::instance().isNetworkAvaiable())
            co_await (isPallet() ? GetAndUpdatePalletData(number) : GetAndUpdateBinData(number));
    } catch (const RefusedItem &) {
        m_item.end();
        showNothing();
        throw;
    } catch (const OutOfReach &) {
        error = std::current_exception();
    } catch (...) {
        showNothing();
        error = std::current_exception();
    }
    if (m_ItemNumber == number)
        *PalletNo = number;
    if (error)
        std::rethrow_exception(error);
}

QCoro::Task<> SetPalletOrBinLocationViewModel::GetAndUpdatePalletData(QString number)
{
    const auto record = co_await askPackhouse<wire::EnquiryModel>(
        "pallet", [number](EnquiryClient &client) { return client.EnquiryAsync(number); });
    if (!record.ErrorMessage.isEmpty())
        throw RefusedItem(record.ErrorMessage.contains("Pallet does not exist")
                ? withNumber(AppResources::Pallet___does_not_exist(), number)
                : record.ErrorMessage,
            AppResources::Enquiry_Error());
    if (record.LoadedStatus == u"Committed")
        throw RefusedItem(
            AppResources::Pallet_is_loaded_to_an_envelope_and_can_t_be_located(), AppResources::Validation_Failed());
    const QString site = Utils::ownSite();
    const bool isElsewhere
        = !site.isEmpty() && record.OwnedByTZ.compare(u"false", Qt::CaseInsensitive) == 0 && record.Site != site;
    if (isElsewhere && !Settings::OverrideStickySiteForLocation())
        throw RefusedItem(withNumber(AppResources::Pallet___is_at_a_different_Site(), record.PalletNumber),
            AppResources::Invalid_Pallet());
    *overrideSiteCode = isElsewhere ? record.Site : QString();
    const FruitColors colors = co_await BOMasterdataPalletEnquiry::GetColorsAsync(record);
    setPalletData(LocatedPallet::of(record, m_Kind == MultiGrowerBin, colors));
}

QCoro::Task<> SetPalletOrBinLocationViewModel::GetAndUpdateBinData(QString number)
{
    const auto record = co_await askPackhouse<wire::BinResultModel>(
        "bin", [number](EnquiryClient &client) { return client.EnquiryByBinNoAsync(number); });
    if (!record.ErrorMessage.isEmpty())
        throw RefusedItem(record.ErrorMessage.contains("Bin does not exist")
                ? QString("Bin %1 does not exist.").arg(number)
                : record.ErrorMessage,
            "Enquiry Error");
    setBin(record);
}

void SetPalletOrBinLocationViewModel::showNothing()
{
    forgetBinCount();
    m_details.end();
}

void SetPalletOrBinLocationViewModel::forgetBinCount()
{
    std::exchange(m_newestBinCount, {}).request_stop();
    setBinLocationCount({});
}

void SetPalletOrBinLocationViewModel::UpdateRoomRowBinCount()
{
    const auto named = roomNamed(m_LocationRoom.toUpper());
    const QString room = named ? named->RoomCode : m_LocationRoom; // its entry may leave the site's prefix out
    const QString row = m_LocationRow;
    forgetBinCount();
    if (!isFieldBin() || m_ItemNumber.isEmpty() || room.trimmed().isEmpty() || row.trimmed().isEmpty()
        || !DeviceState::instance().isNetworkAvaiable())
        return;
    // Scanning goes on meanwhile.
    run([this, room, row, overtaken = m_newestBinCount.get_token()]() -> QCoro::Task<> {
        const TimeLimit limit(LookupLimit);
        const auto count = co_await ask(EnquiryClient(limit.token()).GetBinCountsByRoomRowAsync(room, room + row),
            {.title = "Error", .refusalTitle = "Enquiry Error", .overtaken = overtaken}, Judge::ByResult);
        if (count)
            setBinLocationCount(
                QString("%1/%2").arg(count->FieldBinCount + count->MultiGrowerBinCount).arg(count->MaximumBins));
    });
}

void SetPalletOrBinLocationViewModel::OnRefreshPalletData()
{
    enqueue([this]() -> QCoro::Task<> {
        if (m_LastItemNumber.trimmed().isEmpty())
            throw CustomException(
                AppResources::Please_scan_a_valid_Pallet_or_a_Bin(), AppResources::Invalid_Last_Pallet_Bin());
        const BusyMessage busy(QString("Requesting %1 data.\nPlease wait ...").arg(isPallet() ? "Pallet" : "Bin"));
        co_await lookUpItem(m_LastItemNumber);
    });
}

void SetPalletOrBinLocationViewModel::OnShowHistoryAsync()
{
    enqueue([this] {
        return m_history.showDevice(
            withNumber(AppResources::Device_last___locations(), QString::number(Settings::MaxLocationHistory())));
    });
}

void SetPalletOrBinLocationViewModel::OnShowLastLocationsAsync()
{
    enqueue([this] { return LastLocationsAsync(); });
}

QCoro::Task<> SetPalletOrBinLocationViewModel::LastLocationsAsync()
{
    const QString number = m_LastItemNumber;
    if (number.trimmed().isEmpty())
        throw CustomException(
            AppResources::Please_scan_a_valid_Pallet_or_a_Bin(), AppResources::Invalid_Last_Pallet_Bin());
    if (!isPallet())
        throw CustomException("Location history not available for Bins", "Function not available");
    const BusyMessage busy("Loading Pallet Location history.\nPlease wait ...");
    const auto integration = m_PalletData.MaterialGroupID <= 0
        ? std::nullopt
        : co_await Rows<MasterdataCoolstoreIntegration>()
              .where(&MasterdataCoolstoreIntegration::MaterialGroupID, m_PalletData.MaterialGroupID)
              .firstAsync();
    const auto produce
        = co_await Rows<MasterdataProduce>().where(&MasterdataProduce::ProduceID, m_PalletData.ProduceID).firstAsync();
    if (!produce)
        throw CustomException(QString("Material Group Produce not specified on the %1\n"
                                      "Unable to get last location transactions")
                                  .arg(integration || m_PalletData.ProduceID > 0 ? "pallet" : "Last Pallet"),
            "Error pallet data");
    co_await m_history.showPallet(
        {number, integration ? integration->CoolstoreIntegrationID : -1, produce->ProduceCode},
        "Pallet " + number + (DeviceInfo::current().isSupportedHandheld() ? "" : " location history"));
}
