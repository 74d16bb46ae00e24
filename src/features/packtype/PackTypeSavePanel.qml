import QtQuick
import Quorvel.Design
import Quorvel.Features.Packtype

/// The eight attributes that are saved with the material, what a save changes, and the two buttons.
StackBox {
    id: panel

    required property ChangePackTypeViewModel vm

    spacing: 0

    ScrollColumn {
        StackBox.expand: true
        padding: 0

        SectionPanel {
            StackBox.expand: true
            active: !!panel.vm.SelectedPallet
            title: "RUZ EXTRA ATTRIBUTES"

            Halves {
                spacing: isLying ? Theme.spacing : 4

                StackBox {
                    spacing: 4

                    PackTypeAttributeRow {
                        attribute: panel.vm.Choices.Plant
                        automationId: "cmbRUZPlant"
                        caption: "RUZ Plant"
                        enabled: panel.vm.Choices.PlantEnabled
                    }
                    PackTypeAttributeRow {
                        attribute: panel.vm.Choices.PackIndicator
                        automationId: "cmbPackagingIndicator"
                        caption: "Packaging Indicator"
                        watermark: "Select Pack Indicator"
                    }
                    PackTypeAttributeRow {
                        attribute: panel.vm.Choices.PackLabel
                        automationId: "cmbPackLabel"
                        caption: "Pack Label"
                    }
                    PackTypeAttributeRow {
                        attribute: panel.vm.Choices.CustomerLabel
                        automationId: "cmbCustomerLabel"
                        caption: "Customer Label"
                    }
                }
                StackBox {
                    spacing: 4

                    PackTypeAttributeRow {
                        attribute: panel.vm.Choices.SubBrand
                        automationId: "cmbSubBrand"
                        caption: "Sub Brand"
                    }
                    PackTypeAttributeRow {
                        attribute: panel.vm.Choices.ConditioningIndicator
                        automationId: "cmbConditionIndicator"
                        caption: "Condition Indicator"
                        watermark: "Select Conditioning Indicator"
                    }
                    PackTypeAttributeRow {
                        attribute: panel.vm.Choices.TrialPackIndicator
                        automationId: "cmbTrialPackIndicator"
                        caption: "Trial Pack Indicator"
                    }
                    PackTypeAttributeRow {
                        attribute: panel.vm.Choices.TemperatureIndicator
                        automationId: "cmbTemperatureIndicator"
                        caption: "Temperature Indicator"
                    }
                }
            }
        }
    }
    Halves {
        StackBox.expand: false
        padding: [0, 6, 0, 0]

        StackBox {
            equal: true
            orientation: Qt.Horizontal

            PackTypeTile {
                automationId: "tileMaterialFrom"
                backColor: "aliceblue"
                borderColor: "#d8dfe5"
                caption: "Material From"
                value: panel.vm.SelectedPallet?.Material ?? ""
            }
            PackTypeTile {
                automationId: "tileMaterialTo"
                backColor: "orange"
                borderColor: "#ce8600"
                caption: "Material To"
                value: (panel.vm.MaterialSelection ?? panel.vm.SelectedPallet)?.Material ?? ""
            }
        }
        ClearAndSave {
            enabled: !!panel.vm.SelectedPallet
            onClearClicked: panel.vm.Clear_DataCommand()
            onSaveClicked: panel.vm.Save_UserCommand()
        }
    }
}
