import QtQuick
import Quorvel.Design
import Quorvel.Features.Partner

/// Room, row and position in one line.
StarGrid {
    id: fields

    required property ReceiptTransferViewModel vm
    readonly property StorePlace place: vm.Place
    /// The button that checks what stands here by itself. Its label is an "S".
    property Item submits: null

    /// The operator took the room that shows this text from the list.
    signal roomChosen(text: string)

    columns: "auto,5*,auto,2*,auto,2*"

    CaptionLabel { text: "Room" }
    ComboSelect {
        StarGrid.column: 1
        automationId: "cboRoom"
        displayMember: "Code"
        items: fields.place.Rooms
        selectedItem: fields.place.SelectedRoom
        watermark: "Select Room"
        onEdited: {
            fields.place.OnRoom_Selected(selectedItem);
            fields.roomChosen(selectedItem?.Code ?? "");
        }
    }
    CaptionLabel { StarGrid.column: 2; text: "Row" }
    PartnerEntry {
        StarGrid.column: 3
        automationId: "txtRow"
        letterLabel: fields.submits ? "S" : ""
        submits: fields.submits
        text: fields.place.Row
        onCompleted: text => fields.vm.OnRow_Completed(text)
        onEdited: fields.place.Row = text
    }
    CaptionLabel { StarGrid.column: 4; text: "Position" }
    PartnerEntry {
        StarGrid.column: 5
        automationId: "txtPosition"
        letterLabel: fields.submits ? "S" : ""
        submits: fields.submits
        text: fields.place.Position
        onCompleted: text => fields.vm.OnPosition_Completed(text)
        onEdited: fields.place.Position = text
    }
}
