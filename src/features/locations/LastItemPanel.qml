import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Locations

/// The last item, and what can be asked about it.
FrameBox {
    id: panel

    required property SetPalletOrBinLocationViewModel vm
    /// On a handheld on its side it has only half of the window.
    readonly property bool isWide: Window.width > 768 && Window.height >= Theme.lowHeight

    color: Theme.activeSectionFill
    look: Theme.defaultBorderGroupStyle
    padding: 6

    StackBox {
        orientation: Qt.Horizontal

        StackBox {
            StackBox.expand: true
            orientation: panel.isWide ? Qt.Horizontal : Qt.Vertical
            spacing: panel.isWide ? 10 : 0

            CaptionLabel {
                text: AppResources.Last_Scanned_Pallet_Bin
            }
            CaptionLabel {
                automationId: "lblLastItem"
                bold: true
                text: panel.vm.LastItemNumber
            }
        }
        IconButton {
            StackBox.minimumWidth: Theme.touchHeight
            automationId: "btnRefreshPallet"
            color: Theme.ink
            iconSource: "Assets/refreshW.png"
            onClicked: panel.vm.OnRefreshPalletData()
        }
        IconButton {
            StackBox.minimumWidth: Theme.touchHeight
            automationId: "btnShowLoc"
            color: Theme.ink
            iconSource: "Assets/data_find.png"
            onClicked: panel.vm.OnShowLastLocationsAsync()
        }
    }
}
