#pragma once

#include <QByteArray>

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
