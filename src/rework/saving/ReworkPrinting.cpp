#include "rework/saving/ReworkPrinting.h"

#include "pallets/printing/PalletPrintingViewModel.h"
#include "settings/Settings.h"

namespace
{
struct FullPalletDocuments {
    bool isSelective;
    bool palletCard;
    bool growerSummary;
    bool cornerBoard;
    bool baseLabel = false;
};

FullPalletDocuments documentsOf(ReworkPrinting::Work work)
{
    switch (work) {
    case ReworkPrinting::Repack:
        return {Settings::RepackSelectivePrintOnFullDestination(),
            Settings::RepackAutoPrintOnFullDestinationPalletCard(),
            Settings::RepackAutoPrintOnFullDestinationGrowerSummary(),
            Settings::RepackAutoPrintOnFullDestinationCornerBoard()};
    case ReworkPrinting::HiDeCube:
        return {Settings::HiDeCubeSelectivePrintOnFullDestination(),
            Settings::HiDeCubeAutoPrintOnFullDestinationPalletCard(),
            Settings::HiDeCubeAutoPrintOnFullDestinationGrowerSummary(),
            Settings::HiDeCubeAutoPrintOnFullDestinationCornerBoard()};
    case ReworkPrinting::Consolidation:
        return {Settings::PalletConsolidationSelectivePrintOnFullDestination(),
            Settings::PalletConsolidationAutoPrintOnFullDestinationPalletCard(),
            Settings::PalletConsolidationAutoPrintOnFullDestinationGrowerSummary(),
            Settings::PalletConsolidationAutoPrintOnFullDestinationCornerBoard(),
            Settings::PalletConsolidationAutoPrintOnFullPalletBaseLabel()};
    case ReworkPrinting::ChangePackType:
        return {Settings::ChangePackTypeSelectivePrintOnFullDestination(),
            Settings::ChangePackTypeAutoPrintOnFullDestinationPalletCard(),
            Settings::ChangePackTypeAutoPrintOnFullDestinationGrowerSummary(),
            Settings::ChangePackTypeAutoPrintOnFullDestinationCornerBoard(),
            Settings::ChangePackTypeAutoPrintOnFullPalletBaseLabel()};
    case ReworkPrinting::PackTransfer:
        return {Settings::PackTransfers_SelectivePrintOnFullDestination(),
            Settings::PackTransfers_AutoPrintOnFullDestinationPalletCard(),
            Settings::PackTransfers_AutoPrintOnFullDestinationGrowerSummary(),
            Settings::PackTransfers_AutoPrintOnFullDestinationCornerBoard()};
    }
    Q_UNREACHABLE();
}

int baseLabelsOf(ReworkPrinting::Work work)
{
    if (work == ReworkPrinting::Repack && Settings::AutoPrintBaseLabelOnNewDestination())
        return 2;
    return work == ReworkPrinting::PackTransfer && Settings::PackTransfer_AutoPrintBaseLabelOnNewDestination() ? 1 : 0;
}
}

QCoro::Task<> ReworkPrinting::PrintPalletLabelsWhenFull(Work work, QString palletNumber, int printerGroupId)
{
    const FullPalletDocuments documents = documentsOf(work);
    return PalletPrintingViewModel::PrintPalletLabels(palletNumber,
        {.palletCard = documents.palletCard,
            .growerSummary = documents.growerSummary,
            .cornerBoard = documents.cornerBoard,
            .baseLabel = documents.baseLabel,
            .printerGroupId = printerGroupId,
            .isAcknowledged = work != PackTransfer},
        documents.isSelective);
}

QCoro::Task<> ReworkPrinting::PrintPalletBaseLabelsWhenNew(Work work, QString palletNumber)
{
    const auto printing = std::make_shared<PalletPrintingViewModel>(palletNumber, false, 0);
    printing->setIsPrintBaseLabel(true);
    for (int labels = baseLabelsOf(work); labels > 0; --labels)
        co_await printing->PrinsLabelsAsync();
}
