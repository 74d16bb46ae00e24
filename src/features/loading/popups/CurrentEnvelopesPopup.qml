import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading
import Quorvel.Pallets

/// The envelopes that are open at the site.
ChooseRowPopup {
    id: popup

    required property EnvelopeChoice choice
    readonly property bool isLow: Window.height < Theme.lowHeight

    open: choice.ShowPopup
    popupWidth: isLow ? 780 : 600
    rows: choice.CurrentEnvelopesFiltered
    selectedItem: choice.SelectedCurentEnvelope
    sizer: GridColumn.Auto
    staysOpen: true
    title: "Available Envelopes"

    filters: FormGrid {
        columns: popup.isLow ? "auto,2*,auto,3*,auto,2*" : "auto,*"

        CaptionLabel { text: "Market:" }
        ComboSelect {
            automationId: "cboMarket"
            filterText: popup.choice.SelectedEnvelopeMarketFilter
            items: popup.choice.CurrentMarkets

            onTypingPaused: text => popup.choice.SelectedEnvelopeMarketFilter = text
        }
        CaptionLabel { text: "Ship:" }
        ComboSelect {
            automationId: "cboShip"
            filterText: popup.choice.SelectedEnvelopeShipFilter
            items: popup.choice.CurrentShips

            onTypingPaused: text => popup.choice.SelectedEnvelopeShipFilter = text
        }
        CaptionLabel { text: "Cont ID:" }
        ComboSelect {
            automationId: "cboContainerId"
            filterText: popup.choice.SelectedEnvelopeContainerIdFilter
            items: popup.choice.CurrentContainerIds

            onTypingPaused: text => popup.choice.SelectedEnvelopeContainerIdFilter = text
        }
    }

    onAccepted: choice.OnEnvelopePopupAcept()
    onDeclined: choice.OnEnvelopePopupDecline()
    onEdited: choice.ShowPopup = open
    onMarked: row => popup.choice.SelectedCurentEnvelope = row

    GridColumn { field: "Envelope"; header: "Envelope" }
    GridColumn { field: "OrderNumber"; header: "Order Number" }
    GridColumn { field: "ContainerId"; header: "Cont ID" }
    GridColumn { field: "Market"; header: "Market" }
    GridColumn { field: "Ship"; header: "Ship Name"; minimumWidth: 110; sizer: GridColumn.Fill }
}
