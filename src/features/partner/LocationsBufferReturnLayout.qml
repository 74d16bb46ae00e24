import Quorvel.Design
import Quorvel.Features.Partner

PartnerScreen {
    id: root

    isFirstChosen: vm.IsLocationOptionChecked
    options: ["Locations", "Returns"]
    optionsTitle: "Locations"
    onFirstChosen: vm.EnableLocations()
    onSecondChosen: vm.EnableReturns()

    first: StoreLocatingPanel { StackBox.expand: true; active: root.isFirstChosen; vm: root.vm }
    second: BufferReturnPanel { StackBox.expand: true; active: !root.isFirstChosen; vm: root.vm }
}
