#include "pallets/printing/PalletLabelPrinting.h"

#include "core/pages/PageEntry.h"

static const PageEntry palletLabelPrintingEntry("PalletLabelPrinting", [](const QVariantMap &) {
    return std::make_shared<PalletLabelPrinting>(std::make_shared<PalletPrintingViewModel>("10000001", true, 0));
});

PalletLabelPrinting::PalletLabelPrinting(std::shared_ptr<PalletPrintingViewModel> viewModel)
    : m_viewModel(std::move(viewModel))
{
    setTitle(m_viewModel->getTitle());
    setPrimaryButtonText("Print");
    setSecondaryButtonText("Cancel");
}
