import QtQuick
import Quorvel.Core
import Quorvel.Design

Column {
    id: root

    property Page page
    /// Every completed line, behind the name of its entry.
    property var lines: []

    component Entry: EntryField {
        onCompleted: text => root.lines.push(`${objectName}:${text}`)
    }

    spacing: 10

    FocusSink {}
    Entry {
        id: level
        objectName: "level"
        onCompleted: text => text === "wrong" && root.page.refuse()
    }
    Entry {
        objectName: "room"
        nextField: level
    }
    Entry {
        id: docket
        objectName: "docket"
        onCompleted: docket.forceActiveFocus()
    }
    Entry {
        objectName: "pack"
        keepsFocus: true
    }
    EntryField {
        objectName: "label"
        lineIsScan: true
    }
    Entry {
        objectName: "reference"
        keptLength: 6
    }
    TextArea { objectName: "notes" }
    JexInputNumber {
        automationId: "weight"
        onCompleted: root.lines.push(`weight:${inputValue}`)
    }
    ComboSelect {
        objectName: "store"
        isEditable: true
        items: ["North", "South"]
    }
    PopupFrame {
        objectName: "popup"

        Entry {
            objectName: "remark"
        }
        Entry {
            objectName: "initials"
        }
        ComboSelect {
            objectName: "reason"
            items: ["Soft", "Rot"]
        }
    }
}
