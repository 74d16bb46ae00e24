import QtQuick
import Quorvel.Design
import Quorvel.Features.Syncerrors

BasePage {
    id: root

    required property WorkPage page
    readonly property SyncErrorListViewModel vm: page.viewModel as SyncErrorListViewModel

    shownPage: page
    title: vm.Title

    JexCardListView {
        anchors.fill: parent
        anchors.leftMargin: 10
        anchors.rightMargin: 10
        viewModel: root.vm.Context
    }
}
