import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DialogCard {
    id: root

    required property IconPreviewDialog page
    readonly property var icon: IconResourceDictionary.GetIconSource(page.IconKey)

    dialog: page
    hasButtons: false

    FormGrid {
        color: root.page.IconKey.endsWith("_white") ? Theme.accent : "transparent"
        columns: "*,*"
        spacing: 16

        JexIcon { automationId: "icon_1_5x"; iconSource: root.icon; size: 72 }
        JexIcon { automationId: "icon_1x"; iconSource: root.icon; size: 48 }
        JexIcon { automationId: "icon_0_8x"; iconSource: root.icon; size: 32 }
        JexIcon { automationId: "icon_0_5x"; iconSource: root.icon; size: 16 }
    }
}
