#include "pallets/ScannedCode.h"

static ScannedCode::Kind kindByLength(qsizetype length)
{
    switch (length) {
    case ScannedCode::PalletLength:
        return ScannedCode::Pallet;
    case ScannedCode::BinLength:
        return ScannedCode::Bin;
    case ScannedCode::PackLength:
        return ScannedCode::Pack;
    case ScannedCode::PalletLabelLength:
        return ScannedCode::PalletLabel;
    case ScannedCode::PackLabelLength:
        return ScannedCode::PackLabel;
    default:
        return length > 0 && length <= ScannedCode::LongestSequence ? ScannedCode::Sequence : ScannedCode::Other;
    }
}

ScannedCode::ScannedCode(const QString &text)
    : kind(kindByLength(text.size()))
    , number(isPallet()  ? text.last(PalletLength)
              : isPack() ? text.last(PackLength)
                         : text)
{
}

QString palletNumberIn(const QString &text)
{
    const ScannedCode code(text);
    return code.isPallet() ? code.number : text;
}
