#include "device/Battery.h"

#include <QDir>
#include <QFile>
#include <QJSEngine>
#include <QMetaMethod>

#include <algorithm>

namespace
{
QByteArray powerFact(const QString &supply, const char *name)
{
    QFile file(QString("/sys/class/power_supply/%1/%2").arg(supply, QLatin1StringView(name)));
    return file.open(QIODevice::ReadOnly) ? file.readAll().trimmed() : QByteArray();
}

std::optional<double> chargeOfDevice()
{
    for (const QString &supply : QDir("/sys/class/power_supply").entryList(QDir::Dirs | QDir::System)) {
        bool isNumber = false;
        const int percent = powerFact(supply, "capacity").toInt(&isNumber);
        // A mouse or headset has a battery too, and says that it powers only itself.
        if (isNumber && powerFact(supply, "type") == "Battery" && powerFact(supply, "scope") != "Device")
            return std::clamp(percent / 100.0, 0.0, 1.0);
    }
    return std::nullopt;
}
}

Battery &Battery::instance()
{
    static Battery battery(chargeOfDevice);
    return battery;
}

Battery *Battery::create(QQmlEngine *, QJSEngine *)
{
    QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
    return &instance();
}

Battery::Battery(Gauge gauge, std::chrono::milliseconds interval)
    : m_gauge(std::move(gauge))
{
    m_timer.setInterval(interval);
    connect(&m_timer, &QTimer::timeout, this, &Battery::look);
}

double Battery::ChargeLevel() const
{
    return m_gauge().value_or(1.0);
}

void Battery::connectNotify(const QMetaMethod &signal)
{
    if (signal != QMetaMethod::fromSignal(&Battery::BatteryInfoChanged) || m_timer.isActive())
        return;
    m_shown = ChargeLevel();
    m_timer.start();
}

void Battery::look()
{
    if (!isSignalConnected(QMetaMethod::fromSignal(&Battery::BatteryInfoChanged))) {
        m_timer.stop();
        return;
    }
    const double level = ChargeLevel();
    if (std::exchange(m_shown, level) != level)
        Q_EMIT BatteryInfoChanged(level);
}
