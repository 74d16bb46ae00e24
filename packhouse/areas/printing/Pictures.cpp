/*
 * Draws pictures as PNG files in memory, without an image library. Each picture is a function from
 * a pixel to its 0xRRGGBB colour; png calls it row by row, compresses the bytes and wraps them in
 * chunks.
 */
#include "packhouse/areas/printing/Printing.h"

#include <QtEndian>

#include <cmath>

namespace practice
{
namespace
{
constexpr int white = 0xFFFFFF;

QByteArray bigEndian(quint32 number)
{
    QByteArray bytes(4, 0);
    qToBigEndian(number, bytes.data());
    return bytes;
}

// The length counts the content alone, while the checksum, a CRC-32, also covers the type.
QByteArray chunk(const QByteArray &type, const QByteArray &content)
{
    const QByteArray checked = type + content;
    quint32 crc = ~0u;
    for (const char byte : checked) {
        crc ^= quint8(byte);
        for (int bit = 0; bit < 8; ++bit)
            crc = (crc >> 1) ^ (crc & 1 ? 0xEDB88320 : 0);
    }
    return bigEndian(content.size()) + checked + bigEndian(~crc);
}

QByteArray png(int width, int height, const std::function<int(int x, int y)> &colourAt)
{
    QByteArray rows;
    for (int y = 0; y < height; ++y) {
        rows += '\0'; // not filtered
        for (int x = 0; x < width; ++x) {
            const int colour = colourAt(x, y);
            rows.append(char(colour >> 16)).append(char(colour >> 8)).append(char(colour));
        }
    }
    // The length is given because the bytes contain zeros, at which a plain C string would end.
    const QByteArray eightBitRgb("\x08\x02\0\0\0", 5);
    // qCompress puts four bytes of length before the zlib data, and PNG has no place for them.
    return QByteArray("\x89PNG\r\n\x1A\n") + chunk("IHDR", bigEndian(width) + bigEndian(height) + eightBitRgb)
        + chunk("IDAT", qCompress(rows).mid(4)) + chunk("IEND", {});
}
}

/// A tray from above, with three rows of fruit.
QByteArray pictureOfPack(const Material &material)
{
    constexpr int rim = 12, across = 30, down = 56;
    // 33 fruit make 11 columns, 330 pixels, and with the rim a picture of 354 by 192.
    const int width = across * std::min(material.fruitPerPack / 3, 12), height = 3 * down;
    return png(width + 2 * rim, height + 2 * rim, [=](int x, int y) {
        x -= rim;
        y -= rim;
        if (x < 0 || y < 0 || x >= width || y >= height)
            return 0xC8A165;
        return std::hypot((x % across - 14.5) / 13, (y % down - 27.5) / 23) < 1 ? 0x7A5C2E : 0x2F5D3A;
    });
}

/// An oval sticker.
QByteArray pictureOfFruitLabel(int colour)
{
    return png(300, 200, [=](int x, int y) {
        const double fromCentre = std::hypot((x - 150) / 140.0, (y - 100) / 90.0);
        if (fromCentre > 1 || (fromCentre > 0.8 && fromCentre < 0.88))
            return white;
        return fromCentre < 0.4 ? 0x8DC63F : colour;
    });
}
}
