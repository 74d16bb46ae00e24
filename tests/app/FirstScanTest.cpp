#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "device/ScanControl.h"
#include "device/Scanner.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

#include <QTest>

TEST(FirstScan, CarriesNothingOfThePassword)
{
    PracticeDevice device;
    Shell shell;
    Settings::setScannerType(Scanner::Wedge);

    const auto enter = [&](const char *entry, const char *text) {
        shell.tap(shell.find(entry));
        for (const char *letter = text; *letter; ++letter)
            QTest::keyClick(shell.window(), *letter);
    };
    finished(Navigator::instance().openRoot("LoginPage"));
    ASSERT_TRUE(eventually([&] { return shell.find("btnLogin") && shell.find("btnLogin")->isEnabled(); }));
    shell.window()->grabWindow();
    shell.type("berry");
    ASSERT_TRUE(Dialogs::instance().notice());
    EXPECT_EQ(Dialogs::instance().notice()->message, "Not used here.") << "a password isn't repeated";
    enter("txtUsername", "ben");
    enter("txtPassword", "berry");
    shell.tap(shell.find("btnLogin"));
    ASSERT_TRUE(eventually([&] { return shell.find("nav_item_home"); }));

    shell.type("24000001");
    ASSERT_TRUE(Dialogs::instance().notice()) << "on the home page";
    EXPECT_EQ(Dialogs::instance().notice()->message, "Not used here: 24000001");

    QStringList scans;
    QObject receiver;
    ScanControl::instance().add(&receiver, [&](const QString &text) {
        scans << text;
        return true;
    });
    shell.scan("12345678");
    EXPECT_EQ(scans, QStringList("12345678"));
    Navigator::instance().closeAll();
}
