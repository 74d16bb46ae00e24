import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading

/// The envelope step of both jobs: which envelope, and what it asks for.
ScrollColumn {
    id: step

    required property PalletLoadPreLoadViewModel vm
    readonly property var envelope: vm.Envelope
    readonly property color panelColor: vm.IsPreloading ? Theme.page : Theme.activeSectionFill

    padding: 10

    onVisibleChanged: toTop()

    StackBox {
        orientation: Qt.Horizontal
        spacing: 12

        CaptionLabel { look: Theme.defaultBoldLabelStyle; text: "Envelope " }
        EntryField {
            StackBox.expand: true
            StackBox.preferredWidth: 100
            automationId: "txtEnvelope"
            numericKeyboard: true
            opensWork: true
            placeholder: "Envelope No"
            text: step.vm.EnvelopeNo

            onCompleted: line => step.vm.OnProcessEnvelopeCommand(line)
            onEdited: step.vm.EnvelopeNo = text
        }
        IconButton {
            automationId: "imgPrinter"
            iconSource: "printer.png"
            size: 32
            visible: step.vm.ShowPrint

            onClicked: step.vm.OnLoadoutReprintCommand()
        }
        IconButton {
            automationId: "imgRefreshEnvelope"
            iconSource: "refresh.png"
            size: 32

            onClicked: step.vm.OnEnvelopePopupShow()
        }
        IconButton {
            automationId: "imgPIPSChecklist"
            enabled: step.vm.IsPIPSChecklistEnabled
            iconSource: "checklist_colour.png"
            size: 32

            onClicked: step.vm.OpenChecklist()
        }
    }
    CaptionLabel {
        StackBox.align: Qt.AlignRight
        StackBox.minimumHeight: 40
        text: "Loadout Pallet List Report"
        textColor: Theme.dark ? "lightskyblue" : "blue"
        underline: true

        TapHandler { onTapped: Entries.goOn(step, () => step.vm.DisplayPalletListPDFReport()) }
    }
    SectionPanel {
        bodyColor: step.panelColor
        collapse: SectionPanel.Free
        expanded: step.vm.Recent.LastFiveEnvelopesIsExpanded
        title: "Last 7 Envelopes"
        visible: !step.vm.IsPreloading

        onExpandedChanged: step.vm.Recent.LastFiveEnvelopesIsExpanded = expanded

        DataGrid {
            id: recent

            readonly property bool isNarrow: width < 420

            objectName: "grdLast5SavedEnvelopes"
            fitContent: true
            font.pixelSize: isNarrow ? Theme.captionSize : Theme.bodySize
            rowHeight: 36
            rows: step.vm.Recent.Entries
            selectedItem: step.vm.Recent.SelectedLast5SavedEnvelope
            selectionMode: DataGrid.Single
            sizer: GridColumn.Auto

            onSelected: row => step.vm.Recent.SelectedLast5SavedEnvelope = row
            onTapped: row => step.vm.GetEnvelopeDataOnGridRowSelect(row.Envelope)

            GridColumn { field: "Envelope"; header: "Envelope" }
            GridColumn { field: "OrderNumber"; header: "Order" }
            GridColumn { alignment: Qt.AlignHCenter; field: "ContID"; header: "Cont ID" }
            GridColumn { alignment: Qt.AlignHCenter; field: "Source"; header: "Source" }
            GridColumn { field: "Shipname"; header: "Shipname"; minimumWidth: recent.isNarrow ? 60 : 100; sizer: GridColumn.Fill }
            GridColumn { alignment: Qt.AlignHCenter; field: "Time"; header: "Time" }
        }
    }
    SectionPanel {
        bodyColor: step.panelColor
        collapse: SectionPanel.Free
        expanded: false
        title: "Shipment Details"

        Fact { caption: "Ship No:"; value: step.envelope.ShipNumber }
        Fact { caption: "Ship Name:"; value: step.envelope.ShipName }
        Fact { caption: "Load Port:"; value: step.envelope.LoadPort }
        Fact { caption: "Dest Port:"; value: step.envelope.DestinationPort }
        Fact { caption: "Start Load:"; value: step.envelope.StartLoadIso }
        Fact { caption: "End Load:"; value: step.envelope.EndLoadIso }
        Fact { caption: "Expiry ISO:"; value: step.envelope.ExpiryIso }
        Fact { caption: "Container ID:"; value: step.envelope.ContainerId }
    }
    EnvelopeStatus {
        vm: step.vm
    }
    DataGrid {
        StackBox.expand: true
        StackBox.preferredHeight: 140
        objectName: "grdEnvelopeOrderLines"
        rowHeight: 36
        rows: step.vm.OrderLinesActive
        selectionMode: DataGrid.Single
        sizer: GridColumn.Auto
        visible: step.vm.IsPreloading

        GridColumn { field: "LineNumber"; header: "Line No" }
        GridColumn { field: "Description"; header: "Description"; sizer: GridColumn.Fill }
        GridColumn { alignment: Qt.AlignHCenter; field: "RequestQuantity"; header: "Required" }
        GridColumn {
            alignment: Qt.AlignHCenter
            cellStyle: line => ({ background: line.QtyColor, color: "black", bold: true })
            field: "ToLoad"
            header: "To Load"
        }
    }
    PackCategoryTotalsSection {
        visible: step.vm.PackCategoryTotalsVisible
        vm: step.vm
    }

    component Fact: StackBox {
        property alias caption: captionLabel.text
        property alias value: valueLabel.text

        orientation: Qt.Horizontal

        CaptionLabel { id: captionLabel; StackBox.preferredWidth: 110 }
        CaptionLabel { id: valueLabel; StackBox.expand: true; look: Theme.defaultBoldLabelStyle }
    }
}
