import QtQuick
import Quorvel.Core

/// A menu whose rows open others or lead somewhere: `dataSource.tapped(id)` tells where.
Item {
    id: accordion

    property AccordionDataSource dataSource: null

    function show(): void {
        if (dataSource)
            rows.setSource("AccordionBranch.qml", { dataSource: dataSource });
        else
            rows.source = "";
    }

    implicitHeight: rows.height
    implicitWidth: 300
    objectName: "accordion_menu"
    Component.onCompleted: show()
    onDataSourceChanged: show()

    Loader {
        id: rows

        width: parent.width
    }
}
