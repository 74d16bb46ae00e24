#include "features/gallery/photos/DesignImageUploadHome.h"

#include "core/pages/PageEntry.h"
#include "database/BOUploadedImage.h"
#include "design/flyouts/JexImageUploaderFlyoutPage.h"

static const PageEntry imageUploadHome(
    "DesignImageUploadHome", [](const QVariantMap &) { return std::make_shared<DesignImageUploadHome>(); });

void DesignImageUploadHomeViewModel::LoadItems()
{
    enqueue([this] { return load(); });
}

QCoro::Task<> DesignImageUploadHomeViewModel::load()
{
    m_Images.replaceRange(ImageGalleryItemModel::FromDbModel(co_await BOUploadedImage::GetAllUploadedImagesAsync()));
    setShowEmptyList(m_Images.isEmpty());
    setShowGalleryView(!m_Images.isEmpty());
}

void DesignImageUploadHomeViewModel::AddImages()
{
    runAlone([this]() -> QCoro::Task<> {
        const QList<MobileMediaFile> files = mediaFilesOf(co_await JexImageUploaderFlyoutPage::AddPhoto());
        co_await BOUploadedImage::UploadImagesAsync(files, -1, -1, 0);
        co_await load();
    });
}

void DesignImageUploadHomeViewModel::SaveImages(const ImageGalleryItemModel::Items &items)
{
    enqueue(
        [rows = ImageGalleryItemModel::ConvertToDbModel(items)] { return BOUploadedImage::SaveGalleryAsync(rows); });
}
