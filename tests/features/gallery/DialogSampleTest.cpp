#include "features/gallery/dialogs/DialogSample.h"
#include "core/pages/Navigator.h"
#include "support/Eventually.h"
#include "support/Shell.h"

#include <gtest/gtest.h>

TEST(DialogSample, AnswersWithTheChosenSport)
{
    Shell shell;
    const auto dialog = std::make_shared<DialogSample>();
    std::optional<int> response;
    launch(nullptr, "show", [&]() -> QCoro::Task<> { response = co_await Navigator::instance().showDialog(dialog); });
    ASSERT_TRUE(shell.waitForPage());
    EXPECT_TRUE(dialog->getSelectedSport().isNull());
    (void)shell.window()->grabWindow();
    shell.tap("ddl_favouritesport");
    (void)shell.window()->grabWindow();
    shell.tap(shell.findAnywhere("flyout_search_item"));
    shell.tap("btn_select");
    EXPECT_TRUE(eventually([&] { return response.has_value(); }));
    EXPECT_EQ(*response, DialogResponse::OK);
    EXPECT_TRUE(dialog->getSelectedSport().startsWith("The quick")) << "the first row was tapped";
    EXPECT_EQ(shell.warnings(), QString());
}
