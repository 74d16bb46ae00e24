import QtQuick
import Quorvel.Design
import Quorvel.Rework
import Quorvel.Features.Cubing

/// The entry of packs, the grower lines that they change, the progress, and the buttons that clear and save them.
StackBox {
    id: panel

    required property CubingViewModel vm
    property alias linesTitle: lines.title
    /// The grid of the lines.
    default property alias grid: lines.content
    property int collapse: SectionPanel.Never
    property alias clearId: clear.automationId
    property alias saveId: save.automationId

    readonly property bool isActive: vm.ActivePanel === CubingViewModel.PacksPanel

    signal viewRequested

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        Halves {
            PackSelectionSection {
                active: panel.isActive
                collapse: panel.collapse
                selection: panel.vm.Packs
                onViewRequested: panel.viewRequested()
            }
            SectionPanel {
                id: lines

                StackBox.expand: true
                StackBox.minimumHeight: 140
                dimmed: !panel.isActive
            }
        }
    }
    Halves {
        StackBox.expand: false
        spacing: 0

        ProgressTiles {
            padding: [0, 6, 0, 0]
            percentage: panel.vm.PackProgressPercentage
            progress: panel.vm.PackProgress
            scanned: panel.vm.PackScanned
        }
        ActionBar {
            AppButton {
                id: clear

                enabled: panel.vm.PackScanned > 0 || panel.vm.HasUnfinishedSave
                look: Theme.secondaryButtonStyle
                text: "Clear"
                onClicked: panel.vm.PackMove_ClearedCommand("")
            }
            AppButton {
                id: save

                enabled: panel.isActive
                look: Theme.primaryButtonStyle
                text: "Save"
                onClicked: panel.vm.PackMove_SavedCommand()
            }
        }
    }
}
