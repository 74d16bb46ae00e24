pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A task in steps. Upright, one step is shown, with the way back and on below it; lying, all steps stand side by side.
///
///     StepPages {
///         current: root.vm.CurrentStep
///         onEdited: root.vm.CurrentStep = current
///         steps: root.vm.ProgressStepsCollection
///         TabPage { … }
///         TabPage { … }
///     }
InputItem {
    id: wizard

    property alias current: wizard.value
    /// What the bar between the buttons shows; see StepBar.
    property var steps: undefined
    property bool isSideBySide: width > height
    property var canGoBack: undefined
    property var canGoOn: undefined
    /// Off for a page that decides on `next` and `previous` itself, perhaps after a question.
    property bool movesItself: true
    default property alias pages: holder.data
    readonly property int index: current ?? 0
    readonly property var shown: Array.from(holder.children).filter(item => item instanceof TabPage)

    signal next
    signal previous

    implicitWidth: 300
    implicitHeight: 300

    Item {
        id: holder

        width: parent.width
        height: parent.height - (bar.visible ? bar.height : 0)
    }

    Instantiator {
        model: wizard.shown

        delegate: QtObject {
            id: place

            required property int index
            required property TabPage modelData
            readonly property real share: wizard.isSideBySide ? holder.width / wizard.shown.length : holder.width
            readonly property list<Binding> bindings: [
                Binding {
                    target: place.modelData
                    property: "visible"
                    value: wizard.isSideBySide || place.index === wizard.index
                },
                Binding {
                    target: place.modelData
                    property: "x"
                    value: wizard.isSideBySide ? place.index * place.share : 0
                },
                Binding {
                    target: place.modelData
                    property: "width"
                    value: place.share
                },
                Binding {
                    target: place.modelData
                    property: "height"
                    value: holder.height
                }
            ]
        }
    }

    Item {
        id: bar

        anchors.bottom: parent.bottom
        width: parent.width
        height: 56
        visible: !wizard.isSideBySide

        AppButton {
            anchors.left: parent.left
            anchors.leftMargin: Theme.spacing
            anchors.verticalCenter: parent.verticalCenter
            automationId: "btnPrev"
            enabled: wizard.canGoBack ?? wizard.index > 0
            look: Theme.prevnextButtonStyle
            text: "Prev"
            width: 80
            onClicked: {
                wizard.previous();
                if (wizard.movesItself)
                    wizard.enter(Math.max(0, wizard.index - 1));
            }
        }
        StepBar {
            anchors.centerIn: parent
            steps: wizard.steps
            visible: count > 0
            width: parent.width - 200
        }
        AppButton {
            anchors.right: parent.right
            anchors.rightMargin: Theme.spacing
            anchors.verticalCenter: parent.verticalCenter
            automationId: "btnNext"
            enabled: wizard.canGoOn ?? wizard.index < wizard.shown.length - 1
            look: Theme.prevnextButtonStyle
            text: "Next"
            width: 80
            onClicked: {
                wizard.next();
                if (wizard.movesItself)
                    wizard.enter(Math.min(wizard.shown.length - 1, wizard.index + 1));
            }
        }
    }
}
