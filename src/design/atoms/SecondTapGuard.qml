import QtQuick

/// For a button that can't be taken back and comes to stand where the operator has just tapped: it stays off for as
/// long as a glove may take over its second tap.
///
///     SecondTapGuard { id: guard; hasAppeared: root.isLastStep }
///     AppButton { enabled: !guard.running; text: "Commit" }
Timer {
    required property bool hasAppeared

    interval: 1000
    running: hasAppeared
}
