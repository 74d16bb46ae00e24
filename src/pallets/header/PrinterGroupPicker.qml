import QtQuick
import Quorvel.Pallets

/// The choice of a printer group in a page's title bar.
BarPicker {
    required property PrinterGroupChoice choice

    items: choice.Groups
    listWidth: 340
    selectedItem: choice.Selected
    onChosen: item => choice.choose(item)
}
