#pragma once

#include <QString>

#include <ctime>

/// The device stands in this time zone, which may also be a rule: "NZST-12NZDT,M9.5.0,M4.1.0/3".
class InZone
{
public:
    explicit InZone(const QByteArray &zone) { set(zone); }
    ~InZone() { set(m_before); }
    InZone(const InZone &) = delete;
    InZone &operator=(const InZone &) = delete;

private:
    static void set(const QByteArray &zone)
    {
        if (zone.isNull())
            qunsetenv("TZ");
        else
            qputenv("TZ", zone);
        tzset();
    }

    const QByteArray m_before = qgetenv("TZ");
};

/// The zone whose clocks are so many seconds ahead of UTC.
inline QByteArray zoneAhead(int seconds)
{
    const int size = std::abs(seconds);
    const QString sign = seconds < 0 ? "+" : "-"; // as if one asked how far UTC is
    return QString("AHEAD%1%2:%3:%4").arg(sign).arg(size / 3600).arg(size / 60 % 60).arg(size % 60).toLatin1();
}
