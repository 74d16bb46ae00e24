#include "features/partner/PartnerRules.h"
#include "features/partner/ReceiptTransferViewModel.h"
#include "pallets/ScannedCode.h"
#include "server/clients/BrenmoLogisticsClient.h"

using partner::require;

/// Whether `whole` is the same place, or goes on where `part` ends.
static bool isPartOf(const partner::ReceiptItem &part, const partner::ReceiptItem &whole)
{
    return part.RoomId == whole.RoomId && (part.Row.isEmpty() || part.Row == whole.Row)
        && (part.Position.isEmpty() || part.Position == whole.Position);
}

template <class Line, class Send>
QCoro::Task<> ReceiptTransferViewModel::saveOnce(
    ObservableList<Line> *lines, QStringList *unanswered, IsBooked isBooked, Send send, Saving saving)
{
    for (const QString &item : QStringList(*unanswered)) {
        const auto known = co_await ask(BrenmoLogisticsClient().BrenmoItemEnquiryAsync(item),
            {.busy = "Retrieving data for " + item + ", please wait...",
                .title = saving.title,
                .tells = Asking::FailureOnly});
        if (known.outcome == Verdict::Failed)
            co_return;
        unanswered->removeOne(item);
        if (!known || known->Data.isNull() || !isBooked(known->Data.template as<partner::EnquiryItem>()))
            continue;
        if (partner::lineOf(*lines, item) < 0)
            co_await Dialogs::instance().showError(
                "Item '" + item + "' is no longer on the list, but the last try has saved it.", saving.savedTitle);
        lines->removeIf([&](const Line &line) { return line.ItemNumber == item; });
        if (m_ItemNumber == item)
            setItemNumber(""); // the next place must not bring it back
    }
    if (lines->isEmpty())
        co_return co_await tellSaved(saving);
    if ((co_await save(send(), saving)).isInDoubt())
        for (const Line &line : *lines)
            *unanswered << line.ItemNumber;
}

// Receipts

void ReceiptTransferViewModel::ItemScanned(const QString &item)
{
    enqueue([this, item] { return receive(item); });
}

QCoro::Task<> ReceiptTransferViewModel::receive(QString item)
{
    require(item.size() == ScannedCode::PalletLength, "Invalid Pallet.");
    require(!m_DocketNumber.isEmpty(), "Docket Number is required.");
    if (co_await partner::wasScannedBefore(&m_ReceiptItems, item, "Receipt")) {
        if (m_ItemNumber == item && isItemWaiting())
            setItemNumber(""); // it was removed: the next place must not bring it back
        co_return;
    }
    if (!co_await AskToStayWith("docket " + m_DocketNumber))
        co_return;
    if (isItemWaiting() && m_ItemNumber != item)
        co_await Dialogs::instance().showMessage(
            QString("Pallet not added to Receipt.\n'%1' was given no location.").arg(m_ItemNumber),
            "Validation Failed");
    noteWhatComesFirst();
    setItemNumber(item);
    if (m_place.getSelectedRoom())
        AddReceiptItem();
}

/// The next item is at hand: the one in the entry has a place of its own by now, or never gets one. Where that was
/// taken off the list again, the next one is in its stead.
void ReceiptTransferViewModel::noteWhatComesFirst()
{
    const bool isUnknown = *m_first == First::Unknown;
    const bool isListed = partner::lineOf(m_ReceiptItems, m_ItemNumber) >= 0;
    if (*m_isPlaced && isUnknown)
        *m_first = First::Item;
    else if (!*m_isPlaced && (isListed || (isUnknown && !m_place.getPosition().isEmpty())))
        *m_first = First::Place;
    if (isListed)
        *m_isPlaced = false;
}

/// It was scanned before its place: the next room, row or position gives it its line.
bool ReceiptTransferViewModel::isItemWaiting() const
{
    return m_ItemNumber.size() == ScannedCode::PalletLength && partner::lineOf(m_ReceiptItems, m_ItemNumber) < 0;
}

void ReceiptTransferViewModel::AddReceiptItem()
{
    m_place.checkWhatWasTyped();
    m_ReceiptItems.insert(0, m_place.lineFor(m_ItemNumber));
    m_unansweredReceipts.removeOne(m_ItemNumber); // with this place it hasn't been sent
}

/// The one in the entry, when it was scanned before its place. A row that follows its room, or a position its row, is
/// still its own. Any other place corrects that where items are known to come first, and else is the next item's.
void ReceiptTransferViewModel::placeItem()
{
    const int at = partner::lineOf(m_ReceiptItems, m_ItemNumber);
    if (at >= 0) {
        if (*m_first == First::Place && !*m_isPlaced)
            return;
        m_place.checkWhatWasTyped();
        const partner::ReceiptItem before = m_ReceiptItems[at], now = m_place.lineFor(m_ItemNumber);
        const bool isItemFirst = *m_first == First::Item;
        if (isPartOf(now, before) && (*m_isPlaced || !isItemFirst))
            return; // it was read again
        if (*m_isPlaced && now.Position.isEmpty() && !before.Position.isEmpty())
            return; // the position behind that row or room tells whose it is
        if (!isPartOf(before, now) && !isItemFirst) {
            *m_first = First::Place;
            *m_isPlaced = false;
            return;
        }
        m_ReceiptItems.removeAt(at);
    }
    if (isItemWaiting()) {
        *m_isPlaced = true;
        AddReceiptItem();
    }
}

void ReceiptTransferViewModel::SendReceiptDataToTarsel()
{
    runAlone([this] { return sendReceipt(); });
}

QCoro::Task<> ReceiptTransferViewModel::sendReceipt()
{
    const QString title = "SendReceiptDataToTarsel";
    require(!m_ReceiptItems.isEmpty(), "No Receipt Item(s) scanned.", "Save Receipt");
    require(!m_DocketNumber.isEmpty(), "Docket Number is required.");
    require(m_SelectedProduce.has_value(), "Produce is required.", title);
    require(m_SelectedFacility.has_value(), "Facility is required.", title);
    const QString unsent = isItemWaiting() ? m_ItemNumber : "";
    const auto send = [this] {
        return BrenmoLogisticsClient().SendBrenmoLocationToTarselAsync(m_DocketNumber, m_SelectedProduce->Id,
            m_SelectedFacility->Id, partner::copiesOf<wire::ReceiptItem>(m_ReceiptItems));
    };
    // With another docket it was in store before. The store's dockets may have a prefix.
    const auto isReceived = [this](const partner::EnquiryItem &known) {
        return known.instoreNum == partner::Instore && known.szDocket.endsWith(m_DocketNumber);
    };
    co_await saveOnce(&m_ReceiptItems, &m_unansweredReceipts, isReceived, send,
        {.busy = "Sending Receipt data, please wait...",
            .title = title,
            .saved = "Receipt successfully saved",
            .savedTitle = "Save Receipt",
            .clear = [this, unsent, docket = m_DocketNumber] {
                clearReceipt();
                setItemNumber(unsent);
                if (!unsent.isEmpty())
                    setDocketNumber(docket);
            }});
}

void ReceiptTransferViewModel::ClearReceiptData()
{
    giveUp([this]() -> QCoro::Task<> {
        if (co_await askToClear(m_ReceiptItems.size()))
            clearReceipt();
    });
}

void ReceiptTransferViewModel::clearReceipt()
{
    m_receipt.end();
    m_item.end();
    m_place.chooseRoom({});
}

// Transfers

void ReceiptTransferViewModel::TransferItemScanned(const QString &item)
{
    enqueue([this, line = partner::TransferItem{item, DateTime::now()}]() -> QCoro::Task<> {
        require(!m_TransferNumber.isEmpty(), "Transfer Number is required.");
        const bool isListed = partner::lineOf(m_TransferItems, line.ItemNumber) >= 0;
        if (!isListed && !co_await AskToStayWith("transfer " + m_TransferNumber))
            co_return;
        if (co_await listOutgoing(line, "Transfer"))
            setTransferItemNumber(line.ItemNumber);
    });
}

void ReceiptTransferViewModel::SendTransfer()
{
    runAlone([this] { return sendTransfer(); });
}

QCoro::Task<> ReceiptTransferViewModel::sendTransfer()
{
    require(!m_TransferItems.isEmpty(), "No Transfer Item(s) scanned.", "Save Transfer");
    require(!m_TransferNumber.isEmpty(), "Transfer Number is required.");
    const auto send = [this] {
        return BrenmoLogisticsClient().LoadoutBrenmoItemAsync(
            m_TransferNumber, partner::copiesOf<wire::TransferItem>(m_TransferItems));
    };
    const auto isGone = [](const partner::EnquiryItem &known) { return known.instoreNum == partner::Transferred; };
    co_await saveOnce(&m_TransferItems, &m_unansweredTransfers, isGone, send,
        {.busy = "Sending Transfer data, please wait...",
            .title = "SendTransfer",
            .saved = "Transfer successfully saved",
            .savedTitle = "Save Transfer",
            .clear = [this] { clearTransfer(); }});
}

void ReceiptTransferViewModel::ClearTransferData()
{
    giveUp([this]() -> QCoro::Task<> {
        if (co_await askToClear(m_TransferItems.size()))
            clearTransfer();
    });
}

void ReceiptTransferViewModel::clearTransfer()
{
    m_outgoing.end();
    if (m_ReceiptItems.isEmpty() && !isItemWaiting()) // else it is that of their truck
        setDocketNumber("");
}
