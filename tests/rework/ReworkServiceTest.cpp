#include "rework/ReworkService.h"
#include "HarbourDevice.h"
#include "support/Eventually.h"
#include "support/Told.h"

using practice::Fault;

namespace
{
/// The title of the alert that the operation ends with; "none" without one.
template <class T> QString titleToldBy(QCoro::Task<T> operation)
{
    EXPECT_TRUE(eventually([&] { return operation.isReady() || Dialogs::instance().current(); }));
    const QString title = Dialogs::instance().current() ? answerNext().title : "none";
    EXPECT_FALSE(finished(std::move(operation)));
    EXPECT_TRUE(Dialogs::instance().busyText().isEmpty());
    return title;
}
}

TEST(ReworkServices, FailuresAreAlwaysToldAndRefusalsWhereTheyHaveATitle)
{
    using namespace ReworkService;
    HarbourDevice device;
    struct Case {
        const char *path;
        std::function<QString()> call;
        const char *refused, *failed = "Oops";
    };
    const Case cases[] = {
        {"/api/v4/Enquiry/PalletData", [] { return titleToldBy(EnquiryByPallet("1", 1)); }, "Invalid Pallet"},
        {"/api/v4/Enquiry/PackData", [] { return titleToldBy(EnquiryPackData("1", 1)); }, "none"},
        {"/api/v4/Enquiry/Packs/1", [] { return titleToldBy(EnquiryByPack("1", true)); }, "EnquiryByPack Error",
            "EnquiryByPack Error"},
        {"/api/v4/Rework/GetOrdersDataBySite", [] { return titleToldBy(EnquiryOrder(1, "HARB")); }, "none"},
        {"/api/v4/Rework/PopulateRollingRepalMaterial", [] { return titleToldBy(GetValidMaterials("1", "2", 1)); },
            "GetValidMaterials Error"},
        {"/api/v4/Rework/MovePackBetweenPallets", [] { return titleToldBy(PackMove({})); }, "PackMove Error"},
        {"/api/v4/Rework/SetPackAsNotDeleted", [] { return titleToldBy(SetPackAsNotDeleted("1", 1)); }, "none"},
        {"/api/v4/Rework/SetPalletAttributes", [] { return titleToldBy(SetPalletAttributes({})); }, "none"},
        {"/api/v4/Rework/CreateAndGetNewPallet", [] { return titleToldBy(CreateNewPallet({})); },
            "CreateNewPallet Error"},
    };
    for (const Case &each : cases) {
        SCOPED_TRACE(each.path);
        device.packhouse.order(each.path, Fault::answer(200, R"({"errorMessage":"No"})"));
        EXPECT_EQ(each.call(), QString(each.refused));
        device.packhouse.order(each.path, Fault::answer(500));
        EXPECT_EQ(each.call(), QString(each.failed));
    }
    const QJsonValue move = device.packhouse.requests("/api/v4/Rework/MovePackBetweenPallets").first().json();
    EXPECT_EQ(move["appUserName"].toString(), QString("anna"));
    EXPECT_EQ(move["orderNumber"], QJsonValue(""));
}
