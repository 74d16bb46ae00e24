import QtQuick
import Quorvel.Design

/// A setting that is a whole number, also one that is stored as a text. What is typed counts once it is finished: on its
/// way it may be nothing, or a number that nobody wants.
SettingInput {
    id: row

    property string automationId: "txt" + name
    /// Else it begins at 0.
    property bool isSigned: false
    property alias to: field.to
    /// Else with separators, as amounts are: value => text
    property alias write: field.write
    property var typed
    property bool isUnfinished: false

    /// The operator has pressed Return, or has changed the number and left it.
    signal finished

    function store(number: var): void {
        keep(typeof value === "string" ? String(number) : number);
    }
    /// Return stores also the number that stands there: that may begin a count anew.
    function finish(isByReturn: bool): void {
        if (typed !== undefined && (isByReturn || typed !== Number(value)))
            store(typed);
        typed = undefined;
        isUnfinished = false;
        finished();
    }

    Component.onDestruction: if (isUnfinished) finish(false)

    QuantityField {
        id: field

        from: row.isSigned ? -2147483648 : 0
        number: row.typed ?? Number(row.value)
        objectName: row.automationId
        refusesScans: true
        onActiveFocusChanged: if (!activeFocus && row.isUnfinished) row.finish(false)
        onCompleted: row.finish(true)
        onEdited: {
            row.isUnfinished = true;
            if (activeFocus)
                row.typed = number;
            else
                row.store(number);
        }
    }
}
