pragma ComponentBehavior: Bound

import QtQuick
import Quorvel.Design

/// One row from above. Its name faces the aisle, and it fills from the wall. With bins in it, it says what it holds.
Item {
    id: cell

    required property var row
    /// Above the aisle.
    property bool isTop: false
    property bool warnsOfOverload: true
    /// Nobody knows yet what stands in it.
    property bool isShell: false

    readonly property int occupied: row.OccupiedLocations
    readonly property int capacity: row.MaxLocations
    readonly property int matching: row.FilteredQty1
    readonly property bool hasBins: row.HasBins
    readonly property bool isMixed: row.IsMixed
    readonly property color occupiedColor: occupied === 0 ? "whitesmoke"
        : row.IsAllAssignedToOrder ? "greenyellow" : "yellowgreen"
    /// No part of the gauge is lower than this while it has something to say.
    readonly property int minHeight: 34

    signal tapped
    signal longPressed

    component Words: PlainText {
        color: "black"
        font.pixelSize: Theme.defaultSize
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }

    objectName: "row" + row.RowCode
    opacity: touch.pressed ? 0.7 : 1
    visible: !!row.RowCode

    Rectangle {
        id: frame

        anchors.fill: parent
        anchors.margins: 2
        border.color: "lightsteelblue"
        color: cell.matching > 0 ? "magenta" : "snow"
        radius: 3

        Words {
            anchors.fill: content
            color: "gray"
            text: "Loading..."
            visible: cell.isShell
        }
        Rectangle {
            id: content

            border.color: "gray"
            color: !cell.hasBins ? "whitesmoke" : !cell.isMixed ? "#c17f60" : cell.isTop ? "orange" : cell.occupiedColor
            height: parent.height - nameBar.height - 10
            radius: 6
            visible: !cell.isShell
            width: parent.width - 10
            x: 5
            y: cell.isTop ? 5 : nameBar.height + 5

            Rectangle {
                id: filled

                border.color: "gray"
                color: cell.occupiedColor
                height: Math.max(cell.minHeight,
                    Math.floor(Math.min(cell.occupied, cell.capacity) * parent.height / cell.capacity))
                radius: 6
                visible: !cell.hasBins
                width: parent.width
                y: cell.isTop ? 0 : parent.height - height

                Rectangle {
                    anchors.centerIn: parent
                    border.color: "darkgray"
                    border.width: 2
                    color: cell.warnsOfOverload && cell.occupied > cell.capacity ? "orange" : "whitesmoke"
                    height: 28
                    radius: 14
                    width: load.implicitWidth + 20

                    Words {
                        id: load

                        anchors.centerIn: parent
                        font.bold: true
                        font.pixelSize: Theme.smallSize
                        text: cell.occupied + "/" + cell.capacity
                    }
                }
            }
            Words {
                height: parent.height - filled.height
                text: Math.max(0, cell.capacity - cell.occupied)
                visible: !cell.hasBins && height >= cell.minHeight
                width: parent.width
                y: cell.isTop ? filled.height : 0
            }
            Column {
                id: summary

                readonly property color ink: cell.isMixed ? "black" : "whitesmoke"
                readonly property int lineHeight: 26
                /// "101   71       3": what it is, and how many at the end.
                readonly property list<string> lines: cell.hasBins ? cell.row.RowInfo.split("\n") : []
                readonly property int room: Math.max(1, Math.floor(parent.height / lineHeight) - (title.visible ? 1 : 0))

                anchors.centerIn: parent
                visible: cell.hasBins
                width: parent.width - 8

                Words {
                    id: title

                    color: summary.ink
                    font.bold: true
                    fontSizeMode: Text.HorizontalFit
                    height: summary.lineHeight
                    text: cell.row.RowInfoTitle
                    visible: cell.isTop || !cell.isMixed
                    width: parent.width
                }
                Repeater {
                    model: summary.lines.length <= summary.room ? summary.lines
                        : [...summary.lines.slice(0, summary.room - 1), "More +" + (summary.lines.length - summary.room + 1)]

                    Item {
                        id: line

                        required property string modelData
                        readonly property list<string> words: modelData.trim().split(/ +/)

                        height: summary.lineHeight
                        width: summary.width

                        Words {
                            color: summary.ink
                            font.bold: true
                            font.pixelSize: Theme.smallSize
                            fontSizeMode: Text.HorizontalFit
                            height: parent.height
                            horizontalAlignment: Text.AlignLeft
                            minimumPixelSize: Theme.captionSize
                            text: line.words.slice(0, -1).join(" ")
                            width: quantity.x - 4
                        }
                        Words {
                            id: quantity

                            anchors.right: parent.right
                            color: summary.ink
                            font.bold: true
                            font.pixelSize: Theme.smallSize
                            height: parent.height
                            text: line.words[line.words.length - 1]
                        }
                    }
                }
            }
        }
        Rectangle {
            id: nameBar

            color: "#4472c4"
            height: 34
            radius: 3
            width: parent.width
            y: cell.isTop ? parent.height - height : 0

            Words {
                color: "whitesmoke"
                elide: Text.ElideRight
                font.bold: true
                font.pixelSize: Theme.mediumSize
                height: parent.height
                text: cell.row.RowCode
                width: badge.visible ? badge.x : parent.width
            }
            Rectangle {
                id: badge

                anchors.right: parent.right
                anchors.rightMargin: 6
                anchors.verticalCenter: parent.verticalCenter
                border.color: "antiquewhite"
                color: "magenta"
                height: 22
                radius: 11
                visible: cell.matching > 0
                width: Math.max(26, count.implicitWidth + 13)

                Words {
                    id: count

                    anchors.centerIn: parent
                    color: cell.isTop ? "white" : "antiquewhite"
                    font.bold: true
                    text: cell.matching
                }
            }
        }
    }
    MouseArea {
        id: touch

        anchors.fill: parent
        pressAndHoldInterval: 800
        onClicked: cell.tapped()
        onPressAndHold: cell.longPressed()
    }
}
