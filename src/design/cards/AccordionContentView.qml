import QtQuick
import Quorvel.Core
import Quorvel.Design

/// An accordion menu, and beside it, where the screen has room, what the chosen row leads to:
///
///     AccordionContentView {
///         dataSource: root.vm.DataSource
///         isSmallScreen: root.vm.HideContentOnSide
///         presentedContent: root.vm.SelectedView
///     }
Item {
    id: view

    property alias dataSource: menu.dataSource
    property var title: undefined
    /// A page or an item.
    property var presentedContent: undefined
    property bool isSmallScreen: true
    property int menuWidthRequest: 300
    property alias belowAccordionTitle: belowTitle.data
    /// Stay in place while the menu scrolls.
    property alias aboveAccordionContent: above.data
    property alias belowAccordionContent: below.data
    /// Scroll with the menu.
    property alias aboveAccordionContentScrollable: aboveScrolling.data
    property alias belowAccordionContentScrollable: belowScrolling.data

    function present(): void {
        const shown = presentedContent;
        place.children = shown instanceof Item ? [page, shown] : [page];
        if (shown instanceof Page)
            page.setSource(shown.layout(), { page: shown });
        else
            page.source = "";
        if (page.item)
            Navigator.keep(page.item, shown);
        if (shown instanceof Item)
            shown.anchors.fill = place;
    }

    Component.onCompleted: present()
    onPresentedContentChanged: present()

    Column {
        id: heading

        spacing: 10
        width: parent.width
        y: 6

        JexLabel {
            bold: true
            fontSize: 26
            text: view.title
            visible: !!view.title
            width: parent.width
        }
        StackBox {
            id: belowTitle

            width: parent.width
        }
    }
    StackBox {
        anchors.bottom: parent.bottom
        anchors.top: heading.bottom
        spacing: 0
        width: view.isSmallScreen ? parent.width : view.menuWidthRequest

        StackBox {
            id: above

            spacing: 0
        }
        ScrollColumn {
            StackBox.expand: true
            spacing: 0

            StackBox {
                id: aboveScrolling

                spacing: 0
            }
            Accordion {
                id: menu
            }
            StackBox {
                id: belowScrolling

                spacing: 0
            }
        }
        StackBox {
            id: below

            spacing: 0
        }
    }
    Item {
        id: place

        anchors.bottom: parent.bottom
        anchors.left: parent.left
        anchors.leftMargin: view.menuWidthRequest + 30
        anchors.right: parent.right
        anchors.rightMargin: 24
        anchors.top: heading.bottom
        objectName: "accordion_selected_view"
        visible: !view.isSmallScreen

        Loader {
            id: page

            Ground.page: view.presentedContent as Page
            anchors.fill: parent
        }
    }
}
