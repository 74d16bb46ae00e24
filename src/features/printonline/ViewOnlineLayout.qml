import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Printonline

WorkScreen {
    id: root

    readonly property ViewOnlineViewModel vm: page.viewModel as ViewOnlineViewModel

    component Picture: RoundBox {
        id: frame

        property url source

        borderColor: Theme.line
        borderWidth: 1
        color: "white"
        padding: 8
        radius: Theme.radius

        Item {
            implicitHeight: 80

            Image {
                anchors.fill: parent
                fillMode: Image.PreserveAspectFit
                objectName: `img${frame.objectName}`
                source: frame.source
            }
        }
    }

    ScrollColumn {
        StackBox.expand: true
        padding: 10
        spacing: 10

        GraderDropPanel { choice: root.vm.Choice }
        AppButton {
            automationId: "btnRetrieve"
            look: Theme.secondButtonStyle
            text: "Retrieve"
            onClicked: root.vm.RefreshDropData()
        }
        FormGrid {
            StackBox.expand: true
            columns: "*,*"
            rows: "90,2*,3*"
            spacing: 10

            DropTile {
                StarGrid.columnSpan: 2
                value: root.vm.DropData.MaterialData
            }
            FruitSizeTile {
                caption: ""
                drop: root.vm.DropData
                valueSize: 70
            }
            DropTile {
                ground: "gainsboro"
                value: root.vm.DropData.PackCategory
                valueSize: 70
            }
            Picture {
                objectName: "PackStyle"
                source: Convert.toImage(root.vm.DropData.PackStyleBytes)
            }
            Picture {
                objectName: "FruitLabel"
                source: Convert.toImage(root.vm.DropData.FruitLabelBytes)
            }
        }
    }
}
