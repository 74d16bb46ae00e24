import QtQuick
import Quorvel.Design
import Quorvel.Pallets

JexPopupDialogLayout {
    id: root

    readonly property ShowQuantityToReceiptPopup receipt: page as ShowQuantityToReceiptPopup

    JexInputSpinner {
        automationId: "txtQuantity"
        inputValue: root.receipt.Quantity
        keepsLastValue: true
        onEdited: root.receipt.Quantity = inputValue
    }
    TickBox {
        automationId: "chkUseQuantityForAllBins"
        checked: root.receipt.UseQuantityForAll
        text: "Use Quantity For All Bins"
        onEdited: root.receipt.UseQuantityForAll = checked
    }
}
