pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A row of small icons. Those that have something to do can be tapped.
Row {
    id: root

    property IconButtonList itemsSource: null
    /// The card that the icons stand on, if any.
    property QtObject state: null

    spacing: 12

    Repeater {
        model: root.itemsSource?.Icons ?? null

        delegate: Item {
            id: place

            required property int index
            required property IconButtonModel modelData

            width: root.itemsSource.IconButtonSize
            height: width

            JexIconButton {
                anchors.centerIn: parent
                size: root.itemsSource.IconSize
                enabled: place.modelData.IsTappable
                opacity: 1
                iconSource: place.modelData.IconSource
                onClicked: root.itemsSource.tap(place.index, root.state)
            }
        }
    }
}
