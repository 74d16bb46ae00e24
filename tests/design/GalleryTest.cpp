#include "support/Gallery.h"

#include <gtest/gtest.h>

TEST(Design, EveryComponentOpensWithoutWarning)
{
    EXPECT_EQ(openGallery(TEST_FOLDER "/gallery"), QString());
}
