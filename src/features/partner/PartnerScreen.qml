import QtQuick
import Quorvel.Design
import Quorvel.Features.Partner

/// A page with two jobs, of which the operator chooses one. A tablet shows them side by side, a handheld only the one
/// that is chosen.
WorkScreen {
    id: screen

    readonly property ReceiptTransferViewModel vm: page.viewModel as ReceiptTransferViewModel
    required property string optionsTitle
    /// The names of the two jobs.
    required property var options
    required property bool isFirstChosen
    property alias first: firstColumn.content
    property alias second: secondColumn.content
    /// On a handheld on its side the chosen job has the whole width, and puts its list beside its fields.
    readonly property bool isLying: Window.height < Theme.lowHeight && width >= 760
    readonly property bool isWide: width >= 760 && !isLying

    signal firstChosen
    signal secondChosen

    StarGrid {
        StackBox.expand: true
        columnSpacing: screen.isWide ? 4 : 0
        columns: screen.isWide ? "*,*" : "*"
        padding: 4
        rowSpacing: 4
        rows: "auto,*"

        SectionPanel {
            bodyPadding: [10, 0]
            title: screen.optionsTitle

            OptionGroup {
                automationId: "rdoOptions"
                fontSize: Theme.subtitleSize
                items: screen.options
                selectedItem: screen.options[screen.isFirstChosen ? 0 : 1]
                onEdited: selectedItem === screen.options[0] ? screen.firstChosen() : screen.secondChosen()
            }
        }
        ScrollColumn {
            id: firstColumn

            StarGrid.row: 1
            spacing: 4
            visible: screen.isWide || screen.isFirstChosen
        }
        ScrollColumn {
            id: secondColumn

            StarGrid.column: screen.isWide ? 1 : 0
            StarGrid.row: screen.isWide ? 0 : 1
            StarGrid.rowSpan: screen.isWide ? 2 : 1
            spacing: 4
            visible: screen.isWide || !screen.isFirstChosen
        }
    }
}
