#include "InputForm.h"

#include <gtest/gtest.h>

#include <QLocale>

namespace
{
/// The device's language for the time of a test.
struct Language {
    QLocale before;
    explicit Language(const char *name) { QLocale::setDefault(QLocale(QLatin1String(name))); }
    ~Language() { QLocale::setDefault(before); }
};
}

TEST(InputEntry, EveryKeystrokeIsInTheViewModelBeforeAnyoneHearsOfIt)
{
    InputForm form(R"(
        QtObject { id: vm; property string pallet: "1" }
        EntryField {
            id: entry
            text: vm.pallet
            onEdited: vm.pallet = text
            onTextChanged: log.push(text + "=" + vm.pallet)
        })");
    form.takeLog();
    form.focus("entry");
    form.type("23");
    EXPECT_EQ(form.takeLog(), "2=2 23=23") << "the old text is selected and replaced";
    form.run("vm.pallet = 'new'");
    EXPECT_EQ(form.takeLog(), "new=new") << "typing has not cut the binding";
    EXPECT_TRUE(form.find("new"));
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputEntry, ScanReplacesTheTextOfATappedEntry)
{
    InputForm form(R"(
        EntryField { id: pallet; text: "11111111" }
        EntryField { id: remark; text: "abc" })");
    form.tap("pallet");
    form.type("22222222");
    EXPECT_EQ(form.text("pallet.text"), "22222222");
    form.tap("remark");
    form.press(Qt::Key_End);
    form.type("d");
    EXPECT_EQ(form.text("remark.text"), "abcd");
}

TEST(InputEntry, TypingAfterATapReplacesWhatNobodyWouldCorrect)
{
    InputForm form(R"(
        EntryField { id: password; text: "wrong"; isPassword: true }
        EntryField { id: bin; text: "1111"; keepsFocus: true })");
    form.tap("password");
    form.tap("password");
    form.type("right");
    EXPECT_EQ(form.text("password.text"), "right");
    form.tap("bin");
    form.run("bin.text = '2222'"); // the page has taken a scan
    form.tap("bin");
    form.type("3333");
    EXPECT_EQ(form.text("bin.text"), "3333");
    form.tap("bin", {12, 20});
    form.type("4");
    EXPECT_EQ(form.text("bin.text"), "43333") << "what is being typed can be corrected";
}

TEST(InputEntry, TypingGoesOnAfterALookAtAnotherWindow)
{
    InputForm form("EntryField { id: order; text: 'old' }");
    form.focus("order");
    form.type("12");
    for (const QEvent::Type type : {QEvent::FocusOut, QEvent::FocusIn}) {
        QFocusEvent event(type, Qt::ActiveWindowFocusReason);
        QCoreApplication::sendEvent(&form.view(), &event);
    }
    EXPECT_TRUE(form.get("order.activeFocus").toBool());
    form.type("3");
    EXPECT_EQ(form.text("order.text"), "123");
}

TEST(InputEntry, ShowsWhatTheViewModelMadeOfTheText)
{
    InputForm form(R"(
        QtObject { id: vm; property string pallet: "a" }
        EntryField { id: refused; text: vm.pallet; onEdited: if (text.length < 3) vm.pallet = text }
        EntryField { id: trimmed; text: vm.pallet; onEdited: vm.pallet = text.trim() }
        EntryField { id: capitals; text: vm.pallet; onEdited: vm.pallet = text.toUpperCase() }
        EntryField { id: local }
        EntryField { id: absent; text: vm.nothing?.name; placeholder: vm.nothing })");
    form.focus("refused");
    form.type("abc");
    EXPECT_EQ(form.text("refused.text"), "ab");
    EXPECT_TRUE(form.find("ab"));
    form.focus("trimmed");
    form.type("x ");
    EXPECT_EQ(form.text("trimmed.text"), "x");
    form.focus("capitals");
    form.type("ad");
    form.press(Qt::Key_Left);
    form.type("bc");
    EXPECT_EQ(form.text("capitals.text"), "ABCD") << "typing goes on where the cursor was";
    for (const QString id : {"local", "absent"}) {
        form.focus(id);
        form.type("typed");
        EXPECT_EQ(form.text(id + ".text"), "typed");
    }
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputEntry, ReturnCompletesOnceWhateverTheTextIs)
{
    InputForm form(R"(
        EntryField { id: truck; nextField: temperature; onCompleted: text => log.push("truck:" + text) }
        NumberField { id: temperature; onCompleted: text => log.push("temperature:" + text) })");
    form.focus("truck");
    form.press(Qt::Key_Return);
    EXPECT_EQ(form.takeLog(), "truck:");
    EXPECT_TRUE(form.get("temperature.activeFocus").toBool());
    form.type("x");
    form.press(Qt::Key_Enter);
    EXPECT_EQ(form.takeLog(), "temperature:x");
    EXPECT_TRUE(form.get("temperature.activeFocus").toBool()) << "nobody here waits for a scan";
}

TEST(InputEntry, LongAndUnfitTextsAreCutOrUndone)
{
    InputForm form(R"(
        EntryField { id: reference; keptLength: 6 }
        EntryField {
            id: pieces
            shape: (text, before) => text === "" || Numbers.read(text) !== undefined ? text : before
            text: "none"
        }
        EntryField { id: code; upperCase: true })");
    form.focus("reference");
    form.type("1234567890");
    EXPECT_EQ(form.text("reference.text"), "123456");
    form.focus("pieces");
    form.press(Qt::Key_End);
    form.type("x");
    EXPECT_EQ(form.text("pieces.text"), "none") << "two texts that are no numbers must not take turns";
    form.run("pieces.selectAll()");
    form.type("12a3");
    EXPECT_EQ(form.text("pieces.text"), "123");
    form.press(Qt::Key_Home);
    form.run("pieces.selectAll()");
    form.press(Qt::Key_Delete);
    EXPECT_EQ(form.text("pieces.text"), "");
    form.focus("code");
    form.type("ab");
    EXPECT_EQ(form.text("code.text"), "ab");
}

TEST(InputEntry, NumbersAreShownAndReadInTheDevicesLanguage)
{
    const Language german("de_DE");
    InputForm form(R"(
        QtObject { id: vm; property real weight: 12.5; property int packs: 1200; property var extra }
        NumberField { id: weight; number: vm.weight; decimals: 2; onEdited: vm.weight = number }
        NumberField { id: packs; number: vm.packs; onEdited: vm.packs = number }
        NumberField { id: extra; number: vm.extra; isOptional: true; onEdited: vm.extra = number })");
    EXPECT_TRUE(form.find("12,5"));
    EXPECT_TRUE(form.find("1200"));
    form.focus("weight");
    form.type("7,");
    EXPECT_TRUE(form.find("7,")) << "a half-typed number stays as it is";
    form.type("25");
    EXPECT_EQ(form.get("vm.weight"), 7.25);

    form.focus("packs");
    form.type("1x");
    EXPECT_EQ(form.get("vm.packs"), 1200) << "its beginning is another number";
    form.focus("extra");
    EXPECT_TRUE(form.find("1200"));
    EXPECT_EQ(form.takeAlert(), "Please enter a whole number, not 1x");
    form.type("1.5");
    form.focus("weight");
    EXPECT_EQ(form.takeAlert(), "Please enter a whole number, not 1.5");
    EXPECT_FALSE(form.get("vm.extra").isValid());
    form.type("7,125");
    form.focus("extra");
    EXPECT_EQ(form.takeAlert(), "Please enter a number such as 1,5, not 7,125");
    EXPECT_EQ(form.get("vm.weight"), 7.25);
    form.type("5");
    EXPECT_EQ(form.get("vm.extra"), 5);
    form.press(Qt::Key_Backspace);
    EXPECT_FALSE(form.get("vm.extra").isValid());
    EXPECT_EQ(form.warnings(), QString());
}

TEST(InputEntry, AnEmptiedNumberIsToldAndStaysUnlessItMayBeNone)
{
    InputForm form(R"(
        QtObject { id: vm; property real weight: 2.5; property int packs: 5; property int loss: 0; property var extra: 3 }
        NumberField { id: weight; number: vm.weight; decimals: 2; onEdited: vm.weight = number }
        QuantityField { id: packs; number: vm.packs; onEdited: vm.packs = number }
        NumberField { id: loss; number: vm.loss; onEdited: vm.loss = number }
        NumberField { id: extra; number: vm.extra; isOptional: true; onEdited: vm.extra = number }
        EntryField { id: next })");
    const auto alertAfterEmptying = [&](const QString &id) {
        form.focus(id);
        form.press(Qt::Key_Backspace);
        EXPECT_EQ(form.text(id + ".typed"), "");
        form.focus("next");
        return form.takeAlert();
    };
    EXPECT_EQ(alertAfterEmptying("weight"), "Please enter a number such as 1.5");
    EXPECT_EQ(alertAfterEmptying("packs"), "Please enter a whole number");
    EXPECT_EQ(alertAfterEmptying("loss"), QString());
    EXPECT_EQ(alertAfterEmptying("extra"), QString());
    EXPECT_EQ(form.text("String([vm.weight, vm.packs, vm.loss, vm.extra])"), "2.5,5,0,");
    EXPECT_EQ(form.text("packs.typed"), "5");

    form.focus("packs");
    form.press(Qt::Key_Backspace);
    form.tapText("+");
    EXPECT_EQ(form.takeAlert(), QString());
    EXPECT_EQ(form.get("vm.packs"), 6);
    EXPECT_EQ(form.text("packs.typed"), "6");
}
