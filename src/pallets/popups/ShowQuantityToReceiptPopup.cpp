/*
 * Builds a confirm popup whose quantity starts at 0.
 */
#include "pallets/popups/ShowQuantityToReceiptPopup.h"

ShowQuantityToReceiptPopup::ShowQuantityToReceiptPopup(const QString &title)
    : JexPopupDialog(ControlType::JexDialogType::Confirm)
{
    setTitle(title);
}
