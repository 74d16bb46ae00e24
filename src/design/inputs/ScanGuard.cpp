#include "design/inputs/ScanGuard.h"

#include "core/pages/Messages.h"
#include "device/Scanner.h"
#include "settings/Settings.h"

namespace
{
struct GuardMessages {
    const char *pause = nullptr;
    const char *resume = nullptr;
};

GuardMessages messagesOf(ScanGuard::Kind kind)
{
    switch (kind) {
    case ScanGuard::SettingAndHandler:
        return {"RemoveScanHandler", "AddScanHandler"};
    case ScanGuard::WedgeAddHandler:
        return {"DeactivateScanning", "AddScanHandler"};
    case ScanGuard::WedgeOrUsb:
    case ScanGuard::Wedge:
    case ScanGuard::WedgeHandler:
        return {"DeactivateScanning", "ActivateScanning"};
    default:
        return {};
    }
}

bool concerns(ScanGuard::Kind kind, int scanner)
{
    switch (kind) {
    case ScanGuard::None:
        return false;
    case ScanGuard::WedgeOrUsb:
        return scanner == Scanner::Wedge || scanner == Scanner::USBScanner;
    case ScanGuard::Wedge:
    case ScanGuard::WedgeAddHandler:
    case ScanGuard::WedgeHandler:
        return scanner == Scanner::Wedge;
    default:
        return true;
    }
}
}

void ScanGuard::setActive(bool active)
{
    if (active == m_active)
        return;
    m_active = active;
    if (active)
        m_pausedKind = concerns(m_kind, Settings::ScannerType()) ? m_kind : None;
    switchScanning(!active);
}

void ScanGuard::switchScanning(bool on) const
{
    if (m_pausedKind == None)
        return;
    if (m_pausedKind == NeededSetting)
        Settings::setIsNeededScanning(on);
    else if (m_pausedKind != WedgeHandler)
        Settings::setIsScanningOn(on);
    if (const GuardMessages messages = messagesOf(m_pausedKind); messages.pause)
        Messages::send(QLatin1String(on ? messages.resume : messages.pause), m_page);
}
