import QtQuick
import Quorvel.Design
import Quorvel.Features.Radidar
import Quorvel.Locations

WorkScreen {
    id: root

    readonly property BinLocateViewModel vm: page.viewModel as BinLocateViewModel

    ScrollColumn {
        StackBox.expand: true
        padding: 10

        FrameBox {
            color: Theme.activeSectionFill
            look: Theme.defaultBorderGroupStyle
            padding: 10

            StackBox {
                RadidarEntry {
                    automationId: "txtScanItem"
                    caption: "Bin number: "
                    isForNext: () => root.vm.isPlaceOfItemBefore()
                    numberLength: 8
                    placeholder: "Scan or type a Bin number"
                    text: root.vm.ItemScanned
                    onCompleted: text => root.vm.CommandItemEnter(text)
                    onEdited: text => root.vm.OnItemTyped(text)
                }
                RadidarEntry {
                    automationId: "txtRoom"
                    caption: "Location Room: "
                    countsAgain: true
                    placeholder: "Scan or type a location Room"
                    text: root.vm.LocationRoom
                    onCompleted: text => root.vm.CommandRoomEnter(text)
                    onEdited: text => {
                        root.vm.LocationRoom = text;
                        root.vm.OnPlaceTyped();
                    }
                }
                RadidarEntry {
                    automationId: "txtRow"
                    caption: "Location Row: "
                    countsAgain: true
                    placeholder: "Scan or type a location Row"
                    text: root.vm.LocationRow
                    onCompleted: text => root.vm.CommandRowEnter(text)
                    onEdited: text => {
                        root.vm.LocationRow = text;
                        root.vm.OnPlaceTyped();
                    }
                }
                RadidarEntry {
                    automationId: "txtColumn"
                    caption: "Row Column: "
                    countsAgain: true
                    placeholder: "Scan or type a location Column"
                    text: root.vm.LocationColumn
                    onCompleted: text => root.vm.CommandColumnEnter(text)
                    onEdited: text => {
                        root.vm.LocationColumn = text;
                        root.vm.OnPlaceTyped();
                    }
                }
                RadidarEntry {
                    automationId: "txtLevel"
                    caption: "Row Height: "
                    countsAgain: true
                    placeholder: "Scan or type a location Level"
                    text: root.vm.LocationLevel
                    onCompleted: text => root.vm.CommandLevelEnter(text)
                    onEdited: text => {
                        root.vm.LocationLevel = text;
                        root.vm.OnPlaceTyped();
                    }
                }
                Rectangle { color: Theme.line; implicitHeight: 1 }
                StackBox {
                    equal: true
                    orientation: Qt.Horizontal

                    InfoTile {
                        automationId: "tileMaterial"
                        backColor: "#f9f4ce"
                        caption: "Material"
                        value: root.vm.MaterialDescription
                        valueColor: "black"
                        valueHeight: 44
                        valueSize: Theme.mediumSize
                    }
                    InfoTile {
                        automationId: "tileKpins"
                        backColor: "darkorchid"
                        caption: "Kpins"
                        value: root.vm.KPINs
                        valueColor: "white"
                        valueHeight: 44
                        valueSize: Theme.mediumSize
                    }
                }
            }
        }
        FrameBox {
            color: Theme.activeSectionFill
            look: Theme.defaultBorderGroupStyle
            padding: 10

            QueueBoxes {
                busyText: "Loading Location Batches, please wait..."
                equal: true
            }
        }
    }
}
