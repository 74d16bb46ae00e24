import QtQuick
import Quorvel.Design
import Quorvel.Features.Roommap
import Quorvel.Pallets
import Quorvel.Settings

/// What is on the forks. It is as high with an item as without, so that the map stays under the operator's finger.
StarGrid {
    id: strip

    required property RoomMapDiaNewViewModel vm
    readonly property var pallet: vm.PalletInfo
    readonly property bool isWide: width >= 760
    readonly property bool isRoomy: width >= 1100
    /// That of a multi-grower bin needs a whole line of a narrow display.
    readonly property bool isMaterialBelow: !isWide && vm.IsMultiGrowerBin
    readonly property bool hasPallet: vm.IsOnLine && !!pallet.PalletNumber

    component Fact: StackBox {
        property alias caption: captionLabel.text
        property alias value: valueLabel.text

        orientation: Qt.Horizontal
        spacing: 0

        CaptionLabel { id: captionLabel; fontSize: Theme.bodySize; lines: 1 }
        CaptionLabel { id: valueLabel; bold: true; fontSize: Theme.bodySize; lines: 1 }
    }
    component Indicator: StackBox {
        property alias above: aboveLabel.text
        property alias below: belowLabel.text

        StackBox.align: Qt.AlignVCenter
        StackBox.minimumWidth: 30
        spacing: 1

        CaptionLabel { id: aboveLabel; fontSize: Theme.captionSize; horizontalAlignment: Text.AlignHCenter; lines: 1 }
        Rectangle { color: Theme.line; implicitHeight: 1 }
        CaptionLabel { id: belowLabel; bold: true; horizontalAlignment: Text.AlignHCenter; lines: 1 }
    }

    columnSpacing: isWide && !isRoomy ? 6 : 12
    columns: isRoomy ? "160,auto,*,auto" : isWide ? "120,auto,*,auto" : "160,*,0,auto"
    padding: 6
    rowSpacing: 4
    rows: isWide ? "52" : "52,48"

    HintFrame {
        hint: "Pallet/Bin"

        EntryField {
            automationId: "txtPallet"
            numberLength: 8
            numericKeyboard: Settings.RoomMapKeyboardDefaultNumeric
            text: strip.vm.PalletNo
            upperCase: true
            onCompleted: strip.vm.OnNumberEntered()
            onEdited: strip.vm.PalletNo = text
        }
    }
    StackBox {
        StarGrid.column: 1
        StarGrid.columnSpan: 3
        objectName: "StackWiFi"
        orientation: Qt.Horizontal
        visible: !strip.vm.IsOnLine

        JexIcon { iconSource: "nowifi"; size: 40 }
        StackBox {
            StackBox.align: Qt.AlignVCenter
            spacing: 0

            CaptionLabel { bold: true; text: "No network access" }
            CaptionLabel { text: "Room Map functionality reduced!" }
        }
    }
    RMBinControl {
        StarGrid.column: strip.isWide ? 1 : 0
        StarGrid.columnSpan: strip.isWide ? 3 : 4
        StarGrid.row: strip.isWide ? 0 : 1
        context: strip.vm.BinInfo
        visible: strip.vm.IsOnLine && strip.vm.IsBin
    }
    RoundBox {
        StarGrid.column: strip.isMaterialBelow ? 0 : 1
        StarGrid.columnSpan: strip.isMaterialBelow ? 4 : 1
        StarGrid.row: strip.isMaterialBelow ? 1 : 0
        visible: strip.hasPallet

        RMMaterialMnemonicControl { context: strip.pallet; visible: strip.vm.IsPallet }
        RMMultiGrowerBinMnemonicControl { context: strip.pallet; visible: strip.vm.IsMultiGrowerBin }
    }
    StackBox {
        StarGrid.column: strip.isWide ? 2 : strip.isMaterialBelow ? 1 : 0
        StarGrid.columnSpan: strip.isWide || strip.isMaterialBelow ? 1 : 4
        StarGrid.row: strip.isWide || strip.isMaterialBelow ? 0 : 1
        orientation: Qt.Horizontal
        spacing: strip.isRoomy ? 16 : 8
        visible: strip.hasPallet

        StackBox {
            StackBox.align: Qt.AlignVCenter
            StackBox.expand: !message.visible
            spacing: 0
            visible: strip.isRoomy || !message.visible

            Fact { caption: "Last Loc: "; value: strip.pallet.LastLocationAsString }
            Fact { caption: "DateTime: "; value: strip.pallet.LastLocationTimeAsString }
        }
        StackBox {
            id: message

            StackBox.expand: true
            orientation: Qt.Horizontal
            visible: strip.pallet.IsHasLocationMessage

            JexIcon { automationId: "ImgMessage"; iconSource: "Assets/alert.png"; size: 35 }
            CaptionLabel { StackBox.expand: true; lines: 2; text: strip.pallet.LocationMessage }
        }
        StackBox {
            orientation: Qt.Horizontal
            spacing: strip.isRoomy ? 14 : 6
            visible: strip.vm.IsPallet

            Indicator { above: "Exp. ISO"; below: strip.pallet.OkUntilISOWk }
            Indicator { above: "Mat.Ind"; below: strip.pallet.MaturityIndicator }
            Indicator { above: "SC"; below: strip.pallet.StoringCharacteristic }
            Indicator { above: "LOP"; below: strip.pallet.LoadoutPriority }
            Indicator { above: strip.pallet.LOStatus; below: strip.pallet.OrderNumber; visible: !!above || !!below }
        }
    }
    AppButton {
        StarGrid.column: 3
        automationId: "btnLastLocation"
        iconSize: 28
        iconSource: "data_find"
        look: Theme.secondButtonStyle
        visible: strip.hasPallet
        onClicked: strip.vm.OnShowLastLocations()
    }
}
