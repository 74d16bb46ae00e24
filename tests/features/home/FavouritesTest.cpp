#include "support/ScreenTest.h"

struct Favourites : ScreenFixture {
    Favourites() { open("MainPageNavigator"); }
};

TEST_F(Favourites, AStarBringsATileThereAndTakesItAway)
{
    tap("nav_item_favourites");
    picture("FavouritesEmpty");
    EXPECT_TRUE(QRectF({}, shell.window()->size()).contains(item("lblNoFavourites")->mapRectToScene({0, 0, 300, 100})));

    tap("nav_item_home");
    for (const char *star :
        {"card_nav_binreceipt > card_nav_no_favourite", "card_nav_dizide > card_nav_no_favourite"}) {
        tap(star);
        tap("Save");
    }
    tap("nav_item_favourites");
    picture("Favourites");
    EXPECT_FALSE(shows("lblNoFavourites"));
    EXPECT_FALSE(shows("Pallet Enquiry"));
    EXPECT_GE(item("card_nav_binreceipt")->width(), 100);
    tap("card_nav_binreceipt > card_nav_no_favourite");
    tap("Delete");
    EXPECT_TRUE(shows("DiZide"));
}
