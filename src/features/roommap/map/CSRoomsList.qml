pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Templates as T
import Quorvel.Design
import Quorvel.Features.Roommap

/// A card for each room: its varieties, what it takes, and how many of its pallets meet the filter.
StackBox {
    id: panel

    required property RoomMapDiaNewViewModel vm
    readonly property string selectedCode: vm.SelectedCSRoom?.RoomCode ?? ""

    component Bar: Rectangle {
        property int percent

        height: 4
        radius: 2
        width: parent.width * Math.min(100, percent) / 100
    }
    component Pill: Rectangle {
        property alias text: label.text

        anchors.bottom: parent.bottom
        anchors.margins: 3
        height: 18
        width: Math.max(24, label.implicitWidth + 12)

        PlainText {
            id: label

            anchors.centerIn: parent
            color: "white"
            font { bold: true; pixelSize: Theme.captionSize }
        }
    }

    function showSelected(): void {
        for (let i = 0; i < vm.Rooms.CSRooms.count; ++i)
            if (vm.Rooms.CSRooms.get(i).RoomCode === selectedCode)
                list.positionViewAtIndex(i, ListView.Contain);
    }

    spacing: 2
    onSelectedCodeChanged: showSelected()

    CaptionLabel { bold: true; horizontalAlignment: Text.AlignHCenter; lines: 1; text: panel.vm.CurrentCSRooms }
    ListView {
        id: list

        StackBox.expand: true
        boundsBehavior: Flickable.StopAtBounds
        cacheBuffer: 0
        clip: true
        highlightResizeDuration: 0
        model: panel.vm.Rooms.CSRooms
        objectName: "lstCSRooms"
        spacing: 4
        onHeightChanged: panel.showSelected()

        T.ScrollBar.vertical: AppScrollBar { interactive: false }

        delegate: Rectangle {
            id: card

            required property var modelData
            readonly property bool isSelected: modelData.RoomCode === panel.selectedCode

            border.color: isSelected ? Theme.accent : Theme.line
            border.width: isSelected ? 3 : 2
            color: isSelected ? (Theme.dark ? "#1f3324" : "#e3ffe3") : Theme.dark ? "#242424" : "#eeeeee"
            height: 60
            objectName: "room" + modelData.RoomCode
            radius: 6
            width: list.width

            Column {
                visible: card.modelData.IsVarietyProgressVisible
                width: parent.width - 10
                x: 5
                y: 4

                Bar { color: "gold"; percent: card.modelData.GoldEnd }
                Bar { color: "green"; percent: card.modelData.GreenEnd }
                Bar { color: "red"; percent: card.modelData.RedEnd }
            }
            CaptionLabel {
                anchors.fill: parent
                bold: true
                fontSize: Theme.microSize
                horizontalAlignment: Text.AlignHCenter
                lines: 1
                text: card.modelData.RoomCode
                textColor: "#f35e20"
            }
            Pill {
                anchors.left: parent.left
                border.color: "#392218"
                color: "#d18968"
                radius: 5
                text: card.modelData.IsMixedText
                visible: text !== ""
            }
            Pill {
                anchors.right: parent.right
                color: "magenta"
                radius: 9
                text: card.modelData.FilteredQty
                visible: card.modelData.IsFiltered
            }
            MouseArea {
                anchors.fill: parent
                onClicked: panel.vm.OnRoomSelected(card.modelData.RoomCode)
            }
        }
    }
}
