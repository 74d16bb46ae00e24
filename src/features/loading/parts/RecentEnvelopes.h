#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "pallets/envelope/EnvelopeModel.h"

#include <QCoroTask>

/// One line of the recent envelopes.
struct Last5SavedEnvelopes {
    RECORD(Last5SavedEnvelopes)
    FIELD(QString, Envelope)
    FIELD(QString, OrderNumber)
    FIELD(QString, ContID)
    FIELD(QString, Shipname)
    FIELD(QString, Source) ///< "Loadouts" or "Preload"
    FIELD(bool, IsCurrent) ///< open, and not saved since
    OPTIONAL_FIELD(DateTime, SavedDateTime)

    Q_PROPERTY(QString Time READ Time)
    QString Time() const { return SavedDateTime ? SavedDateTime->format("t") : ""; }
};

/// The seven envelopes that were worked on last, so that a loadout can be taken up again with one tap: the open one
/// while it was never saved, then the newest. What the database refuses stands only in the crash log.
class RecentEnvelopes : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(Last5SavedEnvelopes, Entries)
    OPTIONAL_PROPERTY(Last5SavedEnvelopes, SelectedLast5SavedEnvelope)
    PROPERTY(bool, LastFiveEnvelopesIsExpanded, false)

public:
    QCoro::Task<> LoadLast5SavedEnvelopesFromDb();
    /// It takes the place of one that was only looked at. Without a number none is open.
    void noteOpened(const EnvelopeModel &envelope);
    /// Gives the open one the present time.
    void noteSaved();
    /// Stores those that have a time, in place of all that were stored.
    void SaveLastFiveEnvelopes() const;

    /// Stores an envelope that has had a pallet preloaded, unless it is there already.
    static void SaveLastFiveEnvelope(const EnvelopeModel &envelope);

private:
    void show(QList<Last5SavedEnvelopes> entries);
};
