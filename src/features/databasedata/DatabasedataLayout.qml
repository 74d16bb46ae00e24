pragma ComponentBehavior: Bound
import QtQuick
import QtQml.Models
import Quorvel.Design
import Quorvel.Features.Databasedata

BasePage {
    id: root

    required property WorkPage page
    readonly property DatabaseDataViewModel vm: page.viewModel as DatabaseDataViewModel
    readonly property Instantiator columns: Instantiator {
        model: root.vm.ColumnNames
        delegate: GridColumn {
            required property string modelData

            field: modelData
            header: modelData
        }
        onObjectAdded: (index, column) => grid.insertColumn(index, column as GridColumn)
        onObjectRemoved: (index, column) => grid.removeColumn(column as GridColumn)
    }

    shownPage: page
    title: vm.Title

    StarGrid {
        anchors.fill: parent
        columns: "*,50"
        rows: "auto,auto,*"

        CaptionLabel {
            StarGrid.columnSpan: 2
            horizontalAlignment: Text.AlignHCenter
            look: Theme.defaultBoldLabelStyle
            text: "Picker - Table in Database"
        }
        ComboSelect {
            StarGrid.row: 1
            objectName: "autoComplete"
            displayMember: "name"
            findsWithin: true
            isEditable: true
            items: root.vm.DatabaseTables
            selectedItem: root.vm.SelectedTable
            onSelectionChanged: item => root.vm.ChooseTable(item)
        }
        AppButton {
            StarGrid.column: 1
            StarGrid.row: 1
            automationId: "btnOptions"
            look: Theme.secondButtonStyle
            text: "..."
            onClicked: root.vm.ShowOptions()
        }
        DataGrid {
            id: grid

            StarGrid.columnSpan: 2
            StarGrid.row: 2
            multiSorting: true
            objectName: "grdRows"
            resizableColumns: true
            rows: root.vm.Rows
            selectedItem: root.vm.SelectedRow
            selectionMode: DataGrid.Single
            sizer: GridColumn.Auto
            sortable: true
            onSelected: row => root.vm.SelectedRow = row
        }
    }
}
