pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Templates as T
import Quorvel.Design
import Quorvel.Features.Roommap

/// The rooms, and the selected one from above. Only the rows in sight are made, and both sides scroll as one.
StarGrid {
    id: view

    required property RoomMapDiaNewViewModel vm
    /// Earlier forms of the map have a wider aisle, and don't warn of an overfull row below it.
    property bool isEarlier: false
    readonly property int aisleHeight: isEarlier ? 40 : 30
    readonly property int rowHeight: Math.floor((rows.height - aisleHeight) / (vm.Drawing.HasMidAisle ? 2 : 1))

    columns: "120,*"

    CSRoomsList { vm: view.vm }
    Rectangle {
        StarGrid.column: 1
        border.color: Theme.line
        color: Theme.dark ? "#242424" : "whitesmoke"
        radius: 3

        CaptionLabel {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            text: "The RoomMap will be drawn here"
            textColor: Theme.mutedInk
            visible: rows.count === 0
        }
        ListView {
            id: rows

            anchors.fill: parent
            anchors.margins: 4
            boundsBehavior: Flickable.StopAtBounds
            cacheBuffer: 0
            clip: true
            highlightResizeDuration: 0
            model: view.vm.Drawing.Rows
            objectName: "lstRows"
            orientation: ListView.Horizontal
            pixelAligned: true
            reuseItems: true

            T.ScrollBar.horizontal: AppScrollBar { interactive: false }

            delegate: Item {
                id: pair

                required property var modelData

                height: rows.height
                width: 124

                RoomRowCell {
                    height: view.rowHeight
                    isShell: view.vm.Drawing.AwaitsContents
                    isTop: true
                    row: pair.modelData.Top
                    width: parent.width
                    onLongPressed: view.vm.OnRowLongTapped(row.RowCode)
                    onTapped: Entries.goOn(view, () => view.vm.OnRowTapped(row.RowCode))
                }
                RoomRowCell {
                    height: view.rowHeight
                    isShell: view.vm.Drawing.AwaitsContents
                    row: pair.modelData.Bottom
                    warnsOfOverload: !view.isEarlier
                    width: parent.width
                    y: view.rowHeight + view.aisleHeight
                    onLongPressed: view.vm.OnRowLongTapped(row.RowCode)
                    onTapped: Entries.goOn(view, () => view.vm.OnRowTapped(row.RowCode))
                }
            }
        }
        CaptionLabel {
            readonly property string staleSince: view.vm.Drawing.StaleSince

            backgroundColor: staleSince ? "orange" : "burlywood"
            bold: !!staleSince
            border.color: "brown"
            height: view.aisleHeight - 4
            horizontalAlignment: Text.AlignHCenter
            radius: 3
            text: staleSince ? view.vm.SelectedCSRoom?.RoomCode + ", not refreshed since " + staleSince : "Aisle"
            textColor: "black"
            visible: rows.count > 0
            width: rows.width - 4
            x: rows.x + 2
            y: rows.y + view.rowHeight + 2
        }
    }
}
