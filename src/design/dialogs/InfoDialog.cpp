#include "design/dialogs/InfoDialog.h"

#include "core/PageEntry.h"

static const PageEntry infoDialogEntry("InfoDialog", [](const QVariantMap &) {
    return std::make_shared<InfoDialog>(
        QStringLiteral("Sample size"), QStringLiteral("The number of pieces that are cut open for one sample."));
});

InfoDialog::InfoDialog(const QString &title, const QString &text)
{
    setTitle(title);
    setText(text);
    setCloseButtonVisible(true);
}

QUrl InfoDialog::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Design/InfoDialogLayout.qml"));
}
