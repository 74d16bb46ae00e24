/*
 * Applies a selection mode to the cards in Datasource and passes them to the list. A change of
 * mode goes through Refresh, which is virtual, so a subclass can rebuild its cards before the
 * flags are set. Taps then change the selection as the mode allows.
 */
#include "features/gallery/cards/BaseCardViewModel.h"

#include "core/pages/Navigator.h"
#include "design/flyouts/JexGenericFlyout.h"

void BaseCardViewModel::Refresh()
{
    for (const Card &card : std::as_const(Datasource)) {
        card->setIsShowMenuIcon(m_mode == NoSelection);
        card->setIsSelectable(m_mode != NoSelection);
        card->setIsSingleSelect(m_mode == Single);
    }
    present(Datasource);
}

void BaseCardViewModel::setMode(Mode mode)
{
    m_mode = mode;
    Refresh();
}

// The empty-list flag follows what is shown and not Datasource, so Clear sets it even while cards
// are kept.
void BaseCardViewModel::present(const QList<Card> &cards)
{
    m_context.getDataSource().replaceRange(cards);
    m_context.setShowEmptyList(cards.isEmpty());
}

void BaseCardViewModel::OnCardTapped(DynamicCellDataModel *tapped)
{
    // Finds the shared pointer that belongs to the raw one. A card that is no longer in Datasource
    // is ignored.
    const auto found = std::ranges::find(std::as_const(Datasource), tapped, &Card::get);
    if (found == Datasource.cend())
        return;
    const Card card = *found;
    if (m_mode == Single) {
        // Tapping the selected card again leaves it selected; only another card takes its place.
        if (SelectedCard && SelectedCard != card)
            SelectedCard->setIsSelected(false);
        SelectedCard = card;
        card->setIsSelected(true);
    } else if (m_mode == Multiple) {
        // Toggles, and keeps SelectedCards in step with the card's own flag.
        card->setIsSelected(!card->getIsSelected());
        if (card->getIsSelected())
            SelectedCards << card;
        else
            SelectedCards.removeOne(card);
    }
}

void BaseCardViewModel::OnMenuIconClicked(int, DynamicCellDataModel *card)
{
    if (!card || !card->CellDataObject.isValid())
        return;
    runAlone([]() -> QCoro::Task<> {
        const auto option = [](int key, const char *text, const char *picture) {
            const auto item = std::make_shared<LookupModelBase>(key, text);
            item->setImageSource(picture);
            return item;
        };
        const QList options{
            option(5, "Duplicate", "duplicatedoc.png"), option(4, "Delete From Device", "platform_delete.png")};
        co_await Navigator::instance().showDialog(std::make_shared<JexGenericFlyout>("Options", options));
    });
}
