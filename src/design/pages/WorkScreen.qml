pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// The frame of a WorkPage: the title bar with the page's menu, and below it, stacked, what is placed in it.
///
///     WorkScreen {
///         id: root
///         readonly property StockCountViewModel vm: page.viewModel as StockCountViewModel
///         choices: HintFrame { … }
///         ScrollColumn { StackBox.expand: true }
///     }
StackBox {
    id: screen

    required property WorkPage page
    /// The view model's Title, unless it is given.
    property alias title: bar.title
    /// What holds for the whole page, such as the coolstore: stands in the title bar.
    property alias choices: bar.choices
    /// Icons in the title bar, before the menu.
    property alias actions: actionRow.data
    /// Items of the menu that do something on this page: [{ Description: "Clear", action: () => root.vm.Clear() }].
    property var commands: []

    /// The scanner's icon was tapped, whichever scanner it is. The camera opens by itself.
    signal scannerTapped

    /// Takes the focus from whichever entry has it, so that scans go to the view model again.
    function takeFocus() {
        sink.take();
    }

    color: Theme.page
    spacing: 0

    FocusSink {
        id: sink
    }
    SecondTapGuard { shows: screen.page.viewModel.IsRunningAlone } // or a fast server would book twice
    PageTitleBar {
        id: bar

        busy: screen.page.viewModel.IsBusy
        page: screen.page
        title: screen.page.viewModel.Title
        onScannerTapped: screen.scannerTapped()

        actions: [
            StackBox {
                id: actionRow

                orientation: Qt.Horizontal
                spacing: 10
                visible: children.length > 0
            },
            IconButton {
                activeFocusOnTab: true
                automationId: "btnMenu"
                color: Theme.primaryTextColor
                iconSource: "menu"
                visible: screen.page.toolbar.length + screen.commands.length > 0
                onClicked: (menu.createObject(screen) as OptionsFlyout).open()
                Keys.onSpacePressed: click()

                FocusRing {
                    anchors.leftMargin: -6
                    anchors.rightMargin: -6
                    border.color: Theme.primaryTextColor
                }
            }
        ]
    }
    Component {
        id: menu

        OptionsFlyout {
            options: [...screen.page.toolbar, ...screen.commands]
            onClosed: destroy()
            onOptionChosen: option => {
                const command = screen.commands.find(command => command.Description === option.Description);
                if (command)
                    command.action();
                else
                    screen.page.OnToolbarItem(option.Description);
            }
        }
    }
}
