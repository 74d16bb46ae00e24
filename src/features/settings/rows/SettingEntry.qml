import QtQuick
import Quorvel.Design

/// A setting that is typed.
SettingInput {
    id: row

    property string automationId: "txt" + name

    columns: "*,*"

    EntryField {
        objectName: row.automationId
        text: row.value
        onEdited: row.keep(text)
    }
}
