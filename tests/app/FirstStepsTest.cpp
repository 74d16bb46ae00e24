#include "core/pages/BaseViewModel.h"
#include "core/pages/Navigator.h"
#include "database/Rows.h"
#include "design/pages/FirstPage.h"
#include "device/Scanner.h"
#include "support/Eventually.h"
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
struct UnpackedDevice : testing::Test {
    const Screen screen;
    const QPalette before = QGuiApplication::palette();
    PracticeDevice device;
    Shell shell;
    int pictures = 0;

    explicit UnpackedDevice(const Screen &screen = {"handheld", {480, 800}, QPalette(Qt::white)})
        : screen(screen)
    {
        Settings::ClearAllData();
        Rows<AppPermission>().remove();
        QGuiApplication::setPalette(screen.palette);
        shell.resize(screen.size);
        finished(openFirstPage());
    }
    ~UnpackedDevice() override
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
        return eventually(isUsable) ? find() : nullptr;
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
                             .arg(folder, QString::fromLatin1(screen.name))
                             .arg(++pictures)
                             .arg(QString::fromLatin1(name)));
    }
};

struct FirstSteps : testing::WithParamInterface<Screen>, UnpackedDevice {
    FirstSteps()
        : UnpackedDevice(GetParam())
    {
    }
};

/// What the README and docs/trying-it.md tell a newcomer to do.
struct FirstStepsOfANewcomer : UnpackedDevice {
    FirstStepsOfANewcomer() { Settings::setScannerType(Scanner::Wedge); } // as the client does when it starts

    bool connect()
    {
        return type("txtAPIAddress", device.packhouse.url().toString()) && tap("btnConnect") && see("btnLogin");
    }
    bool signIn(const QString &userName, const QString &password)
    {
        return type("txtUsername", userName) && type("txtPassword", password) && see("nav_item_home");
    }
    bool open(const QString &tile)
    {
        // The home page takes no tap while it fetches the site's printers.
        const auto isIdle = [&] {
            const auto *viewModel = shell.currentView()->property("vm").value<BaseViewModel *>();
            return viewModel && !viewModel->getIsBusy() && !Settings::StickyPrinterGroup().isEmpty();
        };
        if (!see("card_nav_" + tile) || !eventually(isIdle))
            return false;
        shell.window()->grabWindow(); // lays the tiles out
        return tap("card_nav_" + tile) && see("btnBack") && eventually(isIdle);
    }
    void scan(const QStringList &texts)
    {
        for (const QString &text : texts) {
            shell.scan(text);
        }
    }
    bool shows(const QString &text) const
    {
        return eventually([&] { return isShownIn(shell.currentView(), text); });
    }
    static bool isShownIn(const QQuickItem *item, const QString &text)
    {
        const auto hasIt = [&](const QQuickItem *child) { return isShownIn(child, text); };
        return item->isVisible() && (item->property("text") == text || std::ranges::any_of(item->childItems(), hasIt));
    }
};
}

TEST_F(FirstStepsOfANewcomer, LookUpAPalletAndPutItAwayByScans)
{
    ASSERT_TRUE(connect() && signIn("anna", "apple"));
    ASSERT_TRUE(open("palletenquiry"));
    scan({"10000001"});
    EXPECT_TRUE(shows("C1-A-1-1"));
    picture("enquiry");

    ASSERT_TRUE(tap("btnBack") && open("locations"));
    scan({"10000001", "R-C1", "W-B", "C-2", "L1"});
    EXPECT_TRUE(eventually([&] { return !device.packhouse.data()->booked("/api/v4/ItemLocation").isEmpty(); }));
    picture("locations");
    const std::pair<QStringList, QString> refusals[] = {
        {{"10000006"}, "loaded to an envelope"},
        {{"10000002", "R-YARD"}, "Cannot store Pallets"},
        {{"R-C1", "W-Z"}, "cannot be found"},
        {{"W-B", "C-11"}, "max allowable of 10"},
    };
    for (const auto &[scans, words] : refusals) {
        scan(scans);
        const QString message = answerNext().message;
        EXPECT_TRUE(message.contains(words, Qt::CaseInsensitive)) << message.toStdString();
    }

    ASSERT_TRUE(tap("btnBack"));
    EXPECT_EQ(answerNext().message, "Not saved: the place of 10000002.");
    ASSERT_TRUE(open("palletenquiry"));
    scan({"10000001"});
    EXPECT_TRUE(shows("C1-B-2-1"));
    EXPECT_EQ(device.packhouse.data()->contradictions(), QStringList());
    EXPECT_EQ(shell.warnings(), QString());
}

TEST_F(FirstStepsOfANewcomer, SignInToEachOfTheOtherSystems)
{
    const struct {
        QString system, userName, password, tile;
    } systems[] = {
        {"Radidar HILL", "rita", "raisin", "card_nav_scanin"},
        {"International HARB", "olga", "olive", "card_nav_movepacks"},
        {"BrenmoLogistics HARB", "paul", "peach", "card_nav_brenmoreceiptstransfers"},
    };
    ASSERT_TRUE(connect());
    for (const auto &[system, userName, password, tile] : systems) {
        SCOPED_TRACE(system.toStdString());
        // The sign-in page offers the system that was chosen last.
        Settings::setModule(system.section(' ', 0, 0));
        Settings::setSiteCode(system.section(' ', 1));
        finished(Navigator::instance().openRoot("LoginPage"));
        ASSERT_TRUE(see("btnLogin") && shows(system));
        ASSERT_TRUE(signIn(userName, password));
        EXPECT_TRUE(see(tile));
        picture(qPrintable(userName));
        ASSERT_TRUE(tap("nav_item_logout") && see("btnLogin"));
    }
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
    shell.type("apple"); // Return has led on to the password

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
        Screen{"tablet", {1280, 800}, QPalette(Qt::white)}, Screen{"handheldLying", {800, 480}, QPalette(Qt::white)},
        Screen{"handheldDark", {480, 800}, QPalette(QColor(40, 40, 40))},
        Screen{"tabletDark", {1280, 800}, QPalette(QColor(40, 40, 40))}),
    [](const auto &info) { return info.param.name; });
