/*
 * Receives one message per connection and adds it to the packhouse's prints, all on the listener's
 * thread.
 */
#include "packhouse/PrintService.h"

#include <sys/socket.h>
#include <unistd.h>

namespace practice
{
/// None when the sender breaks off, or keeps the others waiting for too long.
static std::optional<QByteArray> messageOn(int connection)
{
    // The ten seconds apply to each read, not to the whole message.
    const timeval patience{.tv_sec = 10, .tv_usec = 0};
    setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    QByteArray message;
    char piece[256];
    ssize_t size = 0;
    while ((size = read(connection, piece, sizeof piece)) > 0)
        message.append(piece, size);
    // 0 is the sender's orderly end; a timeout or an error leaves -1, and the part received is
    // dropped.
    return size == 0 && !message.isEmpty() ? std::optional(message) : std::nullopt;
}

PrintService::PrintService(Packhouse &packhouse, int port, Printed printed)
    : m_listener(port, [&packhouse, printed = std::move(printed)](int connection) {
        if (const std::optional<QByteArray> message = messageOn(connection)) {
            packhouse.data()->prints << Print{Document, QString::fromLatin1(*message)};
            if (printed)
                printed(*message);
        }
        // Closed after the message is stored, so a sender that waits for this finds it in the
        // prints.
        close(connection);
    })
{
}
}
