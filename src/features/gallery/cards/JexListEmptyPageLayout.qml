import Quorvel.Design
import Quorvel.Features.Gallery

DemoPage {
    title: "Empty List"

    EmptyListDisplay { anchors.fill: parent; entityName: "Individual timesheets"; imageSource: "individual.png" }
}
