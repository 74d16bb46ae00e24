#include "packhouse/Route.h"
#include "packhouse/Token.h"

#include <QJsonObject>

using namespace practice;

static QString newToken(const QString &userName, const SampleData &data)
{
    return QString::fromLatin1(
        token::issue(userName, QDateTime::currentDateTime().addSecs(data.tokenLifetime.count())));
}

static const Route login(
    "POST", "/api/v4/Login",
    [](const Request &request, SampleData &data) {
        const QJsonObject asked = request.json().toObject();
        const User *user = data.user(asked["username"].toString());
        if (!user || user->password != asked["password"].toString())
            return Json::object({{"appUserID", 0}, {"errorMessage", "Incorrect user name or password"}});
        const bool serve = !user->lockedOut;
        return Json::object({
            {"appUserID", user->id},
            {"fullName", user->fullName},
            {"permissions", user->permissions},
            {"modules", user->modules},
            {"accessRights", user->accessRights},
            {"errorMessage", ""},
            {"token", serve ? newToken(user->userName, data) : QString()},
            {"rearEndToken", serve ? newToken(user->userName, data) : QString()},
            {"pin", user->pinHash},
            {"userIsLockedOut", user->lockedOut},
            {"isAdminUser", user->admin},
            {"collectionCompanyName", user->company},
            {"personId", user->personId},
        });
    },
    Route::Everyone);

static const Route refreshToken(
    "POST", "/api/v4/Login/refreshtoken",
    [](const Request &request, SampleData &data) {
        const QString userName = token::userName(request["token"].toLatin1());
        return userName.isNull() ? Reply(401, "The token can't be renewed") : Reply(Json(newToken(userName, data)));
    },
    Route::Everyone);
