#include "design/photo/ImageGalleryEdit.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"
#include "design/dialogs/JexPopup.h"
#include "design/flyouts/JexImageUploaderFlyoutPage.h"

#include <QScopeGuard>

static const PageEntry galleryEditEntry("ImageGalleryEdit",
    [](const QVariantMap &) { return std::make_shared<ImageGalleryEdit>(nullptr, ImageGalleryEdit::Items()); });

ImageGalleryEdit::ImageGalleryEdit(ImageGalleryItemModel *selectedItem, const Items &allItems)
{
    m_viewModel->Init(allItems);
    m_viewModel->SetCurrentItemPosition(selectedItem);
}

void ImageGalleryEdit::askOnce(Job question)
{
    if (std::exchange(m_isAsking, true))
        return;
    launch(shared_from_this(), [this, question]() -> QCoro::Task<> {
        const auto done = qScopeGuard([this] { m_isAsking = false; });
        co_await question();
    });
}

void ImageGalleryEdit::Add()
{
    askOnce([this]() -> QCoro::Task<> { m_viewModel->AddNewImage(co_await JexImageUploaderFlyoutPage::AddPhoto()); });
}

void ImageGalleryEdit::Delete()
{
    askOnce([this] { return ConfirmDeleteImage(); });
}

QCoro::Task<> ImageGalleryEdit::ConfirmDeleteImage()
{
    const JexPopup::Action answer = co_await JexPopup().ShowDeleteJexDialog(
        "Delete selected image", "Are you sure you would like to delete the selected image?");
    if (answer != JexPopupDialogAction::Confirmed)
        co_return;
    m_viewModel->DeleteImage();
    Q_EMIT OnSaveImages(m_viewModel->DeletedItems);
    m_viewModel->ClearDeleted();
    if (m_viewModel->getAllItems().isEmpty())
        Navigator::instance().close(this);
}

void ImageGalleryEdit::Save()
{
    if (!Navigator::instance().holds(this)) // a second tap would store the new photos again
        return;
    Q_EMIT OnSaveImages(m_viewModel->getAllItems().rows() + m_viewModel->DeletedItems);
    Navigator::instance().close(this);
}

void ImageGalleryEdit::Cancel()
{
    Navigator::instance().close(this);
}

void ImageGalleryHomeBasePage::NavigateToEditPage(
    ImageGalleryItemModel *selectedItem, const ImageGalleryItemModel::Items &allItems)
{
    const auto page = std::make_shared<ImageGalleryEdit>(selectedItem, allItems);
    connect(page.get(), &ImageGalleryEdit::OnSaveImages, this, &ImageGalleryHomeBasePage::SaveGalleryEdit);
    Navigator::instance().push(page);
}
