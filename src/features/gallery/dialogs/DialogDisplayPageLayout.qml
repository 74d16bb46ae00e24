import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property DialogDisplayViewModel vm: page.viewModel as DialogDisplayViewModel

    columnWidth: 460
    spacing: 8

    Entry { text: "Yes No Dialog"; onClicked: root.vm.ShowYesNoDialog() }
    Entry { text: "Info Dialog"; onClicked: root.vm.ShowInfoDialog() }
    Entry { text: "Custom Dialog"; onClicked: root.vm.ShowCustomDialog() }
    Entry { text: "Confirmation Dialog (DialogService)"; onClicked: root.vm.ShowConfirmDialog() }
    CaptionLabel {
        automationId: "lblDynamicDialogResult"
        horizontalAlignment: Text.AlignHCenter
        text: root.vm.DynamicDialogResult
    }
    Entry { text: "Show Save Changes Dialog"; onClicked: root.vm.ShowSaveChangesDialog() }
    Entry {
        text: "Show Snackbar"
        onClicked: root.vm.ShowSnackbar("No internet connection. Syncing will resume when you're back online.", true)
    }
    Entry { text: "Show Short Snackbar"; onClicked: root.vm.ShowSnackbar("Success, it works!", true) }
    Entry {
        text: "Show Long Snackbar"
        onClicked: root.vm.ShowSnackbar(
            "This is some very, very, very long message to see if the snackbar supports multi-line messages, and "
            + "adjusts width. This should work on all platforms, that is iOS, Android & Windows. "
            + "I am expecting at least three lines.", true)
    }
    Entry { text: "Show Snackbar (Not Dismissable)"; onClicked: root.vm.ShowSnackbar("Success, it works!", false) }
    Entry { text: "Show Snackbar With Action"; onClicked: root.vm.ShowSnackbarWithAction(5, true) }
    Entry { text: "Show Snackbar With Action (Not Dismiss.)"; onClicked: root.vm.ShowSnackbarWithAction(8, false) }
    Entry { text: "Text entry dialog"; onClicked: root.vm.ShowTextEntryDialog() }

    component Entry: JexButton { buttonType: ControlType.JexButtonType.Secondary }
}
