pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Testpages

WorkScreen {
    id: root

    readonly property TestImageViewModel vm: page.viewModel as TestImageViewModel

    title: "TestImage"

    StackBox {
        StackBox.expand: true
        padding: 10

        CaptionLabel { text: "text" }
        CaptionLabel { text: "Phone No:" }
        EntryField { automationId: "txtPhoneNo"; text: root.vm.PhoneNo; onEdited: root.vm.PhoneNo = text }
        AppButton { automationId: "btnCall"; text: "Call"; onClicked: root.vm.Call() }
    }
    StackBox {
        orientation: Qt.Horizontal
        padding: 10

        Repeater {
            model: ["people.svg", "grower.svg", "driver.svg"]

            Rectangle {
                id: frame

                required property int index
                required property string modelData

                border.color: "red"
                color: "transparent"
                implicitHeight: 100
                implicitWidth: 100
                objectName: "img" + (index + 1)

                Image {
                    id: picture

                    anchors.centerIn: parent
                    source: Qt.resolvedUrl("pictures/" + frame.modelData)
                    sourceSize.height: 90
                    sourceSize.width: 90
                }
                TapHandler {
                    onTapped: root.vm.DisplayImage(picture.source)
                }
            }
        }
    }
}
