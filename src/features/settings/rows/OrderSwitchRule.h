#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// How a flow comes by its order: it takes that of the scanned pallet, or the operator must choose one, never both. A
/// pallet is only validated against an order that was chosen. The three properties name the flow's settings.
class OrderSwitchRule : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString autoPopulate MEMBER m_autoPopulate)
    Q_PROPERTY(QString force MEMBER m_force)
    Q_PROPERTY(QString validate MEMBER m_validate)

public:
    /// The server may have stored both of the first two on: all but `winner` is then stored off.
    Q_INVOKABLE void settle(const QString &winner) const;
    /// Stores what the operator has switched, and what follows from it.
    Q_INVOKABLE void turn(const QString &name, bool isOn) const;

private:
    QString m_autoPopulate, m_force, m_validate;
};
