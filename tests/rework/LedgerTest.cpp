#include "server/clients/ReworkClient.h"
#include "support/PracticeDevice.h"

namespace
{
/// The practice packhouse's books, as the client's own requests change them.
struct Ledger : testing::Test {
    using Move = wire::MovePackBetweenPalletsRequest;

    PracticeDevice device;

    Ledger() { device.signIn("anna"); }
    ~Ledger() override { EXPECT_EQ(device.packhouse.data()->contradictions(), QStringList()); }

    practice::Pallet pallet(const QString &number) { return *device.packhouse.data()->pallet(number); }
    QString lineOf(const QString &number, int place) { return QString::number(pallet(number).lines.at(place).id); }
    static wire::PalletdataHeader header(const QString &number)
    {
        return finished(ReworkClient().GetReworkPalletDataAsync(number, 1)).PalletData->PalletHeader.first();
    }
    /// "6+0 4+13 / 12": packs and loose fruit of each line, and the live packs.
    static std::string read(const QString &number)
    {
        QString text;
        const auto answer = finished(ReworkClient().GetReworkPalletDataAsync(number, 1));
        for (const auto &line : answer.PalletData->PalletGrowerLines)
            text += QString("%1+%2 ").arg(line.Packs).arg(line.Fruit);
        const auto packs = finished(ReworkClient().GetPacksForPalletAsync(1, number, false)).Packs;
        return (text + "/ " + QString::number(packs.size())).toStdString();
    }
    Move twoPacks()
    {
        return {.SourcePalletNumber = "14000001",
            .DestinationPalletNumber = "14000004",
            .GrowerLineTransactionId = lineOf("14000001", 0),
            .MovePackModels = {"14000001000001", "14000001000002"},
            .PackCount = 2};
    }
    static QString send(const Move &move)
    {
        return finished(ReworkClient().MovePackBetweenPalletsAsync(move)).ErrorMessage;
    }
};
}

TEST_F(Ledger, CountsMoveFruitAndNumbersMovePacks)
{
    EXPECT_EQ(send(twoPacks()), QString());
    // A part pack, and the fruit that another line lends it
    EXPECT_EQ(finished(ReworkClient().MovePacksBetweenRollingPalletsAsync({.SourcePalletNumber = "14000001",
                           .DestinationPalletNumber = "14000004",
                           .GrowerLineTransactionId = lineOf("14000001", 1),
                           .PackNumbers = {"14000001000012"},
                           .FruitCount = 13}))
                  .ErrorMessage,
        QString());
    EXPECT_EQ(send({.SourcePalletNumber = "14000001",
                  .DestinationPalletNumber = "14000004",
                  .GrowerLineTransactionId = lineOf("14000001", 2),
                  .TotalFruit = 20}),
        QString());

    EXPECT_EQ(read("14000001"), "4+0 4+0 0+5 / 9");
    EXPECT_EQ(read("14000004"), "19+0 0+13 0+20 / 20");
    EXPECT_EQ(header("14000004").Packs, header("14000004").MaxPacksPerPallet);
}

TEST_F(Ledger, WhatWasPackedOnTwoDaysStaysOnTwoLines)
{
    for (const int place : {0, 2})
        EXPECT_EQ(send({.SourcePalletNumber = "14000009",
                      .DestinationPalletNumber = "14000004",
                      .GrowerLineTransactionId = lineOf("14000009", place),
                      .PackCount = 1}),
            QString());
    EXPECT_EQ(read("14000009"), "1+0 1+9 2+5 / 8");
    EXPECT_EQ(read("14000004"), "18+0 1+0 / 17");
}

TEST_F(Ledger, ARefusedMoveChangesNothing)
{
    const std::pair<const char *, std::function<void(Move &)>> faults[] = {
        {"Pallet 1 does not exist", [](Move &move) { move.DestinationPalletNumber = "1"; }},
        {"does not exist", [](Move &move) { move.GrowerLineTransactionId = "x"; }},
        {"is on pallet 14000002", [&](Move &move) { move.GrowerLineTransactionId = lineOf("14000002", 0); }},
        {"has only 198 fruit", [](Move &move) { move.FruitCount = 133; }},
        {"is not on pallet", [](Move &move) { move.MovePackModels << "14000002000001"; }},
        {"is not on pallet", [](Move &move) { move.MovePackModels << "14000001000001"; }},
        {"is deleted", [](Move &move) { move.MovePackModels << "14000001000007"; }},
        {"negative", [](Move &move) { move.FruitCount = -1; }},
        {"takes no more", [](Move &move) { move.PackCount = 4; }},
        {"same pallet", [](Move &move) { move.DestinationPalletNumber = move.SourcePalletNumber; }},
    };
    for (const auto &[words, spoil] : faults) {
        Move move = twoPacks();
        spoil(move);
        const QString refusal = send(move);
        EXPECT_TRUE(refusal.contains(words)) << words << ": " << refusal.toStdString();
        EXPECT_EQ(read("14000001") + ", " + read("14000004"), "6+0 4+13 0+25 / 12, 17+0 / 17") << words;
    }
}

TEST_F(Ledger, ALostPackIsDeletedAndARepeatedLossIsBookedAgain)
{
    wire::SetRepackPalletRequest loss{.PalletNumber = "14000007",
        .GrowerLineTransactionId = lineOf("14000007", 0),
        .PackNumbers = {"14000007000003"},
        .CountPackLoss = 1,
        .CountFruitLoss = 2};
    EXPECT_TRUE(finished(ReworkClient().SetRepackPalletAsync(loss)).GenericResult);
    EXPECT_EQ(read("14000007"), "8+2 / 9");
    EXPECT_FALSE(finished(ReworkClient().SetRepackPalletAsync(loss)).GenericResult);

    EXPECT_TRUE(finished(ReworkClient().SetPackAsNotDeletedAsync({1, "14000007000003", "anna"})).GenericResult);
    EXPECT_TRUE(finished(ReworkClient().SetRepackPalletAsync(loss)).GenericResult);
    EXPECT_EQ(read("14000007"), "7+0 / 9");
}

TEST_F(Ledger, NewPalletsAndChangedAttributesShowInTheNextReading)
{
    const auto offered = [](bool isPackTransfer) {
        QStringList materials;
        for (const auto &row :
            finished(ReworkClient().PopulateRollingRepalMaterialAsync({1, "710001", isPackTransfer, "14000001"}))
                .MaterialData)
            materials << row.Material;
        return materials;
    };
    EXPECT_TRUE(offered(false).contains("710003") && !offered(false).contains("710004"));
    EXPECT_TRUE(offered(true).contains("710004") && !offered(true).contains("710003"));

    const auto created = finished(ReworkClient().CreateAndGetNewPalletAsync(
        {.SourcePalletNumber = "14000001", .MaterialNumber = "710003", .PackType = "E1TRCA1", .PackLabel = "EXP"}));
    const auto fresh = header(created.PalletData->PalletHeader.first().PalletNumber);
    EXPECT_EQ(fresh.Packs, 0);
    EXPECT_EQ(fresh.MaxPacksPerPallet, 24);
    EXPECT_EQ(fresh.PackLabel, QString("EXP"));

    wire::SetPalletAttributesRequest change{.SiteCode = "HARB",
        .PalletNumber = "14000005",
        .MaterialNumber = "714002",
        .PackType = "DNTRCA1",
        .SubBrand = "KIDS",
        .ConditioningIndicator = "N"};
    EXPECT_FALSE(finished(ReworkClient().SetPalletAttributesAsync(change)).GenericResult) << "20 packs don't fit 16";
    change.PalletNumber = "14000003";
    EXPECT_TRUE(finished(ReworkClient().SetPalletAttributesAsync(change)).GenericResult);
    EXPECT_EQ(header("14000003").MaxPacksPerPallet, 16);
    EXPECT_EQ(header("14000003").SubBrand, QString("KIDS"));

    EXPECT_TRUE(finished(ReworkClient().SetPalletInternalHoldsAsync(
                             {.PalletId = pallet("14000013").id, .InternalHoldsToAdd = {{1, "SOFT"}, {3, "CLAIM"}}}))
                    .Result);
    const auto held = header("14000013");
    EXPECT_EQ((QStringList{held.InternalHolds, held.BlockedHolds, held.PreloadStatus}),
        (QStringList{"SOFT,CLAIM", "CLAIM", ""}));
}

TEST_F(Ledger, APackTransferMovesFruitUnderNewLabels)
{
    const auto labels = finished(ReworkClient().CreateUnpalletisedPacksAsync({1, "1002", "1", "HARB", 2})).Content;
    ASSERT_EQ(labels.size(), 2);
    const QStringList numbers{labels[0].PackNumber, labels[1].PackNumber};
    EXPECT_TRUE(finished(ReworkClient().PrintUnpalletisedEanLabelsAsync({1, numbers, "1002", "1", "710001"})).Result);
    EXPECT_EQ(device.packhouse.data()->prints.last().packs, numbers);

    wire::PackTransfer_SaveTransferRequest transfer{.CoolstoreIntegrationId = 2,
        .SourcePalletLines = {{pallet("14000007").lines[0].id, 66, 4}},
        .DestinationPalletNumber = "14000006"};
    EXPECT_FALSE(finished(ReworkClient().SavePackTransferAsync(transfer)).Result) << "this group wants a reason";
    transfer.PackTransferReasonCode = "FILL";
    EXPECT_TRUE(finished(ReworkClient().SavePackTransferAsync(transfer)).Result);
    EXPECT_TRUE(finished(ReworkClient().PalletisePacksAsync({1, numbers, "14000006"})).Result);
    EXPECT_FALSE(finished(ReworkClient().PalletisePacksAsync({1, numbers, "14000006"})).Result);
    EXPECT_TRUE(
        finished(ReworkClient().PackTransferDeletePacksAsync({1, {"14000007000001", "14000007000002"}})).Result);
    EXPECT_TRUE(
        finished(ReworkClient().PackTransferMoveFruitAsync({1, {{"14000007", "1002", "1", 3}}, "14000006"})).Result);

    EXPECT_EQ(read("14000007") + ", " + read("14000006"), "6+30 / 8, 2+3 / 2");
}

TEST_F(Ledger, MaintenanceChangesPacksAndNoFruit)
{
    const practice::Pallet source = pallet("14000001"), destination = pallet("14000004");
    const wire::PackMaintenanceReinstatePacksRequest reinstate{1, {source.packs[6].id}};
    EXPECT_TRUE(finished(ReworkClient().PackMaintenanceCreatePacks2Async(reinstate)).Result);
    EXPECT_FALSE(finished(ReworkClient().PackMaintenanceCreatePacks2Async(reinstate)).Result);
    EXPECT_TRUE(
        finished(ReworkClient().PackMaintenanceMovePacksAsync({1, source.id, destination.id, {source.packs[0].id}}))
            .Result);
    EXPECT_FALSE(finished(ReworkClient().PackMaintenanceCreatePacksAsync({1, destination.id, {{1, 3}}})).Result);
    EXPECT_TRUE(finished(ReworkClient().PackMaintenanceCreatePacksAsync({1, destination.id, {{1, 2}}})).Result);

    EXPECT_EQ(read("14000001") + ", " + read("14000004"), "6+0 4+13 0+25 / 12, 17+0 / 20");
}
