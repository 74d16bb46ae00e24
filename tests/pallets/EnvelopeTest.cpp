/*
 * Checks the arithmetic behind two envelope rows: how much of an order line is left to load and
 * which color that gives, and how a pack category limits its pallet total and keeps its pallet
 * base code.
 */
#include "pallets/envelope/EnvelopeOrderLine.h"
#include "pallets/envelope/PackCategoryTotal.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

TEST(Envelope, AnOrderLineShowsHowFarItIs)
{
    // Loading beyond the request leaves 0, as 10 - 4 - 8 would be -2. The last row overflows an
    // int, so the result has to stop at INT_MAX.
    for (const auto &[requested, preloaded, loaded, toLoad, color] :
        std::initializer_list<std::tuple<int, int, int, int, QColor>>{{10, 0, 0, 10, "lightyellow"},
            {10, 3, 0, 7, "lightskyblue"}, {10, 4, 8, 0, "lightgreen"}, {0, 0, 0, 0, "lightyellow"},
            {10, 0, INT_MIN, INT_MAX, "lightskyblue"}}) {
        const EnvelopeOrderLine line{
            .RequestQuantity = requested, .PreLoadedQuantity = preloaded, .LoadedQuantity = loaded};
        EXPECT_EQ(line.ToLoad(), toLoad);
        EXPECT_EQ(line.QtyColor(), color);
    }
}

TEST(Envelope, APackCategoryTakesTheCodeOfItsPalletBaseAndAtMost99Pallets)
{
    PackCategoryTotal total;
    total.setTotal(150);
    EXPECT_EQ(total.getTotal(), 99);
    total.setTotal(-3);
    EXPECT_EQ(total.getTotal(), 0);
    MasterdataCustomerPalletBase base;
    base.Code = "B4";
    total.setSelectedCustomerPalletBase(QVariant::fromValue(base));
    // An empty selection must not wipe the code taken from the earlier one.
    total.setSelectedCustomerPalletBase({});
    EXPECT_EQ(total.getCustomerPalletBaseCode(), "B4");
}
