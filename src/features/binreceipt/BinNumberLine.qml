import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// The bin that was scanned last, and where one is typed whose card can't be read.
StackBox {
    id: root

    required property BinReceiptWork vm

    signal completed(text: string)

    orientation: Qt.Horizontal

    CaptionLabel { lines: 1; look: Theme.defaultBoldLabelStyle; text: AppResources.Bin_Scan }
    EntryField {
        StackBox.expand: true
        automationId: "txtBinNumber"
        keepsFocus: true
        numberLength: /\D/.test(typed) ? 0 : 10 // gangs and dockets may be typed here, too
        numericKeyboard: true
        placeholder: AppResources.Type_or_Scan_Bin_here
        text: root.vm.ItemNumber
        onCompleted: text => root.completed(text)
        onEdited: root.vm.ItemNumber = text
    }
}
