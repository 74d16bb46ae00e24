#include "device/DeviceInfo.h"

#include <QFile>

QString deviceModel()
{
    static const QString model = [] {
        QFile file(QStringLiteral("/sys/class/dmi/id/product_name"));
        return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()).trimmed() : QString();
    }();
    return model;
}
