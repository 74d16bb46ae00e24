/*
 * Makes up a hundred packruns, turns each into a card and shows them in a list with optional
 * selection. The constructor connects the list's signals to the handlers, sets the list up and
 * leaves it empty. Refresh then replaces Datasource and lets the base class set the flags and
 * present the cards. Taps go to the base class while selection is on and open a dialog otherwise.
 */
#include "features/gallery/cards/CardListDemoViewModel.h"

#include "core/pages/Navigator.h"
#include "design/dialogs/YesNoDialog.h"
#include "design/pages/WorkPage.h"

#include <QRandomGenerator>

static const PageEntry cardList = workPage<CardListDemoViewModel>("CardListIndex");

namespace
{
std::pair<const char *, QColor> captionAndColourOf(int status)
{
    switch (status) {
    case demo::PackrunModel::Open:
        // The numbers are RGB without alpha, which QColor takes as opaque.
        return {"Open", 0x009200};
    case demo::PackrunModel::Packing:
        return {"Packing", 0xE79200};
    case demo::PackrunModel::Closed:
        return {"Closed", 0x008000};
    }
    // Status is a plain int, so a number that is no Index ends up here.
    return {"Unknown", 0xFF6C63};
}

BaseCardViewModel::Card cardOf(const demo::PackrunModel &packrun)
{
    using Line = DynamicCellElementModel;
    const auto card = std::make_shared<DynamicCellDataModel>();
    card->CellKey = packrun.Reference;
    // The whole record travels with the card. It also makes the data object valid, without which
    // OnMenuIconClicked opens no menu.
    card->CellDataObject = QVariant::fromValue(packrun);
    card->setIsShowSynced(true);
    card->getCellTitle()->setCellHeader("Reference");
    card->getCellTitle()->setCellValue(packrun.Reference);
    card->getCellContent().addRange({
        std::make_shared<Line>("Pack Date", packrun.PackDate.toString("dd/MM/yyyy")),
        std::make_shared<Line>("Bins Tipped", QString::number(packrun.BinsTipped)),
        std::make_shared<Line>("Packs Packed", QString::number(packrun.PacksPacked)),
        std::make_shared<Line>("Comment", packrun.Comment),
    });
    // Relies on the comment being the line added last; a line added after it would get the two
    // columns instead.
    card->getCellContent().last()->setColumnSpan(2);
    const auto [caption, colour] = captionAndColourOf(packrun.Status);
    card->getCellFooter()->setCellHeader("Status");
    card->getCellFooter()->setCellValue(caption);
    card->getCellFooter()->setBackColor(colour);
    return card;
}
}

QList<demo::PackrunModel> demo::GetPackruns()
{
    // bounded leaves out its upper limit, so one is added: between(1, 99) can give 99.
    const auto between = [](int least, int most) { return QRandomGenerator::global()->bounded(least, most + 1); };
    // Turns 42 into "00000042".
    const auto padded = [](int number) { return QString::number(number).rightJustified(8, '0'); };
    QList<PackrunModel> packruns;
    // Runs from 1000 to 1099. The reference is drawn from 0 to one below the number, so two
    // packruns can share one; the comment holds the number itself.
    for (int number = 1000; number < 1100; ++number)
        packruns << PackrunModel{padded(between(0, number - 1)), DateTime::now().addDays(between(1, 9)), between(1, 99),
            between(56, 199), between(PackrunModel::Open, PackrunModel::Closed),
            "This is a comment for packrun " + padded(number)};
    return packruns;
}

CardListDemoViewModel::CardListDemoViewModel()
{
    setTitle("Card List");
    ListViewModel *list = getContext();
    connect(list, &ListViewModel::cardTapped, this, &CardListDemoViewModel::OnCardTapped);
    connect(list, &ListViewModel::menuIconTapped, this, &CardListDemoViewModel::OnMenuIconClicked);
    list->setShowAddButton(true);
    list->setDefaultEmptyListImageSource("icon_alerts_48px_colour");
    list->setDefaultEmptyListMessage("There is nothing to show");
    list->ControlUniqueIdentifier = "C81D2D16-40AE-4918-8E9F-270AAB4D0DFD";
    list->UseDefaultColumnCount();
    list->setMaximumCardWidth(380);
    // Presents no cards, which turns on the empty-list message set above until the first refresh.
    Clear();
}

void CardListDemoViewModel::Refresh()
{
    // Without this, each refresh would add another hundred cards to the old ones.
    Datasource.clear();
    for (const demo::PackrunModel &packrun : demo::GetPackruns())
        Datasource << cardOf(packrun);
    BaseCardViewModel::Refresh();
}

void CardListDemoViewModel::OnCardTapped(DynamicCellDataModel *tapped)
{
    if (AllowSingleSelect() || AllowMultiSelect())
        return BaseCardViewModel::OnCardTapped(tapped);
    // The text is read from the card here, so the coroutine needs no pointer to a card that a
    // refresh may drop.
    runAlone([text = "You tapped on " + tapped->getCellTitle()->getCellValue()]() -> QCoro::Task<> {
        co_await Navigator::instance().showDialog(std::make_shared<YesNoDialog>(
            "Card Tapped", text, "Confirm", "Cancel", ControlType::JexButtonType::Primary, false));
    });
}
