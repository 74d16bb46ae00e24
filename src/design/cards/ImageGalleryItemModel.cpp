/*
 * Holds one picture for QML and converts lists of such pictures to database rows and back. The
 * source shown in QML is computed from the bytes or the address and has no setter, so the
 * constructor passes on a change of either as a change of the source.
 */
#include "design/cards/ImageGalleryItemModel.h"

#include "core/text/Convert.h"

ImageGalleryItemModel::ImageGalleryItemModel()
{
    connect(this, &ImageGalleryItemModel::changedImageData, this, &ImageGalleryItemModel::changedImageSource);
    connect(this, &ImageGalleryItemModel::changedImageUrl, this, &ImageGalleryItemModel::changedImageSource);
}

QUrl ImageGalleryItemModel::getImageSource() const
{
    return m_ImageData.isEmpty() ? QUrl(m_ImageUrl) : Convert::toImage(m_ImageData);
}

QList<UploadedImage> ImageGalleryItemModel::ConvertToDbModel(const Items &items)
{
    // ImageUrl has no place in the row, so a picture that has only an address is written with
    // empty data.
    QList<UploadedImage> images;
    for (const auto &item : items) {
        UploadedImage image;
        image.UploadedImageId = item->getId();
        image.UploadedImageData = item->getImageData();
        // FromDbModel leaves the file name empty, so a caption "Dock 4" comes back as the title
        // and is written as the caption again.
        image.UploadedImageCaption = item->getFileName().isEmpty() ? item->getTitle() : item->getFileName();
        image.UploadedImageNotes = item->getNotes();
        image.DeleteRequired = item->getDeleteRequired();
        images << image;
    }
    return images;
}

ImageGalleryItemModel::Items ImageGalleryItemModel::FromDbModel(const QList<UploadedImage> &images)
{
    Items items;
    for (const UploadedImage &image : images) {
        const auto item = std::make_shared<ImageGalleryItemModel>();
        item->setId(image.UploadedImageId);
        item->setImageData(image.UploadedImageData);
        item->setTitle(image.UploadedImageCaption);
        item->setNotes(image.UploadedImageNotes);
        items << item;
    }
    return items;
}
