import QtQuick
import Quorvel.Design

/// What a card list shows while it holds nothing.
Item {
    id: view

    required property ListViewModel viewModel

    implicitHeight: column.height
    implicitWidth: 300

    Column {
        id: column

        anchors.centerIn: parent
        spacing: 12
        width: Math.min(400, parent.width - 20)

        JexIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            iconSource: view.viewModel.DefaultEmptyListImageSource
            size: 64
        }
        JexLabel {
            fontSize: Theme.mediumSize
            horizontalAlignment: Text.AlignHCenter
            text: view.viewModel.DefaultEmptyListMessage
            width: parent.width
        }
        JexButton {
            anchors.horizontalCenter: parent.horizontalCenter
            buttonType: ControlType.JexButtonType.Tertiary
            text: view.viewModel.AddButtonText
            visible: view.viewModel.ShowAddButton
            width: 140
            onClicked: view.viewModel.addButtonTapped()
        }
    }
}
