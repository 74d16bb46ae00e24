#pragma once

#include "core/pages/BaseViewModel.h"
#include "design/cards/ImageGalleryItemModel.h"
#include "design/photo/Photo.h"

/// The photos that are being edited, and the one that shows. The list is its own, the photos are those of the gallery:
/// notes and deletion marks reach them at once.
class ImageGalleryEditViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<ImageGalleryItemModel>, AllItems, Scope::Page)
    PROPERTY(ImageGalleryItemModel *, ItemModel, Scope::Page)
    PROPERTY(QString, CurrentItemNotes, Scope::Page, "")
    PROPERTY(int, CarouselItemPosition, Scope::Page)

public:
    using Items = ImageGalleryItemModel::Items;

    /// Those that were deleted and aren't reported yet.
    Items DeletedItems;

    /// Nothing is current afterwards.
    void Init(const Items &items) { m_AllItems.replaceRange(items); }
    /// Shows this photo and its notes. One that isn't in the list is ignored.
    Q_INVOKABLE void SetCurrentItemPosition(ImageGalleryItemModel *item);
    Q_INVOKABLE void UpdateImageNotes(const QString &text);
    /// Appends them and shows the last.
    void AddNewImage(const QList<Photo> &photos);
    /// Marks the current photo, takes it out of the list and shows the one before it.
    void DeleteImage();
    void ClearDeleted() { DeletedItems.clear(); }

private:
    int positionOf(const ImageGalleryItemModel *item) const;
    void SetCurrentItem(ImageGalleryItemModel *item);
};
