import QtQuick

/// One page of a TabPages or StepPages. It lives as long as they do, shown or not. As a scope of its own it keeps its
/// entries from counting as parts of the input that holds the pages: a tap beside one drops its focus.
FocusScope {
    property var title: undefined
    /// A count on the header.
    property var badge: undefined
}
