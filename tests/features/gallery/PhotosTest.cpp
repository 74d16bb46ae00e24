#include "core/Services.h"
#include "database/BOUploadedImage.h"
#include "design/photo/PhotoCamera.h"
#include "device/FilePicker.h"
#include "features/gallery/DemoScreen.h"
#include "features/gallery/photos/DesignGalleryViewModel.h"
#include "features/gallery/photos/ImagePreviewPage.h"

#include <QScopedValueRollback>

namespace
{
QString samplePath(int number)
{
    return QString(":/qt/qml/Quorvel/Features/Gallery/photos/sample%1.jpg").arg(number);
}

QByteArray sampleBytes(int number)
{
    QFile file(samplePath(number));
    EXPECT_TRUE(file.open(QIODevice::ReadOnly));
    return file.readAll();
}

UploadedImage findingPhoto(int number)
{
    return {number, sampleBytes(number), QString("Finding %1").arg(number), "bruised", false, 12, 34, 20,
        DateTime(2026, 3, 14, 9, 30), 56};
}

struct ChosenFiles : FilePicker {
    QStringList paths;
    PictureRequest asked;

    QCoro::Task<QString> save(QString, QString, QString) override { co_return QString(); }
    QCoro::Task<QStringList> openPictures(PictureRequest request) override
    {
        asked = request;
        co_return QStringList(paths);
    }
};

struct PhotoDemos : DemoScreen<DesignGalleryEditViewModel> {
    const std::shared_ptr<ChosenFiles> files = std::make_shared<ChosenFiles>();
    const QScopedValueRollback<Services::Make> picker{
        Services::all()[typeid(FilePicker)], [this] { return std::shared_ptr<FilePicker>(files); }};

    void tapTile(int number) { tapItem(item("jexGalleryView"), {56. + 114 * number, 56}); }
};
}

TEST_F(PhotoDemos, AnAddedPhotoKeepsItsNotesAndThoseOfAssessmentsStayAsTheyAre)
{
    open("DesignImageUploadHome");
    picture("UploadEmpty");
    tap("btnAddImage");
    back();
    EXPECT_TRUE(shows("No images. Add first one."));
    files->paths = {samplePath(1)};
    tap("btnAddImage");
    tap("Upload");
    UploadedImage finding = findingPhoto(2);
    Database::insert(finding);
    back();

    open("DesignImageUploadHome");
    picture("Upload");
    tapTile(0);
    type("txtImageNotes", "ripe");
    tap("btnSave");
    tapTile(0);
    type("txtImageNotes", "never saved");
    tap("btnCancel");
    tapTile(1);
    tap("btnSave");
    back();

    Database::open(device.database.path); // as at the next start
    const auto stored = BOUploadedImage::GetAllUploadedImages();
    ASSERT_EQ(stored.size(), 2);
    EXPECT_EQ(stored[0].UploadedImageCaption + ' ' + stored[0].UploadedImageNotes, "sample1.jpg ripe");
    EXPECT_EQ(std::pair(stored[0].AssessmentId, stored[0].AttributeTypeId), std::pair(-1, -1));
    EXPECT_TRUE(stored[0].UploadedImageData == sampleBytes(1));
    EXPECT_TRUE(stored[1] == finding);

    open("UploadedImagesDisplayPage");
    EXPECT_TRUE(shows("2 Images in app") && shows("Finding 2"));
    picture("UploadedImages");
}

TEST_F(PhotoDemos, ATappedSampleOpensAmongThoseOfItsGroup)
{
    const auto edited = [&] {
        const auto *edit = Navigator::instance().current()->property("viewModel").value<DesignGalleryEditViewModel *>();
        const auto &items = edit->getAllItems();
        return QString("%1 of %2").arg(items[edit->getPosition()]->getFileName()).arg(items.size());
    };
    open("JexDesignGalleryGroupedPage");
    picture("GalleryGrouped");
    tap("image_8.jpg");
    EXPECT_EQ(edited(), "image_8.jpg of 4");
    tapItem(item("flexList"), {2.5 * 52, 26});
    EXPECT_EQ(edited(), "image_9.jpg of 4");
    picture("GalleryEdit");
    EXPECT_EQ(feedback([&] { tap("btnAddNew"); }), "Add button clicked");
    back();
    tap("Back");

    open("JexDesignGalleryPage");
    picture("Gallery");
    tap("image_13.jpg");
    EXPECT_EQ(edited(), "image_13.jpg of 20");
}

TEST_F(PhotoDemos, PickedPhotosAreToldAndNotKept)
{
    const QStringList eleven(11, samplePath(1));
    const std::pair<QStringList, QString> cases[] = {{{}, "No images uploaded"}, {eleven, "Uploaded 10 images"},
        {{samplePath(1), samplePath(99), samplePath(2)}, "1 completed with exception images"},
        {{samplePath(3), samplePath(2)}, "Uploaded 2 images"}};
    open("ImageDisplayDemoPage");
    picture("ImageDemo");
    for (const auto &[paths, title] : cases) {
        files->paths = paths;
        tap("Upload Image");
        EXPECT_EQ(alert().title, title);
    }
    EXPECT_EQ(told.last().message, "sample3, sample2");
    EXPECT_EQ(files->asked.title, "Select an image for Quorvel");
    tap("Image Flyout");
    tap("Upload");
    EXPECT_EQ(alert(), (Told{"1 images uploaded", "Success"}));
    EXPECT_FALSE(item("Delete All Images")->isEnabled());
    EXPECT_TRUE(BOUploadedImage::GetAllUploadedImages().isEmpty());
}

TEST_F(PhotoDemos, TheCameraTellsOfAPhotoOrOfItsFailure)
{
    const auto take = [&](const QString &path) {
        hurry([&] { tap("Take Image with Camera"); });
        waitUntil([] { return Navigator::instance().isModalOpen<PhotoCamera>(); });
        auto *camera = qobject_cast<PhotoCamera *>(Navigator::instance().current());
        path.isEmpty() ? camera->Cancel() : camera->Taken(path);
        settle();
        return alerts().value(0);
    };
    open("ImageDisplayDemoPage");
    EXPECT_EQ(take(""), Told());
    EXPECT_EQ(take(samplePath(99)).title, "Failed to take picture");
    const Told taken = take(samplePath(1));
    EXPECT_EQ(taken.title, "Picture captured successfully");
    EXPECT_TRUE(DateTime::fromString(taken.message, "'NewPhoto.'dd.MM.yyyy.HH.mm.ss"));
}

TEST_F(PhotoDemos, ThePreviewHandsBackNotesAndMarksOrNothing)
{
    QList<std::optional<QList<UploadedImage>>> outcomes;
    const auto preview = [&] {
        const auto page = std::make_shared<ImagePreviewPage>(
            ImageDisplayModel::GetImagesAsDisplayModel({findingPhoto(1), findingPhoto(2), findingPhoto(3)}));
        QObject::connect(page.get(), &ImagePreviewPage::OnPreviewClosed, [&](const auto &rows) { outcomes << rows; });
        Navigator::instance().pushModal(page);
    };
    preview();
    EXPECT_EQ(textOf("lblImageIndex"), "1/3");
    EXPECT_GT(item("lblImageIndex")->parentItem()->height(), 200); // the photo
    tap("btnRemoveImage");
    EXPECT_EQ(textOf("lblImageIndex"), "2/3");
    type("txtImageNotes", "  soft spot ");
    picture("ImagePreview");
    tap("3");
    EXPECT_EQ(textOf("lblImageIndex") + textOf("txtImageNotes"), "3/3bruised");
    tapTwice("Save");
    ASSERT_EQ(outcomes.size(), 1);
    QStringList rows;
    for (const UploadedImage &row : outcomes.first().value())
        rows << QString("%1 %2/%3 %4 %5")
                    .arg(int(row.DeleteRequired))
                    .arg(row.UploadedImageCaption, row.UploadedImageNotes)
                    .arg(row.AttributeTypeId)
                    .arg(row.WebImageId);
    EXPECT_EQ(rows, QStringList({"1 bruised/bruised 34 56", "0 soft spot/soft spot 34 56", "0 bruised/bruised 34 56"}));

    preview();
    for (int taps = 0; taps < 4; ++taps)
        tap("btnRemoveImage");
    EXPECT_EQ(textOf("txtImageNotes"), "");
    EXPECT_TRUE(shows("btnAddNew"));
    tap("Cancel");
    EXPECT_EQ(outcomes.size(), 2);
    EXPECT_FALSE(outcomes.last());
}
