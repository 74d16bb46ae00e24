#include "support/SampleDialogs.h"

#include "core/errors/CustomException.h"
#include "core/pages/PageEntry.h"
#include "design/dialogs/DeviZuriVudevavo.h"
#include "design/dialogs/InfoDialog.h"
#include "design/dialogs/JexPopupDialog.h"
#include "design/dialogs/NotificationDialog.h"
#include "design/dialogs/NumericInputDialog.h"
#include "design/dialogs/TextEntryDialog.h"
#include "design/dialogs/YesNoDialog.h"
#include "design/flyouts/JexGenericFlyout.h"
#include "design/pages/ErrorPage.h"
#include "features/consolidation/MoveFruitDialog.h"
#include "pallets/popups/ShowCustomPalletCardFormatSelectPopUp.h"
#include "pallets/popups/ShowQuantityToReceiptPopup.h"
#include "pallets/printing/PalletLabelPrinting.h"

void addSampleDialogs()
{
    PageEntry::all().emplace("DeviZuriVudevavo", [](const QVariantMap &) {
        return std::make_shared<DeviZuriVudevavo>(
            "Site Selector", "Please select the Site the Pallet will be Located at:", "TPK", "KATI");
    });
    PageEntry::all().emplace("InfoDialog", [](const QVariantMap &) {
        return std::make_shared<InfoDialog>("Sample size", "The number of pieces that are cut open for one sample.");
    });
    PageEntry::all().emplace("JexPopupDialog", [](const QVariantMap &) {
        const auto dialog = std::make_shared<JexPopupDialog>(ControlType::JexDialogType::Delete);
        dialog->setTitle("Delete selected image");
        dialog->setDialogText("Are you sure you would like to delete the selected image?");
        return dialog;
    });
    PageEntry::all().emplace("NotificationDialog", [](const QVariantMap &) {
        return std::make_shared<NotificationDialog>("Docket sent", "All bins of the docket were received.", "Ok");
    });
    PageEntry::all().emplace("NumericInputDialog", [](const QVariantMap &) {
        return std::make_shared<NumericInputDialog>("Find pallet", "Pallet number", "Search");
    });
    PageEntry::all().emplace("TextEntryDialog", [](const QVariantMap &) {
        const auto dialog
            = std::make_shared<TextEntryDialog>(true, "Tray weight", "Weight in kg", "Save", "Cancel", "70");
        dialog->AddUiError("A tray weighs 12 kg at most");
        return dialog;
    });
    PageEntry::all().emplace("YesNoDialog", [](const QVariantMap &) {
        return std::make_shared<YesNoDialog>("Delete this batch?", "All pallets that were scanned into it go with it.",
            "Delete", "Keep", ControlType::JexButtonType::Delete, true);
    });
    PageEntry::all().emplace("JexGenericFlyout", [](const QVariantMap &) {
        const auto duplicate = std::make_shared<LookupModelBase>(5, "Duplicate");
        duplicate->setImageSource("duplicatedoc.png");
        const auto remove = std::make_shared<LookupModelBase>(4, "Delete From Device");
        remove->setImageSource("platform_delete.png");
        return std::make_shared<JexGenericFlyout>("Options", QList{duplicate, remove});
    });
    PageEntry::all().emplace("ErrorPage", [](const QVariantMap &) {
        return std::make_shared<ErrorPage>(std::make_exception_ptr(CustomException("Unknown error")));
    });
    PageEntry::all().emplace("MoveFruitDialog",
        [](const QVariantMap &) { return std::make_shared<MoveFruitDialog>("10011", "G101", 65, 6); });
    PageEntry::all().emplace("ShowCustomPalletCardFormatSelectPopUp", [](const QVariantMap &) {
        const auto item = [](int key, const char *name) { return std::make_shared<LookupModelBase>(key, name); };
        return std::make_shared<ShowCustomPalletCardFormatSelectPopUp>("Print pallet card",
            ShowCustomPalletCardFormatSelectPopUp::Items{item(1, "Dock 3")},
            ShowCustomPalletCardFormatSelectPopUp::Items{item(1, "A4"), item(2, "A5")});
    });
    PageEntry::all().emplace("ShowQuantityToReceiptPopup",
        [](const QVariantMap &) { return std::make_shared<ShowQuantityToReceiptPopup>("Quantity to receipt"); });
    PageEntry::all().emplace("PalletLabelPrinting", [](const QVariantMap &) {
        return std::make_shared<PalletLabelPrinting>(std::make_shared<PalletPrintingViewModel>("10000001", true, 0));
    });
}
