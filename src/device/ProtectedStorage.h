#pragma once

#include "device/SecretService.h"

#include <QByteArray>
#include <QMutex>

#include <chrono>
#include <memory>

/// Makes texts unreadable to everyone but the signed-in OS user: AES-256-GCM with a key that only that user's secret
/// service holds. Without a secret service nothing can be protected, and callers keep their secrets in memory only.
class ProtectedStorage
{
public:
    /// The one that the client uses.
    static ProtectedStorage &instance();

    explicit ProtectedStorage(std::shared_ptr<SecretService> service);

    /// Fetches the key and makes it on the first start; to be awaited once, at start-up. A service that asks the user
    /// first may answer later than `atMost`: then protecting works from that moment on.
    QCoro::Task<bool> open(std::chrono::milliseconds atMost = std::chrono::seconds(5));

    /// Another service, before open(): tests have no key ring.
    void setService(std::shared_ptr<SecretService> service);

    // From here on safe from any thread.

    bool isAvailable() const;
    /// The protected form, as text; empty when it can't be protected.
    QString protect(const QString &text) const;
    /// The text, or an empty one when it is damaged or was protected by someone else.
    QString unprotect(const QString &text) const;

private:
    QByteArray key() const;
    QCoro::Task<> fetchKey();

    std::shared_ptr<SecretService> m_service;
    mutable QMutex m_guard;
    QByteArray m_key;
};
