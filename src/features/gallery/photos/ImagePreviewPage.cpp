/*
 * Lets the operator browse, annotate and remove photos from a list that stays the same while the
 * page is open. Removing only marks a photo and rebuilds the grid, so Save can still hand over
 * every photo with its mark. Save, Cancel and the back button all end in finish.
 */
#include "features/gallery/photos/ImagePreviewPage.h"

#include "core/pages/Navigator.h"
#include "core/pages/PageEntry.h"

static const PageEntry imagePreview(
    "ImagePreviewPage", [](const QVariantMap &) { return std::make_shared<ImagePreviewPage>(); });

ImagePreviewPage::ImagePreviewPage(ImageDisplayModel::Images dataSource)
    : m_dataSource(std::move(dataSource))
{
    InitGrid();
}

void ImagePreviewPage::InitGrid()
{
    ImageDisplayModel::Images shown = m_dataSource;
    shown.removeIf([](const auto &image) { return image->getDeleteRequired(); });
    m_ShownImages.replaceRange(shown);
    // With no photo left, value(0) is a null pointer, which empties the main image, notes and
    // index.
    SetMainImage(shown.value(0).get());
}

/// Photos that aren't stored yet all have the id 0, so it goes by the object.
void ImagePreviewPage::SetMainImage(ImageDisplayModel *image)
{
    const auto found = std::ranges::find(m_dataSource, image, &std::shared_ptr<ImageDisplayModel>::get);
    setMainImage(image);
    setNotes(image ? image->getNotes() : "");
    setImageIndex(image ? QString("%1/%2").arg(found - m_dataSource.begin() + 1).arg(m_dataSource.size()) : "");
}

void ImagePreviewPage::UpdateModelWithCaption(const QString &notes)
{
    if (!m_MainImage)
        return;
    setNotes(notes);
    m_MainImage->setNotes(notes.trimmed());
}

void ImagePreviewPage::RemoveImage()
{
    if (!m_MainImage)
        return;
    m_MainImage->setDeleteRequired(true);
    InitGrid();
}

bool ImagePreviewPage::backPressed()
{
    Cancel();
    return true;
}

void ImagePreviewPage::finish(const std::optional<QList<UploadedImage>> &images)
{
    // A second tap finds the page already closed and signals nothing.
    if (!Navigator::instance().holds(this))
        return;
    // Closing may release the last other owner, and the signal is still to be sent from this
    // object.
    const auto alive = shared_from_this();
    Navigator::instance().close(this);
    Q_EMIT OnPreviewClosed(images);
}
