#pragma once

#include "core/records/DateTime.h"

/// Reads tokens without verifying them: that is the server's part.
namespace JsonWebToken
{
/// The local time at which the token is over; the first moment there is when it doesn't say.
/// Throws an Exception when the text is no such token.
DateTime expiry(const QString &token);

bool isOver(const QString &token);
}
