import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property SendEmailDialog page
    readonly property EmailDetailModel email: page.ViewModel.EmailInfo
    readonly property var errors: page.FieldErrors

    dialog: page
    maximumWidth: 330
    title: page.ViewModel.DialogTitle

    JexInputText {
        automationId: "txtTo"
        helperText: root.errors.ToAddress
        labelText: "To"
        nextField: copy
        showError: !!helperText
        text: root.email.ToAddress
        onEdited: root.email.ToAddress = text
        onLostFocus: root.page.OnFieldLostFocus()
    }
    JexInputText {
        id: copy

        automationId: "txtCC"
        labelText: "CC"
        nextField: subject
        text: root.email.CCAddress
        onEdited: root.email.CCAddress = text
        onLostFocus: root.page.OnFieldLostFocus()
    }
    JexInputText {
        id: subject

        automationId: "txtSubject"
        helperText: root.errors.EmailSubject
        labelText: "Subject"
        nextField: body
        showError: !!helperText
        text: root.email.EmailSubject
        onEdited: root.email.EmailSubject = text
        onLostFocus: root.page.OnFieldLostFocus()
    }
    JexInputTextArea {
        id: body

        automationId: "txtBody"
        helperText: root.errors.EmailBody
        labelText: "Body"
        showError: !!helperText
        text: root.email.EmailBody
        onEdited: root.email.EmailBody = text
        onLostFocus: root.page.OnFieldLostFocus()
    }
}
