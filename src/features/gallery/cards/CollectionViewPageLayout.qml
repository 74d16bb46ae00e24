pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property CollectionViewViewModel vm: page.viewModel as CollectionViewViewModel

    columnWidth: 480
    title: "Collection View"

    CaptionLabel { text: "testing" }
    JexFlexList {
        StackBox.preferredHeight: 330
        flexColumnMinWidth: width
        groupItemsField: "Details"
        groupKeyField: "Header"
        isGroupingEnabled: true
        listItemsSource: root.vm.FindingsCollection
        objectName: "lstFindings"

        CaptionLabel {
            property var row

            height: 24
            sidePadding: 16
            text: row?.Value
        }
    }
    CaptionLabel { text: "testing" }
    Repeater {
        model: root.vm.FindingsCollection

        SectionPanel {
            id: group

            required property var modelData

            automationId: "exp" + modelData.Header
            collapse: SectionPanel.Free
            expanded: false
            extras: Item { implicitHeight: 42 } // a header of 50
            title: modelData.Header

            OnDemand {
                when: group.expanded

                StackBox {
                    Repeater {
                        model: group.modelData.Details

                        JexInputSpinner {
                            required property var modelData

                            inputValue: modelData.Value
                            isLabelVisible: false
                        }
                    }
                }
            }
        }
    }
}
