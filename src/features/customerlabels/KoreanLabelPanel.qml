import QtQuick
import Quorvel.Design
import Quorvel.Features.Customerlabels

/// Labels for Korea that name the packhouse.
StackBox {
    id: panel

    required property PrintCustomerLabelsViewModel vm

    PackhouseChoiceRow { vm: panel.vm }
    LabelChoiceRow {
        automationId: "cmbCustomerLabelStyle"
        caption: "Customer Label Style"
        displayMember: "CustomerLabelStyleCode"
        items: panel.vm.CustomerLabelStyles
        selectedItem: panel.vm.SelectedCustomerLabelStyle
        watermark: "Select Customer Label Style"
        onChosen: item => panel.vm.SelectedCustomerLabelStyle = item
    }
}
