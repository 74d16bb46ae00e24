import Quorvel.Design

/// What an operator sees and is asked while a truck is loaded.
StackBox {
    spacing: 0

    SwitchRow { name: "IsUseStillToLoad"; text: "Use Still To Load" }
    SwitchRow { name: "IsPromptUserToCommit"; text: "Prompt User before Commit" }
}
