import QtQuick
import Quorvel.Design

/// A dialog's card can hold any inputs.
DialogCard {
    title: "Move fruit between pallets that are waiting"
    closeButtonVisible: true
    buttons: [
        JexButton { text: "Move" },
        JexButton { buttonType: ControlType.JexButtonType.Secondary; text: "Cancel" }
    ]

    JexLabel { text: "What is moved keeps its pack run. Packs that were checked stay checked." }
    JexInputText { labelText: "From pallet"; text: "12345678" }
    JexInputText { labelText: "To pallet"; showError: true; helperText: "This pallet is full" }
    JexInputTextArea { labelText: "Reason"; maxLength: 200 }
}
