#pragma once

#include "packhouse/Listener.h"
#include "packhouse/Packhouse.h"

namespace practice
{
/// Prints the labels of grader drops. It takes one message on each TCP connection, one connection after the other; a
/// message is whole when its sender shuts down. It stands in the packhouse's `prints` as the subject of a Document.
class PrintService
{
public:
    static constexpr auto Document = "print service message";
    using Printed = std::function<void(const QByteArray &message)>;

    /// Listens on a loopback port, any free one for 0, and throws when that is taken. `printed` is called on its
    /// thread.
    explicit PrintService(Packhouse &packhouse, int port = 0, Printed printed = {});
    int port() const { return m_listener.port(); }

private:
    Listener m_listener;
};
}
