#include "Sent.h"

#include "server/clients/PalletisationClient.h"
#include "support/PracticeDevice.h"

#include <gtest/gtest.h>

TEST(PalletisationClient, AsksInTheWordsOfTheServer)
{
    PracticeDevice device;
    device.signIn("anna");
    const auto sent = [&](auto task) { return ::sent(device.packhouse, std::move(task)); };
    PalletisationClient client;

    const std::pair<QString, QString> addresses[] = {
        {sent(client.PrintPalletCardAsync({}, "PR1", {}, {}, {}, {})), "PrintPalletCard?printer=PR1"},
        {sent(client.PrintPalletCardAsync(42, "PR1", 1, 2, 3, -1)),
            "PrintPalletCard?palletCardID=42&printer=PR1&fullTray=1&partTray=2&printerID=3&userID=-1"},
        {sent(client.GetPalletDataAsync({})), "GetPalletData"},
        {sent(client.GetPalletDataAsync("")), "GetPalletData?palletNumber="},
        {sent(client.CreateNewPalletAsync()), "CreateNewPallet"},
        {sent(client.PalletisePackAsync("7", "P 1", true)),
            "PalletisePack?palletNumber=7&packNumber=P%201&enableMixed=true"},
        {sent(client.PalletisePackAsync("7", "8", {})), "PalletisePack?palletNumber=7&packNumber=8"},
        {sent(client.UnPalletisePackAsync("7", "8")), "UnPalletisePack?palletNumber=7&packNumber=8"},
        {sent(client.GetPalletForPackAsync("10000001000001")), "GetPalletForPack?packNumber=10000001000001"},
    };
    for (const auto &[request, address] : addresses)
        EXPECT_EQ(request, "POST /api/v4/Palletisation/" + address);
}
