import QtQuick
import Quorvel.Design

BasePage {
    id: root

    readonly property var runs: [
        { Id: 1, Name: "Morning run", Crop: "Kiwifruit", Variety: "Hayward", Bins: 48 },
        { Id: 2, Name: "Afternoon run", Crop: "Kiwifruit", Variety: "Hort16A", Bins: 12 },
        { Id: 3, Name: "Night run with a name that needs two lines", Crop: "Apple", Variety: "Braeburn", Bins: 7 }
    ]

    title: "Packruns"
    footer: JexPrimaryButton { text: "Start the next run" }
    header: GridOptions {}

    ScrollColumn {
        anchors.fill: parent

        TableCardGridLayout {
            actions: [JexTableCardFlyout.Edit]
            dataSource: root.runs
            keyIdentifierFieldName: "Id"
            titleFieldName: "Name"
        }
        JexFlexList {
            allowAddNew: true
            displayAsSingleRow: true
            flexColumnMinWidth: 90
            listItemsSource: ["Size 18", "Size 22", "Size 25", "Size 27", "Size 30"]

            JexLabel {
                property var row

                height: 48
                horizontalAlignment: Text.AlignHCenter
                text: row
            }
        }
    }
}
