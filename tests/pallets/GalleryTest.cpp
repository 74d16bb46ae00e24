/*
 * Opens the panels of the gallery folder and expects no warning text back.
 */
#include "support/Gallery.h"

#include <gtest/gtest.h>

TEST(Pallets, EveryPanelOpensWithoutWarning)
{
    EXPECT_EQ(openGallery(TEST_FOLDER "/gallery"), QString());
}
