import QtQuick
import Quorvel.Design

/// The two ways out of a step.
ActionBar {
    id: bar

    property alias clearId: clear.automationId
    property alias clearText: clear.text
    property alias canFinish: done.enabled
    property alias doneId: done.automationId
    property alias doneText: done.text

    signal cleared
    signal finished

    AppButton {
        id: clear

        look: Theme.secondaryButtonStyle
        text: "Clear"
        onClicked: bar.cleared()
    }
    AppButton {
        id: done

        look: Theme.primaryButtonStyle
        text: "Save"
        onClicked: bar.finished()
    }
}
