/*
 * Sorts a scanned text into pallet or bin, tag or pack, and brings its number into the form for
 * the server. The checks run from the surest to the vaguest, and the first that fits decides, so
 * their order matters.
 */
#include "features/hitag/HiTagScan.h"

#include "core/errors/Exception.h"
#include "pallets/ScannedCode.h"

namespace
{
constexpr qsizetype tagDigits = 7;
constexpr qsizetype tagOnTheWire = 10;

HiTagScan tagOf(const QString &digits)
{
    return {HiTagScan::Tag, digits.rightJustified(tagOnTheWire, '0')};
}

HiTagScan tagBehindZeros(const QString &text)
{
    bool isNumber = false;
    // The detour through a number strips leading zeros: "0001234567" becomes "1234567" and passes,
    // "0000123456" becomes "123456" and is refused.
    const QString digits = QString::number(text.toInt(&isNumber));
    if (!isNumber)
        throw Exception("The HiTag " + text + " is not a number.");
    if (digits.size() != tagDigits)
        throw Exception("The HiTag " + digits + " is not valid. Must be 7 digits.");
    return tagOf(digits);
}
}

HiTagScan HiTagScan::read(const QString &text)
{
    const ScannedCode code(text);
    // Length alone decides here, before the kind of code is looked at.
    if (text.size() == tagDigits)
        return tagOf(text);
    if (code.isPack())
        return {Pack, text};
    if (code.kind == ScannedCode::Pallet && !text.startsWith('0'))
        return {PalletOrBin, text};
    if (code.kind == ScannedCode::Bin)
        return text.startsWith('0') ? tagBehindZeros(text) : HiTagScan{PalletOrBin, text};
    if (code.kind == ScannedCode::PalletLabel && text.startsWith("00"))
        return {PalletOrBin, code.number};
    if (code.kind == ScannedCode::PalletLabel && !text.front().isDigit())
        return tagBehindZeros(text.right(tagDigits));
    throw Exception("The scanned barcode is not a Pallet nor a HiTag.");
}
