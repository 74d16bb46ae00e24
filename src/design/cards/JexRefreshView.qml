import QtQuick
import Quorvel.Design

/// Content that an operator pulls down to have it read anew. The owner ends it by setting `isRefreshing` to false.
Flickable {
    id: view

    property bool isRefreshing: false
    property color refreshColor: Theme.accent
    property var command: undefined
    property var commandParameter: undefined
    default property alias content: column.data
    readonly property real pull: Math.max(0, -contentY)
    readonly property real threshold: 70

    signal refreshing

    function refresh(): void {
        if (isRefreshing)
            return;
        isRefreshing = true;
        refreshing();
        const job = command ?? (() => undefined);
        job(commandParameter);
    }

    boundsBehavior: Flickable.DragOverBounds
    clip: true
    contentHeight: Math.max(column.implicitHeight, height)
    contentWidth: width
    topMargin: isRefreshing ? threshold : 0

    onDraggingChanged: {
        if (!dragging && pull > threshold)
            refresh();
    }

    BusyDot {
        anchors.horizontalCenter: parent.horizontalCenter
        color: view.refreshColor
        opacity: view.isRefreshing ? 1 : view.pull / view.threshold
        running: view.isRefreshing || view.pull > 0
        y: -height - 20
    }
    StackBox {
        id: column

        height: Math.max(implicitHeight, view.height)
        width: view.width
    }
}
