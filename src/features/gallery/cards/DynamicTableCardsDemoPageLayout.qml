import Quorvel.Design
import Quorvel.Features.Gallery

TableCardsDemoPageLayout {
    actions: [JexTableCardFlyout.SendEmail]
    title: "Dynamic Table Cards"
}
