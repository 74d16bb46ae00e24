#pragma once

#include "core/pages/BaseViewModel.h"

/// Tells what device this is, and leads to the demos.
class DesignMenuViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Idiom)
    PROPERTY(QString, DeviceType)
    PROPERTY(QString, PlatformName)
    PROPERTY(QString, ScreenWidth)
    PROPERTY(QString, ScreenHeight)

public:
    DesignMenuViewModel();

    Q_INVOKABLE void Open(const QString &page);
};
