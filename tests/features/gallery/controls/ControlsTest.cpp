#include "design/icons/IconResourceDictionary.h"
#include "device/AudioService.h"
#include "device/FileSystemService.h"
#include "features/gallery/accordion/AccordionDemoViewModel.h"
#include "features/gallery/DemoScreen.h"
#include "features/gallery/dialogs/DialogDisplayViewModel.h"
#include "features/gallery/inputs/JexCalendarViewModel.h"
#include "features/gallery/inputs/JexDropdownViewModel.h"

#include <QStandardPaths>
#include <QTemporaryDir>

using ControlDemos = DemoScreen<>;

TEST_F(ControlDemos, TheSoundPlayedLastIsThatOfWrongScans)
{
    open("ErrorSoundsPage");
    tap("Play Sound");
    choose("rddSounds", "air horn.mp3");
    EXPECT_EQ(Settings::ErrorScanSound(), "error_scan 1.wav");
    choose("rddSounds", "wrong.mp3");
    picture("ErrorSounds");
    tap("Play Sound");
    back();
    AudioService::PlayDefaultRingtone();
    EXPECT_EQ(sounds, QStringList({"wrong.mp3", "wrong.mp3"}));
}

TEST_F(ControlDemos, TheDocumentIsOpenedOnlyWhenItIsThere)
{
    const QTemporaryDir home;
    const auto restore = qScopeGuard([before = qgetenv("HOME")] {
        qputenv("HOME", before);
        FileSystemService::setViewer([](const QString &) {});
    });
    qputenv("HOME", home.path().toUtf8());
    const QDir documents(QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation));
    ASSERT_TRUE(documents.path().startsWith(home.path()) && documents.mkpath("."));
    QStringList viewed;
    FileSystemService::setViewer([&](const QString &path) { viewed << path; });
    open("ErrorSoundsPage");
    tap("Load PDF");
    ASSERT_TRUE(QFile(documents.filePath("bobo.pdf")).open(QIODevice::WriteOnly));
    tap("Load PDF");
    EXPECT_EQ(viewed, QStringList{documents.filePath("bobo.pdf")});
}

TEST_F(ControlDemos, ButtonsSayThatTheyWereTappedAndFollowTheWidth)
{
    open("IndexButtons");
    picture("Buttons");
    for (const char *button : {"Print Bin Card", "Fill Bin", "Delete", "Close", "Cancel"}) {
        tap(button);
        ASSERT_EQ(notice(), "Button tapped") << button;
        Dialogs::instance().notice()->dismiss();
    }
    tap("btn_ico_palletisationcolour");
    EXPECT_EQ(notice(), "Icon tapped: icon_palletisation_colour");

    const auto rowOf = [&](const char *group) { return item(group)->childItems().first(); };
    for (const int width : {699, 700}) {
        shell.resize({width, 800});
        const QQuickItem *row = rowOf("grpByWidth");
        EXPECT_EQ(row->childItems().first()->width() == item("grpByWidth")->width(), width < 700);
        EXPECT_EQ(row->height() > 100, width < 700);
    }
    const QQuickItem *centred = rowOf("grpCentred");
    EXPECT_EQ(2 * centred->x() + centred->width(), item("grpCentred")->width());
}

TEST_F(ControlDemos, TheShowcaseAnswersItsButtonsAndHoldsANumberToFive)
{
    open("DesignDisplay");
    picture("Components");
    EXPECT_EQ(feedback([&] { tap("Save"); }), "JexPrimaryButton clicked.");
    EXPECT_EQ(feedback([&] { tap("btn_floating_action"); }), "JexFloatingActionButton clicked.");
    for (const auto &[typed, isTooMuch] : {std::pair("5", false), {"5.01", true}, {"", false}}) {
        type("numAtMostFive", typed);
        EXPECT_EQ(shows("The value must be less than or equal to 5"), isTooMuch) << typed;
    }
    picture("ComponentsInputs");
    EXPECT_EQ(feedback([&] { tap("btnNumberAction"); }), "Action button clicked!");
    picture("ComponentsEnd");
}

TEST_F(ControlDemos, PillsThatShareAValueShowTheSame)
{
    open("JexDesignPillPage");
    EXPECT_EQ(textOf("lblDate"), DateTime::today().format("d"));
    choose("pillSport", "Rugby");
    choose("pillChocolate", "Dark Chocolate");
    const DateTime other = DateTime::today().addDays(DateTime::today().day() == 15 ? 1 : 15 - DateTime::today().day());
    choose("pillDate", QString::number(other.day()));
    tap("Save");
    open("IndexButtons");
    back();
    EXPECT_EQ(textOf("lblSport"), "Rugby");
    EXPECT_EQ(item("pillSportInRow")->property("pillText"), "Rugby");
    EXPECT_EQ(textOf("lblDate"), other.format("d"));
    EXPECT_EQ(item("pillDateInRow")->property("pillText"), item("pillDate")->property("pillText"));
    picture("Pills");
}

TEST_F(ControlDemos, AnIconOpensInFourSizes)
{
    const QString key = IconResourceDictionary::GetAllIconKeys().at(2);
    open("IconPreviewPage");
    picture("Icons");
    tap(key);
    for (const char *icon : {"icon_1_5x", "icon_1x", "icon_0_8x", "icon_0_5x"})
        EXPECT_EQ(item(icon)->property("name"), key);
    picture("IconDialog");
    tap("dialog_close");
    EXPECT_EQ(pageName(), "IconPreviewPage");
}

TEST(CalendarDemo, TakesADateBackOnlyWhereItIsOptional)
{
    JexCalendarViewModel vm;
    const DateTime day(2026, 3, 14);
    for (const bool isOptional : {false, false, true}) {
        vm.setIsOptional(isOptional);
        vm.ChangeDateSelection(day);
        EXPECT_EQ(vm.getCalendar()->selectedDate().isValid(), !isOptional);
    }
    vm.getCalendar()->setNavigatedDate(day);
    vm.NavigateCalendar(-12);
    EXPECT_EQ(vm.getCalendar()->navigatedDate(), DateTime(2025, 3, 14));
}

// Drop-downs

using DropdownDemo = DemoScreen<JexDropdownViewModel>;

TEST_F(DropdownDemo, ButtonsWorkTheSport)
{
    open("JexDropdownPage");
    tap("Validate");
    EXPECT_TRUE(shows("Please select a valid sport"));
    picture("Dropdowns");
    tap("Select Basketball");
    tap("Validate");
    EXPECT_TRUE(shows("Basketball is currently selected"));
    choose("cmbDropdownSports", "Polo");
    tap("Validate");
    EXPECT_TRUE(shows("Polo is currently selected"));
    vm->setSelectedSport(nullptr);
    tap("Validate");
    EXPECT_TRUE(item("cmbDropdownSports")->property("showError").toBool());
    tap("Disable");
    EXPECT_FALSE(item("cmbDropdownSports")->isEnabled());
}

TEST_F(DropdownDemo, ButtonsWorkTheSearchForADinosaur)
{
    open("JexDropdownPage");
    const SearchFlyoutModel *search = vm->dinosaursFlyoutModel();
    EXPECT_EQ(search->getMatchingItems().size(), 276);
    tap("Select First");
    EXPECT_EQ(textOf("cmbDropdownDinosaurs"), "Aardonyx - An early stage in the evolution of sauropods.");
    tap("Set Search Term");
    EXPECT_EQ(search->getMatchingItems().size(), 1);
    choose("cmbDropdownDinosaurs", "Anchiornis");
    EXPECT_EQ(vm->getSelectedDino()->getLookupKey(), 48);
    tap("Toggle Optional");
    tap("Toggle Search");
    EXPECT_TRUE(search->getShowClearButton() && !search->getShowSearchBar());
    tap("Clear");
    EXPECT_EQ(textOf("cmbDropdownDinosaurs") + search->getSearchTerm(), "");

    choose("cmbDropdownSportsMultiSelect", "Buick");
    tap("Select");
    EXPECT_EQ(textOf("cmbDropdownSportsMultiSelect"), "Buick, Chevrolet, Dodge, Ford");
}

// The accordion

using AccordionDemo = DemoScreen<AccordionDemoViewModel>;

TEST_F(AccordionDemo, ALanguageStandsBesideTheMenuOrOpensAboveIt)
{
    shell.resize({1280, 800});
    open("IndexAccordion");
    EXPECT_EQ(textOf("lblLanguage"), "Select a language to get started");
    for (const char *row : {"America", "English", "English (US)"})
        tap(row);
    EXPECT_EQ(textOf("lblLanguage"), "Language page not found for English (US)!");
    tap("English (UK)");
    EXPECT_TRUE(shows("Page: EnglishUK") && shows("This is the description for English (UK)"));
    EXPECT_EQ(vm->getSelectedMenuItemText(), "English (UK) (22)");
    picture("Accordion");

    tap("Show Content");
    tap("English (NZ)");
    EXPECT_EQ(pageName(), "LanguageDemoView");
    EXPECT_TRUE(shows("Page: EnglishNZ"));
    picture("AccordionLanguage");
    back();
    tap("Show Content");
    EXPECT_EQ(vm->getSelectedMenuItemText(), "No menu item selected");
    shell.resize({700, 800});
    EXPECT_FALSE(shows("lblLanguage"));
}

TEST_F(AccordionDemo, EveryOtherTapMarksAFewRows)
{
    open("IndexAccordion");
    const auto marked = [&] {
        tap("Show Errors");
        return std::ranges::count_if(
            vm->getDataSource()->getMenuItems(), [](const auto &item) { return item->getIsValidationIconVisible(); });
    };
    qsizetype most = 0;
    for (int round = 0; round < 3; ++round) {
        most = std::max(most, qsizetype(marked()));
        EXPECT_EQ(marked(), 0);
    }
    EXPECT_TRUE(most >= 1 && most <= 5) << most;
}

// Dialogs

using DialogDemo = DemoScreen<DialogDisplayViewModel>;

TEST_F(DialogDemo, EachDialogTellsHowItEnded)
{
    open("DialogDisplayPage");
    for (const auto &[button, said] :
        {std::pair("Save", "Save"), {"Discard", "Discard"}, {"dialog_close", "No response"}}) {
        tap("Show Save Changes Dialog");
        tap(button);
        EXPECT_TRUE(shows(QString("You clicked \"%1\"!").arg(said)));
        tap("Close");
    }
    for (const auto &[button, result] :
        {std::pair("Cancel", "Result: Cancelled, Response: "), {"Select", "Result: OK, Response: Rugby"}}) {
        tap("Custom Dialog");
        choose("ddl_favouritesport", "Rugby");
        tap(button);
        EXPECT_EQ(textOf("lblDynamicDialogResult"), result);
    }
    picture("Dialogs");
    for (const auto &[entry, button] : {std::pair("Yes No Dialog", "Discard"), {"Info Dialog", "dialog_close"},
             {"Confirmation Dialog (DialogService)", "Ok"}, {"Text entry dialog", "dialog_close"}}) {
        tapTwice(entry);
        tap(button);
        EXPECT_EQ(pageName(), "DialogDisplayPage");
    }
    EXPECT_EQ(notice(), QString());
    tap("Text entry dialog");
    shell.keys("4711");
    tap("Search");
    EXPECT_EQ(notice(), "4711");

    vm->ShowPopup(DialogDisplayViewModel::ConfirmWithBody);
    tap("Save");
    EXPECT_EQ(pageName(), "DialogDisplayPage");
}

TEST_F(DialogDemo, SnackbarsStayForTheirTimeAndOneKeepsASecret)
{
    open("DialogDisplayPage");
    const std::tuple<const char *, int, bool> snackbars[]
        = {{"Show Snackbar", 5, true}, {"Show Short Snackbar", 5, true}, {"Show Long Snackbar", 5, true},
            {"Show Snackbar (Not Dismissable)", 5, false}, {"Show Snackbar With Action", 5, true},
            {"Show Snackbar With Action (Not Dismiss.)", 8, false}};
    for (const auto &[entry, seconds, isDismissable] : snackbars) {
        Dialogs::instance().dismissNotices();
        tap(entry);
        const Notice *shown = Dialogs::instance().notice();
        ASSERT_TRUE(shown) << entry;
        EXPECT_EQ(std::pair(shown->shownFor / std::chrono::seconds(1), shown->isDismissable),
            std::pair(long(seconds), isDismissable));
    }
    back(); // the snackbar outlasts the page
    tap("View");
    EXPECT_TRUE(shows("There's no secret"));
    tap("Close");
}
