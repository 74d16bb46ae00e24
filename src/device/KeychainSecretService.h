#pragma once

#include "device/SecretService.h"

/// The secret service of the operating system.
class KeychainSecretService : public SecretService
{
public:
    QCoro::Task<Reading> read(QString name) override;
    QCoro::Task<bool> write(QString name, QString secret) override;
};
