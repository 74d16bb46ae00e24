import QtQuick

/// Holds the focus of a page while nobody types, so that neither an entry nor a button takes what the scanner sends. Place
/// it first in a page; `take()` brings the focus back from wherever it is.
Item {
    function take() {
        forceActiveFocus();
    }

    Component.onCompleted: focus = true
}
