#include "features/connect/WebAPIUrl.h"

#include "core/async/Async.h"
#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "device/DeviceInfo.h"
#include "device/ScanControl.h"
#include "settings/Settings.h"

static const PageEntry webApiUrlEntry("WebAPIUrl", [](const QVariantMap &) { return std::make_shared<WebAPIUrl>(); });

void WebAPIUrl::appearing()
{
    ScanControl::instance().Clear();
    ScanControl::instance().add(this, &WebAPIUrl::Barcode_OnScan);
    if (DeviceInfo::current().isPhone())
        m_orientation = Orientation::instance().lock(Orientation::Portrait);
}

void WebAPIUrl::disappearing()
{
    m_orientation.reset();
}

void WebAPIUrl::closed()
{
    ScanControl::instance().remove(this);
}

bool WebAPIUrl::backPressed()
{
    const bool hasSystem = !Settings::OnSiteAPIUrl().isEmpty();
    if (hasSystem && m_viewModel->getIsNotBusy())
        launch(shared_from_this(), []() -> QCoro::Task<> { co_await Navigator::instance().openRoot("LoginPage"); });
    return hasSystem;
}

void WebAPIUrl::TxtAPIAddress_Completed()
{
    if (m_viewModel->getAPIAddress().isEmpty())
        m_barCode.clear();
}

bool WebAPIUrl::Barcode_OnScan(const QString &text)
{
    // A scanner's letters come as capitals, and a server may tell its paths apart by them.
    const QString part = text == text.toUpper() ? text.toLower() : text;
    if (part.startsWith("http", Qt::CaseInsensitive))
        m_barCode = part; // also for the second time: a misread label may have been added to it
    else if (!m_barCode.contains(part))
        m_barCode += part;
    m_viewModel->setAPIAddress(m_barCode);
    return true;
}
