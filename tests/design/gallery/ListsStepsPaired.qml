import QtQuick
import Quorvel.Design

Rectangle {
    color: Theme.page

    StepPages {
        anchors.fill: parent
        nextText: "Commit"
        pagesPerStep: [2, 1]
        previousText: "PREV"
        steps: [
            { Title: "Details", Status: 1, ProgressValue: 50 },
            { Title: "Loadout", Status: 0, ProgressValue: 0 }
        ]
        buttons: AppButton { look: Theme.secondaryButtonStyle; text: "SAVE" }

        TabPage {
            CaptionLabel { x: 10; y: 10; text: "Order"; look: Theme.defaultPopupTitle }
        }
        TabPage {
            CaptionLabel { x: 10; y: 10; text: "Pallets"; look: Theme.defaultPopupTitle }
        }
        TabPage {
            CaptionLabel { x: 10; y: 10; text: "Container"; look: Theme.defaultPopupTitle }
        }
    }
}
