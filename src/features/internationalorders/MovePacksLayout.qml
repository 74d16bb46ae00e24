import QtQuick
import Quorvel.Design
import Quorvel.Features.Internationalorders
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property OrderAllocateAndDispatchViewModel vm: page.viewModel as OrderAllocateAndDispatchViewModel

    ScrollColumn {
        StackBox.expand: true
        padding: 4

        Halves {
            spacing: 4

            SectionPanel {
                active: root.vm.IsDestinationEnabled
                title: "DESTINATION"

                FormGrid {
                    columns: "20*,50*,30*"
                    rows: "auto,auto"

                    CaptionLabel { text: "Article" }
                    ArticleSelect { vm: root.vm }
                    AppButton {
                        automationId: "btnCreatePallet"
                        look: Theme.standardButtonStyle
                        text: "CREATE"
                        onClicked: root.vm.CreateNewPallet()
                    }
                    CaptionLabel { text: "Unit" }
                    AcceptedEntry {
                        accepted: root.vm.DestinationScanned
                        automationId: "txtPallet"
                        takes: label => Labels.isPallet(label)
                        onCompleted: text => root.vm.DestinationEntered(text)
                    }
                    InfoTile {
                        backColor: "#f9f4ce"
                        borderColor: "#afa766"
                        value: root.vm.XofY
                        valueSize: Theme.mediumSize
                    }
                }
            }
            SectionPanel {
                StackBox.expand: true
                active: root.vm.IsSourceEnabled
                title: "SOURCE PALLET"

                FormGrid {
                    StackBox.expand: true
                    columns: "20*,50*,30*"
                    rows: "auto,*,auto"

                    CaptionLabel { text: "Source Pallet" }
                    AcceptedEntry {
                        accepted: root.vm.SourceScanned
                        automationId: "txtSourcePallet"
                        takes: label => Labels.isPallet(label)
                        onCompleted: text => root.vm.SourceEntered(text)
                    }
                    DataGrid {
                        StarGrid.columnSpan: 3
                        StarGrid.preferredHeight: 150
                        objectName: "gridDespatchItems"
                        rows: root.vm.PalletLines
                        selectedItem: root.vm.SelectedPalletLine
                        selectionMode: DataGrid.Single
                        sizer: GridColumn.Star
                        onSelected: row => root.vm.SelectedPalletLine = row

                        swipeActions: SwipeAction {
                            icon: "delete"
                            text: "Delete"
                            onTriggered: row => root.vm.DeletePalletLine(row)
                        }

                        GridColumn { alignment: Qt.AlignHCenter; field: "PackRun"; header: "Packrun" }
                        GridColumn { alignment: Qt.AlignHCenter; field: "CurrentPackQty"; header: "Pack Count" }
                        GridColumn {
                            alignment: Qt.AlignHCenter
                            field: "RequestedPackQty"
                            header: "Packs To Move"
                        }
                    }
                    CaptionLabel { text: "Packs To Add" }
                    NumberField {
                        automationId: "txtPacksToAdd"
                        isOptional: true
                        maximumLength: 5
                        number: root.vm.PacksToAdd || undefined
                        onEdited: root.vm.PacksToAdd = number ?? 0
                    }
                    AppButton {
                        automationId: "btnAddPacks"
                        look: Theme.standardButtonStyle
                        text: "ADD"
                        onClicked: root.vm.AddPalletLineQty()
                    }
                }
            }
        }
    }
    ActionBar {
        enabled: root.vm.IsSourceEnabled

        AppButton {
            automationId: "btnClear"
            look: Theme.secondButtonStyle
            text: "CLEAR"
            onClicked: root.vm.ClearScreenForNewDestination()
        }
        AppButton {
            automationId: "btnSaveMove"
            look: Theme.standardButtonStyle
            text: "MOVE"
            onClicked: root.vm.SavePackMoveTransaction()
        }
    }
}
