#pragma once

#include <QCoroTask>
#include <QUrl>

/// What an address gives to anybody: the request says nothing of operator or packhouse.
struct Download {
    /// More than that is no answer but an attack or a fault, and no device has the memory for it.
    static inline qint64 MostBytes = 128 << 20;

    /// Of the HTTP answer; 0 when there was none.
    int status = 0;
    QByteArray bytes;
    /// Where redirects have led.
    QUrl source;
    /// Why it couldn't be had whole; empty when it was.
    QString error;

    /// Never throws, and gives up on a server that stays silent or finds no end.
    static QCoro::Task<Download> from(QUrl address);
};
