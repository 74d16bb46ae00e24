import QtQuick
import Quorvel.Design

/// The number of a pack or its sequence. Several are typed in a row.
EntryField {
    // Or the on-screen keyboard closes, and the next digit presses what lies beneath. Some don't tell that they are up.
    keepsFocus: InputMethod.visible || !Platform.isDesktop
    longestScan: 4 // or a misread label would be taken for a sequence
    numericKeyboard: true
}
