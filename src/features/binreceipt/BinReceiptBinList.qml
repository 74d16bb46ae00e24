import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

/// The bins of the docket, the way to complete it, and the dockets that wait.
SectionPanel {
    id: root

    required property BinReceiptNewViewModel vm

    title: AppResources.Bin_Scan

    EntryField {
        id: entry

        automationId: "txtBinNumber"
        keepsFocus: true
        lineIsScan: true
        numberLength: /\D/.test(typed) ? 0 : 10 // gangs and dockets may be typed here, too
        numericKeyboard: true
        placeholder: AppResources.Bin_Scan
        text: root.vm.ItemNumber
        onCompleted: entry.clear()
        onEdited: root.vm.ItemNumber = text
    }
    DocketProgress { vm: root.vm }
    CaptionLabel { look: Theme.defaultBoldLabelStyle; text: AppResources.Bins_Scanned_on_Docket_ }
    DocketBinGrid { StackBox.expand: true; rowHeight: 38; vm: root.vm }
    ActionBar {
        padding: 0

        AppButton {
            automationId: "lblBatchAll"
            look: Theme.secondButtonStyle
            text: `${AppResources.Docket_Count_} ${root.vm.Dockets.count}`
            onClicked: root.vm.OnProcessShowBatchedDockets()
        }
        AppButton {
            automationId: "btnSaveDocket"
            enabled: root.vm.IsSaveDocketEnabled
            look: Theme.standardButtonStyle
            text: AppResources.Save_Docket
            onClicked: root.vm.OnProcessSaveDocketFinal()
        }
    }
}
