#include "device/DeviceInfo.h"

#include <QFile>
#include <QGuiApplication>
#include <QInputDevice>
#include <QMutex>
#include <QScreen>
#include <QSysInfo>

#include <algorithm>
#include <cmath>
#include <optional>

namespace
{
QMutex deviceGuard;
std::optional<DeviceInfo> knownDevice;

QString firmwareText(const char *name)
{
    QFile file("/sys/class/dmi/id/" + QLatin1StringView(name));
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()).trimmed() : QString();
}

QString modelOfBoard()
{
    QFile file("/proc/device-tree/model");
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()).remove(QChar(0)).trimmed() : QString();
}

bool isVirtualMachine()
{
    QFile file("/proc/cpuinfo");
    return file.open(QIODevice::ReadOnly) && file.readAll().contains(" hypervisor");
}

QStringList devicesOf(QInputDevice::DeviceTypes types)
{
    QStringList names;
    for (const QInputDevice *device : QInputDevice::devices())
        if (types.testFlag(device->type()))
            names << device->name();
    return names;
}

DeviceInfo::Idiom idiomOf(const QScreen &screen)
{
    constexpr double largestPhoneInMillimetres = 7 * 25.4;
    const QSizeF size = screen.physicalSize();
    const QStringList screens = devicesOf(QInputDevice::DeviceType::TouchScreen);
    QStringList mice = devicesOf(QInputDevice::DeviceType::Mouse | QInputDevice::DeviceType::TouchPad);
    // Without a mouse there still is "Virtual core pointer" on X11, and Qt's own "core pointer" on Wayland,
    // where a mouse is called a touch pad. Many a touch screen brings one of its own, "<its name> Mouse".
    mice.removeIf([&](const QString &mouse) {
        return mouse.contains("core ")
            || std::ranges::any_of(screens, [&](const QString &screen) { return mouse.startsWith(screen + ' '); });
    });
    // On a handheld or a tablet, as the firmware calls them, it may be no more than the dongle of a scanner.
    const bool isHeldInHands = QStringList{"11", "30"}.contains(firmwareText("chassis_type"));
    if (screens.isEmpty() || (!mice.isEmpty() && !isHeldInHands))
        return DeviceInfo::Desktop;
    return std::hypot(size.width(), size.height()) <= largestPhoneInMillimetres ? DeviceInfo::Phone
                                                                                : DeviceInfo::Tablet;
}

DeviceInfo readDevice()
{
    DeviceInfo device;
    device.model = firmwareText("product_name");
    if (device.model.isEmpty())
        device.model = modelOfBoard();
    device.name = QSysInfo::machineHostName();
    device.isVirtual = isVirtualMachine();
    if (const QScreen *screen = qGuiApp ? QGuiApplication::primaryScreen() : nullptr) {
        device.display = screen->size() * screen->devicePixelRatio();
        device.idiom = idiomOf(*screen);
    }
    return device;
}
}

const DeviceInfo &DeviceInfo::current()
{
    const QMutexLocker lock(&deviceGuard);
    if (!knownDevice)
        knownDevice = readDevice();
    return *knownDevice;
}

void DeviceInfo::setCurrent(const DeviceInfo &device)
{
    const QMutexLocker lock(&deviceGuard);
    knownDevice = device;
}

QString DeviceInfo::idiomName() const
{
    switch (idiom) {
    case Phone:
        return "Phone";
    case Tablet:
        return "Tablet";
    case Desktop:
        break;
    }
    return "Desktop";
}

bool DeviceInfo::isSupportedHandheld() const
{
    static const QStringList handhelds{"CK65", "CK67", "RD62E", "RD52", "MC93"};
    return handhelds.contains(model);
}

bool DeviceInfo::isPhone() const
{
    return (idiom == Phone && model != "RD86QE") || isSupportedHandheld();
}
