#include "support/Gallery.h"

#include <gtest/gtest.h>

TEST(Pallets, EveryPanelOpensWithoutWarning)
{
    EXPECT_EQ(openGallery(QStringLiteral(TEST_FOLDER "/gallery")), QString());
}
