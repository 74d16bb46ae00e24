/*
 * Makes the packhouse refuse or break down under four rework operations and compares the title of
 * the alert that follows. A refusal is a normal answer with an error message in it, and some
 * operations leave it to their caller to show; a breakdown is a status 500 and has to raise the
 * same alert everywhere.
 */
#include "HarbourDevice.h"
#include "rework/BOReWork.h"
#include "rework/header/ReworkHeader.h"
#include "rework/orders/OrderBrowser.h"
#include "rework/packs/PackSelection.h"
#include "rework/pallet/NewPallet.h"
#include "support/Eventually.h"
#include "support/Told.h"

using practice::Fault;

namespace
{
/// The title of the alert that the operation ends with; "none" without one.
template <class T> QString titleToldBy(QCoro::Task<T> operation)
{
    // The operation either ends by itself or waits at an alert. That alert has to be answered
    // before the operation can be awaited, or the wait would not end.
    EXPECT_TRUE(eventually([&] { return operation.isReady() || Dialogs::instance().current(); }));
    const QString title = Dialogs::instance().current() ? answerNext().title : "none";
    finished(std::move(operation));
    EXPECT_TRUE(Dialogs::instance().busyText().isEmpty());
    return title;
}
}

TEST(ReworkAlerts, FailuresAreAlwaysToldAndRefusalsWhereThePageHasNoWordsOfItsOwn)
{
    HarbourDevice device;
    const ReworkHeader header({}, {});
    const NewPallet pallet{
        wire::PalletdataHeader{.PalletNumber = "1", .RuzPlant = "1000"}, {"STD", "P", "PLAIN"}, RepalMaterial()};
    OrderBrowser orders(header);
    PackSelection packs;
    // The calls are wrapped in functions so that they start after the fault has been ordered. In
    // the last column "none" means that no alert appears, while an empty string is an alert
    // without a title.
    const struct {
        const char *path;
        std::function<QString()> call;
        const char *refused;
    } cases[] = {
        {"/api/v4/Rework/SetPackAsNotDeleted", [] { return titleToldBy(BOReWork::SetPackAsNotDeleted(1, "1")); }, ""},
        {"/api/v4/Rework/CreateAndGetNewPallet", [&] { return titleToldBy(pallet.create(header, "1")); },
            "CreateNewPallet Error"},
        {"/api/v4/Rework/GetOrdersDataBySite", [&] { return titleToldBy(orders.BindOrder()); }, "none"},
        {"/api/v4/Enquiry/PackData", [&] { return titleToldBy(packs.find("1", {}, 1, "1")); }, "none"},
    };
    for (const auto &[path, call, refused] : cases) {
        SCOPED_TRACE(path);
        device.packhouse.order(path, Fault::answer(200, R"({"errorMessage":"No"})"));
        EXPECT_EQ(call(), QString(refused));
        device.packhouse.order(path, Fault::answer(500));
        EXPECT_EQ(call(), QString("Oops"));
    }
}
