#include "database/DatabaseAsync.h"

QThreadPool *DatabaseAsync::writer()
{
    static QThreadPool pool;
    static const bool prepared = [] {
        pool.setMaxThreadCount(1);
        return true;
    }();
    Q_UNUSED(prepared)
    return &pool;
}

QCoro::Task<MasterdataVersion> DatabaseAsync::UpdateMasterdataVersion(MasterdataVersion version)
{
    return recorded([version] {
        MasterdataVersion stored = version;
        stored.MasterdataVersionID > 0 ? void(Database::update(stored)) : Database::insert(stored);
        return stored;
    });
}
