#include "device/CrashLog.h"

#include "core/errors/Exception.h"
#include "device/DataFolder.h"
#include "device/DeviceInfo.h"

#include <QCoreApplication>
#include <QFile>
#include <QMutex>

#include <cxxabi.h>

#include <algorithm>
#include <memory>
#include <typeinfo>

namespace
{
constexpr qsizetype capInCharacters = 60'000;
const QString entryStart = "===== ";
const QString lineBreak = "\r\n";

QMutex crashFile;
QMutex crashSite;
std::function<CrashLog::Site()> siteOfDevice;

QString typeName(const std::exception &error)
{
    const char *mangled = typeid(error).name();
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(mangled, nullptr, nullptr, nullptr), &std::free);
    return QString::fromUtf8(name ? name.get() : mangled);
}

QString messageOf(const std::exception &error)
{
    const auto *ours = dynamic_cast<const Exception *>(&error);
    return ours ? ours->message() : QString::fromUtf8(error.what());
}

std::exception_ptr innerError(const std::exception &error)
{
    const auto *nested = dynamic_cast<const std::nested_exception *>(&error);
    return nested ? nested->nested_ptr() : nullptr;
}

QString moduleAndSite()
{
    std::function<CrashLog::Site()> ask;
    {
        const QMutexLocker lock(&crashSite);
        ask = siteOfDevice;
    }
    if (!ask)
        return {};
    try {
        const CrashLog::Site site = ask();
        const bool blank = site.module.trimmed().isEmpty() && site.siteCode.trimmed().isEmpty();
        return blank ? QString() : site.module + '/' + site.siteCode;
    } catch (const std::exception &) {
        return {}; // an error without its site is better than no error
    }
}

QString readCrashFile()
{
    QFile file(CrashLog::FilePath());
    if (!file.exists())
        return {};
    if (!file.open(QIODevice::ReadOnly))
        throw Exception(file.errorString());
    return QString::fromUtf8(file.readAll());
}
}

void CrashLog::setSite(std::function<Site()> site)
{
    const QMutexLocker lock(&crashSite);
    siteOfDevice = std::move(site);
}

QString CrashLog::FilePath()
{
    return dataFolder() + "/crashlog.txt";
}

void CrashLog::Append(const std::exception &error, const Properties &properties)
{
    append(Describe(error), properties);
}

void CrashLog::Append(const std::exception_ptr &error, const Properties &properties)
{
    append(Describe(error), properties);
}

void CrashLog::append(const QString &error, const Properties &properties)
{
    const QString entry
        = BuildEntry(QDateTime::currentDateTime(), BuildContext(properties), error.left(capInCharacters));
    const QMutexLocker lock(&crashFile);
    try {
        writeFile(FilePath(), TrimToCap(readCrashFile() + entry, capInCharacters).toUtf8());
    } catch (const Exception &) {
        // there is nowhere left to report it
    }
}

QString CrashLog::ReadForDisplay(int maximum)
{
    const QMutexLocker lock(&crashFile);
    try {
        const QStringList entries = SplitNewestFirst(readCrashFile());
        return entries.isEmpty() ? "No errors logged." : entries.mid(0, maximum).join(QString());
    } catch (const Exception &error) {
        return "Unable to read crash log: " + error.message();
    }
}

void CrashLog::Clear()
{
    const QMutexLocker lock(&crashFile);
    QFile::remove(FilePath());
}

QString CrashLog::BuildContext(const Properties &properties)
{
    QStringList items;
    if (const QString version = QCoreApplication::applicationVersion(); !version.isEmpty())
        items << 'v' + version;
    if (const QString model = DeviceInfo::current().model; !model.isEmpty())
        items << model;
    if (const QString site = moduleAndSite(); !site.isEmpty())
        items << site;
    for (const auto &[key, value] : properties)
        items << key + '=' + value;
    return items.join(" | ");
}

QString CrashLog::Describe(const std::exception &error)
{
    const QString text = typeName(error) + ": " + messageOf(error) + lineBreak;
    const std::exception_ptr inner = innerError(error);
    return inner ? text + "-- inner: " + Describe(inner) : text;
}

QString CrashLog::Describe(const std::exception_ptr &error)
{
    if (!error)
        return {};
    try {
        std::rethrow_exception(error);
    } catch (const std::exception &known) {
        return Describe(known);
    } catch (...) {
        return "unknown error" + lineBreak;
    }
}

QString CrashLog::BuildEntry(const QDateTime &time, const QString &context, const QString &error)
{
    QString entry = entryStart + time.toString("yyyy-MM-dd HH:mm:ss");
    if (!context.trimmed().isEmpty())
        entry += " | " + context;
    return entry + " =====" + lineBreak + error + lineBreak;
}

QString CrashLog::TrimToCap(const QString &text, qsizetype cap)
{
    if (text.size() <= cap)
        return text;
    const QStringList entries = SplitEntries(text);
    qsizetype first = entries.size() - 1;
    for (qsizetype kept = entries.last().size(); first > 0; --first) {
        kept += entries[first - 1].size();
        if (kept > cap)
            break;
    }
    return entries.mid(first).join(QString());
}

QStringList CrashLog::SplitEntries(const QString &text)
{
    if (text.isEmpty())
        return {};
    qsizetype start = text.indexOf(entryStart);
    if (start < 0)
        return {text};
    QStringList entries;
    while (start >= 0) {
        const qsizetype next = text.indexOf(entryStart, start + entryStart.size());
        entries << text.mid(start, next < 0 ? -1 : next - start);
        start = next;
    }
    return entries;
}

QStringList CrashLog::SplitNewestFirst(const QString &text)
{
    QStringList entries = SplitEntries(text);
    std::reverse(entries.begin(), entries.end());
    return entries;
}
