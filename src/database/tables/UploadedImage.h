#pragma once

#include "database/Table.h"

/// A photo that belongs to an assessment.
struct UploadedImage {
    TABLE(UploadedImage)
    AUTO_KEY(UploadedImageId)
    FIELD(QByteArray, UploadedImageData)
    FIELD(QString, UploadedImageCaption, "")
    FIELD(QString, UploadedImageNotes)
    FIELD(bool, DeleteRequired)
    FIELD(int, AssessmentId)
    FIELD(int, AttributeTypeId)
    FIELD(int, AttributeType)
    FIELD(DateTime, CreatedDateTime, DateTime::now())
    /// The image's id on the server.
    FIELD(int, WebImageId)
};
