pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Pictures one at a time, to swipe through.
InputItem {
    id: carousel

    /// Items with an ImageSource.
    property var carouselItemSource: undefined
    property alias selectedPosition: carousel.value
    readonly property var selectedImage: imageOf(pages.currentItem)
    readonly property string indicatorValue: pages.count > 0 ? "%1/%2".arg(pages.currentIndex + 1).arg(pages.count) : ""

    /// Another picture has come into view, whoever wanted it.
    signal selectedItemChanged(image: var)

    function imageOf(page: var): var {
        return page ? page["modelData"] : undefined;
    }

    implicitHeight: 400
    implicitWidth: 400
    Component.onCompleted: pages.positionViewAtIndex(selectedPosition ?? 0, ListView.Beginning)

    Rectangle {
        anchors.fill: parent
        color: "black"
    }
    ListView {
        id: pages

        property int shownIndex: -1

        anchors.centerIn: parent
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        currentIndex: carousel.selectedPosition ?? 0
        height: parent.height * 0.7
        highlightMoveDuration: 200
        highlightRangeMode: ListView.StrictlyEnforceRange
        model: carousel.carouselItemSource ?? []
        orientation: ListView.Horizontal
        snapMode: ListView.SnapOneItem
        width: parent.width

        delegate: Image {
            required property var modelData

            asynchronous: true
            fillMode: Image.PreserveAspectFit
            height: pages.height
            source: modelData.ImageSource ?? ""
            width: pages.width
        }
        onCurrentItemChanged: {
            if (!currentItem || currentIndex === shownIndex)
                return;
            const isFirst = shownIndex < 0;
            shownIndex = currentIndex;
            if (currentIndex !== (carousel.selectedPosition ?? 0))
                carousel.enter(currentIndex);
            if (!isFirst)
                carousel.selectedItemChanged(carousel.imageOf(currentItem));
        }
    }
    JexLabel {
        anchors.bottom: parent.bottom
        anchors.margins: 16
        anchors.right: parent.right
        labelType: ControlType.JexLabelType.ImageCarousel
        text: carousel.indicatorValue
    }
}
