#include "design/dialogs/DeviZuriVudevavo.h"

#include "core/PageEntry.h"

static const PageEntry siteSelectorEntry("DeviZuriVudevavo", [](const QVariantMap &) {
    return std::make_shared<DeviZuriVudevavo>(QStringLiteral("Site Selector"),
        QStringLiteral("Please select the Site the Pallet will be Located at:"), QStringLiteral("TPK"),
        QStringLiteral("KATI"));
});

DeviZuriVudevavo::DeviZuriVudevavo(
    const QString &title, const QString &labelHeader, const QString &primaryButton, const QString &secondaryButton)
{
    setTitle(title);
    setText(labelHeader);
    setPrimaryButtonText(primaryButton);
    setSecondaryButtonText(secondaryButton);
    setCloseButtonVisible(true);
}

QUrl DeviZuriVudevavo::layout() const
{
    return QUrl(QStringLiteral("qrc:/qt/qml/Quorvel/Design/DeviZuriVudevavoLayout.qml"));
}
