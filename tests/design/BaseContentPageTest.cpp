#include "design/pages/BaseContentPage.h"
#include "core/Exception.h"
#include "core/Messages.h"
#include "core/Navigator.h"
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
    void OnScan(const QString &text) override { scans << text; }
    QStringList scans;
    const std::shared_ptr<BaseViewModel> viewModel;

private:
    explicit TransferPage(const std::shared_ptr<BaseViewModel> &viewModel)
        : BaseContentPage(viewModel)
        , viewModel(viewModel)
    {
        viewModel->setTitle(QStringLiteral("Pallet Transfer"));
    }
};

/// What the page hears of one scan.
QStringList scan(TransferPage &page)
{
    page.scans.clear();
    ScanControl::instance().BarCode(QStringLiteral("P1"));
    return page.scans;
}
}

TEST(BaseContentPage, EntryOfThePageAboveDoesNotMakeOneOfTheSameTitleListen)
{
    const auto tell
        = [](const char *message) { Messages::send(QLatin1StringView(message), QStringLiteral("Pallet Transfer")); };
    const QStringList once(QStringLiteral("P1"));
    const auto below = std::make_shared<TransferPage>();
    const auto above = std::make_shared<TransferPage>();
    Navigator::instance().push(below);
    Navigator::instance().show(above);
    tell("DeactivateScanning");
    EXPECT_EQ(scan(*above), QStringList());
    tell("ActivateScanning");
    tell("AddScanHandler");
    EXPECT_EQ(scan(*above), once);
    EXPECT_EQ(scan(*below), QStringList());

    Navigator::instance().close(above.get());
    tell("ActivateScanning"); // its entries go a moment later
    EXPECT_EQ(scan(*below), once);
    EXPECT_EQ(scan(*above), QStringList());

    Navigator::instance().show(
        std::make_shared<NotificationDialog>(QStringLiteral("Sent"), QString(), QStringLiteral("Ok")));
    tell("ActivateScanning");
    EXPECT_EQ(scan(*below), once) << "a dialog doesn't take the scans";
    Navigator::instance().closeAll();
}

TEST(BaseContentPage, ErrorIsShownInTheServersOwnWords)
{
    const QString refusal = QStringLiteral("Refused\n\nStatus: 400\nResponse: \n");
    const std::pair<QString, QString> errors[] = {
        {refusal + QStringLiteral(R"({"Message": "Pallet is on hold"})"), QStringLiteral("Pallet is on hold")},
        {refusal + QStringLiteral("{\"Code\": 7, \"message\": \"One\"}\n{\"message\": \"Two\"}"),
            QStringLiteral("One")},
        {refusal + QStringLiteral("(null)"), refusal + QStringLiteral("(null)")},
        {QStringLiteral("No Response from the scale"), QStringLiteral("No Response from the scale")},
        {QString(), QString()},
    };
    const auto page = std::make_shared<TransferPage>();
    Navigator::instance().push(page);
    for (const auto &[error, shown] : errors) {
        page->viewModel->RaiseOnError(std::make_exception_ptr(Exception(error)));
        auto *errorPage = qobject_cast<ErrorPage *>(Navigator::instance().current());
        ASSERT_TRUE(errorPage);
        EXPECT_EQ(errorPage->detail(), shown);
        errorPage->CloseCommand();
        EXPECT_EQ(Navigator::instance().current(), page.get());
    }
    Navigator::instance().closeAll();
}
