#include "core/async/Async.h"
#include "database/BOBackGroundTaskLogger.h"
#include "database/Rows.h"
#include "settings/Settings.h"
#include "support/Eventually.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

namespace
{
using Logger = BOBackGroundTaskLogger;

template <class T> T answerOf(QCoro::Task<T> task)
{
    std::optional<T> answer;
    launch(nullptr, "test", [&]() -> QCoro::Task<> { answer = co_await task; });
    EXPECT_TRUE(eventually([&] { return answer.has_value(); }));
    return answer.value_or(T());
}

void add(const char *message, DateTime date, const char *level)
{
    BackGroundTaskLogger line{QLatin1StringView(message), date, QLatin1StringView(level)};
    Database::insert(line);
}

QStringList messages()
{
    QStringList found;
    for (const BackGroundTaskLogger &line : Rows<BackGroundTaskLogger>().list())
        found << line.Message;
    return found;
}
}

class BackGroundTaskLoggerTest : public testing::Test
{
protected:
    BackGroundTaskLoggerTest() { Settings::setIsBackgroundWorkerOn(true); }
    ~BackGroundTaskLoggerTest() override
    {
        finishJobs(std::chrono::seconds(30));
        Settings::setIsBackgroundWorkerOn(false);
    }
    const FreshDatabase m_database;
};

TEST_F(BackGroundTaskLoggerTest, EveryLineMakesRoomForItself)
{
    const DateTime now = DateTime::now();
    add("old error", now.addDays(-32), "Error");
    add("error", now.addDays(-27), "Error");
    add("old info", now - std::chrono::hours(25), "Info");
    Logger::SaveInfoLogMessage(QString(250, 'x'));
    EXPECT_TRUE(eventually([] { return messages() == QStringList({"error", QString(200, 'x')}); }));

    Settings::setIsBackgroundWorkerOn(false);
    Rows<BackGroundTaskLogger>().remove();
    add("old info", now - std::chrono::hours(25), "Info");
    Logger::SaveInfoLogMessage("not wanted");
    EXPECT_TRUE(eventually([] { return messages().isEmpty(); }));

    Settings::setIsBackgroundWorkerOn(true);
    QList<BackGroundTaskLogger> lines(501, {"many", now, "Info"});
    Database::insertAll(lines);
    Logger::SaveErrorLogMessage("last");
    EXPECT_TRUE(eventually([] { return messages() == QStringList("last"); }));
}

TEST_F(BackGroundTaskLoggerTest, ShowsTheNewestFirstAndSaysWhenThereIsNothing)
{
    EXPECT_EQ(answerOf(Logger::GetLogMessages(Logger::Error)), "No Logs");
    add("sent", DateTime(2024, 2, 7, 13, 5, 9), "Info");
    EXPECT_EQ(answerOf(Logger::GetLogMessages(Logger::Error)), "No Error Logs");
    add("sent more", DateTime(2024, 2, 7, 13, 6), "Info");
    EXPECT_EQ(answerOf(Logger::GetLogMessages(Logger::Info)),
        "01:06:00 PM 07/02/2024\nsent more\n\r\n01:05:09 PM 07/02/2024\nsent\n\r\n");
    EXPECT_TRUE(answerOf(Logger::GetLogMessages()).startsWith("Info | 01:06:00 PM"));
    EXPECT_EQ(answerOf(Logger::GetLogMessagesCountAsync(Logger::All)), 2);
    EXPECT_EQ(answerOf(Logger::GetLogMessagesCountAsync(Logger::Error)), 0);
}

TEST_F(BackGroundTaskLoggerTest, ErrorLineTellsTheCause)
{
    std::exception_ptr error;
    try {
        try {
            throw Exception("no room");
        } catch (...) {
            std::throw_with_nested(std::runtime_error("not sent"));
        }
    } catch (...) {
        error = std::current_exception();
    }
    Logger::SaveErrorLogMessage(" Sending ", error);
    EXPECT_TRUE(eventually([] { return messages() == QStringList("Sending : no room"); }));
}
