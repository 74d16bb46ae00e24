import QtQuick
import Quorvel.Design

/// One of several results, which takes its colour when it is the chosen one.
AppButton {
    required property bool isChosen
    property color chosenColor: "lightgreen"

    StackBox.minimumHeight: 75
    backColor: isChosen ? chosenColor : "whitesmoke"
    look: Theme.secondButtonStyle
    textColor: enabled ? "black" : undefined
}
