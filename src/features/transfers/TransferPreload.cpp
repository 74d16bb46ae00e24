#include "features/transfers/PalletTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "features/transfers/TransferTexts.h"
#include "server/AskOrLook.h"
#include "server/clients/PalletTransferClient.h"

namespace
{
/// The places in the text by which a preload describes its pallet.
enum PreloadValue {
    NumberValue,
    StoringValue,
    CategoryValue,
    SizeValue,
    SizeInkValue,
    SizeGroundValue,
    VarietyValue,
    HasWarningValue,
    WarningValue,
    VarietyInkValue,
    PacksValue,
};

PalletTransfer_ScannedPallets preloadedRow(const QStringList &values, const QString &sentNumber)
{
    PalletTransfer_ScannedPallets row;
    row.PalletNumber = values.value(NumberValue).isEmpty() ? sentNumber : values[NumberValue];
    row.StoringCharacteristicCode = values.value(StoringValue);
    row.PackCategoryCode = values.value(CategoryValue);
    row.FruitSizeCode = values.value(SizeValue);
    row.FruitSizeForeColor = values.value(SizeInkValue);
    row.FruitSizeBackColor = values.value(SizeGroundValue);
    row.VarietyCode = values.value(VarietyValue);
    row.HasWarning = values.value(HasWarningValue).toLower() == u"true" && !values.value(WarningValue).isEmpty();
    row.VarietyColour = values.value(VarietyInkValue);
    row.PackQty = values.value(PacksValue);
    return row;
}

/// A pallet that is on the transfer, in the text by which a preload describes it.
QString preloadValuesOf(const wire::PalletTransfer_Pallet &pallet)
{
    return QStringList{pallet.PalletNumber, pallet.StoreChar, pallet.PackCategoryCode, pallet.Size,
        pallet.FruitSizeForeColor, pallet.FruitSizeBackColor, pallet.Variety,
        pallet.Warning.isEmpty() ? "False" : "True", pallet.Warning, pallet.VarietyForeColor,
        QString::number(pallet.NumberOfPacks)}
        .join('|');
}

auto isRowOf(const QString &number)
{
    return [number](const PalletTransfer_ScannedPallets &row) { return row.PalletNumber == number; };
}
}

void PalletTransferViewModel::ProcessCreate()
{
    const QString &open = m_shown->number;
    runAlone([this] { return CreateTransfer(); },
        {.title = FailureTitle, .opens = open.isEmpty() ? "" : "The transfer after " + open});
}

QCoro::Task<> PalletTransferViewModel::CreateTransfer()
{
    static const QString title = "CreateTransfer";
    if (!m_SelectedCoolstoreIntegration)
        throw CustomException("Material Group is required", title);
    auto request = newRequest<wire::CreatePalletTransferRequest>();
    request.SiteFrom = requireSendingCode(title);
    request.SiteTo = requireReceivingCode(title);
    request.TransferNumber = m_TransferNumber == m_shown->number ? "" : m_TransferNumber;
    request.TransferDate = DateTime::today();
    request.IsExternal = m_IsExternal;
    // A destination that was chosen since is the new one's.
    const bool isAnyLost = m_signatures.isSigned() || m_shared.isChanged(TruckAndNotes);
    if (!m_shown->number.isEmpty() && !co_await AskToGoOnWith("a new transfer", isAnyLost ? unsavedWork() : ""))
        co_return;
    const auto created = co_await ask(
        PalletTransferClient().CreateTransferAsync(request), asking("Creating Transfer Data, please wait..."));
    raiseRefusal(created);
    if (!created)
        co_return;

    m_work.begin();
    noteOpened();
    const QString number = created->TransferNumber;
    const QString wholeNumber = withSendingSite(number);
    const bool isShort = number.size() < TransferTexts::OwnNumberLength;
    *m_shown = {number, wholeNumber, isShort ? request.SiteFrom + number : wholeNumber, groupId()};
    setTransferNumber(number);
    setIsPIPSChecklistEnabled(true);
    // Truck and notes that were typed before are still to be saved.
    const auto showWhatWasSent = [this] {
        m_truck.show({}, "");
        setTemperature("");
        setNotes("");
    };
    m_shared.join(showWhatWasSent, "Transfer " + number, false);
    if (const auto details = co_await GetTransfer(); details && !details->Transferdata.isEmpty())
        takeIdentity(details->Transferdata.first());
    co_await Dialogs::instance().showMessage("Transfer: " + number + " has been created", title, "OK");
}

QCoro::Task<> PalletTransferViewModel::PreloadPalletToTransferCommand(QString number)
{
    if (m_shown->number.isEmpty() && !m_TransferNumber.isEmpty()) // a save would overwrite what the transfer holds
        refuseUntilLookedUp();
    const bool isOnLoad = m_ScannedPalletList.indexIf(isRowOf(number)) >= 0;
    const QString question = "Pallet " + number + " is already on the load\r\n Do you wish to remove it?";
    if (!isOnLoad || co_await Dialogs::instance().confirm(question, "Pallet Preloaded"))
        co_await PreloadPalletToTransfer(isOnLoad, number);
}

QCoro::Task<> PalletTransferViewModel::PreloadPalletToTransfer(bool remove, QString number)
{
    auto request = newRequest<wire::PreloadPalletToTransferRequest>();
    requireTransferNumber("Validation");
    if (!remove && !co_await AskToStayWith("transfer " + m_shown->number))
        co_return;
    request.PalletNumber = number;
    request.TransferNumber = fullTransferNumber();
    request.BRemove = remove;
    request.SzValues = "";
    auto booked = co_await PreloadPalletToTransfer_Service(request);
    const bool hasWarning = booked && !booked->ErrorMessage.isEmpty();
    const auto goesOn
        = hasWarning ? co_await Dialogs::instance().choose(booked->ErrorMessage, "Preloading Pallet") : std::nullopt;
    if (goesOn == true) {
        request.BOverride = true;
        booked = co_await PreloadPalletToTransfer_Service(request);
    }
    if (!booked)
        co_return;

    const QStringList values = booked->SzValues.split('|');
    if (remove) {
        co_await Dialogs::instance().showMessage(
            "Pallet Number: " + number + " has been removed", "PreloadPallet", "OK");
        m_ScannedPalletList.removeIf(isRowOf(number));
    } else if (hasWarning && !request.BOverride && values.size() <= WarningValue) {
        // A server that warns without describing the pallet may be waiting for the override.
        RaiseOnError("Pallet " + number + " has not been added to the list.");
        co_return;
    } else {
        // The server may know the pallet by another number than the one that was scanned.
        const PalletTransfer_ScannedPallets row = preloadedRow(values, number);
        if (m_ScannedPalletList.indexIf(isRowOf(row.PalletNumber)) < 0)
            m_ScannedPalletList.append(row);
        if (hasWarning && !request.BOverride) // it was booked before the question
            co_await PreloadPalletToTransfer(true, row.PalletNumber);
    }
    setPalletNumber("");
}

QCoro::Task<Asked<wire::PreloadPalletToTransferResponse>> PalletTransferViewModel::PreloadPalletToTransfer_Service(
    wire::PreloadPalletToTransferRequest request)
{
    const auto booked = co_await askOrLook(
        PalletTransferClient().PreloadPalletToTransferAsync(request),
        {.busy = "Preloading pallet Data, please wait...", .title = "Validation", .tells = Asking::RefusalOnly},
        [=, this] { return preloadedByNow(request); },
        Judge::byResult(&wire::PreloadPalletToTransferResponse::PreloadPalletToTransferResult));
    if (booked.error)
        RaiseOnError(booked.error, false);
    co_return booked;
}

QCoro::Task<std::optional<wire::PreloadPalletToTransferResponse>> PalletTransferViewModel::preloadedByNow(
    wire::PreloadPalletToTransferRequest request) const
{
    const QList<wire::PalletTransfer_Pallet> pallets = (co_await transferByNow(request.TransferNumber)).Palletdata;
    const auto pallet = std::ranges::find(pallets, request.PalletNumber, &wire::PalletTransfer_Pallet::PalletNumber);
    const bool isOnLoad = pallet != pallets.end();
    if (isOnLoad == request.BRemove)
        co_return std::nullopt;
    wire::PreloadPalletToTransferResponse answer{.PreloadPalletToTransferResult = true};
    if (isOnLoad) {
        answer.SzValues = preloadValuesOf(*pallet);
        if (!pallet->Warning.isEmpty() && !request.BOverride)
            answer.ErrorMessage = pallet->Warning + " Do you wish to continue?";
    }
    co_return answer;
}
