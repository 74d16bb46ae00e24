#include "core/pages/Navigator.h"
#include "features/scanning/CustomScanPageViewModel.h"
#include "settings/Settings.h"
#include "support/Eventually.h"
#include "support/FreshDatabase.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

namespace
{
struct CameraPage : Page {
    QUrl layout() const override { return {}; }
};
}

TEST(CustomScanPage, ScannedAddressIsStoredAndAnEmptyScanKeepsIt)
{
    const FreshDatabase database;
    const auto viewModel = std::make_shared<CustomScanPageViewModel>();
    for (const char *scan : {"https://packhouse.example", ""}) {
        Navigator::instance().pushModal(std::make_shared<CameraPage>());
        viewModel->setScanResult(QLatin1StringView(scan));
        viewModel->OnScanResultCommand();
        ASSERT_TRUE(eventually([] { return !Navigator::instance().current(); }));
        EXPECT_EQ(viewModel->getBarCode(), QLatin1StringView(scan));
        EXPECT_EQ(Settings::OnSiteAPIUrl(), "https://packhouse.example");
    }
    EXPECT_TRUE(viewModel->getIsScanning());
    finishJobs(std::chrono::seconds(30));
}
