import QtQuick
import Quorvel.Design

/// Shows the number that the page works on. What is typed over it counts only when `completed` is handled and accepts
/// it.
EntryField {
    id: root

    required property string accepted
    property var draft: undefined

    text: draft ?? accepted
    // A scan that the page has taken leaves nothing here, and the number comes with the server's answer.
    onAcceptedChanged: if (draft === "") draft = undefined
    onCompleted: draft = undefined
    onEdited: draft = text === accepted ? undefined : text
}
