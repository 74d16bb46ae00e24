import QtQuick
import Quorvel.Design
import Quorvel.Features.Home

/// What the operator has marked with a star.
Item {
    id: root

    required property MainPageNavigatorViewModel vm

    implicitHeight: 400
    implicitWidth: 400

    HomeHeader {
        id: header

        vm: root.vm
        width: parent.width
        y: 10

        JexPillItemSelect {
            flyoutDataSource: root.vm.Platform.FacilityLookupCollection
            selectedValue: root.vm.Platform.SelectedFacility
            visible: root.vm.IsVisibleQualityPills
            onEdited: root.vm.Platform.SelectedFacility = selectedValue
            onItemChosen: root.vm.OnFacilitySelection_Changed()
        }
        JexPillItemSelect {
            flyoutDataSource: root.vm.Platform.SeasonLookupCollection
            selectedValue: root.vm.Platform.SelectedSeason
            visible: root.vm.IsVisibleQualityPills
            onEdited: root.vm.Platform.SelectedSeason = selectedValue
            onItemChosen: root.vm.OnSeasonSelection_Changed()
        }
    }
    ScrollColumn {
        anchors.bottom: parent.bottom
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.top: header.bottom
        visible: !root.vm.IsVisibleEmptyLayout

        NavigationCardGridLayout {
            gridDataSource: root.vm.FavouriteCards
            objectName: "controlGrid"
            onFavoriteClicked: model => root.vm.OnNavCard_FavouriteClicked(model)
            onNavCardClicked: model => root.vm.OnNavCard_Clicked(model)
        }
    }
    Column {
        anchors.centerIn: parent
        spacing: 20
        visible: root.vm.IsVisibleEmptyLayout
        width: Math.min(300, parent.width - 40)

        JexIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            iconSource: "star_96_solid_yellow.png"
            size: 96
        }
        JexLabel {
            fontSize: 36
            horizontalAlignment: Text.AlignHCenter
            objectName: "lblNoFavourites"
            text: "No Favourites. Selected ones will display here."
            width: parent.width
        }
    }
}
