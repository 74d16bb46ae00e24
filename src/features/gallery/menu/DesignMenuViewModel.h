#pragma once

#include "core/pages/BaseViewModel.h"

/// Tells what device this is, and leads to the demos.
class DesignMenuViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Idiom, Scope::Page)
    PROPERTY(QString, DeviceType, Scope::Page)
    PROPERTY(QString, PlatformName, Scope::Page)
    PROPERTY(QString, ScreenWidth, Scope::Page)
    PROPERTY(QString, ScreenHeight, Scope::Page)

public:
    DesignMenuViewModel();

    Q_INVOKABLE void Open(const QString &page);
};
