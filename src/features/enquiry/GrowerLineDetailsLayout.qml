pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Enquiry

WorkScreen {
    id: root

    readonly property GrowerLineDetailsViewModel vm: page.viewModel as GrowerLineDetailsViewModel

    ScrollColumn {
        StackBox.expand: true
        objectName: "lstDetail"
        padding: 10
        spacing: 0

        Repeater {
            model: !root.vm.Line ? [] : [
                ["Grower", "Grower"], ["Packrun", "Packrun"], ["MAT Area", "MaturityArea"], ["Dry Matter", "DryMatter"],
                ["Protocol", "Protocol"], ["Store Char", "StoringCharacteristic"], ["Mat. Ind.", "MaturityIndicator"],
                ["CC Status", "ConditionCheckStatus"], ["OK Until ISO", "OKUntilIso"], ["Pack ISO", "PackIso"],
                ["In Store", "InstoreFruit"], ["Fruit", "Fruit"]
            ]

            StarGrid {
                id: detail

                required property var modelData

                columns: "150,*"
                rows: "40"

                CaptionLabel { text: detail.modelData[0] }
                CaptionLabel {
                    StarGrid.column: 1
                    automationId: "lbl" + detail.modelData[1]
                    bold: true
                    text: root.vm.Line[detail.modelData[1]]
                }
            }
        }
    }
}
