import QtQuick
import Quorvel.Design

/// A setting that is one of a list, known by one of its fields.
SettingInput {
    id: row

    property string automationId: "cmb" + name
    property var items
    /// The field that the setting holds; without one the items are plain texts.
    property string key: ""
    property string displayMember: key ? "Description" : ""
    /// The setting holds the fields of several items, with commas between them.
    property bool isMultiple: false

    readonly property var rows: {
        items?.count; // a list that is filled anew is read anew
        return choices.rowsOf(items);
    }
    readonly property var chosen: {
        const named = rows.filter(item => keyOf(item) !== ""); // an empty setting chooses nothing
        return isMultiple ? named.filter(item => value.split(",").includes(keyOf(item)))
                          : named.find(item => keyOf(item) === value);
    }

    function keyOf(item: var): var {
        return key ? item[key] : item;
    }
    function choose(selection: var): void {
        if (isMultiple)
            keep([...new Set(selection.map(keyOf))].sort().join(","));
        else if (choices.has(selection))
            keep(keyOf(selection));
    }
    function open(): void {
        box.forceActiveFocus();
        box.open();
    }

    columns: "*,*"

    ChoiceList {
        id: choices

        items: row.items
    }
    ComboSelect {
        id: box

        displayMember: row.displayMember
        hasTokens: row.isMultiple
        isMultiple: row.isMultiple
        items: row.items
        objectName: row.automationId
        value: row.chosen
        watermark: "Select"
        onEdited: row.choose(value)
    }
}
