import QtQuick
import Quorvel.Design

/// The number of a pack or its sequence. Several are typed in a row.
EntryField {
    // Or a keyboard on the screen closes, and the next digit presses what lies beneath. Not each tells that it is up.
    keepsFocus: InputMethod.visible || !Platform.isDesktop
    longestScan: 4 // or a misread label would be taken for a sequence
    numericKeyboard: true
}
