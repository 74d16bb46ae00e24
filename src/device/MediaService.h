#pragma once

#include <QByteArray>
#include <QCoroTask>

/// Works on whole picture files, such as a photo that is to be sent.
struct MediaService {
    /// The picture in exactly this size, whatever its shape was, in the format it had. No picture gives none; one that
    /// can't be read throws.
    static QCoro::Task<QByteArray> ResizeImage(QByteArray imageData, quint32 width, quint32 height);
};
