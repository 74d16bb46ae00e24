/*
 * Reads server-wide settings and lists through GETs that take no parameters. The methods are plain
 * functions, not coroutines: what get() builds turns into the task on return. The path says
 * nothing of the answer's type, so the return type alone settles what the caller gets.
 */
#pragma once

#include "core/BackendTypeEnum.h"
#include "server/BaseSwaggerClient.h"
#include "server/records/AppSettingsRecords.h"
#include "server/records/GlobalSettingsEnum.h"
#include "server/records/PermissionTypeEnum.h"

/// What the server has set for all handhelds, and the lists that a device needs before anyone has signed in.
struct AppSettingsClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::AppSettingsModel> GetAppSettingsAsync() { return get("/api/v4/AppSettings"); }
    QCoro::Task<QList<wire::Printer>> GetGeneralPrintersAsync() { return get("/api/v4/AppSettings/GeneralPrinters"); }
    QCoro::Task<QList<wire::BackEnd>> GetBackendTypesAsync()
    {
        return get("/api/v4/AppSettings/AvailableBackendTypes");
    }
    // Bare enum values; the records of the backend types come from GetBackendTypesAsync, by
    // another endpoint.
    QCoro::Task<QList<BackendTypeEnum::Value>> GetBackendTypeEnumListAsync()
    {
        return get("/api/v4/AppSettings/BackendTypeEnumList");
    }
    QCoro::Task<QList<wire::PermissionTypeModel>> GetPermissionListAsync()
    {
        return get("/api/v4/AppSettings/PermissionList");
    }
    // The enum values alone, where GetPermissionListAsync brings a model for each entry.
    QCoro::Task<QList<PermissionTypeEnum::Value>> GetPermissionEnumListAsync()
    {
        return get("/api/v4/AppSettings/PermissionTypeEnumList");
    }
    QCoro::Task<QList<GlobalSettingsEnum::Value>> GetGlobalSettingsEnumListAsync()
    {
        return get("/api/v4/AppSettings/GlobalSettingsEnumList");
    }
};
