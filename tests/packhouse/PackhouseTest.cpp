#include "packhouse/Packhouse.h"
#include "packhouse/Token.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QTcpSocket>

using namespace practice;
using namespace std::chrono_literals;

namespace
{
/// Talks to the packhouse in plain bytes, so that no client of ours stands between.
class Caller
{
public:
    explicit Caller(const Packhouse &packhouse)
    {
        m_socket.connectToHost(packhouse.url().host(), static_cast<quint16>(packhouse.url().port()));
        EXPECT_TRUE(m_socket.waitForConnected());
    }

    void say(const QByteArray &text) { m_socket.write(text); }
    QByteArray hearUntil(const QByteArray &end)
    {
        while (!m_heard.contains(end) && m_socket.waitForReadyRead(5000))
            m_heard += m_socket.readAll();
        const qsizetype found = m_heard.indexOf(end);
        const QByteArray text = m_heard.left(found < 0 ? m_heard.size() : found + end.size());
        m_heard.remove(0, text.size());
        return text;
    }
    QByteArray hearUntilHungUp() { return hearUntil("no such text"); }
    bool hearsNothingFor(std::chrono::milliseconds time) { return !m_socket.waitForReadyRead(int(time.count())); }
    bool isConnected() const { return m_socket.state() == QAbstractSocket::ConnectedState; }

private:
    QTcpSocket m_socket;
    QByteArray m_heard;
};

const QByteArray home = "GET /api/v4/Home HTTP/1.1\r\nAccept-Encoding: gzip\r\n\r\n";
const QByteArray homeBody = "Practice packhouse";
}

TEST(Packhouse, ServesOnlyWhoHasSignedIn)
{
    Packhouse packhouse;
    const auto now = QDateTime::currentDateTime();
    const auto status = [&](const QByteArray &authorization) {
        Caller caller(packhouse);
        caller.say("GET /api/v4/Enquiry/Packs/10000001 HTTP/1.1\r\nAuthorization: " + authorization + "\r\n\r\n");
        return caller.hearUntil("\r\n").mid(9, 3);
    };
    const QByteArray token = token::issue("ben", now.addSecs(60));
    EXPECT_EQ(status("bearer " + token), "200");
    EXPECT_EQ(status("bearer " + token::issue("ben", now.addSecs(-1))), "401");
    EXPECT_EQ(status("bearer " + token::issue("nobody", now.addSecs(60))), "401");
    EXPECT_EQ(status("bearer " + token.left(token.lastIndexOf('.')) + ".forged"), "401");
    EXPECT_EQ(status(""), "401");
}

TEST(Packhouse, RemembersWhereItemsWerePut)
{
    Packhouse packhouse;
    const QByteArray now = QDateTime::currentDateTime().toString(Qt::ISODate).toLatin1();
    const auto put = [&](const QByteArray &pallet, const QByteArray &room) {
        const QByteArray body = R"({"items":[{"itemNumber":")" + pallet + R"(","room":")" + room
            + R"(","row":"B","column":8,"height":"3","locationDateTime":")" + now + R"(","createdDate":")" + now
            + R"("}]})";
        Caller caller(packhouse);
        caller.say("POST /api/v4/ItemLocation HTTP/1.1\r\nAuthorization: bearer "
            + token::issue("ben", QDateTime::currentDateTime().addSecs(60))
            + "\r\nContent-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" + body);
        return caller.hearUntil("}");
    };
    EXPECT_TRUE(put("10000001", "C2").contains(R"(\"successfullyProcessed\":\"Y\")"));
    EXPECT_TRUE(put("10000001", "C9").contains("There is no place C9-B-8-3"));
    EXPECT_TRUE(put("99999999", "C2").contains("There is no pallet 99999999"));
    EXPECT_EQ(packhouse.data()->pallet("10000001")->place.room, "C2");
    EXPECT_EQ(packhouse.data()->contradictions(), QStringList());
}

TEST(Packhouse, HearsTheBodyOfAGetRequest)
{
    Packhouse packhouse;
    Caller caller(packhouse);
    caller.say("GET /api/v4/Home HTTP/1.1\r\nContent-Length: 5\r\n\r\n\"B 7\"" + home);
    caller.hearUntil(homeBody);
    caller.hearUntil(homeBody);
    EXPECT_TRUE(caller.isConnected());
    EXPECT_EQ(packhouse.requests("/api/v4/Home").first().json().toString(), "B 7");
    EXPECT_EQ(packhouse.requests().size(), 2);
}

TEST(Packhouse, GoesWrongAsOrdered)
{
    Packhouse packhouse;
    const auto askWith = [&](Fault fault) {
        packhouse.order("/api/v4/Home", std::move(fault));
        auto caller = std::make_unique<Caller>(packhouse);
        caller->say(home);
        return caller;
    };
    EXPECT_TRUE(askWith(Fault::answer(500, "out of order"))->hearUntil("out of order").startsWith("HTTP/1.1 500"));
    EXPECT_EQ(askWith(Fault::storedThenHangUp())->hearUntilHungUp(), "");
    EXPECT_TRUE(
        askWith(Fault::cutShort())->hearUntilHungUp().endsWith("\r\n\r\n" + homeBody.left(homeBody.size() / 2)));
    EXPECT_TRUE(askWith(Fault::slow(1ms))->hearUntil(homeBody).endsWith(homeBody));
    EXPECT_TRUE(askWith(Fault::endless())->hearUntil("xxx").endsWith("\r\n\r\nxxx"));
    const auto ignored = askWith(Fault::silence());
    EXPECT_TRUE(ignored->hearsNothingFor(50ms));
    EXPECT_TRUE(ignored->isConnected());
    Caller next(packhouse);
    next.say(home);
    EXPECT_TRUE(next.hearUntil(homeBody).startsWith("HTTP/1.1 200"));
}

TEST(Packhouse, NeverHangsUpOfItsOwnAccord)
{
    constexpr auto longerThanManyServersWait = 6s;
    Packhouse packhouse;
    Caller idle(packhouse);
    idle.say(home);
    idle.hearUntil(homeBody);
    packhouse.order("/api/v4/Home", Fault::silence());
    Caller ignored(packhouse);
    ignored.say(home);

    EXPECT_TRUE(ignored.hearsNothingFor(longerThanManyServersWait));
    EXPECT_TRUE(ignored.isConnected());
    idle.say(home);
    EXPECT_TRUE(idle.hearUntil(homeBody).startsWith("HTTP/1.1 200"));
}
