#include "device/AudioService.h"
#include "device/Notices.h"
#include "features/partner/PartnerRules.h"
#include "features/partner/ReceiptTransferViewModel.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "server/clients/BrenmoLogisticsClient.h"

using partner::require;

namespace
{
/// The store writes a return's number after a prefix. The operator sees and sends only the digits.
constexpr int DocketPrefixLength = 4, DocketDigits = 5;
constexpr char DocketTitle[] = "GetBrenmoNextFreeValidDocketNumber";

QString today()
{
    return DateTime::today().format("d");
}

QString inFiveDigits(int docket)
{
    return QString::number(docket).rightJustified(DocketDigits, '0');
}

QString freeNumberIn(const wire::GetBrenmoNextFreeValidDocketReturnData &answer)
{
    const QString number = answer.DocketNumber.mid(DocketPrefixLength, DocketDigits);
    require(number.size() == DocketDigits,
        QString("The docket number '%1' that came is too short.").arg(answer.DocketNumber), DocketTitle);
    return number;
}
}

// Locating

void ReceiptTransferViewModel::EnableLocations()
{
    setIsLocationOptionChecked(true);
    setDocketDate("");
}

void ReceiptTransferViewModel::LocationItemScanned(const QString &item)
{
    if (item.size() != ScannedCode::PalletLength)
        return inTurn([] { throw CustomException("Invalid Pallet.", "Validation Failed"); });
    ++m_lastScan;
    if (isRunningAlone())
        enqueue([this, item] { return enquire(item, {}); }, {.opens = item});
    else
        lookUp([this, item](std::stop_token overtaken) { return enquire(item, overtaken); }, {.opens = item});
}

QCoro::Task<> ReceiptTransferViewModel::enquire(QString item, std::stop_token overtaken)
{
    if (item == *m_foundItem && !m_place.isAsShown()) // scanned again: the place that it had before would be saved
        co_return;
    ClearLocationItemtData(true);
    const auto answer = co_await ask(BrenmoLogisticsClient(overtaken).BrenmoItemEnquiryAsync(item),
        {.busy = "Retrieving data for " + item + ", please wait...",
            .title = "Error",
            .tells = Asking::FailureOnly,
            .overtaken = overtaken});
    if (answer.outcome == Verdict::Refused)
        showRefusal(answer.message);
    if (!answer)
        co_return;
    if (answer->Data.isNull())
        throw Exception(QString("The answer has no data for %1.").arg(item));

    const auto known = answer->Data.as<partner::EnquiryItem>();
    m_place.show(known);
    setFacts(partner::factsOf(known));
    setItemNumber(*m_foundItem = item);
    setIsEnabledLocationPanelSave(true);
}

void ReceiptTransferViewModel::SendItemLocationDataToTarsel()
{
    const auto send
        = [this, scan = m_lastScan, hasReadRefusal = getIsNotBusy()] { return sendLocation(scan, hasReadRefusal); };
    runAlone(send, {.about = m_lastScan});
}

QCoro::Task<> ReceiptTransferViewModel::sendLocation(int scan, bool hasReadRefusal)
{
    require(!m_ItemNumber.isEmpty(), "Item Number is required.");
    require(isItemFound(), "The item must be looked up first. Please enter its number.");
    require(m_place.getSelectedRoom().has_value(), "Room is required.");
    if (*m_isPlaceRefused && !hasReadRefusal)
        co_return Utils::ShowSnackbar("Not saved: " + m_ItemNumber);
    m_place.checkWhatWasTyped();
    if (!co_await AskToStayWith("item " + m_ItemNumber))
        co_return;
    m_place.markSent();
    co_await save(BrenmoLogisticsClient().LocateBrenmoItemAsync(
                      m_ItemNumber, m_place.getSelectedRoom()->Id, m_place.rowId(), m_place.getPosition()),
        {.busy = "Locating " + m_ItemNumber + ", please wait...",
            .title = "SendItemLocationDataToTarsel",
            .refused = [this, scan](QString reason) -> QCoro::Task<> {
                showRefusal(reason);
                if (scan != m_lastScan) // the next item will wipe the label before anybody has read it
                    co_await Dialogs::instance().showError(reason, "Error", "Ok");
            },
            .saved = "Location transaction successfully saved.",
            .clear = [this] { ClearLocationItemtData(false); }});
}

/// Aloud, and never beside the good news of the move before.
void ReceiptTransferViewModel::showRefusal(const QString &reason)
{
    Dialogs::instance().dismissNotices();
    AudioService::PlayDefaultRingtone();
    setLocationsError(reason);
}

void ReceiptTransferViewModel::ClearLocationItemtData(bool clearAll)
{
    if (clearAll && hasOpenPlace())
        Utils::ShowSnackbar("Not saved: " + *m_foundItem);
    m_item.end();
    if (!clearAll)
        return;
    m_place.chooseRoom({});
    setFacts({});
}

// Returns

void ReceiptTransferViewModel::EnableReturns()
{
    setIsLocationOptionChecked(false);
    setDocketDate(today());
}

void ReceiptTransferViewModel::ReturnItemScanned(const QString &item)
{
    enqueue([this, line = partner::TransferItem{item, DateTime::now()}]() -> QCoro::Task<> {
        require(!m_DocketNumber.isEmpty(), "Return Number is required.");
        if (co_await listOutgoing(line, "Receipt"))
            setReturnItemNumber(line.ItemNumber);
    });
}

void ReceiptTransferViewModel::GetBrenmoNextFreeValidDocketNumber(bool another)
{
    enqueue([this, another] { return fetchDocket(another); });
}

QCoro::Task<Asked<wire::GetBrenmoNextFreeValidDocketReturnData>> ReceiptTransferViewModel::askForDocket(QString number)
{
    return ask(BrenmoLogisticsClient().GetBrenmoNextFreeValidDocketNumberAsync(number),
        {.busy = "Getting next valid Docket Number, please wait...", .title = DocketTitle, .refusalTitle = "Error"});
}

QCoro::Task<> ReceiptTransferViewModel::fetchDocket(bool another)
{
    const QString entered = another && m_DocketNumber == m_shownDocket->number ? "" : m_DocketNumber;
    bool isNumber = true;
    const int number = entered.isEmpty() ? 1 : entered.toInt(&isNumber);
    require(isNumber && number >= 0, QString("Docket Number '%1' is not a number.").arg(entered), DocketTitle);
    const auto docket = co_await askForDocket(inFiveDigits(number));
    if (!docket)
        co_return;
    const bool isNew = docket->Pallets.isEmpty();
    const QString next = isNew ? freeNumberIn(*docket) : entered.isEmpty() ? inFiveDigits(number) : entered;
    const bool isAnother = !m_shownDocket->number.isEmpty() && m_shownDocket->number != next;
    if (!co_await AskToGoOnWith("docket " + next, isAnother ? countOf(newItemCount(), "scanned items") : "")) {
        setDocketNumber(m_shownDocket->number);
        co_return;
    }
    if (isAnother)
        clearReturn();
    setDocketNumber(m_shownDocket->number = next);
    if (isNew)
        setDocketDate(today());
    else
        showDocket(*docket);
    showReturned(partner::copiesOf<partner::TransferItem>(docket->Pallets));
    m_return.noteShown();
}

void ReceiptTransferViewModel::showDocket(const wire::GetBrenmoNextFreeValidDocketReturnData &docket)
{
    if (!m_shownDocket->chosenProduce)
        m_shownDocket->chosenProduce = m_SelectedProduce;
    setSelectedProduce(firstWith(m_Produces, &MasterdataBrenmoProduce::Id, docket.ProduceId));
    setSelectedCoolstore(firstWith(m_Coolstores, &MasterdataBrenmoCoolstore::Site, docket.CoolstoreCode));
    setTruckNumber(docket.TruckNumber);
    setDocketDate(partner::shortDateOf(docket.DocketDate));
}

/// Scans that haven't been sent stay, behind what is on the docket.
void ReceiptTransferViewModel::showReturned(const QList<partner::TransferItem> &onDocket)
{
    constexpr auto number = &partner::TransferItem::ItemNumber;
    const auto known
        = withArrived(m_shownDocket->items, std::exchange(m_shownDocket->unanswered, {}), onDocket, number);
    m_TransferItems.replaceRange(joined(known, onDocket, m_TransferItems.rows(), number));
    m_shownDocket->items = onDocket;
}

/// The number of a new return is free until it is saved, and several devices may add to the same one.
QCoro::Task<bool> ReceiptTransferViewModel::catchUp()
{
    const QString number = m_DocketNumber;
    const auto look = [asked = inFiveDigits(number.toInt())](std::stop_token limit) {
        return BrenmoLogisticsClient(limit).GetBrenmoNextFreeValidDocketNumberAsync(asked);
    };
    const auto now = co_await readAgain(look);
    if (!now || now->Pallets.isEmpty())
        co_return true;
    const auto isOwn = [own = m_TransferItems.rows() + m_shownDocket->unanswered](const auto &line) {
        return std::ranges::find(own, line.ItemNumber, &partner::TransferItem::ItemNumber) != own.end();
    };
    if (!m_shownDocket->items.isEmpty() || std::ranges::any_of(now->Pallets, isOwn)) {
        const auto show = [&] {
            showDocket(*now);
            showReturned(partner::copiesOf<partner::TransferItem>(now->Pallets));
        };
        m_return.join(show, "Docket " + number, true);
        co_return true;
    }
    const auto next = co_await askForDocket(inFiveDigits(1));
    if (!next)
        co_return false;
    setDocketNumber(m_shownDocket->number = freeNumberIn(*next));
    throw CustomException(
        QString("Docket %1 was used meanwhile. These pallets are on docket %2 now. Please save again.")
            .arg(number, m_DocketNumber),
        "Validation Failed");
}

QJsonObject ReceiptTransferViewModel::enteredForReturn() const
{
    return {{"Produce", m_SelectedProduce ? m_SelectedProduce->Description : ""},
        {"Coolstore", m_SelectedCoolstore ? m_SelectedCoolstore->Description : ""}, {"Truck Number", m_TruckNumber}};
}

void ReceiptTransferViewModel::ReturnLoadSend()
{
    runAlone([this]() -> QCoro::Task<> {
        require(!m_DocketNumber.isEmpty(), "Docket Number is required.");
        if (m_shownDocket->number == m_DocketNumber)
            co_return co_await sendReturn();
        co_await fetchDocket(); // which has failed before
        require(m_shownDocket->number != m_DocketNumber,
            QString("Docket %1 has only now been looked up. Please check it, and save again.").arg(m_DocketNumber));
    });
}

QCoro::Task<> ReceiptTransferViewModel::sendReturn()
{
    require(!m_TruckNumber.isEmpty(), "Truck Number is required.");
    require(m_SelectedProduce && m_SelectedProduce->Id > 0, "Produce is required.");
    require(m_SelectedCoolstore.has_value(), "Coolstore is required.");
    require(!m_TransferItems.isEmpty(), "At least one Pallet is required.");
    if (!co_await catchUp())
        co_return;
    const Verdict answered = co_await save(
        BrenmoLogisticsClient().SendBrenmoReturnToCoolstoreReceiptAsync(m_DocketNumber, m_SelectedProduce->Id,
            m_SelectedCoolstore->Site, m_TruckNumber, DateTime::today().toString("dd/MM/yyyy"),
            partner::copiesOf<wire::TransferItem>(m_TransferItems)),
        {.busy = "Sending Coolstore Return data, please wait...",
            .title = "ReturnLoadSend",
            .refused =
                [](QString reason) {
                    return Dialogs::instance().showError(reason, "SendBrenmoReturnToCoolstoreReceiptAsync", "Ok");
                },
            .saved = QString("Coolstore Return of %1 Pallet(s) successfully returned to '%2'.")
                         .arg(m_TransferItems.size())
                         .arg(m_SelectedCoolstore->Description),
            .savedTitle = "Save Success",
            .clear = [this] { clearReturn(); }});
    if (answered.isInDoubt()) {
        m_return.noteSaved(answered);
        m_shownDocket->unanswered << m_TransferItems.rows();
    }
}

void ReceiptTransferViewModel::ClearCoolstoreReturns()
{
    giveUp([this]() -> QCoro::Task<> {
        if (co_await askToClear(newItemCount()))
            clearReturn();
    });
}

void ReceiptTransferViewModel::clearReturn()
{
    if (m_shownDocket->chosenProduce)
        setSelectedProduce(*m_shownDocket->chosenProduce);
    m_outgoing.end();
    setDocketNumber("");
}
