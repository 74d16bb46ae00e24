/*
 * Keeps a short list of envelopes in memory and mirrors it in the LastFiveEnvelopes table. An
 * opened envelope enters through noteOpened() without a time; noteSaved() gives it one, and
 * SaveLastFiveEnvelopes() writes the entries that have a time. The missing time thus marks what
 * was merely opened. SaveLastFiveEnvelope() bypasses the list and writes to the table directly.
 */
#include "features/loading/parts/RecentEnvelopes.h"

#include "database/Rows.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "pallets/header/FirstWith.h"

#include <QMetaEnum>

namespace
{
using Source = LastFiveEnvelopes::EnvelopeTouchSource;

QString nameOf(Source source)
{
    return QMetaEnum::fromType<Source>().valueToKey(source);
}

Last5SavedEnvelopes entryOf(const EnvelopeModel &envelope, Source source)
{
    return {envelope.EnvelopeNumber, envelope.DeliveryRequestNumber, envelope.ContainerId, envelope.ShipName,
        nameOf(source), false, {}};
}

LastFiveEnvelopes rowOf(const Last5SavedEnvelopes &entry)
{
    LastFiveEnvelopes row;
    row.Envelope = entry.Envelope;
    row.Order = entry.OrderNumber;
    row.ContainerId = entry.ContID;
    row.ShipName = entry.Shipname;
    row.Time = entry.SavedDateTime;
    // Anything but the exact name of Preload is stored as Loadouts.
    row.Source = entry.Source == nameOf(Source::Preload) ? Source::Preload : Source::Loadouts;
    return row;
}

/// Whole or not at all, while the operator goes on.
void storeRecent(std::function<void()> change)
{
    // The change is captured by value at both levels, as it runs after the caller's variables may
    // be gone.
    launch(nullptr, [change] {
        return DatabaseAsync::write([change] {
            Transaction transaction;
            change();
            transaction.commit();
        });
    });
}
}

QCoro::Task<> RecentEnvelopes::LoadLast5SavedEnvelopesFromDb()
{
    try {
        QList<Last5SavedEnvelopes> entries;
        for (const LastFiveEnvelopes &row :
            co_await Rows<LastFiveEnvelopes>().orderByDescending(&LastFiveEnvelopes::Time).listAsync())
            entries << Last5SavedEnvelopes{
                row.Envelope, row.Order, row.ContainerId, row.ShipName, nameOf(row.Source), false, row.Time};
        // Replaced after all rows are read, so a failed read leaves the former entries standing.
        m_Entries.replaceRange(entries);
        setLastFiveEnvelopesIsExpanded(!entries.isEmpty());
    } catch (...) {
        reportError("LoadLast5SavedEnvelopesFromDb", std::current_exception());
    }
}

void RecentEnvelopes::noteOpened(const EnvelopeModel &envelope)
{
    QList<Last5SavedEnvelopes> entries = m_Entries.rows();
    // Drops the envelope opened before if it was never saved, so looking through several doesn't
    // fill the list.
    entries.removeIf([](const Last5SavedEnvelopes &entry) { return !entry.SavedDateTime; });
    const bool isNew = !envelope.EnvelopeNumber.isEmpty()
        && !firstWith(entries, &Last5SavedEnvelopes::Envelope, envelope.EnvelopeNumber);
    if (isNew)
        entries.prepend(entryOf(envelope, Source::Loadouts));
    for (Last5SavedEnvelopes &entry : entries)
        entry.IsCurrent = entry.Envelope == envelope.EnvelopeNumber;

    // A new entry has to be sorted in and the list cut. One that is already listed is just marked
    // and keeps its position.
    if (isNew)
        show(entries);
    else
        m_Entries.replaceRange(entries);
    setSelectedLast5SavedEnvelope(firstWith(m_Entries, &Last5SavedEnvelopes::IsCurrent, true));
}

void RecentEnvelopes::noteSaved()
{
    QList<Last5SavedEnvelopes> entries = m_Entries.rows();
    // The exchange both finds the open entry and closes it, so a second call without a new opening
    // changes no time.
    for (Last5SavedEnvelopes &entry : entries)
        if (std::exchange(entry.IsCurrent, false))
            entry.SavedDateTime = DateTime::now();
    show(entries);
    setSelectedLast5SavedEnvelope({});
    SaveLastFiveEnvelopes();
}

void RecentEnvelopes::show(QList<Last5SavedEnvelopes> entries)
{
    constexpr qsizetype longest = 7;
    // Without a time an entry counts as the latest possible, which puts the open one on top. If it
    // is the eighth, the oldest drops out.
    const auto timeOf = [](const Last5SavedEnvelopes &entry) { return entry.SavedDateTime.value_or(DateTime::max()); };
    std::stable_sort(
        entries.begin(), entries.end(), [&](const auto &a, const auto &b) { return timeOf(a) > timeOf(b); });
    m_Entries.replaceRange(entries.mid(0, longest));
}

void RecentEnvelopes::SaveLastFiveEnvelopes() const
{
    QList<LastFiveEnvelopes> rows;
    for (const Last5SavedEnvelopes &entry : m_Entries)
        if (entry.SavedDateTime)
            rows << rowOf(entry);
    // Works on rows copied beforehand, so later changes to the list don't reach this write.
    // Removing and inserting share one transaction, so a failure between them doesn't leave the
    // table empty.
    storeRecent([rows] {
        QList<LastFiveEnvelopes> stored = rows;
        Rows<LastFiveEnvelopes>().remove();
        Database::insertAll(stored);
    });
}

void RecentEnvelopes::SaveLastFiveEnvelope(const EnvelopeModel &envelope)
{
    LastFiveEnvelopes row = rowOf(entryOf(envelope, Source::Preload));
    row.Time = DateTime::now();
    storeRecent([row] {
        LastFiveEnvelopes stored = row;
        // An envelope already stored keeps its time and source. The look and the insert run in the
        // same transaction.
        if (!Rows<LastFiveEnvelopes>().where(&LastFiveEnvelopes::Envelope, row.Envelope).first())
            Database::insert(stored);
    });
}
