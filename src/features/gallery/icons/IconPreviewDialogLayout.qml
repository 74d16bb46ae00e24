import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DialogCard {
    id: root

    required property IconPreviewDialog page
    readonly property var icon: IconResourceDictionary.GetIconSource(page.IconKey)

    dialog: page
    hasButtons: false

    StarGrid {
        columns: "*,*"
        spacing: 16

        JexIcon { automationId: "icon_1_5x"; iconSource: root.icon; size: 72 }
        JexIcon { StarGrid.column: 1; automationId: "icon_1x"; iconSource: root.icon }
        JexIcon { StarGrid.row: 1; automationId: "icon_0_8x"; iconSource: root.icon; size: 32 }
        JexIcon { StarGrid.column: 1; StarGrid.row: 1; automationId: "icon_0_5x"; iconSource: root.icon; size: 16 }
    }
}
