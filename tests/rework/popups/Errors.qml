import QtQuick
import Quorvel.Design
import Quorvel.Rework

StackBox {
    color: Theme.page

    ErrorPopup {
        vm: ({
            CanShowErrorPopup: true,
            ErrorCollection: ["Invalid pack number - 14000002000001", "Pack 14000001000003 is already scanned"]
        })
    }
}
