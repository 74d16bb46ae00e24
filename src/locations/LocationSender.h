#pragma once

#include "database/Rows.h"
#include "database/tables/LocationTransaction.h"

#include <QSet>

#include <deque>

/// Sends queued moves to the packhouse system in batches, and books its answers in the queue. For the UI thread.
///
/// Whatever was not answered for certain is sent again later, under the same number and time of creation, by which the
/// packhouse system knows it. Moves of one item go out in the order in which they were made.
class LocationSender
{
public:
    using Moves = Rows<LocationTransaction>;

    /// Tries each of these moves once; `moves` must include all of their items that wait and were not refused. They are
    /// read when it is their turn: while another run is at work, that one does it at its end, and nobody waits for it.
    /// Answers why one did not arrive; absent when nothing went wrong. A move that is refused is no such failure.
    static QCoro::Task<QString> send(Moves moves, QString backEnd);

private:
    /// What the packhouse system said, by the move's number: absent when it took the move, else why not.
    using Answers = QHash<int, QString>;

    explicit LocationSender(QString backEnd)
        : m_backEnd(std::move(backEnd))
    {
    }

    QCoro::Task<> sendAll(Moves moves);
    QCoro::Task<> sendBatch(QList<LocationTransaction> batch);
    /// One request; false when it failed as a whole.
    QCoro::Task<bool> attempt(QList<LocationTransaction> batch);
    QCoro::Task<Answers> ask(QList<LocationTransaction> batch) const;
    void fail(const QString &message);
    /// It is the server that fails, not single moves: the next run tries again.
    bool isOutOfReach() const { return m_inVain >= 3 * (m_batchSize + 1); }

    const QString m_backEnd;
    /// Items with a move that wasn't answered: later ones have to wait behind it.
    QSet<QString> m_held;
    const int m_batchSize = std::max(1, Settings::TaskTimerBatchGroup());
    /// Failures in a row. One without an answer, or for want of a sign-in, counts as much as a batch and all its moves.
    int m_inVain = 0;
    QString m_failure;
};
