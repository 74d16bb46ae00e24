#pragma once

#include "core/pages/BaseViewModel.h"
#include "core/pages/Page.h"
#include "device/Orientation.h"

/// What every work page does beside its own work: it takes the scans while it is the top page, shows the errors of its
/// view model, asks the view model before it goes, and keeps the display the way it wants it.
class BaseContentPage : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    explicit BaseContentPage(std::shared_ptr<BaseViewModel> viewModel);

    BaseViewModel *viewModel() const override { return m_baseViewModel.get(); }
    void appearing() override;
    void disappearing() override;
    void closed() override;
    QCoro::Task<bool> mayClose() override { return m_baseViewModel->AskToLeave(); }
    void tellLostWork() override { m_baseViewModel->TellLostWork(); }
    bool backPressed() override;

    /// The scanner's icon was tapped: opens the camera where that is the scanner. A page that does so by itself names
    /// the label before, which may still be held.
    Q_INVOKABLE void OnScannerTypeTapped(const QString &heldLabel = {});

protected:
    /// A scan while this page is the top one, or lies under a dialog. False when it has no use for such a label.
    virtual bool OnScan(const QString &) { return false; }
    /// How the display is held while the page shows. Landscape is turned the way that the operator's setting has it.
    virtual Orientation::Way orientation() const { return Orientation::Any; }

private:
    void listen(bool isListening);

    std::shared_ptr<BaseViewModel> m_baseViewModel;
    Orientation::Lock m_orientation;
    bool m_isClosing = false;
};
