import QtQuick

/// What every text is drawn with. Its words may come from outside: left to itself, `Text` takes them for markup and
/// fetches the pictures that they name.
Text {
    font.family: Theme.family
    fontSizeMode: Theme.isCramped ? Text.Fit : Text.FixedSize
    minimumPixelSize: 9
    textFormat: Text.PlainText
}
