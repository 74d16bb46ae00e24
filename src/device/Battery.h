#pragma once

#include <QObject>
#include <QTimer>
#include <QtQml/qqmlregistration.h>

#include <functional>
#include <optional>

class QJSEngine;
class QQmlEngine;

/// How full the battery is. It is looked at only while somebody listens.
class Battery : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(double ChargeLevel READ ChargeLevel NOTIFY BatteryInfoChanged)

public:
    /// The charge as a fraction of a full one; nothing on a device without battery.
    using Gauge = std::function<std::optional<double>()>;

    static Battery &instance();
    static Battery *create(QQmlEngine *, QJSEngine *);
    explicit Battery(Gauge gauge, std::chrono::milliseconds interval = std::chrono::seconds(30));

    /// From 0 to 1; a device without battery is always full.
    double ChargeLevel() const;

Q_SIGNALS:
    void BatteryInfoChanged(double chargeLevel);

protected:
    void connectNotify(const QMetaMethod &signal) override;

private:
    void look();

    Gauge m_gauge;
    QTimer m_timer{this};
    double m_shown = 0;
};
