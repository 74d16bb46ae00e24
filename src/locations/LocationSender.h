#pragma once

#include "database/Rows.h"
#include "database/tables/LocationTransaction.h"

#include <QSet>

#include <list>

/// Sends queued moves to the packhouse system in batches, and books its answers in the queue. For the UI thread.
///
/// Whatever was not answered for certain is sent again later, as the same item of a request. Moves of one item go out
/// in the order in which they were made, never two in one request, and none after a later one has gone out. One that
/// was refused is sent again only while no other device has put its pallet anywhere since.
class LocationSender
{
public:
    using Moves = Rows<LocationTransaction>;

    /// So often the server may fail with a move before it gives way to a later one of its item.
    static constexpr int Patience = 5;

    /// Tries each of these moves once; an earlier one of their items that is left out is superseded. They are read when
    /// it is their turn: while another run is at work, that one does it at its end, and nobody waits for it.
    /// Answers why one did not arrive; absent when nothing went wrong. A move that is refused is no such failure: the
    /// operator hears of it here, once, and pages by "LocTransRefused"; both again when it isn't sent any more.
    static QCoro::Task<QString> send(Moves moves, QString backEnd);

private:
    /// What the packhouse system said, by the move's number: absent when it took the move, else why not.
    using Answers = QHash<int, QString>;

    explicit LocationSender(QString backEnd)
        : m_backEnd(std::move(backEnd))
        , m_system(Utils::currentSystem())
    {
    }

    /// Those that this system still has to get.
    Moves unsent(const Moves &moves) const;
    QCoro::Task<> sendAll(Moves moves);
    QList<LocationTransaction> takeBatch(std::list<LocationTransaction> &waiting) const;
    QCoro::Task<> sendBatch(QList<LocationTransaction> batch);
    QCoro::Task<QList<LocationTransaction>> withoutOvertaken(QList<LocationTransaction> batch) const;
    /// One request; false when it failed as a whole.
    QCoro::Task<bool> attempt(QList<LocationTransaction> batch);
    QCoro::Task<> bookFailure(QList<LocationTransaction> batch, std::exception_ptr error);
    QCoro::Task<Answers> ask(QList<LocationTransaction> batch) const;
    void fail(const QString &message);
    /// It is the server that fails, not single moves, or the device works for another system now, which would get them.
    /// The next run tries again.
    bool isOutOfReach() const;

    const QString m_backEnd;
    const QString m_system;
    /// Items with a move that wasn't answered: later ones have to wait behind it.
    QSet<QString> m_held;
    const int m_batchSize = std::max(1, Settings::TaskTimerBatchGroup());
    /// Failures in a row. One without an answer counts as much as a batch and all its moves.
    int m_inVain = 0;
    bool m_isSignInNeeded = false;
    QString m_failure;
};
