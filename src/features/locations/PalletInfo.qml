import QtQuick
import Quorvel.Design
import Quorvel.Pallets

/// What the packhouse knows of a pallet that is being located. Its context is the page's.
StackBox {
    id: view

    property var context: undefined

    MaterialControl {
        context: view.context
    }
    FrameBox {
        StackBox.expand: true
        look: Theme.defaultFrameStyle
        padding: 5

        ScrollColumn {
            SetLocation_PalletDetailsControl {
                context: view.context
            }
        }
    }
}
