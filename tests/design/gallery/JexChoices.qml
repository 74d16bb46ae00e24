import QtQuick
import Quorvel.Core
import Quorvel.Design

Rectangle {
    id: page

    readonly property var sites: [site, other]

    color: Theme.page

    LookupModelBase {
        id: site
        Component.onCompleted: site.Description = "Te Puke"
    }
    LookupModelBase {
        id: other
        Component.onCompleted: other.Description = "Katikati"
    }

    FloatingActionButtonTemplate {
        anchors.fill: parent
        isActive: true

        Column {
            x: 10
            y: 10
            spacing: 12

            JexPillContainer {
                width: page.width - 20
                JexPillItemSelect { flyoutDataSource: page.sites; selectedValue: other }
                JexPillItemSelect { flyoutDataSource: page.sites; pillText: "Season" }
                JexPillItemSelect { flyoutDataSource: [site] }
                JexPillDateSelect { selectedDate: Dates.make(2025, 3, 12) }
                JexPillDateSelect { title: "Packed"; pillState: ControlState.JexPillState.Unchecked }
            }
            JexTabSwitch { checkedText: "Login details"; uncheckedText: "PIN" }
            JexLabelledTabSwitch { text: "Delivery type"; isHeaderLabelVisible: true; checkedText: "True"; uncheckedText: "False" }
            JexInputDate { labelText: "Received"; selectedDate: Dates.make(2025, 3, 12) }
            JexInputTime { labelText: "Gate"; selectedTime: Dates.join(Dates.make(2025, 3, 12), 14, 30) }
            JexInputDateTime { labelText: "Packed"; selectedDateTime: Dates.join(Dates.make(2025, 3, 12), 14, 30) }
            JexInputImage { isVisibleImage: true; isPhotoRequired: true }
            JexImageSelectorControl { imageCount: 2 }
            CustomDatePicker { height: 150 }
        }
    }
}
