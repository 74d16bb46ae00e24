import QtQuick
import Quorvel.Design

Flyouts {
    shown: calendar

    Binding {
        property: "dark"
        target: Theme
        value: true
    }
}
