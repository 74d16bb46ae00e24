#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "features/syncerrors/SyncErrorListViewModel.h"
#include "settings/Settings.h"
#include "support/Eventually.h"
#include "support/Finished.h"
#include "support/FreshDatabase.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

namespace
{
class SyncErrors : public testing::Test
{
protected:
    SyncErrors()
    {
        Settings::setBackendType("Tarsel");
        signIn(7);
        Settings::setPlatformCurrentModule("grow");
    }
    static void signIn(int user)
    {
        CurrentAppUser current;
        current.Id = user;
        Settings::setCurrentUser(current);
    }
    static void add(SyncErrorTypeEnum::Index type, const char *key, const char *message, bool isConflict = false)
    {
        finished(BOSyncError().AddOrUpdateSyncError(
            type, QString::fromLatin1(key), QString(), QString::fromLatin1(message), isConflict));
    }
    static QStringList messages()
    {
        QStringList messages;
        for (const SyncError &error : finished(BOSyncError::FetchListByCurrentBackend()))
            messages.append(error.Message);
        return messages;
    }

    FreshDatabase database;
};
}

TEST_F(SyncErrors, ARecordHasOneErrorForEachUserBackEndAndModule)
{
    add(SyncErrorTypeEnum::GrowDiaryEvents, "d1", "first");
    add(SyncErrorTypeEnum::GrowIndividualTimesheet, "t1", "second");
    add(SyncErrorTypeEnum::QualityAssessment, "d1", "third");
    EXPECT_EQ(messages(), QStringList({"third", "second"})) << "the newest error of a record stands for it";

    signIn(8);
    add(SyncErrorTypeEnum::GrowDiaryEvents, "d1", "of user 8");
    EXPECT_EQ(messages(), QStringList("of user 8"));
    signIn(7);
    Settings::setPlatformCurrentModule("quality");
    EXPECT_EQ(messages(), QStringList());
    Settings::setPlatformCurrentModule({});
    EXPECT_EQ(messages(), QStringList({"third", "second"})) << "without a module those of all modules are listed";

    Settings::setBackendType("tarsel");
    EXPECT_EQ(messages(), QStringList({"third", "second"})) << "servers name the back end in small letters";
    Settings::setBackendType("nowhere");
    EXPECT_THROW(BOSyncError::GetCurrentBackendType(), Exception);
}

TEST_F(SyncErrors, ResolvingSendsAgainWhatCanBeSent)
{
    add(SyncErrorTypeEnum::QualityAssessment, "a1", "assessment");
    add(SyncErrorTypeEnum::GrowDiaryEvents, "d1", "conflict", true);
    add(SyncErrorTypeEnum::GrowDiaryEvents, "d2", "diary");
    add(SyncErrorTypeEnum::GrowIndividualTimesheet, "t1", "timesheet");
    Shell shell;
    const auto page = std::static_pointer_cast<WorkPage>(finished(Navigator::instance().open("SyncErrorListView")));
    ASSERT_TRUE(shell.waitForPage()) << shell.warnings().toStdString();
    const auto &cards = qobject_cast<SyncErrorListViewModel *>(page->viewModel())->getContext()->getDataSource();
    const auto resolve = [&](const char *message) {
        for (const auto &card : cards)
            if (card->getCellFooter()->getCellValue() == QLatin1StringView(message))
                return card->tapPrimaryActionButton();
    };
    const auto answer = [&](void (BaseDialog::*press)()) {
        BaseDialog *dialog = nullptr;
        ASSERT_TRUE(eventually([&] { return (dialog = dynamic_cast<BaseDialog *>(Navigator::instance().current())); }));
        (dialog->*press)();
        ASSERT_TRUE(eventually([&] { return Navigator::instance().current() == page.get(); }));
    };

    ASSERT_TRUE(eventually([&] { return cards.size() == 4; }));
    shell.picture("SyncErrors");
    resolve("diary");
    EXPECT_TRUE(eventually([&] { return cards.size() == 3; }));
    resolve("assessment");
    resolve("conflict");
    resolve("timesheet");
    answer(&BaseDialog::HandleSecondaryButtonTapped);
    resolve("timesheet");
    answer(&BaseDialog::HandlePrimaryButtonTapped);
    EXPECT_TRUE(eventually([&] { return cards.size() == 2; }));
    EXPECT_EQ(messages(), QStringList({"conflict", "assessment"}));
    Navigator::instance().closeAll();
    EXPECT_EQ(shell.warnings(), QString());
}
