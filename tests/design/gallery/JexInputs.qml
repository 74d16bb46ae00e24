import QtQuick
import Quorvel.Core
import Quorvel.Design

Rectangle {
    id: page

    readonly property var sites: [site, other]

    color: Theme.page

    LookupModelBase {
        id: site
        Component.onCompleted: {
            site.Code = "TP";
            site.Description = "Te Puke";
        }
    }
    LookupModelBase {
        id: other
        Component.onCompleted: other.Description = "Katikati"
    }

    Flow {
        anchors.fill: parent
        anchors.margins: 10
        flow: Flow.TopToBottom
        spacing: 12

        JexInputText { labelText: "User name"; text: "jane"; helperText: "As on your badge" }
        JexInputText { labelText: "Password"; isPassword: true; text: "secret"; showError: true; helperText: "Wrong password" }
        JexInputText { labelText: "Server"; text: "packhouse"; isControlEnabled: false }
        JexInputTextSearch { labelText: "Pallet"; text: "12345678" }
        JexInputText { labelText: "Site"; text: "Te Puke"; isReadOnly: true }
        JexInputNumber { labelText: "Weight"; inputValue: 1234.5; decimalPlaces: 2 }
        JexInputSpinner { labelText: "Copies"; inputValue: 2 }
        JexDropdown { labelText: "Site"; flyoutDataSource: page.sites; selectedValue: site; isOptional: true }
        JexInputTextArea { labelText: "Notes"; text: "Left door damaged"; maxLength: 200 }
        JexInputReadOnly { width: 200; heading: "Grower Name"; value: "Kauri Point"; backgroundHexColor: "#F2F1F7" }
    }
}
