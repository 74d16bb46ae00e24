#include "design/dialogs/DeviZuriVudevavo.h"

#include "core/pages/PageEntry.h"

static const PageEntry siteSelectorEntry("DeviZuriVudevavo", [](const QVariantMap &) {
    return std::make_shared<DeviZuriVudevavo>(
        "Site Selector", "Please select the Site the Pallet will be Located at:", "TPK", "KATI");
});

DeviZuriVudevavo::DeviZuriVudevavo(
    const QString &title, const QString &labelHeader, const QString &primaryButton, const QString &secondaryButton)
{
    setTitle(title);
    setText(labelHeader);
    setPrimaryButtonText(primaryButton);
    setSecondaryButtonText(secondaryButton);
}
