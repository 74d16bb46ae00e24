import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading

/// For a pallet whose label can't be read.
EntryField {
    id: entry

    required property PalletLoadPreLoadViewModel vm

    automationId: vm.IsPreloading ? "txtPallet" : "txtLoadPallet"
    numberLength: 8
    numericKeyboard: !vm.IsPreloading
    placeholder: "Enter/Scan Pallet No here"
    text: vm.PalletNo
    upperCase: true

    onCompleted: line => entry.vm.OnPalletEntered(line)
    onEdited: vm.PalletNo = text
}
