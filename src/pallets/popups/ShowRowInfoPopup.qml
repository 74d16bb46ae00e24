pragma ComponentBehavior: Bound
import Quorvel.Design

/// What stands in one row of a room. Takes RowInventory and ShowRowInfoTitle.
ViewModelPopup {
    id: popup

    footer: AppButton {
        automationId: "cmdSelect"
        text: "Ok"
        onClicked: popup.close()
    }
    title: vm?.ShowRowInfoTitle
    onBackPressed: close()

    CardList {
        rows: popup.vm?.RowInventory
        selectionMode: CardList.Single

        RowInventoryCard {}
    }
}
