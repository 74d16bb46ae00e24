pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Core
import Quorvel.Design

/// A long list with all that takes taps, each in a column of its own, and a button that stays above it.
Item {
    id: root

    property Page page
    property int taps: 0

    ScrollColumn {
        anchors.fill: parent
        flickDeceleration: 1 // or it would stand before a busy machine has tapped
        objectName: "list"

        Repeater {
            model: 100

            Row {
                AppButton {
                    height: 80
                    width: 100
                    onClicked: root.taps++
                }
                T.AbstractButton {
                    height: 80
                    width: 100
                    onClicked: root.taps++
                }
                Item {
                    height: 80
                    width: 100

                    TapHandler {
                        longPressThreshold: 60
                        onTapped: root.taps++
                    }
                }
                Item {
                    height: 80
                    width: 100

                    TapHandler {
                        gesturePolicy: TapHandler.ReleaseWithinBounds
                        longPressThreshold: 60
                        onTapped: root.taps++
                    }
                }
            }
        }
    }
    AppButton {
        height: 80
        width: 400
        y: 500
        onClicked: root.taps++
    }
}
