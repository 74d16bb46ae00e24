import QtQuick
import Quorvel.Design
import Quorvel.Features.Loading
import Quorvel.Pallets

/// Truck, container, seals and temperatures of a load. Return checks an entry at once.
RoundBox {
    id: section

    required property PalletLoadPreLoadViewModel vm

    borderColor: Theme.line
    borderWidth: 1
    padding: [10, 6]
    radius: Theme.radius

    StackBox {
        StackBox {
            orientation: Qt.Horizontal

            CaptionLabel { StackBox.expand: true; look: Theme.defaultBoldLabelStyle; text: "Loadout Data" }
            CaptionLabel { text: "Shared Container" }
            ToggleSwitch {
                automationId: "swSharedContainer"
                checked: section.vm.IsSharedContainer

                onEdited: section.vm.IsSharedContainer = checked
            }
        }
        Line {
            caption: "Truck Co:"

            TruckCompanySelect { truck: section.vm.Truck }
        }
        Line {
            caption: "Truck No:"

            TruckNumberEntry { truck: section.vm.Truck }
        }
        Line {
            caption: "Cont No:"
            visible: section.vm.IsContainer

            MaskedField {
                automationId: "entryContainer"
                text: section.vm.ContainerNo

                onCompleted: line => section.vm.Container_Validate(isMisfit ? undefined : line)
                onEdited: section.vm.ContainerNo = text.toUpperCase()
            }
        }
        Line {
            caption: "Previous Seal No:"
            visible: section.vm.IsSharedContainer

            EntryField {
                automationId: "txtPrevSealNo"
                text: section.vm.PrevTempSealNumber

                onEdited: section.vm.PrevTempSealNumber = text.toUpperCase()
            }
        }
        Line {
            visible: section.vm.IsBrenmoSealVisible

            TickBox {
                checked: section.vm.IsBrenmoSeal
                text: "is Brenmo Seal"

                onEdited: section.vm.IsBrenmoSeal = checked
            }
        }
        Line {
            caption: "Seal No:"
            visible: section.vm.IsContainer

            EntryField {
                automationId: "txtSealNo"
                text: section.vm.SealNo

                onEdited: section.vm.SealNo = text.toUpperCase()
            }
        }
        Line {
            caption: "Applied By:"
            visible: section.vm.IsContainer

            EntryField {
                automationId: "txtSealAppliedBy"
                text: section.vm.SealAppliedBy

                onEdited: section.vm.SealAppliedBy = text.toUpperCase()
            }
        }
        Line {
            caption: "LO Temp:"

            NumberField {
                automationId: "txtLOTEmperature"
                decimals: 2
                isJudgedByPage: true
                number: section.vm.LOTemperature

                onCompleted: line => section.vm.LOTemperature_Validate(Numbers.read(line, decimals))
                onEdited: section.vm.LOTemperature = number
            }
        }
        Line {
            caption: "Temp Recorder:"
            visible: section.vm.TempRecorderVisible

            EntryField {
                automationId: "txtTempRecorder"
                text: section.vm.TempRecorder

                onCompleted: section.vm.TempRecorder_Validate()
                onEdited: section.vm.TempRecorder = text.toUpperCase()
            }
        }
        Line {
            caption: "Temp Recorder Extra:"
            visible: section.vm.TempRecorderExtraVisible

            EntryField {
                automationId: "txtTempRecorderExtra"
                text: section.vm.TempRecorderExtra

                onCompleted: section.vm.TempRecorderExtra_Validate()
                onEdited: section.vm.TempRecorderExtra = text.toUpperCase()
            }
        }
        Line {
            caption: "LO Protocol:"

            ComboSelect {
                automationId: "cboLOProtocol"
                displayMember: "Code"
                items: section.vm.ClearanceProtocol
                selectedItem: section.vm.SelectedClearanceProtocol

                onEdited: section.vm.SelectedClearanceProtocol = selectedItem
            }
        }
        Line {
            caption: "Tare Weight:"
            visible: section.vm.IsContainer

            NumberField {
                automationId: "txtTareWeight"
                isJudgedByPage: true
                maximumLength: 4
                number: section.vm.TareWeight

                onCompleted: line => section.vm.TareWeight_Validate(Numbers.read(line, decimals))
                onEdited: section.vm.TareWeight = number
            }
        }
        InfoTile {
            automationId: "lblSharedContainer"
            backColor: "lightyellow"
            caption: "Shared Container:"
            value: section.vm.SharedContainer
            valueSize: Theme.mediumSize
            visible: section.vm.IsContainer
        }
    }

    /// An input beside its caption.
    component Line: StarGrid {
        property alias caption: label.text
        default property alias input: place.data

        columns: "130,*"

        CaptionLabel { id: label }
        StackBox { id: place; StarGrid.column: 1 }
    }
}
