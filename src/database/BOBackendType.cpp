/*
 * Reads the stored back ends, in a blocking and an awaitable form of each query, and changes
 * nothing. Both forms take their conditions from at() and withId(), so a change to a key there
 * reaches both.
 */
#include "database/BOBackendType.h"

namespace BOBackendType
{
static Rows<BackendType> at(const QString &module, const QString &siteCode)
{
    return Rows<BackendType>().where(&BackendType::Module, module).where(&BackendType::SiteCode, siteCode);
}

static Rows<BackendType> withId(int id)
{
    return Rows<BackendType>().where(&BackendType::Id, id);
}

QList<BackendType> GetBackendTypes()
{
    return Rows<BackendType>().list();
}

int GetBackendTypesCount()
{
    return Rows<BackendType>().count();
}

std::optional<BackendType> GetBackendType(const QString &module, const QString &siteCode)
{
    return at(module, siteCode).first();
}

std::optional<BackendType> GetBackendTypeById(int id)
{
    return withId(id).first();
}

QCoro::Task<QList<BackendType>> GetBackendTypesAsync()
{
    return Rows<BackendType>().listAsync();
}

// The condition is built during the call itself; only running the query is left to the task.
QCoro::Task<std::optional<BackendType>> GetBackendTypeAsync(QString module, QString siteCode)
{
    return at(module, siteCode).firstAsync();
}

QCoro::Task<std::optional<BackendType>> GetBackendTypeByIdAsync(int id)
{
    return withId(id).firstAsync();
}
}
