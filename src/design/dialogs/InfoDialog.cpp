#include "design/dialogs/InfoDialog.h"

#include "core/pages/PageEntry.h"

static const PageEntry infoDialogEntry("InfoDialog", [](const QVariantMap &) {
    return std::make_shared<InfoDialog>("Sample size", "The number of pieces that are cut open for one sample.");
});

InfoDialog::InfoDialog(const QString &title, const QString &text)
{
    setTitle(title);
    setText(text);
    setCloseButtonVisible(true);
}
