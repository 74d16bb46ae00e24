import QtQuick
import Quorvel.Design
import Quorvel.Features.Missions

/// The site's open missions, and what the chosen one asks for.
Halves {
    id: column

    required property MissionRequestViewModel vm
    readonly property var mission: vm.SelectedMission

    equal: false
    spacing: 4

    SectionPanel {
        StackBox.expand: true
        StackBox.preferredWidth: 0
        bodyPadding: 1
        title: "Mission List"

        extras: [
            CaptionLabel {
                bold: true
                sidePadding: 14
                text: column.vm.MissionCollection.count
                textColor: "white"
            },
            IconButton {
                automationId: "imgRefresh"
                color: "white"
                iconSource: "refresh"
                onClicked: column.vm.Mission_RefreshedCommand()
            }
        ]

        DataGrid {
            id: missions

            StackBox.expand: true
            StackBox.preferredHeight: 210
            frozenColumns: 1
            objectName: "grdMission"
            resizableColumns: true
            rows: column.vm.MissionCollection
            selectedItem: column.mission
            selectionMode: DataGrid.Single
            sizer: GridColumn.Star
            sortable: true
            onSelected: row => column.vm.MissionPallet_RefreshedCommand(row)
            // The mission that is chosen already is fetched again.
            onTapped: row => {
                if (!column.vm.IsBusy && missions.isSelected(row))
                    column.vm.MissionPallet_RefreshedCommand(row);
            }

            GridColumn { field: "RequestNumber"; header: "Request No."; minimumWidth: 102 }
            GridColumn { field: "Destination"; header: "Destination"; minimumWidth: 98; wrap: true }
            FixedColumn { field: "RequiredDateTime"; format: "dd/MM/yyyy"; header: "Date Required"; width: 116 }
            FixedColumn { field: "RequiredDateTime"; format: "hh:mm tt"; header: "Time"; width: 80 }
            FixedColumn { field: "PalletQuantityRequested"; header: "Requested" }
            FixedColumn { field: "PalletQuantityCompleted"; header: "Completed" }
            FixedColumn { field: "PalletQuantityRemaining"; header: "Remaining" }
        }
    }
    SectionPanel {
        StackBox.preferredWidth: 260
        title: "Selected Mission"

        StackBox {
            equal: true
            orientation: column.isLying ? Qt.Vertical : Qt.Horizontal

            Fact {
                automationId: "tileDestination"
                backColor: "orange"
                caption: "Mission Request Destination"
                value: column.mission?.LocationRoomCode
            }
            Fact {
                backColor: "lightgreen"
                caption: "Requested Date/Time "
                value: column.mission?.RequiredDateTime.format("dd/MM/yyyy hh:mm tt")
            }
        }
        FormGrid {
            columns: "30*,70*"
            rows: "auto,64"

            CaptionLabel { text: "Order" }
            CaptionLabel { text: column.mission?.OrderNumbersString }
            CaptionLabel { text: "Notes"; verticalAlignment: Text.AlignTop }
            ScrollColumn {
                CaptionLabel { text: column.mission?.Notes }
            }
        }
    }

    component FixedColumn: GridColumn {
        alignment: Qt.AlignHCenter
        sizer: GridColumn.Fixed
        width: 94
    }
    component Fact: InfoTile {
        valueHeight: 60
        valueSize: Theme.smallSize
    }
}
