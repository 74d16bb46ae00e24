import QtQuick
import Quorvel.Design

Flyouts {
    shown: search

    Binding {
        property: "dark"
        target: Theme
        value: true
    }
}
