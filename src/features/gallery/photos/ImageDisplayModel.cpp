/*
 * Converts photos between database rows and the objects that a page can show and change. Each list
 * comes back with the same length and order. Reading makes new objects, so a change to one doesn't
 * touch the row it came from.
 */
#include "features/gallery/photos/ImageDisplayModel.h"

#include "core/text/Convert.h"

UploadedImage ImageDisplayModel::GetAsDbUploadedImage() const
{
    UploadedImage row;
    row.UploadedImageId = m_Id;
    // The caption is not kept while a photo is shown: a row read with caption "A" and notes "B"
    // goes back with "B" in both.
    row.UploadedImageCaption = row.UploadedImageNotes = m_Notes;
    row.UploadedImageData = m_ImageData;
    row.DeleteRequired = m_DeleteRequired;
    row.AttributeType = m_AttributeType;
    row.AttributeTypeId = m_AttributeTypeId;
    row.WebImageId = m_WebImageId;
    return row;
}

QList<UploadedImage> ImageDisplayModel::GetImagesAsDatabaseModel(const Images &images)
{
    QList<UploadedImage> rows;
    for (const auto &image : images)
        rows << image->GetAsDbUploadedImage();
    return rows;
}

ImageDisplayModel::Images ImageDisplayModel::GetImagesAsDisplayModel(const QList<UploadedImage> &rows)
{
    Images images;
    for (const UploadedImage &row : rows) {
        const auto image = std::make_shared<ImageDisplayModel>();
        image->m_Id = row.UploadedImageId;
        image->m_Notes = row.UploadedImageNotes;
        image->m_ImageData = row.UploadedImageData;
        // The picture to show is made from the same bytes that go back to the database unchanged.
        image->m_ImageSource = Convert::toImage(row.UploadedImageData);
        image->m_DeleteRequired = row.DeleteRequired;
        image->m_AttributeType = row.AttributeType;
        image->m_AttributeTypeId = row.AttributeTypeId;
        image->m_WebImageId = row.WebImageId;
        images << image;
    }
    return images;
}
