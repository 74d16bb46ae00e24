import QtQuick

/// How a row of choices looks, one of which is marked.
QtObject {
    required property color fill
    required property color text
    required property color selectedFill
    required property color selectedText
}
