#pragma once

#include <QCoroTask>
#include <QString>

/// What keeps small secrets for the signed-in OS user, such as the desktop's key ring.
class SecretService
{
public:
    struct Reading {
        bool reached = false; ///< false: there is no service, it is locked or it refused
        QString secret; ///< empty when the service holds none of that name
    };

    virtual ~SecretService() = default;
    virtual QCoro::Task<Reading> read(QString name) = 0;
    /// Whether the service keeps it now.
    virtual QCoro::Task<bool> write(QString name, QString secret) = 0;
};
