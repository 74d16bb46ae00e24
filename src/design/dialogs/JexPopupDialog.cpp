/*
 * Picks the default button texts from the type: a Delete dialog offers "Delete" and "Cancel", a
 * Confirm dialog "Save" and "Cancel". For other types the second button reads "OK". JexPopup may
 * replace these afterwards.
 */
#include "design/dialogs/JexPopupDialog.h"

JexPopupDialog::JexPopupDialog(ControlType::JexDialogType type)
    : m_DialogType(type)
{
    using Type = ControlType::JexDialogType;
    setPrimaryButtonText(type == Type::Delete ? "Delete" : "Save");
    const bool asks = type == Type::Confirm || type == Type::Delete;
    setSecondaryButtonText(asks ? "Cancel" : "OK");
}
