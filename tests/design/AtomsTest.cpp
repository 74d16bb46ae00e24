#include "design/theme/ApplicationResources.h"
#include "support/Stage.h"

#include <gtest/gtest.h>

#include <QDirIterator>
#include <QRegularExpression>

/// Words from outside mustn't be taken for markup, nor fetch the pictures that they name.
TEST(PlainText, DrawsEveryTextOfTheLayouts)
{
    static const QRegularExpression bare("\\b(Text|Label) \\{|textFormat:");
    int layouts = 0;
    for (QDirIterator files(TEST_FOLDER "/../../src", {"*.qml"}, QDir::Files, QDirIterator::Subdirectories);
         files.hasNext(); ++layouts) {
        QFile layout(files.next());
        ASSERT_TRUE(layout.open(QFile::ReadOnly));
        const auto found = bare.match(QString::fromUtf8(layout.readAll()));
        EXPECT_EQ(found.hasMatch(), files.fileName() == "PlainText.qml")
            << files.filePath().toStdString() << ": " << found.captured().trimmed().toStdString();
    }
    EXPECT_GT(layouts, 100);

    const QString words = "<b>Kiwi</b> & <img src='http://127.0.0.1/x.png'>";
    Stage stage("Column { id: root; property string words\n"
                "PlainText { id: shown; text: root.words }\n"
                "TextMetrics { id: metrics; font: shown.font; text: root.words } }",
        {{"words", words}});
    EXPECT_NEAR(stage.ask("shown.implicitWidth - metrics.advanceWidth").toReal(), 0, 1);
}

TEST(AppButton, AsksOnceAndRunsTheHandlerBeforeTheCommand)
{
    Stage stage("AppButton { id: root; text: 'Save & Close'; property var told: []; property bool may: true\n"
                "onClicked: told.push('handler')\n"
                "canExecute: p => { told.push('asked ' + p); return may; }\n"
                "command: p => told.push('ran ' + p); commandParameter: 7 }");
    const auto told = [&] { return stage.ask("told.splice(0).join()").toString(); };
    QQuickItem *button = stage.find("btn_saveclose");
    stage.tap(button);
    EXPECT_EQ(told(), "handler,asked 7,ran 7");
    stage.ask("may = false");
    stage.tap(button);
    EXPECT_EQ(told(), "handler,asked 7");
    stage.ask("busy = true");
    stage.tap(button);
    stage.ask("busy = false");
    stage.ask("enabled = false");
    stage.tap(button);
    EXPECT_EQ(told(), "");
}

TEST(JexPicker, AnswersWhereEveryWheelStands)
{
    Stage stage("Item { id: root; property string answer\n"
                "JexPicker { id: picker; isOpen: true; columns: [['7', '8', '9', '10', '11', '12'], ['00', '30']]; "
                "places: [4, 1]; onAccepted: places => root.answer = places.join() } }");
    stage.ask("picker.accept()");
    EXPECT_EQ(stage.ask("answer"), "4,1");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(JexTimePicker, KeepsTheDayOfItsMoment)
{
    Stage stage("JexTimePicker { id: root; time: Dates.join(Dates.make(2024, 3, 5), 13, 45) }");
    stage.tap(stage.root());
    auto *wheels = stage.root()->findChild<QObject *>("wheels");
    ASSERT_TRUE(wheels->property("visible").toBool());
    EXPECT_EQ(wheels->property("places").toList(), QVariantList({13, 45}));
    QMetaObject::invokeMethod(wheels, "accepted", Q_ARG(QVariant, QVariantList({6, 30})));
    EXPECT_EQ(stage.ask("time.format('yyyy-MM-dd HH:mm')"), "2024-03-05 06:30");
    EXPECT_EQ(stage.warnings(), QString());
}

TEST(BoundText, LeavesThePlaceOfAnAbsentValueEmpty)
{
    struct {
        const char *settings;
        QString text;
    } const texts[]{
        {"format: 'Error Count : {0:n0}'; values: 12345", "Error Count : 12,345"},
        {"format: '{0} - {1}'; values: ['HW', undefined]", "HW - "},
        {"format: '{0} of {1}'; values: [0, null]", "0 of "},
        {"format: '{0}'; values: undefined", ""},
        {"values: '{0:n0}'", "{0:n0}"},
    };
    for (const auto &[settings, text] : texts) {
        Stage stage(QByteArray("BoundText { ") + settings + " }");
        EXPECT_EQ(stage.root()->property("text").toString(), text) << settings;
    }
}

TEST(Theme, StylesAreFoundByNameAndFollowTheTheme)
{
    Stage stage("JexHeading { id: root; text: 'Bins'; headingType: ControlType.JexHeadingType.Header }");
    EXPECT_EQ(stage.ask("Theme.style('jex_colour_primary')").value<QObject *>(), nullptr);
    EXPECT_EQ(stage.ask("Theme.style('')").value<QObject *>(), nullptr);
    EXPECT_EQ(stage.ask("look.fontSize").toInt(), 24);
    stage.ask("Theme.dark = true");
    EXPECT_EQ(stage.ask("look.fontSize").toInt(), 22);
    stage.ask("headingType = 9");
    EXPECT_EQ(stage.ask("look === Theme.text_dark"), true);
    stage.ask("Theme.primaryBackColor = 'navy'");
    EXPECT_EQ(stage.ask("Theme.standardButtonStyle.fill").value<QColor>(), QColor("navy"));
}

TEST(Theme, FilteringReachesCombosThatAreOnScreen)
{
    Stage stage("ComboSelect { items: ['Te Puke', 'Katikati'] }");
    EXPECT_EQ(stage.ask("isEditable"), false);
    ApplicationResources::instance().setAllowFiltering(true);
    EXPECT_EQ(stage.ask("isEditable"), true);
    ApplicationResources::instance().setAllowFiltering(false);
    EXPECT_EQ(stage.ask("isEditable"), false);
}

TEST(Theme, TextStandsOutFromItsGround)
{
    Stage stage("Item {}");
    const std::pair<const char *, QColor> grounds[]{{"'white'", Qt::black}, {"'black'", Qt::white},
        {"Qt.rgba(.5, .5, .5)", Qt::white}, {"Qt.rgba(1, 1, .6)", Qt::black}, {"'transparent'", Qt::black},
        {"undefined", Qt::black}};
    for (const auto &[ground, ink] : grounds)
        EXPECT_EQ(stage.ask(QString("Theme.contrastTo(%1)").arg(QLatin1String(ground))).value<QColor>(), ink) << ground;
}

TEST(AppButton, DisabledItCanBeReadAndDoesNotOutshineTheDarkPage)
{
    Stage stage("AppButton { enabled: false; text: 'Save' }");
    const auto grey = [&](const char *colour) { return qGray(stage.ask(colour).value<QColor>().rgb()); };
    for (const QString style : {"primary", "secondary", "standard", "second", "prevnext", "primarySF", "secondarySF"}) {
        stage.ask("Theme.dark = false; look = Theme." + style + "ButtonStyle");
        EXPECT_GT(grey("color") - grey("currentText"), 80) << style.toStdString();
        stage.ask("Theme.dark = true");
        EXPECT_GT(grey("currentText") - grey("color"), 70) << style.toStdString();
    }
}

/// Pages bind names that their view model lacks, and records leave fields absent.
TEST(Atoms, AbsentValuesGiveDefaultsWithoutComplaint)
{
    for (const char *layout : {
             "CaptionLabel { text: none; textColor: none; backgroundColor: none; fontSize: none; bold: none }",
             "AppButton { text: none; iconSource: none; backColor: none; command: none; busy: none; canExecute: none }",
             "IconButton { iconSource: none; color: none; command: none }",
             "InfoTile { caption: none; value: none; backColor: none; valueColor: none; valueSize: none }",
             "MaterialStrip { text: none }",
             "BusyDot { running: none }",
             "SegmentedProgress { progress: none; segments: none }",
             "StepBar { steps: none }",
             "CountBadge { count: none }",
             "SectionPanel { title: none; active: none; headerColor: none; bodyColor: none; titleColor: none }",
             "PageTitleBar { title: none; busy: none }",
             "SettingRow { text: none; hint: none }",
             "JexLabel { text: none; foreColor: none }",
         }) {
        Stage stage(QByteArray(layout).replace("{", "{ property var none: undefined; "));
        EXPECT_EQ(stage.warnings(), QString()) << layout;
    }
}

TEST(AppButton, CanBeSqueezedToNothingAndRecovers)
{
    Stage stage("StackBox { id: root; property int room: 480\n"
                "StackBox { id: row; StackBox.align: Qt.AlignLeft; StackBox.preferredWidth: root.room\n"
                "orientation: Qt.Horizontal\n"
                "AppButton { id: plain; text: ' Select ' }\n"
                " AppButton { iconSource: 'send'; text: 'Remove growers with No cards to print' } } }");
    const QString size = "[plain.width, plain.implicitHeight].join()";
    const QVariant roomy = stage.ask(size);
    for (const int room : {280, 240, 220, 120, 60, 50, 40, 34, 20, 0, 34, 480}) {
        stage.ask(QString("room = %1").arg(room));
        stage.settle();
    }
    EXPECT_EQ(stage.ask(size), roomy);
    EXPECT_EQ(stage.warnings(), QString());
}
