import QtQuick
import Quorvel.Design

/// Shows the number that the page works on. What is typed over it counts only when `completed` is handled and accepts
/// it.
EntryField {
    id: root

    required property string accepted
    property var draft: undefined

    text: draft ?? accepted
    onCompleted: draft = undefined
    onEdited: draft = text === accepted ? undefined : text
}
