#include "design/dialogs/TextEntryDialog.h"

#include "core/Dialogs.h"
#include "core/PageEntry.h"

static const PageEntry textEntryDialogEntry("TextEntryDialog", [](const QVariantMap &) {
    const auto dialog = std::make_shared<TextEntryDialog>(true, QStringLiteral("Tray weight"),
        QStringLiteral("Weight in kg"), QStringLiteral("Save"), QStringLiteral("Cancel"), QStringLiteral("70"));
    dialog->AddUiError(QStringLiteral("A tray weighs 12 kg at most"));
    return dialog;
});

TextEntryDialog::TextEntryDialog(bool isNumeric, const QString &title, const QString &labelHeader,
    const QString &primaryButton, const QString &secondaryButton, const QString &defaultValue)
    : m_TextValue(defaultValue)
    , m_LabelText(labelHeader)
    , m_IsNumeric(isNumeric)
{
    setTitle(title);
    setPrimaryButtonText(primaryButton);
    setSecondaryButtonText(secondaryButton);
    setCloseButtonVisible(true);
}

QUrl TextEntryDialog::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Design/TextEntryDialogLayout.qml"));
}

void TextEntryDialog::ShowError(const QString &title, const QString &message)
{
    launch(nullptr, "TextEntryDialog::ShowError",
        [title, message] { return Dialogs::instance().showError(message, title); });
}
