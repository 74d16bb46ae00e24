import QtQuick
import Quorvel.Design

StackBox {
    color: Theme.page
    padding: 10

    CaptionLabel { text: "Pallet validation"; look: Theme.defaultPopupTitle }
    CaptionLabel { text: undefined }
    CaptionLabel { text: "An ordinary label wraps where it must, because a text that an operator can't read to its end is worse than a taller line" }
    CaptionLabel { text: "One line is cut with dots when it is too long for the place that the layout gives to it, like here"; lines: 1 }
    BoundText { format: "Error count: {0:n0}   {1} of {2}"; values: [12345, 7, undefined] }
    StarGrid {
        columns: "*,*"

        AppButton { text: "Clear"; look: Theme.secondButtonStyle }
        AppButton { StarGrid.column: 1; text: "Save"; look: Theme.standardButtonStyle }
        AppButton { StarGrid.row: 1; text: "Clear"; look: Theme.secondButtonStyle; enabled: false }
        AppButton { StarGrid.row: 1; StarGrid.column: 1; text: "Save"; look: Theme.standardButtonStyle; enabled: false }
        AppButton { StarGrid.row: 2; text: "Holds"; look: Theme.secondaryButtonStyle }
        AppButton { StarGrid.row: 2; StarGrid.column: 1; text: "Print labels for all pallets of this row again"; iconSource: "printer.png" }
        AppButton { StarGrid.row: 3; text: "Details"; look: Theme.linkButtonStyle }
        AppButton { StarGrid.row: 3; StarGrid.column: 1; text: "Next"; look: Theme.prevnextButtonStyle }
        AppButton { StarGrid.row: 4; text: "Tertiary"; look: Theme.tertiarySFButtonStyle }
        AppButton { StarGrid.row: 4; StarGrid.column: 1; text: "Sign"; iconSource: "sign.png"; iconOnTop: true; look: Theme.secondaryButtonStyle }
    }
}
