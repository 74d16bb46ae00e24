pragma ComponentBehavior: Bound
import Quorvel.Design

/// Lists what was refused. Takes:
///
///     PROPERTY(bool, CanShowErrorPopup)
///     LIST(QString, ErrorCollection)
///     Q_INVOKABLE void Error_CloseCommand();  // closes it
ReworkPopup {
    id: popup

    open: !!vm?.CanShowErrorPopup
    title: "Errors"
    onButtonClicked: vm.Error_CloseCommand()
    onEdited: vm.CanShowErrorPopup = open

    DataGrid {
        objectName: "grdError"
        rows: popup.vm?.ErrorCollection

        GridColumn { header: "Errors"; value: error => error; wrap: true }
    }
}
