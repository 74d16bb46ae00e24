#pragma once

#include "core/records/Record.h"

#include <QObject>
#include <QVariant>

/// A value of a record that stands on a colour of its own, such as "Pass" on green.
struct Indicator {
    RECORD(Indicator)
    FIELD(QString, Value)
    FIELD(QString, BackgroundHexColor)
};

/// A record whose members are made up as it is built. Unlike those of a QVariantMap they stay in that order.
class PropertyBag
{
    Q_GADGET
    QML_ANONYMOUS

public:
    PropertyBag() = default;
    PropertyBag(std::initializer_list<std::pair<QString, QVariant>> members)
    {
        for (const auto &[name, value] : members)
            set(name, value);
    }

    /// A member that it has keeps its place.
    void set(const QString &name, const QVariant &value)
    {
        if (!m_values.contains(name))
            m_names << name;
        m_values[name] = value;
    }
    const QStringList &names() const { return m_names; }
    QVariant value(const QString &name) const { return m_values.value(name); }

private:
    QStringList m_names;
    QVariantHash m_values;
};

/// One field of a record as a table card shows it.
struct JexTableCardDisplayModel {
    RECORD(JexTableCardDisplayModel)
    FIELD(QString, Heading)
    FIELD(QString, Value)
    FIELD(QString, BackgroundHexColor)
    FIELD(bool, IsTitle)
};

/// Turns any record, object, map or PropertyBag into fields to read.
class RecordFields : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// In the order of the record, or of `items`: [{ Name, Caption }, …] chooses fields, orders and names them. The key
    /// is never shown.
    Q_INVOKABLE static QList<JexTableCardDisplayModel> read(
        const QVariant &record, const QString &titleField, const QString &keyField, const QVariantList &items = {});
    /// The text of the field that identifies the record; empty without one.
    Q_INVOKABLE static QString key(const QVariant &record, const QString &keyField);
};
