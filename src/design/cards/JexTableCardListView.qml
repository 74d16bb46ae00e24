import QtQuick
import Quorvel.Design

/// The records of a list page as table cards that scroll.
ScrollColumn {
    id: view

    property JexListViewModel viewModel: null
    property alias titleFieldName: grid.titleFieldName
    property alias keyIdentifierFieldName: grid.keyIdentifierFieldName
    property alias columnTemplate: grid.columnTemplate
    property alias actions: grid.actions

    signal cardClicked(key: var)
    signal actionClicked(action: int, key: var)

    TableCardGridLayout {
        id: grid

        columns: Platform.isPhone || Theme.isCramped ? 1 : 2
        dataSource: view.viewModel?.TableCards
        onActionClicked: (action, key) => view.actionClicked(action, key)
        onCardClicked: key => {
            view.viewModel?.editItem(key);
            view.cardClicked(key);
        }
    }
}
