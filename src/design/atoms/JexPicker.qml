pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Controls.Basic
import Quorvel.Design

/// A dialog with one wheel to choose from, or several side by side. `accepted` brings the place on each of them.
PagePopup {
    id: picker

    property string title: ""
    /// The texts of each wheel.
    property var columns: []
    /// Where the wheels stand when the dialog opens.
    property var places: []

    signal accepted(places: var)

    function accept() {
        const chosen = [];
        for (let i = 0; i < wheels.count; ++i)
            chosen.push((wheels.itemAt(i) as Tumbler).currentIndex);
        close();
        accepted(chosen);
    }

    veil: "#80000000"

    onBackPressed: close()
    onTappedBeside: close()

    Rectangle {
        anchors.centerIn: parent
        border.color: Theme.inputBorder
        color: Theme.page
        height: parts.height + 2
        width: 320

        Column {
            id: parts

            width: parent.width - 2
            x: 1
            y: 1

            Rectangle {
                color: Theme.dark ? "white" : Theme.accent
                height: 48
                width: parent.width

                CaptionLabel {
                    anchors.fill: parent
                    look: Theme.titleLabelStyle
                    sidePadding: 16
                    text: picker.title
                    textColor: Theme.dark ? Theme.accent : "white"
                }
            }
            Item {
                height: 220
                width: parent.width

                Rectangle {
                    anchors.verticalCenter: parent.verticalCenter
                    color: Theme.dark ? "#5a646c" : "#d2d5dc"
                    height: 44
                    width: parent.width
                }
                Row {
                    anchors.fill: parent

                    Repeater {
                        id: wheels

                        model: picker.isOpen ? picker.columns : []

                        Tumbler {
                            id: wheel

                            required property int index
                            required property var modelData

                            height: 220
                            model: modelData
                            visibleItemCount: 5
                            width: parts.width / picker.columns.length

                            Component.onCompleted: {
                                currentIndex = picker.places[index] ?? 0;
                                if (wrap)
                                    positionViewAtIndex(currentIndex, Tumbler.Center);
                            }

                            delegate: PlainText {
                                required property int index
                                required property string modelData

                                color: index === wheel.currentIndex ? Theme.ink : Theme.mutedInk
                                font.pixelSize: Theme.subtitleSize
                                horizontalAlignment: Text.AlignHCenter
                                text: modelData
                                verticalAlignment: Text.AlignVCenter
                                width: wheel.width
                            }

                            FocusRing {}
                        }
                    }
                }
            }
            StackBox {
                equal: true
                orientation: Qt.Horizontal
                padding: 10
                spacing: 10
                width: parent.width

                JexSecondaryButton {
                    text: "Cancel"
                    onClicked: picker.close()
                }
                JexPrimaryButton {
                    text: "OK"
                    onClicked: picker.accept()
                }
            }
        }
    }
}
