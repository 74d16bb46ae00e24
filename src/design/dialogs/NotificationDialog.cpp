#include "design/dialogs/NotificationDialog.h"

#include "core/PageEntry.h"

static const PageEntry notificationDialogEntry("NotificationDialog", [](const QVariantMap &) {
    return std::make_shared<NotificationDialog>(
        QStringLiteral("Docket sent"), QStringLiteral("All bins of the docket were received."), QStringLiteral("Ok"));
});

NotificationDialog::NotificationDialog(const QString &title, const QString &text, const QString &buttonText)
{
    setTitle(title);
    setText(text);
    setButtonText(buttonText);
}

QUrl NotificationDialog::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Design/NotificationDialogLayout.qml"));
}
