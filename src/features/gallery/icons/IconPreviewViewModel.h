#pragma once

#include "core/pages/BaseDialog.h"
#include "core/pages/BaseViewModel.h"

/// One icon in four sizes, under its key.
class IconPreviewDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, IconKey)

public:
    explicit IconPreviewDialog(const QString &iconKey);
};

class IconPreviewViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    IconPreviewViewModel() { setTitle("Icon Preview"); }
    Q_INVOKABLE void OpenIcon(const QString &iconKey);
};
