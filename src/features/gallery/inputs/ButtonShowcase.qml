import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

/// Each kind of button, enabled and disabled.
StackBox {
    spacing: 8

    JexLabel { text: "JexButton : Primary" }
    JexButton { text: "Save"; onClicked: DemoFeedback.ShowLoading("JexPrimaryButton clicked.") }
    JexLabel { text: "JexButton : Secondary" }
    Secondary { onClicked: DemoFeedback.ShowLoading("JexSecondaryButton clicked.") }
    JexLabel { text: "JexButton : Tertiary" }
    Tertiary {}
    JexLabel { text: "JexButton : Delete" }
    Delete {}
    JexLabel { text: "JexButton : Primary disabled" }
    JexButton { enabled: false; text: "Save" }
    JexLabel { text: "JexButton : Secondary disabled" }
    Secondary { enabled: false }
    JexLabel { text: "JexButton : Tertiary disabled" }
    Tertiary { enabled: false }
    JexLabel { text: "JexButton : Delete disabled" }
    Delete { enabled: false }
    StackBox {
        StackBox.align: Qt.AlignHCenter
        StackBox.preferredWidth: 330

        JexRoundedButton { text: "Card Primary Light" }
        JexRoundedButton {
            buttonType: ControlType.JexRoundedButtonType.PrimaryOutline
            text: "Card Primary Light Outline"
        }
    }

    component Secondary: JexButton { buttonType: ControlType.JexButtonType.Secondary; text: "Cancel" }
    component Tertiary: JexButton { buttonType: ControlType.JexButtonType.Tertiary; text: "Tertiary" }
    component Delete: JexButton { buttonType: ControlType.JexButtonType.Delete; text: "Delete" }
}
