import QtQuick
import Quorvel.Design
import Quorvel.Features.Checklist

/// One question, with its boxes for yes and no.
StarGrid {
    id: line

    required property ChecklistItem modelData

    columns: "*,56,56"
    padding: [6, 0]
    rowSpacing: 0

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
    // Leads the eye across a tablet, from the question to its boxes.
    Rectangle { StarGrid.columnSpan: 3; StarGrid.row: 1; color: Theme.line; implicitHeight: 1 }
}
