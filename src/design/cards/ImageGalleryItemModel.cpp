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

QList<UploadedImage> ImageGalleryItemModel::ConvertToDbModel(const QList<std::shared_ptr<ImageGalleryItemModel>> &items)
{
    QList<UploadedImage> images;
    for (const auto &item : items) {
        UploadedImage image;
        image.UploadedImageId = item->getId();
        image.UploadedImageData = item->getImageData();
        image.UploadedImageCaption = item->getFileName();
        image.UploadedImageNotes = item->getNotes();
        image.DeleteRequired = item->getDeleteRequired();
        images << image;
    }
    return images;
}
