#include "pallets/popups/ShowQuantityToReceiptPopup.h"

#include "core/pages/PageEntry.h"

static const PageEntry quantityToReceiptEntry("ShowQuantityToReceiptPopup",
    [](const QVariantMap &) { return std::make_shared<ShowQuantityToReceiptPopup>("Quantity to receipt"); });

ShowQuantityToReceiptPopup::ShowQuantityToReceiptPopup(const QString &title)
    : JexPopupDialog(ControlType::JexDialogType::Confirm)
{
    setTitle(title);
}
