import QtQuick
import Quorvel.Design

Rectangle {
    id: root

    readonly property var pictures: ["scan", "truck", "kiwi", "apple", "orchard"].map(name => ({
        ImageSource: IconResourceDictionary.picture(name)
    }))

    color: Theme.page

    Flow {
        anchors.fill: parent
        anchors.margins: 10
        spacing: 20

        Column {
            spacing: 16
            width: 460

            JexSegmentedControl {
                itemsSource: ["Day", "Night"]
                selectedIndex: 1
                width: parent.width
            }
            GridOptions {}
            JexGalleryView {
                listItemsSource: root.pictures
                width: parent.width
            }
            EmptyListDisplay {
                entityName: "Packruns"
                height: 260
                imageSource: "icon_pack_48px_colour"
                width: parent.width
            }
        }
        Column {
            spacing: 16
            width: 460

            JexImageCarousel {
                carouselItemSource: root.pictures
                height: 240
                selectedPosition: 2
                width: parent.width
            }
            InputGroup {
                width: parent.width

                JexInputText {
                    labelText: "Grower"
                }
                JexInputText {
                    helperText: "As it stands on the docket"
                    labelText: "Docket"
                }
            }
            CentredLayout {
                width: parent.width

                JexFramedCellLabel {
                    boxBackColour: "#ffff00"
                    headerText: "In the middle"
                }
            }
            ElevatedDock {
                width: parent.width

                JexRoundedButton {
                    text: "Save"
                }
            }
        }
    }
}
