import QtQuick
import Quorvel.Design

/// A list that its ListViewModel shows as cards, as a table, or as empty.
Item {
    id: list

    property ListViewModel viewModel: null

    implicitHeight: 400
    implicitWidth: 300

    FloatingActionButtonTemplate {
        anchors.fill: parent
        isActive: !!list.viewModel && list.viewModel.IsPresented && !list.viewModel.ShowEmptyList
                  && list.viewModel.ShowFloatingAddButton
        onButtonClicked: list.viewModel.addButtonTapped()

        Loader {
            readonly property string view: !list.viewModel?.IsPresented ? ""
                : list.viewModel.ShowEmptyList ? "EmptyCollectionView.qml"
                : list.viewModel.GridLayout === GridOptions.TableLayout ? "JexTableControl.qml" : "CardListControl.qml"

            function show(): void {
                if (view)
                    setSource(view, { viewModel: list.viewModel });
                else
                    source = "";
            }

            anchors.fill: parent
            Component.onCompleted: show()
            onViewChanged: show()
        }
    }
}
