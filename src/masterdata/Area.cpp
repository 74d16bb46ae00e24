/*
 * Downloads an area of the masterdata and stores it when the answer brings something new. The
 * inner step, exchange, sends the stored hash, records a refusal and returns it, or fills the
 * tables in the background; download adds the recording of exceptions and may throw the refusal.
 * Tables and version go into one commit, so that the hash matches the rows.
 */
#include "masterdata/Area.h"

#include "database/DatabaseException.h"
#include "database/Rows.h"
#include "masterdata/Refresh.h"

bool AreaBase::isNews(const MasterdataVersion &stored, const QString &hash) const
{
    if (!m_rules.hasHash)
        return true;
    if (stored.Hash.isNull())
        return !m_rules.isEmptyWithoutHash || !hash.isNull();
    // Once a hash is stored, only an answer with the same one is skipped; an answer without any
    // counts as new.
    return hash.isNull() || stored.Hash != hash;
}

QCoro::Task<> AreaBase::download(Request request) const
{
    QString refusal;
    try {
        refusal = co_await exchange(std::move(request));
    } catch (...) {
        Crashes::TrackError(std::current_exception());
        throw;
    }
    // Thrown outside the try block, because exchange has already recorded the refusal and it would
    // be recorded twice.
    if (!refusal.isEmpty() && m_rules.refusals == Thrown)
        throw Exception(m_rules.heading.isEmpty() ? refusal : m_rules.heading + "\r\n" + refusal);
}

QCoro::Task<QString> AreaBase::exchange(Request request) const
{
    MasterdataVersion version = co_await BOMasterdataVersion::GetMasterdataVersionByType(m_rules.type);
    const Refresh refresh(!version.Hash.isEmpty());
    std::optional<Data> data = co_await refresh.news(request(version.Hash, refresh.limit()));
    // Without data the tables and the version stay as they are, and the caller sees no refusal.
    if (!data)
        co_return QString();
    if (!data->refusal.isEmpty()) {
        Crashes::TrackError(Exception(data->refusal));
        co_return QString(data->refusal);
    }
    if (isNews(version, data->hash)) {
        if (m_rules.hasHash)
            version.Hash = data->hash;
        version.Type = BOMasterdataVersion::nameOf(m_rules.type);
        version.LastImported = DateTime::now();
        co_await inBackground([version, fill = std::move(data->fill)]() mutable {
            TableReplacement replacement;
            fill(replacement);
            replacement.commit(version);
        });
    }
    co_return QString();
}

QCoro::Task<> emptyMasterdata(QByteArrayList tables)
{
    return DatabaseAsync::write([tables] {
        Transaction transaction;
        for (const QByteArray &table : tables)
            Database::execute("DELETE FROM " + quoted(table), {});
        // No condition here: the hash of every area is reset, not only of those that fill these
        // tables.
        Rows<MasterdataVersion>().set(&MasterdataVersion::Hash, QString());
        transaction.commit();
    });
}

QCoro::Task<> onlyDatabaseFailures(QCoro::Task<> download)
{
    try {
        co_await download;
    } catch (const DatabaseException &) {
        throw;
    } catch (...) {
        // It stands in the crash log.
    }
}
