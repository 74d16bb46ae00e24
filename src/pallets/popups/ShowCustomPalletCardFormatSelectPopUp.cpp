/*
 * Fills both lists before the popup is shown; neither has a selection yet, so both start as null.
 */
#include "pallets/popups/ShowCustomPalletCardFormatSelectPopUp.h"

ShowCustomPalletCardFormatSelectPopUp::ShowCustomPalletCardFormatSelectPopUp(
    const QString &title, const Items &printers, const Items &formats)
    : JexPopupDialog(ControlType::JexDialogType::Confirm)
{
    setTitle(title);
    m_PrinterDatasource.replaceRange(printers);
    m_PalletCardDatasource.replaceRange(formats);
}
