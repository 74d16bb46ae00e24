#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/pages/FirstPage.h"
#include "server/BaseSwaggerClient.h"
#include "server/BOTaskAutoProcess.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"

TEST(AfterLogOut, NobodyIsAskedForTheLastOperatorsPassword)
{
    for (const bool areTokensOver : {false, true}) {
        PracticeDevice device;
        if (areTokensOver)
            device.packhouse.data()->tokenLifetime = std::chrono::hours(-1);
        device.signIn("ben");
        device.packhouse.data()->user("ben")->password = "blueberry";
        finished(openFirstPage());

        if (areTokensOver)
            launch(nullptr, []() -> QCoro::Task<> { co_await BaseSwaggerClient::GetClient(); });
        else
            BOTaskAutoProcess::OnUnauthorized();
        EXPECT_TRUE(eventually([] { return Dialogs::instance().current() || finishJobs({}); }));
        EXPECT_FALSE(Dialogs::instance().current()) << areTokensOver;
        Dialogs::instance().closeAll();
        Navigator::instance().closeAll();
    }
}
