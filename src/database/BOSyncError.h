#pragma once

#include "database/BaseBusinessObject.h"
#include "database/tables/SyncError.h"

/// What failed to reach the back end, for the signed-in user, the back end and the platform module in use. Everything
/// here throws when the settings name no back end that there is.
class BOSyncError : public BaseBusinessObject<SyncError>
{
public:
    using Type = SyncErrorTypeEnum::Index;

    QString ClassNameToText() const override { return "Sync Error"; }

    static BackendTypeEnum::Value GetCurrentBackendType();
    void SetCommonFields(Type type, const QString &description, const QString &message, bool isConflict = false);

    /// A record has one error, whatever its type: the newest takes the place of the one before.
    QCoro::Task<SyncError> AddOrUpdateSyncError(Type type, int keyNumeric, QString description, QString message,
        bool isConflict = false, std::optional<int> conflictedWith = {});
    QCoro::Task<SyncError> AddOrUpdateSyncError(Type type, QString keyText, QString description, QString message,
        bool isConflict = false, QString conflictedWith = "");

    /// A new record when there is none.
    static SyncError GetSyncError(Type type, int keyNumeric);
    static std::optional<SyncError> GetSyncError(Type type, const QString &keyText);

    static QCoro::Task<> RemoveSyncErrorsByKey(Type type, int keyNumeric);
    static QCoro::Task<> RemoveSyncErrorsByKey(Type type, QString keyText);

    /// Newest first.
    static QCoro::Task<QList<SyncError>> FetchList(FilterArguments fargs);
    /// Those of every module while none is chosen.
    static QCoro::Task<QList<SyncError>> FetchListByCurrentBackend();

private:
    static Rows<SyncError> ofCurrentUser();
    static Rows<SyncError> ofCurrentModule();
};
