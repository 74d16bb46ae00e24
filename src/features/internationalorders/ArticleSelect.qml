import QtQuick
import Quorvel.Design
import Quorvel.Features.Internationalorders

ComboSelect {
    required property OrderAllocateAndDispatchViewModel vm

    automationId: "cmbArticle"
    displayMember: "ArticleCode"
    items: vm.OrderLines
    selectedItem: vm.SelectedOrderLine
    watermark: "Article Number"
    onEdited: vm.SelectedOrderLine = selectedItem
}
