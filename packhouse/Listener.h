#pragma once

#include <functional>
#include <thread>

namespace practice
{
/// Takes the connections to a loopback port, one after the other, until it is destroyed.
class Listener
{
public:
    /// Takes any free port for 0, and throws when the port is taken. `take` is called on the listener's thread and has
    /// to see to it that the socket is closed.
    Listener(int port, std::function<void(int socket)> take);
    ~Listener();
    int port() const { return m_port; }

private:
    void serve();

    const std::function<void(int)> m_take;
    const int m_socket;
    int m_port = 0;
    std::thread m_thread;
};
}
