/*
 * Registers demo pages for table cards and feeds them sample pallets, either as typed records or
 * as property bags. Helpers wrap the samples in a QVariant for setTableCards. Two of the demos set
 * their cards once on construction, the list test sets them with each Start and Resume, and the
 * empty page sets none.
 */
#include "features/gallery/cards/TableCardDemos.h"

#include "design/cards/JexListViewModel.h"
#include "design/cards/RecordFields.h"
#include "design/pages/WorkPage.h"

namespace
{
// Wrapped because both the Test member and the values of a bag are QVariants.
QVariant indicator(const QString &value, const QString &colour)
{
    return QVariant::fromValue(Indicator{value, colour});
}

// Parsed from text, as a double can't hold a number like 4.38902 exactly.
Decimal exactly(std::string_view digits)
{
    return Decimal::fromString(digits).value();
}

// Wraps each card by itself, so the result is a list of variants whatever the type of card. An
// empty list gives an empty QVariantList and not an invalid variant.
template <class Card> QVariant asTableCards(const QList<Card> &cards)
{
    QVariantList list;
    for (const Card &card : cards)
        list << QVariant::fromValue(card);
    return list;
}

QVariant palletRecords(const QString &warningColour)
{
    const Decimal total = exactly("4.38902");
    // Values go by the order in which DisplayCardDemoModel declares its members, not that of its
    // properties: crop and variety come right after the name. Where the indicator is left out,
    // Test stays an invalid QVariant.
    return asTableCards<DisplayCardDemoModel>({
        {1, "Pallet 1", "Vavi", "This is an extra large Gold variety", "AAA", "BBB", "CCC", total, 30, true},
        {2, "Pallet 2", "Vavi", "Hayward", "AA1", "BB2", "CC3", exactly("5.38902"), 40, false,
            indicator("Pass with Warning", warningColour)},
        {3, "Pallet 3", "Vavi", "Gold", "1A1", "1B2", "1C3", total, 40, true},
        {4, "Pallet 3", "Apple", "Gold", "2A1", "2B2", "2C3", total, 20, true},
        {5, "Pallet 4", "Apple", "Green", "3A1", "3B2", "3C3", total, 23, false},
        {6, "Pallet 5", "Apple", "Red", "4A15", "4B25", "4C35", total, 53, true},
        {7, "Pallet 15", "Apple", "Yellow", "14A15", "14B25", "14C35", exactly("2132.38902"), 103, true},
    });
}

/// Each has other members.
QVariant palletBags()
{
    // No bag names every member. Only the first has Total and Quantity; the second keeps its
    // indicator under Test, the last two under Result.
    return asTableCards<PropertyBag>({
        {{"Id", 1}, {"Crop", "Vavi"}, {"Name", "Pallet 1"}, {"Variety", "This is an extra large Gold variety"},
            {"Attribute1", "AAA"}, {"Attribute2", "BBB"}, {"Attribute3", "CCC"},
            {"Total", QVariant::fromValue(exactly("4.38902"))}, {"Quantity", 30}},
        {{"Id", 2}, {"Name", "Pallet 2"}, {"Crop", "Apple"}, {"Attribute1", "AAA"}, {"Attribute2", "BBB"},
            {"Attribute3", "CCC"}, {"Test", indicator("Pass", "#67BD7D")}},
        {{"Id", 3}, {"Name", "Pallet 2"}, {"Attribute1", "AAA"}, {"Attribute3", "CCC"},
            {"Result", indicator("Pass with Warning", "#d2d5dc")}},
        {{"Id", 4}, {"Name", "Pallet 2"}, {"Attribute1", "AAA"}, {"Attribute3", "CCC"}, {"Attribute4", "CCC"},
            {"Result", indicator("Pass with something", "#1f5abc")}},
    });
}

// Its cards are made once, so their times are those of the page's construction.
struct TableCardsDemo : JexListViewModel {
    TableCardsDemo() { setTableCards(palletRecords("#d2d5dc")); }
};

// Shows cards whose members vary from one to the next.
struct DynamicTableCardsDemo : JexListViewModel {
    DynamicTableCardsDemo() { setTableCards(palletBags()); }
};

struct ListTestDemo : JexListViewModel {
    // The first showing and a later return take the same path.
    void Start() override { Resume(); }
    void Resume() override
    {
        // Makes the records anew, so CurrentTime is that of the latest call.
        setTableCards(palletRecords("#f47c2c"));
        setShowListDisplay(true);
    }
};

const PageEntry tableCards = workPage<TableCardsDemo>("TableCardsDemoPage");
const PageEntry dynamicTableCards = workPage<DynamicTableCardsDemo>("DynamicTableCardsDemoPage");
const PageEntry listTest = workPage<ListTestDemo>("JexListTestPage");
// Needs no class of its own, since it has no cards to set.
const PageEntry listEmpty = workPage<BaseViewModel>("JexListEmptyPage");
}
