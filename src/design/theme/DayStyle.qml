import QtQuick

/// How the days of a calendar are written, and what lies behind them.
QtObject {
    property color selectedBackground: "transparent"
    property color selectedText: "white"
    property color currentMonthText: "black"
    property color todayText: "black"
    property color todayBackground: "transparent"
    property color text: "gray"
}
