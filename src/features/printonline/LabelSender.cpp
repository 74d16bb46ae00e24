#include "features/printonline/LabelSender.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "device/Crashes.h"
#include "settings/Settings.h"

#include <QNetworkProxy>
#include <QTcpSocket>
#include <QTimer>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace
{
constexpr std::chrono::milliseconds connectingTime{1000};
constexpr std::chrono::milliseconds writingTime{500};
constexpr std::chrono::milliseconds closingTime{500};

QByteArray inAscii(const QString &text)
{
    QByteArray bytes;
    for (const char32_t character : text.toUcs4())
        bytes += character < 128 ? char(character) : '?';
    return bytes;
}

/// Ends when `holds` does, the socket has closed, or the time is over; gives what `holds` says then.
QCoro::Task<bool> waitOn(QTcpSocket *socket, std::chrono::milliseconds atMost, std::function<bool()> holds)
{
    Answer<bool> isOver(true);
    const auto end = [giver = isOver.giver()] { giver.give(true); };
    const auto look = [=] {
        if (holds() || socket->state() == QAbstractSocket::UnconnectedState)
            end();
    };
    const QObject waiting;
    QObject::connect(socket, &QTcpSocket::stateChanged, &waiting, look);
    QObject::connect(socket, &QTcpSocket::bytesWritten, &waiting, look);
    QTimer::singleShot(atMost, &waiting, end);
    look();
    co_await isOver;
    co_return holds();
}

/// One echo request, where the system lets a user send it. Its answer would change nothing, so none is read.
void ping(const QString &address)
{
    bool isIPv4 = false;
    const quint32 host = QHostAddress(address).toIPv4Address(&isIPv4);
    const int icmp = isIPv4 ? ::socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, IPPROTO_ICMP) : -1;
    if (icmp < 0)
        return;
    const quint8 echoRequest[8] = {8}; // the system fills in the rest
    const sockaddr_in to{AF_INET, 0, {htonl(host)}, {}};
    ::sendto(icmp, echoRequest, sizeof echoRequest, MSG_DONTWAIT, reinterpret_cast<const sockaddr *>(&to), sizeof to);
    ::close(icmp);
}

QCoro::Task<> transmit(QString address, quint16 port, QByteArray message)
{
    QTcpSocket socket;
    const auto failure = [&] {
        const bool isLate = socket.error() == QAbstractSocket::UnknownSocketError;
        return Exception(QString("The label could not be sent to the print service at %1: %2.")
                             .arg(address, isLate ? "No answer" : socket.errorString()));
    };
    socket.setProxy(QNetworkProxy::NoProxy);
    socket.connectToHost(address, port, QIODevice::ReadWrite, QAbstractSocket::IPv4Protocol);
    const auto isConnected = [&] { return socket.state() == QAbstractSocket::ConnectedState; };
    if (!co_await waitOn(&socket, connectingTime, isConnected)) {
        ping(address);
        throw failure();
    }

    socket.write(message);
    socket.flush();
    const bool isWritten
        = socket.bytesToWrite() == 0 || co_await waitOn(&socket, writingTime, [&] { return !socket.bytesToWrite(); });
    // Shutting down is what tells the service that the message is whole.
    if (!isWritten || !isConnected() || ::shutdown(int(socket.socketDescriptor()), SHUT_WR) != 0)
        throw failure();
    co_await waitOn(&socket, closingTime, [&] { return !isConnected(); });
}
}

quint16 LabelSender::Port = 9100;

void LabelSender::send(const QString &graderCode, const QString &dropCode, const Labels &labels)
{
    const QString address = Settings::TarselPackOnlineIPAddress();
    if (address.isEmpty())
        throw CustomException("No Tarsel Pack Online IP Address set, please enter in Settings and try again.", "");
    const QStringList fields{graderCode, dropCode, "1", labels.kind, QString::number(labels.quantity)};
    m_queue.add(shared_from_this(), Q_FUNC_INFO,
        [this, address, message = inAscii(fields.join('|')), quantity = labels.quantity] {
            return sendOrTell(address, message, quantity);
        });
}

QCoro::Task<> LabelSender::sendOrTell(QString address, QByteArray message, int quantity)
{
    const Thrown failure = co_await errorOf(transmit(address, Port, message));
    if (!failure)
        co_return;
    Crashes::TrackError(failure.error);
    // One alert stands for all labels that fail until it is dismissed, and holds up none.
    if (std::exchange(m_missing, m_missing + quantity) > 0)
        co_return;
    launch(shared_from_this(), [this, failure, quantity]() -> QCoro::Task<> {
        const QString title = "Error Printing Label";
        co_await Dialogs::instance().showError(failure.error, title);
        if (const int missing = std::exchange(m_missing, 0); missing > quantity)
            co_await Dialogs::instance().showError(QString("%1 labels have not been printed.").arg(missing), title);
    });
}
