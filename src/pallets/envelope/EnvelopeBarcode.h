#pragma once

#include <QString>

#include <optional>

namespace EnvelopeBarcode
{
constexpr qsizetype Length = 15;

/// The envelope's number in "401000015000100"; nothing for any other text.
inline std::optional<QString> numberIn(const QString &text)
{
    if (text.size() != Length || !text.startsWith("401"))
        return std::nullopt;
    return text.sliced(7, 6);
}
}
