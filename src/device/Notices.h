#pragma once

#include <QString>

// Notices that are heard, too.
namespace Utils
{
/// Tells the operator something for five seconds without stopping them; an error is also heard.
void ShowSnackbar(const QString &message, bool isError = true);
/// Of a scan that nobody has a use for: the operator would go on with the item before, as if this one had been taken.
void TellUnusedScan(const QString &label);
/// Of a scan that no page has taken. The page hears of it too, as it would go on with the item before.
void TellMissedScan(const QString &label);
}
