import QtQuick

/// Two fingers or the wheel enlarge what fills it, one finger moves that.
Flickable {
    id: view

    /// Of the content while it isn't enlarged; it is as wide as the view then.
    property real plainHeight: height
    /// The keys that make the wheel zoom.
    property alias wheelModifiers: wheelZoom.acceptedModifiers
    property real maximumZoom: 8
    property real zoom: 1

    /// What lies at this point of the content stays where it is.
    function zoomTo(wanted: real, at: point): void {
        const before = zoom;
        const seenAt = Qt.point(at.x - contentX, at.y - contentY);
        zoom = Math.max(1, Math.min(wanted, maximumZoom));
        contentX = Math.max(0, Math.min(at.x * zoom / before - seenAt.x, contentWidth - width));
        contentY = Math.max(0, Math.min(at.y * zoom / before - seenAt.y, contentHeight - height));
    }

    boundsBehavior: Flickable.StopAtBounds
    clip: true
    contentHeight: plainHeight * zoom
    contentWidth: width * zoom
    interactive: !pinch.active

    PinchHandler {
        id: pinch

        property real zoomBefore: 1

        target: null
        onActiveChanged: zoomBefore = view.zoom
        onActiveScaleChanged: if (active) view.zoomTo(zoomBefore * activeScale, centroid.position)
    }
    WheelHandler {
        id: wheelZoom

        onWheel: wheel => view.zoomTo(view.zoom * Math.pow(1.25, wheel.angleDelta.y / 120), point.position)
    }
}
