#pragma once

#include "core/properties/Property.h"

#include <QStringList>
#include <QtQml/qqmlregistration.h>

/// One tile of the main menu. Its card writes back whether it is a favourite.
class NavCardModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(int, CardId)
    PROPERTY(QString, Title)
    /// The name of its picture, such as "PalletEnquiry.png".
    PROPERTY(QString, ImageSourcePath)
    PROPERTY(bool, IsFavourite)
    PROPERTY(int, SortOrder)
    /// The tile whose page shows this one.
    PROPERTY(int, ParentId, -1)
    PROPERTY(QString, Tag)
    /// Nobody can use a tile before this is set.
    PROPERTY(bool, IsEnabled)
    PROPERTY(QString, BackendType)
    PROPERTY(int, PlatformModuleId)
    PROPERTY(QStringList, RequiredPermissions)
};
