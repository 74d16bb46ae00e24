pragma ComponentBehavior: Bound
import QtQuick
import QtQuick.Templates as T
import Quorvel.Design

/// Pages of which one is shown. With headers an operator chooses; without, only the view model does:
///
///     TabPages {
///         current: root.vm.SelectedTab
///         onEdited: root.vm.SelectedTab = current
///         TabPage { title: "Details"; … }
///         TabPage { title: "Packs"; badge: root.vm.PackCount; … }
///     }
InputItem {
    id: tabs

    property alias current: tabs.value
    property bool hasHeaders: true
    property int headerHeight: 44
    property int titleSize: Theme.bodySize
    /// A function index => bool that may refuse a tap on a header.
    property var canOpen: undefined
    default property alias pages: holder.data
    readonly property int index: current ?? 0
    readonly property var shown: Array.from(holder.children).filter(item => item instanceof FocusScope)

    function show(index: int): void {
        const mayOpen = canOpen ?? (() => true);
        if (index !== tabs.index && mayOpen(index))
            enter(index);
    }

    implicitWidth: 300
    implicitHeight: 300

    Row {
        id: headers

        width: parent.width
        height: tabs.hasHeaders ? tabs.headerHeight : 0
        visible: tabs.hasHeaders

        Repeater {
            model: tabs.hasHeaders ? tabs.shown : []

            delegate: T.AbstractButton {
                id: header

                required property int index
                required property TabPage modelData
                readonly property bool isCurrent: index === tabs.index

                width: headers.width / tabs.shown.length
                height: headers.height
                onClicked: tabs.show(index)

                background: Rectangle {
                    color: header.down ? Theme.inputFill : "transparent"

                    Rectangle {
                        anchors.bottom: parent.bottom
                        color: header.isCurrent ? Theme.accent : Theme.line
                        height: header.isCurrent ? 3 : 1
                        width: parent.width
                    }
                }

                FocusRing {}
                PlainText {
                    anchors.centerIn: parent
                    width: Math.min(implicitWidth, parent.width - 30)
                    color: header.isCurrent ? Theme.accent : Theme.ink
                    elide: Text.ElideRight
                    font.bold: header.isCurrent
                    font.pixelSize: tabs.titleSize
                    text: header.modelData.title ?? ""

                    Item {
                        height: parent.height
                        width: parent.width + 12

                        CountBadge {
                            count: header.modelData.badge
                        }
                    }
                }
            }
        }
    }

    Item {
        id: holder

        y: headers.height
        width: parent.width
        height: parent.height - y

        SecondTapGuard { shows: tabs.index }
    }

    Instantiator {
        model: tabs.shown

        delegate: QtObject {
            id: place

            required property int index
            required property TabPage modelData
            readonly property list<Binding> bindings: [
                Binding {
                    target: place.modelData
                    property: "visible"
                    value: place.index === tabs.index
                },
                Binding {
                    target: place.modelData
                    property: "width"
                    value: holder.width
                },
                Binding {
                    target: place.modelData
                    property: "height"
                    value: holder.height
                }
            ]
        }
    }
}
