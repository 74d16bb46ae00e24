#include "core/dialogs/Waits.h"
#include "core/records/Record.h"
#include "device/Download.h"
#include "server/Ask.h"
#include "server/clients/ErrorClient.h"
#include "server/clients/HomeClient.h"
#include "server/HttpClientService.h"
#include "support/Eventually.h"
#include "support/Messages.h"
#include "support/PracticeDevice.h"
#include "support/Requests.h"

#include <gtest/gtest.h>

#include <QScopedValueRollback>
#include <QTcpServer>
#include <QTimer>

#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace std::chrono_literals;

struct Weighed {
    RECORD(Weighed)
    FIELD(QString, name)
    FIELD(int, weight)
};

namespace
{
const QString scales = "/practice";

/// Operations that no area has in this form, all at one address.
struct PracticeClient : BaseSwaggerClient {
    using BaseSwaggerClient::BaseSwaggerClient;

    QCoro::Task<Weighed> WeighAsync() { return get("/practice"); }
    QCoro::Task<QList<Weighed>> ListAsync() { return get("/practice"); }
    QCoro::Task<QString> NameAsync() { return get("/practice"); }
    QCoro::Task<int> StoreAsync(Weighed weighed) { return post("/practice").body(weighed); }
    QCoro::Task<int> ScanAsync(QString binNumber) { return get("/practice").body("binNumber", binNumber); }
    QCoro::Task<int> CommitAsync() { return put("/practice"); }
    QCoro::Task<int> SearchAsync() { return askByPost("/practice"); }
    QCoro::Task<int> ClaimAsync() { return bookByGet("/practice"); }
    QCoro::Task<FileResponse> ReportAsync() { return get("/practice"); }
    QCoro::Task<int> FindAsync(QString place, QString text, std::optional<bool> flag, std::optional<DateTime> since,
        std::optional<QList<int>> ids)
    {
        return get("/practice/{place}/list")
            .path("place", place)
            .query("te xt", text)
            .query("flag", flag)
            .query("since", since)
            .query("ids", ids);
    }
};

/// What an operation throws, as the type it is.
template <class Error, class T> std::optional<Error> thrown(QCoro::Task<T> operation)
{
    try {
        finished(std::move(operation));
    } catch (const Error &error) {
        return error;
    }
    return {};
}

struct Http : testing::Test {
    PracticeDevice device;
    Packhouse &packhouse = device.packhouse;
};
}

TEST_F(Http, EveryUnexpectedAnswerIsNamedExactly)
{
    const QByteArray record = R"({"name":"A","weight":7,"unknown":[1]})";
    const QByteArray longText(600, 'x');
    const QString status = "The HTTP status code of the response was not expected (%1).";
    const QString null = "Response was null which was not expected.";
    const QString unreadable = "Could not deserialize the response body stream as Quorvel.Helpers.Weighed.";
    const struct {
        int status;
        QByteArray body;
        QString message, details, response;
    } table[] = {
        {500, "out of order", status.arg(500), "out of order", "out of order"},
        {500, longText, status.arg(500), longText.left(512), longText},
        {400, "which?", status.arg(400), "which?", "which?"},
        {401, "sign in", status.arg(401), "sign in", "sign in"},
        {404, "", status.arg(404), "(null)", {}},
        {503, "", status.arg(503), "(null)", {}},
        {201, record, status.arg(201), record, record},
        {204, "", status.arg(204), "(null)", {}},
        {206, record, status.arg(206), record, record},
        {302, "moved", status.arg(302), "moved", "moved"},
        {200, "", null, "", ""},
        {200, " \r\n", null, "", ""},
        {200, "null", null, "", ""},
        {200, "<html>", unreadable, "", ""},
        {200, R"({"name":"A","weight":null})", unreadable, "", ""},
        {200, record + "}", unreadable, "", ""},
    };
    for (const auto &row : table) {
        SCOPED_TRACE(row.status);
        SCOPED_TRACE(row.body.toStdString());
        Fault fault = Fault::answer(row.status, row.body);
        fault.instead->headers["Location"] = "/api/v4/Home";
        packhouse.order(scales, fault);
        const auto error = thrown<ApiException>(PracticeClient().WeighAsync());
        ASSERT_TRUE(error);
        EXPECT_EQ(
            error->message(), row.message + QString("\n\nStatus: %1\nResponse: \n").arg(row.status) + row.details);
        EXPECT_EQ(error->StatusCode, row.status);
        EXPECT_EQ(error->Response, row.response);
        EXPECT_EQ(error->Response.isNull(), row.response.isNull());
        EXPECT_EQ(error->Headers.at("location"), QStringList("/api/v4/Home"));
        EXPECT_EQ(bool(error->InnerException), row.message == unreadable);
    }
    EXPECT_EQ(packhouse.requests().size(), std::size(table)) << "none is repeated, no redirect is followed";
}

TEST_F(Http, UnreadableAnswersAreKeptOnRequest)
{
    PracticeClient client;
    client.ReadResponseAsString = true;
    packhouse.order(scales, Fault::answer(200, "<html>"));
    const auto error = thrown<ApiException>(client.ListAsync());
    ASSERT_TRUE(error);
    EXPECT_TRUE(error->message().startsWith(
        "Could not deserialize the response body string as QList<Quorvel.Helpers.Weighed>."));
    EXPECT_EQ(error->Response, "<html>");
}

TEST_F(Http, AnswersOfEveryFormAreRead)
{
    packhouse.order(scales, Fault::answer(200, R"({"weight":7,"unknown":[1]})"));
    EXPECT_EQ(finished(PracticeClient().WeighAsync()).weight, 7);
    packhouse.order(scales, Fault::answer(200, R"("a \"b\"")"));
    EXPECT_EQ(finished(PracticeClient().NameAsync()), "a \"b\"");
    packhouse.order(scales, Fault::answer(200, "[]"));
    EXPECT_EQ(finished(PracticeClient().ListAsync()).size(), 0);

    // Large enough to be unpacked and read on workers.
    const QByteArray large = '[' + QByteArray(11'000'000, ' ') + R"({"name":"Pallet","weight":1}])";
    packhouse.order(scales, Fault::answer(practice::Reply(200, large, "application/json")));
    EXPECT_EQ(finished(PracticeClient().ListAsync()).first().name, "Pallet");
}

TEST_F(Http, RequestsAreWrittenExactly)
{
    Settings::setOnSiteAPIUrl(packhouse.url().toString() + "///");
    const auto sent = [&](auto operation) {
        failure(std::move(operation));
        return packhouse.requests().last();
    };
    const QString text = "a & b+ü~'";
    practice::Request request
        = sent(PracticeClient().FindAsync("C/1", text, false, DateTime(2024, 2, 7, 13, 5, 9, 250), {{1, 2}}));
    EXPECT_EQ(request.path, "/practice/C%2F1/list");
    EXPECT_EQ(request.query, "te%20xt=a%20%26%20b%2B%C3%BC~%27&flag=false&since=2024-02-07T13%3A05%3A09&ids=1%2C2");
    EXPECT_EQ(request.headers["accept"], "application/json");
    EXPECT_EQ(sent(PracticeClient().FindAsync("C1", {}, {}, {}, {})).query, "");
    EXPECT_EQ(sent(PracticeClient().FindAsync("C1", "", {}, {}, {})).query, "te%20xt=");
    EXPECT_EQ(sent(ErrorClient().ErrorAsync()).query, "");
    request = sent(ErrorClient().ErrorAsync("1.0"));
    EXPECT_EQ(request.query, "api-version=1.0");
    EXPECT_EQ(request.headers["accept"], "application/octet-stream");

    Weighed weighed;
    weighed.name = "Apfel ü";
    request = sent(PracticeClient().StoreAsync(weighed));
    EXPECT_EQ(request.method, "POST");
    EXPECT_EQ(request.headers["content-type"], "application/json");
    EXPECT_EQ(request.body, R"({"name":"Apfel ü","weight":0})");
    request = sent(PracticeClient().ScanAsync("B \"7\""));
    EXPECT_EQ(request.method, "GET");
    EXPECT_EQ(request.body, R"("B \"7\"")");
    request = sent(PracticeClient().CommitAsync());
    EXPECT_EQ(request.method, "PUT");
    EXPECT_EQ(request.headers["content-type"], "application/json; charset=utf-8");
    EXPECT_EQ(request.body, "");

    const auto count = packhouse.requests().size();
    EXPECT_EQ(failure(PracticeClient().ScanAsync({})), "The argument 'binNumber' is missing.");
    EXPECT_EQ(failure(PracticeClient().FindAsync({}, {}, {}, {}, {})), "The argument 'place' is missing.");
    EXPECT_EQ(packhouse.requests().size(), count);
}

TEST_F(Http, TheOperatorTravelsWithEachRequest)
{
    Settings::setModule({});
    Settings::setSiteCode({});
    const auto headers = [&] {
        finished(HomeClient().IndexAsync());
        return packhouse.requests().last().headers;
    };
    for (const char *name : {"authorization", "rearendtoken", "rearend", "site"})
        EXPECT_FALSE(headers().contains(name)) << name;
    Settings::setModule("tarsel");
    Settings::setSiteCode("HA\r\nRB");
    const CurrentAppUser user = device.signIn("ben");
    const auto sent = headers();
    EXPECT_EQ(sent["authorization"], "bearer " + user.AccessToken.toUtf8());
    EXPECT_EQ(sent["rearendtoken"], user.RearEndToken.toUtf8());
    EXPECT_EQ(sent["rearend"], "tarsel");
    EXPECT_EQ(sent["site"], "HARB");
    EXPECT_EQ(sent["accept-language"], "*") << "the server must not write numbers in the device's language";
}

TEST_F(Http, NoRequestIsSentTwice)
{
    for (int i = 0; i < 2; ++i) { // on a new connection, and on one that is already open
        packhouse.order(scales, Fault::storedThenHangUp());
        EXPECT_TRUE(failure(PracticeClient().StoreAsync({})).endsWith("may have been done all the same."));
        packhouse.order(scales, Fault::storedThenHangUp());
        EXPECT_EQ(failure(PracticeClient().WeighAsync()), "The connection was closed before the server answered.");
        EXPECT_EQ(packhouse.requests(scales).size(), 2 * (i + 1));
        finished(HomeClient().IndexAsync());
    }
}

TEST_F(Http, OnlyALostAnswerToWhatBooksLeavesTheOperatorInDoubt)
{
    const auto leavesDoubt = [&](const Fault &fault, auto operation, bool isInBackground = false) {
        packhouse.order(scales, fault);
        PracticeClient client;
        client.IsInBackground = isInBackground;
        return failure((client.*operation)()).contains("may have been done all the same.");
    };
    // A gateway doesn't tell whether the server has gone on.
    for (const Fault &fault : {Fault::storedThenHangUp(), Fault::answer(502), Fault::answer(504)}) {
        EXPECT_TRUE(leavesDoubt(fault, &PracticeClient::CommitAsync));
        EXPECT_TRUE(leavesDoubt(fault, &PracticeClient::ClaimAsync));
        EXPECT_FALSE(leavesDoubt(fault, &PracticeClient::WeighAsync));
        EXPECT_FALSE(leavesDoubt(fault, &PracticeClient::SearchAsync));
        EXPECT_FALSE(leavesDoubt(fault, &PracticeClient::CommitAsync, true)) << "it is repeated until it is done";
    }
    EXPECT_FALSE(leavesDoubt(Fault::answer(500), &PracticeClient::CommitAsync));
}

TEST_F(Http, ABrokenConnectionIsNoAnswer)
{
    packhouse.order("/api/v4/HealthCheck", Fault::cutShort());
    const auto cut = finished(HomeClient().IndexAsync());
    packhouse.order("/api/v4/Home", Fault::cutShort());
    const FileResponse half = finished(HomeClient().IndexAsync());
    EXPECT_TRUE(thrown<NetworkException>(half.ReadAllAsync()));

    Fault damaged = Fault::answer(practice::Reply(200, "not packed", "application/octet-stream"));
    damaged.instead->headers["Content-Encoding"] = "gzip";
    packhouse.order(scales, damaged);
    EXPECT_EQ(failure(PracticeClient().WeighAsync()), "The server's answer is damaged.");

    packhouse.order(scales, Fault::silence());
    const auto client = finished(BaseSwaggerClient::GetClient());
    client->Timeout = 50ms;
    const auto late = thrown<NetworkException>(PracticeClient().WeighAsync());
    ASSERT_TRUE(late);
    EXPECT_EQ(late->message(), "The server did not answer in time.");
    client->Timeout = 10s;
    packhouse.order("/api/v4/Home", Fault::slow(2ms));
    EXPECT_EQ(finished(finished(HomeClient().IndexAsync()).ReadAllAsync()), "Practice packhouse");

    for (const char *address : {"", "packhouse", "/server/api"}) {
        Settings::setOnSiteAPIUrl(address);
        EXPECT_EQ(failure(PracticeClient().WeighAsync()),
            "The request URI must either be an absolute URI or BaseAddress must be set.");
    }
    Settings::setOnSiteAPIUrl("http://127.0.0.1:1");
    EXPECT_EQ(failure(PracticeClient().WeighAsync()), "The server can't be reached: Connection refused");
}

TEST_F(Http, AnAnswerWithoutEndIsEnded)
{
    const QScopedValueRollback<qint64> limit(Download::MostBytes, 1'000'000);
    const Fault huge = Fault::answer(practice::Reply(200, QByteArray(30'000'000, ' ') + "[]", "application/json"));
    packhouse.order(scales, huge);
    EXPECT_EQ(failure(PracticeClient().ListAsync()), "The server's answer is too large.") << "once it is unpacked";
    packhouse.order(scales, huge);
    EXPECT_EQ(failure(finished(PracticeClient().ReportAsync()).ReadAllAsync()), "The server's answer is too large.");
    packhouse.order(scales, huge);
    EXPECT_NE(finished(Download::from(packhouse.url().resolved(scales))).error, "");

    // Each part comes in time, but there are too many of them.
    packhouse.order(scales, Fault::endless());
    const auto client = finished(BaseSwaggerClient::GetClient());
    const auto patience = std::exchange(client->Timeout, 300ms);
    auto endless = PracticeClient().WeighAsync();
    client->Timeout = patience;
    EXPECT_EQ(finished(finished(HomeClient().IndexAsync()).ReadAllAsync()), "Practice packhouse")
        << "it keeps nobody else waiting";
    EXPECT_EQ(failure(std::move(endless)), "The server did not answer in time.");
}

TEST_F(Http, AnotherNetworkGetsConnectionsOfItsOwn)
{
    packhouse.order(scales, Fault::slow(2ms));
    auto running = PracticeClient().WeighAsync();
    packhouse.order("/api/v4/Home", Fault::storedThenSilence());
    auto lost = HomeClient().IndexAsync();
    const auto before = finished(BaseSwaggerClient::GetClient());
    EXPECT_EQ(finished(BaseSwaggerClient::GetClient()), before);
    DeviceState::instance().setReported(DeviceState::None);
    DeviceState::instance().setReported(DeviceState::Internet);
    EXPECT_NE(finished(BaseSwaggerClient::GetClient()), before);
    EXPECT_TRUE(failure(std::move(running)).contains("(404)")) << "what was under way still ends";
    const auto *clock = waitingRequests("/api/v4/Home").value(0)->findChild<QTimer *>();
    EXPECT_LE(clock->intervalAsDuration(), 2min) << "a dead connection keeps nobody for ten";
    timeOutRequests();
    EXPECT_EQ(failure(std::move(lost)), "The server did not answer in time.");

    const auto unheard = finished(BaseSwaggerClient::GetClient());
    packhouse.order(scales, Fault::storedThenHangUp());
    EXPECT_TRUE(thrown<NetworkException>(PracticeClient().WeighAsync()));
    EXPECT_NE(finished(BaseSwaggerClient::GetClient()), unheard) << "a router may have forgotten all its connections";
}

/// In a dead spot a request waits in the system's own memory, which would send it when nobody expects it any more.
TEST_F(Http, WhatWasGivenUpDoesNotArriveLater)
{
    QTcpServer server;
    ASSERT_TRUE(server.listen(QHostAddress::LocalHost));
    server.pauseAccepting();
    const int little = 1; // of a request fits in before somebody reads it
    setsockopt(int(server.socketDescriptor()), SOL_SOCKET, SO_RCVBUF, &little, sizeof little);

    std::stop_source stop;
    PracticeClient client(nullptr, QString("http://127.0.0.1:%1").arg(server.serverPort()));
    client.Cancellation = stop.get_token();
    auto storing = client.StoreAsync({QString(15'000, 'x'), 1});
    pollfd connection{-1, POLLIN, 0};
    EXPECT_TRUE(eventually([&] {
        connection.fd = accept(int(server.socketDescriptor()), nullptr, nullptr);
        return connection.fd >= 0;
    }));
    const auto hasNews = [&] { return poll(&connection, 1, 0) > 0; };
    EXPECT_TRUE(eventually(hasNews));
    stop.request_stop();
    EXPECT_EQ(failure(std::move(storing)), "The server did not answer soon enough.");

    connection.events = 0; // but its end, which would follow the rest of the request
    EXPECT_TRUE(eventually(hasNews));
    QByteArray arrived(20'000, 0);
    EXPECT_LT(read(connection.fd, arrived.data(), arrived.size()), 15'000);
    close(connection.fd);
}

TEST_F(Http, FilesAreHandedOnUnread)
{
    FileResponse file = finished(HomeClient().IndexAsync());
    EXPECT_EQ(file.Headers.at("API-Supported-Versions"), QStringList("3.0, 4.0"));
    EXPECT_FALSE(file.IsPartial());
    EXPECT_EQ(finished(file.ReadAllAsync()), "Practice packhouse");
    packhouse.order(scales, Fault::answer(206, "part"));
    EXPECT_TRUE(finished(PracticeClient().ReportAsync()).IsPartial());
    packhouse.order(scales, Fault::answer(404, "no report"));
    EXPECT_EQ(thrown<ApiException>(PracticeClient().ReportAsync())->Response, "no report");
}

TEST_F(Http, RequestsEndWhenNobodyWaitsAnyMore)
{
    packhouse.order(scales, Fault::silence());
    std::stop_source stop;
    PracticeClient client;
    client.Cancellation = stop.get_token();
    QTimer watch;
    watch.callOnTimeout([&] {
        if (!packhouse.requests(scales).isEmpty())
            stop.request_stop();
    });
    watch.start(1ms);
    EXPECT_EQ(failure(client.WeighAsync()), "The server did not answer soon enough.");

    // The operator has waited for long enough.
    const QScopedValueRollback patience(Waits::Patience, 1ms);
    packhouse.order(scales, Fault::storedThenSilence());
    watch.callOnTimeout([&] {
        if (packhouse.requests(scales).size() == 2)
            Waits::instance().stop();
    });
    const auto stopped = finished(ask(PracticeClient().StoreAsync({}), {.tells = Asking::Nothing}, Judge::AnyAnswer));
    EXPECT_EQ(stopped.outcome, Verdict::Failed);
    EXPECT_TRUE(stopped.message.contains("may have been done")) << stopped.message.toStdString();
    packhouse.order(scales, Fault::silence());
    watch.disconnect(); // or it would be stopped before it has reached the packhouse
    watch.callOnTimeout([&] {
        if (packhouse.requests(scales).size() == 3)
            Waits::instance().stop();
    });
    EXPECT_EQ(failure(PracticeClient().WeighAsync()), "You stopped waiting for the server.")
        << "a look-up saves nothing";
    watch.stop();

    // The application is left while a request runs.
    packhouse.order(scales, Fault::silence());
    finished(BaseSwaggerClient::GetClient())->TimeoutAtExit = 20ms;
    bool ended = false;
    launch(nullptr, "test", [&]() -> QCoro::Task<> {
        try {
            co_await PracticeClient().WeighAsync();
        } catch (const NetworkException &) {
            ended = true;
        }
    });
    EXPECT_TRUE(eventually([&] { return packhouse.requests(scales).size() == 4; }));
    QTimer::singleShot(0, qApp, &QCoreApplication::quit);
    QCoreApplication::exec();
    EXPECT_TRUE(eventually([] { return finishJobs({}); }));
    EXPECT_TRUE(ended);
}

TEST_F(Http, TheOtherClientSendsThroughWhatItWasGiven)
{
    struct Counting : QNetworkAccessManager {
        int requests = 0;
        QNetworkReply *createRequest(Operation operation, const QNetworkRequest &request, QIODevice *body) override
        {
            ++requests;
            return QNetworkAccessManager::createRequest(operation, request, body);
        }
    };
    const auto refusal = [](std::unique_ptr<QObject> handler) {
        try {
            HttpClientService::setHttpClientHandler(std::move(handler));
        } catch (const Exception &error) {
            return error.message();
        }
        return QString();
    };
    EXPECT_EQ(refusal(std::make_unique<QObject>()), "HttpClientHandler incorrect type!");
    auto *handler = new Counting;
    EXPECT_EQ(refusal(std::unique_ptr<QObject>(handler)), QString());
    EXPECT_EQ(refusal(std::make_unique<Counting>()), "HttpClientHandler is already setup!");
    const auto client = HttpClientService::Instance().HttpClient;
    finished(client->SendAsync({"GET", packhouse.url().toString() + "/api/v4/Home", "*/*", {}, {}, {}}));
    EXPECT_EQ(handler->requests, 1);
    EXPECT_FALSE(packhouse.requests().last().headers.contains("site"));
}

#include "HttpTest.moc"
