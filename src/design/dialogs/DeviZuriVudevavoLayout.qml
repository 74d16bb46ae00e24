import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property DeviZuriVudevavo page

    dialog: page
    maximumWidth: 330

    JexLabel {
        automationId: "textEntry"
        text: root.page.Text
    }
}
