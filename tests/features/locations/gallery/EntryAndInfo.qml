import QtQuick
import Quorvel.Design
import Quorvel.Features.Locations

StackBox {
    color: Theme.page

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        PalletEntry {
            context: ({ ItemNumber: "10000001", LocationRoom: "C1", LocTransCount: 12, LocTransErrCount: 1 })
        }
        PalletInfo {
            context: ({ Material: "HW-TR36", Brand: "CLASSIC", Variety: "HW", LastLocation: "C1-A-2-1" })
        }
    }
}
