import QtQuick
import Quorvel.Design
import Quorvel.Features.Checklist

/// One question, with its boxes for yes and no.
StarGrid {
    id: line

    required property ChecklistItem modelData

    columns: "*,56,56"
    padding: [6, 0]

    CaptionLabel { text: line.modelData.Question }
    TickBox {
        StarGrid.align: Qt.AlignCenter
        StarGrid.column: 1
        automationId: `chk${line.modelData.Name}Yes`
        checked: line.modelData.IsYesTicked

        onEdited: line.modelData.tap(true)
    }
    TickBox {
        StarGrid.align: Qt.AlignCenter
        StarGrid.column: 2
        automationId: `chk${line.modelData.Name}No`
        checked: line.modelData.IsNoTicked

        onEdited: line.modelData.tap(false)
    }
}
