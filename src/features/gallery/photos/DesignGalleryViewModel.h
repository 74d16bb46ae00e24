#pragma once

#include "core/pages/BaseViewModel.h"
#include "design/cards/ImageGalleryItemModel.h"

/// Sample photos as one list, or in titled groups. A tap opens the photo for editing, among those of its group.
class DesignGalleryViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<ImageGalleryItemModel>, Items, Scope::Page)
    LIST(std::shared_ptr<ImageGalleryItemModelGroup>, GroupItems, Scope::Page)

public:
    void Start() override { ReloadData(); }
    void Resume() override { ReloadData(); }
    Q_INVOKABLE void ItemTapped(ImageGalleryItemModel *item);

protected:
    explicit DesignGalleryViewModel(bool isGrouped);

private:
    void ReloadData();

    const bool m_isGrouped;
};

/// Only previews what editing looks like: nothing is stored. Its arguments are the "items" and the "position" of the
/// one to begin with.
class DesignGalleryEditViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<ImageGalleryItemModel>, AllItems, Scope::Page)
    PROPERTY(int, Position, Scope::Page)

public:
    explicit DesignGalleryEditViewModel(const QVariantMap &arguments);
    Q_INVOKABLE void ItemTapped(ImageGalleryItemModel *item);
};
