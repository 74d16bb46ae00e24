#include "design/scanning/CameraBarcodeScanControl.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "device/Notices.h"
#include "device/ScanControl.h"

#include <utility>

static const PageEntry cameraPageEntry("CameraBarcodeScanControl", [](const QVariantMap &arguments) {
    return std::make_shared<CameraBarcodeScanControl>(arguments["heldLabel"].toString());
});

CameraBarcodeScanControl::CameraBarcodeScanControl(const QString &heldLabel)
    : CameraBarcodeScanControl("Scan barcode", {}, [](const QString &text) {
        if (!ScanControl::instance().BarCode(text))
            Utils::TellMissedScan(text);
    })
{
    m_heldLabel = heldLabel;
}

CameraBarcodeScanControl::CameraBarcodeScanControl(
    QString title, QString hint, std::function<void(const QString &)> scanned)
    : m_title(std::move(title))
    , m_hint(std::move(hint))
    , m_scanned(std::move(scanned))
{
}

void CameraBarcodeScanControl::Handle_OnScanResult(const QString &text)
{
    const auto scanned = std::exchange(m_scanned, {});
    if (!scanned)
        return;
    Navigator::instance().close(this); // the page below must be listening again
    scanned(text);
}

void CameraBarcodeScanControl::Cancel()
{
    Navigator::instance().close(this);
}
