import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Printonline

/// Site, grader and drop: one under the other, or in one line where there is room.
StarGrid {
    id: panel

    required property GraderDropChoice choice
    property bool hasDrop: true
    readonly property bool isWide: width >= 760

    /// By the operator, not because the grader has changed.
    signal dropChosen

    columns: !isWide ? "auto,*" : hasDrop ? "auto,4*,auto,5*,auto,3*" : "auto,*,auto,*"
    columnSpacing: 10

    CaptionLabel { text: AppResources.LSite }
    ComboSelect {
        StarGrid.column: 1
        automationId: "cmbSite"
        displayMember: "Description"
        enabled: panel.choice.CanChangeGrader
        items: panel.choice.Sites
        selectedItem: panel.choice.SelectedSite
        onEdited: panel.choice.SelectedSite = selectedItem
    }
    CaptionLabel {
        StarGrid.column: panel.isWide ? 2 : 0
        StarGrid.row: panel.isWide ? 0 : 1
        text: AppResources.Grader
    }
    ComboSelect {
        StarGrid.column: panel.isWide ? 3 : 1
        StarGrid.row: panel.isWide ? 0 : 1
        automationId: "cmbGrader"
        displayMember: "Description"
        enabled: panel.choice.CanChangeGrader
        items: panel.choice.Graders
        selectedItem: panel.choice.SelectedGrader
        onEdited: panel.choice.SelectedGrader = selectedItem
    }
    CaptionLabel {
        StarGrid.column: panel.isWide ? 4 : 0
        StarGrid.row: panel.isWide ? 0 : 2
        text: AppResources.Drop
        visible: panel.hasDrop
    }
    ComboSelect {
        StarGrid.column: panel.isWide ? 5 : 1
        StarGrid.row: panel.isWide ? 0 : 2
        automationId: "cmbDrop"
        displayMember: "Description"
        enabled: panel.choice.CanChangeDrop
        items: panel.choice.GraderDrops
        selectedItem: panel.choice.SelectedGraderDrop
        visible: panel.hasDrop
        watermark: "Select Drop"
        onEdited: {
            panel.choice.SelectedGraderDrop = selectedItem;
            panel.dropChosen();
        }
    }
}
