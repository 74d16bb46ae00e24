import QtQuick
import Quorvel.Design

JexListPageBase {
    id: root

    required property WorkPage page

    emptyListImageSource: "individual.png"
    emptyListTitle: "Test list"
    shownPage: page
    title: "Test page"
    viewModel: page.viewModel as JexListViewModel

    JexTableCardListView {
        anchors.fill: parent
        keyIdentifierFieldName: "Id"
        viewModel: root.viewModel

        columnTemplate: [
            { Name: "Name" },
            { Name: "Crop" },
            { Name: "Variety" },
            { Name: "Attribute1", Caption: "Caption 1" },
            { Name: "Attribute2", Caption: "Caption 2" },
            { Name: "Attribute3", Caption: "Caption 3" },
            { Name: "Test" },
            { Name: "Quantity" }
        ]
    }
}
