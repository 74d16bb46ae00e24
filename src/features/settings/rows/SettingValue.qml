import QtQuick
import Quorvel.Design
import Quorvel.Settings

/// A setting that only the server changes.
SettingRow {
    id: row

    required property string name

    columns: "*,*"

    CaptionLabel {
        automationId: "lbl" + row.name
        look: Theme.defaultBoldLabelStyle
        text: Settings[row.name]
    }
}
