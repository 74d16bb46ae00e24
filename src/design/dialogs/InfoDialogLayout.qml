import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property InfoDialog page

    dialog: page
    hasButtons: false

    JexLabel {
        text: root.page.Text
    }
}
