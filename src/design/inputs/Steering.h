#pragma once

#include <QObject>
#include <QtQml/qqmlregistration.h>

/// Whether the operator finds their way by keys: from Tab or an arrow on, until they tap, type or scan. Only then do
/// controls show where the focus is, and only then does Return choose from a list, as a scan ends with Return too.
class Steering : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool byKeys READ byKeys NOTIFY byKeysChanged)

public:
    explicit Steering(QObject *parent = nullptr);

    bool byKeys() const { return m_byKeys; }

Q_SIGNALS:
    void byKeysChanged();

protected:
    bool eventFilter(QObject *receiver, QEvent *event) override;

private:
    void noteKey(int key);
    void setByKeys(bool byKeys);

    bool m_byKeys = false;
};
