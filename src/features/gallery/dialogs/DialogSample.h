#pragma once

#include "core/pages/BaseDialog.h"
#include "features/gallery/dialogs/DialogSampleViewModel.h"

/// Shows what a dialog can hold: a long text, a drop-down and an entry.
class DialogSample : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(DialogSampleViewModel *viewModel READ getViewModel CONSTANT)

public:
    DialogSample();

    DialogSampleViewModel *getViewModel() const { return m_viewModel.get(); }
    /// Absent when none was chosen.
    QString getSelectedSport() const;

private:
    std::shared_ptr<DialogSampleViewModel> m_viewModel = std::make_shared<DialogSampleViewModel>();
};
