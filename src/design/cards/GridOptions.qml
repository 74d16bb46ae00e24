import QtQuick
import Quorvel.Design

/// Switches a list between cards and a table.
InputItem {
    id: options

    enum GridLayout { CardLayout, TableLayout }

    property alias selectedGridLayout: options.value
    readonly property int layout: selectedGridLayout ?? GridOptions.CardLayout

    /// Comes with every tap, also on the layout that is shown already.
    signal gridLayoutChanged(newLayout: int)

    function choose(layout: int): void {
        enter(layout);
        gridLayoutChanged(layout);
    }

    implicitHeight: row.height
    implicitWidth: row.width

    Row {
        id: row

        spacing: 12

        IconButton {
            automationId: "btn_ico_grid_layout"
            iconSource: options.layout === GridOptions.CardLayout ? "grid_selected.png" : "grid_grey.png"
            size: 32
            onClicked: options.choose(GridOptions.CardLayout)
        }
        IconButton {
            automationId: "btn_ico_table_layout"
            iconSource: options.layout === GridOptions.TableLayout ? "table_rows_selected.png" : "table_rows_grey.png"
            size: 32
            onClicked: options.choose(GridOptions.TableLayout)
        }
    }
}
