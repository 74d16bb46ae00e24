#pragma once

#include "core/pages/BaseDialog.h"
#include "pallets/printing/PalletPrintingViewModel.h"

/// Lets the operator choose which documents of a pallet are printed. It prints nothing itself.
class PalletLabelPrinting : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(PalletPrintingViewModel *viewModel READ viewModel CONSTANT)

public:
    explicit PalletLabelPrinting(std::shared_ptr<PalletPrintingViewModel> viewModel);
    PalletPrintingViewModel *viewModel() const override { return m_viewModel.get(); }

private:
    const std::shared_ptr<PalletPrintingViewModel> m_viewModel;
};
