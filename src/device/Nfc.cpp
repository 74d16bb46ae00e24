#include "device/Nfc.h"

#include <QStringDecoder>

QString NdefRecord::message() const
{
    if (!uri.isEmpty())
        return uri;
    if (typeFormat != WellKnown || payload.isEmpty())
        return QString::fromUtf8(payload);

    // A text record: a status byte, the code of its language, the text.
    constexpr int isUtf16 = 0x80, languageLength = 0x3f;
    const QByteArray text = payload.mid(1 + (payload[0] & languageLength));
    if (!(payload[0] & isUtf16))
        return QString::fromUtf8(text);
    return QStringDecoder(text.startsWith("\xff\xfe") ? QStringDecoder::Utf16LE : QStringDecoder::Utf16BE)(text);
}
