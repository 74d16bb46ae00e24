#pragma once

#include "database/MobileMediaFile.h"

#include <QCoroTask>
#include <QList>

/// The photos of assessments that this device keeps.
class BOUploadedImage
{
public:
    /// Stores the photos in their order; videos are left out. Throws when one can't be stored: those before it stay.
    static QCoro::Task<> UploadImagesAsync(
        QList<MobileMediaFile> mediaFiles, int assessmentId, int attributeTypeId, int attributeType);
};
