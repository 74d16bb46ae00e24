#pragma once

#include "core/lists/GridLayoutEnum.h"
#include "database/BaseBusinessObject.h"
#include "database/tables/DeviceRegistry.h"

/// What this device remembers: how the operator likes each grid, and the logo of quality reports.
class BODeviceRegistry : public BaseBusinessObject<DeviceRegistry>
{
public:
    QString ClassNameToText() const override { return "Device Registry"; }
    QList<ValidateModelResult> ValidateRecord() const override;

    /// Saves the current record with this value.
    QCoro::Task<MethodResult> Upsert(QString value);
    QCoro::Task<MethodResult> Upsert(DeviceRegistry::RegistryTypeIndex type, QString key, QString value);

    /// Cards, unless the operator left this grid as a table.
    GridLayoutEnum::Value GetPreferredGridLayout(const QString &controlUniqueIdentifier);
    QCoro::Task<MethodResult> SaveGridLayout(
        QString controlUniqueIdentifier, GridLayoutEnum::Value preferredGridLayout);

    std::optional<DeviceRegistry> FetchFQReportLogo();
    QCoro::Task<MethodResult> SaveFQReportLogo(QString logo, std::optional<qint64> rowVersion);

private:
    MethodResult open(DeviceRegistry::RegistryTypeIndex type, const QString &key);
};
