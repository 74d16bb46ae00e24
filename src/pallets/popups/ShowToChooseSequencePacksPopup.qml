pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Asks which of several packs with one sequence number is meant. Takes ShowSequencePacksPopupTitle and what
/// SequencePackGrid does; SelectedPackNumber follows the selection. "Select" calls
/// ProcessSequencePacksPopupAcceptCommand, "Close" drops the choice.
ViewModelPopup {
    id: popup

    property bool showsSequence: true

    footer: [
        AppButton {
            automationId: "cmdClose"
            look: Theme.secondaryButtonStyle
            text: "Close"
            onClicked: popup.close()
        },
        AppButton {
            automationId: "cmdSelect"
            text: "Select"
            onClicked: {
                popup.vm.ProcessSequencePacksPopupAcceptCommand();
                popup.close();
            }
        }
    ]
    title: vm?.ShowSequencePacksPopupTitle

    SequencePackGrid {
        id: grid

        showsSequence: popup.showsSequence
        vm: popup.vm
        // A pack that was chosen for an earlier number must not be taken for this one.
        Component.onCompleted: {
            if (grid.placeOf(popup.vm.SelectedSequencePack) >= 0)
                return;
            popup.vm.SelectedSequencePack = null;
            popup.vm.SelectedPackNumber = "";
        }
        onSelected: row => popup.vm.SelectedPackNumber = row.PackNumber
    }
}
