pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Home

Rectangle {
    id: root

    required property MainPageNavigator page
    readonly property MainPageNavigatorViewModel vm: page.viewModel

    color: Theme.page

    component Destination: Item {
        id: destination

        required property string icon
        required property string text
        property bool isActive: false

        signal clicked

        Accessible.name: text
        Accessible.role: Accessible.Button
        Keys.onSpacePressed: clicked()
        activeFocusOnTab: true
        implicitHeight: 72
        implicitWidth: 90

        Column {
            anchors.centerIn: parent
            spacing: 4

            JexIcon {
                anchors.horizontalCenter: parent.horizontalCenter
                color: destination.isActive ? Theme.accent : undefined
                iconSource: destination.icon + (destination.isActive ? "_active.png" : "_inactive.png")
                size: 24
            }
            JexLabel {
                anchors.horizontalCenter: parent.horizontalCenter
                fontSize: Theme.captionSize
                foreColor: Theme.dark ? (destination.isActive ? Theme.accent : Theme.mutedInk) : undefined
                isActive: destination.isActive
                labelType: ControlType.JexLabelType.NavigationBar
                text: destination.text
            }
        }
        MouseArea {
            anchors.fill: parent
            onClicked: destination.clicked()
        }
        FocusRing {}
    }

    MainPageView {
        anchors.bottom: bar.top
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.top: parent.top
        visible: root.vm.HomeActive
        vm: root.vm
    }
    OnDemand {
        anchors.bottom: bar.top
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.top: parent.top
        visible: when
        when: root.vm.FavouritesActive

        FavouriteView { vm: root.vm }
    }
    Loader {
        id: settings

        readonly property Page shownPage: root.page.settings

        Ground.page: shownPage
        anchors.bottom: bar.top
        anchors.left: parent.left
        anchors.right: parent.right
        anchors.top: parent.top
        visible: root.vm.SettingsActive
        onShownPageChanged: setSource(shownPage ? shownPage.layout() : "", { page: shownPage })
    }
    JexShadowFrame {
        id: bar

        anchors.bottom: parent.bottom
        height: 72
        radius: [10, 10, 0, 0]
        shadow: true
        width: parent.width

        StackBox {
            equal: true
            orientation: Qt.Horizontal
            spacing: 0

            Destination {
                icon: "Home"
                isActive: root.vm.HomeActive
                objectName: "nav_item_home"
                text: AppResources.Home
                onClicked: root.vm.Home_Clicked()
            }
            Destination {
                icon: "Favourite"
                isActive: root.vm.FavouritesActive
                objectName: "nav_item_favourites"
                text: AppResources.Favourites
                onClicked: root.vm.Favourites_Clicked()
            }
            Destination {
                icon: "Settings"
                isActive: root.vm.SettingsActive
                objectName: "nav_item_settings"
                text: AppResources.Settings
                onClicked: root.vm.Settings_Clicked()
            }
            Destination {
                icon: "Logout"
                objectName: "nav_item_logout"
                text: AppResources.Log_Out
                onClicked: root.vm.Logout_Clicked()
            }
        }
    }
}
