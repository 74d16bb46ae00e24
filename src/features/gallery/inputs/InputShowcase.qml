import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

/// Each kind of input, in each of its states.
StackBox {
    id: showcase

    required property DesignDisplayViewModel vm
    readonly property var actionCommand: () => DemoFeedback.ShowLoading("Action button clicked!")

    spacing: 8

    Caption { text: "JexInputSpinner: Enabled" }
    JexInputSpinner { helperText: "Control enabled"; inputValue: 0; labelText: "Enabled" }
    Caption { text: "JexInputSpinner : Disabled" }
    JexInputSpinner { helperText: "Control disabled"; inputValue: 100; isControlEnabled: false; labelText: "Disabled" }
    Caption { text: "JexInput : Text" }
    JexInputText { helperText: "Enter some text"; labelText: "Text entry"; maxLength: 10 }
    Caption { text: "JexInput : Read only" }
    JexInputText {
        helperText: "Enter some text"
        isReadOnly: true
        labelText: "Text entry"
        maxLength: 10
        text: "Some text that can't be edited"
    }
    Caption { text: "JexInput : Number" }
    JexInputNumber { helperText: "Enter a number"; labelText: "Number entry" }
    Caption { text: "JexInput : Number (with decimals)" }
    JexInputNumber { decimalPlaces: 4; helperText: "Enter a decimal"; labelText: "Decimal entry" }
    Caption { text: "JexInput : Number Validation (Max 5)" }
    JexInputNumber {
        automationId: "numAtMostFive"
        decimalPlaces: 2
        helperText: showError ? "The value must be less than or equal to 5" : "Enter a decimal"
        inputValue: 0.5
        labelText: "Decimal entry"
        showError: inputValue > 5
    }
    Caption { text: "JexTabSwitch" }
    JexTabSwitch { checkedText: "Yes"; uncheckedText: "No" }
    Caption { text: "JexLabelledTabSwitch" }
    JexLabelledTabSwitch {
        checkedText: "True"
        isChecked: true
        isHeaderLabelVisible: true
        text: "Labelled Tab switch (True/False)"
        uncheckedText: "False"
    }
    Caption { text: "JexInputTextArea : Enabled" }
    JexInputTextArea { labelText: "Text area entry"; maxLength: 60 }
    Caption { text: "JexInputTextArea : Disabled" }
    JexInputTextArea {
        isControlEnabled: false
        labelText: "Text area entry"
        maxLength: 60
        text: "Text that has bee entered"
    }
    Caption { text: "JexInputDate" }
    JexInputDate {
        labelText: "Jex Date picker"
        selectedDate: showcase.vm.DateValue
        onEdited: showcase.vm.DateValue = selectedDate
    }
    Caption { text: "JexInputDateTime" }
    JexInputDateTime {
        labelText: "Jex DateTime picker"
        selectedDateTime: showcase.vm.DateTimeValue
        onEdited: showcase.vm.DateTimeValue = selectedDateTime
    }
    StackBox {
        orientation: Qt.Horizontal
        padding: [0, 10]

        JexLabel { StackBox.expand: true; bold: true; text: "JexSwitch : SfSwitch" }
        JexSwitch {}
    }
    Caption { text: "JexReadOnlyDataLabel : JexLabel" }
    JexReadOnlyDataLabel { text: "DataValue" }
    Caption { text: "JexInputTextSearch" }
    JexInputTextSearch { labelText: "Jex Input Entry Search" }
    Caption { text: "Jex Input Base with Action Button" }
    JexInputText {
        actionButtonId: "btnTextAction"
        actionButtonTappedCommand: showcase.actionCommand
        actionButtonVisible: true
        labelText: "Jex Input Text with Search"
    }
    Caption { text: "Jex Input number with Action Button" }
    JexInputNumber {
        actionButtonBackground: Theme.primaryBackColor
        actionButtonIcon: "icon_plus_16px_white"
        actionButtonId: "btnNumberAction"
        actionButtonTappedCommand: showcase.actionCommand
        actionButtonVisible: true
        labelText: "Jex Input number with image"
    }
    Caption { text: "JexIcon" }
    JexIcon { StackBox.align: Qt.AlignLeft; iconSource: "icon_back_dark_gray" }
    // The icon is white.
    RoundBox {
        StackBox.align: Qt.AlignLeft
        color: Theme.accent
        padding: 10
        radius: Theme.radius

        JexIconButton { iconSource: "icon_plus_16px_white" }
    }

    component Caption: JexLabel { StackBox.margins: [0, 8, 0, 0]; bold: true }
}
