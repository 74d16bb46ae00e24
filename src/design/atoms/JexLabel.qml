import QtQuick
import Quorvel.Design

/// A label whose colour follows from what it is for.
CaptionLabel {
    id: label

    property int labelType: ControlType.JexLabelType.ControlLabel
    /// Wins over every other colour.
    property var foreColor: undefined
    property bool isActive: false

    function colorOfType(): color {
        if (Theme.dark)
            return palette.windowText;
        switch (labelType) {
        case ControlType.JexLabelType.ControlLabel:
            return enabled ? "#343434" : "#818e97";
        case ControlType.JexLabelType.HelperLabel:
            return "#818e97";
        case ControlType.JexLabelType.TabSwitchLabel:
            return isActive ? "#f2f1f7" : "#818e97";
        case ControlType.JexLabelType.NavigationBar:
            return isActive ? Theme.accent : "#818e97";
        case ControlType.JexLabelType.ImageCarousel:
            return "white";
        case ControlType.JexLabelType.PillLabel:
            return isActive ? "white" : "#818e97";
        case ControlType.JexLabelType.ErrorLabel:
            return Theme.danger;
        case ControlType.JexLabelType.SuccessLabel:
            return Theme.success;
        default:
            return "#343434";
        }
    }

    fontSize: 16
    textColor: foreColor ?? colorOfType()
}
