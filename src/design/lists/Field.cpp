#include "design/lists/Field.h"

#include <QJSValue>
#include <QMetaMethod>

Field::Field(const QString &path)
    : m_path(path)
{
    for (const QString &name : path.split('.', Qt::SkipEmptyParts))
        m_steps.append(Step{name.toUtf8(), nullptr, {}});
}

const QMetaProperty &Field::Step::in(const QMetaObject *type) const
{
    if (owner != type) {
        owner = type;
        property = type->property(type->indexOfProperty(name.constData()));
    }
    return property;
}

QVariant Field::readStep(const Step &step, const QVariant &row)
{
    if (const QObject *object = objectOf(row)) {
        const QMetaProperty &property = step.in(object->metaObject());
        return property.isValid() ? property.read(object) : object->property(step.name.constData());
    }
    const QMetaType type = row.metaType();
    if (type == QMetaType::fromType<QJSValue>())
        return row.value<QJSValue>().property(QString::fromUtf8(step.name)).toVariant();
    if (type == QMetaType::fromType<QVariantMap>())
        return static_cast<const QVariantMap *>(row.constData())->value(QString::fromUtf8(step.name));
    if (type.flags().testFlag(QMetaType::IsGadget))
        return step.in(type.metaObject()).readOnGadget(row.constData());
    return {};
}

QVariant Field::read(const QVariant &row) const
{
    QVariant value = row;
    for (const Step &step : m_steps)
        value = readStep(step, value);
    return value;
}

bool Field::isMissingIn(const QVariant &row) const
{
    QVariant value = row;
    for (const Step &step : m_steps) {
        const QObject *object = objectOf(value);
        const bool isRecord = value.metaType().flags().testFlag(QMetaType::IsGadget);
        const QMetaObject *type = object ? object->metaObject() : isRecord ? value.metaType().metaObject() : nullptr;
        value = readStep(step, value);
        if (type && !step.in(type).isValid() && !value.isValid())
            return true;
    }
    return false;
}

bool Field::write(const QVariant &row, const QVariant &value) const
{
    if (isEmpty())
        return false;
    QVariant owner = row;
    for (qsizetype i = 0; i + 1 < m_steps.size(); ++i)
        owner = readStep(m_steps[i], owner);
    const Step &last = m_steps.last();
    if (QObject *object = objectOf(owner))
        return object->setProperty(last.name.constData(), value);
    if (owner.metaType() != QMetaType::fromType<QJSValue>())
        return false;
    auto script = owner.value<QJSValue>();
    if (!script.isObject())
        return false;
    script.setProperty(QString::fromUtf8(last.name),
        value.typeId() == QMetaType::Bool         ? QJSValue(value.toBool())
            : value.typeId() == QMetaType::Double ? QJSValue(value.toDouble())
                                                  : QJSValue(value.toString()));
    return true;
}

QMetaMethod Field::notifier(const QVariant &row) const
{
    const QObject *object = isEmpty() ? nullptr : objectOf(row);
    if (!object)
        return {};
    const QMetaProperty &property = m_steps.first().in(object->metaObject());
    return property.isValid() ? property.notifySignal() : QMetaMethod();
}

QObject *objectOf(const QVariant &row)
{
    if (row.metaType().flags().testFlag(QMetaType::PointerToQObject))
        return *static_cast<QObject *const *>(row.constData());
    if (row.metaType() == QMetaType::fromType<QJSValue>())
        return row.value<QJSValue>().toQObject();
    return nullptr;
}

bool isSameRow(const QVariant &a, const QVariant &b)
{
    const QObject *object = objectOf(a);
    if (object || objectOf(b))
        return object == objectOf(b);
    const QMetaType script = QMetaType::fromType<QJSValue>();
    if (a.metaType() == script && b.metaType() == script)
        return a.value<QJSValue>().strictlyEquals(b.value<QJSValue>());
    // A list of script objects that went through a property holds copies.
    const auto plain
        = [&](const QVariant &row) { return row.metaType() == script ? row.value<QJSValue>().toVariant() : row; };
    return a.isValid() && plain(a) == plain(b);
}
