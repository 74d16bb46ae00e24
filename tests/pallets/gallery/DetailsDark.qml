import QtQuick
import Quorvel.Design

Details {
    Component.onCompleted: Theme.dark = true
}
