import QtQuick
import Quorvel.Design
import Quorvel.Features.Enquiry
import Quorvel.Pallets

StackBox {
    id: root

    required property BinEnquiryDetails page
    readonly property BinEnquiryViewModel vm: page.viewModel

    color: Theme.page
    spacing: 0

    FocusSink {}
    PageTitleBar {
        busy: root.vm.IsBusy
        page: root.page
        title: root.vm.Title
    }
    ScrollColumn {
        StackBox.expand: true
        padding: 10

        StarGrid {
            columns: "50*,50*"

            CaptionLabel {
                text: "Bin Number"
            }
            EntryField {
                StarGrid.column: 1
                automationId: "txtBinNumber"
                guard: ScanGuard.Setting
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
