#include "server/SharedRecord.h"

#include "core/errors/CustomException.h"

#include <QJsonArray>
#include <QMetaProperty>
#include <QRegularExpression>

namespace
{
/// What the layouts can change, in the same order each time.
QList<std::pair<QObject *, QMetaProperty>> entriesOf(const QList<QObject *> &parts)
{
    QList<std::pair<QObject *, QMetaProperty>> entries;
    for (QObject *part : parts)
        for (int at = 0; at < part->metaObject()->propertyCount(); ++at)
            if (const QMetaProperty property = part->metaObject()->property(at); property.isWritable())
                entries.emplaceBack(part, property);
    return entries;
}

/// The elements of a list, or the only value; nothing for an empty one.
QStringList wordsIn(const QJsonValue &value)
{
    QStringList words;
    for (const QJsonValue element : value.isArray() ? value.toArray() : QJsonArray{value})
        words << (element.isBool() ? QString(element.toBool() ? "Yes" : "No") : element.toVariant().toString());
    words.removeAll("");
    return words;
}

/// Servers may keep a text in capitals.
QStringList without(QStringList words, const QStringList &others)
{
    words.removeIf([&](const QString &word) { return others.contains(word, Qt::CaseInsensitive); });
    return words;
}

/// "truckNo" is the member's name, "Truck No" the operator's.
QString captionOf(const QString &member)
{
    static const QRegularExpression wordStart("(?<=[a-z])(?=[A-Z])");
    return member.first(1).toUpper() + member.sliced(1).replace(wordStart, " ");
}
}

SharedRecord::SharedRecord(
    Scope &work, QList<QObject *> parts, std::function<QJsonObject()> contents, QList<Thing> things)
    : m_parts(std::move(parts))
    , m_contents(std::move(contents))
    , m_things(std::move(things))
    , m_read(work)
    , m_unanswered(work)
{
}

SharedRecord::State SharedRecord::state() const
{
    State now{{}, m_contents()};
    for (const auto &[part, property] : entriesOf(m_parts))
        now.entries << property.read(part);
    return now;
}

void SharedRecord::noteShown(State now)
{
    *m_read = std::move(now);
    m_unanswered->clear();
}

void SharedRecord::noteSaved(const Verdict &answered, State sent)
{
    if (answered)
        noteShown(std::move(sent));
    else if (answered.isInDoubt())
        *m_unanswered << std::move(sent);
}

bool SharedRecord::isChanged(QStringList members) const
{
    const QJsonObject here = m_contents();
    if (members.isEmpty())
        members = here.keys();
    return std::ranges::any_of(
        members, [&](const QString &member) { return wordsIn(here[member]) != wordsIn(m_read->contents[member]); });
}

void SharedRecord::join(
    const std::function<void()> &show, const QString &record, bool isFinal, const QStringList &contested)
{
    const State here = state();
    State read = *m_read;
    if (read.entries.isEmpty()) // it was made here, and is read for the first time
        for (const QVariant &entry : here.entries)
            read.entries << QVariant(entry.metaType());
    const QList<State> unanswered = *m_unanswered;
    show();
    noteShown();
    for (const State &sent : unanswered) { // what has arrived of it is known
        for (qsizetype at = 0; at < sent.entries.size(); ++at)
            if (sent.entries[at] == m_read->entries[at])
                read.entries[at] = sent.entries[at];
        for (const QString &member : sent.contents.keys())
            if (sent.contents[member] == m_read->contents[member])
                read.contents[member] = sent.contents[member];
    }
    const auto entries = entriesOf(m_parts);
    const QVariantList all = joined(read.entries, here.entries);
    for (qsizetype at = 0; at < entries.size(); ++at)
        if (const auto &[part, property] = entries[at]; property.read(part) != all[at])
            property.write(part, all[at]); // also what another entry has taken along

    const QStringList news = newsSince(read.contents, here.contents, isFinal) + contested;
    if (!news.isEmpty())
        throw CustomException(
            record + " has changed meanwhile.\n\n" + news.join('\n') + "\n\nPlease check it, and try again.",
            "Changed Meanwhile");
}

QVariantList SharedRecord::joined(const QVariantList &read, const QVariantList &here) const
{
    const QVariantList &now = m_read->entries;
    const auto wasEntered = [&](qsizetype at) { return here[at] != read[at]; };
    QVariantList all;
    for (qsizetype at = 0; at < here.size(); ++at)
        all << (wasEntered(at) ? here[at] : now[at]);

    const auto isUnfilled = [&](const QVariant &entry, qsizetype at) {
        return entry == read[at] && (!entry.isValid() || entry == QVariant(entry.metaType()));
    };
    const auto isKept = [&](const QVariant &entry, qsizetype at) { return entry == all[at] || isUnfilled(entry, at); };
    const auto entries = entriesOf(m_parts);
    for (const Thing &thing : m_things) {
        QList<qsizetype> its;
        for (const QString &name : thing)
            for (qsizetype at = 0; at < entries.size(); ++at)
                if (name == entries[at].second.name())
                    its << at;
        const bool isMixed
            = !std::ranges::all_of(its, [&](qsizetype at) { return isKept(here[at], at) && isKept(now[at], at); });
        if (!isMixed || !std::ranges::any_of(its, wasEntered))
            continue;
        const qsizetype first = its.first();
        const bool isFilledThere = isUnfilled(here[first], first) && now[first] != here[first];
        const QVariantList &whole = isFilledThere ? now : here;
        for (const qsizetype at : its)
            all[at] = whole[at];
    }
    return all;
}

/// What others have changed, in a line each: what doesn't stand here, or has taken the place of what was entered here,
/// and before the end all of it.
QStringList SharedRecord::newsSince(const QJsonObject &read, const QJsonObject &here, bool isFinal) const
{
    QStringList news;
    const QJsonObject joined = m_contents();
    for (const QString &member : joined.keys()) {
        const QStringList before = wordsIn(read[member]), own = wordsIn(here[member]), stands = wordsIn(joined[member]);
        const QStringList now = wordsIn(m_read->contents[member]);
        const QStringList added = without(now, before + own);
        const QStringList gone = without(before, now + without(before, own) + QStringList{"No", "0"});
        const QStringList lost = without(without(own, before), stands);
        const bool staysAsEntered = !without(added, stands).isEmpty() || without(gone, stands) != gone;
        if (!staysAsEntered && lost.isEmpty() && (!isFinal || (added + gone).isEmpty()))
            continue;
        const auto listed = [](const QStringList &words) { return words.isEmpty() ? "nothing" : words.join(", "); };
        QStringList words;
        if (staysAsEntered) {
            words << listed(added) << "but here " + listed(stands);
        } else {
            if (!added.isEmpty())
                words << (joined[member].isArray() ? "added " : "") + added.join(", ");
            if (!(gone + lost).isEmpty())
                words << "no longer " + (gone + lost).join(", ");
        }
        news << captionOf(member) + ": " + words.join(", ");
    }
    return news;
}
