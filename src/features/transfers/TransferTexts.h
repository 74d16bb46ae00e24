#pragma once

#include "core/records/DateTime.h"

#include <QStringList>

// How a transfer's number and date are written. The server knows a transfer by the code of the site that sends it,
// followed by its own number; its barcode has "401" before both.
namespace TransferTexts
{
constexpr qsizetype OwnNumberLength = 4;

bool hasBarcodePrefix(const QString &text);
/// What was typed or scanned, without the barcode's prefix. A text of four characters is a number as it stands.
QString numberIn(const QString &text);
/// The number to look up: behind the sending site's code, unless it begins with one of these sites or names that one.
QString numberToLookUp(const QString &number, const QStringList &sites, const QString &sendingSite);

/// Reads the day before the month. Today for a text that is no date.
DateTime dateIn(const QString &text);
}
