#pragma once

#include <QBuffer>
#include <QImage>

/// A picture file of one colour.
inline QByteArray pngOf(QSize size, const QColor &colour)
{
    QImage image(size, QImage::Format_RGB32);
    image.fill(colour);
    QBuffer file;
    image.save(&file, "png");
    return file.data();
}
