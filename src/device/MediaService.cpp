#include "device/MediaService.h"

#include "core/async/Async.h"
#include "core/errors/Exception.h"

#include <QBuffer>
#include <QImageReader>
#include <QImageWriter>

namespace
{
QByteArray resized(QByteArray imageData, QSize size)
{
    if (imageData.isEmpty())
        return {};
    QBuffer source(&imageData);
    QImageReader reader(&source);
    reader.setAutoTransform(true); // the new file won't say which way up it is
    const QByteArray format = reader.format();
    const QImage image = reader.read();
    if (image.isNull())
        throw Exception(reader.errorString());
    QBuffer target;
    target.open(QIODevice::WriteOnly);
    QImageWriter writer(&target, format);
    if (!writer.write(image.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)))
        throw Exception(writer.errorString());
    return target.data();
}
}

QCoro::Task<QByteArray> MediaService::ResizeImage(QByteArray imageData, quint32 width, quint32 height)
{
    const QSize size(static_cast<int>(width), static_cast<int>(height));
    return inBackground([imageData = std::move(imageData), size] { return resized(imageData, size); });
}
