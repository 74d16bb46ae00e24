#pragma once

#include <QDateTime>
#include <QStringList>

#include <exception>
#include <functional>
#include <utility>

/// The errors of this device, oldest first, in one text file that an operator can show to support.
/// Safe from any thread. Nothing here ever fails towards its caller.
class CrashLog
{
public:
    using Properties = QList<std::pair<QString, QString>>;

    struct Site {
        QString module;
        QString siteCode;
    };
    /// Who asks for the site: the settings, once they can be read.
    static void setSite(std::function<Site()> site);

    static QString FilePath();
    static void Append(const std::exception &error, const Properties &properties = {});
    static void Append(const std::exception_ptr &error, const Properties &properties = {});

    /// The newest entries, newest first.
    static QString ReadForDisplay(int maximum);
    static void Clear();

    static QString BuildContext(const Properties &properties);
    /// Type and message of an error, then one line for each error nested in it.
    static QString Describe(const std::exception &error);
    static QString Describe(const std::exception_ptr &error);
    static QString BuildEntry(const QDateTime &time, const QString &context, const QString &error);
    /// The newest whole entries that fit; the newest one always stays.
    static QString TrimToCap(const QString &text, qsizetype cap);
    static QStringList SplitEntries(const QString &text);
    static QStringList SplitNewestFirst(const QString &text);

private:
    static void append(const QString &error, const Properties &properties);
};
