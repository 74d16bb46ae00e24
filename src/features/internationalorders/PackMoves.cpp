#include "features/internationalorders/OrderAllocateAndDispatchViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "features/internationalorders/KestrovaRequests.h"
#include "pallets/ScannedCode.h"
#include "server/DataParts.h"
#include "settings/Settings.h"

using namespace kestrova;

namespace
{
const QString NoArticle = "Please select an Article.";
const QString UnknownMove
    = "It is not known whether the packs were moved. Please scan the source pallet again and check its lines.";
const QString UnknownPallet
    = "It is not known whether the packs were moved. Please look pallet %1 up in Pallet Enquiry. If packs are missing "
      "there, they are on a new pallet: look one of them up, and scan that pallet here as the destination.";
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::GetArticleNumbers()
{
    if (m_hasChoices)
        co_return;
    requireNetwork();
    const auto articles = co_await fetchList<KestrovaOrderLine>(InternationalClient().GetKestrovaArticlesAsync(),
        {.busy = waitingFor("Fetching Article Numbers..."), .title = "GetArticleNumbers"});
    if (!articles)
        co_return;
    m_OrderLines.replaceRange(*articles);
    m_hasChoices = true;
}

// The two pallets

QCoro::Task<> OrderAllocateAndDispatchViewModel::PackMoveUnitScannedAsync(QString itemScan)
{
    co_await GetArticleNumbers();
    const bool isDestination = m_DestinationScanned.isEmpty();
    if (!isDestination || co_await AskToStayWith("pallet " + itemScan + " as the destination"))
        co_await PalletScannedEntered(itemScan, isDestination);
}

void OrderAllocateAndDispatchViewModel::DestinationEntered(const QString &text)
{
    const QString number = palletNumberIn(text);
    if (!number.isEmpty() && number != m_DestinationScanned)
        enqueue([=, this] { return PalletScannedEntered(number, true); },
            {.title = "PalletScannedEntered", .opens = number});
}

void OrderAllocateAndDispatchViewModel::SourceEntered(const QString &text)
{
    const QString number = palletNumberIn(text);
    enqueue(
        [=, this] { return PalletScannedEntered(number, false); }, {.title = "PalletScannedEntered", .opens = number});
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::PalletScannedEntered(QString itemNumber, bool isDestination)
{
    if (!isDestination && itemNumber == m_DestinationScanned)
        throw CustomException("Source and Destination Pallet cannot be the same", "Validation Failed");
    requireNetwork();
    if (!co_await AskToGoOnWith("pallet " + itemNumber))
        co_return;
    const auto forgetSource = [this] { m_source.end(); };
    const auto answer = co_await ask(InternationalClient().GetKestrovaPalletAsync(itemNumber),
        {.busy = waitingFor("Fetching Pallet Data..."), .title = "PalletScannedEntered", .beforeAlert = forgetSource});
    if (!answer || answer->Data.isNull())
        co_return;
    m_source.end(); // also when this one can't be read
    const auto pallet = answer->Data.as<wire::KestrovaPallet>();
    if (isDestination)
        showDestination(
            pallet.PalletId, itemNumber, QString("%1 of %2").arg(pallet.PackQty).arg(pallet.PacksPerPallet));
    else
        showSource(itemNumber, pallet);
}

void OrderAllocateAndDispatchViewModel::CreateNewPallet()
{
    const auto create = [this]() -> QCoro::Task<> {
        co_await GetArticleNumbers();
        if (!m_SelectedOrderLine)
            throw CustomException(NoArticle);
        showDestination(0, "NEW", "0 of 0");
    };
    runAlone(create, {.title = "CreateNewPallet"});
}

void OrderAllocateAndDispatchViewModel::showDestination(int palletId, const QString &number, const QString &fill)
{
    setDestinationPalletId(palletId);
    setDestinationScanned(number);
    setXofY(fill);
    setIsSourceEnabled(!number.isEmpty());
}

void OrderAllocateAndDispatchViewModel::showSource(const QString &number, const wire::KestrovaPallet &pallet)
{
    QList<KestrovaPalletLine> lines;
    for (const wire::PalletLine &line : pallet.PalletLines)
        lines << KestrovaPalletLine{.OrderLineId = QUuid::createUuid(),
            .PackRun = line.packrunDescription + line.packrunBatchCode,
            .CurrentPackQty = line.PackQty,
            .PalletLineId = line.PalletLineId};
    setSourceScanned(number);
    m_PalletLines.replaceRange(lines);
    setIsDestinationEnabled(false);
}

void OrderAllocateAndDispatchViewModel::ClearScreenForNewDestination()
{
    giveUp([this]() -> QCoro::Task<> {
        m_work.end();
        co_return;
    });
}

// Quantities

void OrderAllocateAndDispatchViewModel::AddPalletLineQty()
{
    const auto add = [this]() -> QCoro::Task<> {
        const int row = m_SelectedPalletLine ? m_PalletLines.indexOf(*m_SelectedPalletLine) : -1;
        if (row < 0)
            throw CustomException("Please select a line to add to.");
        if (m_PacksToAdd <= 0)
            throw CustomException("Please enter a quantity to add.");
        m_PalletLines.change(row, [this](KestrovaPalletLine &line) { line.RequestedPackQty = m_PacksToAdd; });
        setSelectedPalletLine(m_PalletLines[row]);
        setPacksToAdd(0);
        co_return;
    };
    runAlone(add, {.title = "AddPalletLineQty"});
}

void OrderAllocateAndDispatchViewModel::DeletePalletLine(const KestrovaPalletLine &line)
{
    if (m_SelectedPalletLine == line)
        setSelectedPalletLine({});
    m_PalletLines.remove(line);
}

// The move

void OrderAllocateAndDispatchViewModel::SavePackMoveTransaction()
{
    const auto save = [this]() -> QCoro::Task<> {
        if (m_PacksToAdd > 0)
            throw CustomException(
                QString("The quantity %1 isn't added to a line yet. Please add it, or empty \"Packs To Add\".")
                    .arg(m_PacksToAdd),
                "SavePackMoveTransaction");
        if (m_PalletLines.indexIf([](const KestrovaPalletLine &line) { return line.RequestedPackQty > 0; }) < 0)
            throw CustomException("Please add at least 1 Pack to at least 1 Pallet Line.", "SavePackMoveTransaction");
        if (!m_SelectedOrderLine) {
            setIsDestinationEnabled(true); // where the article is chosen
            throw CustomException(NoArticle);
        }
        co_await SendPackMoveTransactionToTarsel();
    };
    runAlone(save, {.title = "SendPackMoveTransactionToTarsel"});
}

QCoro::Task<> OrderAllocateAndDispatchViewModel::SendPackMoveTransactionToTarsel()
{
    requireNetwork();
    if (!co_await AskToStayWith("pallet " + m_SourceScanned))
        co_return;
    QList<wire::KestrovaPalletLineDetails> lines;
    for (const KestrovaPalletLine &line : m_PalletLines)
        lines << wire::KestrovaPalletLineDetails{line.PalletLineId, line.RequestedPackQty};
    const wire::MoveKestrovaPacksDataRequest request{
        m_DestinationPalletId, m_SelectedOrderLine->ProductId, lines, Settings::CurrentUser().Id};
    const bool isOntoNewPallet = m_DestinationPalletId == 0;
    const QString unknown = isOntoNewPallet ? UnknownPallet.arg(m_SourceScanned) : UnknownMove;
    const auto answer = co_await ask(InternationalClient().MoveKestrovaPacksAsync(request),
        {.busy = waitingFor("Sending Pack Move data to Tarsel..."),
            .title = "SendPackMoveTransactionToTarsel",
            .doubtText = '\n' + unknown});
    if (!answer && !answer.isInDoubt())
        co_return;

    // Also when it only may have been booked: the server would take the same quantities a second time.
    m_source.end();
    const auto destination = answer ? DataParts::of(answer->Data, 3) : std::nullopt;
    if (!destination && isOntoNewPallet)
        m_destination.end(); // the next move would make another one
    else if (!destination)
        setXofY(""); // the packs may be on it
    if (!answer)
        co_return;
    if (!destination)
        throw CustomException(unknown);
    showDestination(destination->id, destination->parts[1], destination->parts[2]);
    co_await Dialogs::instance().showMessage("Packs moved successfully.", "Transaction Successful", "OK");
}
