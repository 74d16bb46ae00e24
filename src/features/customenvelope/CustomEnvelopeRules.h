#pragma once

#include "core/records/Decimal.h"

// How the page of the custom envelopes reads codes and entries.
namespace CustomEnvelopeRules
{
/// The marketer's groups have envelopes of their own, and "N/A" is no group.
bool isOffered(const QString &materialGroupCode);
/// "Non-Zoveva", however it is written.
bool IsNonZovevaDefault(const QString &materialGroupCode);

/// In capitals, without control characters and the blanks around it.
QString binNumberIn(QString scan);

/// A comma is a decimal point, unless there is a point too. Nothing for a text that is no number.
std::optional<Decimal> ParseTemp(const QString &text);
}
