#pragma once

#include <QCoroTask>
#include <QObject>
#include <QtQml/qqmlregistration.h>
#include <QUrl>

/// What pages do with pictures. Bytes are always a whole picture file.
class ImageService : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    /// Puts the picture for this charge, from 0 to 1, into the setting BatteryImage.
    Q_INVOKABLE static void GetBatteryImage(double chargeLevel);

    /// The source of an Image.
    static QUrl GetImageFromByte(const QByteArray &image);
    /// Shows it as a map to zoom into, with some room around it on a page of this size.
    static void DisplayImage(const QByteArray &image, double width, double height);

    /// Exactly this size. Throws when the bytes are no picture.
    static QCoro::Task<QByteArray> ResizeImage(QByteArray image, int width, int height);
    /// The source of an Image of exactly this size. A failure is recorded and gives an empty one.
    static QCoro::Task<QUrl> GetThumbnail(QByteArray image, int width, int height);
    /// Nothing unless the server answers 200. When the network fails, that is recorded too.
    static QCoro::Task<std::optional<QByteArray>> GetByteFromImageUrl(QString imageUrl);
};
