#include "database/BOUploadedImage.h"
#include "support/Finished.h"
#include "support/FreshDatabase.h"

#include <gtest/gtest.h>

namespace
{
/// Photos named a to g, with the keys 1 to 7.
struct StoredPhotos : testing::Test {
    FreshDatabase database;

    StoredPhotos()
    {
        const std::tuple<const char *, int, int, int> photos[]{{"a", -1, -1, 0}, {"b", 0, 4, 20}, {"c", 3, 4, 20},
            {"d", 3, 9, 20}, {"e", 3, 4, 10}, {"f", 3, 5, 20}, {"g", 8, 4, 20}};
        for (const auto &[name, assessment, typeId, type] : photos) {
            const MobileMediaFile photo{.ImageName = name, .ImageBytes = QByteArray("\0jpeg", 5) + name};
            const MobileMediaFile video{.ImageName = "film", .Type = MobileMediaFile::Video};
            BOUploadedImage::UploadImages({video, photo}, assessment, typeId, type);
        }
    }
    static std::string names(const QList<UploadedImage> &images = BOUploadedImage::GetAllUploadedImages())
    {
        std::string all;
        for (const UploadedImage &image : images)
            all += image.UploadedImageCaption.toStdString();
        return all;
    }
};
}

TEST_F(StoredPhotos, AreFoundByAllOfTheirKeys)
{
    EXPECT_EQ(names(), "abcdefg");
    EXPECT_EQ(names(finished(BOUploadedImage::GetUploadedImagesAsync(3))), "cdef");
    EXPECT_EQ(names(finished(BOUploadedImage::GetUploadedImagesAsync(3, 4, 20))), "c");
    EXPECT_EQ(BOUploadedImage::GetUploadedImagesCount(3, 4, 10), 1);
    EXPECT_EQ(finished(BOUploadedImage::FindingImageCount(3, {4, 9})), 2);
    EXPECT_EQ(finished(BOUploadedImage::FindingImageCount(3, {})), 0);
    EXPECT_EQ(BOUploadedImage::GetUploadedImage(QByteArray("\0jpegd", 6)).value().UploadedImageId, 4);
    EXPECT_FALSE(BOUploadedImage::GetUploadedImage(QByteArray("\0jpeg", 5)));
    EXPECT_FALSE(BOUploadedImage::GetUploadedImageById(8));
    EXPECT_EQ(finished(BOUploadedImage::MaxId()), 7);
}

TEST_F(StoredPhotos, EachDeletionTakesOnlyItsOwn)
{
    finished(BOUploadedImage::DeleteUploadedImageAsync(3, 4, 20, 5));
    EXPECT_EQ(names(), "abcdefg") << "photo 5 is of another kind";
    finished(BOUploadedImage::DeleteFindingImages(3, {4, 9}));
    EXPECT_EQ(names(), "abefg");
    finished(BOUploadedImage::DeleteUploadedImageAsync(3, 4, 10, 5));
    finished(BOUploadedImage::DeleteUnassignedUploadedImages());
    EXPECT_EQ(names(), "fg");
    finished(BOUploadedImage::DeleteAllUploadedImages());
    EXPECT_EQ(finished(BOUploadedImage::MaxId()), 0);
}

TEST_F(StoredPhotos, AnAssessmentAdoptsOnlyThoseThatHaveNone)
{
    finished(BOUploadedImage::UpdateAssessmentId(7));
    EXPECT_EQ(names(BOUploadedImage::GetUploadedImages(7)), "ab");
}

TEST_F(StoredPhotos, SavingAddsRewritesAndDeletes)
{
    BOUploadedImage::SaveUploadedImages(
        {{.UploadedImageCaption = "x", .DeleteRequired = true}, {.UploadedImageCaption = "y"},
            {.UploadedImageId = 2, .DeleteRequired = true}, {.UploadedImageId = 3, .UploadedImageCaption = "C"}});
    EXPECT_EQ(names(), "aCdefgy");
    EXPECT_EQ(BOUploadedImage::GetUploadedImageById(3).value().AssessmentId, 0) << "the whole row is written";
}
