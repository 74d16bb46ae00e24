#include "features/partner/ReceiptTransferViewModel.h"

#include "core/dialogs/TellOperator.h"
#include "device/DeviceState.h"
#include "device/Notices.h"
#include "features/partner/PartnerRules.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"

ReceiptTransferViewModel::ReceiptTransferViewModel(Jobs jobs)
    : m_jobs(jobs)
{
    setTitle(jobs == ReceiptsAndTransfers ? "Brenmo Receipts/Transfers" : "Brenmo Locations/Buffer Return");
    setIsReceiptOptionChecked(jobs == ReceiptsAndTransfers);
    setIsLocationOptionChecked(jobs == LocationsAndReturns);
    connect(this, &ReceiptTransferViewModel::changedSelectedFacility, this, [this] {
        if (m_SelectedFacility)
            Settings::setStickyBrenmoFacility(m_SelectedFacility->Code);
    });
    // Those went with another paper, whose number is named anew.
    connect(this, &ReceiptTransferViewModel::changedDocketNumber, this, [this] {
        m_unansweredReceipts.clear();
        noteOpened();
    });
    connect(this, &ReceiptTransferViewModel::changedTransferNumber, this, [this] {
        m_unansweredTransfers.clear();
        noteOpened();
    });
}

void ReceiptTransferViewModel::Start()
{
    enqueue([this] { return GetMasterData(); }, {.title = "Get Masterdata"});
}

QCoro::Task<> ReceiptTransferViewModel::GetMasterData()
{
    const QString title = "Get Masterdata";
    Thrown failure;
    if (DeviceState::instance().isInternetAvailable())
        failure = co_await errorOf(Masterdata::GetBrenmoMasterdata());
    const auto fill = [&](auto &list, auto rows, const char *whenEmpty) {
        list.replaceRange(std::move(rows));
        partner::require(failure || !list.isEmpty(), whenEmpty, title);
    };
    fill(m_Produces, BOMasterdataRework::GetBrenmoProduces(), "No Brenmo Produces.");
    setSelectedProduce(firstWith(m_Produces, &MasterdataBrenmoProduce::Code, "KIWI"));
    fill(m_Facilities, BOMasterdataRework::GetBrenmoFacilities(), "No Brenmo Facilities.");
    if (const QString remembered = Settings::StickyBrenmoFacility(); !remembered.isEmpty())
        setSelectedFacility(firstWith(m_Facilities, &MasterdataBrenmoFacility::Code, remembered));
    fill(m_place.getRooms(), BOMasterdataRework::GetBrenmoRooms(), "No Brenmo Rooms.");
    fill(m_Coolstores, BOMasterdataRework::GetBrenmoCoolstores(), "No Brenmo Coolstores.");
    if (failure) // which has been recorded; the lists of the last download will do
        throw CustomException(errorMessage(failure), title);
}

// Scans

bool ReceiptTransferViewModel::HandleScan(const QString &text)
{
    const bool isDocket = m_jobs == ReceiptsAndTransfers && (text.size() == 13 || text.size() == 15);
    const ScannedCode code(text);
    if (code.isPallet()) {
        itemScanned(code.number);
    } else if (isDocket) {
        docketScanned(text.mid(3, 10));
    } else if (m_jobs == LocationsAndReturns && text.startsWith('S')) {
        SendItemLocationDataToTarsel();
    } else if (const auto label = PlaceLabel::read(text, {PlaceLabel::Room, PlaceLabel::Row, PlaceLabel::Column})) {
        // The store's labels always have a prefix, whether the device was told of it or not.
        placeScanned(text, label->prefix.isEmpty() ? text.mid(1) : label->code, label->part);
    } else {
        return false;
    }
    return true;
}

/// It belongs to the job that was chosen when it was scanned, however long it has to wait.
void ReceiptTransferViewModel::itemScanned(const QString &item)
{
    if (m_IsReceiptOptionChecked)
        ItemScanned(item);
    else if (m_jobs == ReceiptsAndTransfers)
        TransferItemScanned(item);
    else if (m_IsLocationOptionChecked)
        LocationItemScanned(item);
    else
        ReturnItemScanned(item);
}

void ReceiptTransferViewModel::docketScanned(const QString &number)
{
    const auto take = [this, number, isReceipt = m_IsReceiptOptionChecked]() -> QCoro::Task<> {
        const QString before = isReceipt ? m_DocketNumber : m_TransferNumber;
        const QString items
            = countOf(isReceipt ? m_ReceiptItems.size() + isItemWaiting() : m_TransferItems.size(), "scanned items");
        const QString change = items.isEmpty() ? "Docket %1 will become %2" : items + " will go from docket %1 to %2";
        const QString question = (change + ". Do you want that?").arg(before, number);
        if (before.isEmpty() || before == number || co_await Dialogs::instance().confirm(question, getTitle()))
            isReceipt ? setDocketNumber(number) : setTransferNumber(number);
    };
    enqueue(take, {.opens = number});
}

/// A docket's label is longer than an item's number, and shorter than its label.
bool ReceiptTransferViewModel::mayOpen(const QString &label) const
{
    const bool isOfDocket = label.size() > ScannedCode::PalletLength && label.size() <= ScannedCode::LongestPaperLabel;
    return (m_IsLocationOptionChecked || isOfDocket) && BaseViewModel::mayOpen(label);
}

void ReceiptTransferViewModel::GetCodeFromDescription(const QString &description)
{
    if (const auto room = firstWith(m_place.getRooms(), &MasterdataBrenmoRoom::Description, description))
        placeTyped(room->Code, PlaceLabel::Room);
}

void ReceiptTransferViewModel::placeTyped(const QString &code, PlaceLabel::Part part)
{
    if (code.isEmpty())
        return;
    inTurn([=, this, isReceipt = m_IsReceiptOptionChecked] {
        partner::require(m_jobs == ReceiptsAndTransfers || isItemFound(), "Item Number is required.");
        takePlace(code, part, isReceipt);
    });
}

void ReceiptTransferViewModel::placeScanned(const QString &label, const QString &code, PlaceLabel::Part part)
{
    inTurn([=, this, isReceipt = m_IsReceiptOptionChecked] {
        const bool isTaken = part != PlaceLabel::Room || m_place.takesRoomLabels();
        if (isTaken && (m_jobs == ReceiptsAndTransfers || isItemFound()))
            takePlace(code, part, isReceipt);
        else
            Utils::TellUnusedScan(label);
    });
}

void ReceiptTransferViewModel::takePlace(const QString &code, PlaceLabel::Part part, bool isReceipt)
{
    if (isReceipt && m_place.getSelectedRoom() && part != PlaceLabel::Column)
        partner::require(!m_DocketNumber.isEmpty(), "Docket Number is required.");

    *m_isPlaceRefused = true;
    if (part == PlaceLabel::Room)
        m_place.ValidateandSetRoom(code);
    else if (part == PlaceLabel::Row)
        m_place.ValidateandSetRow(code);
    else
        m_place.ValidateandSetColumn(code);
    *m_isPlaceRefused = false;

    if (isReceipt)
        placeItem();
}

// What all jobs share

void ReceiptTransferViewModel::inTurn(std::function<void()> step)
{
    enqueue([step = std::move(step)]() -> QCoro::Task<> {
        step();
        co_return;
    });
}

QCoro::Task<bool> ReceiptTransferViewModel::listOutgoing(partner::TransferItem line, QString paper)
{
    if (line.ItemNumber.isEmpty() || co_await partner::wasScannedBefore(&m_TransferItems, line.ItemNumber, paper))
        co_return false;
    m_TransferItems.append(line);
    co_return true;
}

QCoro::Task<Verdict> ReceiptTransferViewModel::save(QCoro::Task<wire::WsResponseModel> request, Saving saving)
{
    const auto sent
        = co_await ask(std::move(request), {.busy = saving.busy, .title = saving.title, .tells = Asking::FailureOnly});
    if (sent.outcome == Verdict::Refused && saving.refused)
        co_await saving.refused(sent.message);
    else if (sent.outcome == Verdict::Refused)
        co_await tellOperator(std::make_exception_ptr(Exception(sent.message)), saving.title);
    if (sent)
        co_await tellSaved(saving);
    co_return Verdict(sent);
}

QCoro::Task<> ReceiptTransferViewModel::tellSaved(Saving saving)
{
    if (saving.savedTitle.isEmpty())
        Dialogs::instance().showSnackbar(saving.saved);
    else
        co_await Dialogs::instance().showMessage(saving.saved, saving.savedTitle);
    saving.clear();
}

QString ReceiptTransferViewModel::unsavedWork() const
{
    const bool isUnplaced = m_jobs == ReceiptsAndTransfers && isItemWaiting();
    const QString items = countOf(m_ReceiptItems.size() + isUnplaced + newItemCount(), "scanned items");
    return items.isEmpty() && hasOpenPlace() ? "the place of " + *m_foundItem : items;
}

/// Without those that a return's docket came with.
qsizetype ReceiptTransferViewModel::newItemCount() const
{
    const auto &onDocket = m_shownDocket->items;
    return std::ranges::count_if(m_TransferItems, [&](const partner::TransferItem &line) {
        return std::ranges::find(onDocket, line.ItemNumber, &partner::TransferItem::ItemNumber) == onDocket.end();
    });
}

QCoro::Task<bool> ReceiptTransferViewModel::askToClear(qsizetype items)
{
    return AskToGoOnWith("an empty list", countOf(items, "scanned items"));
}
