import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    StepPages {
        anchors.fill: parent
        current: 1
        steps: [
            { Title: "Envelope", Status: 2, ProgressValue: 100 },
            { Title: "Pallets", Status: 1, ProgressValue: 50 },
            { Title: "LO Data", Status: 0, ProgressValue: 0 }
        ]

        TabPage {
            CaptionLabel { x: 10; y: 10; text: "Envelope"; look: Theme.defaultPopupTitle }
        }
        TabPage {
            CaptionLabel { x: 10; y: 10; text: "Pallets"; look: Theme.defaultPopupTitle }
        }
        TabPage {
            CaptionLabel { x: 10; y: 10; text: "Loadout data"; look: Theme.defaultPopupTitle }
        }
    }
}
