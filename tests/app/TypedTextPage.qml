import QtQuick
import Quorvel.Core
import Quorvel.Design

Column {
    id: root

    property Page page
    readonly property var vm: page.viewModel

    component Entry: EntryField {
        onCompleted: text => root.vm.take(`${objectName}:${text}`)
    }
    component Button: AppButton {
        automationId: text
    }

    spacing: 4

    FocusSink {}
    Entry { objectName: "order" }
    Entry {
        objectName: "pack"
        keepsFocus: true
    }
    EntryField {
        id: number

        objectName: "number"
        submits: find
        onCompleted: text => root.vm.find(text)
    }
    EntryField {
        objectName: "pallet"
        numberLength: 8
        onCompleted: text => root.vm.open(text)
    }
    Entry {
        objectName: "bin"
        keepsFocus: true
        numberLength: 10
    }
    Entry {
        objectName: "source"
        numberLength: 8
        takes: label => label.length === 8
    }
    Button { id: find; text: "find"; onClicked: root.vm.find(number.text) }
    Button { text: "clear"; onClicked: root.vm.clear() }
    Button { text: "save"; onClicked: root.vm.save() }
    PanelColumns {
        width: 400
        height: 160
        objectName: "panels"
        titles: ["Load", "Pallets"]

        StackBox {
            Entry { objectName: "docket" }
            Entry { objectName: "seal" }
        }
        StackBox { StarGrid.column: 1 }
    }
    PopupFrame {
        objectName: "popup"

        Entry { objectName: "remark" }
        Button { text: "saveRemark"; onClicked: root.vm.save() }
    }
}
