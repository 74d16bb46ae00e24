// What both pages do with scanned codes and bins.

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "core/text/Utils.h"
#include "device/AudioService.h"
#include "features/binreceipt/BinReceiptWork.h"
#include "pallets/FieldBinNumber.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

QCoro::Task<> BinReceiptWork::takeDocketNumber(QString number)
{
    const QString former = m_form.getDocketNumber() == number ? m_CurrentDocket.DocketNumber : m_form.getDocketNumber();
    m_form.setDocketNumber(number);
    if (number.trimmed().isEmpty())
        co_return;
    if (!CheckIfDocketSaved())
        m_form.renewDates();
    if (getIsCentral()) {
        co_await DownloadEnvelopeFromCentral(number);
    } else if (const auto other = co_await findOther(number)) {
        const bool edits = co_await askToEdit();
        m_form.setDocketNumber(former);
        if (edits)
            co_await edit(*other);
    } else if (co_await beginsDocket(number)) {
        m_form.setDocketNumber(m_CurrentDocket.DocketNumber);
        if (!co_await leaveDocket())
            co_return;
        m_work.end();
        m_form.setDocketNumber(number);
    }
}

bool BinReceiptWork::choosePickGang(const QString &lookup)
{
    const int produceId = m_form.getSelectedProduce()->ProduceID;
    const auto gang = m_form.lists().GetPickGangForCodeAndProduceId(lookup, produceId);
    m_form.setSelectedPickingGang(gang);
    if (gang)
        Dialogs::instance().showToast("Pick Gang: " + gang->Code); // a handheld may show something else
    return gang.has_value();
}

void BinReceiptWork::chooseTruckCo(const QString &code)
{
    m_form.setSelectedTruckCo(firstWith(m_form.getTruckCos(), &MasterdataTruckCompanies::Code, code));
    if (!m_form.getSelectedTruckCo())
        refuseUnknown("Trucking Company", code);
    Dialogs::instance().showToast("Truck Co: " + code);
}

void BinReceiptWork::refuseUnknown(const QString &kind, const QString &code)
{
    throw CustomException(QString("Invalid %1 '%2' scanned. If this is a valid %1, it must be entered into Virelo and "
                                  "pushed as masterdata to Tarsel to be available to Quorvel.")
                              .arg(kind, code),
        "Invalid " + kind);
}

bool BinReceiptWork::isLabel(const QString &text)
{
    return text.size() == FieldBinNumber::Length || isMarked(text, Settings::DocketNumberPrefix())
        || isMarked(text, Settings::PickGangPrefix()) || isMarked(text, Settings::TruckingCompanyPrefix())
        || isQRCode(text);
}

QCoro::Task<bool> BinReceiptWork::applyQRCode(QString text, QString refusal)
{
    if (CheckIfDocketSaved() && text == *m_qrCode)
        co_return true;
    const auto refusing = [&](auto step) {
        try {
            return step();
        } catch (const Exception &) {
            recordFailure(std::current_exception());
            setValidBinLot("");
            throw CustomException(refusal);
        }
    };
    const BinCardQRCode code = refusing([&] { return readBinCardQRCode(text); });
    if (const auto other = co_await findOther(code.trucking_docket)) {
        if (co_await askToEdit()) {
            co_await edit(*other);
            setValidBinLot(QString::number(code.yard_number));
        }
        co_return false;
    }
    if (hasBinsOfOtherThan(code.trucking_docket) && co_await askToLeaveDocket() != true)
        co_return false; // they must not go to that docket
    if (isOtherThanSaved(code.trucking_docket)) {
        if (!co_await leaveDocket())
            co_return false;
        m_work.end();
    }
    if (!CheckIfDocketSaved())
        m_card.end(); // of a card that was refused
    refusing([&] { m_form.apply(code); });
    setValidBinLot(QString::number(code.yard_number));
    *m_qrCode = text;
    co_return true;
}

QCoro::Task<> BinReceiptWork::refuseLot(QString message)
{
    if (m_bins.getBinCount() == 0) {
        co_await dropEmptyDocket();
        m_work.end();
        m_form.clearChoices();
    }
    throw CustomException(message, ValidationError);
}

QCoro::Task<> BinReceiptWork::refuseScannedLot(QString lot)
{
    const QString message = m_bins.getBinCount() == 0 ? "QR Code Bin Lot %1 doesn’t match the Scanned Bin Lot %2"
                                                      : "Scanned Bin Lot %2 doesn’t match the QR Code Bin Lot %1";
    return refuseLot(message.arg(m_ValidBinLot, lot));
}

void BinReceiptWork::requireLocation() const
{
    if (Settings::UseLocationsForBin() && !m_form.getSelectedRoom() && !m_form.getSelectedRow())
        throw CustomException("Please enter location Room/Row.", ValidationError);
}

bool BinReceiptWork::needsKeyedLot(const QString &number)
{
    return FieldBinNumber::lotOf(number).toInt() >= 9000;
}

QCoro::Task<> BinReceiptWork::receiveBin(QString number)
{
    std::optional<QString> lot = FieldBinNumber::lotOf(number);
    if (number.trimmed().size() != FieldBinNumber::Length || !Utils::IsDigit(*lot))
        throw CustomException("Invalid Bin Number (" + number + ").", ValidationError);
    const auto known = m_bins.find(number);
    if (known && !known->ToBeProcessed) { // a downloaded docket was left, and is open again
        co_await m_bins.tickOff(number);
        co_return;
    }
    if (known || (!m_bins.getBins().isEmpty() && m_bins.getBins().last().BinLot != lot))
        AudioService::PlayDefaultRingtone();
    if (known) {
        offerToRemove(*known);
        co_return;
    }
    m_form.VerifyBinData();
    if (needsKeyedLot(number))
        lot = co_await askForLot();
    if (!lot)
        co_return;
    BinReceipt_Bin bin = m_form.InitializeBin(number, *lot);
    bin.ReceiptId = m_CurrentDocket.ReceiptId;
    co_await m_bins.SaveBin(bin);
}

void BinReceiptWork::offerToRemove(const BinReceipt_Bin &bin)
{
    run([this, bin]() -> QCoro::Task<> {
        if (co_await Dialogs::instance().confirm(
                "Bin already scanned on the current Docket. \n Do you want to remove it?", "Bin Already Scanned?"))
            OnBinDeleteCommand(bin);
    });
}

QCoro::Task<std::optional<QString>> BinReceiptWork::askForLot()
{
    const auto isScan = [](const QString &line) { return line.size() >= FieldBinNumber::Length || isLabel(line); };
    auto lot = co_await Dialogs::instance().prompt("Enter Bin Lot", {}, DialogRequest::NumberEntry, isScan);
    if (!lot)
        co_return std::nullopt;
    if (lot->isEmpty() || !Utils::IsDigit(*lot))
        throw CustomException("Please re-scan the bin card and enter a valid Bin Lot.", "Invalid Bin Lot");
    if (m_rules.bins.comparesKeyedLot && !m_ValidBinLot.isEmpty() && lot != m_ValidBinLot)
        co_await refuseLot("Entered Bin Lot " + *lot + " doesn’t match the QR Code Bin Lot " + m_ValidBinLot);
    co_return lot;
}

void BinReceiptWork::OnBinDeleteCommand(const BinReceipt_Bin &bin)
{
    takeScan([this, bin] { return m_bins.RemoveBin(bin); });
}

void BinReceiptWork::OnBinLotSmy_ValueChanged(const BinReceipt_BinLotSmy &lot)
{
    run([this, lot] { return m_bins.saveEntriesOf(lot); });
}
