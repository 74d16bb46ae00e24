#include "packhouse/PrintService.h"

#include <cerrno>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace practice
{
/// None when the sender breaks off, or keeps the others waiting for too long.
static std::optional<QByteArray> messageOn(int connection)
{
    const timeval patience{.tv_sec = 10, .tv_usec = 0};
    setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    QByteArray message;
    char piece[256];
    ssize_t size = 0;
    while ((size = read(connection, piece, sizeof piece)) > 0)
        message.append(piece, size);
    return size == 0 && !message.isEmpty() ? std::optional(message) : std::nullopt;
}

PrintService::PrintService(Packhouse &packhouse, int port, Printed printed)
    : m_packhouse(packhouse)
    , m_printed(std::move(printed))
    , m_listener(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0))
{
    const int yes = 1;
    setsockopt(m_listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in loopback{AF_INET, htons(port), {htonl(INADDR_LOOPBACK)}, {}};
    auto *address = reinterpret_cast<sockaddr *>(&loopback);
    socklen_t size = sizeof loopback;
    if (bind(m_listener, address, size) || listen(m_listener, SOMAXCONN) || getsockname(m_listener, address, &size)) {
        close(m_listener);
        throw std::runtime_error("The print service can't listen on port " + std::to_string(port));
    }
    m_port = ntohs(loopback.sin_port);
    m_thread = std::thread(&PrintService::serve, this);
}

PrintService::~PrintService()
{
    shutdown(m_listener, SHUT_RDWR); // ends the wait for a connection
    m_thread.join();
    close(m_listener);
}

void PrintService::serve()
{
    for (;;) {
        const int connection = accept4(m_listener, nullptr, nullptr, SOCK_CLOEXEC);
        if (connection < 0 && (errno == EINTR || errno == ECONNABORTED))
            continue;
        if (connection < 0)
            return;
        if (const std::optional<QByteArray> message = messageOn(connection)) {
            m_packhouse.data()->prints << Print{Document, QString::fromLatin1(*message)};
            if (m_printed)
                m_printed(*message);
        }
        close(connection);
    }
}
}
