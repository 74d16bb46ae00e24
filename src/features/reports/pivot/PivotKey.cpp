#include "features/reports/pivot/PivotKey.h"

#include "design/lists/CellText.h"

PivotKey::PivotKey(const QVariant &plain)
    : m_kind(plain.metaType())
    , m_names{"Value"}
    , m_values{plain}
{
}

QString PivotKey::fieldText(const QString &name) const
{
    return cellText(m_values.value(m_names.indexOf(name)));
}

QString PivotKey::text() const
{
    QStringList texts;
    for (const QVariant &value : m_values)
        texts << cellText(value);
    return texts.join(", ");
}

size_t qHash(const PivotKey &key, size_t seed)
{
    // Only texts and whole numbers: other values may be equal although they are written differently.
    for (const QVariant &value : key.m_values)
        if (value.typeId() == QMetaType::QString || value.typeId() == QMetaType::Int)
            seed = qHashMulti(seed, value.toString());
    return seed;
}
