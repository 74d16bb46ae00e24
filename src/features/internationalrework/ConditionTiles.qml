import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalrework

/// The dates of a pallet whose condition is checked.
StackBox {
    id: root

    required property ConditionCheckingViewModel vm
    property bool hasFirmness: false

    equal: true
    orientation: Qt.Horizontal

    InfoTile { backColor: "gold"; caption: AppResources.PACK_ISO; value: root.vm.Source?.PackDate; valueSize: 22 }
    InfoTile {
        backColor: "palegreen"
        caption: AppResources.OK_UNTIL_ISO
        value: root.vm.Source?.OkUntilDate
        valueSize: 22
    }
    InfoTile {
        automationId: "tileFirmness"
        backColor: "#3cb0ff"
        caption: AppResources.FIRMNESS
        value: root.vm.Source?.MaturityIndicator
        valueSize: 22
        visible: root.hasFirmness
    }
}
