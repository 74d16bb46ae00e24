#pragma once

#include <QString>

/// "K1 / Green" without stray blanks; nothing at all without a code.
inline QString codeAndDescription(const QString &code, const QString &description)
{
    const QString shown = code.trimmed();
    return shown.isEmpty() ? "" : shown + " / " + (description.trimmed().isEmpty() ? QString() : description);
}
