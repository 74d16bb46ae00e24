import QtQuick
import Quorvel.Design
import Quorvel.Features.Gallery

DemoColumnPage {
    id: root

    readonly property DesignMenuViewModel vm: page.viewModel as DesignMenuViewModel

    columnWidth: 400

    CaptionLabel { fontSize: Theme.mediumSize; text: "Device Details" }
    FormGrid {
        columns: "*,*"
        rowSpacing: 2

        Caption { text: "Idiom" }
        Value { automationId: "lblIdiom"; text: root.vm.Idiom }
        Caption { text: "Device Type" }
        Value { automationId: "lblDeviceType"; text: root.vm.DeviceType }
        Caption { text: "Platform" }
        Value { automationId: "lblPlatform"; text: root.vm.PlatformName }
        Caption { text: "Screen Width" }
        Value { automationId: "lblScreenWidth"; text: root.vm.ScreenWidth }
        Caption { text: "Screen Height" }
        Value { automationId: "lblScreenHeight"; text: root.vm.ScreenHeight }
    }
    Entry { text: "View Components"; onClicked: root.vm.Open("DesignDisplay") }
    Entry { text: "View Icons"; onClicked: root.vm.Open("IconPreviewPage") }
    Entry { text: "Card List"; onClicked: root.vm.Open("CardListIndex") }
    Entry { text: "Dropdowns"; onClicked: root.vm.Open("JexDropdownPage") }
    Entry { text: "Navigation Cards "; onClicked: root.vm.Open("NavCardsPage") }
    Entry { text: "View Dialog Page "; onClicked: root.vm.Open("DialogDisplayPage") }
    Entry { text: "Image Demo Page "; onClicked: root.vm.Open("ImageDisplayDemoPage") }
    Entry { text: "Gallery/Upload Full"; onClicked: root.vm.Open("DesignImageUploadHome") }
    Entry { text: "Gallery Ungrouped"; onClicked: root.vm.Open("JexDesignGalleryPage") }
    Entry { text: "Gallery Grouped"; onClicked: root.vm.Open("JexDesignGalleryGroupedPage") }
    Entry { text: "View Pill Selects"; onClicked: root.vm.Open("JexDesignPillPage") }
    Rectangle { StackBox.margins: 10; color: "#c1bfbf"; implicitHeight: 1 }
    Entry { text: "Accordion"; onClicked: root.vm.Open("IndexAccordion") }
    Entry { text: "Buttons"; onClicked: root.vm.Open("IndexButtons") }
    Entry { text: "NFC Reader Page"; onClicked: root.vm.Open("NFCReaderPage") }
    AppButton { automationId: "txtSettings"; look: Theme.secondButtonStyle; text: "Settings" }
    Entry { text: "Error sounds"; onClicked: root.vm.Open("ErrorSoundsPage") }

    component Caption: JexLabel { labelType: ControlType.JexLabelType.TabSwitchLabel }
    component Value: JexReadOnlyDataLabel {}
    component Entry: JexButton { buttonType: ControlType.JexButtonType.Secondary }
}
