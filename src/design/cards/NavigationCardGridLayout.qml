pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// The tiles of the main menu, as many in a line as the device and its orientation have room for.
Item {
    id: layout

    /// A list of NavCardModel or what has the same fields.
    property var gridDataSource: undefined
    readonly property int columns: {
        if (Window.width === Window.height)
            return 2;
        const isLandscape = Window.width > Window.height;
        return Platform.isPhone || Theme.isCramped ? (isLandscape ? 3 : 2) : isLandscape ? 5 : 3;
    }
    readonly property real cardWidthRequest: Math.max(0, Math.floor((width - 20) / columns))

    signal navCardClicked(model: var)
    /// Its IsFavourite already holds the new state.
    signal favoriteClicked(model: var)

    implicitHeight: flow.height + 10
    implicitWidth: 400

    Flow {
        id: flow

        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.max(1, layout.columns * layout.cardWidthRequest)
        y: 5

        Repeater {
            model: layout.gridDataSource ?? []

            delegate: Item {
                id: tile

                required property var modelData

                height: card.implicitHeight + 20
                width: layout.cardWidthRequest

                JexNavigationCard {
                    id: card

                    cardId: tile.modelData.CardId
                    cardIsEnabled: tile.modelData.IsEnabled ?? false
                    cardIsFavourite: tile.modelData.IsFavourite
                    imageSourcePath: tile.modelData.ImageSourcePath
                    title: tile.modelData.Title
                    width: parent.width - 20
                    x: 10
                    y: 10
                    onCardClicked: layout.navCardClicked(tile.modelData)
                    onEdited: tile.modelData.IsFavourite = cardIsFavourite
                    onFavouriteClicked: layout.favoriteClicked(tile.modelData)
                }
            }
        }
    }
}
