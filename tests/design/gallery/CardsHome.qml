import QtQuick
import Quorvel.Design

Rectangle {
    id: root

    readonly property var tiles: [
        { CardId: 1, Title: "Pallet Enquiry", ImageSourcePath: "PalletEnquiry.png", IsFavourite: true, IsEnabled: true },
        { CardId: 2, Title: "Locations", ImageSourcePath: "location.png", IsFavourite: false, IsEnabled: true },
        { CardId: 3, Title: "Condition Check", ImageSourcePath: "ConditionCheck.png", IsFavourite: false, IsEnabled: true },
        { CardId: 4, Title: "Packaging Material Enquiry", ImageSourcePath: "icon_packaging_material_enquiry.png", IsFavourite: false, IsEnabled: true },
        { CardId: 5, Title: "Room Map", ImageSourcePath: "roommap.png", IsFavourite: true, IsEnabled: true },
        { CardId: 6, Title: "Rolling Repack", ImageSourcePath: "rolling_repack.png", IsFavourite: false, IsEnabled: false },
        { CardId: 7, Title: "Pallet Transfer In", ImageSourcePath: "pallettransferin.png", IsFavourite: false, IsEnabled: true }
    ]

    color: Theme.page

    NavigationCardGridLayout {
        width: parent.width
        gridDataSource: root.tiles
    }
}
