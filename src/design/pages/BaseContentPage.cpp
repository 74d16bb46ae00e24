#include "design/pages/BaseContentPage.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "design/pages/ErrorPage.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"

#include <QScopeGuard>

BaseContentPage::BaseContentPage(std::shared_ptr<BaseViewModel> viewModel)
    : m_baseViewModel(std::move(viewModel))
{
    connect(m_baseViewModel.get(), &BaseViewModel::OnError, this,
        [](const std::exception_ptr &error) { Navigator::instance().show(std::make_shared<ErrorPage>(error)); });
}

void BaseContentPage::listen(bool isListening)
{
    ScanControl &scans = ScanControl::instance();
    scans.remove(this);
    scans.disconnect(this);
    if (!isListening)
        return;
    scans.add(this, [this](const QString &text) { return OnScan(text); });
    connect(&scans, &ScanControl::missed, this, [this](const QString &label) { m_baseViewModel->MissScan(label); });
}

void BaseContentPage::appearing()
{
    listen(true);
    const bool isFlipped = orientation() == Orientation::Landscape && Settings::LandscapeRotationType() != 0;
    if (orientation() != Orientation::Any)
        m_orientation = Orientation::instance().lock(isFlipped ? Orientation::LandscapeFlipped : orientation());
}

void BaseContentPage::disappearing()
{
    const Page *top = Navigator::instance().current();
    if (top && top->isTranslucent())
        return;
    m_orientation.reset();
    listen(false);
}

void BaseContentPage::closed()
{
    m_orientation.reset();
    listen(false);
}

bool BaseContentPage::backPressed()
{
    if (std::exchange(m_isClosing, true))
        return true;
    launch(shared_from_this(), [this]() -> QCoro::Task<> {
        const auto done = qScopeGuard([this] { m_isClosing = false; });
        co_await m_baseViewModel->NavigateBack(Navigator::instance().isModal(this));
    });
    return true;
}

void BaseContentPage::OnScannerTypeTapped(const QString &heldLabel)
{
    if (Settings::ScannerType() != Scanner::DeviceCamera)
        return;
    if (const std::shared_ptr<Page> camera = PageEntry::make("CameraBarcodeScanControl", {{"heldLabel", heldLabel}}))
        Navigator::instance().pushModal(camera);
    else
        Dialogs::instance().showError("Device is not connected", "Device");
}
