#pragma once

#include "core/properties/Property.h"

#include <QtQml/qqmlregistration.h>

/// A choice that can be ticked. Both flags are announced whenever they are written.
class UserOptions : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(int Id MEMBER Id)
    Q_PROPERTY(QString Name MEMBER Name)
    ANNOUNCED_PROPERTY(bool, IsEnabled, false)
    ANNOUNCED_PROPERTY(bool, IsChecked, false)

public:
    int Id = 0;
    QString Name;
};
