#include "design/dialogs/NumericInputDialog.h"

#include "core/PageEntry.h"

static const PageEntry numericInputDialogEntry("NumericInputDialog", [](const QVariantMap &) {
    return std::make_shared<NumericInputDialog>(
        QStringLiteral("Find pallet"), QStringLiteral("Pallet number"), QStringLiteral("Search"));
});

NumericInputDialog::NumericInputDialog(const QString &title, const QString &text, const QString &buttonText)
{
    setTitle(title);
    setText(text);
    setButtonText(buttonText);
}

QUrl NumericInputDialog::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Design/NumericInputDialogLayout.qml"));
}
