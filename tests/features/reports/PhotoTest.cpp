#include "Pictures.h"

#include "core/pages/Navigator.h"
#include "core/Services.h"
#include "database/BOUploadedImage.h"
#include "design/photo/ImageGalleryEdit.h"
#include "design/photo/ImageService.h"
#include "device/FilePicker.h"
#include "support/Fingers.h"
#include "support/ScreenTest.h"

#include <QFile>

namespace
{
struct PickedFile : FilePicker {
    QString path;
    QCoro::Task<QString> save(QString, QString, QString) override { co_return QString(); }
    QCoro::Task<QStringList> openPictures(PictureRequest) override { co_return QStringList(path); }
};

struct StoringGallery : ImageGalleryHomeBasePage {
    void SaveGalleryEdit(const ImageGalleryItemModel::Items &items) override
    {
        launch(
            nullptr, [=] { return BOUploadedImage::SaveGalleryAsync(ImageGalleryItemModel::ConvertToDbModel(items)); });
    }
};

struct PhotoEditing : ScreenFixture {
    const QList<QColor> colours{"crimson", "gold", "seagreen", "navy", "orchid", "peru", "teal", "tan", "gray", "plum"};
    QList<UploadedImage> stored;
    StoringGallery gallery;
    const Services::Make usualPicker = Services::all()[typeid(FilePicker)];

    ~PhotoEditing() override { Services::all()[typeid(FilePicker)] = usualPicker; }

    /// So many photos "p0", "p1" … of an assessment, and the page at one of them.
    void edit(int count, int selected)
    {
        for (int i = 0; i < count; ++i)
            stored.append({.UploadedImageData = pngOf({320, 240}, colours[i]),
                .UploadedImageCaption = QString("p%1").arg(i),
                .UploadedImageNotes = QString("note %1").arg(i),
                .AssessmentId = 12,
                .AttributeTypeId = 4,
                .AttributeType = 20,
                .CreatedDateTime = DateTime(2024, 3, 1 + i),
                .WebImageId = 70 + i});
        Database::insertAll(stored);
        stored = BOUploadedImage::GetAllUploadedImages();
        const auto items = ImageGalleryItemModel::FromDbModel(stored);
        open("PdfWebViewPage"); // any page to come back to
        gallery.NavigateToEditPage(items[selected].get(), items);
        settle();
    }
    void add(const QString &name, const QColor &colour)
    {
        const auto picker = std::make_shared<PickedFile>();
        picker->path = device.database.folder.filePath(name);
        QFile file(picker->path);
        ASSERT_TRUE(file.open(QIODevice::WriteOnly) && file.write(pngOf({240, 320}, colour)) > 0 && file.flush());
        Services::single<FilePicker>([=] { return picker; });
        tapTwice("btnAddNew");
        tap("Upload");
    }
    void remove()
    {
        tap("btnDelete");
        EXPECT_TRUE(shows("Are you sure you would like to delete the selected image?"));
        tap("btn_delete");
    }
    void expectShown(const QColor &colour, const QString &notes, const QString &place)
    {
        const QQuickItem *carousel = item("imageCarousel");
        const auto middle = [&] { return carousel->mapToScene(carousel->boundingRect().center()).toPoint(); };
        waitUntil([&] { return shell.window()->grabWindow().pixelColor(middle()) == colour; }, "photo " + place);
        EXPECT_EQ(item("txtImageNotes")->property("text"), notes);
        EXPECT_TRUE(shows(place));
    }
    bool isEditing() const { return Navigator::instance().isOpen<ImageGalleryEdit>(); }
};
}

TEST_F(PhotoEditing, WhatIsAddedAnnotatedAndDeletedStandsInTheTableAndNothingElseChanges)
{
    edit(5, 2);
    expectShown(colours[2], "note 2", "3/5");
    type("txtImageNotes", "bruised");
    picture("PhotoEdit");
    tap("img_p3");
    expectShown(colours[3], "note 3", "4/5");
    remove();
    expectShown(colours[2], "bruised", "3/4");
    add("rot.png", "black");
    type("txtImageNotes", "stem rot");
    expectShown("black", "stem rot", "5/5");
    tapTwice("btnSave");
    EXPECT_FALSE(isEditing());

    QList<UploadedImage> saved = BOUploadedImage::GetAllUploadedImages();
    ASSERT_EQ(saved.size(), 5);
    const UploadedImage added = saved.takeLast();
    EXPECT_EQ(added.UploadedImageCaption, "rot.png");
    EXPECT_EQ(added.UploadedImageNotes, "stem rot");
    EXPECT_EQ(added.UploadedImageData, pngOf({240, 320}, "black"));
    stored[2].UploadedImageNotes = "bruised";
    stored.removeAt(3);
    EXPECT_TRUE(saved == stored);
}

TEST_F(PhotoEditing, CancelKeepsNoNotesButADeletionHasCountedAtOnce)
{
    edit(3, 0);
    tap("btnDelete");
    back();
    expectShown(colours[0], "note 0", "1/3");
    remove();
    expectShown(colours[1], "note 1", "1/2");
    type("txtImageNotes", QString(150, 'x'));
    EXPECT_EQ(item("txtImageNotes")->property("text").toString().size(), 140);
    tap("btnCancel");
    EXPECT_FALSE(isEditing());
    EXPECT_TRUE(BOUploadedImage::GetAllUploadedImages() == stored.mid(1));
}

TEST_F(PhotoEditing, ThePageClosesWithItsLastPhoto)
{
    edit(2, 1);
    remove();
    expectShown(colours[0], "note 0", "1/1");
    remove();
    EXPECT_FALSE(isEditing());
    EXPECT_EQ(BOUploadedImage::GetAllUploadedImages().size(), 0);
}

TEST_F(PhotoEditing, TheStripCentresThePhotoThatIsSwipedTo)
{
    shell.resize({480, 800});
    edit(10, 4);
    const auto isCentred = [&](const QString &thumbnail) {
        const auto middleOf = [](QQuickItem *item) { return item->mapToScene(item->boundingRect().center()).x(); };
        return std::abs(middleOf(shell.find(thumbnail)) - middleOf(shell.find("flexList"))) < 2;
    };
    waitUntil([&] { return isCentred("img_p4"); });
    const QPoint start = item("imageCarousel")->mapToScene({260, 250}).toPoint();
    QTest::mousePress(shell.window(), Qt::LeftButton, {}, start, Shell::tapPauseMs);
    for (int step = 1; step <= 10; ++step)
        QTest::mouseMove(shell.window(), start - QPoint(22 * step, 0), 20);
    QTest::mouseRelease(shell.window(), Qt::LeftButton, {}, start - QPoint(220, 0));
    expectShown(colours[5], "note 5", "6/10");
    waitUntil([&] { return isCentred("img_p5"); });
}

struct Images : ScreenFixture {
    QString address(const QString &path) const { return device.packhouse.url().resolved(path).toString(); }
};

TEST_F(Images, TheBatteryBandsBeginAboveTheirLimits)
{
    const std::pair<double, const char *> bands[]{{1, "full"}, {0.61, "full"}, {0.6, "60percent"}, {0.6f, "60percent"},
        {0.4, "40percent"}, {0.21, "40percent"}, {0.2, "20percent"}, {-1, "20percent"}};
    for (const auto &[level, band] : bands) {
        ImageService::GetBatteryImage(level);
        EXPECT_EQ(Settings::BatteryImage(), QString("Assets/battery_%1.png").arg(band)) << level;
    }
}

TEST_F(Images, OnlyWhatWentWrongOnTheWayIsRecorded)
{
    const auto kiwifruit = finished(ImageService::GetByteFromImageUrl(address("/files/kiwifruit.png")));
    EXPECT_EQ(QImage::fromData(kiwifruit.value()).size(), QSize(64, 64));
    EXPECT_FALSE(device.packhouse.requests("/files/kiwifruit.png").first().headers.contains("authorization"));
    const QUrl thumbnail = finished(ImageService::GetThumbnail(*kiwifruit, 20, 10));
    EXPECT_EQ(
        QImage::fromData(QByteArray::fromBase64(thumbnail.path().section(',', 1).toLatin1())).size(), QSize(20, 10));
    EXPECT_FALSE(finished(ImageService::GetByteFromImageUrl(address("/files/none.png"))));
    EXPECT_EQ(recorded().size(), 0);

    device.packhouse.order("/files/kiwifruit.png", Fault::cutShort());
    EXPECT_FALSE(finished(ImageService::GetByteFromImageUrl(address("/files/kiwifruit.png"))));
    EXPECT_FALSE(finished(ImageService::GetByteFromImageUrl("no address")));
    EXPECT_EQ(finished(ImageService::GetThumbnail("no picture", 20, 10)), QUrl());
    EXPECT_EQ(recorded().size(), 3);
}

TEST_F(Images, AMapZoomsEightTimesAtMostAndIsMovedWithOneFinger)
{
    open("PdfWebViewPage");
    const auto kiwifruit = finished(ImageService::GetByteFromImageUrl(address("/files/kiwifruit.png")));
    ImageService::DisplayImage(kiwifruit.value(), 500, 600);
    settle();
    EXPECT_TRUE(shows("Map"));
    picture("ZoomPopup");
    QQuickItem *map = item("imgZoom");
    const QPoint middle = map->mapToScene(map->boundingRect().center()).toPoint();
    Fingers fingers(shell.window());
    for (int pinch = 0; pinch < 3; ++pinch)
        fingers.pinch(middle, 20, 170);
    EXPECT_EQ(map->property("zoom"), 8);
    const qreal left = map->property("contentX").toReal();
    EXPECT_NEAR(left, 3.5 * map->width(), 20) << "what lay between the fingers stays there";

    fingers.drag(middle, middle + QPoint(120, 0));
    EXPECT_LT(map->property("contentX").toReal(), left - 40);
    tap("popup_close");
    EXPECT_TRUE(Navigator::instance().modalPages().isEmpty());
}
