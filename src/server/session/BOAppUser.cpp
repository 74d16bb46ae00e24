#include "server/session/BOAppUser.h"

#include "core/errors/Exception.h"
#include "database/Rows.h"
#include "device/DeviceState.h"
#include "device/PasswordHash.h"
#include "device/ProtectedStorage.h"
#include "server/clients/LoginClient.h"
#include "server/Secrets.h"
#include "server/session/AppPermission.h"
#include "server/session/JsonWebToken.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"
#include "settings/StaffAccounts.h"

#include <QPasswordDigestor>

#include <algorithm>

namespace
{
/// It only names a secret that is gone when the client ends.
bool isInMemoryOnly(const QString &secret)
{
    return !QUuid::fromString(secret).isNull();
}

// What follows runs on the database's worker: each call of a BOAppUser operation is one transaction there.

Rows<AppUser> rowsOf(const QString &userName, const QString &module, const QString &site)
{
    return Rows<AppUser>()
        .where(&AppUser::UserName, userName)
        .where(&AppUser::Module, module)
        .where(&AppUser::Site, site);
}

void save(AppUser user, const QString &module, const QString &site)
{
    user.LastLoggedIn = DateTime::now();
    std::optional<AppUser> stored = rowsOf(user.UserName, module, site).first();
    if (!stored) {
        Database::insert(user);
        return;
    }
    stored->AppUserId = user.AppUserId;
    stored->FullName = user.FullName;
    stored->AccessToken = user.AccessToken;
    // A key ring that is locked today may be open tomorrow.
    if (!isInMemoryOnly(user.Password) || isInMemoryOnly(stored->Password) || stored->Password.isEmpty())
        stored->Password = user.Password;
    stored->PasswordHash = user.PasswordHash;
    stored->Pin = user.Pin;
    stored->TokenExpiryDate = user.TokenExpiryDate;
    stored->RearEndToken = user.RearEndToken;
    stored->PlatformModules = user.PlatformModules;
    stored->PersonId = user.PersonId;
    stored->IsAdminUser = user.IsAdminUser;
    stored->UserIsLockedOut = user.UserIsLockedOut;
    stored->LastLoggedIn = user.LastLoggedIn;
    Database::update(*stored);
}

void savePermissions(const AppUser &user, const QStringList &names)
{
    QList<int> wanted; // in the server's order, which the tiles follow
    const QList<AppPermission> definitions = Rows<AppPermission>().list();
    for (const QString &name : names) {
        const auto found = std::ranges::find(definitions, name, &AppPermission::AppPermisssionName);
        if (found != definitions.end() && !wanted.contains(found->AppPermisssionId))
            wanted << found->AppPermisssionId;
    }
    const auto held = Rows<AppUserAppPermission>()
                          .where(&AppUserAppPermission::AppUserId, user.AppUserId)
                          .where(&AppUserAppPermission::Module, user.Module)
                          .where(&AppUserAppPermission::AppPermissionId, FilterArguments::Is::Not, -1)
                          .list();
    for (const AppUserAppPermission &row : held)
        if (!wanted.contains(row.AppPermissionId))
            Database::remove(row);
    for (const int permission : wanted) {
        if (std::ranges::count(held, permission, &AppUserAppPermission::AppPermissionId))
            continue;
        AppUserAppPermission row;
        row.AppUserId = user.AppUserId;
        row.AppPermissionId = permission;
        row.Module = user.Module;
        row.AssessmentTypeId = row.AssessmentTypeGroupId = -1;
        Database::insert(row);
    }
}

void saveAccessRights(const AppUser &user, const QStringList &rights, const QString &module)
{
    Rows<AppUserAccessRights>().remove();
    for (const QString &right : rights) {
        AppUserAccessRights row;
        row.AppUserId = user.AppUserId;
        row.Module = module;
        row.Description = right;
        Database::insert(row);
    }
}

/// All that the work stores, or nothing of it.
template <class Work> QCoro::Task<> stored(Work work)
{
    return DatabaseAsync::write([work = std::move(work)] {
        Transaction transaction;
        work();
        transaction.commit();
    });
}

/// Without the PIN: anybody who has the file could soon tell it from the server's hash.
AppUser remembered(const wire::LoggedInUserModel &answer, const QString &userName, const QString &password)
{
    AppUser user;
    user.AppUserId = answer.AppUserID;
    user.UserName = userName;
    user.IsAdminUser = answer.IsAdminUser;
    user.FullName = answer.FullName;
    user.UserIsLockedOut = answer.UserIsLockedOut;
    user.CollectionCompanyName = answer.CollectionCompanyName;
    user.PersonId = answer.PersonId;
    user.PlatformModules = answer.Modules.join(',');
    // Who is locked out must not get in offline either.
    if (answer.UserIsLockedOut)
        return user;
    user.Password = BOAppUser::GetEncryptedString(password);
    user.AccessToken = BOAppUser::GetEncryptedString(answer.Token);
    user.RearEndToken = BOAppUser::GetEncryptedString(answer.RearEndToken);
    user.TokenExpiryDate = JsonWebToken::expiry(answer.Token);
    return user;
}

QCoro::Task<wire::LoggedInUserModel> signIn(wire::LoginRequest request)
{
    LoginClient client(co_await BaseSwaggerClient::GetClient(true));
    co_return co_await client.LoginPOSTAsync(request);
}

QCoro::Task<bool> isPasswordOf(AppUser user, QString password)
{
    if (!user.PasswordHash.isEmpty())
        co_return co_await inBackground([=] { return PasswordHash::matches(user.PasswordHash, password); });
    // A row from before there were hashes. What can't be read is absent, and equals nothing, not even an empty text.
    const QString kept = BOAppUser::GetDecryptedString(user.Password);
    co_return !kept.isNull() && kept == password;
}

Exception neverLoggedIn(const QString &userName)
{
    return Exception(
        QString("'%1' has never logged into this device. Please try again or connect to the internet.").arg(userName));
}
}

CurrentAppUser AppUser::AppUserToCurrentAppUser(const AppUser &user)
{
    CurrentAppUser current;
    current.Id = user.AppUserId;
    current.UserName = user.UserName;
    current.IsAdminUser = user.IsAdminUser;
    current.FullName = user.FullName;
    current.AccessToken = BOAppUser::GetDecryptedString(user.AccessToken);
    current.RearEndToken = BOAppUser::GetDecryptedString(user.RearEndToken);
    current.TokenExpiryDate = user.TokenExpiryDate;
    current.UserIsLockedOut = user.UserIsLockedOut;
    current.CollectionCompanyName = current.Password = "";
    current.Module = user.Module;
    current.Site = user.Site;
    current.PersonId = user.PersonId;
    return current;
}

QCoro::Task<wire::LoggedInUserModel> BOAppUser::LogIntoWebsite(QString userName, QString password)
{
    wire::LoginRequest request;
    request.Username = userName;
    request.Password = password;
    request.Pin = "";
    request.ApiType = "0";
    return signIn(request);
}

QCoro::Task<QString> BOAppUser::LogIn(QString userName, QString password, std::optional<Session> session)
{
    const QString module = Settings::Module();
    const QString site = Settings::SiteCode();
    // It is slow, and ready by the time that the server has answered.
    QCoro::Task<QString> hash = inBackground([password] { return PasswordHash::of(password); });
    wire::LoggedInUserModel answer;
    try {
        answer = co_await LogIntoWebsite(userName, password);
    } catch (const Exception &error) {
        if (!error.message().contains(InvalidURI))
            throw;
        throw Exception(Settings::VurovAPIUrl() + "\r\n" + error.message());
    }
    if (!answer.ErrorMessage.isEmpty())
        co_return answer.ErrorMessage;
    const QString passwordHash = co_await hash;
    if (session && session->isOver())
        co_return "";

    AppUser user = remembered(answer, userName, password);
    user.Module = module;
    user.Site = site;
    if (!user.UserIsLockedOut)
        user.PasswordHash = passwordHash;
    co_await stored([user, module, site, permissions = answer.Permissions, rights = answer.AccessRights] {
        save(user, module, site);
        savePermissions(user, permissions);
        saveAccessRights(user, rights, module);
    });
    if (answer.UserIsLockedOut)
        throw Exception(FailedLoginLockedOut);
    Settings::setIsUnAuthorizedLogin(false);
    co_return "";
}

QCoro::Task<CurrentAppUser> BOAppUser::LoadAppUser(QString userName, QString password)
{
    std::optional<AppUser> user = co_await rowsOf(userName, Settings::Module(), Settings::SiteCode()).firstAsync();
    if (!user)
        throw neverLoggedIn(userName);
    if (user->UserIsLockedOut)
        throw Exception(FailedLoginLockedOut);
    if (!co_await isPasswordOf(*user, password))
        throw Exception("Incorrect password and username.");
    Settings::setIsUnAuthorizedLogin(false);
    user->Password = GetEncryptedString(password); // the kept one may be unreadable or out of date
    co_await SaveAppUser(*user);
    co_return co_await GetPermissionsForUser(*user);
}

QCoro::Task<AppUser> BOAppUser::LoadAppUserByPin(QString userName, QString pin)
{
    if (pin.isEmpty())
        throw Exception(FailedPinAttempt);
    Rows<AppUser> rows = Rows<AppUser>().where(&AppUser::Pin, GetHashedPassword(pin));
    if (!userName.isEmpty())
        rows = rows.where(&AppUser::UserName, userName);
    const QList<AppUser> users = co_await rows.listAsync();
    if (users.isEmpty())
        throw Exception(FailedPinAttempt);
    if (users.size() > 1)
        throw Exception(DuplicatePinError);
    if (users.first().UserIsLockedOut)
        throw Exception(FailedLoginLockedOut);
    Settings::setIsUnAuthorizedLogin(false);
    co_return AppUser(users.first());
}

QCoro::Task<CurrentAppUser> BOAppUser::GetPermissionsForUser(AppUser user)
{
    CurrentAppUser current = AppUser::AppUserToCurrentAppUser(user);
    current.UserName = user.UserName.trimmed();
    current.CollectionCompanyName = user.CollectionCompanyName;
    // In the clear, so that an expired token can be renewed with it.
    current.Password = GetDecryptedString(user.Password);
    current.PlatformModules = user.PlatformModules.split(',');
    current.Site = "";
    current.TokenExpiryDate = {};
    current.UserIsLockedOut = false;

    Rows<AppPermission> usable;
    if (!HasNetworkConnection())
        usable = usable.where(&AppPermission::CanBeUsedOffline, true);
    const QList<AppPermission> definitions = co_await usable.listAsync();
    if (Utils::isBackend(BackendTypeEnum::BrenmoLogistics)) {
        for (const AppPermission &definition : definitions)
            if (definition.AppPermisssionName.contains("Brenmo"))
                current.Permissions << definition.AppPermisssionName;
        co_return current;
    }

    const auto held = co_await Rows<AppUserAppPermission>()
                          .where(&AppUserAppPermission::AppUserId, current.Id)
                          .where(&AppUserAppPermission::Module, Settings::Module())
                          .listAsync();
    if (held.isEmpty())
        throw Exception(NoPermissions);
    for (const AppPermission &definition : definitions)
        if (std::ranges::count(held, definition.AppPermisssionId, &AppUserAppPermission::AppPermissionId))
            current.Permissions << definition.AppPermisssionName;
    co_return current;
}

QCoro::Task<> BOAppUser::SaveAppUser(AppUser user)
{
    return stored([user, module = Settings::Module(), site = Settings::SiteCode()] { save(user, module, site); });
}

QCoro::Task<> BOAppUser::UpdateAppUserPermissions(AppUser user, QStringList userPermissions)
{
    return stored([=] { savePermissions(user, userPermissions); });
}

QCoro::Task<> BOAppUser::UpdateAppUserPermissions(int userId, int permissionId, bool isFavourite)
{
    return stored([=] {
        auto row = Rows<AppUserAppPermission>()
                       .where(&AppUserAppPermission::AppUserId, userId)
                       .where(&AppUserAppPermission::AppPermissionId, permissionId)
                       .first();
        if (!row)
            return;
        row->IsFavourite = isFavourite;
        Database::update(*row);
    });
}

QCoro::Task<> BOAppUser::UpdateAppUserAccessRights(AppUser user, QStringList rights)
{
    return stored([=, module = Settings::Module()] { saveAccessRights(user, rights, module); });
}

QCoro::Task<bool> BOAppUser::CheckAccessRightsForUser(CurrentAppUser user, QString accessName)
{
    // The maker's own staff may do everything.
    if (user.UserName.toLower() == StaffAccounts::Maker)
        co_return true;
    const auto rights = co_await Rows<AppUserAccessRights>()
                            .where(&AppUserAccessRights::AppUserId, user.Id)
                            .where(&AppUserAccessRights::Module, Settings::Module())
                            .listAsync();
    co_return std::ranges::any_of(
        rights, [&](const AppUserAccessRights &right) { return right.Description.toUpper() == accessName.toUpper(); });
}

QCoro::Task<> BOAppUser::ReLogIntoWebsite(QString userName, QString apiKeyType, QString pin)
{
    const Session session;
    const std::optional<AppUser> user
        = co_await rowsOf(userName, Settings::Module(), Settings::SiteCode()).firstAsync();
    if (!user)
        throw neverLoggedIn(userName);
    wire::LoginRequest request;
    request.Username = userName;
    request.Password = GetDecryptedString(user->Password);
    if (request.Password.isNull() && Settings::CurrentUser().UserName == userName)
        request.Password = Settings::CurrentUser().Password;
    request.ApiType = apiKeyType;
    request.Pin = pin;
    const wire::LoggedInUserModel answer = co_await signIn(request);
    if (!answer.ErrorMessage.isEmpty())
        throw Exception(answer.ErrorMessage);
    if (answer.UserIsLockedOut)
        throw Exception(FailedLoginLockedOut);
    const DateTime expiry = JsonWebToken::expiry(answer.Token);
    if (session.isOver())
        co_return;
    CurrentAppUser current = Settings::CurrentUser();
    current.AccessToken = answer.Token;
    current.RearEndToken = answer.RearEndToken;
    current.TokenExpiryDate = expiry;
    Settings::setCurrentUser(current);
    Settings::setIsUnAuthorizedLogin(false);
    co_await UpdateAppUserToken(answer.Token, expiry, current.Id);
}

QCoro::Task<> BOAppUser::UpdateAppUserToken(QString token, DateTime tokenexpired, int id)
{
    return stored([token = GetEncryptedString(token), tokenexpired, id] {
        const auto rows = Rows<AppUser>().where(&AppUser::AppUserId, id);
        rows.set(&AppUser::AccessToken, token);
        rows.set(&AppUser::TokenExpiryDate, tokenexpired);
    });
}

QCoro::Task<std::optional<AppUser>> BOAppUser::GetLastLoggedInUser(QString module, QString site)
{
    return Rows<AppUser>()
        .where(&AppUser::Module, module)
        .where(&AppUser::Site, site)
        .orderByDescending(&AppUser::LastLoggedIn)
        .firstAsync();
}

QCoro::Task<QList<AppUser>> BOAppUser::GetLastLoggedInUsers()
{
    return Rows<AppUser>()
        .where(&AppUser::Module, Settings::Module())
        .where(&AppUser::Site, Settings::SiteCode())
        .orderByDescending(&AppUser::LastLoggedIn)
        .listAsync();
}

QCoro::Task<std::optional<AppUser>> BOAppUser::GetAppUser(int id)
{
    return Rows<AppUser>().where(&AppUser::AppUserId, id).firstAsync();
}

QString BOAppUser::GetHashedPassword(const QString &password)
{
    if (password.isEmpty())
        return password;
    QByteArray ascii;
    for (const QChar letter : password)
        ascii += letter.unicode() < 128 ? char(letter.unicode()) : '?';
    // The server hashes with the same salt and count.
    return QString::fromLatin1(QPasswordDigestor::deriveKeyPbkdf2(
        QCryptographicHash::Sha256, ascii, "E4C7093A-8F2D-4B6E-91A5-D3F8207C6B49", 10'000, 32)
                                   .toBase64());
}

/// Where nothing can be protected, secrets stay in memory, and what is stored only names them.
static QHash<QString, QString> &unprotected()
{
    static QHash<QString, QString> secrets;
    return secrets;
}

QString BOAppUser::GetEncryptedString(const QString &str)
{
    if (ProtectedStorage::instance().isAvailable())
        return ProtectedStorage::instance().protect(str);
    const QString name = QUuid::createUuid().toString();
    unprotected().insert(name, str);
    return name;
}

QString BOAppUser::GetDecryptedString(const QString &str)
{
    const QString secret = unprotected().value(str);
    return secret.isNull() ? ProtectedStorage::instance().unprotect(str) : secret;
}

bool BOAppUser::HasNetworkConnection()
{
    return DeviceState::instance().isInternetAvailable();
}
