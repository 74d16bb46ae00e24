#pragma once

#include "design/photo/ImageGalleryEdit.h"

/// All photos that the device keeps, also those of assessments. What it stores and reads goes in turn.
class DesignImageUploadHomeViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<ImageGalleryItemModel>, Images, Scope::Page)
    /// Neither is set before the photos have been read.
    PROPERTY(bool, ShowEmptyList, Scope::Page, false)
    PROPERTY(bool, ShowGalleryView, Scope::Page, false)

public:
    void LoadItems();
    /// Asks for photos, and stores them as those of no assessment.
    Q_INVOKABLE void AddImages();
    void SaveImages(const ImageGalleryItemModel::Items &items);

private:
    QCoro::Task<> load();
};

class DesignImageUploadHome : public ImageGalleryHomeBasePage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(DesignImageUploadHomeViewModel *viewModel READ viewModel CONSTANT)

public:
    DesignImageUploadHomeViewModel *viewModel() const override { return m_viewModel.get(); }
    void appearing() override { m_viewModel->LoadItems(); }
    Q_INVOKABLE void ItemTapped(ImageGalleryItemModel *item)
    {
        NavigateToEditPage(item, m_viewModel->getImages().rows());
    }

protected:
    void SaveGalleryEdit(const ImageGalleryItemModel::Items &items) override { m_viewModel->SaveImages(items); }

private:
    const std::shared_ptr<DesignImageUploadHomeViewModel> m_viewModel
        = std::make_shared<DesignImageUploadHomeViewModel>();
};
