#pragma once

#include "core/pages/Page.h"
#include "features/gallery/photos/ImageDisplayModel.h"

/// Shows photos one at a time, takes notes on them and marks them for removal. It stores nothing: whoever opens it,
/// modally, hears the outcome.
class ImagePreviewPage : public Page
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// Those that aren't marked.
    LIST(std::shared_ptr<ImageDisplayModel>, ShownImages)
    PROPERTY(ImageDisplayModel *, MainImage)
    /// "2/3", counting the marked ones too.
    PROPERTY(QString, ImageIndex, "")
    /// As they are typed; the photo gets them trimmed.
    PROPERTY(QString, Notes, "")

public:
    explicit ImagePreviewPage(ImageDisplayModel::Images dataSource = {});

    bool backPressed() override;

    Q_INVOKABLE void SetMainImage(ImageDisplayModel *image);
    Q_INVOKABLE void UpdateModelWithCaption(const QString &notes);
    Q_INVOKABLE void RemoveImage();
    Q_INVOKABLE void Save() { finish(ImageDisplayModel::GetImagesAsDatabaseModel(m_dataSource)); }
    Q_INVOKABLE void Cancel() { finish(std::nullopt); }

Q_SIGNALS:
    /// Once, after it has closed: all photos in their order, or nothing when it was cancelled.
    void OnPreviewClosed(const std::optional<QList<UploadedImage>> &images);

private:
    void InitGrid();
    void finish(const std::optional<QList<UploadedImage>> &images);

    const ImageDisplayModel::Images m_dataSource;
};
