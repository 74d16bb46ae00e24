#include "features/transfers/PalletTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "design/inputs/Numbers.h"
#include "features/transfers/TransferTexts.h"
#include "pallets/header/FirstWith.h"
#include "server/clients/PalletTransferClient.h"

#include <QJsonArray>
#include <QScopeGuard>

void PalletTransferViewModel::OnTransferNumber_Completed(const QString &typed)
{
    openTransfer(TransferTexts::numberIn(typed.toUpper()));
}

void PalletTransferViewModel::openTransfer(const QString &number)
{
    // Pallets that wait behind a look-up are meant for its transfer, so that one is not overtaken.
    if (m_waitingPallets > 0)
        enqueue([=, this] { return showTransfer(number, {}); }, {.title = FailureTitle, .opens = number});
    else
        lookUp([=, this](std::stop_token overtaken) { return showTransfer(number, overtaken); },
            {.title = FailureTitle, .opens = number});
}

QCoro::Task<> PalletTransferViewModel::showTransfer(QString number, std::stop_token overtaken)
{
    if (overtaken.stop_requested())
        co_return;
    setTransferNumber(number);
    const QString wholeNumber = numberToLookUp();
    const bool isShown = wholeNumber == m_shown->wholeNumber && groupId() == m_shown->group;
    const bool isDropped = !m_shown->number.isEmpty() && (!isShown || hasUnsavedEntries()); // signatures stay with it
    const QString lost = isDropped ? unsavedWork() : countOf(m_ReceivedPalletCount, "scanned pallets");
    if (!co_await AskToGoOnWith("transfer " + number, lost)) {
        setTransferNumber(m_shown->number);
        co_return;
    }
    const auto details = co_await GetTransfer(overtaken);
    if (!details)
        co_return;
    if (!isShown)
        m_work.begin();
    *m_shown = {number, wholeNumber, wholeNumber, groupId()};
    setTransferNumber(number);
    setEnableCreate(false);
    PopulateTransferDetails(*details);
    m_shared.noteShown();
}

QString PalletTransferViewModel::numberToLookUp() const
{
    QStringList sites;
    for (const MasterdataSite &site : m_SiteCollection)
        sites << site.Code;
    return TransferTexts::numberToLookUp(m_TransferNumber, sites, m_SendingSite ? m_SendingSite->Code : "");
}

QCoro::Task<std::optional<wire::PalletTransfer_details>> PalletTransferViewModel::GetTransfer(std::stop_token overtaken)
{
    const QString number = numberToLookUp();
    const auto showNumberAgain = [this] {
        if (!m_shown->number.isEmpty())
            setTransferNumber(m_shown->number);
    };
    if (!m_SelectedCoolstoreIntegration) {
        showNumberAgain();
        throw CustomException("Material Group is required", FailureTitle);
    }

    const auto found
        = co_await ask(PalletTransferClient(overtaken).GetTransferAsync(requireGroup().CoolstoreIntegrationID,
                           AppUserName(), number, receivingCode().value_or(""), m_receiptData),
            {.busy = "Getting Transfer Data, please wait...",
                .title = FailureTitle,
                .overtaken = overtaken,
                .beforeAlert = showNumberAgain},
            [&](const wire::GetTransferResponse &answer) {
                return answer.ErrorMessage.isEmpty() ? Judge::Refusal() : number + " - " + answer.ErrorMessage;
            });
    if (found && found->Dataset)
        co_return *found->Dataset;
    showNumberAgain();
    co_return std::nullopt;
}

QCoro::Task<wire::PalletTransfer_details> PalletTransferViewModel::transferByNow(
    QString wholeNumber, std::stop_token limit) const
{
    const auto now = co_await PalletTransferClient(limit).GetTransferAsync(
        groupId(), AppUserName(), wholeNumber, receivingCode().value_or(""), m_receiptData);
    if (!now.Dataset)
        throw Exception(now.ErrorMessage);
    co_return *now.Dataset;
}

/// Others may scan pallets onto the same transfer, or enter its truck.
QCoro::Task<> PalletTransferViewModel::catchUp(bool isCommit)
{
    if (m_shown->number.isEmpty() || isAnotherMeant())
        co_return;
    const auto look = [this](std::stop_token limit) { return transferByNow(m_shown->wholeNumber, limit); };
    auto now = co_await readAgain(look);
    if (!now || now->Transferdata.isEmpty())
        co_return;
    wire::PalletTransfer_Transfer &header = now->Transferdata.first();
    const bool hasLeftMeanwhile = header.Committed && !m_shown->isCommitted;
    // Those drawn here stay until then: a save sends none, and the server's can't be drawn.
    header.SignatureDriver = header.SignaturePIPS = header.SignaturePreparedBy = hasLeftMeanwhile ? "" : QString();
    // Pallets of others complete a count that was typed for all, and add to one that was complete.
    const bool isComplete = m_PalletCount == getScannedPalletCount();
    const auto keepCount = qScopeGuard([=, this, count = m_PalletCount] {
        setPalletCount(isComplete || m_shown->isCommitted ? getScannedPalletCount() : count);
    });
    const auto show = [&] {
        m_truck.setSelectedTruckCo({}); // the server leaves it out while it has none
        const QString temperature = m_Temperature;
        const double degreesBefore = degrees();
        PopulateTransferDetails(*now);
        if (degrees() == degreesBefore)
            setTemperature(temperature); // as it was typed, or empty
    };
    if (hasLeftMeanwhile) {
        show();
        m_shared.noteShown();
        throw CustomException("Transfer " + m_shown->number
                + " was committed meanwhile by another device. It is shown as it left; what was entered here since is "
                  "not part of it.\n\nCommit now only prints its note.",
            "Committed Meanwhile");
    }
    m_shared.join(show, "Transfer " + m_shown->number, isCommit);
}

/// 0 when the server has none.
double PalletTransferViewModel::degrees() const
{
    return Numbers::toWire(m_Temperature).toDouble();
}

QJsonObject PalletTransferViewModel::entered() const
{
    QJsonArray pallets;
    for (const PalletTransfer_ScannedPallets &pallet : m_ScannedPalletList)
        pallets << pallet.PalletNumber;
    return {{"Dest. Site", receivingCode().value_or("")}, {"Trucking Co.", m_truck.companyCode()},
        {"Truck No", m_truck.wholeNumber()}, {"Temperature", degrees() == 0 ? QJsonValue() : QJsonValue(degrees())},
        {"Notes", m_Notes}, {"Pallets", pallets}};
}

void PalletTransferViewModel::takeIdentity(const wire::PalletTransfer_Transfer &header)
{
    setHasChecklist(header.HasChecklist);
    setTransferId(header.TransferID);
    m_shown->isCommitted = header.Committed;
    setIsPIPSChecklistEnabled(true);
}

static PalletTransfer_ScannedPallets rowOf(const wire::PalletTransfer_Pallet &pallet)
{
    PalletTransfer_ScannedPallets row;
    row.PalletNumber = pallet.PalletNumber;
    row.StoringCharacteristicCode = pallet.StoreChar;
    row.PackCategoryCode = pallet.PackCategoryCode;
    row.FruitSizeCode = pallet.Size;
    row.FruitSizeForeColor = pallet.FruitSizeForeColor;
    row.FruitSizeBackColor = pallet.FruitSizeBackColor;
    row.VarietyCode = pallet.Variety;
    row.VarietyColour = pallet.VarietyForeColor;
    return row;
}

void PalletTransferViewModel::PopulateTransferDetails(const wire::PalletTransfer_details &details)
{
    if (!details.Transferdata.isEmpty()) {
        takeIdentity(details.Transferdata.first());
        showHeader(details.Transferdata.first());
    }
    if (!m_receiptData)
        showDestination(details.Transferdata.value(0).ToCoolstoreCode);
    QList<PalletTransfer_ScannedPallets> rows;
    for (const wire::PalletTransfer_Pallet &pallet : details.Palletdata) {
        const int listed = m_ScannedPalletList.indexIf(
            [&](const PalletTransfer_ScannedPallets &row) { return row.PalletNumber == pallet.PalletNumber; });
        rows << (listed < 0 ? rowOf(pallet) : m_ScannedPalletList[listed]);
        rows.last().HasWarning = !m_receiptData && !pallet.Warning.isEmpty();
    }
    setPalletCount(int(rows.size()));
    setReceivedPalletCount(0);
    (m_receiptData ? m_ReceivedPalletList : m_ScannedPalletList).replaceRange(rows);
}

/// What the server leaves out of sites, suppliers and signatures stays as it is.
void PalletTransferViewModel::showHeader(const wire::PalletTransfer_Transfer &header)
{
    if (!header.FromCoolstoreCode.isNull())
        setSendingSite(siteWith(header.FromCoolstoreCode));
    if (!header.FromSupplierCode.isNull())
        setSendingSupplier(supplierWith(header.FromSupplierCode));
    setTransferDate(TransferTexts::dateIn(header.ReceiptDate));
    showTruck(header);
    setTemperature(Numbers::fromWire(header.Temperature.toString()));
    setNotes(header.Note);
    setReceiptNumber(header.ReceiptNumber);

    // The server keeps signatures in a form of its own, which can't be drawn again.
    if (!header.SignatureDriver.isNull())
        m_signatures.setDriverSignatureStrokes({});
    if (!header.SignaturePIPS.isNull())
        m_signatures.setPIPSVerifiedSignatureStrokes({});
    if (!header.SignaturePreparedBy.isNull())
        m_signatures.setPreparedBySignatureStrokes({});
}

/// The operator chooses one when the server tells none: that of the transfer before is another truck's.
void PalletTransferViewModel::showDestination(const QString &code)
{
    const auto site = firstWith(m_SiteCollectionExcludingSource, &MasterdataSite::Code, code);
    const auto external = firstWith(m_ExSiteCollectionExcludingSource, &MasterdataExternalCoolstore::Code, code);
    setIsExternal(!site && external);
    setReceivingSite(site);
    setExReceivingSite(external);
    if (!site && !external)
        setReceivingSupplier({});
}

void PalletTransferViewModel::showTruck(const wire::PalletTransfer_Transfer &header)
{
    qsizetype prefixLength = 0;
    if (!header.TruckCode.isNull()) {
        auto company = m_truck.company(&MasterdataTruckCompanies::Code, header.TruckCode);
        if (!company && !header.TruckCode.isEmpty()) { // newer than the device's list
            company.emplace().Code = header.TruckCode;
            company->Description = header.TruckCompanyDescription;
        }
        m_truck.setSelectedTruckCo(company);
        prefixLength = m_truck.getTruckCompanyNumber().size();
    }
    const QString &number = header.TruckNumber;
    m_truck.setTruckNo(number.size() < prefixLength ? number : number.mid(prefixLength));
}

void PalletTransferViewModel::refuseUntilLookedUp()
{
    throw CustomException("The transfer must be looked up first. Please enter its number.", FailureTitle);
}
