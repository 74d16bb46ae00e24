#include "server/Gzip.h"

#include "core/errors/Exception.h"

#include <QtEndian>

#include <algorithm>

#include <zlib.h>

QByteArray unzipped(const QByteArray &body, qint64 atMost)
{
    z_stream stream{};
    stream.next_in = reinterpret_cast<Bytef *>(const_cast<char *>(body.data()));
    stream.avail_in = uInt(body.size());
    inflateInit2(&stream, 16 + MAX_WBITS); // 16: with the header and trailer of gzip

    QByteArray text;
    // The trailer ends with the size of the content, which is never more than 1,032 times as large.
    if (body.size() > 4)
        text.reserve(
            std::min({qint64(qFromLittleEndian<quint32>(body.last(4).data())), 1032 * body.size(), atMost}) + 64);
    int status = Z_OK;
    while (status == Z_OK && text.size() <= atMost) {
        const qsizetype filled = text.size();
        text.resize(std::max<qsizetype>(text.capacity(), filled + 65'536));
        stream.next_out = reinterpret_cast<Bytef *>(text.data() + filled);
        stream.avail_out = uInt(text.size() - filled);
        status = inflate(&stream, Z_NO_FLUSH);
        text.chop(stream.avail_out);
    }
    inflateEnd(&stream);
    if (text.size() > atMost)
        throw Exception("The server's answer is too large.");
    if (status != Z_STREAM_END)
        throw Exception("The server's answer is damaged.");
    return text;
}
