#pragma once

#include <QString>

#include <stop_token>

/// Follows the words about a request that has ended without the server's answer: it may have been done. Empty for one
/// that only asks.
QString doubtAbout(const QByteArray &method, const QString &path, const std::stop_token &cancellation);
