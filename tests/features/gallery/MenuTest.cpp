#include "device/DeviceInfo.h"
#include "features/gallery/DemoScreen.h"

#include <QGuiApplication>
#include <QPalette>

namespace
{
struct DesignMenu : DemoScreen<>, testing::WithParamInterface<int> {
    const QPalette palette = QGuiApplication::palette();
    ~DesignMenu() override { QGuiApplication::setPalette(palette); }
};
}

TEST_P(DesignMenu, EachEntryOpensItsPageAndTheWayBackReturns)
{
    const bool isWide = GetParam() > 700;
    shell.resize({GetParam(), 800});
    if (!isWide)
        QGuiApplication::setPalette(QPalette(QColor(0x34, 0x34, 0x34)));
    open("SettingsSummary");
    tap("Design");
    const QString menu = pageName();
    EXPECT_EQ(menu, isWide ? "SettingsSummary" : "DesignMenuPage");
    EXPECT_EQ(textOf("lblScreenWidth"), QString("%1 px").arg(DeviceInfo::current().display.width()));
    EXPECT_EQ(textOf("lblPlatform"), QSysInfo::prettyProductName());
    const auto requests = device.packhouse.requests().size();

    const std::pair<QString, QString> entries[] = {{"View Components", "DesignDisplay"},
        {"View Icons", "IconPreviewPage"}, {"Card List", "CardListIndex"}, {"Dropdowns", "JexDropdownPage"},
        {"Navigation Cards ", "NavCardsPage"}, {"View Dialog Page ", "DialogDisplayPage"},
        {"Image Demo Page ", "ImageDisplayDemoPage"}, {"Gallery/Upload Full", "DesignImageUploadHome"},
        {"Gallery Ungrouped", "JexDesignGalleryPage"}, {"Gallery Grouped", "JexDesignGalleryGroupedPage"},
        {"View Pill Selects", "JexDesignPillPage"}, {"Accordion", "IndexAccordion"}, {"Buttons", "IndexButtons"},
        {"NFC Reader Page", "NFCReaderPage"}, {"Error sounds", "ErrorSoundsPage"}};
    for (const auto &[entry, page] : entries) {
        tap(entry);
        ASSERT_EQ(pageName(), page);
        ASSERT_TRUE(shell.currentView()) << shell.warnings().toStdString();
        (void)shell.window()->grabWindow();
        back();
        ASSERT_EQ(pageName(), menu);
    }
    tap("txtSettings");
    EXPECT_EQ(pageName(), menu);
    EXPECT_EQ(device.packhouse.requests().size(), requests);
    picture(isWide ? "DesignMenuBeside" : "DesignMenu");
}

INSTANTIATE_TEST_SUITE_P(AtBothSizes, DesignMenu, testing::Values(480, 1280));
