#include "packhouse/HttpServer.h"

#include <httplib.h>

#include <QUrl>

#include <cerrno>
#include <condition_variable>
#include <mutex>
#include <set>
#include <stdexcept>
#include <thread>

#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace practice
{
namespace
{
/// A client's connection. Keeps each answer until it is whole, to deliver it as ordered.
class Connection : public httplib::Stream
{
public:
    explicit Connection(int socket)
        : m_socket(socket)
    {
        // The library would hang up after five quiet seconds, and a request that is just setting out would be lost.
        constexpr timeval never{};
        for (const int direction : {SO_RCVTIMEO, SO_SNDTIMEO})
            ::setsockopt(m_socket, SOL_SOCKET, direction, &never, sizeof never);
    }

    /// Waits for the next request; false when the client has hung up.
    bool hears() { return !m_heard.isEmpty() || fill(); }

    bool is_readable() const override { return true; }
    bool is_writable() const override { return true; }
    ssize_t read(char *to, size_t size) override
    {
        if (!hears())
            return 0;
        const qsizetype length = std::min<qsizetype>(size, m_heard.size());
        std::copy_n(m_heard.constData(), length, to);
        m_heard.remove(0, length);
        return length;
    }
    ssize_t write(const char *from, size_t size) override
    {
        m_answer.append(from, static_cast<qsizetype>(size));
        return static_cast<ssize_t>(size);
    }
    void get_remote_ip_and_port(std::string &, int &) const override { }
    void get_local_ip_and_port(std::string &, int &) const override { }
    socket_t socket() const override { return m_socket; }

    /// False when the connection is of no further use.
    bool deliver(const HttpServer::Answer &answer)
    {
        const QByteArray text = std::exchange(m_answer, {});
        switch (answer.delivery) {
        case Fault::Whole:
            return send(text, answer.pause);
        case Fault::Half:
            send(text.left(text.size() - (answer.reply.body.size() + 1) / 2), answer.pause);
            return false;
        case Fault::Nothing:
            return false;
        case Fault::Never:
            while (fill()) { }
            return false;
        case Fault::Endless:
            const qsizetype head = text.size() - answer.reply.body.size();
            bool isHeard = send(text.left(head), {});
            for (qsizetype sent = head; isHeard && sent < text.size(); ++sent)
                isHeard = send(text.mid(sent, 1), std::chrono::milliseconds(10));
            return false;
        }
        return false;
    }

private:
    bool fill()
    {
        char bytes[16384];
        ssize_t length = 0;
        do
            length = ::recv(m_socket, bytes, sizeof bytes, 0);
        while (length < 0 && errno == EINTR);
        if (length > 0)
            m_heard.append(bytes, length);
        return length > 0;
    }
    bool send(const QByteArray &text, std::chrono::milliseconds pause)
    {
        const qsizetype piece = pause.count() ? text.size() / 20 + 1 : text.size();
        for (qsizetype sent = 0; sent < text.size();) {
            std::this_thread::sleep_for(pause);
            const ssize_t length
                = ::send(m_socket, text.constData() + sent, std::min(piece, text.size() - sent), MSG_NOSIGNAL);
            if (length <= 0)
                return false;
            sent += length;
        }
        return true;
    }

    const int m_socket;
    QByteArray m_heard, m_answer;
};

/// One thread for each connection: clients keep more of them open than a pool has threads.
class Threads : public httplib::TaskQueue
{
public:
    void enqueue(std::function<void()> work) override
    {
        const std::lock_guard lock(m_mutex);
        ++m_running;
        std::thread([this, work = std::move(work)] {
            work();
            const std::lock_guard lock(m_mutex);
            if (--m_running == 0)
                m_idle.notify_all();
        }).detach();
    }
    void shutdown() override
    {
        std::unique_lock lock(m_mutex);
        m_idle.wait(lock, [this] { return m_running == 0; });
    }

private:
    std::mutex m_mutex;
    std::condition_variable m_idle;
    int m_running = 0;
};

Request heard(const httplib::Request &from)
{
    Request request;
    request.method = QByteArray::fromStdString(from.method);
    const QByteArray target = QByteArray::fromStdString(from.target);
    request.path = QString::fromUtf8(target.split('?').first());
    request.query = target.mid(request.path.toUtf8().size() + 1);
    for (const auto &[name, value] : from.headers)
        request.headers.insert(QByteArray::fromStdString(name).toLower(), QByteArray::fromStdString(value));
    request.body = QByteArray::fromStdString(from.body);
    for (QByteArray pair : request.query.split('&')) {
        const qsizetype equals = pair.replace('+', ' ').indexOf('=');
        if (equals >= 0)
            request.parameters.insert(
                QUrl::fromPercentEncoding(pair.left(equals)), QUrl::fromPercentEncoding(pair.mid(equals + 1)));
    }
    return request;
}

/// What the handler decided for the request that this connection's thread is busy with.
thread_local HttpServer::Answer decided{Reply(400)};
}

class HttpServer::Listener : public httplib::Server
{
public:
    explicit Listener(HttpServer::Handler handler)
    {
        // By itself the library would share a port with another packhouse, and each get some of the requests.
        set_socket_options([](int socket) {
            const int yes = 1;
            ::setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
        });
        set_tcp_nodelay(true);
        set_keep_alive_max_count(1'000'000);
        new_task_queue = [] { return new Threads; };
        const auto answer
            = [handler = std::move(handler)](const httplib::Request &request, httplib::Response &response) {
                  decided = handler(heard(request));
                  response.status = decided.reply.status;
                  response.set_content(decided.reply.body.toStdString(), decided.reply.contentType.toStdString());
                  for (const auto &[name, value] : decided.reply.headers.asKeyValueRange())
                      response.set_header(name.toStdString(), value.toStdString());
              };
        Get(".*", answer);
        Post(".*", answer);
        Put(".*", answer);
    }

    void run()
    {
        m_thread = std::thread([this] { listen_after_bind(); });
        while (!is_running())
            std::this_thread::yield();
    }

    void end()
    {
        stop();
        {
            const std::lock_guard lock(m_mutex);
            m_ending = true;
            for (const int socket : m_sockets)
                ::shutdown(socket, SHUT_RDWR);
        }
        m_thread.join();
    }

private:
    bool process_and_close_socket(socket_t socket) override
    {
        {
            const std::lock_guard lock(m_mutex);
            m_sockets.insert(socket);
            if (m_ending)
                ::shutdown(socket, SHUT_RDWR);
        }
        Connection connection(socket);
        for (bool closed = false; !closed && connection.hears();) {
            decided = {Reply(400)};
            process_request(
                connection, false, closed, [&](httplib::Request &request) { readBody(connection, request); });
            closed |= !connection.deliver(decided);
        }
        const std::lock_guard lock(m_mutex);
        m_sockets.erase(socket);
        return ::close(socket) == 0;
    }

    /// The library takes no body from a GET request, and then mistakes it for the next request.
    static void readBody(Connection &connection, httplib::Request &request)
    {
        if (request.method != "GET" || !request.has_header("Content-Length"))
            return;
        request.body.resize(std::stoul(request.get_header_value("Content-Length")));
        for (size_t read = 0; read < request.body.size();) {
            const ssize_t length = connection.read(request.body.data() + read, request.body.size() - read);
            if (length <= 0)
                return;
            read += static_cast<size_t>(length);
        }
    }

    std::mutex m_mutex;
    std::set<int> m_sockets;
    bool m_ending = false;
    std::thread m_thread;
};

HttpServer::HttpServer(int port, Handler handler)
    : m_listener(std::make_unique<Listener>(std::move(handler)))
{
    if (port)
        m_port = m_listener->bind_to_port("127.0.0.1", port) ? port : -1;
    else
        m_port = m_listener->bind_to_any_port("127.0.0.1");
    if (m_port < 0)
        throw std::runtime_error("Port " + std::to_string(port) + " is taken: end what uses it, or name another one");
    m_listener->run();
}

HttpServer::~HttpServer()
{
    m_listener->end();
}
}
