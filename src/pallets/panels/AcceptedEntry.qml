import QtQuick
import Quorvel.Design

/// Shows the number that the page works on. What is typed over it counts only when `completed` is handled and accepts
/// it; an entry that is left shows the accepted number again, if there is one.
EntryField {
    id: root

    required property string accepted
    property var draft: undefined

    text: draft ?? accepted
    onActiveFocusChanged: if (!activeFocus && accepted !== "") draft = undefined
    onCompleted: draft = undefined
    onEdited: draft = text
}
