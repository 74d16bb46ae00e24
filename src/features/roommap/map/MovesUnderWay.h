#pragma once

#include "core/dialogs/Waits.h"
#include "locations/LocationMoves.h"

/// Sends the map's moves while the operator goes on, and lets a reload wait for them: the server's answer would show
/// the item where it stood before.
class MovesUnderWay : public std::enable_shared_from_this<MovesUnderWay>
{
public:
    /// Ends when the move is on disk, and throws when it can't be stored.
    QCoro::Task<> save(LocationTransaction move)
    {
        co_await LocationMoves::store(move);
        launch(shared_from_this(), [this, item = move.ItemNumber] { return send(item); });
    }

    /// Until each has been tried once. One that didn't get through waits in the queue.
    QCoro::Task<> tried()
    {
        if (m_sending == 0)
            co_return;
        Answer<bool> end(true);
        m_waiters << end.giver();
        const Wait wait([giver = end.giver()] { giver.give(true); });
        co_await end;
    }

private:
    QCoro::Task<> send(QString item)
    {
        ++m_sending;
        co_await LocationMoves::send(item);
        if (--m_sending == 0)
            m_waiters.clear();
    }

    int m_sending = 0;
    QList<Answer<bool>::Giver> m_waiters;
};
