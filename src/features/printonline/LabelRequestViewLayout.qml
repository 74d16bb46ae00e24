pragma ComponentBehavior: Bound

import QtQuick
import Quorvel.Design
import Quorvel.Features.Printonline

WorkScreen {
    id: root

    readonly property LabelRequestViewModel vm: page.viewModel as LabelRequestViewModel

    StarGrid {
        StackBox.expand: true
        columns: "*,*"
        padding: 24
        rows: "*,*"
        spacing: 24

        Repeater {
            model: root.vm.Tiles

            AppButton {
                id: tile

                required property int index
                readonly property var drop: index < root.vm.Drops.count ? root.vm.Drops.get(index) : undefined

                StarGrid.column: index % 2
                StarGrid.row: Math.floor(index / 2)
                automationId: `frameMaterial${index + 1}`
                enabled: !!drop
                fontSize: Theme.headerSize
                look: Theme.standardButtonStyle
                text: drop?.DropCode ?? "L"
                visible: !!drop || root.vm.PrintingStationId === 0
                onClicked: {
                    root.vm.MaterialClicked(drop.DropId);
                    tapEffect.restart();
                }

                SequentialAnimation {
                    id: tapEffect

                    ParallelAnimation {
                        NumberAnimation { target: tile; property: "scale"; to: 1.1; duration: 200 }
                        NumberAnimation { target: tile; property: "opacity"; to: 0.5; duration: 200 }
                    }
                    NumberAnimation { target: tile; properties: "scale,opacity"; to: 1; duration: 200 }
                }
            }
        }
    }
}
