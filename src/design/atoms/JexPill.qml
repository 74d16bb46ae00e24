import Quorvel.Design

/// The ground of a small choice.
RoundBox {
    property int pillState: ControlState.JexPillState.Checked
    property int pillType: ControlType.JexPillType.SingleSelect

    color: {
        if (Theme.dark)
            return "black";
        switch (pillState) {
        case ControlState.JexPillState.Unchecked:
            return "#d2d5dc";
        case ControlState.JexPillState.Disabled:
            return "#f2f1f7";
        default:
            return "#818e97";
        }
    }
    radius: 20
}
