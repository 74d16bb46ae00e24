#pragma once

#include "packhouse/Fault.h"
#include "packhouse/Listener.h"
#include "packhouse/Request.h"

#include <list>

namespace practice
{
/// The HTTP side of the packhouse: hears whole requests, also GET with a body, and answers as badly as ordered.
class HttpServer
{
public:
    struct Answer {
        Reply reply;
        Fault::Delivery delivery = Fault::Whole;
        std::chrono::milliseconds pause{0};
    };
    using Handler = std::function<Answer(Request)>;

    /// Listens on a loopback port, any free one for 0, and throws when that is taken. The handler is called on the
    /// threads of the connections.
    HttpServer(int port, Handler handler);
    /// Closes every connection at once.
    ~HttpServer();
    int port() const { return m_listener.port(); }

private:
    class Connection;
    std::list<Connection> m_connections;
    Listener m_listener; // last: its thread uses the list
};
}
