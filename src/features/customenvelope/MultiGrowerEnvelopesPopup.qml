import QtQuick
import Quorvel.Design
import Quorvel.Features.Customenvelope
import Quorvel.Pallets

/// The custom envelopes that are open at the coolstore.
ChooseRowPopup {
    id: popup

    required property MultiGrowerLoadoutViewModel vm

    busy: vm.IsBusy
    open: vm.ShowEnvelopePopup
    popupHeight: 450
    popupWidth: 500
    rows: vm.CurrentEnvelopes
    selectedItem: vm.SelectedEnvelope
    staysOpen: true
    title: "Available Envelopes"
    onAccepted: vm.OnEnvelopePopupAccept()
    onDeclined: vm.OnEnvelopePopupDecline()
    onEdited: vm.ShowEnvelopePopup = open
    onMarked: row => popup.vm.SelectedEnvelope = row

    GridColumn { field: "EnvelopeNumber"; header: "Envelope" }
    GridColumn { field: "AllocatedPalletCount"; header: "Pallets" }
}
