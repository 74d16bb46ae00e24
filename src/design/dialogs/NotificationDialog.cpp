#include "design/dialogs/NotificationDialog.h"

#include "core/pages/PageEntry.h"

static const PageEntry notificationDialogEntry("NotificationDialog", [](const QVariantMap &) {
    return std::make_shared<NotificationDialog>("Docket sent", "All bins of the docket were received.", "Ok");
});

NotificationDialog::NotificationDialog(const QString &title, const QString &text, const QString &buttonText)
{
    setTitle(title);
    setText(text);
    setButtonText(buttonText);
}
