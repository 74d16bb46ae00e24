/*
 * Stores short log lines and turns them into text for display. A message is cut and dated on the
 * calling thread, handed to the application object's thread, and written from there as a
 * background database task. Each write first clears out old lines, in the same transaction.
 * Reading fetches all lines and picks the level in memory.
 */
#include "database/BOBackGroundTaskLogger.h"

#include "core/async/Async.h"
#include "database/Rows.h"
#include "device/Crashes.h"
#include "settings/Settings.h"

namespace
{
constexpr int longestMessage = 200;
constexpr int mostLines = 500;

using LogLines = Rows<BackGroundTaskLogger>;

QString nameOf(BOBackGroundTaskLogger::Level level)
{
    // Indexed by the enum's value, so the order must follow Level. The names are also what the
    // table holds: after renaming one, older lines of that level would no longer be found.
    static const QString names[] = {"None", "Info", "Error", "All"};
    return names[level];
}

LogLines linesOf(BOBackGroundTaskLogger::Level level)
{
    return LogLines().where(&BackGroundTaskLogger::Level, nameOf(level));
}

void removeOldLines(DateTime now)
{
    using Is = LogLines::Is;
    // Errors stay for a month, information for a day.
    linesOf(BOBackGroundTaskLogger::Error).where(&BackGroundTaskLogger::Date, Is::Less, now.addMonths(-1)).remove();
    linesOf(BOBackGroundTaskLogger::Info).where(&BackGroundTaskLogger::Date, Is::Less, now.addDays(-1)).remove();
    // Above the limit the whole table is emptied, not just the surplus.
    if (LogLines().count() > mostLines)
        LogLines().remove();
}

void store(BackGroundTaskLogger line)
{
    Transaction transaction;
    // Clearing comes before the insert, so the new line survives even when the table is emptied:
    // 501 lines become 1. It also happens while the setting is off, so old lines still expire.
    removeOldLines(line.Date);
    if (Settings::IsBackgroundWorkerOn())
        Database::insert(line);
    transaction.commit();
}

QString textOf(const BackGroundTaskLogger &line, bool withLevel)
{
    return (withLevel ? line.Level + " | " : QString()) + line.Date.toString("hh:mm:ss tt dd/MM/yyyy") + '\n'
        + line.Message + "\n\r\n";
}
}

void BOBackGroundTaskLogger::write(Level level, const QString &message)
{
    // The date is taken here, so that it tells when the message was written and not when the
    // database got round to it.
    const BackGroundTaskLogger line{message.left(longestMessage), DateTime::now(), nameOf(level)};
    QMetaObject::invokeMethod(
        qApp, [line] { launch(nullptr, [line] { return DatabaseAsync::write([line] { store(line); }); }); });
}

void BOBackGroundTaskLogger::SaveErrorLogMessage(const std::exception_ptr &error)
{
    Crashes::TrackError(error);
    write(Error, GetExecptionMessage(error));
}

void BOBackGroundTaskLogger::SaveErrorLogMessage(const QString &title, const std::exception_ptr &error)
{
    Crashes::TrackError(error);
    write(Error, title.trimmed() + " : " + GetExecptionMessage(error));
}

QCoro::Task<int> BOBackGroundTaskLogger::GetLogMessagesCountAsync(Level level)
{
    // All lifts the filter here, whereas in GetLogMessages None does.
    return level == All ? LogLines().countAsync() : linesOf(level).countAsync();
}

QCoro::Task<QString> BOBackGroundTaskLogger::GetLogMessages(Level level)
{
    QList<BackGroundTaskLogger> lines;
    try {
        lines = co_await LogLines().orderByDescending(&BackGroundTaskLogger::Date).listAsync();
    } catch (const DatabaseException &error) {
        co_return "Error getting logs: " + error.message();
    }
    if (lines.isEmpty())
        co_return "No Logs";
    QString text;
    for (const BackGroundTaskLogger &line : lines)
        if (level == None || line.Level == nameOf(level))
            text += textOf(line, level == None);
    // Lines exist at this point, but perhaps none of this level: then the answer is "No Error
    // Logs" rather than "No Logs".
    co_return text.isEmpty() ? QString("No %1 Logs").arg(nameOf(level)) : text;
}

QCoro::Task<> BOBackGroundTaskLogger::ClearAllLogsAsync()
{
    co_await LogLines().removeAsync();
}

QString BOBackGroundTaskLogger::GetExecptionMessage(const std::exception_ptr &error)
{
    if (!error)
        return "Exception was null. Something went wrong.";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception &outer) {
        // An exception that carries another one throws it here, and the inner text is used, as it
        // is nearer to the cause. One that carries none, or isn't a std::exception, falls through
        // to its own text below.
        try {
            std::rethrow_if_nested(outer);
        } catch (...) {
            return errorMessage(std::current_exception());
        }
    } catch (...) {
    }
    return errorMessage(error);
}
