import QtQuick
import Quorvel.Core
import Quorvel.Design

/// How a scanned pallet stands while it is put somewhere: where it was, its order, a tile for each indicator, why it
/// needs rework, and its holds. With little room the tiles stand above the rest, otherwise beside it.
StackBox {
    id: panel

    property var context: undefined
    /// The height that the page gives. A panel that is as high as its content has no say in how it is arranged: it would
    /// turn to and fro.
    readonly property real givenHeight: height > implicitHeight ? height : 0
    readonly property bool isUpright: width <= 768 && givenHeight <= 1280

    /// Holds a place in its row, and isn't seen.
    component SpareTile: IndicatorTile { opacity: 0 }

    CaptionLabel {
        text: AppResources.INDICATORS
    }
    StackBox {
        StackBox.expand: true
        equal: !panel.isUpright
        objectName: "outerStack"
        orientation: panel.isUpright ? Qt.Vertical : Qt.Horizontal

        StackBox {
            TileRow {
                IndicatorTile {
                    caption: AppResources.LAST_KNOWN_LOCATION
                    color: "lightgray"
                    objectName: "LastLocation"
                    value: panel.context?.LastLocation
                }
                IndicatorTile { caption: AppResources.ORDER; color: "slateblue"; value: panel.context?.OrderNumber }
                IndicatorTile { caption: AppResources.LO_PRIORITY; color: "#008000"; value: panel.context?.LoPriority }
                IndicatorTile {
                    caption: AppResources.MAT_IND
                    color: "#9933ff"
                    value: panel.context?.MaturityIndicator
                }
            }
            TileRow {
                IndicatorTile { caption: AppResources.DRY_MATTER; color: "#0000cd"; value: panel.context?.DryMatter }
                IndicatorTile {
                    caption: AppResources.STOR_CHAR
                    color: "#b8860b"
                    value: panel.context?.StoringCharacteristic
                }
                IndicatorTile { caption: AppResources.OK_UNTIL_ISO; color: "#ffa500"; value: panel.context?.OkUntilISO }
                IndicatorTile {
                    caption: AppResources.CC_STATUS
                    color: "#f6b26b"
                    note: panel.context?.CCStatusISO
                    value: panel.context?.CCStatus
                }
            }
            TileRow {
                IndicatorTile {
                    caption: AppResources.RK_STATUS
                    color: "#f6b26b"
                    note: panel.context?.RKStatusISO
                    value: panel.context?.RepackStatus
                }
                IndicatorTile { caption: AppResources.LOADED_STATUS; color: "#c27ba0"; value: panel.context?.LoadStatus }
                IndicatorTile { caption: "OK China ISO"; color: "lightgreen"; value: panel.context?.OKChinaISO }
                IndicatorTile { caption: AppResources.CUST_LABEL; color: "#69f0ae"; value: panel.context?.CustomerLabel }
            }
            TileRow {
                IndicatorTile { caption: AppResources.PACK_IND; color: "#c27ba0"; value: panel.context?.PackIndicator }
                SpareTile {}
                SpareTile {}
                SpareTile {}
            }
        }
        StackBox {
            StackBox.expand: true

            FrameBox {
                StackBox.expand: true
                color: "lightblue"
                look: Theme.indFrameStyle
                padding: 10

                StackBox {
                    CaptionLabel {
                        fontSize: Theme.bodySize
                        text: AppResources.REWORK_REASONS
                    }
                    CaptionLabel {
                        StackBox.expand: true
                        text: panel.context?.ReworkReasons
                        verticalAlignment: Text.AlignTop
                    }
                }
            }
            HoldControl {
                context: panel.context
            }
        }
    }
}
