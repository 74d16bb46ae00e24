/*
 * Reads all stored photos once when the page loads, turns them into gallery items and puts their
 * number, as read, in the title.
 */
#include "features/gallery/photos/UploadedImagesViewModel.h"

#include "database/BOUploadedImage.h"
#include "design/pages/WorkPage.h"

static const PageEntry uploadedImages = workPage<UploadedImagesViewModel>("UploadedImagesDisplayPage");

QCoro::Task<> UploadedImagesViewModel::Load()
{
    const auto rows = co_await BOUploadedImage::GetAllUploadedImagesAsync();
    m_DataSource.replaceRange(ImageGalleryItemModel::FromDbModel(rows));
    setTitle(QString("%1 Images in app").arg(rows.size()));
}
