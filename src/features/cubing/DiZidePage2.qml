import Quorvel.Design
import Quorvel.Features.Cubing

/// The material that the hi-cube's destination is to get.
CubeMaterialPanel {
    id: panel

    AppButton {
        automationId: "btnClearMaterialAttribute"
        look: Theme.secondaryButtonStyle
        text: "Cancel"
        onClicked: (panel.vm as DiZideDeCubeViewModel).MatributeAttribute_ClearedCommand()
    }
    AppButton {
        automationId: "btnSave"
        enabled: panel.isActive
        look: Theme.primaryButtonStyle
        text: "Save"
        onClicked: panel.vm.PackType_ChangedCommand()
    }
}
