import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// A room, row or yard drawn to scale: thousands of positions to move about in, to bring nearer and to tap.
///
///     PositionMap {
///         positions: root.vm.Positions
///         onTapped: position => root.vm.OnLocationTapped(position.key)
///     }
Item {
    id: map

    property alias positions: canvas.positions
    /// Around all positions, in the map's own units.
    readonly property alias bounds: canvas.bounds
    property alias font: canvas.font
    property color color: Theme.page
    property alias zoom: canvas.zoom
    property real smallestZoom: 0.05
    property real largestZoom: 8
    /// A map that is lower than the view stands at its foot.
    property bool standsOnFloor: false
    readonly property real gap: standsOnFloor ? Math.max(0, view.height - view.contentHeight) : 0

    signal tapped(position: var)
    signal longPressed(position: var)

    /// Shows all of the map as large as the view allows.
    function showAll(): void {
        if (bounds.width > 0 && bounds.height > 0 && width > 0 && height > 0)
            zoomTo(Math.min(width / bounds.width, height / bounds.height), Qt.point(0, 0));
    }
    /// Brings this position to the middle of the view.
    function show(key: string): void {
        const box = canvas.boxOf(key);
        if (box.width === 0)
            return;
        view.contentX = held((box.x + box.width / 2 - canvas.bounds.x) * zoom - view.width / 2, view.contentWidth - view.width);
        view.contentY = held((box.y + box.height / 2 - canvas.bounds.y) * zoom - view.height / 2, view.contentHeight - view.height);
    }
    /// Draws this position in place of the one with its key.
    function change(position: var): void {
        canvas.change(position);
    }
    /// Shows a position and answers where a finger finds it, in this item; outside it when there is no such position.
    function pointOf(key: string): point {
        const box = canvas.boxOf(key);
        if (box.width === 0)
            return Qt.point(-1, -1);
        show(key);
        return Qt.point((box.x + box.width / 2 - canvas.origin.x) * zoom,
            (box.y + box.height / 2 - canvas.origin.y) * zoom);
    }
    /// Scales so that what lies under this point of the view stays there.
    function zoomTo(wanted: real, point: point): void {
        const next = Math.max(smallestZoom, Math.min(largestZoom, wanted));
        const x = (view.contentX + point.x) / zoom;
        const y = (view.contentY - gap + point.y) / zoom;
        zoom = next;
        view.contentX = held(x * next - point.x, view.contentWidth - view.width);
        view.contentY = held(y * next - point.y, view.contentHeight - view.height);
    }
    function held(wanted: real, most: real): real {
        return Math.round(Math.max(0, Math.min(wanted, most)));
    }

    Rectangle {
        anchors.fill: parent
        color: map.color
    }

    Flickable {
        id: view

        anchors.fill: parent
        boundsBehavior: Flickable.StopAtBounds
        clip: true
        contentHeight: canvas.bounds.height * map.zoom
        contentWidth: canvas.bounds.width * map.zoom
        interactive: !pinch.active
        pixelAligned: true

        T.ScrollBar.horizontal: AppScrollBar {}
        T.ScrollBar.vertical: AppScrollBar {}

        PositionCanvas {
            id: canvas

            font.family: Theme.family
            font.pixelSize: Theme.bodySize
            fillColor: map.color
            height: view.height
            width: view.width
            x: view.contentX
            y: view.contentY
            origin: Qt.point(bounds.x + view.contentX / zoom, bounds.y + (view.contentY - map.gap) / zoom)

            TapHandler {
                property bool held: false

                longPressThreshold: 0.8
                onPressedChanged: if (pressed) held = false
                onTapped: point => {
                    const position = canvas.positionAt(point.position);
                    if (position && !held)
                        map.tapped(position);
                }
                onLongPressed: {
                    held = true;
                    const position = canvas.positionAt(point.position);
                    if (position)
                        map.longPressed(position);
                }
            }
        }

        PinchHandler {
            id: pinch

            property real before

            target: null
            onActiveChanged: before = map.zoom
            onActiveScaleChanged: if (active) map.zoomTo(before * activeScale,
                view.mapFromItem(view.contentItem, centroid.position.x, centroid.position.y))
        }
        WheelHandler {
            acceptedModifiers: Qt.ControlModifier
            target: null
            onWheel: event => map.zoomTo(map.zoom * Math.pow(1.2, event.angleDelta.y / 120),
                view.mapFromItem(view.contentItem, event.x, event.y))
        }
    }
}
