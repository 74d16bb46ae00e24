import QtQuick
import Quorvel.Design
import Quorvel.Features.Enquiry
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property BinEnquiryViewModel vm: page.viewModel as BinEnquiryViewModel

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        FormGrid {
            columns: "50*,50*"

            CaptionLabel {
                text: "Bin Number"
            }
            EntryField {
                automationId: "txtBinNumber"
                numberLength: 10
                numericKeyboard: true
                text: root.vm.BinNumber
                onCompleted: text => root.vm.BinNumber_CompletedCommand(text)
                onEdited: root.vm.BinNumber = text
            }
        }
        BinControl {
            context: root.vm.Bin
            objectName: "ctrlBin"
        }
    }
}
