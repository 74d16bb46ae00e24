#pragma once

#include "database/Table.h"

#include <QCoroTask>

#include <exception>

/// One line of what background work told.
struct BackGroundTaskLogger {
    TABLE(BackGroundTaskLogger)
    FIELD(QString, Message)
    FIELD(DateTime, Date)
    FIELD(QString, Level)
};

/// Remembers for a while what background work did, for the settings page to show. Lines are stored only while the
/// setting IsBackgroundWorkerOn is on. Writing is safe from any thread, never fails and keeps nobody waiting.
class BOBackGroundTaskLogger
{
public:
    enum Level { None, Info, Error, All };

    static void SaveInfoLogMessage(const QString &message) { write(Info, message); }
    static void SaveErrorLogMessage(const QString &message) { write(Error, message); }
    // These record the error in the crash log as well.
    static void SaveErrorLogMessage(const std::exception_ptr &error);
    static void SaveErrorLogMessage(const QString &title, const std::exception_ptr &error);

    /// The lines of one level, or of all of them.
    static QCoro::Task<int> GetLogMessagesCountAsync(Level level);
    /// What to show for a level, the newest line first; None shows every line with its level.
    static QCoro::Task<QString> GetLogMessages(Level level = None);
    static QCoro::Task<> ClearAllLogsAsync();

    /// What is stored for an error: the text of what caused it, if it tells.
    static QString GetExecptionMessage(const std::exception_ptr &error);

private:
    static void write(Level level, const QString &message);
};
