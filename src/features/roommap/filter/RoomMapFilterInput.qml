import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap

/// Chooses for one criterion: several of its choices, one of them, or one of its segments.
StackBox {
    id: input

    required property RoomMapFilterField field

    ComboSelect {
        automationId: visible ? input.field.AutomationId : ""
        hasTokens: isMultiple
        isEditable: false
        isMultiple: input.field.IsMultiple
        items: input.field.Choices
        value: isMultiple ? Array.from(input.field.Chosen) : input.field.Chosen[0]
        visible: !input.field.IsSegments
        onEdited: input.field.Chosen = isMultiple ? value : [value]
    }
    SegmentBar {
        StackBox.align: Qt.AlignLeft
        automationId: visible ? input.field.AutomationId : ""
        segmentWidth: 80
        selectedIndex: Math.max(0, Array.from(input.field.Choices).indexOf(input.field.Chosen[0]))
        texts: visible ? input.field.Choices : []
        visible: input.field.IsSegments
        onEdited: input.field.Chosen = [texts[selectedIndex]]
    }
}
