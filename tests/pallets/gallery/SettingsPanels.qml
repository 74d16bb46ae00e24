import QtQuick
import Quorvel.Design
import Quorvel.Pallets

ScrollColumn {
    LoadPreLoadSettingsControl {}
    PrinterControl {
        StackBox.margins: 10
        copies: "2"
        isDuplex: true
        uncPath: "\\\\tpk-print\\dock3"
    }
}
