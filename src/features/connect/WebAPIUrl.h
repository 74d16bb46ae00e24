#pragma once

#include "core/pages/Page.h"
#include "device/Orientation.h"
#include "features/connect/ResetApiViewModel.h"

/// The first page of a device that belongs to no packhouse system yet.
class WebAPIUrl : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ResetApiViewModel *viewModel READ viewModel CONSTANT)

public:
    void appearing() override;
    void disappearing() override;
    void closed() override;
    /// A device that belongs to a system still has its sign-in page.
    bool backPressed() override;

    ResetApiViewModel *viewModel() const override { return m_viewModel.get(); }

    /// An emptied address makes the next scan begin a new one.
    Q_INVOKABLE void TxtAPIAddress_Completed();

private:
    bool Barcode_OnScan(const QString &text);

    const std::shared_ptr<ResetApiViewModel> m_viewModel = std::make_shared<ResetApiViewModel>();
    /// What was scanned so far: a long address comes in several codes.
    QString m_barCode;
    Orientation::Lock m_orientation;
};
