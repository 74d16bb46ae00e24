import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading
import Quorvel.Pallets

/// The envelopes that are open at the site.
ChooseRowPopup {
    id: popup

    required property EnvelopeChoice choice

    open: choice.ShowPopup
    rows: choice.CurrentEnvelopesFiltered
    selectedItem: choice.SelectedCurentEnvelope
    sizer: GridColumn.Auto
    staysOpen: true
    title: "Available Envelopes"

    filters: StarGrid {
        columns: "auto,*"

        CaptionLabel { text: "Market:" }
        ComboSelect {
            StarGrid.column: 1
            automationId: "cboMarket"
            filterText: popup.choice.SelectedEnvelopeMarketFilter
            items: popup.choice.CurrentMarkets

            onTypingPaused: text => popup.choice.SelectedEnvelopeMarketFilter = text
        }
        CaptionLabel { StarGrid.row: 1; text: "Ship:" }
        ComboSelect {
            StarGrid.column: 1
            StarGrid.row: 1
            automationId: "cboShip"
            filterText: popup.choice.SelectedEnvelopeShipFilter
            items: popup.choice.CurrentShips

            onTypingPaused: text => popup.choice.SelectedEnvelopeShipFilter = text
        }
        CaptionLabel { StarGrid.row: 2; text: "Cont ID:" }
        ComboSelect {
            StarGrid.column: 1
            StarGrid.row: 2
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
