import QtQuick
import Quorvel.Design
import Quorvel.Features.Internationalorders

WorkScreen {
    id: root

    readonly property OrderAllocateAndDispatchViewModel vm: page.viewModel as OrderAllocateAndDispatchViewModel

    ScrollColumn {
        StackBox.expand: true
        padding: 4

        Halves {
            spacing: 4

            StackBox {
                spacing: 4

                SectionPanel {
                    title: "OPTIONS"

                    FormGrid {
                        columns: "30*,70*"
                        rows: "auto,auto"

                        CaptionLabel { text: "Order" }
                        ComboSelect {
                            automationId: "cmbPreOrder"
                            columns: [{ member: "OrderNumber" }, { member: "Description" }]
                            displayMember: "OrderNumber"
                            items: root.vm.PreOrders
                            selectedItem: root.vm.SelectedPreOrder
                            watermark: "Select Order"
                            onEdited: root.vm.ChooseOrder(selectedItem)
                        }
                        CaptionLabel { text: "Date" }
                        DateField {
                            automationId: "dtpDate"
                            date: root.vm.OptionsDate
                            format: "d MMMM, yyyy"
                            onEdited: root.vm.OptionsDate = date
                        }
                    }
                }
                SectionPanel {
                    id: allocation

                    active: root.vm.IsAllocateEnabled
                    title: "ALLOCATE"

                    extras: IconButton {
                        automationId: "imgSearch"
                        color: allocation.headerInk
                        enabled: root.vm.IsAllocateEnabled
                        iconSource: "search"
                        onClicked: root.vm.OnScannedPack_Viewed()
                    }

                    FormGrid {
                        columns: "30*,70*"
                        rows: "auto,auto"

                        CaptionLabel { text: "Article" }
                        ArticleSelect { vm: root.vm }
                        CaptionLabel { text: "Unit" }
                        EntryField {
                            automationId: "txtPackPallet"
                            lineIsScan: true
                            text: root.vm.ItemScanned
                            onEdited: root.vm.ItemScanned = text
                        }
                    }
                }
            }
            SectionPanel {
                StackBox.expand: true
                title: "DESPATCH"

                DataGrid {
                    StackBox.expand: true
                    StackBox.minimumHeight: 130
                    objectName: "gridDespatchItems"
                    rows: root.vm.DespatchItems
                    selectionMode: DataGrid.Single
                    sizer: GridColumn.Star

                    swipeActions: SwipeAction {
                        icon: "delete"
                        text: "Delete"
                        onTriggered: row => root.vm.DeleteDespatchItem(row.PalletId)
                    }

                    GridColumn { alignment: Qt.AlignHCenter; field: "PalletNumber"; header: "Unit" }
                    GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: "Packs" }
                    GridColumn { alignment: Qt.AlignHCenter; field: "ArticleNumber"; header: "ArticleNumber" }
                }
                StackBox {
                    orientation: Qt.Horizontal

                    TickBox {
                        StackBox.expand: true
                        checked: root.vm.IsComplete
                        text: "Complete the Order"
                        onEdited: root.vm.IsComplete = checked
                    }
                    AppButton {
                        StackBox.minimumWidth: 130
                        automationId: "btnDespatch"
                        look: Theme.standardButtonStyle
                        text: "DESPATCH"
                        onClicked: root.vm.DespatchKestrovaPallets()
                    }
                }
            }
        }
    }
    ScannedPacksPoupup {
        vm: root.vm
    }
}
