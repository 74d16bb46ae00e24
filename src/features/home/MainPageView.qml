import QtQuick
import Quorvel.Design
import Quorvel.Features.Home

/// Everything that the operator may do.
Item {
    id: root

    required property MainPageNavigatorViewModel vm

    HomeHeader {
        id: header

        vm: root.vm
        width: parent.width
        y: 10

        JexPillItemSelect {
            automationId: "ddlFacility"
            flyoutDataSource: root.vm.Platform.FacilityLookupCollection
            selectedValue: root.vm.Platform.SelectedFacility
            title: "Facility"
            visible: root.vm.ShowFacilityPill
            onEdited: root.vm.Platform.SelectedFacility = selectedValue
            onItemChosen: root.vm.OnFacilitySelection_Changed()
        }
        JexPillItemSelect {
            automationId: "ddlSeason"
            flyoutDataSource: root.vm.Platform.SeasonLookupCollection
            selectedValue: root.vm.Platform.SelectedSeason
            title: "Season"
            visible: root.vm.IsVisibleQualityPills
            onEdited: root.vm.Platform.SelectedSeason = selectedValue
            onItemChosen: root.vm.OnSeasonSelection_Changed()
        }
        JexPillItemSelect {
            automationId: "ddlSite"
            flyoutDataSource: root.vm.Sites.SiteCollection
            flyoutTitle: title
            isShowTitleWhenEmpty: true
            selectedValue: root.vm.Sites.SelectedSite
            title: "Site"
            visible: root.vm.IsVisibleTarselSitePill
            onEdited: root.vm.Sites.SelectedSite = selectedValue
            onItemChosen: root.vm.Site_SelectionChangeCommand()
        }
        JexPillItemSelect {
            automationId: "ddlPrinterGroup"
            flyoutDataSource: root.vm.Sites.PrinterGroupCollection
            flyoutTitle: title
            isShowTitleWhenEmpty: true
            selectedValue: root.vm.Sites.SelectedPrinterGroup
            title: "Printer Group"
            visible: root.vm.IsVisibleTarselPrinterGroupPill
            onEdited: root.vm.Sites.SelectedPrinterGroup = selectedValue
        }
    }
    ScrollColumn {
        anchors.bottom: parent.bottom
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.top: header.bottom

        NavigationCardGridLayout {
            gridDataSource: root.vm.NavCards
            objectName: "controlGrid"
            onFavoriteClicked: model => root.vm.OnNavCard_FavouriteClicked(model)
            onNavCardClicked: model => root.vm.OnNavCard_Clicked(model)
        }
    }
}
