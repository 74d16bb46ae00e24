#pragma once

#include "core/async/Async.h"

#include <stop_token>

/// What the scans of one page ask for. They are dealt with whole and one after the other, and only the answer to the
/// newest question counts: asking again ends the request of the question before, however long the server takes.
class LookupQueue
{
public:
    /// `overtaken` belongs into the client that asks; an answer that comes with it set is not shown.
    using Lookup = std::function<QCoro::Task<>(std::stop_token overtaken)>;

    void ask(std::shared_ptr<void> keep, const char *where, Lookup lookup)
    {
        stop();
        m_newest = std::stop_source();
        add(std::move(keep), where,
            [lookup = std::move(lookup), overtaken = m_newest.get_token()] { return lookup(overtaken); });
    }
    /// A scan that needs the answer to the last question, such as a pack of the pallet before.
    void add(std::shared_ptr<void> keep, const char *where, Job job)
    {
        m_queue.add(std::move(keep), where, std::move(job));
    }
    /// Nobody waits for an answer any more: the page has closed.
    void stop() { m_newest.request_stop(); }

private:
    SerialQueue m_queue;
    std::stop_source m_newest;
};
