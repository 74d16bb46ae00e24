import QtQuick
import Quorvel.Design

/// A setting that is a whole number from 0, also one that is stored as a text.
SettingInput {
    id: row

    property string automationId: "txt" + name
    property alias to: field.to

    QuantityField {
        id: field

        number: Number(row.value)
        objectName: row.automationId
        onEdited: row.keep(typeof row.value === "string" ? String(number) : number)
    }
}
