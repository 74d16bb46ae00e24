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

SharedRecord::SharedRecord(Scope &work, QList<QObject *> parts, std::function<QJsonObject()> contents)
    : m_parts(std::move(parts))
    , m_contents(std::move(contents))
    , m_read(work)
{
}

SharedRecord::State SharedRecord::state() const
{
    State now{{}, m_contents()};
    for (const auto &[part, property] : entriesOf(m_parts))
        now.entries << property.read(part);
    return now;
}

void SharedRecord::join(const std::function<void()> &show, const QString &record, bool isFinal)
{
    const State here = state();
    State read = *m_read;
    if (read.entries.isEmpty()) // it was made here, and is read for the first time
        for (const QVariant &entry : here.entries)
            read.entries << QVariant(entry.metaType());
    show();
    noteShown();
    const auto entries = entriesOf(m_parts);
    for (qsizetype at = 0; at < entries.size(); ++at) {
        const auto &[part, property] = entries[at];
        const bool wasEntered = here.entries[at] != read.entries.value(at);
        const QVariant &value = wasEntered ? here.entries[at] : m_read->entries[at];
        if (property.read(part) != value) // also what another entry has taken along
            property.write(part, value);
    }

    QStringList news;
    const QJsonObject joined = m_contents();
    for (const QString &member : joined.keys()) {
        const QStringList before = wordsIn(read.contents[member]), own = wordsIn(here.contents[member]);
        const QStringList now = wordsIn(m_read->contents[member]);
        const QStringList added = without(now, before + own);
        const QStringList gone = without(before, now + without(before, own) + QStringList{"No"});
        const bool staysAsEntered = !without(added, wordsIn(joined[member])).isEmpty();
        if (!staysAsEntered && (!isFinal || (added + gone).isEmpty()))
            continue;
        QStringList words = added;
        if (!gone.isEmpty())
            words << "no longer " + gone.join(", ");
        if (staysAsEntered)
            words << "but here " + (own.isEmpty() ? "nothing" : own.join(", "));
        news << captionOf(member) + ": " + words.join(", ");
    }
    if (!news.isEmpty())
        throw CustomException(
            record + " has changed meanwhile.\n\n" + news.join('\n') + "\n\nPlease check it, and try again.",
            "Changed Meanwhile");
}
