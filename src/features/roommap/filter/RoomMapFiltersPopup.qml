pragma ComponentBehavior: Bound

import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

/// The working copy of the filter: nothing changes on the map until it is set.
PopupFrame {
    id: popup

    required property RoomMapDiaNewViewModel vm
    readonly property RoomMapFilterCriteriaViewModel criteria: vm.Criteria
    readonly property var all: Array.from(criteria.Fields)
    readonly property bool isWide: Window.width >= 760
    /// So many criteria stand on the left.
    readonly property int firstOnTheRight: isWide ? 5 : all.length
    /// The lists that only the server knows.
    readonly property var reloads: ({
        cboOrders: { id: "imgRefreshOpenOrders", run: () => vm.OnOrdersRefreshTapped() },
        cboEnvelopes: { id: "imgEnvelopes", run: () => vm.OnEnvelopesRefreshTapped() },
        cboPackrun: { id: "imgPackrun", run: () => vm.OnRefreshPackruns() },
        cboMissionRequestNumbers: { id: "imgMissionRequestNumbers", run: () => vm.OnMissionRequestsRefreshTapped() }
    })

    function fields(from: int, to: int): var {
        return open ? all.slice(from, to) : [];
    }

    busy: vm.IsBusy
    open: criteria.IsOpen
    popupHeight: 640
    popupWidth: 820
    staysOpen: true
    title: "RoomMap Filters"
    onEdited: criteria.IsOpen = open

    footer: [
        AppButton {
            automationId: "btnSetFilter"
            look: Theme.standardButtonStyle
            text: " Set filter "
            onClicked: popup.vm.OnRefreshFilters()
        },
        AppButton {
            automationId: "btnCancel"
            look: Theme.secondButtonStyle
            text: " Close "
            onClicked: popup.close()
        }
    ]

    Component {
        id: line

        StackBox {
            id: criterion

            required property RoomMapFilterField modelData
            readonly property var reload: popup.reloads[modelData.AutomationId]

            StarGrid {
                columns: "*,auto"
                rowSpacing: 2

                CaptionLabel { fontSize: Theme.bodySize; text: criterion.modelData.Caption; textColor: Theme.mutedInk }
                RoomMapFilterInput { StarGrid.row: 1; field: criterion.modelData }
                IconButton {
                    StarGrid.column: 1
                    StarGrid.preferredWidth: 42
                    StarGrid.row: 1
                    automationId: criterion.reload?.id ?? ""
                    color: Theme.accent
                    iconSource: "refresh"
                    size: 30
                    visible: !!criterion.reload
                    onClicked: criterion.reload.run()
                }
            }
            StackBox {
                orientation: Qt.Horizontal
                visible: criterion.modelData.AutomationId === "cboOrders"

                CaptionLabel { fontSize: Theme.bodySize; text: "Status"; textColor: Theme.mutedInk }
                SegmentBar {
                    automationId: "segOrderAllocation"
                    enabled: criterion.modelData.Chosen.length > 0
                    segmentWidth: 74
                    selectedIndex: popup.criteria.SelectedOrderAllocation
                    texts: ["All", "Alloc", "PreAlloc", "PreLoad"]
                    onEdited: popup.criteria.SelectedOrderAllocation = selectedIndex
                }
            }
        }
    }
    StarGrid {
        StackBox.expand: true
        columnSpacing: 12
        columns: popup.isWide ? "*,1,*" : "*"

        ScrollColumn {
            padding: [0, 0, 10, 0]
            spacing: 10

            Repeater { delegate: line; model: popup.fields(0, popup.firstOnTheRight) }
        }
        Rectangle { StarGrid.column: 1; color: Theme.line; visible: popup.isWide }
        ScrollColumn {
            StarGrid.column: 2
            padding: [0, 0, 10, 0]
            spacing: 10
            visible: popup.isWide

            Repeater { delegate: line; model: popup.fields(popup.firstOnTheRight, popup.all.length) }
        }
    }
}
