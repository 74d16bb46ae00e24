#include "features/transfers/PalletTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "server/AskOrLook.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/PalletTransferClient.h"
#include "settings/Settings.h"

QCoro::Task<> PalletTransferViewModel::ReceiptPalletToTransferCommand(QString number)
{
    if (isAnotherMeant())
        refuseUntilLookedUp();
    const int row = m_ReceivedPalletList.indexIf([&](const auto &pallet) { return pallet.PalletNumber == number; });
    if (row >= 0) {
        m_ReceivedPalletList.removeAt(row);
        setReceivedPalletCount(m_ReceivedPalletCount + 1);
        m_shown->received << number;
    } else if (!m_shown->received.contains(number)) {
        throw CustomException("Pallet " + number + " not found on load!", "Receipt Pallet");
    } else {
        Dialogs::instance().showSnackbar("Pallet " + number + " was scanned already.");
    }
    setPalletNumber("");
    co_return;
}

bool PalletTransferViewModel::hasUnsavedEntries() const
{
    return !m_receiptData && !m_shown->number.isEmpty()
        && m_shared.isChanged(TruckAndNotes + QStringList{"Dest. Site"});
}

QString PalletTransferViewModel::unsavedWork() const
{
    if (m_receiptData)
        return countOf(m_ReceivedPalletCount, "scanned pallets");
    if (hasUnsavedEntries())
        return "what you entered for transfer " + m_shown->number;
    return m_signatures.isSigned() ? "the signatures" : QString();
}

void PalletTransferViewModel::ProcessReceipt()
{
    runAlone([this] { return ReceiptTransfer(); }, {.title = FailureTitle});
}

/// A load is received with all its pallets scanned or, where the site allows that, with none.
void PalletTransferViewModel::requireReadyToReceive() const
{
    static const QString title = "Receipt Transfer";
    const bool hasUnscanned = !m_ReceivedPalletList.isEmpty();
    if (hasUnscanned && m_ReceivedPalletCount > 0)
        throw CustomException("Pallets still to be scanned on this transfer", title);
    requireTransferNumber(title);
    if (m_ReceiptNumber.isEmpty() || isAnotherMeant())
        throw CustomException("Please get the receipt number first!", title);
    requireGroup();
    if (hasUnscanned && Settings::PalletTransferForcePalletScanning())
        throw CustomException("This load can only be receipted by scanning all pallets!", "Validation");
}

/// Its pallets are at this site then.
QCoro::Task<bool> PalletTransferViewModel::isReceivedByNow() const
{
    const QString pallet = (co_await transferByNow(m_shown->wholeNumber)).Palletdata.value(0).PalletNumber;
    const auto now = co_await EnquiryClient().PalletdataFromCoolstoreAsync(pallet, groupId());
    co_return now.PalletData.value().PalletHeader.value(0).SiteCode == receivingCode();
}

QCoro::Task<> PalletTransferViewModel::ReceiptTransfer()
{
    requireReadyToReceive();
    auto request = newRequest<wire::ReceiptTransferRequest>();
    request.TransferNumber = m_ReceiptNumber;
    const auto received = co_await askOrLook(PalletTransferClient().ReceiptTransferAsync(request),
        asking("Receipting Transfer Data, please wait..."), [this] { return isReceivedByNow(); });
    raiseRefusal(received);
    if (!received)
        co_return;
    co_await Dialogs::instance().showMessage(
        "Transfer: " + m_TransferNumber + " has been received", "ReceiptTransfer", "OK");
    ClearScreen();
}
