#pragma once

#include "design/dialogs/JexPopupDialog.h"

/// Asks how many are received, and whether that goes for all bins. Any whole number is an answer.
class ShowQuantityToReceiptPopup : public JexPopupDialog
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(int, Quantity, 0)
    PROPERTY(bool, UseQuantityForAll, false)

public:
    explicit ShowQuantityToReceiptPopup(const QString &title);
};
