import QtQuick
import Quorvel.Design

/// A page with a list of records and a button for a new one; while there are none, it asks for the first. What stands in
/// it is the list:
///
///     JexListPageBase {
///         emptyListTitle: "Packruns"
///         shownPage: page
///         viewModel: page.viewModel
///
///         JexTableCardListView { anchors.fill: parent; viewModel: root.viewModel }
///     }
BasePage {
    id: frame

    property JexListViewModel viewModel: null
    property alias emptyListTitle: emptyList.entityName
    property alias emptyListImageSource: emptyList.imageSource
    /// Beside the title, as long as there is a list.
    property alias basePageTitle: titleContent.data
    default property alias basePageListContent: listContent.data

    color: Theme.dark ? Theme.page : Theme.jex_colour_white_head
    header: Row {
        id: titleContent

        spacing: Theme.spacing
        visible: listContent.visible
    }

    FloatingActionButtonTemplate {
        actionButtonPlace: Qt.point(0.95, 0.95)
        anchors.fill: parent
        isActive: frame.viewModel?.ActionButtonActive ?? false
        onButtonClicked: frame.viewModel.addNew()

        EmptyListDisplay {
            id: emptyList

            anchors.fill: parent
            visible: frame.viewModel?.ShowEmptyListDisplay ?? false
            onAddButtonClicked: frame.viewModel.addNew()
        }
        Item {
            id: listContent

            anchors.fill: parent
            visible: frame.viewModel?.ShowListDisplay ?? false
        }
    }
}
