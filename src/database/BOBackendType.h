#pragma once

#include "database/Rows.h"
#include "database/tables/BackendType.h"

/// The back ends that the server offered when the device was set up.
namespace BOBackendType
{
QList<BackendType> GetBackendTypes();
int GetBackendTypesCount();
/// Both are compared by letter case.
std::optional<BackendType> GetBackendType(const QString &module, const QString &siteCode);
std::optional<BackendType> GetBackendTypeById(int id);

QCoro::Task<QList<BackendType>> GetBackendTypesAsync();
QCoro::Task<std::optional<BackendType>> GetBackendTypeAsync(QString module, QString siteCode);
QCoro::Task<std::optional<BackendType>> GetBackendTypeByIdAsync(int id);
}
