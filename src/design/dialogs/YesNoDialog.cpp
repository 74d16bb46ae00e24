#include "design/dialogs/YesNoDialog.h"

#include "core/PageEntry.h"

static const PageEntry yesNoDialogEntry("YesNoDialog", [](const QVariantMap &) {
    return std::make_shared<YesNoDialog>(QStringLiteral("Delete this batch?"),
        QStringLiteral("All pallets that were scanned into it go with it."), QStringLiteral("Delete"),
        QStringLiteral("Keep"), ControlType::JexButtonType::Delete, true);
});

YesNoDialog::YesNoDialog(const QString &title, const QString &text, const QString &primaryButtonText,
    const QString &secondaryButtonText, ControlType::JexButtonType primaryButtonType, bool closeButtonVisible)
{
    setTitle(title);
    setText(text);
    setPrimaryButtonText(primaryButtonText);
    setSecondaryButtonText(secondaryButtonText);
    setPrimaryButtonType(primaryButtonType);
    setCloseButtonVisible(closeButtonVisible);
}

QUrl YesNoDialog::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Design/YesNoDialogLayout.qml"));
}
