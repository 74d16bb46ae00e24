import QtQuick
import Quorvel.Design

/// Lets somebody sign. Open it with `open = true`; a drawing that was cancelled is there again the next time.
///
///     SignaturePopup {
///         title: root.vm.SignatureTitle
///         signature: root.vm.CurrentSignatureStrokes
///         onSigned: root.vm.CurrentSignatureStrokes = signature
///         onSaved: root.vm.OnSignaturePopupSave()
///         onCancelled: root.vm.OnSignaturePopupCancel()
///     }
PopupFrame {
    id: popup

    property alias signature: pad.signature

    /// After every stroke, and when all were cleared.
    signal signed
    signal saved
    signal cancelled

    popupHeight: 400
    footer: [
        AppButton {
            look: Theme.secondButtonStyle
            text: "Cancel"

            onClicked: {
                popup.close();
                popup.cancelled();
            }
        },
        AppButton {
            text: "Save"

            onClicked: {
                popup.close();
                popup.saved();
            }
        }
    ]

    SignaturePad {
        id: pad

        StackBox.expand: true

        onEdited: popup.signed()
    }
}
