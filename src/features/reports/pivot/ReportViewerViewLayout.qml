import QtQuick
import Quorvel.Design
import Quorvel.Features.Reports

StackBox {
    id: root

    required property WorkPage page
    readonly property PivotReportViewModel vm: page.viewModel as PivotReportViewModel

    color: Theme.page
    spacing: 0

    PageTitleBar {
        hasStatus: false
        page: root.page
        title: root.vm.Title
    }
    StackBox {
        StackBox.expand: true
        padding: [20, 20]
        spacing: Theme.padding

        CaptionLabel {
            horizontalAlignment: Text.AlignHCenter
            text: root.vm.SubTitle
        }
        PivotGridView {
            id: table

            StackBox.expand: true
            fillsWidth: true
            itemsSource: root.vm.PivotData
            objectName: "DataGrid"
            rowItemSource: root.vm.PivotRowFields
        }
    }
}
