import QtQuick
import Quorvel.Design
import Quorvel.Features.Containers
import Quorvel.Pallets

/// The containers of the pallet's order that still need its material.
ChooseRowPopup {
    id: popup

    required property AssignPalletsToContainerViewModel vm

    acceptId: "btnClosePopup"
    acceptText: "SELECT"
    canDecline: false
    hasCloseButton: true
    open: vm.CanShowValidContainerPopup
    popupHeight: 500
    popupWidth: 800
    rows: vm.EnvelopeCollection
    selectedItem: vm.SelectedValidContainerEnvelope
    title: "Valid Container Envelopes"
    onAccepted: vm.OnValidContainer_CloseClicked()
    onEdited: vm.CanShowValidContainerPopup = open
    onMarked: row => popup.vm.SelectedValidContainerEnvelope = row

    GridColumn { field: "ContainerId"; header: "Container ID"; minimumWidth: 102 }
    GridColumn { field: "EnvelopeNumber"; header: "Envelope Number"; minimumWidth: 138 }
    GridColumn { field: "RequestedQty"; header: "Requested Qty"; minimumWidth: 118 }
    GridColumn { field: "PalletQty"; header: "Pallet Qty" }
}
