import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Binreceipt

WorkScreen {
    id: root

    readonly property BinReceiptViewModel vm: page.viewModel as BinReceiptViewModel
    readonly property int step: vm.CurrentNavPage
    readonly property var stepTitles: [AppResources.Docket_.replace(/:/g, ""),
        ...(vm.IsCentral ? [AppResources.Bins, AppResources.Scan] : [AppResources.Scan, AppResources.Bins])]

    actions: [
        GateCentralSwitch {
            caption: "Gate/Central"
            isCentral: root.vm.IsCentral
            visible: root.vm.IsOnSite && root.vm.HasCentral && root.step === BinReceiptViewModel.HeaderPage
                     && root.vm.MainTabCurrentPage === BinReceiptViewModel.ReceiptTab
            onSwitched: isCentral => root.vm.OnGateSwitchChanged(isCentral)
        },
        IconButton {
            automationId: "btnReport"
            color: Theme.primaryTextColor
            iconSource: "report"
            onClicked: root.vm.ShowReport()
        }
    ]

    TabPages {
        StackBox.expand: true
        automationId: "tabHdr"
        canOpen: tab => root.vm.CanOpenTab(tab)
        current: root.vm.MainTabCurrentPage
        onEdited: root.vm.MainTabCurrentPage = current

        TabPage {
            title: AppResources.Bin_Receipts

            StepPages {
                anchors.fill: parent
                canGoOn: true
                // A central docket takes the last two the other way round.
                current: root.vm.IsCentral && root.step > 0 ? 3 - root.step : root.step
                movesItself: false
                pagesPerStep: [1, 1, 1]
                steps: root.stepTitles.map((title, index) => ({
                    Title: title,
                    Status: index < root.step ? 2 : index === root.step ? 1 : 0
                }))
                onNext: root.vm.Next()
                onPrevious: root.vm.Prev()

                TabPage {
                    ScrollColumn {
                        anchors.fill: parent
                        padding: 10

                        DocketHeaderFields {
                            vm: root.vm
                            onDocketNumberCompleted: text => root.vm.OnDocketCompleted(text)
                        }
                    }
                }
                TabPage {
                    BinReceiptBinScanView { anchors.fill: parent; vm: root.vm }
                }
                TabPage {
                    BinReceiptBatchesView { anchors.fill: parent; vm: root.vm }
                }
            }
        }
        TabPage {
            badge: root.vm.Dockets.count || undefined
            title: AppResources.Dockets_To_Send

            StackBox {
                anchors.fill: parent
                padding: [0, 0, 0, 6]

                // Not below the list, where the second tap on the last Next would send.
                ActionBar {
                    AppButton {
                        automationId: "btnDelete"
                        look: Theme.secondButtonStyle
                        text: AppResources.Delete
                        onClicked: root.vm.OnDocketDelete()
                    }
                    AppButton {
                        automationId: "btnEdit"
                        look: Theme.secondButtonStyle
                        text: AppResources.Edit
                        onClicked: root.vm.OnDocketEdit()
                    }
                    AppButton {
                        automationId: "btnSend"
                        look: Theme.standardButtonStyle
                        text: AppResources.Send
                        onClicked: root.vm.OnSendDockets()
                    }
                }
                StackBox {
                    StackBox.expand: true
                    padding: [10, 0]

                    DocketCards { StackBox.expand: true; vm: root.vm }
                }
            }
        }
    }
    ErrorMessagePopup { sender: root.vm.Sender }
}
