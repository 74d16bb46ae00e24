import QtQuick
import Quorvel.Design
import Quorvel.Settings

/// A row for the setting of this name. It always shows what is stored, and stores at once what the operator makes of it.
SettingRow {
    id: row

    required property string name
    /// A view model, where writing the setting does more than keep it.
    property QtObject source: Settings
    readonly property var value: source[name]

    function keep(value: var): void {
        source[name] = value;
    }

    Component.onCompleted: {
        if (!(name in source))
            throw new Error("there is no setting " + name);
    }
}
