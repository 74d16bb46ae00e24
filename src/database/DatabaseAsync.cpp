/*
 * Stores version rows on a pool of one thread, which keeps writes in the order they were asked
 * for.
 */
#include "database/DatabaseAsync.h"

#include "database/Rows.h"

#include <QCoreApplication>

QThreadPool *DatabaseAsync::writer()
{
    static QThreadPool pool;
    static const bool prepared = [] {
        pool.setMaxThreadCount(1);
        // Its jobs answer through the application, and so end before that does.
        qAddPostRoutine([] { pool.waitForDone(); });
        return true;
    }();
    Q_UNUSED(prepared)
    return &pool;
}

QCoro::Task<MasterdataVersion> DatabaseAsync::UpdateMasterdataVersion(MasterdataVersion version)
{
    return recorded([version] {
        // Each try starts from a fresh copy, as the job is repeated while the file is locked.
        MasterdataVersion stored = version;
        stored.MasterdataVersionID > 0 ? void(Database::update(stored)) : Database::insert(stored);
        return stored;
    });
}

QCoro::Task<> DatabaseAsync::UpdateMasterdataVersionByType(MasterdataVersion version)
{
    return recorded([version] {
        // Holds the lookup and the write together, so no other writer can add the same Type in
        // between. A row found with key 3 keeps that key; only Hash and LastImported change.
        Transaction transaction;
        const auto found = Rows<MasterdataVersion>().where(&MasterdataVersion::Type, version.Type).first();
        MasterdataVersion stored = found.value_or(version);
        stored.Hash = version.Hash;
        stored.LastImported = DateTime::now();
        found ? void(Database::update(stored)) : Database::insert(stored);
        transaction.commit();
    });
}
