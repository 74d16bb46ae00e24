import QtQuick
import Quorvel.Core
import Quorvel.Design

/// The order that a pallet is allocated to.
FrameBox {
    id: panel

    property var context: undefined

    component Fact: StackBox {
        id: fact

        property var caption: undefined
        property var value: undefined

        spacing: 2

        CaptionLabel { look: Theme.captionBoldLabelStyle; text: fact.caption }
        CaptionLabel { StackBox.minimumHeight: 22; fontSize: Theme.microSize; text: fact.value }
    }

    look: Theme.defaultFrameStyle

    StackBox {
        padding: 5
        spacing: 8

        CaptionLabel { text: AppResources.ORDER_DETAILS }
        StackBox {
            equal: width > 600
            orientation: equal ? Qt.Horizontal : Qt.Vertical
            spacing: equal ? 6 : 2

            Fact { caption: AppResources.ALLOCATED_STATUS; value: panel.context?.AllocatedStatus }
            Fact { caption: AppResources.LOADED_STATUS; value: panel.context?.LoadedStatus }
            Fact { caption: AppResources.ORDER; value: panel.context?.OrderNumber }
            Fact { caption: AppResources.ENVELOPE; value: panel.context?.EnvelopeNumber }
            Fact { caption: AppResources.DESTINATION_MARKET; value: panel.context?.DestinationMarketAccess }
        }
    }
}
