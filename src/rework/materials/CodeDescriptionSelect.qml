import QtQuick
import Quorvel.Design

/// Chooses one attribute of a material: the box shows the code, the open list "code - description".
ComboSelect {
    property string descriptionMember: "Description"

    columns: [{ member: displayMember, suffix: " -" }, { member: descriptionMember }]
    displayMember: "Code"
    listWidth: 300
}
