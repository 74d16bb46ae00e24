#include "features/packtransfer/PackTransferViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "device/DeviceState.h"
#include "server/AskOrLook.h"
#include "server/clients/ReworkClient.h"
#include "server/HttpClient.h"
#include "settings/Settings.h"

#include <QScopeGuard>

void PackTransferViewModel::OnAddLabelsToPrint(const QString &step)
{
    enqueue( // each tap counts, however fast
        [this, step]() -> QCoro::Task<> {
            int labels = 0;
            const auto show = qScopeGuard([&] { setLabelQtyToPrint(labels); });
            CheckIfOkToSetLabelsToPrint();
            labels = labelsAfter(step.trimmed());
            co_return;
        },
        {.title = "Error Label Print"});
}

void PackTransferViewModel::OnPrintLabels()
{
    runAlone([this] { return OnPrintLabelsAsync(); });
}

void PackTransferViewModel::CheckIfOkToSetLabelsToPrint() const
{
    const QString title = "Invalid data";
    if (!m_source.isOpen())
        throw CustomException("Please specify a valid Source Pallet.", title);
    if (!m_destination)
        throw CustomException("Please specify a valid Destination Pallet.", title);
    if (!m_materials.getSelectedValidMaterial())
        throw CustomException("Please select a valid Destination Material.", title);
    if (!m_SelectedSourceGrowerLine)
        throw CustomException("Please select a valid Source Pallet Line to transfer packs from.", title);

    // The title bar may have been changed since the pallets were read.
    if (*m_sourceGroupId != m_header.groupId())
        throw CustomException(
            "The source pallet was scanned for another Material Group.\nPlease choose that one again.",
            "Invalid Material Group.");
    checkSiteOfDestination(m_destination->header);
}

void PackTransferViewModel::CheckIfOkToPrint() const
{
    if (!DeviceState::instance().isNetworkAvaiable())
        throw CustomException("\nIn order to print EAN labels you need a live network connection.\nPlease move your "
                              "device in WiFi range, then try again.",
            "No network connection");
    CheckIfOkToSetLabelsToPrint();
    if (m_LabelQtyToPrint <= 0)
        throw CustomException("Please enter a valid number of labels to print", "Invalid Label Qty");
    requireFinishedSave();
}

int PackTransferViewModel::labelsAfter(const QString &step) const
{
    const int pack = m_materials.getSelectedValidMaterial()->FruitPerPack;
    if (pack <= 0)
        return 0;
    if (step == "1" || step == "5" || step == "10")
        return int(std::clamp<qint64>(qint64(m_LabelQtyToPrint) + step.toInt(), 0, INT_MAX));

    const int printed = m_DestinationPalletHeader_PrintedLabels;
    const int room = (m_destination->header.MaxPacksPerPallet - m_DestinationPalletPacksOnPallet - printed) * pack
        - m_DestinationPalletPartPackFruit;
    const int fruit = m_source.fruitOfChosenLine() - printed * pack;
    return std::max(0, std::min(room, fruit)) / pack;
}

QCoro::Task<> PackTransferViewModel::OnPrintLabelsAsync()
{
    CheckIfOkToPrint();
    if (!co_await stillSuitsMarket()) // what is printed could never be saved
        co_return;
    const auto reset = qScopeGuard([this] { setLabelQtyToPrint(0); });
    if (!m_SelectedPrinterGroup)
        throw CustomException(
            "Please select a printer group in the main screen before continue.", "Invalid Printer Group");

    const QList<PalletPacksModel> packs = co_await createPacks();
    if (!co_await printLabelsOf(packs))
        throw CustomException("EAN labels printed failed", "Error");

    *m_UnpalletisedPacks += packs;
    showFigures();
    setIsOptionsEnabled(false);
    setIsDestinationPalletEnabled(false);
    setIsClearPacksEnabled(true);
    setIsRemoveEnabled(false);
    co_await Dialogs::instance().showMessage(
        QString("%1 EAN label%2 printed successfully").arg(packs.size()).arg(packs.size() == 1 ? "" : "s"), "Success",
        "OK");
}

QCoro::Task<QList<PalletPacksModel>> PackTransferViewModel::createPacks() const
{
    const PackTransferSource::Line line = *m_SelectedSourceGrowerLine;
    const wire::CreateUnpalletisedPacksResponse answer
        = co_await ReworkClient().CreateUnpalletisedPacksAsync({.CoolstoreIntegrationId = m_header.groupId(),
            .PackrunDescription = line.PackrunNoBatch,
            .PackrunBatchCode = line.Batch,
            .CoolstoreCode = m_header.siteCode(),
            .Quantity = m_LabelQtyToPrint});
    if (!answer.Result || answer.Content.isEmpty())
        throw Exception("No EAN labels were printed\n\n" + answer.ErrorMessage);

    QList<PalletPacksModel> packs;
    for (const wire::UnpalletisedPack &pack : answer.Content)
        packs.append({.PalletNumber = "Unpalletised",
            .PackNumber = pack.PackNumber,
            .Sequence = pack.SequenceNumber.toInt(),
            .Packrun = line.Packrun,
            .GrowerLineId = line.GrowerLineId,
            .FruitCount = m_materials.getSelectedValidMaterial()->FruitPerPack});
    co_return packs;
}

QCoro::Task<bool> PackTransferViewModel::printLabelsOf(QList<PalletPacksModel> packs) const
{
    if (m_IsOrvanesUser && Settings::TZ_PackTransfers_DontPrintLabels())
        co_return true;
    QList<QString> numbers;
    for (const PalletPacksModel &pack : std::as_const(packs))
        numbers << pack.PackNumber;
    const MaterialRow material = *m_materials.getSelectedValidMaterial();
    const wire::PrintUnpalletisedEanLabelsRequest request{.CoolstoreIntegrationId = m_header.groupId(),
        .PackNumbers = numbers,
        .PackrunDescription = m_SelectedSourceGrowerLine->PackrunNoBatch,
        .PackrunBatchCode = m_SelectedSourceGrowerLine->Batch,
        .MaterialNumber = material.Material,
        .PackTypeCode = material.PackType,
        .CoolstoreCode = m_header.siteCode(),
        .PrinterGroupId = m_SelectedPrinterGroup->PrinterGroupId};
    try {
        const wire::WsResponseModel answer = co_await ReworkClient().PrintUnpalletisedEanLabelsAsync(request);
        co_return bool(answer.Result);
    } catch (const NetworkException &failure) {
        if (deliveryOf(std::current_exception()) == Delivery::NeverSent)
            throw;
        throw CustomException(failure.message() + "\n\nLabels that were printed all the same can't be used.", "Error");
    }
}
