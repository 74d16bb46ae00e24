#include "masterdata/Area.h"

#include "database/DatabaseException.h"
#include "database/Rows.h"

bool AreaBase::isNews(const MasterdataVersion &stored, const QString &hash) const
{
    if (!m_rules.hasHash)
        return true;
    if (stored.Hash.isNull())
        return !m_rules.isEmptyWithoutHash || !hash.isNull();
    return hash.isNull() || stored.Hash != hash;
}

void AreaBase::commit(TableReplacement &replacement, MasterdataVersion version) const
{
    version.Type = BOMasterdataVersion::nameOf(m_rules.type);
    version.LastImported = DateTime::now();
    replacement.commit(version);
}

void AreaBase::throwRefusal(const QString &reason) const
{
    throw Exception(m_rules.heading.isEmpty() ? reason : m_rules.heading + "\r\n" + reason);
}

QCoro::Task<> emptyMasterdata(QByteArrayList tables)
{
    return DatabaseAsync::write([tables] {
        Transaction transaction;
        for (const QByteArray &table : tables)
            Database::execute("DELETE FROM " + quoted(table), {});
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
