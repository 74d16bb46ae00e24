import QtQuick
import Quorvel.Design

DialogCard {
    id: root

    required property InfoDialog page

    closeButtonVisible: true
    title: page.Title

    onDismissed: page.OnDismissButtonClicked()

    JexLabel {
        fontSize: 16
        text: root.page.Text
        width: root.bodyWidth
    }
}
