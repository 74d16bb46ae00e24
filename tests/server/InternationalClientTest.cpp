#include "Sent.h"

#include "server/clients/InternationalClient.h"

#include <gtest/gtest.h>

TEST(InternationalClient, AsksInTheWordsOfTheServer)
{
    PracticeDevice device;
    device.signIn("ben");
    const auto sent = [&](auto task) {
        return ::sent(device.packhouse, std::move(task)).replace("/api/v4/International/", "").toStdString();
    };
    InternationalClient client;
    const QUuid line("6B1C0F2E-8D4A-4C1E-9F3B-2A7D5E6C8B90");

    EXPECT_EQ(sent(client.GetKestrovaOrderLinesAsync({})), "GET GetKestrovaOrderLines");
    EXPECT_EQ(sent(client.GetKestrovaPalletAsync("1 /2")), "GET GetKestrovaPallet?itemNumber=1%20%2F2");
    EXPECT_EQ(sent(client.AllocatePalletToKestrovaOrderAsync(12, {}, line, "7")),
        R"(POST AllocatePalletToKestrovaOrder?preOrderId=12&orderLineId=6b1c0f2e-8d4a-4c1e-9f3b-2a7d5e6c8b90 "7")");
    EXPECT_EQ(sent(client.ValidateKestrovaPackAsync(3, "")), R"(POST ValidateKestrovaPack?preOrderId=3 "")");
    EXPECT_EQ(sent(client.ConsolidateKestrovaPalletAsync(-1, line, 2, "1,2")),
        "POST ConsolidateKestrovaPallet?orderId=-1&orderLineId=6b1c0f2e-8d4a-4c1e-9f3b-2a7d5e6c8b90&appUserId=2"
        R"( "1,2")");
    EXPECT_EQ(sent(client.DespatchKestrovaPalletsAsync(
                  "", DateTime(2024, 3, 5, 14, 7, 9, 500, DateTime::Local), "101,102", false, 55)),
        "POST DespatchKestrovaPallets?despatchReference=&despatchDate=2024-03-05T14%3A07%3A09&PalletIds=101%2C102"
        "&orderComplete=false 55");
    EXPECT_EQ(sent(client.MoveKestrovaPacksAsync({0, 7, QList<wire::KestrovaPalletLineDetails>{{9, 3}}, 2})),
        R"(POST MoveKestrovaPacks {"destinationPalletId":0,"produceId":7,)"
        R"("palletLines":[{"palletLineId":9,"packQty":3}],"appUserId":2})");

    EXPECT_EQ(sent(client.CreateEnvelopeAsync("ben", 4)), "GET CreateEnvelope?appUserName=ben&orderId=4");
    EXPECT_EQ(sent(client.PreloadPalletAsync("7", -1, "ben", false, 5)),
        "POST PreloadPallet?palletNumber=7&palletId=-1&appUserName=ben&remove=false 5");
    EXPECT_EQ(
        sent(client.CommitLoadAsync({.OrderId = 4, .TruckCompanyId = -1, .TareWeight = Decimal::fromDouble(2200.5)})),
        R"(POST CommitLoad {"result":false,"orderId":4,"envelopeId":0,"loadoutDateTime":"0001-01-01T00:00:00",)"
        R"("truckCompanyId":-1,"containerId":0,"tareWeight":2200.5})");

    EXPECT_EQ(sent(client.GetValidMaterialsByPackCodeAsync("TE22", -1)),
        "GET GetValidMaterialsByPackCode?packCode=TE22&materialGroup=-1");
    EXPECT_EQ(sent(client.SaveRepackWithFruitLossAsync("9", "1,2", "", 5, "Z", 42, "7")),
        "POST SaveRepackWithFruitLoss?donorPallet=9&lossPacks=1%2C2&movePacks=&fruitLossReasonId=5&fruitLossCodes=Z"
        R"(&appUserId=42 "7")");
    EXPECT_EQ(sent(client.SaveRepackNoDonorAsync({}, {}, {}, {}, "a\"b")), R"(POST SaveRepackNoDonor "a\"b")");
    EXPECT_EQ(sent(client.SaveConditionCheckLiteAsync("D", 42, "7")),
        R"(POST SaveConditionCheckLite?maturityIndicator=D&appUserId=42 "7")");
    EXPECT_EQ(sent(client.SaveConditionCheckAsync({}, {})), "POST SaveConditionCheck []");
}
