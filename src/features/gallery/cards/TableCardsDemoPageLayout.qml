import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property JexListViewModel vm: page.viewModel as JexListViewModel
    property alias actions: cards.actions
    readonly property var actionNames: ({
        [JexTableCardFlyout.SendEmail]: "Send Email",
        [JexTableCardFlyout.Print]: "Print",
        [JexTableCardFlyout.Delete]: "Delete"
    })

    function tell(what: string, key: var): void {
        DemoFeedback.ShowLoading((key ?? null) === null ? `${what} clicked` : `${what} clicked for key '${key}'`, 2500);
    }

    color: Theme.dark ? Theme.page : Theme.jex_colour_white_head
    title: "Table Cards"

    TableCardGridLayout {
        id: cards

        actions: [JexTableCardFlyout.SendEmail, JexTableCardFlyout.Print, JexTableCardFlyout.Delete]
        dataSource: root.vm.TableCards
        keyIdentifierFieldName: "Id"
        titleFieldName: "Name"
        onActionClicked: (action, key) => root.tell(root.actionNames[action], key)
        onCardClicked: key => root.tell("Card", key)
    }
}
