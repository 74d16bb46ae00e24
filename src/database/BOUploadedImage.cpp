#include "database/BOUploadedImage.h"

#include "database/DatabaseAsync.h"
#include "database/tables/UploadedImage.h"

QCoro::Task<> BOUploadedImage::UploadImagesAsync(
    QList<MobileMediaFile> mediaFiles, int assessmentId, int attributeTypeId, int attributeType)
{
    for (const MobileMediaFile &file : mediaFiles) {
        if (file.Type != MobileMediaFile::Image)
            continue;
        UploadedImage image;
        image.UploadedImageData = file.ImageBytes;
        image.UploadedImageCaption = file.ImageName;
        image.UploadedImageNotes = "";
        image.AssessmentId = assessmentId;
        image.AttributeTypeId = attributeTypeId;
        image.AttributeType = attributeType;
        co_await DatabaseAsync::insert(image);
    }
}
