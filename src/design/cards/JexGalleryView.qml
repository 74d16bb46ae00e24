import QtQuick
import Quorvel.Design

/// Pictures as square tiles, as many in a line as have room. Grouped, each group's tiles stand under its title.
JexFlexList {
    flexColumnMinWidth: 112
    groupKeyField: "GroupTitle"

    Image {
        property var row

        asynchronous: true
        autoTransform: true
        fillMode: Image.PreserveAspectCrop
        height: 112
        source: row?.ImageSource ?? row?.ImageUrl ?? ""
        sourceSize.height: 208
    }
}
