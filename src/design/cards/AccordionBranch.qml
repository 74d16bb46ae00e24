pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core

/// The rows below one row of an accordion menu, or those at its top. Each opens a branch of its own.
Column {
    id: branch

    required property AccordionDataSource dataSource
    property int parentId: -1
    /// The rows that lead here: none of them stands below itself.
    property var path: []
    readonly property var items: {
        dataSource.MenuItems.count; // a menu that is filled anew is drawn anew
        return below(parentId, path);
    }
    readonly property bool hasExpandable: parentId !== -1 || items.some(item => below(item.Id, [item.Id]).length > 0)

    function below(id: int, path: var): var {
        return dataSource.children(id).filter(item => !path.includes(item.Id) && (id === -1 || item.IsVisible));
    }

    Repeater {
        model: branch.items

        delegate: Column {
            id: entry

            required property AccordionMenuItem modelData
            property bool isExpanded: branch.dataSource.isExpanded(modelData.Id)
            readonly property var path: [...branch.path, modelData.Id]
            readonly property bool isExpandable: branch.below(modelData.Id, path).length > 0

            width: branch.width

            AccordionItemView {
                id: view

                isExpandable: entry.isExpandable
                isExpandableIconVisible: branch.hasExpandable
                isExpanded: entry.isExpanded
                item: entry.modelData
                width: parent.width
                onTapped: {
                    if (entry.isExpandable) {
                        branch.dataSource.toggle(entry.modelData.Id);
                        entry.isExpanded = branch.dataSource.isExpanded(entry.modelData.Id);
                    } else if (entry.modelData.IsEnabled)
                        branch.dataSource.tapped(entry.modelData.Id);
                }
            }
            Loader {
                active: entry.isExpanded
                objectName: view.objectName + "_children"
                visible: active // or its last height would stay
                width: parent.width - 24
                x: 24

                Component.onCompleted: setSource("AccordionBranch.qml", {
                    dataSource: branch.dataSource,
                    parentId: entry.modelData.Id,
                    path: entry.path
                })
            }
        }
    }
}
