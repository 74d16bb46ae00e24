pragma ComponentBehavior: Bound
import QtQuick
import Quorvel.Core
import Quorvel.Design

/// A button in one of the looks of the theme, with a text, a picture or both.
///
/// A click runs the layout's own handler first, then `command` with its parameter. `canExecute` is asked once a click
/// whether the command may run: that question may itself ask the operator, so it never greys the button.
Rectangle {
    id: button

    property var text: undefined
    property ButtonStyle look: Theme.primaryButtonStyle
    property var iconSource: undefined
    property int iconSize: 24
    /// Puts the picture over the text.
    property bool iconOnTop: false
    property var backColor: undefined
    property var textColor: undefined
    property var borderColor: undefined
    property var fontSize: undefined
    property int lines: 2
    property var command: undefined
    property var commandParameter: undefined
    property var canExecute: undefined
    /// Swallows clicks while it is true.
    property var busy: undefined
    /// Leaves the focus to nobody after a click.
    property bool releasesFocus: false
    property string automationId: ""
    property string derivedId: ""

    readonly property bool isMainAction: parent instanceof ActionBar
    readonly property int leastHeight: isMainAction ? Math.max(Theme.standardButtonStyle.height, Theme.touchHeight)
                                                    : look.height || Theme.touchHeight
    readonly property bool down: area.pressed && area.containsMouse
    readonly property color currentText: enabled ? textColor ?? look.text
                                                 : Theme.legible(textColor ?? look.disabledText, look.disabledFill)

    signal clicked

    function click() {
        if (!enabled || busy)
            return;
        const dialog = Dialogs.current;
        forceActiveFocus(Qt.MouseFocusReason);
        if (Dialogs.current !== dialog)
            return; // the text that was left for this button is refused
        Entries.press(button, text ?? "", () => {
            clicked();
            const mayRun = canExecute ?? (() => true);
            const job = command;
            if (job && mayRun(commandParameter))
                job(commandParameter);
        });
        if (releasesFocus)
            focus = false;
    }

    Accessible.name: text ?? ""
    Accessible.onPressAction: click()
    Accessible.role: Accessible.Button
    Keys.onSpacePressed: click()
    activeFocusOnTab: true
    border.color: borderColor ?? (enabled ? look.border : look.disabledBorder)
    border.width: look.borderWidth
    color: {
        if (!enabled)
            return look.disabledFill;
        if (backColor !== undefined)
            return down ? Qt.darker(backColor, 1.1) : backColor;
        return down ? look.pressedFill : look.fill;
    }
    implicitHeight: Math.max(leastHeight, parts.implicitHeight + 12)
    implicitWidth: Math.max(look.height || Theme.touchHeight, Math.ceil(words.implicitWidth) + parts.iconWidth + 24)
    objectName: automationId || derivedId
    radius: look.radius

    onTextChanged: derivedId = derivedId || Theme.automationId("btn_", String(text ?? ""))

    Grid {
        id: parts

        readonly property real iconWidth: button.iconSource && !button.iconOnTop ? button.iconSize + columnSpacing : 0

        anchors.centerIn: parent
        columnSpacing: 8
        columns: button.iconOnTop || !button.iconSource || !words.text ? 1 : 2
        horizontalItemAlignment: Grid.AlignHCenter
        rowSpacing: 2
        verticalItemAlignment: Grid.AlignVCenter

        OnDemand {
            when: !!button.iconSource
            visible: when

            JexIcon {
                color: button.currentText
                iconSource: button.iconSource
                size: button.iconSize
            }
        }
        PlainText {
            id: words

            readonly property real room: button.width - 12 - parts.iconWidth

            // No binding: the implicit width of a text wavers while it is cut short.
            function fit(): void {
                width = Math.min(Math.ceil(implicitWidth), room);
            }

            color: button.currentText
            elide: Text.ElideRight
            font.bold: button.isMainAction || button.look.bold
            font.pixelSize: button.fontSize ?? button.look.fontSize
            horizontalAlignment: Text.AlignHCenter
            maximumLineCount: button.lines
            text: button.text ?? ""
            visible: text !== ""
            wrapMode: Theme.wrapMode
            onImplicitWidthChanged: fit()
            onRoomChanged: fit()
        }
    }

    FocusRing {
        anchors.margins: -2
    }
    MouseArea {
        id: area

        anchors.fill: parent
        onClicked: button.click()
    }
}
