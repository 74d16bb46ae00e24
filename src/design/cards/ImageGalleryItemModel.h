#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "database/tables/UploadedImage.h"

#include <QList>
#include <QtQml/qqmlregistration.h>
#include <QUrl>

#include <memory>

/// One picture of a gallery or carousel.
class ImageGalleryItemModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The key of the stored picture; 0 for one that isn't stored yet.
    PROPERTY(int, Id)
    PROPERTY(QString, Title)
    PROPERTY(QString, Notes, "")
    PROPERTY(QString, FileName)
    PROPERTY(QByteArray, ImageData)
    /// Where it can be loaded from, for pictures that aren't stored here.
    PROPERTY(QString, ImageUrl)
    /// It is deleted when the pictures are saved.
    PROPERTY(bool, DeleteRequired)
    Q_PROPERTY(QUrl ImageSource READ getImageSource NOTIFY changedImageSource)

public:
    using Items = QList<std::shared_ptr<ImageGalleryItemModel>>;

    ImageGalleryItemModel();

    /// The picture itself, or else the place that it is loaded from.
    QUrl getImageSource() const;

    /// What is stored of these pictures, in their order. One without a file name has its title as caption.
    static QList<UploadedImage> ConvertToDbModel(const Items &items);
    /// The other way round; the caption becomes the title.
    static Items FromDbModel(const QList<UploadedImage> &images);

Q_SIGNALS:
    void changedImageSource();
};

/// Pictures under a title of their own.
class ImageGalleryItemModelGroup : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, GroupTitle)
    LIST(std::shared_ptr<ImageGalleryItemModel>, Images)

public:
    explicit ImageGalleryItemModelGroup(const QString &title)
        : m_GroupTitle(title)
    {
    }
};
