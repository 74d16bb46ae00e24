pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design
import Quorvel.Features.Reports

StackBox {
    id: root

    required property WorkPage page
    readonly property PdfViewerViewModel vm: page.viewModel as PdfViewerViewModel

    color: Theme.page
    spacing: 0

    PageTitleBar {
        busy: root.vm.IsBusy
        hasStatus: false
        page: root.page
        title: root.vm.Title
    }
    Rectangle {
        StackBox.expand: true
        clip: true
        color: Theme.restingSectionHeader

        CaptionLabel {
            anchors.fill: parent
            automationId: "lblFailure"
            fontSize: Theme.smallSize
            horizontalAlignment: Text.AlignHCenter
            sidePadding: 2 * Theme.padding
            text: root.vm.Failure
            visible: text !== ""
        }
        ZoomView {
            id: view

            /// Where each page begins, and last where they end, in widths of a page.
            readonly property var tops: {
                const tops = [0];
                for (const shape of root.vm.PageShapes)
                    tops.push(tops[tops.length - 1] + shape + 0.01);
                return tops;
            }

            anchors.fill: parent
            anchors.margins: Theme.spacing
            maximumZoom: 4
            objectName: "PdfWebView"
            plainHeight: tops[tops.length - 1] * width
            visible: tops.length > 1
            wheelModifiers: Qt.ControlModifier

            T.ScrollBar.vertical: AppScrollBar {}

            Repeater {
                model: root.vm.PageShapes

                delegate: Rectangle {
                    id: paper

                    required property int index
                    required property real modelData

                    height: width * modelData
                    width: view.contentWidth
                    y: width * (view.tops[index] ?? 0)

                    PdfSheet {
                        anchors.fill: parent
                        document: root.vm
                        isNear: paper.y < view.contentY + 2 * view.height
                            && paper.y + paper.height > view.contentY - view.height
                        pageIndex: paper.index
                    }
                }
            }
        }
    }
}
