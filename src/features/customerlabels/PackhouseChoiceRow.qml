import QtQuick
import Quorvel.Features.Customerlabels

/// The packhouse that a label names.
LabelChoiceRow {
    required property PrintCustomerLabelsViewModel vm

    automationId: "cmbPackhouse"
    caption: "Packhouse"
    displayMember: "PackhouseCode"
    items: vm.Packhouses
    selectedItem: vm.SelectedPackhouse
    watermark: "Select Packhouse"
    onChosen: item => vm.SelectedPackhouse = item
}
