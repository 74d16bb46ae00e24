/*
 * Checks how a scanned text is sorted into kinds by its length, which number is taken from it, and
 * what the length alone can tell about a label that was cut short.
 */
#include "pallets/ScannedCode.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

TEST(ScannedCode, IsKnownByItsLengthAndLabelsEndWithTheirNumber)
{
    // A row without a number expects the text itself back. Spaces are not trimmed, so a pallet
    // number with one behind it is Other. Labels give their tail: the last 8 of 20 characters for
    // a pallet, the last 14 of 32 for a pack.
    const struct {
        QString text;
        ScannedCode::Kind kind;
        QString number = text;
    } cases[] = {
        {"", ScannedCode::Other},
        {"7", ScannedCode::Sequence},
        {"1234", ScannedCode::Sequence},
        {"12345", ScannedCode::Other},
        {"10000001", ScannedCode::Pallet},
        {"10000001 ", ScannedCode::Other},
        {"MG00000005", ScannedCode::Bin},
        {"PK000000000201", ScannedCode::Pack},
        {"00942100000010000003", ScannedCode::PalletLabel, "10000003"},
        {"0094210000001000000", ScannedCode::Other}, // a label that was misread is no other pallet
        {"009421000000100000PK000000000201", ScannedCode::PackLabel, "PK000000000201"},
    };
    for (const auto &[text, kind, number] : cases) {
        const ScannedCode code(text);
        EXPECT_EQ(code.kind, kind) << text.toStdString();
        EXPECT_EQ(code.number, number);
    }
}

TEST(ScannedCode, OfACutLabelOnlyItsLengthCanTellWhoseItWas)
{
    const auto cut = [](qsizetype length) {
        const ScannedCode code(QString(length, '1'));
        return code.isCutPack() ? "pack" : code.isCutPallet() ? "pallet" : "any";
    };
    // The full lengths 20 and 32 are not cut. Between them lies a cut pack label, and from 16 to
    // 19 a cut pallet label; shorter texts could be either.
    const std::pair<qsizetype, const char *> cases[] = {{7, "any"}, {13, "any"}, {15, "any"}, {16, "pallet"},
        {19, "pallet"}, {20, "any"}, {21, "pack"}, {31, "pack"}, {32, "any"}};
    for (const auto &[length, kind] : cases)
        EXPECT_STREQ(cut(length), kind) << length;
}
