#pragma once

#include "server/BaseSwaggerClient.h"
#include "server/records/LoginRecords.h"

struct LoginClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<wire::LoggedInUserModel> LoginPOSTAsync(wire::LoginRequest request)
    {
        return askByPost("/api/v4/Login").body(request);
    }
    /// A new access token for one that still holds.
    QCoro::Task<QString> RefreshTokenAsync(QString token)
    {
        return askByPost("/api/v4/Login/refreshtoken").query("token", token);
    }
};
