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
                    title: qsTr("OPTIONS")

                    FormGrid {
                        columns: "30*,70*"
                        rows: "auto,auto"

                        CaptionLabel { text: qsTr("Order") }
                        ComboSelect {
                            automationId: "cmbPreOrder"
                            columns: [{ member: "OrderNumber" }, { member: "Description" }]
                            displayMember: "OrderNumber"
                            items: root.vm.PreOrders
                            selectedItem: root.vm.SelectedPreOrder
                            watermark: qsTr("Select Order")
                            onEdited: root.vm.ChooseOrder(selectedItem)
                        }
                        CaptionLabel { text: qsTr("Date") }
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
                    title: qsTr("ALLOCATE")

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

                        CaptionLabel { text: qsTr("Article") }
                        ArticleSelect { vm: root.vm }
                        CaptionLabel { text: qsTr("Unit") }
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
                title: qsTr("DESPATCH")

                DataGrid {
                    StackBox.expand: true
                    StackBox.minimumHeight: 130
                    objectName: "gridDespatchItems"
                    rows: root.vm.DespatchItems
                    selectionMode: DataGrid.Single
                    sizer: GridColumn.Star

                    swipeActions: SwipeAction {
                        icon: "delete"
                        text: qsTr("Delete")
                        onTriggered: row => root.vm.DeleteDespatchItem(row.PalletId)
                    }

                    GridColumn { alignment: Qt.AlignHCenter; field: "PalletNumber"; header: qsTr("Unit") }
                    GridColumn { alignment: Qt.AlignHCenter; field: "Packs"; header: qsTr("Packs") }
                    GridColumn { alignment: Qt.AlignHCenter; field: "ArticleNumber"; header: qsTr("ArticleNumber") }
                }
                StackBox {
                    orientation: Qt.Horizontal

                    TickBox {
                        StackBox.expand: true
                        checked: root.vm.IsComplete
                        text: qsTr("Complete the Order")
                        onEdited: root.vm.IsComplete = checked
                    }
                    AppButton {
                        StackBox.minimumWidth: 130
                        automationId: "btnDespatch"
                        look: Theme.standardButtonStyle
                        text: qsTr("DESPATCH")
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
