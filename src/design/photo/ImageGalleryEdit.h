#pragma once

#include "design/photo/ImageGalleryEditViewModel.h"

/// The page on which photos are looked through, added, annotated and deleted. It stores nothing: whoever opened it
/// does.
class ImageGalleryEdit : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ImageGalleryEditViewModel *viewModel READ viewModel CONSTANT)

public:
    using Items = ImageGalleryItemModel::Items;

    ImageGalleryEdit(ImageGalleryItemModel *selectedItem, const Items &allItems);
    ImageGalleryEditViewModel *viewModel() const override { return m_viewModel.get(); }

    Q_INVOKABLE void Add();
    /// Asks first. The page closes with its last photo.
    Q_INVOKABLE void Delete();
    Q_INVOKABLE void Save();
    Q_INVOKABLE void Cancel();

Q_SIGNALS:
    /// A photo as soon as its deletion is confirmed; on Save all that are left, in their order.
    void OnSaveImages(const ImageGalleryItemModel::Items &items);

private:
    /// The second tap of a glove asks nothing.
    void askOnce(Job question);
    QCoro::Task<> ConfirmDeleteImage();

    const std::shared_ptr<ImageGalleryEditViewModel> m_viewModel = std::make_shared<ImageGalleryEditViewModel>();
    bool m_isAsking = false;
};

/// A page that shows a gallery and lets its photos be edited.
class ImageGalleryHomeBasePage : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    void NavigateToEditPage(ImageGalleryItemModel *selectedItem, const ImageGalleryItemModel::Items &allItems);

protected:
    /// Hears each OnSaveImages of the edit page. BOUploadedImage::SaveGalleryAsync stores what ConvertToDbModel makes
    /// of the items.
    virtual void SaveGalleryEdit(const ImageGalleryItemModel::Items &items) = 0;
};
