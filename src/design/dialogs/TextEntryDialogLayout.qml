import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property TextEntryDialog page

    dialog: page
    maximumWidth: 330

    JexInputText {
        automationId: "textEntry"
        focus: true
        helperText: root.page.UiError
        labelText: root.page.LabelText
        numericKeyboard: root.page.IsNumeric
        showError: root.page.UiError !== ""
        text: root.page.TextValue
        onEdited: root.page.TextValue = text
    }
}
