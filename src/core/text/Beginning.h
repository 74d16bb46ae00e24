#pragma once

#include <QString>

/// As much of a text as anybody reads. A server may say anything, and megabytes of it would hold up the window.
inline QString beginningOf(const QString &text)
{
    constexpr qsizetype atMost = 4000;
    return text.size() > atMost ? text.left(atMost) + "…" : text;
}
