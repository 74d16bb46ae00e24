/*
 * Ties the Print button to the view model, so that it is enabled only while a document is chosen.
 */
#include "pallets/printing/PalletLabelPrinting.h"

PalletLabelPrinting::PalletLabelPrinting(std::shared_ptr<PalletPrintingViewModel> viewModel)
    : m_viewModel(std::move(viewModel))
{
    setTitle(m_viewModel->getTitle());
    setPrimaryButtonText("Print");
    setSecondaryButtonText("Cancel");
    const auto allowPrint = [this] { setPrimaryButtonEnabled(m_viewModel->isAnyChosen()); };
    // Called once directly, because choices made before this dialog existed have already sent
    // their signals.
    allowPrint();
    connect(m_viewModel.get(), &PalletPrintingViewModel::changedIsAnyChosen, this, allowPrint);
}
