#include "masterdata/Area.h"

#include "database/Rows.h"

namespace
{
struct KnownArea {
    QString type;
    QByteArrayList places;
};

/// Every area of the program.
QList<KnownArea> &knownAreas()
{
    static QList<KnownArea> areas;
    return areas;
}
}

AreaBase::AreaBase(Rules rules, QByteArrayList places)
    : m_rules(std::move(rules))
    , m_places(std::move(places))
{
    knownAreas().append({BOMasterdataVersion::nameOf(m_rules.type), m_places});
}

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
    QStringList outdated;
    for (const KnownArea &area : knownAreas())
        if (area.type != version.Type
            && std::ranges::any_of(area.places, [this](const QByteArray &place) { return m_places.contains(place); }))
            outdated << area.type;
    replacement.also([outdated] {
        Rows<MasterdataVersion>().whereIn(&MasterdataVersion::Type, outdated).set(&MasterdataVersion::Hash, QString());
    });
    replacement.commit(version);
}

void AreaBase::throwRefusal(const QString &reason) const
{
    throw Exception(m_rules.heading.isEmpty() ? reason : m_rules.heading + "\r\n" + reason);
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
