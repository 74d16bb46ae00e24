#include "design/pages/BaseContentPage.h"
#include "core/errors/Exception.h"
#include "core/pages/Navigator.h"
#include "design/dialogs/NotificationDialog.h"
#include "design/pages/ErrorPage.h"
#include "device/ScanControl.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

namespace
{
class TransferPage : public BaseContentPage
{
public:
    TransferPage()
        : TransferPage(std::make_shared<BaseViewModel>())
    {
    }
    QUrl layout() const override { return {}; }
    bool OnScan(const QString &text) override
    {
        scans << text;
        return true;
    }
    QStringList scans;
    const std::shared_ptr<BaseViewModel> viewModel;

private:
    explicit TransferPage(const std::shared_ptr<BaseViewModel> &viewModel)
        : BaseContentPage(viewModel)
        , viewModel(viewModel)
    {
    }
};

/// What the page hears of one scan.
QStringList scan(TransferPage &page)
{
    page.scans.clear();
    ScanControl::instance().BarCode("P1");
    return page.scans;
}
}

TEST(BaseContentPage, OnlyThePageInFrontHearsAScan)
{
    const QStringList once("P1");
    const auto below = std::make_shared<TransferPage>();
    const auto above = std::make_shared<TransferPage>();
    Navigator::instance().push(below);
    Navigator::instance().show(above);
    EXPECT_EQ(scan(*above), once);
    EXPECT_EQ(scan(*below), QStringList());

    Navigator::instance().close(above.get());
    EXPECT_EQ(scan(*below), once);
    EXPECT_EQ(scan(*above), QStringList());

    Navigator::instance().show(std::make_shared<NotificationDialog>("Sent", QString(), "Ok"));
    EXPECT_EQ(scan(*below), once) << "a dialog doesn't take the scans";
    Navigator::instance().closeAll();
}

TEST(BaseContentPage, ErrorIsShownInTheServersOwnWords)
{
    const QString refusal = "Refused\n\nStatus: 400\nResponse: \n";
    const std::pair<QString, QString> errors[] = {
        {refusal + R"({"Message": "Pallet is on hold"})", "Pallet is on hold"},
        {refusal + "{\"Code\": 7, \"message\": \"One\"}\n{\"message\": \"Two\"}", "One"},
        {refusal + "(null)", refusal + "(null)"},
        {"No Response from the scale", "No Response from the scale"},
        {QString(), QString()},
    };
    const auto page = std::make_shared<TransferPage>();
    Navigator::instance().push(page);
    for (const auto &[error, shown] : errors) {
        page->viewModel->RaiseOnError(error);
        auto *errorPage = qobject_cast<ErrorPage *>(Navigator::instance().current());
        ASSERT_TRUE(errorPage);
        EXPECT_EQ(errorPage->detail(), shown);
        errorPage->CloseCommand();
        EXPECT_EQ(Navigator::instance().current(), page.get());
    }
    Navigator::instance().closeAll();
}
