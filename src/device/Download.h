#pragma once

#include <QCoroTask>
#include <QUrl>

/// What an address gives to anybody: the request says nothing of operator or packhouse.
struct Download {
    /// Of the HTTP answer; 0 when there was none.
    int status = 0;
    QByteArray bytes;
    /// Why it couldn't be had whole; empty when it was.
    QString error;

    /// Never throws, and gives up on a server that stays silent.
    static QCoro::Task<Download> from(QUrl address);
};
