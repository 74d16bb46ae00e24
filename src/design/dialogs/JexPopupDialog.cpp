#include "design/dialogs/JexPopupDialog.h"

#include "core/PageEntry.h"

static const PageEntry popupDialogEntry("JexPopupDialog", [](const QVariantMap &) {
    const auto dialog = std::make_shared<JexPopupDialog>(ControlType::JexDialogType::Delete);
    dialog->setTitle(QStringLiteral("Delete selected image"));
    dialog->setDialogText(QStringLiteral("Are you sure you would like to delete the selected image?"));
    return dialog;
});

JexPopupDialog::JexPopupDialog(ControlType::JexDialogType type)
    : m_DialogType(type)
{
    using Type = ControlType::JexDialogType;
    setPrimaryButtonText(type == Type::Delete ? QStringLiteral("Delete") : QStringLiteral("Save"));
    const bool asks = type == Type::Confirm || type == Type::Delete;
    setSecondaryButtonText(asks ? QStringLiteral("Cancel") : QStringLiteral("OK"));
}

QUrl JexPopupDialog::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Design/JexPopupDialogLayout.qml"));
}
