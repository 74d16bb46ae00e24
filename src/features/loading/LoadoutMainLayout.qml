pragma ComponentBehavior: Bound
import Quorvel.Design
import Quorvel.Features.Loading
import Quorvel.Pallets

LoadingScreen {
    id: root

    StepPages {
        StackBox.expand: true
        current: root.vm.Steps.Current
        movesItself: false
        pagesPerStep: root.vm.IsLandscape ? [2, 1] : [1, 1, 1]
        steps: root.vm.Steps.ProgressStepsCollection

        onNext: root.vm.Next()
        onPrevious: root.vm.Previous()

        TabPage {
            PreloadPage1 { anchors.fill: parent; vm: root.vm }
        }
        TabPage {
            LoadPage2 { anchors.fill: parent; vm: root.vm }
        }
        TabPage {
            LoadPage3 { anchors.fill: parent; vm: root.vm }
        }
    }
    OnDemand {
        when: root.vm.CanShowScannedPalletPopup

        ScannedPalletPopup { vm: root.vm }
    }
    SignatureSheetPopup {
        sheet: root.vm.Signatures
    }
}
