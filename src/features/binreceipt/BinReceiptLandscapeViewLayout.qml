pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

WorkScreen {
    id: root

    readonly property BinReceiptNewViewModel vm: page.viewModel as BinReceiptNewViewModel

    actions: GateCentralSwitch {
        caption: "Gate / Central"
        enabled: root.vm.Form.DocketNumber.trim() === ""
        isCentral: root.vm.IsCentral
        visible: root.vm.HasCentral
        onSwitched: isCentral => root.vm.IsCentral = isCentral
    }

    PanelColumns {
        StackBox.expand: true
        shares: [35, 35, 30]
        titles: [AppResources.Docket, AppResources.LDetails, AppResources.Bins]
        working: !root.vm.IsSaveDocketEnabled ? 0 : root.vm.Scanned.BinCount === 0 ? 1 : 2

        SectionPanel {
            title: AppResources.Docket_Details_

            ScrollColumn {
                StackBox.expand: true
                padding: [0, 0, 6, 0] // for the scroll bar

                DocketHeaderFields {
                    vm: root.vm
                    onDocketNumberCompleted: text => root.vm.OnProcessEnvelope(text)
                }
            }
            AppButton {
                automationId: "btnSaveHeader"
                look: Theme.standardButtonStyle
                text: AppResources.Save_Header_Details
                onClicked: root.vm.OnProcessSaveDocket()
            }
        }
        SectionPanel {
            StarGrid.column: 1
            title: AppResources.Bin_Details_

            ScrollColumn {
                StackBox.expand: true
                padding: [0, 0, 6, 0] // for the scroll bar

                BinChoiceFields { vm: root.vm }
                CaptionLabel { look: Theme.defaultBoldLabelStyle; text: AppResources.Bin_Lot_Summary_ }
                BinLotGrid { StackBox.expand: true; fitContent: true; vm: root.vm }
            }
            StackBox {
                orientation: Qt.Horizontal
                visible: root.vm.IsCentral

                ToggleSwitch {
                    StackBox.expand: true
                    automationId: "switchShowAll"
                    checked: root.vm.Scanned.IsShowAll
                    text: "Show All Bins "
                    onEdited: root.vm.Scanned.IsShowAll = checked
                }
                CaptionLabel {
                    look: Theme.defaultBoldLabelStyle
                    text: `Validated bins: ${root.vm.Scanned.BinValidatedCount}`
                }
            }
        }
        BinReceiptBinList { StarGrid.column: 2; vm: root.vm }
    }
    OnDemand {
        when: root.vm.IsBatchedDocketsOpen

        BinReceiptDocketBatchedListPopup { vm: root.vm }
    }
    ErrorMessagePopup { sender: root.vm.Sender }
}
