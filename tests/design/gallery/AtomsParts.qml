import QtQuick
import Quorvel.Design

ScrollColumn {
    padding: 10

    StarGrid {
        columns: "*,*,*,*"

        JexPrimaryButton { text: "Primary" }
        JexSecondaryButton { StarGrid.column: 1; text: "Second" }
        JexTertiaryButton { StarGrid.column: 2; text: "Tertiary" }
        JexDeleteButton { StarGrid.column: 3; text: "Delete" }
        JexPrimaryButton { StarGrid.row: 1; enabled: false; text: "Primary" }
        JexSecondaryButton { StarGrid.row: 1; StarGrid.column: 1; enabled: false; text: "Second" }
        JexRoundedButton { StarGrid.row: 1; StarGrid.column: 2; text: "Log in" }
        JexRoundedButton { StarGrid.row: 1; StarGrid.column: 3; buttonType: ControlType.JexRoundedButtonType.PrimaryOutline; text: "Log out" }
    }
    StackBox {
        orientation: Qt.Horizontal

        JexHeading { headingType: ControlType.JexHeadingType.PageTitle; text: "Page title" }
        JexHeading { headingType: ControlType.JexHeadingType.SubHeading; text: "Sub heading" }
        JexHeading { headingType: ControlType.JexHeadingType.SubText; text: "Sub text" }
        JexLabel { labelType: ControlType.JexLabelType.ErrorLabel; text: "Error" }
    }
    StarGrid {
        columns: "*,*,*"

        InfoTile { caption: "Market"; value: "Europe" }
        InfoTile { StarGrid.column: 1; caption: "Dry matter"; value: "16.2"; backColor: "lightsalmon" }
        InfoTile { StarGrid.column: 2; caption: "Status"; value: undefined }
    }
    MaterialStrip { text: "HW  Class 1  Green  Organic" }
    MaterialStrip {
        CaptionLabel { StackBox.expand: true; text: "HW" }
        CaptionLabel { StackBox.expand: true; text: "CL1" }
        CaptionLabel { StackBox.expand: true; text: "ORG" }
    }
    SectionPanel {
        title: "PALLET DETAILS"
        extras: [
            BusyDot { color: "white"; running: true; size: 20 },
            IconButton { color: "white"; iconSource: "delete.png" }
        ]

        StackBox {
            CaptionLabel { text: "What the operator works with stands here." }
            AppButton { text: "Save" }
        }
    }
    SectionPanel {
        active: false
        title: "OFF"

        StackBox {
            CaptionLabel { text: "Not yet: scan a pallet first." }
            AppButton { text: "Save" }
        }
    }
    SectionPanel {
        bodyColor: "honeydew"
        collapse: SectionPanel.Free
        expanded: false
        headerColor: "green"
        title: "NOTES"
    }
    StackBox {
        orientation: Qt.Horizontal

        SegmentedProgress { StackBox.align: Qt.AlignVCenter; StackBox.expand: true; progress: 60; segments: 5 }
        FrameBox {
            look: Theme.emptyFrameStyle

            CaptionLabel { text: "Queue" }
            CountBadge { count: 12 }
        }
    }
    StepBar {
        steps: [{ Title: "Envelope", Status: 2 }, { Title: "Pallets", Status: 1, ProgressValue: 50 }, { Title: "Truck", Status: 0 }]
    }
}
