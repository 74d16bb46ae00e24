import QtQuick

/// A SettingSwitch for each { name, id, text } of the model.
Repeater {
    SettingSwitch {
        required property var modelData

        automationId: modelData.id
        name: modelData.name
        text: modelData.text
    }
}
