pragma ComponentBehavior: Bound
import Quorvel.Design
import Quorvel.Features.Loading

LoadingScreen {
    id: root

    StepPages {
        StackBox.expand: true
        current: root.vm.Steps.Current
        isSideBySide: root.isLying
        movesItself: false
        steps: root.vm.Steps.ProgressStepsCollection

        onNext: root.vm.Next()
        onPrevious: root.vm.Previous()

        TabPage {
            PreloadPage1 { anchors.fill: parent; vm: root.vm }
        }
        TabPage {
            PreloadPage2 { anchors.fill: parent; vm: root.vm }
        }
    }
    OnDemand {
        when: root.vm.Location.ShowManualLocationPopup

        ManualLocationPopup { location: root.vm.Location }
    }
}
