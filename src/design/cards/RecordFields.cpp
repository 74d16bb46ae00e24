/*
 * Lists the member names of a record, picks and orders the wanted ones, and turns each value into
 * text for a table card. The kind of record is decided at run time: a PropertyBag, an object or
 * gadget, a JavaScript value, or else whatever converts to a map. An invalid record yields no
 * fields.
 */
#include "design/cards/RecordFields.h"

#include "core/records/DateTime.h"
#include "core/text/Utils.h"
#include "design/lists/CellText.h"
#include "design/lists/Field.h"

#include <QJSValueIterator>

namespace
{
// This has to be asked first: a PropertyBag is a gadget without declared properties, so reading it
// through its meta-object would find no members.
bool isBag(const QVariant &record)
{
    return record.metaType() == QMetaType::fromType<PropertyBag>();
}

QVariant memberOf(const QVariant &record, const QString &name)
{
    return isBag(record) ? record.value<PropertyBag>().value(name) : Field(name).read(record);
}

QStringList namesOf(const QVariant &record)
{
    if (isBag(record))
        return record.value<PropertyBag>().names();
    QStringList names;
    const QObject *object = objectOf(record);
    if (const QMetaObject *type = object ? object->metaObject() : record.metaType().metaObject();
        type && (object || record.isValid())) {
        // For objects the count starts after QObject's own properties, which keeps objectName off
        // the card; a gadget has none of these and starts at 0.
        for (int i = object ? QObject::staticMetaObject.propertyCount() : 0; i < type->propertyCount(); ++i)
            names << QString::fromLatin1(type->property(i).name());
    } else if (record.metaType() == QMetaType::fromType<QJSValue>()) {
        for (QJSValueIterator field(record.value<QJSValue>()); field.next();)
            names << field.name();
    } else {
        // A QVariantMap hands out its keys sorted, not in the order they were inserted.
        names = record.toMap().keys();
    }
    return names;
}

JexTableCardDisplayModel shown(const QVariant &value)
{
    JexTableCardDisplayModel field;
    if (value.metaType() == QMetaType::fromType<Indicator>()) {
        const auto indicator = value.value<Indicator>();
        field.Value = indicator.Value;
        field.BackgroundHexColor = indicator.BackgroundHexColor;
    } else if (value.metaType() == QMetaType::fromType<DateTime>()) {
        const auto moment = value.value<DateTime>();
        // A DateTime that equals its own date has no time worth showing and gets the format "d";
        // one at 14:30 gets "g".
        field.Value = cellText(value, moment == moment.date() ? "d" : "g");
    } else if (value.typeId() == QMetaType::QTime) {
        // Today's date is only a carrier, so that a bare time can use the formatting of DateTime.
        field.Value = DateTime(QDate::currentDate(), value.toTime()).format("t");
    } else if (value.typeId() == QMetaType::Bool) {
        field.Value = value.toBool() ? "Yes" : "No";
    } else {
        field.Value = cellText(value);
    }
    return field;
}
}

QList<JexTableCardDisplayModel> RecordFields::read(
    const QVariant &record, const QString &titleField, const QString &keyField, const QVariantList &items)
{
    QList<std::pair<QString, QString>> wanted;
    const QStringList names = namesOf(record);
    for (const QVariant &item : items) {
        const QString name = Field("Name").read(item).toString();
        const QString caption = Field("Caption").read(item).toString();
        // A name that the record lacks is dropped, and an empty caption falls back to the name.
        if (names.contains(name))
            wanted.emplaceBack(name, caption.isEmpty() ? name : caption);
    }
    // The test is on `items`, not on `wanted`: if fields were chosen but the record has none of
    // them, the result is empty rather than every field.
    if (items.isEmpty())
        for (const QString &name : names)
            wanted.emplaceBack(name, name);

    QList<JexTableCardDisplayModel> fields;
    for (const auto &[name, heading] : std::as_const(wanted)) {
        // The key is left out even if `items` asks for it.
        if (name == keyField)
            continue;
        fields << shown(memberOf(record, name));
        fields.last().Heading = Utils::SplitCamelCase(heading).simplified();
        // The title is recognised by the member name, so a caption doesn't affect it.
        fields.last().IsTitle = name == titleField;
    }
    return fields;
}

QString RecordFields::key(const QVariant &record, const QString &keyField)
{
    return keyField.isEmpty() ? QString() : cellText(memberOf(record, keyField));
}
