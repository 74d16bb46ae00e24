import QtQuick
import Quorvel.Design

/// What an operator sees and is asked while a truck is loaded.
StackBox {
    id: panel

    /// Before each caption. Under a heading none is needed.
    property string mark: " - "

    spacing: 0

    SwitchRow {
        automationId: "swUseStillToLoadSwitch"
        name: "IsUseStillToLoad"
        text: panel.mark + "Use Still To Load"
    }
    SwitchRow {
        automationId: "swPromptUserToCommitSwitch"
        name: "IsPromptUserToCommit"
        text: panel.mark + "Prompt User before Commit"
    }
}
