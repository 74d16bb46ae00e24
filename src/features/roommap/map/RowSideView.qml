import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

/// The opened row, place by place.
WallAndFloor {
    id: view

    required property RoomMapDiaNewViewModel vm

    warning: vm.Drawing.StaleSince ? "Not refreshed since " + vm.Drawing.StaleSince : ""

    PositionMap {
        id: map

        /// All its levels are in sight, and it begins at the wall.
        function fit(): void {
            if (bounds.height > 0 && height > 0)
                zoomTo(Math.min(1.25, height / bounds.height), Qt.point(0, 0));
        }

        color: "whitesmoke" // in both themes: the pallets' colours are made for a light ground
        implicitHeight: 100
        largestZoom: 3
        objectName: "frameDiagram"
        positions: view.vm.Drawing.Positions
        smallestZoom: 0.2
        standsOnFloor: true
        onHeightChanged: fit()
        onLongPressed: position => view.vm.OnDiaLocationLongTapped(position.key)
        onPositionsChanged: {
            fit();
            show("1");
        }
        onTapped: position => Entries.goOn(view, () => view.vm.OnDiaLocationTapped(position.key))

        /// The second tap of a glove would put down what the first has taken, or take what it has put down.
        SecondTapGuard { shows: view.vm.HandledPlaces }

        Connections {
            function onPositionChanged(position: var): void {
                map.change(position);
            }

            target: view.vm.Drawing
        }
    }
}
