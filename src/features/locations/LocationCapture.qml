import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Locations
import Quorvel.Locations
import Quorvel.Pallets
import Quorvel.Settings

/// Where item and place are scanned or typed, with what waits to be sent, and Save.
FrameBox {
    id: panel

    required property SetPalletOrBinLocationViewModel vm
    /// Two entries stand in a line. By the window, of which it has half on a handheld on its side: following its own
    /// width makes Qt leak a binding.
    readonly property bool isWide: Window.width > 768 && Window.height >= Theme.lowHeight

    /// Where the second entry of a line has its caption.
    readonly property int second: isWide ? 2 : 0

    function focusEntry(name: string): void {
        const entries = { PALLET: txtPallet, ROOM: txtRoom, ROW: txtRow, COLUMN: txtPosition, LEVEL: txtLevel };
        entries[name.toUpperCase()]?.forceActiveFocus();
    }

    component Entry: EntryField {
        StarGrid.column: 1
        fontSize: 20
    }

    color: Theme.activeSectionFill
    look: Theme.defaultBorderGroupStyle
    padding: 6

    StackBox {
        StarGrid {
            StackBox.expand: true
            columns: panel.isWide ? "120,*,auto,*" : "120,*"
            spacing: 6

            CaptionLabel {
                text: AppResources.PalletorBin
            }
            Entry {
                id: txtPallet

                StarGrid.columnSpan: panel.isWide && !panel.vm.IsPalletVisible ? 3 : 1
                automationId: "txtName"
                isForNext: () => panel.vm.isPlaceOfItemBefore()
                numberLength: panel.vm.isItemNumber(panel.vm.ItemNumber) ? 0 : 8
                placeholder: AppResources.Scan_Item_here
                submits: save
                text: panel.vm.ItemNumber
                upperCase: true
                onCompleted: text => panel.vm.OnPalletEnterAsync(text)
                onEdited: panel.vm.OnItemNumberTyped(text)
            }
            MaterialControl {
                StarGrid.column: panel.isWide ? 2 : 0
                StarGrid.columnSpan: 2
                StarGrid.row: panel.isWide ? 0 : 1
                context: panel.vm.PalletData
                visible: panel.vm.IsPalletVisible
            }
            CaptionLabel {
                StarGrid.row: 2
                text: "Room Select"
                visible: Settings.LocationsUseCoolstoreDropdown
            }
            ComboSelect {
                StarGrid.column: 1
                StarGrid.columnSpan: panel.isWide ? 3 : 1
                StarGrid.row: 2
                automationId: "cboRoomSelect"
                displayMember: "RoomCode"
                isEditable: true
                items: panel.vm.Rooms
                selectedItem: panel.vm.SelectedRoom
                visible: Settings.LocationsUseCoolstoreDropdown
                onEdited: panel.vm.OnRoomChosen(selectedItem)
            }
            StackBox {
                StarGrid.row: 3
                orientation: Qt.Horizontal

                CaptionLabel {
                    text: AppResources.Room
                }
                ComboSelect {
                    StackBox.expand: true
                    StackBox.preferredWidth: 60
                    automationId: "cboSitePrefix"
                    displayMember: "Description"
                    items: panel.vm.SitePrefixCollection
                    selectedItem: panel.vm.DefaultSitePrefix
                    visible: Settings.ShowSitePrefixInLocation
                    onEdited: panel.vm.OnSitePrefixChosen(selectedItem)
                }
            }
            Entry {
                id: txtRoom

                StarGrid.row: 3
                automationId: "txtRoom"
                countsAgain: true
                placeholder: AppResources.Scan_Room_here
                submits: save
                text: panel.vm.LocationRoom
                upperCase: true
                onCompleted: text => panel.vm.OnRoomEnterAsync(text)
                onEdited: {
                    panel.vm.LocationRoom = text;
                    panel.vm.beginPlace();
                }
            }
            CaptionLabel {
                StarGrid.column: panel.second
                StarGrid.row: panel.isWide ? 3 : 4
                text: AppResources.Row
            }
            Entry {
                id: txtRow

                StarGrid.column: panel.second + 1
                StarGrid.row: panel.isWide ? 3 : 4
                automationId: "txtRow"
                countsAgain: true
                numericKeyboard: Settings.UseNumericKeyboardLocationRow
                placeholder: AppResources.Scan_Row_here
                submits: save
                text: panel.vm.LocationRow
                onCompleted: text => panel.vm.OnRowEnterAsync(text)
                onEdited: {
                    panel.vm.LocationRow = text;
                    panel.vm.beginPlace();
                }
            }
            CaptionLabel {
                StarGrid.row: panel.isWide ? 4 : 5
                text: AppResources.Column
            }
            Entry {
                id: txtPosition

                StarGrid.row: panel.isWide ? 4 : 5
                automationId: "txtPosition"
                countsAgain: true
                numericKeyboard: true
                placeholder: "Type Position here"
                submits: save
                text: panel.vm.LocationColumn
                onCompleted: text => panel.vm.OnColumnEnterAsync(text)
                onEdited: {
                    panel.vm.LocationColumn = text;
                    panel.vm.beginPlace();
                }
            }
            CaptionLabel {
                StarGrid.column: panel.second
                StarGrid.row: panel.isWide ? 4 : 6
                text: AppResources.Height_Level
            }
            Entry {
                id: txtLevel

                StarGrid.column: panel.second + 1
                StarGrid.row: panel.isWide ? 4 : 6
                automationId: "txtLevel"
                countsAgain: true
                placeholder: AppResources.Scan_Height_here
                submits: save
                text: panel.vm.LocationHeight
                upperCase: true
                onCompleted: text => panel.vm.OnLevelEnterAsync(text)
                onEdited: {
                    panel.vm.LocationHeight = text;
                    panel.vm.beginPlace();
                }
            }
        }
        StackBox {
            orientation: Qt.Horizontal

            QueueBoxes {}
            CountBox {
                automationId: "lblBinLocationCount"
                caption: "Row Bin Count:"
                color: "#f6ebf1"
                value: panel.vm.BinLocationCount
                visible: panel.vm.IsBinVisible && !!panel.vm.BinLocationCount
            }
            AppButton {
                id: save

                StackBox.expand: true
                automationId: "btnSave"
                look: Theme.standardButtonStyle
                text: AppResources.LSave.toUpperCase()
                onClicked: panel.vm.OnSaveLocationAsync()
            }
        }
    }
}
