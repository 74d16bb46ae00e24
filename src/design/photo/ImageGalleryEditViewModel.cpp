#include "design/photo/ImageGalleryEditViewModel.h"

int ImageGalleryEditViewModel::positionOf(const ImageGalleryItemModel *item) const
{
    return m_AllItems.indexIf([item](const auto &listed) { return listed.get() == item; });
}

void ImageGalleryEditViewModel::SetCurrentItem(ImageGalleryItemModel *item)
{
    setItemModel(item);
    setCurrentItemNotes(item ? item->getNotes() : "");
}

void ImageGalleryEditViewModel::SetCurrentItemPosition(ImageGalleryItemModel *item)
{
    const int position = positionOf(item);
    if (position < 0)
        return;
    SetCurrentItem(item);
    setCarouselItemPosition(position);
}

void ImageGalleryEditViewModel::UpdateImageNotes(const QString &text)
{
    if (!getItemModel())
        return;
    getItemModel()->setNotes(text);
    setCurrentItemNotes(text);
}

void ImageGalleryEditViewModel::AddNewImage(const QList<Photo> &photos)
{
    if (photos.isEmpty())
        return;
    Items added;
    for (const Photo &photo : photos) {
        const auto item = std::make_shared<ImageGalleryItemModel>();
        item->setImageUrl("");
        item->setImageData(photo.bytes);
        item->setTitle(photo.name);
        added << item;
    }
    m_AllItems.addRange(added);
    SetCurrentItemPosition(added.last().get());
}

void ImageGalleryEditViewModel::DeleteImage()
{
    const int position = positionOf(getItemModel());
    if (position < 0)
        return;
    getItemModel()->setDeleteRequired(true);
    DeletedItems << m_AllItems[position];
    m_AllItems.removeAt(position);
    if (m_AllItems.isEmpty())
        SetCurrentItem(nullptr);
    else
        SetCurrentItemPosition(m_AllItems[std::max(0, position - 1)].get());
}
