pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// Pictures one at a time, to swipe through. A page binds `selectedPosition` or `selectedImage`; either moves it, and
/// `edited` brings both.
InputItem {
    id: carousel

    /// Items with an ImageSource.
    property alias carouselItemSource: images.items
    property alias selectedPosition: carousel.value
    property alias selectedImage: shown.value
    readonly property string indicatorValue: pages.count > 0 ? "%1/%2".arg(pages.currentIndex + 1).arg(pages.count) : ""

    /// Another picture has come into view, whoever wanted it.
    signal selectedItemChanged(image: var)

    function moveTo(position: int): void {
        if (position >= 0 && position !== (selectedPosition ?? 0))
            enter(position);
    }
    function followImage(): void {
        if (images.isSame(selectedImage, images.at(selectedPosition ?? 0)))
            return;
        pages.cancelFlick(); // a swipe that is still coming to rest would bring its own picture back
        moveTo(images.rowOf(selectedImage));
    }

    implicitHeight: 400
    implicitWidth: 400
    Component.onCompleted: {
        followImage();
        pages.positionViewAtIndex(selectedPosition ?? 0, ListView.Beginning);
    }

    ChoiceList {
        id: images
    }
    InputItem {
        id: shown

        onValueChanged: follower.restart()
    }
    Timer {
        id: follower

        interval: 0 // whoever gave the picture can take `edited` by then
        onTriggered: carousel.followImage()
    }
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
        highlightResizeDuration: 0
        highlightRangeMode: ListView.StrictlyEnforceRange
        model: carousel.carouselItemSource ?? []
        orientation: ListView.Horizontal
        snapMode: ListView.SnapOneItem
        width: parent.width

        delegate: Image {
            required property var modelData

            asynchronous: true
            autoTransform: true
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
            if (isFirst && images.has(shown.value)) { // it was asked for before there were any pictures
                follower.restart();
                return;
            }
            shown.enter(images.at(currentIndex));
            carousel.moveTo(currentIndex);
            if (!isFirst)
                carousel.selectedItemChanged(shown.value);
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
