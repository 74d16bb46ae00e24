import QtQuick
import Quorvel.Design

/// The menu of a table card. A tap beside it closes it too.
OptionsFlyout {
    id: menu

    enum OptionIndex { SendEmail, Print, Delete, Edit, Duplicate }

    /// What is offered, whatever the order here.
    property var actions: []
    readonly property var allOptions: [
        { LookupKey: JexTableCardFlyout.SendEmail, Description: "Send Email", ImageSource: "platform_email.png" },
        { LookupKey: JexTableCardFlyout.Print, Description: "Print", ImageSource: "platform_print.png" },
        { LookupKey: JexTableCardFlyout.Delete, Description: "Delete", ImageSource: "platform_delete.png" },
        { LookupKey: JexTableCardFlyout.Edit, Description: "Edit", ImageSource: "card_popup_edit.png" },
        { LookupKey: JexTableCardFlyout.Duplicate, Description: "Duplicate", ImageSource: "card_popup_duplicate.png" }
    ]

    signal actionClicked(action: int)

    options: allOptions.filter(option => actions.includes(option.LookupKey))
    title: "More Options"

    onOptionChosen: option => actionClicked(option.LookupKey)
    onTappedBeside: cancel()
}
