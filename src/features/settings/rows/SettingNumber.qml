import QtQuick
import Quorvel.Design

/// A setting that is a whole number, also one that is stored as a text. Each key that leaves a number stores it.
SettingInput {
    id: row

    property string automationId: "txt" + name
    /// Else it begins at 0.
    property bool isSigned: false
    property alias to: field.to
    property bool isUnfinished: false

    /// The operator has pressed Return, or has changed the number and left it.
    signal finished

    function finish(): void {
        isUnfinished = false;
        finished();
    }

    Component.onDestruction: if (isUnfinished) finish()

    QuantityField {
        id: field

        from: row.isSigned ? -2147483648 : 0
        number: Number(row.value)
        objectName: row.automationId
        onActiveFocusChanged: if (!activeFocus && row.isUnfinished) row.finish()
        onCompleted: row.finish()
        onEdited: {
            row.isUnfinished = true;
            row.keep(typeof row.value === "string" ? String(number) : number);
        }
    }
}
