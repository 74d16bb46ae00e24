#pragma once

#include "core/async/Async.h"

#include <QString>

/// Tells the packhouse's print service which labels to print: a line of ASCII on a TCP connection of its own, to which
/// nothing is answered. Nobody waits for it. Labels go out in the order in which they were asked for, also after their
/// page has closed; one that can't be sent is recorded and told.
class LabelSender : public std::enable_shared_from_this<LabelSender>
{
public:
    struct Labels {
        /// "EAN" or "BASE".
        QString kind = "EAN";
        int quantity = 1;
    };

    /// Where every print service listens; only tests have another.
    static quint16 Port;

    /// Throws a CustomException when the device doesn't know the address of the service.
    void send(const QString &graderCode, const QString &dropCode, const Labels &labels);

private:
    QCoro::Task<> sendOrTell(QString address, QByteArray message, int quantity);

    SerialQueue m_queue;
    /// Labels that weren't sent since the operator has last dismissed an alert about them.
    int m_missing = 0;
};
