#include "features/gallery/menu/DesignMenuViewModel.h"

#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceInfo.h"

#include <QSysInfo>

// Stands beside the settings menu or, where the display is too narrow, alone.
static const PageEntry designMenu = workPage<DesignMenuViewModel>("DesignMenuPage");

DesignMenuViewModel::DesignMenuViewModel()
{
    const DeviceInfo &device = DeviceInfo::current();
    setTitle("Design");
    setIdiom(device.idiomName());
    setDeviceType(device.isVirtual ? "Virtual" : "Physical");
    setPlatformName(QSysInfo::prettyProductName());
    setScreenWidth(QString("%1 px").arg(device.display.width()));
    setScreenHeight(QString("%1 px").arg(device.display.height()));
}

void DesignMenuViewModel::Open(const QString &page)
{
    runAlone([page]() -> QCoro::Task<> { co_await Navigator::instance().open(page); });
}
