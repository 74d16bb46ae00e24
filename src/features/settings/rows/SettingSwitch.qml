import QtQuick
import Quorvel.Design

/// A setting that is on or off. A tap on its text switches it too.
SettingInput {
    id: row

    property string automationId: "sw" + name

    inputWidth: 52

    ToggleSwitch {
        id: toggle

        checked: row.value
        objectName: row.automationId
        onEdited: row.keep(checked)
    }
    SecondTapGuard { parent: row; shows: row.value }
    TapHandler {
        parent: row
        onTapped: toggle.tapped()
    }
}
