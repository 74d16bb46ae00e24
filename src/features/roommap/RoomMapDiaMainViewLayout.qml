pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap
import Quorvel.Locations
import Quorvel.Pallets
import Quorvel.Settings

WorkScreen {
    id: root

    readonly property RoomMapDiaNewViewModel vm: page.viewModel as RoomMapDiaNewViewModel
    /// Whether the buttons below the map stand in one line, and whether that has room for their pictures too.
    readonly property bool isWide: width >= 760
    readonly property bool hasPictures: !isWide || width >= 1000

    component BarIcon: IconButton {
        StackBox.preferredWidth: 40
        color: Theme.primaryTextColor
        size: 28
    }
    component Bookmark: AppButton {
        property string row

        StackBox.expand: true
        StackBox.preferredWidth: 60
        backColor: "darkslateblue"
        borderColor: "gray"
        fontSize: row ? undefined : Theme.captionSize
        look: Theme.standardButtonStyle
        text: row || (root.width < 400 ? "+" : "+ Bookmark")
        textColor: row ? undefined : "lightgray"
    }

    choices: [
        RoundBox {
            StackBox.expand: true
            StackBox.preferredHeight: 50
            StackBox.preferredWidth: 50
            borderColor: "white"
            borderWidth: 1
            padding: [10, 2]
            radius: Theme.radius

            CaptionLabel {
                automationId: "inputCriteria"
                fontSize: Theme.bodySize
                lines: 2
                opacity: root.vm.FilterCriteriaHR ? 1 : 0.8
                text: root.vm.FilterCriteriaHR || "Filter criteria"
                textColor: "white"
            }
        },
        StackBox {
            spacing: 0

            CaptionLabel { fontSize: Theme.captionSize; lines: 1; text: "Clear Bookmark"; textColor: "white" }
            ToggleSwitch {
                StackBox.align: Qt.AlignHCenter
                StackBox.preferredHeight: 40
                automationId: "switchClearBookmark"
                checked: root.vm.ClearBookmarkText
                onEdited: root.vm.ClearBookmarkText = checked
            }
        },
        BarIcon { automationId: "imgClearFilter"; iconSource: "clear_filter"; onClicked: root.vm.OnFilterPopupClear() },
        BarIcon { automationId: "imgShowFilter"; iconSource: "filter"; onClicked: root.vm.OnFilterPopupShow() }
    ]
    actions: BarIcon {
        automationId: "imgShowFilter1"
        iconSource: root.vm.ExpandImage
        onClicked: root.vm.ShowMainFilter = !root.vm.ShowMainFilter

        SecondTapGuard { shows: root.vm.ShowMainFilter }
    }

    RoomMapMainFilter {
        id: mainFilter

        visible: root.vm.ShowMainFilter
        vm: root.vm
    }
    ScannedPalletDetailControl { vm: root.vm }
    RoundBox {
        StackBox.expand: true
        StackBox.preferredHeight: 100
        padding: [4, 0]
        visible: !mainFilter.hidesMap

        SecondTapGuard { shows: root.vm.Drawing.IsSideView }
        RoomTopView { visible: !root.vm.Drawing.IsSideView; vm: root.vm }
        RowSideView { visible: root.vm.Drawing.IsSideView; vm: root.vm }
    }
    StarGrid {
        columns: !root.isWide ? "*,70,120" : root.hasPictures ? "auto,*,auto,auto" : "246,*,auto,auto"
        padding: [6, 6]

        StackBox {
            StarGrid.columnSpan: root.isWide ? 1 : 2
            orientation: Qt.Horizontal

            AppButton {
                StackBox.preferredWidth: root.hasPictures ? -1 : 84
                automationId: "btnLostPallet"
                iconSize: 32
                iconSource: root.hasPictures ? "lostpallet" : ""
                look: Theme.secondButtonStyle
                text: "Lost Pallets"
                onClicked: root.vm.OnLostPallets()
            }
            AppButton {
                StackBox.expand: true
                automationId: "btnDeviceHistory"
                iconSize: 32
                iconSource: root.hasPictures ? "history_b" : ""
                look: Theme.secondButtonStyle
                text: "Device Location history"
                onClicked: root.vm.OnShowHistory()
            }
        }
        StackBox {
            StarGrid.column: root.isWide ? 1 : 0
            StarGrid.row: root.isWide ? 0 : 1
            orientation: Qt.Horizontal

            Bookmark {
                automationId: "btnBookmark1"
                row: Settings.BookmarkOneText
                onClicked: root.vm.ActivateBookmark(0)
            }
            Bookmark {
                automationId: "btnBookmark2"
                row: Settings.BookmarkTwoText
                onClicked: root.vm.ActivateBookmark(1)
            }
            Bookmark {
                automationId: "btnBookmark3"
                row: Settings.BookmarkThreeText
                onClicked: root.vm.ActivateBookmark(2)
            }
        }
        QueueBoxes {
            StarGrid.column: root.isWide ? 2 : 1
            StarGrid.columnSpan: root.isWide ? 1 : 2
            StarGrid.row: root.isWide ? 0 : 1
            busyText: root.vm.LoadingBatchesText
            isCurrentBackEndOnly: root.vm.CountsCurrentBackEndOnly
        }
        AppButton {
            StarGrid.column: root.isWide ? 3 : 2
            automationId: "btnRefresh"
            iconSource: root.hasPictures ? "refreshW" : ""
            look: Theme.standardButtonStyle
            text: "Refresh"
            onClicked: root.vm.OnRoomMapRefresh()
        }
    }

    OnDemand {
        when: root.vm.Criteria.IsOpen

        RoomMapFiltersPopup { vm: root.vm }
    }
    OnDemand {
        when: root.vm.PalletPopup.IsOpen

        PalletInfoPopup { vm: root.vm.PalletPopup }
    }
    OnDemand {
        when: root.vm.LostPallets.IsOpen

        LostPalletPopup { vm: root.vm.LostPallets }
    }
    LocationHistoryPopup { history: root.vm.History }
    ShowRowInfoPopup {
        open: root.vm.IsRowInfoOpen
        vm: root.vm
        onEdited: root.vm.IsRowInfoOpen = open
    }
}
