import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoPage {
    id: root

    readonly property DesignDisplayViewModel vm: page.viewModel as DesignDisplayViewModel

    FloatingActionButtonTemplate {
        anchors.fill: parent
        isActive: true
        onButtonClicked: DemoFeedback.ShowLoading("JexFloatingActionButton clicked.")

        ScrollColumn {
            anchors.horizontalCenter: parent.horizontalCenter
            height: parent.height
            padding: [0, 0, 12, 80]
            spacing: 8
            width: Math.min(parent.width, 480)

            JexLabel {
                automationId: "lblThemeMode"
                fontSize: Theme.largeSize
                horizontalAlignment: Text.AlignHCenter
                text: Theme.dark ? "Dark Mode" : "Light Mode"
            }
            ButtonShowcase {}
            InputShowcase { vm: root.vm }
        }
    }
}
