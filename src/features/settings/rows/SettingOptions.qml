pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A setting that is the position of one of a few radio buttons, counted from 0. Another value checks none.
SettingInput {
    id: row

    /// Each a { text, id }.
    required property var items

    columns: "0,*"

    Repeater {
        model: row.items

        OptionButton {
            required property int index
            required property var modelData

            StackBox.minimumHeight: 44
            automationId: modelData.id
            checked: row.value === index
            text: modelData.text
            onEdited: if (checked) row.keep(index)
        }
    }
}
