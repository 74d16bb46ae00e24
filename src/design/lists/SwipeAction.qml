import QtQuick

/// One thing that a DataGrid offers when a row is swiped to the left.
QtObject {
    id: action

    property string text
    property var icon
    property color color: "#dc595f"

    signal triggered(row: var)
}
