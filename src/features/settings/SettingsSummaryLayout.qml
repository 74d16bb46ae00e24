import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings

JexContentView {
    id: root

    required property SettingsSummary page
    readonly property SettingsViewModel vm: page.viewModel
    readonly property size display: Qt.size(Window.width, Window.height)

    padding: [16, 0]
    onDisplayChanged: if (display.width > 0) vm.HandleSizeAllocated(display.width, display.height)

    AccordionContentView {
        StackBox.expand: true
        dataSource: root.vm.DataSource
        isSmallScreen: root.vm.HideContentOnSide
        presentedContent: root.vm.HideContentOnSide ? null : root.vm.SelectedView
        title: root.vm.HideContentOnSide ? "Settings" : root.vm.Title
    }
}
