import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property YesNoDialog page

    dialog: page
    maximumWidth: 400
    primaryButtonType: page.PrimaryButtonType

    JexLabel { text: root.page.Text }
}
