#pragma once

#include "server/HttpClient.h"
#include "server/records/LoginRecords.h"
#include "server/session/AppUser.h"
#include "server/session/Session.h"

#include <QCoroTask>

#include <optional>

/// Signs operators in, online or against what the device remembers, and keeps what they may do. Refusals are Exceptions
/// whose message is for the operator. Module and site are those of the settings at the time of the call.
struct BOAppUser {
    static constexpr QLatin1StringView NoPermissions{"You do not current have suitable permissions to access this "
                                                     "application. Please contact your system administrator"};
    static constexpr QLatin1StringView FailedPinAttempt{"PIN No. not found"};
    static constexpr QLatin1StringView FailedLoginLockedOut{
        "You have been locked out due to too many unsuccessful logins. Please contact your admin."};
    static constexpr QLatin1StringView DuplicatePinError{"Please enter username with PIN"};
    static constexpr QLatin1StringView InvalidURI = HttpClient::InvalidURI;

    /// Signs in at the server and remembers the user, their permissions and rights. Answers why the server refused, or
    /// an empty text. Remembers nothing when the given session is over before the server has answered.
    static QCoro::Task<QString> LogIn(QString userName, QString password, std::optional<Session> session = {});
    static QCoro::Task<wire::LoggedInUserModel> LogIntoWebsite(QString userName, QString password);

    /// Checks the password against what the device remembers: the whole sign-in offline, and its second half online.
    static QCoro::Task<CurrentAppUser> LoadAppUser(QString userName, QString password);
    /// The user with this PIN, whichever module and site they signed in for; the name may be empty.
    static QCoro::Task<AppUser> LoadAppUserByPin(QString userName, QString pin);
    /// The user with the names of what they may do now, and with their secrets in the clear.
    static QCoro::Task<CurrentAppUser> GetPermissionsForUser(AppUser user);

    static QCoro::Task<> SaveAppUser(AppUser user);
    /// Brings the user's permissions in line with the server's list; favourites among those that remain are kept.
    static QCoro::Task<> UpdateAppUserPermissions(AppUser user, QStringList userPermissions);
    static QCoro::Task<> UpdateAppUserPermissions(int userId, int permissionId, bool isFavourite);
    /// Replaces the rights of everyone.
    static QCoro::Task<> UpdateAppUserAccessRights(AppUser user, QStringList rights);
    static QCoro::Task<bool> CheckAccessRightsForUser(CurrentAppUser user, QString accessName);

    /// Signs in again with the password that the device remembers, and gives the current user the new tokens.
    static QCoro::Task<> ReLogIntoWebsite(QString userName, QString apiKeyType, QString pin);
    static QCoro::Task<> UpdateAppUserToken(QString token, DateTime tokenexpired, int id);

    static QCoro::Task<std::optional<AppUser>> GetLastLoggedInUser(QString module, QString site);
    /// Latest sign-in first.
    static QCoro::Task<QList<AppUser>> GetLastLoggedInUsers();
    static QCoro::Task<std::optional<AppUser>> GetAppUser(int id);

    /// A PIN in the form that the server keeps and sends.
    static QString GetHashedPassword(const QString &password);
    static QString GetEncryptedString(const QString &str);
    /// Absent when the text can't be read: damaged, or protected on another device or for another OS user.
    static QString GetDecryptedString(const QString &str);

    static bool HasNetworkConnection();
};
