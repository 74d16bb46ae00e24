pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A short list of things to do. A tap does one of them and closes the card.
FlyoutCard {
    id: flyout

    /// What has a `Description` and, where there is one, an `ImageSource`. Where `IsEnabled` is false it can't be chosen.
    property alias options: list.model
    property bool followsTheme: false

    signal optionChosen(option: var)

    cardColor: followsTheme && Theme.dark ? Theme.jex_colour_soil : "white"
    buttons: FlyoutCancelButton {
        onClicked: flyout.cancel()
    }

    FlyoutList {
        id: list

        delegate: FlyoutRow {
            required property var modelData

            bold: true
            enabled: modelData.IsEnabled ?? true
            iconSource: modelData.ImageSource
            objectName: Theme.automationId("mi_", modelData.Description)
            opacity: enabled ? 1 : 0.4
            text: modelData.Description
            width: list.width
            onTapped: {
                if (!flyout.isOpen)
                    return;
                flyout.close();
                flyout.optionChosen(modelData);
            }
        }
    }
}
