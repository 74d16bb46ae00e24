import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework
import Quorvel.Pallets
import Quorvel.Rework

WorkScreen {
    id: root

    readonly property ConditionCheckingViewModel vm: page.viewModel as ConditionCheckingViewModel

    title: AppResources.Condition_Checking

    PanelColumns {
        StackBox.expand: true
        titles: [AppResources.Pallet, AppResources.Defects, "Result"]
        working: root.vm.IsDefectsEnabled && root.vm.SelectedPalletGrowerLine ? 1 : 0

        ScrollColumn {
            Halves {
                spacing: 4

                InternationalOptions { vm: root.vm }
                InternationalSourceSection {
                    StackBox.expand: true
                    vm: root.vm

                    ConditionTiles { vm: root.vm }
                    InternationalLinesGrid {
                        rows: root.vm.SourceGrowerLines
                        selectedItem: root.vm.SelectedPalletGrowerLine
                        onSelected: row => root.vm.SelectedPalletGrowerLine = row
                    }
                }
            }
        }
        ScrollColumn {
            StarGrid.column: 1

            SectionPanel {
                StackBox.expand: true
                active: root.vm.IsDefectsEnabled
                title: AppResources.DEFECT_OPTIONS

                Halves {
                    FormGrid {
                        columns: "30*,70*"
                        rows: "auto,auto,auto"

                        CaptionLabel { text: AppResources.Sample_Size }
                        ComboSelect {
                            automationId: "cmbSampleSize"
                            displayMember: "Code"
                            items: root.vm.SampleSizes
                            selectedItem: root.vm.SelectedSampleSize
                            watermark: AppResources.Select_Sample_Size
                            onEdited: root.vm.SelectedSampleSize = selectedItem
                        }
                        CaptionLabel { text: AppResources.Defects }
                        ComboSelect {
                            automationId: "cmbDefect"
                            displayMember: "Description"
                            items: root.vm.Defects
                            selectedItem: root.vm.SelectedDefect
                            watermark: AppResources.Select_Defects
                            onEdited: root.vm.SelectedDefect = selectedItem
                        }
                        CaptionLabel { text: "Defect Count" }
                        DefectSteps { tally: root.vm.Tally }
                    }
                    DefectList {
                        StackBox.expand: true
                        hasGroups: false
                        tally: root.vm.Tally
                        words: ({
                            clearAll: AppResources.CLEAR_ALL,
                            clearSelected: AppResources.CLEAR_SELECTED,
                            total: AppResources.Total,
                            defect: AppResources.Defects,
                            quantity: AppResources.Quantity
                        })
                    }
                }
            }
        }
        StarGrid {
            StarGrid.column: 2
            rowSpacing: 4
            rows: "*,auto"

            SectionPanel {
                active: root.vm.IsResultsEnabled
                title: AppResources.RESULT

                StackBox {
                    equal: true
                    orientation: Qt.Horizontal

                    OutcomeButton {
                        automationId: "btnFail"
                        chosenColor: "lightsalmon"
                        isChosen: root.vm.HasPassed === false
                        text: AppResources.FAIL
                        onClicked: root.vm.FailPallet()
                    }
                    OutcomeButton {
                        automationId: "btnPass"
                        isChosen: root.vm.HasPassed === true
                        text: AppResources.PASS
                        onClicked: root.vm.PassPallet()
                    }
                }
            }
            SectionPanel {
                StarGrid.row: 1
                active: root.vm.IsSaveEnabled
                title: AppResources.LSave.toUpperCase()

                ClearAndSave {
                    clearText: AppResources.CLEAR_ALL
                    saveText: AppResources.LSave.toUpperCase()
                    onClearClicked: root.vm.ClearAll()
                    onSaveClicked: root.vm.Save()
                }
            }
        }
    }
    HoldPopup {
        vm: root.vm
    }
}
