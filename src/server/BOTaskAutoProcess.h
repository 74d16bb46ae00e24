#pragma once

#include <QCoroTask>
#include <QString>

#include <functional>

/// Sends what the device has queued, again and again, in the background of whatever the operator does.
class BOTaskAutoProcess
{
public:
    /// Sends one queue. It gets the name of the site's system: "tarsel", "international", "brenmologistics", "radidar".
    using Send = std::function<QCoro::Task<>(QString backend)>;

    /// Adds a queue to every run. Stands once in the source file of the queue.
    struct Queue {
        explicit Queue(Send send);
    };

    /// One run. What goes wrong is told to the operator, and the run ends when they have seen it.
    static QCoro::Task<> ProcessBatchedTransactionsAsync();
};
