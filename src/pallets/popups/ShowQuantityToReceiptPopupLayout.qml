import QtQuick
import Quorvel.Design
import Quorvel.Pallets

JexPopupDialogLayout {
    id: root

    readonly property ShowQuantityToReceiptPopup receipt: page as ShowQuantityToReceiptPopup

    JexInputSpinner {
        automationId: "txtQuantity"
        isRequired: true
        // Not bound: an emptied field stands for 0 and stays empty while the operator types on.
        Component.onCompleted: inputValue = root.receipt.Quantity
        onValueChanged: root.receipt.Quantity = inputValue ?? 0
    }
    TickBox {
        automationId: "chkUseQuantityForAllBins"
        checked: root.receipt.UseQuantityForAll
        text: "Use Quantity For All Bins"
        onEdited: root.receipt.UseQuantityForAll = checked
    }
}
