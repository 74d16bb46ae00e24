#pragma once

#include "core/pages/BaseViewModel.h"
#include "design/cards/ImageGalleryItemModel.h"

/// The photos that the device kept when the page was opened.
class UploadedImagesViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(std::shared_ptr<ImageGalleryItemModel>, DataSource, Scope::Page)

public:
    QCoro::Task<> Load() override;
};
