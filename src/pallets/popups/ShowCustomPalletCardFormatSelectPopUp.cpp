#include "pallets/popups/ShowCustomPalletCardFormatSelectPopUp.h"

#include "core/pages/PageEntry.h"

static const PageEntry palletCardFormatEntry("ShowCustomPalletCardFormatSelectPopUp", [](const QVariantMap &) {
    const auto item
        = [](int key, const char *name) { return std::make_shared<LookupModelBase>(key, QLatin1String(name)); };
    return std::make_shared<ShowCustomPalletCardFormatSelectPopUp>("Print pallet card",
        ShowCustomPalletCardFormatSelectPopUp::Items{item(1, "Dock 3")},
        ShowCustomPalletCardFormatSelectPopUp::Items{item(1, "A4"), item(2, "A5")});
});

ShowCustomPalletCardFormatSelectPopUp::ShowCustomPalletCardFormatSelectPopUp(
    const QString &title, const Items &printers, const Items &formats)
    : JexPopupDialog(ControlType::JexDialogType::Confirm)
{
    setTitle(title);
    m_PrinterDatasource.replaceRange(printers);
    m_PalletCardDatasource.replaceRange(formats);
}
