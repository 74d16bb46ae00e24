#include "core/dialogs/Dialogs.h"
#include "core/errors/Exception.h"
#include "core/pages/Messages.h"
#include "core/pages/Navigator.h"
#include "core/Services.h"
#include "database/Database.h"
#include "database/Rows.h"
#include "database/tables/UploadedImage.h"
#include "design/flyouts/JexImageUploaderFlyoutPage.h"
#include "device/DeviceInfo.h"
#include "device/FilePicker.h"
#include "support/Eventually.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QTemporaryDir>
#include <QTest>

namespace
{
using Item = std::shared_ptr<LookupModelBase>;

struct Site {
    ObservableList<Item> list;

    explicit Site(int count)
    {
        for (int key = 1; key <= count; ++key)
            list.append(std::make_shared<LookupModelBase>(key, QString("Site %1").arg(key)));
    }
    QVariantMap properties() { return {{"sites", QVariant::fromValue<QObject *>(&list)}}; }
    QString marked() const
    {
        QStringList keys;
        for (const Item &item : list)
            if (item->getIsSelected())
                keys << QString::number(item->getLookupKey());
        return keys.join(u',');
    }
};

QByteArray withSites(const char *flyout)
{
    return QByteArray(
               "Item { id: root\n property var sites\n property var told: []\n Component.onCompleted: flyout.open()\n")
        + flyout + "}";
}
}

TEST(Flyout, IsASheetOnPhonesAndACardElsewhere)
{
    const DeviceInfo desktop = DeviceInfo::current();
    DeviceInfo phone = desktop;
    phone.idiom = DeviceInfo::Phone;
    for (const bool isPhone : {true, false}) {
        DeviceInfo::setCurrent(isPhone ? phone : desktop);
        Site sites(20);
        Stage stage(withSites("JexDropdownFlyout { id: flyout; flyoutTitle: 'Site'; flyoutDataSource: root.sites }"),
            sites.properties());
        stage.picture(isPhone ? "FlyoutPhone" : "FlyoutTablet");
        const QQuickItem *card = stage.find("flyout_card");
        ASSERT_TRUE(card);
        const QRectF place = card->mapRectToScene(card->boundingRect());
        EXPECT_EQ(place.width(), isPhone ? 480 : 300);
        if (isPhone)
            EXPECT_EQ(place.bottom(), 800);
        else
            EXPECT_NEAR(place.center().y(), 400, 1);
        EXPECT_EQ(stage.warnings(), QString());
    }
    DeviceInfo::setCurrent(desktop);
}

TEST(Flyout, DropdownMarksTheOneItemThatWasChosen)
{
    Site sites(3);
    sites.list[1]->setIsSelected(true);
    Stage stage(
        withSites("JexDropdownFlyout { id: flyout; flyoutDataSource: root.sites; isOptional: true\n"
                  "selectedValue: root.sites.get(1)\n onClosed: root.told.push('closed')\n"
                  "onItemChosen: item => { root.told.push(item?.LookupKey ?? 'none'); selectedValue = item } }"),
        sites.properties());
    const auto tap = [&](const QString &name, int row = 0) {
        stage.ask("flyout.open()");
        stage.settle();
        QQuickItem *first = stage.find(name);
        ASSERT_TRUE(first);
        stage.tap(first, {50, 25.0 + 50 * row});
    };
    tap("flyout_dropdown_item", 1);
    EXPECT_TRUE(stage.ask("flyout.isOpen").toBool()) << "this one is chosen already";
    stage.press(Qt::Key_Escape);
    EXPECT_EQ(sites.marked(), "2");
    stage.ask("gc()"); // the items belong to their list, not to the script
    tap("flyout_dropdown_item", 2);
    EXPECT_EQ(sites.marked(), "3");
    tap("flyout_dropdown_item_none");
    EXPECT_EQ(sites.marked(), QString());
    tap("flyout_dropdown_item_none");
    EXPECT_EQ(stage.ask("told.join()"), "closed,closed,3,closed,none,closed,none");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Flyout, OneThatIsOpenedAgainLiesOnTop)
{
    Stage stage(R"(Item {
        property string told
        OptionsFlyout { id: first; options: [{ Description: "Print" }]; onOptionChosen: told = "first" }
        OptionsFlyout { id: second; options: [{ Description: "Edit" }]; onOptionChosen: told = "second" }
    })");
    stage.ask("first.open(); first.close(); second.open(); first.open()");
    stage.settle();
    stage.tap(stage.find("mi_print"));
    EXPECT_EQ(stage.ask("told"), "first");
}

TEST(Flyout, CrossPutsTicksBackAlsoWhenItemsCameMeanwhile)
{
    Site sites(3);
    sites.list[0]->setIsSelected(true);
    Stage stage(
        withSites("JexDropdownMultiSelectFlyout { id: flyout; flyoutDataSource: root.sites }"), sites.properties());
    stage.tap(stage.find("btn_clearall"));
    EXPECT_EQ(sites.marked(), QString());
    sites.list.insert(0, std::make_shared<LookupModelBase>(4, "New"));
    stage.settle();
    stage.tap(stage.find("flyout_multi_select_item"));
    stage.tap(stage.find("ico_close"));
    EXPECT_EQ(sites.marked(), "1");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(Flyout, SearchBeginsAtTheChosenRowAndActsOnce)
{
    Site sites(100);
    sites.list[59]->setIsSelected(true);
    Stage stage(
        withSites(
            "JexSearchSelectFlyout { id: flyout; onItemTapped: item => root.told.push(item.LookupKey)\n"
            "model: SearchFlyoutModel { Component.onCompleted: { ItemName = 'Variety'; ItemsSource = sites } } }"),
        sites.properties());
    const auto shownTexts = [&] {
        QStringList texts;
        std::function<void(QQuickItem *)> collect = [&](QQuickItem *item) {
            if (item->objectName() == "flyout_search_item" && item->isVisible())
                texts << item->property("text").toString();
            for (QQuickItem *child : item->childItems())
                collect(child);
        };
        collect(stage.find("flyout_search_selectvariety"));
        return texts;
    };
    EXPECT_TRUE(shownTexts().contains("Site 60")) << shownTexts().join(u',').toStdString();

    stage.ask("flyout.model.SearchTerm = 'kiwi'");
    stage.settle();
    EXPECT_TRUE(stage.find("flyout_search_empty_list")->isVisible());
    EXPECT_EQ(shownTexts(), QStringList());
    stage.ask("flyout.model.SearchTerm = ' SITE 10'");
    stage.settle();
    EXPECT_EQ(shownTexts(), QStringList({"Site 10", "Site 100"}));
    stage.ask("gc()");

    QQuickItem *row = stage.find("flyout_search_item");
    const QPoint finger = row->mapToScene({50, 20}).toPoint();
    QTest::mouseDClick(stage.window(), Qt::LeftButton, {}, finger);
    QTest::mouseClick(stage.window(), Qt::LeftButton, {}, finger);
    EXPECT_EQ(stage.ask("told.join()"), "10");
    EXPECT_EQ(stage.warnings(), QString());
}

namespace
{
/// The operator always chooses this picture.
struct ChosenPicture : FilePicker {
    explicit ChosenPicture(const QString &path)
        : path(path)
    {
    }
    QCoro::Task<QString> save(QString, QString, QString) override { co_return QString(); }
    QCoro::Task<QStringList> openPictures(PictureRequest) override { co_return QStringList(path); }

    const QString path;
};

/// Adds a photo; `answer` is what the operator does on the flyout.
std::shared_ptr<std::optional<QList<Photo>>> addPhoto(const std::function<void(JexGenericFlyout &)> &answer)
{
    auto photos = std::make_shared<std::optional<QList<Photo>>>();
    launch(
        nullptr, "photo", [photos]() -> QCoro::Task<> { *photos = co_await JexImageUploaderFlyoutPage::AddPhoto(); });
    answer(*qobject_cast<JexGenericFlyout *>(Navigator::instance().current()));
    return photos;
}
}

TEST(Flyout, PhotoThatCannotBeReadIsToldAndLeavesNothing)
{
    const Services::Make usualPicker = Services::all()[typeid(FilePicker)];
    Services::single<FilePicker>([] { return std::make_shared<ChosenPicture>("/no/such.jpg"); });
    const auto choose
        = [](int key) { return [key](JexGenericFlyout &flyout) { flyout.Choose(flyout.getDataSource()[key].get()); }; };
    const auto cancelled = addPhoto([](JexGenericFlyout &flyout) { flyout.backPressed(); });
    EXPECT_TRUE(eventually([&] { return cancelled->has_value(); }));
    EXPECT_TRUE((*cancelled)->isEmpty());
    EXPECT_EQ(Navigator::instance().current(), nullptr);

    const auto broken = addPhoto(choose(JexImageUploaderFlyoutPage::Upload));
    ASSERT_TRUE(eventually([] { return Dialogs::instance().current(); }));
    EXPECT_EQ(Dialogs::instance().current()->message, "Getting error while saving images");
    Dialogs::instance().current()->confirm();
    EXPECT_TRUE(eventually([&] { return broken->has_value(); }));
    EXPECT_TRUE((*broken)->isEmpty());
    Services::all()[typeid(FilePicker)] = usualPicker;
}

TEST(Flyout, PhotoInputKeepsThePhotoWithItsAssessment)
{
    const QTemporaryDir folder;
    Database::open(folder.filePath("photos.db"));
    QFile picture(folder.filePath("bruise.jpg"));
    ASSERT_TRUE(picture.open(QIODevice::WriteOnly) && picture.write("jpeg") == 4);
    picture.close();
    const Services::Make usualPicker = Services::all()[typeid(FilePicker)];
    Services::single<FilePicker>([&] { return std::make_shared<ChosenPicture>(picture.fileName()); });
    QObject countingPage;
    int refreshed = 0;
    Messages::subscribe(&countingPage, "OnRefreshImageCount", [&](const QVariant &) { ++refreshed; });

    // One that has a photo already takes more.
    Stage stage("JexInputImage { isVisibleImage: true; imageCount: 1; assessmentId: 12; attributeTypeId: 7 }");
    const auto tapAndAnswer = [&](const std::function<void(JexGenericFlyout &)> &answer) {
        stage.tap(stage.find("lbl_description"));
        auto *flyout = qobject_cast<JexImageUploaderFlyoutPage *>(Navigator::instance().current());
        ASSERT_TRUE(flyout);
        answer(*flyout);
        EXPECT_TRUE(eventually([] { return !Navigator::instance().current(); }));
    };
    tapAndAnswer([](JexGenericFlyout &flyout) { flyout.backPressed(); });
    tapAndAnswer([](JexGenericFlyout &flyout) { flyout.Choose(flyout.getDataSource()[0].get()); });
    EXPECT_TRUE(eventually([&] { return refreshed > 0; }));
    EXPECT_EQ(refreshed, 1);
    const QList<UploadedImage> images = Rows<UploadedImage>().list();
    ASSERT_EQ(images.size(), 1);
    EXPECT_EQ(images[0].UploadedImageData, "jpeg");
    EXPECT_EQ(images[0].UploadedImageCaption, "bruise.jpg");
    EXPECT_EQ(images[0].AssessmentId, 12);
    EXPECT_EQ(images[0].AttributeTypeId, 7);
    EXPECT_EQ(images[0].AttributeType, 10);
    EXPECT_EQ(stage.warnings(), QString());
    Services::all()[typeid(FilePicker)] = usualPicker;
}
