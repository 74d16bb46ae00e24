#include "device/ScanControl.h"

#include "core/errors/Exception.h"
#include "device/Crashes.h"

#include <algorithm>

ScanControl &ScanControl::instance()
{
    static ScanControl control;
    return control;
}

void ScanControl::Create(int scannerType)
{
    if (scannerType < Scanner::None || scannerType > Scanner::Wedge)
        Crashes::TrackError(Exception(QString("This device has no scanner of type %1.").arg(scannerType)));
}

void ScanControl::add(QObject *receiver, Handler handler)
{
    m_handlers.removeIf([](const Entry &entry) { return !entry.receiver; });
    m_handlers << Entry{receiver, std::move(handler)};
}

void ScanControl::remove(const QObject *receiver)
{
    const auto newest = std::find_if(
        m_handlers.crbegin(), m_handlers.crend(), [&](const Entry &entry) { return entry.receiver == receiver; });
    if (newest != m_handlers.crend())
        m_handlers.erase(newest.base() - 1);
}

void ScanControl::Clear()
{
    m_handlers.clear();
}

bool ScanControl::hasHandlers() const
{
    return std::ranges::any_of(m_handlers, [](const Entry &entry) { return !entry.receiver.isNull(); });
}

bool ScanControl::BarCode(const QString &text)
{
    if (text.trimmed().isEmpty())
        return true;
    bool isTaken = false;
    const QList<Entry> handlers = m_handlers; // a handler may open a page that takes the scans over
    for (const Entry &entry : handlers) {
        if (!entry.receiver)
            continue;
        try {
            isTaken = entry.handler(text) || isTaken;
        } catch (...) {
            Crashes::TrackError(std::current_exception());
        }
    }
    if (isTaken)
        Q_EMIT taken();
    return isTaken;
}
