pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design
import Quorvel.Features.Settings
import Quorvel.Settings

SettingsView {
    id: root

    readonly property SettingsPrinterViewModel printers: (page as SettingsPrinter).printerViewModel

    Repeater {
        model: root.printers.Printers

        delegate: SettingsCard {
            id: card

            required property var model

            active: model.Id > 0
            title: model.PrinterName

            SettingRow {
                columns: "*,2*"
                text: "Printer UNC Path"

                EntryField {
                    objectName: "txtPrinterUncPath"
                    text: card.model.UNCPath
                    onCompleted: Settings.PreventPrinterOverwrite = true
                    onEdited: card.model.UNCPath = text
                }
            }
            SettingRow {
                text: "Num Copies"

                QuantityField {
                    number: card.model.NumCopies
                    onEdited: card.model.NumCopies = number
                }
            }
            SettingRow {
                inputWidth: 52
                text: "Duplex"

                ToggleSwitch {
                    checked: card.model.Duplex
                    onEdited: card.model.Duplex = checked
                }
            }
            SettingButtons {
                AppButton {
                    look: Theme.linkButtonStyle
                    text: "Copy Printer"
                    onClicked: root.printers.ApplyAllPrinter_SetCommand(card.model.index)
                }
            }
        }
    }
    AppButton {
        StackBox.align: Qt.AlignLeft
        busy: root.printers.IsBusy
        look: Theme.secondButtonStyle
        text: "Reset"
        onClicked: root.printers.Printer_ResetCommand()
    }
}
