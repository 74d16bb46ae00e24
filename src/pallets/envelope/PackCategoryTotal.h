#pragma once

#include "core/properties/Property.h"
#include "masterdata/tables/MasterdataCustomerPalletBase.h"

#include <QVariant>

/// How many pallets of one pack category an envelope takes, and on which bases the customer wants them.
class PackCategoryTotal : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, PackCategory)
    Q_PROPERTY(int Total READ getTotal WRITE setTotal NOTIFY changedTotal)
    PROPERTY(QString, CustomerPalletBaseCode)
    /// A MasterdataCustomerPalletBase, or nothing.
    Q_PROPERTY(QVariant SelectedCustomerPalletBase READ getSelectedCustomerPalletBase WRITE
            setSelectedCustomerPalletBase NOTIFY changedSelectedCustomerPalletBase)
    PROPERTY(QList<MasterdataCustomerPalletBase>, CustomerPalletBaseOptions)
    PROPERTY(bool, CustomerPalletBaseColumnVisible)

public:
    int getTotal() const { return m_total; }
    /// Stays between 0 and 99.
    void setTotal(int total)
    {
        if (total == m_total)
            return;
        m_total = qBound(0, total, 99);
        Q_EMIT changedTotal();
    }

    QVariant getSelectedCustomerPalletBase() const { return m_base; }
    /// Takes its code over; without one the last code stays.
    void setSelectedCustomerPalletBase(const QVariant &base)
    {
        if (base == m_base)
            return;
        m_base = base;
        Q_EMIT changedSelectedCustomerPalletBase();
        if (base.isValid())
            setCustomerPalletBaseCode(base.value<MasterdataCustomerPalletBase>().Code);
    }

Q_SIGNALS:
    void changedTotal();
    void changedSelectedCustomerPalletBase();

private:
    int m_total = 0;
    QVariant m_base;
};
