#pragma once

#include "core/records/Record.h"

/// A photo or video that the operator took or chose.
struct MobileMediaFile {
    RECORD(MobileMediaFile)
    enum MobileMediaFileIndex { Image, Video };
    Q_ENUM(MobileMediaFileIndex)

    FIELD(QString, PreviewPath)
    FIELD(QString, Path)
    FIELD(QString, ImageName)
    FIELD(QByteArray, ImageBytes)
    FIELD(MobileMediaFileIndex, Type)
};
