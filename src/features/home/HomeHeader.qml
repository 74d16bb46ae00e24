import QtQuick
import Quorvel.Design
import Quorvel.Features.Home

/// The title over the tiles, and beside it, or below it where the display stands upright, the pills.
Item {
    id: header

    required property MainPageNavigatorViewModel vm
    default property alias pills: strip.viewListContent
    readonly property bool isRow: !Platform.isPhone && Window.width > Window.height

    implicitHeight: isRow || !strip.visible ? title.height : title.height + strip.height + 6

    Row {
        id: title

        height: 50

        IconButton {
            anchors.verticalCenter: parent.verticalCenter
            iconSource: Theme.dark ? "backarrow_white.png" : "arrow_left_grey.png"
            objectName: "btnBack"
            visible: header.vm.IsVisibleBackButton
            width: visible ? 50 : 0
            onClicked: header.vm.OnBackButton_Clicked()
        }
        JexLabel {
            anchors.verticalCenter: parent.verticalCenter
            bold: true
            fontSize: 26
            objectName: "lblTitle"
            sidePadding: 10
            text: header.vm.Title
        }
    }
    JexPillContainer {
        id: strip

        height: implicitHeight
        visible: header.vm.IsVisibleHeader
        width: Math.min(implicitWidth, header.width - 20 - (header.isRow ? title.width : 0))
        x: header.isRow ? header.width - width - 10 : 10
        y: header.isRow ? (title.height - height) / 2 : title.height

        RoundBox {
            color: "#f2f1f7"
            objectName: "chipSyncErrors"
            padding: [12, 0]
            radius: 20
            visible: header.vm.SyncErrorCount > 0 && header.vm.IsVisiblePills

            StackBox {
                orientation: Qt.Horizontal

                JexIcon {
                    iconSource: "Assets/invalid_colour.png"
                    size: 16
                }
                JexLabel {
                    StackBox.preferredHeight: 40
                    foreColor: "#808080"
                    text: header.vm.SyncErrorMessage
                }
            }
            TapHandler {
                onTapped: header.vm.ShowErroredAssessmentsCommand()
            }
        }
        JexPillItemSelect {
            automationId: "ddlModule"
            flyoutDataSource: header.vm.Platform.ModuleCollection
            selectedValue: header.vm.Platform.SelectedModule
            visible: header.vm.IsVisiblePills
            onEdited: header.vm.Platform.SelectedModule = selectedValue
            onItemChosen: header.vm.OnModuleSelection_Changed()
        }
    }
}
