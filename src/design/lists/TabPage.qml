import QtQuick

/// One page of a TabPages or StepPages. It lives as long as they do, shown or not.
Item {
    property var title: undefined
    /// A count on the header.
    property var badge: undefined
}
