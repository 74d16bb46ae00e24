#include "device/CrashLog.h"
#include "device/DataFolder.h"
#include "device/KeyboardWedge.h"
#include "device/ScanControl.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTemporaryDir>
#include <QTest>

#include <memory>

class ScanTest : public testing::Test
{
protected:
    ScanTest() { setDataFolder(m_folder.path()); }
    ~ScanTest() override { setDataFolder({}); }

    void open(const char *layout)
    {
        QQmlComponent component(&m_engine);
        component.setData(QByteArrayLiteral("import QtQuick\nimport QtQuick.Controls.Basic\n") + layout, QUrl());
        m_window.reset(qobject_cast<QQuickWindow *>(component.create()));
        ASSERT_TRUE(m_window) << component.errorString().toStdString();
        m_wedge.watch(m_window.get());
        ASSERT_TRUE(QTest::qWaitForWindowExposed(m_window.get()));
    }

    void type(const QString &text)
    {
        for (const QChar letter : text)
            QTest::keyClick(m_window.get(), letter.toLatin1());
        QTest::keyClick(m_window.get(), Qt::Key_Return);
    }

    QTemporaryDir m_folder;
    int m_scannerType = Scanner::Wedge;
    bool m_isOnScreenKeyboardUp = false;
    QStringList m_scans;
    KeyboardWedge m_wedge{{.scannerType = [this] { return m_scannerType; },
        .scanned =
            [this](const QString &text, QObject *) {
                m_scans << text;
                return true;
            },
        .isOnScreenKeyboardUp = [this] { return m_isOnScreenKeyboardUp; }}};
    QQmlEngine m_engine;
    std::unique_ptr<QQuickWindow> m_window;
};

TEST_F(ScanTest, KeysBecomeWhatTheyStandForWhateverTextTheyProduce)
{
    struct {
        Qt::Key key;
        Qt::KeyboardModifiers modifiers;
        const char *scanned;
    } const keys[] = {
        {Qt::Key_A, Qt::NoModifier, "A"},
        {Qt::Key_B, Qt::ShiftModifier, "B"},
        {Qt::Key_3, Qt::NoModifier, "3"},
        {Qt::Key_At, Qt::ShiftModifier, "2"},
        {Qt::Key_7, Qt::KeypadModifier, "7"},
        {Qt::Key_Minus, Qt::KeypadModifier, "-"},
        {Qt::Key_Period, Qt::KeypadModifier, "."},
        {Qt::Key_Slash, Qt::KeypadModifier, ""},
        {Qt::Key_Minus, Qt::NoModifier, "-"},
        {Qt::Key_Underscore, Qt::ShiftModifier, "_"},
        {Qt::Key_Colon, Qt::ShiftModifier, ":"},
        {Qt::Key_BraceRight, Qt::ShiftModifier, "}"},
        {Qt::Key_QuoteDbl, Qt::ShiftModifier, "\""},
        {Qt::Key_Slash, Qt::NoModifier, "/"},
        {Qt::Key_Slash, Qt::ShiftModifier, "/"}, // on a German keyboard
        {Qt::Key_Period, Qt::ShiftModifier, "."}, // on a French one
        {Qt::Key_Space, Qt::NoModifier, " "},
        {Qt::Key_Shift, Qt::ShiftModifier, ""},
        {Qt::Key_Tab, Qt::NoModifier, ""},
        {Qt::Key_Equal, Qt::NoModifier, ""},
    };
    QString expected;
    for (const auto &key : keys) {
        m_wedge.keyPressed(QKeyEvent(QEvent::KeyPress, key.key, key.modifiers, "é"));
        expected += QLatin1StringView(key.scanned);
    }
    m_wedge.keyPressed(QKeyEvent(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier));
    m_wedge.keyPressed(QKeyEvent(QEvent::KeyPress, Qt::Key_Enter, Qt::KeypadModifier));
    EXPECT_EQ(m_scans, QStringList(expected)) << "a line without a character is no scan";
}

TEST_F(ScanTest, ScanPressesNoButtonButTheOperatorStillDoes)
{
    open(R"(ApplicationWindow {
        visible: true; width: 400; height: 400
        property int presses: 0
        Button { id: last; focus: true; onClicked: ++presses; Keys.onReturnPressed: ++presses }
        Component.onCompleted: last.forceActiveFocus()
    })");
    type("AB 12");
    EXPECT_EQ(m_scans, QStringList("AB 12"));
    EXPECT_EQ(m_window->property("presses").toInt(), 0);
    QTest::keyClick(m_window.get(), Qt::Key_Space);
    QTest::keyClick(m_window.get(), Qt::Key_Return);
    QTest::keyClick(m_window.get(), Qt::Key_Space);
    EXPECT_EQ(m_window->property("presses").toInt(), 3);
}

TEST_F(ScanTest, EntryWithTheFocusHasItsLineToItself)
{
    open(R"(ApplicationWindow {
        visible: true; width: 400; height: 400
        property string completed
        TextField { id: entry; onAccepted: completed = text }
        Component.onCompleted: entry.forceActiveFocus()
    })");
    type("P1");
    EXPECT_EQ(m_window->property("completed").toString(), "P1");
    EXPECT_EQ(m_scans, QStringList());

    // What was typed by hand must not stand in front of the next scan.
    QTest::keyClick(m_window.get(), '7');
    m_window->activeFocusItem()->setFocus(false);
    QTest::mouseClick(m_window.get(), Qt::LeftButton, {}, {300, 300});
    type("P2");
    EXPECT_EQ(m_scans, QStringList("P2"));
}

TEST_F(ScanTest, OnScreenKeyboardAndOtherScannersTypeNoScans)
{
    open("ApplicationWindow { visible: true; width: 400; height: 400 }");
    m_isOnScreenKeyboardUp = true;
    type("1");
    m_isOnScreenKeyboardUp = false;
    m_scannerType = Scanner::DeviceCamera;
    type("2");
    m_scannerType = Scanner::USBScanner;
    type("3");
    m_scannerType = Scanner::HoneywellGeneric;
    type("4");
    EXPECT_EQ(m_scans, QStringList({"3", "4"}));
}

TEST_F(ScanTest, ScansArriveInOrderAtEveryHandlerThatIsStillThere)
{
    ScanControl control;
    QStringList heard;
    const auto listen = [&](const char *name) {
        return [&heard, name](const QString &text) {
            heard << QLatin1StringView(name) + text;
            return name == QLatin1StringView("a"); // the others have no use for it
        };
    };
    QObject page;
    auto gone = std::make_unique<QObject>();
    control.add(gone.get(), listen("gone"));
    control.add(&page, listen("a"));
    control.add(&page, [](const QString &) -> bool { throw std::runtime_error("a page failed"); });
    control.add(&page, listen("b"));
    control.add(&page, listen("b"));
    gone.reset();
    EXPECT_TRUE(control.BarCode("1"));
    control.remove(&page);
    control.BarCode("2");
    EXPECT_EQ(heard.join(' '), "a1 b1 b1 a2 b2");

    // The next page takes the scans over while one is being delivered.
    QObject next;
    heard.clear();
    control.Clear();
    control.add(&page, [&](const QString &) {
        control.Clear();
        control.add(&next, listen("next"));
        return true;
    });
    EXPECT_TRUE(control.BarCode("3"));
    EXPECT_FALSE(control.BarCode("4"));
    EXPECT_TRUE(control.BarCode(" ")) << "A line without a character is no scan: there is nothing to tell";
    EXPECT_EQ(heard, QStringList("next4"));
}

TEST_F(ScanTest, ANumberThatStandsForNoScannerIsReported)
{
    ScanControl::Create(7);
    EXPECT_TRUE(CrashLog::ReadForDisplay(1).contains("no scanner of type 7"));
}
