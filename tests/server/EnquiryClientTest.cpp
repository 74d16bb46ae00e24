#include "Sent.h"

#include "server/clients/EnquiryClient.h"
#include "server/clients/PrintClient.h"
#include "support/PracticeDevice.h"

#include <gtest/gtest.h>

TEST(EnquiryClient, AsksInTheWordsOfTheServer)
{
    PracticeDevice device;
    device.signIn("ben");
    const auto sent = [&](auto task) { return ::sent(device.packhouse, std::move(task)); };
    const QString number = "A&1 ";

    EXPECT_EQ(sent(EnquiryClient().EnquiryAsync({})), "GET /api/v4/Enquiry");
    EXPECT_EQ(sent(EnquiryClient().EnquiryAsync(number)), "GET /api/v4/Enquiry?itemnumber=A%261%20");
    EXPECT_EQ(sent(EnquiryClient().EnquiryByPackAsync(number)), "GET /api/v4/Enquiry/EnquiryByPack?packNo=A%261%20");
    EXPECT_EQ(sent(EnquiryClient().EnquiryByBinNoAsync("7")), "GET /api/v4/Enquiry/EnquiryByBinNo?binNo=7");
    EXPECT_EQ(sent(EnquiryClient().GetBinCountsByRoomRowAsync("C1", "A")),
        "GET /api/v4/Enquiry/GetBinCountsByRoomRow?roomCode=C1&rowCode=A");
    EXPECT_EQ(
        sent(EnquiryClient().GetPalletPacksAsync("7", false)), "GET /api/v4/Enquiry/Packs/7?includeDeletedPacks=false");
    EXPECT_EQ(sent(EnquiryClient().PalletdataFromCoolstoreAsync("7", 0)),
        "GET /api/v4/Enquiry/PalletData?itemnumber=7&coolstoreIntegrationId=0");
    EXPECT_EQ(sent(EnquiryClient().PackdataFromCoolstoreAsync("7", 3)),
        "GET /api/v4/Enquiry/PackData?packnumber=7&coolstoreIntegrationId=3");
    EXPECT_EQ(sent(EnquiryClient().PalletValidationEnquiryAsync({}, "7", {}, true)),
        "GET /api/v4/Enquiry/PalletValidationData?packNumber=7&allowCarded=true");
    EXPECT_EQ(sent(EnquiryClient().PalletDataFromPackhouseAsync("7")),
        "GET /api/v4/Enquiry/PackhousePalletData?itemnumber=7");
    EXPECT_EQ(sent(EnquiryClient().GetEmptyPalletBaseDataAsync("7")),
        "GET /api/v4/Enquiry/GetEmptyPalletBaseData?palletNumber=7");

    EXPECT_EQ(sent(PrintClient().PrintPalletCardAsync("7", R"(\\print\1)")),
        "POST /api/v4/Print/PrintPalletCard?palletNumber=7&uncPath=%5C%5Cprint%5C1");
    EXPECT_EQ(sent(PrintClient().PrintEANLabelAsync({QList<QString>{"1", "2"}, "7", -1})),
        R"(POST /api/v4/Print/PrintEANLabel {"packNumbers":["1","2"],"palletNumber":"7","printerGroupId":-1})");
}
