#pragma once

#include <QString>

/// Tells a password again without keeping it: salted, and slow to try. Takes longer than a frame, on any thread.
struct PasswordHash {
    /// A text to store, another one each time. Throws when the system has no random numbers.
    static QString of(const QString &password);
    /// False also for a hash that is damaged.
    static bool matches(const QString &hash, const QString &password);

    /// How slow new hashes are. Each hash names its own rounds; tests take few.
    static inline int rounds = 210'000;
};
