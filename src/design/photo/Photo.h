#pragma once

#include "core/errors/Exception.h"
#include "database/MobileMediaFile.h"
#include "device/FilePicker.h"

#include <QByteArray>
#include <QCoroTask>
#include <QList>
#include <QString>

/// A whole picture file.
struct Photo {
    /// Empty for a photo that was just taken.
    QString name;
    QByteArray bytes;

    struct Unreadable : Exception {
        using Exception::Exception;
        /// How many of the chosen files came before this one.
        int readBefore = 0;
    };

    /// From the pictures on the device, the first up to the limit; none when the operator cancelled. Throws Unreadable.
    static QCoro::Task<QList<Photo>> pick(PictureRequest request = {});
    /// With the camera; none when the operator cancelled. Throws when it can't be kept.
    static QCoro::Task<QList<Photo>> take();
};

/// As BOUploadedImage stores them.
QList<MobileMediaFile> mediaFilesOf(const QList<Photo> &photos);
