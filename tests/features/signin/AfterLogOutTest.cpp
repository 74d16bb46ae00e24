#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/pages/FirstPage.h"
#include "server/clients/EnquiryClient.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/RevokedTokens.h"

TEST(AfterLogOut, NobodyIsAskedForTheLastOperatorsPassword)
{
    for (const bool areTokensOver : {false, true}) {
        PracticeDevice device;
        if (areTokensOver)
            device.packhouse.data()->tokenLifetime = std::chrono::hours(-1);
        device.signIn("ben");
        device.packhouse.data()->user("ben")->password = "blueberry";
        finished(openFirstPage());

        if (!areTokensOver)
            revokeTokens(device.packhouse);
        launch(nullptr, []() -> QCoro::Task<> { co_await errorOf(EnquiryClient().EnquiryAsync("10000002")); });
        EXPECT_TRUE(eventually([] { return Dialogs::instance().current() || finishJobs({}); }));
        EXPECT_FALSE(Dialogs::instance().current()) << areTokensOver;
        Dialogs::instance().closeAll();
        Navigator::instance().closeAll();
    }
}
