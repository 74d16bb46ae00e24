#include "design/dialogs/JexPopupDialog.h"

#include "core/pages/PageEntry.h"

static const PageEntry popupDialogEntry("JexPopupDialog", [](const QVariantMap &) {
    const auto dialog = std::make_shared<JexPopupDialog>(ControlType::JexDialogType::Delete);
    dialog->setTitle("Delete selected image");
    dialog->setDialogText("Are you sure you would like to delete the selected image?");
    return dialog;
});

JexPopupDialog::JexPopupDialog(ControlType::JexDialogType type)
    : m_DialogType(type)
{
    using Type = ControlType::JexDialogType;
    setPrimaryButtonText(type == Type::Delete ? "Delete" : "Save");
    const bool asks = type == Type::Confirm || type == Type::Delete;
    setSecondaryButtonText(asks ? "Cancel" : "OK");
}
