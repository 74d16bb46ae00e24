pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Design

/// A task in steps. Upright, one step is shown, with the way back and on below it; lying, all steps stand side by side.
///
///     StepPages {
///         current: root.vm.CurrentStep
///         onEdited: root.vm.CurrentStep = current
///         steps: root.vm.ProgressStepsCollection
///         TabPage { … }
///         TabPage { … }
///     }
///
/// With `pagesPerStep` it keeps its bar whichever way it lies, and a step may show several pages: side by side, or one
/// above the other on an upright handheld.
InputItem {
    id: wizard

    property alias current: wizard.value
    /// What the bar between the buttons shows; see StepBar.
    property var steps: undefined
    /// How many of the pages each step shows: [2, 1] puts the first two into one step.
    property var pagesPerStep: undefined
    property bool isSideBySide: !pagesPerStep && width > height
    property var previousText: undefined
    property var nextText: undefined
    /// Further buttons; they stand before the one that leads on.
    property alias buttons: further.data
    property var canGoBack: undefined
    property var canGoOn: undefined
    /// Off for a page that decides on `next` and `previous` itself, perhaps after a question.
    property bool movesItself: true
    default property alias pages: holder.data
    readonly property int index: current ?? 0
    readonly property var shown: Array.from(holder.children).filter(item => item instanceof FocusScope)
    readonly property var counts: isSideBySide ? [shown.length] : Array.from(pagesPerStep ?? shown.map(() => 1))
    /// The pages in sight.
    readonly property int firstPage: isSideBySide ? 0 : counts.slice(0, index).reduce((sum, count) => sum + count, 0)
    readonly property int pageCount: counts[isSideBySide ? 0 : index] ?? 0
    readonly property bool isStacked: height > width && width < pageCount * 340

    signal next
    signal previous

    implicitWidth: 300
    implicitHeight: 300

    Item {
        id: holder

        Ground.showsInTurn: !wizard.isSideBySide
        width: parent.width
        height: parent.height - (bar.visible ? bar.height : 0)

        SecondTapGuard { shows: wizard.firstPage }
    }

    Instantiator {
        model: wizard.shown

        delegate: QtObject {
            id: place

            required property int index
            required property TabPage modelData
            readonly property int position: index - wizard.firstPage
            readonly property real room: wizard.isStacked ? holder.height : holder.width
            readonly property real share: room / Math.max(1, wizard.pageCount)
            readonly property list<Binding> bindings: [
                Binding {
                    target: place.modelData
                    property: "visible"
                    value: place.position >= 0 && place.position < wizard.pageCount
                },
                Binding {
                    target: place.modelData
                    property: "x"
                    value: wizard.isStacked ? 0 : place.position * place.share
                },
                Binding {
                    target: place.modelData
                    property: "y"
                    value: wizard.isStacked ? place.position * place.share : 0
                },
                Binding {
                    target: place.modelData
                    property: "width"
                    value: wizard.isStacked ? holder.width : place.share
                },
                Binding {
                    target: place.modelData
                    property: "height"
                    value: wizard.isStacked ? place.share : holder.height
                }
            ]
        }
    }

    StackBox {
        id: bar

        anchors.bottom: parent.bottom
        width: parent.width
        height: Theme.touchHeight + 12
        orientation: Qt.Horizontal
        padding: [Theme.spacing, 4]
        visible: !wizard.isSideBySide

        // "Next" may be tapped again at once, but not when it has turned into "Commit".
        SecondTapGuard { shows: wizard.nextText }
        AppButton {
            StackBox.align: Qt.AlignVCenter
            StackBox.minimumWidth: 80
            automationId: "btnPrev"
            enabled: wizard.canGoBack ?? wizard.index > 0
            look: Theme.prevnextButtonStyle
            text: wizard.previousText ?? "Prev"
            onClicked: {
                wizard.previous();
                if (wizard.movesItself)
                    wizard.enter(Math.max(0, wizard.index - 1));
            }
        }
        StepBar {
            StackBox.expand: true
            steps: wizard.steps
        }
        StackBox {
            id: further

            StackBox.align: Qt.AlignVCenter
            orientation: Qt.Horizontal
            visible: children.length > 0
        }
        AppButton {
            StackBox.align: Qt.AlignVCenter
            StackBox.minimumWidth: 80
            automationId: "btnNext"
            enabled: wizard.canGoOn ?? wizard.index < wizard.counts.length - 1
            look: Theme.prevnextButtonStyle
            text: wizard.nextText ?? "Next"
            onClicked: Entries.goOn(wizard, () => {
                wizard.next();
                if (wizard.movesItself)
                    wizard.enter(Math.min(wizard.counts.length - 1, wizard.index + 1));
            })

            SecondTapGuard { shows: wizard.nextText; within: 1000 } // nothing takes back a "Commit"
        }
    }
}
