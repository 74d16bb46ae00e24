import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Locations
import Quorvel.Locations
import Quorvel.Pallets

WorkScreen {
    id: root

    readonly property SetPalletOrBinLocationViewModel vm: page.viewModel as SetPalletOrBinLocationViewModel

    actions: IconButton {
        automationId: "ImgHistory"
        color: Theme.primaryTextColor
        iconSource: "history.png"
        onClicked: root.vm.OnShowHistoryAsync()
    }
    choices: HintFrame {
        StackBox.expand: true
        hint: AppResources.Save_Method
        isOnBar: true

        ComboSelect {
            automationId: "ddlSaveMethod"
            isCompact: true
            items: root.vm.SaveMethodCollection
            selectedItem: root.vm.SelectedSaveMethod
            onEdited: root.vm.SelectedSaveMethod = selectedItem
        }
    }

    Connections {
        target: root.vm

        function onAdvanceLocationEntry(entry: string) {
            capture.focusEntry(entry);
        }
    }
    ScrollColumn {
        id: view

        StackBox.expand: true
        padding: 6

        Halves {
            id: halves

            StackBox.expand: isLying
            equal: false

            LocationCapture {
                id: capture

                StackBox.align: halves.isLying ? Qt.AlignTop : 0
                // Save stands at the foot of the display, where no notice covers it.
                StackBox.minimumHeight: halves.isLying ? view.height - 12 : 0
                StackBox.preferredWidth: 420
                vm: root.vm
            }
            StackBox {
                StackBox.expand: true
                StackBox.preferredWidth: 0

                LastItemPanel {
                    vm: root.vm
                }
                FrameBox {
                    color: Theme.activeSectionFill
                    look: Theme.defaultBorderGroupStyle
                    padding: 6
                    visible: root.vm.IsPalletVisible

                    SetLocation_PalletDetailsControl {
                        context: root.vm.PalletData
                    }
                }
                BinControl {
                    color: Theme.activeSectionFill
                    context: root.vm.Bin
                    visible: root.vm.IsBinVisible
                }
                PresizeBinControl {
                    color: Theme.activeSectionFill
                    context: root.vm.Bin
                    visible: root.vm.IsPresizeBinVisible
                }
            }
        }
    }
    LocationHistoryPopup {
        history: root.vm.History
    }
}
