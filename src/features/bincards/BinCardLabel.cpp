#include "features/bincards/BinCardLabel.h"

namespace
{
/// "^" and "~" would begin a command: a text that has them is written with hexadecimal escapes.
QString zplField(QString text)
{
    if (!text.contains('^') && !text.contains('~'))
        return "^FD" + text + "^FS";
    return "^FH^FD" + text.replace('_', "_5F").replace('^', "_5E").replace('~', "_7E") + "^FS";
}
}

QString BinCardLabel::binNumber() const
{
    constexpr qsizetype cardDigits = 4;
    return binLot + binPrefix + QString::number(card).rightJustified(cardDigits, '0');
}

QString BinCardLabel::toZpl() const
{
    const QStringList lines{
        "^XA",
        "^CI28",
        "^LL880",
        "^LH0,0",
        "^BY5",
        "^FO14,80,2^BCB,172,Y,N" + zplField(binNumber()),
        "^FT538,540,0 ^A0B,102,102" + zplField(picked.toString("dd-MMM", QLocale())),
        "^FT537,828,0 ^A0B,51,51^FDPICK DATE^FS",
        "^FT427,540,0 ^A0B,102,102" + zplField(maturityArea + " - " + productionArea),
        "^FT322,540,0 ^A0B,102,102" + zplField(growerCode),
        "^FT428,848,0 ^A0B,51,51^FDMA - BLOCK^FS",
        "^FT324,763,0 ^A0B,51,51^FDKPIN:^FS",
        "^XZ",
    };
    return lines.join("\r\n") + "\r\n";
}
