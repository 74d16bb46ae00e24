/*
 * Speaks HTTP/1.1 directly over sockets. The listener's thread turns each accepted socket into a
 * Connection, whose own thread collects bytes until a request is whole, passes it to the handler
 * and sends the answer in the way its delivery demands. Bytes beyond one request stay buffered for
 * the next. A connection that has ended is joined and closed when a later socket arrives or the
 * server is destroyed.
 */
#include "packhouse/HttpServer.h"

#include <QUrl>

#include <atomic>
#include <cerrno>

#include <netinet/in.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>
#include <zlib.h>

namespace practice
{
namespace
{
/// The request that begins with these lines; its body is still to come.
Request parsed(const QByteArray &head)
{
    // Splitting at the line feed leaves a carriage return at the end of lines, which trimmed()
    // takes off the header values.
    QByteArrayList lines = head.split('\n');
    const QByteArrayList start = lines.takeFirst().split(' ');
    const QByteArray target = start.value(1);
    Request request;
    request.method = start.first();
    request.path = QString::fromUtf8(target.split('?').first());
    // For "/a?b=1" the path has 2 bytes, so the query starts at byte 3: "b=1". Without a question
    // mark the position lies past the end and the query is empty.
    request.query = target.mid(request.path.toUtf8().size() + 1);
    for (const QByteArray &line : lines) {
        const qsizetype colon = line.indexOf(':');
        request.headers.insert(line.left(colon).toLower(), line.mid(colon + 1).trimmed());
    }
    // The plus signs become spaces before unescaping, so that an escaped plus survives:
    // "a=b+c%2Bd" gives "b c+d". A pair without an equals sign is left out, and of a repeated key
    // the last value stays.
    for (QByteArray pair : request.query.split('&')) {
        const qsizetype equals = pair.replace('+', ' ').indexOf('=');
        if (equals >= 0)
            request.parameters.insert(
                QUrl::fromPercentEncoding(pair.left(equals)), QUrl::fromPercentEncoding(pair.mid(equals + 1)));
    }
    return request;
}

QByteArray zipped(const QByteArray &text)
{
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, 16 + MAX_WBITS, 8, Z_DEFAULT_STRATEGY); // 16: as gzip
    // deflateBound gives the largest size the result can have, so one call of deflate with
    // Z_FINISH is enough. What remains in avail_out is unused room and is cut off below.
    QByteArray packed(qsizetype(deflateBound(&stream, uLong(text.size()))), Qt::Uninitialized);
    stream.next_in = reinterpret_cast<Bytef *>(const_cast<char *>(text.data()));
    stream.avail_in = uInt(text.size());
    stream.next_out = reinterpret_cast<Bytef *>(packed.data());
    stream.avail_out = uInt(packed.size());
    deflate(&stream, Z_FINISH);
    deflateEnd(&stream);
    packed.chop(stream.avail_out);
    return packed;
}
}

/// A client's connection, served on a thread of its own: clients keep many open. It lasts until the client hangs up, or
/// an answer that is delivered badly ends it.
class HttpServer::Connection
{
public:
    Connection(int socket, Handler handler)
        : m_socket(socket)
        , m_handler(std::move(handler))
        , m_thread(&Connection::serve, this)
    {
    }
    ~Connection()
    {
        ::shutdown(m_socket, SHUT_RDWR); // ends every wait for the client
        // The thread has to end before the socket is closed: otherwise it could go on using a
        // descriptor number that the system has already given to something else.
        m_thread.join();
        ::close(m_socket);
    }
    bool isOver() const { return m_isOver; }

private:
    void serve()
    {
        // Sends small pieces at once. Otherwise the system could hold them back and merge them,
        // which would blur the pauses of a slow answer.
        const int yes = 1;
        ::setsockopt(m_socket, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
        while (const std::optional<Request> request = hear())
            if (!deliver(m_handler(*request), request->headers["accept-encoding"].contains("gzip")))
                break;
        ::shutdown(m_socket, SHUT_RDWR);
        // Set as the thread's last step, so that joining a connection that is over takes hardly
        // any time on the listener's thread.
        m_isOver = true;
    }

    /// The next request; none when the client has hung up.
    std::optional<Request> hear()
    {
        const QByteArray endOfHead = "\r\n\r\n";
        while (!m_heard.contains(endOfHead))
            if (!fill())
                return {};
        const qsizetype head = m_heard.indexOf(endOfHead) + endOfHead.size();
        Request request = parsed(m_heard.left(head - endOfHead.size()));
        // A missing header reads as an empty text and so as 0: the request then has no body. The
        // method plays no part in this.
        const qsizetype body = request.headers["content-length"].toLongLong();
        while (m_heard.size() < head + body)
            if (!fill())
                return {};
        request.body = m_heard.mid(head, body);
        // Keeps what the client has already sent of its next request.
        m_heard.remove(0, head + body);
        return request;
    }

    /// False when the connection is of no further use.
    bool deliver(const Answer &answer, bool canUnzip)
    {
        const Reply &reply = answer.reply;
        const bool isZipped = canUnzip && reply.contentType.startsWith("application/json");
        const QByteArray body = isZipped ? zipped(reply.body) : reply.body;
        // Content-Length always names the full body as sent, after zipping. With Half, a body of
        // 100 bytes is announced as 100 and ends after 50, by which the client can tell that it
        // was cut.
        QByteArray head = "HTTP/1.1 " + QByteArray::number(reply.status) + " \r\nContent-Type: " + reply.contentType
            + "\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\n";
        if (isZipped)
            head += "Content-Encoding: gzip\r\n";
        for (const auto &[name, value] : reply.headers.asKeyValueRange())
            head += name + ": " + value + "\r\n";
        head += "\r\n";

        switch (answer.delivery) {
        case Fault::Whole:
            return send(head + body, answer.pause);
        case Fault::Half:
            send(head + body.left(body.size() / 2), answer.pause);
            return false;
        case Fault::Nothing:
            return false;
        case Fault::Never:
            // Reads on without answering until the client hangs up or the destructor shuts the
            // socket down.
            while (fill()) { }
            return false;
        case Fault::Endless:
            // The reply's body is not sent here; it only sets the announced length. With 1'000'000
            // bytes announced and one sent every 10 ms, the client could listen for more than two
            // hours.
            send(head);
            while (send("x", std::chrono::milliseconds(10))) { }
            return false;
        }
        return false;
    }

    bool fill()
    {
        char bytes[16384];
        // 0 means that the client has hung up and a negative length that receiving failed; both
        // end the connection. An interrupted call is repeated.
        const ssize_t length = TEMP_FAILURE_RETRY(::recv(m_socket, bytes, sizeof bytes, 0));
        if (length > 0)
            m_heard.append(bytes, length);
        return length > 0;
    }
    bool send(const QByteArray &text, std::chrono::milliseconds pause = {})
    {
        // 1000 bytes make pieces of 51, which is 20 of them. The added 1 keeps a text of fewer
        // than 20 bytes from getting pieces of size 0, with which the loop would not advance.
        const qsizetype piece = pause.count() ? text.size() / 20 + 1 : text.size();
        for (qsizetype sent = 0; sent < text.size();) {
            std::this_thread::sleep_for(pause);
            // The system may take less than it is offered, so the loop goes on from what was
            // really sent. Without MSG_NOSIGNAL, writing to a client that has gone would raise
            // SIGPIPE and by default end the process.
            const ssize_t length = TEMP_FAILURE_RETRY(
                ::send(m_socket, text.constData() + sent, std::min(piece, text.size() - sent), MSG_NOSIGNAL));
            if (length <= 0)
                return false;
            sent += length;
        }
        return true;
    }

    const int m_socket;
    const Handler m_handler;
    QByteArray m_heard;
    std::atomic_bool m_isOver = false;
    std::thread m_thread; // last: it uses all of the above
};

HttpServer::HttpServer(int port, Handler handler)
    : m_listener(port, [this, handler = std::move(handler)](int socket) {
        // Runs on the listener's thread, as does the line below. The list builds each connection
        // in place and never moves it, which matters because its thread holds a pointer to it.
        m_connections.remove_if(std::mem_fn(&Connection::isOver));
        m_connections.emplace_back(socket, handler);
    })
{
}

// Defined here because destroying the list needs the complete Connection. The listener goes first,
// so no connection is added while the list is being cleared.
HttpServer::~HttpServer() = default;
}
