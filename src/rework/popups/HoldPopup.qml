pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// The holds on the source pallet, the destination pallet, or both. Takes:
///
///     PROPERTY(bool, CanShowHoldPopup)
///     PROPERTY(bool, CanShowSourceHoldPopup)  // with SourcePalletNumber, SourceInternalHolds, SourceBlockedHolds and
///                                             // SourceMarketHolds
///     PROPERTY(bool, CanShowDestHoldPopup)    // with the same four of Dest…
///     Q_INVOKABLE void Hold_CloseCommand();   // closes it
///
/// Without its flag a pallet is shown if the view model has its number.
ReworkPopup {
    id: popup

    component Holds: StackBox {
        id: holds

        required property string side
        readonly property var number: popup.vm?.[`${side}PalletNumber`]

        StackBox.expand: true
        spacing: 12
        visible: popup.vm?.[`CanShow${side}HoldPopup`] ?? number !== undefined

        Repeater {
            model: [["Pallet Number", "PalletNumber"], ["Internal", "InternalHolds"], ["Blocked", "BlockedHolds"],
                ["Market", "MarketHolds"]]

            StackBox {
                id: hold

                required property var modelData

                spacing: 2

                CaptionLabel {
                    look: Theme.captionBoldLabelStyle
                    text: hold.modelData[0]
                }
                CaptionLabel {
                    StackBox.minimumHeight: 22
                    text: popup.vm?.[holds.side + hold.modelData[1]]
                }
            }
        }
    }

    open: !!vm?.CanShowHoldPopup
    popupHeight: vm?.PopupHeightRequest
    title: "Pallet Hold"
    onButtonClicked: vm.Hold_CloseCommand()
    onEdited: vm.CanShowHoldPopup = open

    StackBox {
        orientation: Qt.Horizontal

        Holds { side: "Source" }
        Holds { side: "Dest" }
    }
}
