/*
 * Records failed transfers and finds them again by a number or a text as key. Back end, user and
 * module are read from the settings at each call, so the same call may reach other rows after a
 * change of user or module. Adding loads the existing error into Model, or a new one, then fills,
 * saves and copies it. Looking up an error by key ignores the module, while adding and removing
 * keep to the current one.
 */
#include "database/BOSyncError.h"

#include "settings/Settings.h"

#include <QMetaEnum>

BackendTypeEnum::Value BOSyncError::GetCurrentBackendType()
{
    const QString name = Settings::BackendType();
    // Servers name their back end in small letters.
    const auto types = QMetaEnum::fromType<BackendTypeEnum::Value>();
    for (int i = 0; i < types.keyCount(); ++i)
        if (name.compare(QLatin1StringView(types.key(i)), Qt::CaseInsensitive) == 0)
            return BackendTypeEnum::Value(types.value(i));
    // Falling back to some default would file errors under the wrong back end.
    throw Exception(QString("Backend type '%1' not found").arg(name));
}

void BOSyncError::SetCommonFields(Type type, const QString &description, const QString &message, bool isConflict)
{
    // Comes first because it can throw: the other fields of Model are then still untouched.
    Model.BackendType = GetCurrentBackendType();
    Model.Module = Settings::PlatformCurrentModule();
    Model.SyncErrorType = type;
    Model.Description = description;
    Model.Message = message;
    Model.ErrorDateTime = DateTime::now();
    Model.UserId = Settings::CurrentUser().Id;
    Model.IsConflict = isConflict;
}

// The narrowing that every query here shares, except FetchList.
Rows<SyncError> BOSyncError::ofCurrentUser()
{
    return Rows<SyncError>()
        .where(&SyncError::BackendType, GetCurrentBackendType())
        .where(&SyncError::UserId, Settings::CurrentUser().Id);
}

Rows<SyncError> BOSyncError::ofCurrentModule()
{
    return ofCurrentUser().where(&SyncError::Module, Settings::PlatformCurrentModule());
}

QCoro::Task<SyncError> BOSyncError::AddOrUpdateSyncError(
    Type type, int keyNumeric, QString description, QString message, bool isConflict, std::optional<int> conflictedWith)
{
    // The search leaves out the type, so an error of another type with this key is overwritten.
    // The key itself is set further down, because a new record doesn't have it yet.
    Model = ofCurrentModule().where(&SyncError::KeyNumeric, keyNumeric).first().value_or(SyncError());
    SetCommonFields(type, description, message, isConflict);
    Model.KeyNumeric = keyNumeric;
    Model.ConflictWithNumeric = conflictedWith;
    co_await SaveChanges();
    // The caller gets a copy, as the next call on this object puts another record into Model.
    co_return SyncError(Model);
}

QCoro::Task<SyncError> BOSyncError::AddOrUpdateSyncError(
    Type type, QString keyText, QString description, QString message, bool isConflict, QString conflictedWith)
{
    // Only the text key is searched, so an error stored under a number isn't found here, even if
    // the digits are the same.
    Model = ofCurrentModule().where(&SyncError::KeyText, keyText).first().value_or(SyncError());
    SetCommonFields(type, description, message, isConflict);
    Model.KeyText = keyText;
    Model.ConflictWithText = conflictedWith;
    co_await SaveChanges();
    co_return SyncError(Model);
}

SyncError BOSyncError::GetSyncError(Type type, int keyNumeric)
{
    // An error saved under another module is found too. On a miss the caller gets a fresh record
    // and not an empty optional, as the overload for texts gives.
    return ofCurrentUser()
        .where(&SyncError::SyncErrorType, type)
        .where(&SyncError::KeyNumeric, keyNumeric)
        .first()
        .value_or(SyncError());
}

std::optional<SyncError> BOSyncError::GetSyncError(Type type, const QString &keyText)
{
    return ofCurrentUser().where(&SyncError::SyncErrorType, type).where(&SyncError::KeyText, keyText).first();
}

QCoro::Task<> BOSyncError::RemoveSyncErrorsByKey(Type type, int keyNumeric)
{
    // Type and module must both match. If a later error of another type has replaced the one
    // meant, removing by the old type leaves it in place.
    co_await ofCurrentModule()
        .where(&SyncError::SyncErrorType, type)
        .where(&SyncError::KeyNumeric, keyNumeric)
        .removeAsync();
}

QCoro::Task<> BOSyncError::RemoveSyncErrorsByKey(Type type, QString keyText)
{
    co_await ofCurrentModule().where(&SyncError::SyncErrorType, type).where(&SyncError::KeyText, keyText).removeAsync();
}

QCoro::Task<QList<SyncError>> BOSyncError::FetchList(FilterArguments fargs)
{
    // The arguments alone decide what is listed: neither back end nor user is added to them.
    return Rows<SyncError>(fargs).orderByDescending(&SyncError::ErrorDateTime).listAsync();
}

QCoro::Task<QList<SyncError>> BOSyncError::FetchListByCurrentBackend()
{
    // With no module chosen, ofCurrentModule() would look for errors whose module is empty, and so
    // miss those of the real modules.
    const auto errors = Settings::PlatformCurrentModule().isEmpty() ? ofCurrentUser() : ofCurrentModule();
    return errors.orderByDescending(&SyncError::ErrorDateTime).listAsync();
}
