import QtQuick
import Quorvel.Design

/// A popup that shows what a page's view model holds, by the names that the popup knows. What stands in it is made anew
/// each time it opens. Besides its own names it takes IsBusy, PopupViewMinWidth and PopupViewMinHeight.
///
///     ShowPalletLinesInfo {
///         vm: root.vm
///         open: root.vm.IsPalletLinesInfoOpen
///         onEdited: root.vm.IsPalletLinesInfoOpen = open
///     }
PopupFrame {
    id: popup

    property var vm: undefined
    default property Component body
    /// What was made of the body, while it is open.
    property var shown: null
    readonly property bool isShown: isComplete && !!open

    busy: vm?.IsBusy
    popupHeight: vm?.PopupViewMinHeight
    popupWidth: vm?.PopupViewMinWidth
    staysOpen: true
    onIsShownChanged: {
        shown?.destroy();
        shown = isShown ? body.createObject(place) : null;
    }

    RoundBox {
        id: place

        StackBox.expand: true
    }
}
