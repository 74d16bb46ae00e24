/*
 * Turns raw record values into colours and image addresses. The functions keep no state and don't
 * call one another.
 */
#include "core/text/Convert.h"

#include <cmath>

QColor Convert::toColor(int number, const QColor &otherwise)
{
    // The cast keeps the 32 bits of a negative number: -65536 gives "ffff0000", opaque red.
    // Leading zeros are lost, so 0 gives "0" and ends at the other colour.
    const QString digits = QString::number(uint(number), 16);
    switch (digits.size()) {
    case 3:
    case 6:
    case 8:
        return QColor('#' + digits);
    // Doubling each digit turns the short form into eight digits: "8f00" becomes "88ff0000", a
    // half-transparent red.
    case 4: {
        QString twice;
        for (const QChar digit : digits)
            twice += QString(2, digit);
        return QColor('#' + twice);
    }
    default:
        return otherwise;
    }
}

QUrl Convert::toImage(const QByteArray &bytes)
{
    return bytes.isEmpty() ? QUrl() : QUrl("data:image/png;base64," + QString::fromLatin1(bytes.toBase64()));
}

QColor Convert::IdealTextColor(const QColor &background)
{
    const auto square = [](int channel) { return channel * channel; };
    const double brightness = std::sqrt(
        0.299 * square(background.red()) + 0.587 * square(background.green()) + 0.114 * square(background.blue()));
    // Pure red comes to about 139 and gets black text, pure blue to about 86 and gets white.
    return int(brightness) <= 130 ? Qt::white : Qt::black;
}

QColor Convert::AdjustBrightness(const QColor &color, double correctionFactor)
{
    const auto adjusted = [=](float channel) {
        // A positive factor covers that share of the way to 1: 0.4 with 0.5 gives 0.7.
        return correctionFactor < 0 ? channel * (1 + correctionFactor) : channel + (1 - channel) * correctionFactor;
    };
    return QColor::fromRgbF(adjusted(color.redF()), adjusted(color.greenF()), adjusted(color.blueF()), color.alphaF());
}
