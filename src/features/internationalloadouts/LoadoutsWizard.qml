import QtQuick
import Quorvel.Core
import Quorvel.Design
import Quorvel.Features.Internationalloadouts

WorkScreen {
    id: root

    readonly property LoadoutsViewModel vm: page.viewModel as LoadoutsViewModel
    readonly property bool isLastStep: !vm.Steps.EnabledNextButton

    StepPages {
        StackBox.expand: true
        canGoOn: true
        current: root.vm.Steps.Current
        movesItself: false
        nextText: root.isLastStep ? AppResources.Commit : AppResources.NEXT
        pagesPerStep: root.vm.IsLandscape ? [2, 1] : [1, 1, 1]
        previousText: AppResources.PREV
        steps: root.vm.Steps.ProgressStepsCollection

        buttons: AppButton {
            automationId: "btnPreload"
            look: Theme.secondaryButtonStyle
            text: AppResources.SAVE
            visible: root.isLastStep
            onClicked: root.vm.PreloadButtonPressed()
        }

        onNext: root.vm.Next()
        onPrevious: root.vm.Previous()

        TabPage {
            LoadoutsPage1 { anchors.fill: parent; vm: root.vm }
        }
        TabPage {
            LoadoutsPage2 { anchors.fill: parent; vm: root.vm }
        }
        TabPage {
            LoadoutsPage3 { anchors.fill: parent; vm: root.vm }
        }
    }
}
