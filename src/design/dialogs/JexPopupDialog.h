#pragma once

#include "core/pages/BaseDialog.h"
#include "design/atoms/ControlType.h"

/// A short message or question; JexPopup shows it.
class JexPopupDialog : public BaseDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(ControlType::JexDialogType, DialogType)
    PROPERTY(QString, DialogText)

public:
    explicit JexPopupDialog(ControlType::JexDialogType type);
};
