import QtQuick
import Quorvel.Design
import Quorvel.Settings

/// A setting that is on or off, by its name. What the operator changes is stored at once.
SettingRow {
    id: row

    property alias automationId: toggle.automationId
    required property string name

    ToggleSwitch {
        id: toggle

        checked: Settings[row.name]
        onEdited: Settings[row.name] = checked
    }
}
