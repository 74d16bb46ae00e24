import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

/// A location's card that also names its pallet's order, and takes taps.
LocationNodeTemplate {
    id: cell

    property RoomMapViewModel vm: null
    readonly property string name: [location.RowCode, location.LocColumn, location.LocLevelCode].join("/")

    showsSelection: true

    CaptionLabel {
        anchors.horizontalCenter: parent.horizontalCenter
        bold: true
        fontSize: Theme.smallSize
        text: cell.location.FirstPallet.OrderNumber
        textColor: "black"
        y: 4
    }
    MouseArea {
        anchors.fill: parent
        pressAndHoldInterval: 800
        onClicked: cell.vm?.OnLocationCardTapped(cell.name)
        onPressAndHold: cell.vm?.OnLocationCardLongTapped(cell.name)
    }
}
