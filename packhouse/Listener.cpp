/*
 * Opens a loopback port in the constructor and accepts connections on a thread of its own, handing
 * each descriptor to m_take. While m_take runs, further connections wait in the system's queue.
 */
#include "packhouse/Listener.h"

#include <cerrno>
#include <stdexcept>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace practice
{
Listener::Listener(int port, std::function<void(int)> take)
    : m_take(std::move(take))
    , m_socket(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0))
{
    const int yes = 1;
    // Lets the port be bound again while old connections to it are still in TIME_WAIT.
    setsockopt(m_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in loopback{AF_INET, htons(port), {htonl(INADDR_LOOPBACK)}, {}};
    auto *address = reinterpret_cast<sockaddr *>(&loopback);
    socklen_t size = sizeof loopback;
    // getsockname comes last, to read back the port that the system chose for 0.
    if (bind(m_socket, address, size) || listen(m_socket, SOMAXCONN) || getsockname(m_socket, address, &size)) {
        close(m_socket);
        throw std::runtime_error("Port " + std::to_string(port) + " is taken");
    }
    m_port = ntohs(loopback.sin_port);
    // Started last: the port is known by then, and no thread is running if the constructor throws.
    m_thread = std::thread(&Listener::serve, this);
}

Listener::~Listener()
{
    shutdown(m_socket, SHUT_RDWR); // ends the wait for a connection
    m_thread.join();
    close(m_socket);
}

void Listener::serve()
{
    for (;;) {
        const int connection = accept4(m_socket, nullptr, nullptr, SOCK_CLOEXEC);
        // An interrupted or aborted attempt concerns one connection; any other error, as after the
        // destructor's shutdown, ends the thread.
        if (connection >= 0)
            m_take(connection);
        else if (errno != EINTR && errno != ECONNABORTED)
            return;
    }
}
}
