import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework
import Quorvel.Rework

WorkScreen {
    id: root

    readonly property ConditionCheckingViewModel vm: page.viewModel as ConditionCheckingViewModel

    title: AppResources.Condition_Checking

    ScrollColumn {
        StackBox.expand: true
        padding: 4

        Halves {
            spacing: 4

            StackBox {
                spacing: 4

                InternationalOptions { vm: root.vm }
                InternationalSourceSection {
                    vm: root.vm

                    ConditionTiles { hasFirmness: true; vm: root.vm }
                }
            }
            StackBox {
                spacing: 4

                SectionPanel {
                    active: root.vm.IsFirmnessEnabled
                    title: AppResources.FIRMNESS_OPTIONS

                    StackBox {
                        equal: true
                        orientation: Qt.Horizontal

                        OutcomeButton {
                            automationId: "btnFirmnessP"
                            isChosen: root.vm.SelectedMaturityIndicatorCode === "P"
                            text: "+ P <2.0 kgf"
                            onClicked: root.vm.FirmnessButtonPressed(ConditionCheckingViewModel.P)
                        }
                        OutcomeButton {
                            automationId: "btnFirmnessK"
                            isChosen: root.vm.SelectedMaturityIndicatorCode === "K"
                            text: "+ K 2.0 - 3.5 kgf"
                            onClicked: root.vm.FirmnessButtonPressed(ConditionCheckingViewModel.K)
                        }
                        OutcomeButton {
                            automationId: "btnFirmnessD"
                            isChosen: root.vm.SelectedMaturityIndicatorCode === "D"
                            text: "+ D > 3.5 kgf"
                            onClicked: root.vm.FirmnessButtonPressed(ConditionCheckingViewModel.D)
                        }
                    }
                }
                SectionPanel {
                    active: root.vm.IsLiteSaveEnabled
                    title: AppResources.LSave.toUpperCase()

                    ClearAndSave {
                        clearId: "btnLiteCancel"
                        clearText: AppResources.CLEAR_ALL
                        saveId: "btnLiteSave"
                        saveText: AppResources.LSave.toUpperCase()
                        onClearClicked: root.vm.ClearData()
                        onSaveClicked: root.vm.SaveLiteTransaction()
                    }
                }
            }
        }
    }
    HoldPopup {
        vm: root.vm
    }
}
