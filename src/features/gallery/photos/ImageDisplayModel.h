#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "database/tables/UploadedImage.h"

#include <QUrl>

/// A stored photo as the preview shows and changes it.
class ImageDisplayModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// 0 for one that isn't stored yet.
    PROPERTY(int, Id)
    PROPERTY(QString, Notes, "")
    PROPERTY(QUrl, ImageSource)
    PROPERTY(QByteArray, ImageData)
    PROPERTY(bool, DeleteRequired)
    PROPERTY(int, AttributeType)
    PROPERTY(int, AttributeTypeId)
    PROPERTY(int, SortBy)
    PROPERTY(int, WebImageId)

public:
    using Images = QList<std::shared_ptr<ImageDisplayModel>>;

    /// Its notes are the caption as well. It belongs to no assessment.
    UploadedImage GetAsDbUploadedImage() const;
    static QList<UploadedImage> GetImagesAsDatabaseModel(const Images &images);
    static Images GetImagesAsDisplayModel(const QList<UploadedImage> &rows);
};

/// Photos under a name. ImageList stays what it was made from.
class ImageGroup : public ObservableList<std::shared_ptr<ImageDisplayModel>>
{
public:
    ImageGroup(QString groupName, ImageDisplayModel::Images images)
        : GroupName(std::move(groupName))
        , ImageList(std::move(images))
    {
        addRange(ImageList);
    }

    QString GroupName;
    ImageDisplayModel::Images ImageList;
};
