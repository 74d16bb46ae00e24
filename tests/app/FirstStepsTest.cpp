#include "core/pages/Navigator.h"
#include "database/Rows.h"
#include "design/pages/FirstPage.h"
#include "support/PracticeDevice.h"
#include "support/Shell.h"
#include "support/Told.h"

#include <gtest/gtest.h>

#include <QPalette>

namespace
{
struct Screen {
    const char *name;
    QSize size;
    QPalette palette;
};

/// The whole client in its window, as on a device that was just unpacked.
struct FirstSteps : testing::TestWithParam<Screen> {
    const QPalette before = QGuiApplication::palette();
    PracticeDevice device;
    Shell shell;
    int pictures = 0;

    FirstSteps()
    {
        Settings::ClearAllData();
        Rows<AppPermission>().remove();
        QGuiApplication::setPalette(GetParam().palette);
        shell.resize(GetParam().size);
        finished(openFirstPage());
    }
    ~FirstSteps() override
    {
        Navigator::instance().closeAll();
        QGuiApplication::setPalette(before);
    }

    /// An item that the operator can see and use now, popups included.
    QQuickItem *see(const QString &name) const
    {
        const auto find = [&] {
            QQuickItem *item = shell.find(name);
            return item ? item : shell.findAnywhere(name);
        };
        const auto isUsable = [&] {
            const QQuickItem *item = find();
            return item && item->isVisible() && item->isEnabled() && item->height() > 0
                && !Dialogs::instance().current() && Dialogs::instance().busyText().isEmpty();
        };
        return QTest::qWaitFor(isUsable) ? find() : nullptr;
    }
    bool tap(const QString &name)
    {
        QQuickItem *item = see(name);
        if (item)
            shell.tap(item);
        return item;
    }
    bool type(const QString &name, const QString &text)
    {
        const bool isThere = tap(name);
        if (isThere)
            shell.type(text);
        return isThere;
    }
    void picture(const char *name)
    {
        const QString folder = qEnvironmentVariable("QUORVEL_PICTURES");
        const QImage picture = shell.window()->grabWindow();
        if (!folder.isEmpty())
            picture.save(QString("%1/first-steps-%2-%3-%4.png")
                             .arg(folder, QString::fromLatin1(GetParam().name))
                             .arg(++pictures)
                             .arg(QString::fromLatin1(name)));
    }
};
}

TEST_P(FirstSteps, ConnectSignInAndReachTheTiles)
{
    ASSERT_TRUE(type("txtAPIAddress", device.packhouse.url().toString()));
    picture("connect");
    ASSERT_TRUE(tap("btnConnect"));

    ASSERT_TRUE(see("btnLogin"));
    ASSERT_TRUE(tap("lblAbout"));
    EXPECT_TRUE(see("btnClose"));
    picture("versions");
    ASSERT_TRUE(tap("btnClose"));
    picture("login");
    ASSERT_TRUE(type("txtUsername", "anna"));
    ASSERT_TRUE(type("txtPassword", "apple"));

    ASSERT_TRUE(see("nav_item_home"));
    EXPECT_TRUE(see("card_nav_palletenquiry"));
    picture("home");
    ASSERT_TRUE(tap("nav_item_favourites"));
    EXPECT_TRUE(see("lblNoFavourites"));
    picture("favourites");
    ASSERT_TRUE(tap("nav_item_settings"));
    picture("settings");
    ASSERT_TRUE(tap("nav_item_logout"));
    EXPECT_TRUE(see("btnLogin"));
    EXPECT_EQ(shell.warnings(), QString());
}

INSTANTIATE_TEST_SUITE_P(On, FirstSteps,
    testing::Values(Screen{"handheld", {480, 800}, QPalette(Qt::white)},
        Screen{"tablet", {1280, 800}, QPalette(Qt::white)},
        Screen{"handheldDark", {480, 800}, QPalette(QColor(40, 40, 40))},
        Screen{"tabletDark", {1280, 800}, QPalette(QColor(40, 40, 40))}),
    [](const auto &info) { return info.param.name; });
