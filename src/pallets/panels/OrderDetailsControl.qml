import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The order that a pallet is allocated to.
FrameBox {
    id: panel

    property var context: undefined

    component Caption: CaptionLabel { look: Theme.captionBoldLabelStyle }
    component Value: CaptionLabel {
        StackBox.minimumHeight: 22
        fontSize: Theme.microSize
    }

    look: Theme.defaultFrameStyle

    StackBox {
        padding: 5
        spacing: 2

        CaptionLabel { StackBox.margins: [0, 0, 0, 6]; text: AppResources.ORDER_DETAILS }
        Caption { text: AppResources.ALLOCATED_STATUS }
        Value { text: panel.context?.AllocatedStatus }
        Caption { text: AppResources.LOADED_STATUS }
        Value { text: panel.context?.LoadedStatus }
        Caption { text: AppResources.ORDER }
        Value { text: panel.context?.OrderNumber }
        Caption { text: AppResources.ENVELOPE }
        Value { text: panel.context?.EnvelopeNumber }
        Caption { text: AppResources.DESTINATION_MARKET }
        Value { text: panel.context?.DestinationMarketAccess }
    }
}
