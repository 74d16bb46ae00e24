/*
 * Keeps device settings as records of type, key and value. All work goes through Model, the
 * current record: open() loads an entry into it, and Upsert() fills it and saves it. Which entry a
 * save changes therefore depends on what was opened before.
 */
#include "database/BODeviceRegistry.h"

#include <QMetaEnum>

QList<ValidateModelResult> BODeviceRegistry::ValidateRecord() const
{
    // Both checks run, so a record that lacks key and type reports both at once.
    QList<ValidateModelResult> errors;
    if (Model.Key.isEmpty())
        errors.append(ValidateModelResult{"Key", "Key must be specified0"});
    if (Model.Type == DeviceRegistry::Undefined)
        errors.append(ValidateModelResult{"Type", "Type must be specified0"});
    return errors;
}

QCoro::Task<MethodResult> BODeviceRegistry::Upsert(QString value)
{
    Model.Value = value;
    return SaveChanges();
}

QCoro::Task<MethodResult> BODeviceRegistry::Upsert(DeviceRegistry::RegistryTypeIndex type, QString key, QString value)
{
    Model.Type = type;
    Model.Key = key;
    return Upsert(value);
}

// Type and key are needed together, since the same key may stand under different types.
MethodResult BODeviceRegistry::open(DeviceRegistry::RegistryTypeIndex type, const QString &key)
{
    FilterArguments entry = CreateFilterArguments();
    entry.Add("Type", int(type));
    entry.Add("Key", key);
    return OpenRecordByFilterArguments(entry);
}

GridLayoutEnum::Value BODeviceRegistry::GetPreferredGridLayout(const QString &controlUniqueIdentifier)
{
    // A missing entry and any other stored text both give cards. Model keeps the entry that was
    // opened.
    const bool isTable
        = open(DeviceRegistry::GridLayout, controlUniqueIdentifier).IsOk() && Model.Value == "TableLayout";
    return isTable ? GridLayoutEnum::TableLayout : GridLayoutEnum::CardLayout;
}

QCoro::Task<MethodResult> BODeviceRegistry::SaveGridLayout(
    QString controlUniqueIdentifier, GridLayoutEnum::Value preferredGridLayout)
{
    // Called for its effect on Model, not for its answer: with the stored entry loaded, the save
    // below changes that one instead of adding another.
    GetPreferredGridLayout(controlUniqueIdentifier);
    // The layout is stored by its enum name, which has to stay the text that
    // GetPreferredGridLayout compares with.
    return Upsert(DeviceRegistry::GridLayout, controlUniqueIdentifier,
        QString::fromLatin1(QMetaEnum::fromType<GridLayoutEnum::Value>().valueToKey(preferredGridLayout)));
}

std::optional<DeviceRegistry> BODeviceRegistry::FetchFQReportLogo()
{
    return open(DeviceRegistry::FQReporting, "ReportLogo").IsOk() ? std::optional(Model) : std::nullopt;
}

QCoro::Task<MethodResult> BODeviceRegistry::SaveFQReportLogo(QString logo, std::optional<qint64> rowVersion)
{
    // Nothing is opened here: the record that Model holds is saved, with the caller's row version
    // in it.
    Model.RowVersionNumeric = rowVersion;
    return Upsert(DeviceRegistry::FQReporting, "ReportLogo", logo);
}
