import QtQuick
import Quorvel.Core
import Quorvel.Design

/// How a pallet, or one of its grower lines, stands: holds, last known location and a tile for each indicator. It shows
/// what its context has under the names below, and leaves empty what that lacks.
///
///     IndicatorControl {
///         context: root.vm.Pallet
///         showEPHolds: Settings.PalletEnquiryLandscapeView
///         showHolds: !showEPHolds
///     }
FrameBox {
    id: panel

    property var context: undefined
    /// The holds below the tiles, one under the other.
    property bool showHolds: true
    /// The holds at the top, side by side.
    property bool showEPHolds: true
    property bool showLocation: true

    component SpareTile: IndicatorTile { color: Theme.dark ? "#4a4a4a" : "whitesmoke" }

    look: Theme.defaultFrameStyle

    StackBox {
        CaptionLabel {
            text: AppResources.INDICATORS
        }
        StarGrid {
            columns: "50*,50*"
            objectName: "pnlEPStuff"
            visible: panel.showEPHolds

            HoldBox {
                StarGrid.rowSpan: 2
                caption: AppResources.LMarket.toUpperCase()
                holds: panel.context?.MarketHolds
            }
            HoldBox {
                StarGrid.column: 1
                caption: AppResources.INTERNAL
                holds: panel.context?.InternalHolds
            }
            HoldBox {
                StarGrid.column: 1
                StarGrid.row: 1
                caption: AppResources.BLOCKED
                holds: panel.context?.BlockedHolds
            }
        }
        StarGrid {
            columns: "55*,45*"
            objectName: "pnlLocation"
            rows: "115"
            visible: panel.showLocation

            FrameBox {
                color: "#e0e0e0"
                look: Theme.indFrameStyle
                padding: 10

                StackBox {
                    spacing: 0

                    CaptionLabel {
                        fontSize: Theme.bodySize
                        text: AppResources.LAST_KNOWN_LOCATION
                    }
                    CaptionLabel {
                        StackBox.expand: true
                        bold: true
                        fontSize: Theme.mediumSize
                        fontSizeMode: Text.HorizontalFit
                        lines: 1
                        objectName: "Location"
                        text: panel.context?.Location
                    }
                    CaptionLabel {
                        text: panel.context?.LastLocationTimeDate
                    }
                    CaptionLabel {
                        text: panel.context?.LastLocationTimeTime
                    }
                }
            }
            FrameBox {
                StarGrid.column: 1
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
                        lines: 3
                        text: panel.context?.ReworkReasons
                        verticalAlignment: Text.AlignTop
                    }
                }
            }
        }
        TileRow {
            IndicatorTile { caption: AppResources.LO_PRIORITY; color: "#008000"; value: panel.context?.LOPriority }
            IndicatorTile { caption: AppResources.DRY_MATTER; color: "cadetblue"; value: panel.context?.DryMatter }
            IndicatorTile {
                caption: AppResources.STOR_CHAR
                color: "#b8860b"
                value: panel.context?.StoringCharacteristic
            }
            IndicatorTile { caption: AppResources.MAT_IND; color: "#9933ff"; value: panel.context?.MaturityIndicator }
        }
        TileRow {
            IndicatorTile {
                caption: AppResources.RK_STATUS
                color: "#3399cc"
                note: panel.context?.RKStatusISO
                value: panel.context?.RepackStatus
            }
            IndicatorTile { caption: AppResources.CUST_LABEL; color: "#33cc99"; value: panel.context?.CustLabel }
            IndicatorTile {
                caption: AppResources.CC_STATUS
                color: "#ef9a99"
                note: panel.context?.CCStatusISO
                value: panel.context?.ConditionCheckStatus
            }
            IndicatorTile { caption: AppResources.PACK_IND; color: "#fbd600"; value: panel.context?.PackIndicator }
        }
        TileRow {
            IndicatorTile { caption: AppResources.MARKETER; color: "#3cb0ff"; value: panel.context?.Marketer }
            IndicatorTile { caption: "OK CHINA ISO"; color: "lightgreen"; value: panel.context?.OKChinaISO }
            IndicatorTile { caption: AppResources.PACK_ISO; color: "#e1bee7"; value: panel.context?.PackIso }
            IndicatorTile { caption: AppResources.OK_UNTIL_ISO; color: "#ffa500"; value: panel.context?.OKUntilIso }
        }
        TileRow {
            IndicatorTile { caption: AppResources.PACK_MAKE; color: "#996666"; value: panel.context?.PackMake }
            SpareTile {}
            SpareTile {}
            SpareTile {}
        }
        HoldControl {
            context: panel.context
            objectName: "pnlStuff"
            visible: panel.showHolds
        }
    }
}
