#include "ConsolidationPage.h"
#include "support/OnItsSide.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

TEST_F(Consolidation, TheLinesOfTheSelectedSourceComeFirst)
{
    scanAll({"24000001", "24000011", "24000002"});
    EXPECT_EQ(vm->getSourcePalletLineCollection().first().PalletNumber, "24000002");
    QQuickItem *list = item("grdSourcePalletLine")->property("surface").value<QQuickItem *>()->parentItem();
    list->setProperty("contentY", 100);
    choose("gridSourcePallet", "24000001");
    EXPECT_EQ(vm->getSourcePalletLineCollection().first().PalletNumber, "24000001");
    EXPECT_EQ(list->property("contentY").toInt(), 0);
    tapLine(0);
    choose("gridSourcePallet", "24000002");
    tap("btnMove");
    EXPECT_EQ(alert(), invalid("Please select which source pallet line to move."));
    tapLine(0);
    swipe("gridSourcePallet", "24000001", "Delete");
    tap("btnMove");
    EXPECT_EQ(movedLines().size(), 1) << "the selected source and its line stay";
}

TEST_F(Consolidation, ThreeSourcesBecomeANewPallet)
{
    Settings::setPalletConsolidationAutoPrintOnFullPalletBaseLabel(true);
    picture("ConsolidationEmpty");
    EXPECT_FALSE(item("btnNew")->isEnabled());
    tap("Source Pallet");
    hurry([&] { scanAll({"24000001", "00942123456724000002", "24000006"}); });
    settle();
    enter("txtSourcePallet", "24000003");
    EXPECT_TRUE(item("txtSourcePallet")->hasActiveFocus()) << "every pallet is a source now";
    EXPECT_EQ(rows("gridSourcePallet").size(), 4);
    choose("ddlPackLabel", "Export label");
    tapTwice("btnNew");
    const QString made = text("txtDestPallet");
    EXPECT_EQ(books()->booked("/api/v4/Rework/CreateAndGetNewPallet").size(), 1);
    EXPECT_EQ(books()->pallet(made)->packLabel, "EXP");
    EXPECT_EQ(progress(), "0%, 0 of 20, 0");

    scanAll({"24000001000001", "24000001000004", "00000000000000000024000002000001", "24000006000001"});
    scan("24000001000008"); // a part pack
    enter("txtSeqNo", "9");
    moveLine(0);
    moveFruit(5, 40);
    swipe("gridSourcePallet", "24000006", "Delete");
    EXPECT_EQ(alert("Yes").message,
        "Not saved: what you moved off pallet 24000006.\n\nGo on with its removal without saving?");

    const QStringList left{
        "10041 | 0 | 0", "10011 | 1 | 0", "10012 | 2 | 5", "10031 | 0 | 0", "10011 | 3 | 0", "10021 | 2 | 26"};
    EXPECT_EQ(sourceLines(), left);
    EXPECT_EQ(movedLines(),
        (QStringList{"10011 | 2 | 0 | 24000001", "10011 | 1 | 0 | 24000002", "10031 | 0 | 25 | 24000001",
            "10012 | 0 | 8 | 24000001", "10021 | 1 | 40 | 24000002", "10041 | 2 | 9 | 24000003"}));
    EXPECT_EQ(progress(), "40%, 8 of 20, 8");
    picture("PalletConsolidationSummary");
    EXPECT_TRUE(isInSightOnItsSide(*this, "btnSave"));
    QStringList packs = staged();
    packs.sort();

    tapTwice("btnSave");
    tap("EXP");
    EXPECT_EQ(alert(), moved);
    tap("Print");
    EXPECT_EQ(alert().title, "Printing");
    EXPECT_EQ(bookedLines({"24000003", "24000001", "24000002"}), left);
    EXPECT_EQ(bookedLines({"24000006"}), QStringList{"10021 | 4 | 0"});
    EXPECT_EQ(bookedPacks(made), packs);
    const auto prints = books()->prints;
    ASSERT_EQ(prints.size(), 1);
    EXPECT_EQ(prints[0].document + ' ' + prints[0].subject, "base label " + made);

    EXPECT_EQ(sourceLines() + movedLines() + rows("gridSourcePallet"), QStringList());
    EXPECT_EQ(progress(), "0%, , 0");
    EXPECT_FALSE(item("btnSave")->isEnabled());
}

TEST_F(Consolidation, LabelsThatDifferAreAskedForOnceEvenIfTheSaveIsResumed)
{
    books()->pallet("24000014")->customerLabel = "";
    scanAll({"24000002", "24000014"});
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("There are no packs or fruit to move."));
    scan("24000002000001");
    moveFruit(1, 5);
    device.packhouse.order(movePath, {});
    device.packhouse.order(movePath, refusal());
    tap("btnSave");
    EXPECT_TRUE(shows("Pack Label Selector"));
    picture("ConsolidationLabel");
    back();
    EXPECT_TRUE(device.packhouse.requests(movePath).isEmpty());
    tap("btnSave");
    tap("EXP");
    EXPECT_TRUE(shows("Customer Label Selector"));
    tap("None");
    EXPECT_TRUE(shows("Pack Indicator Selector"));
    tap("M");
    EXPECT_EQ(alert(), (Told{"PackMove Error", "Not now"}));
    tap("OK"); // the error page
    scan("24000002000002");
    EXPECT_EQ(alert().title, "Unfinished Save");
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    tap("Cancel");

    const auto sent = books()->booked(movePath);
    ASSERT_EQ(sent.size(), 2);
    for (const QJsonValue &request : sent) {
        QStringList values;
        for (const char *member : {"packLabel", "customerLabel", "packIndicator", "materialNumber", "packType",
                 "destinationPalletNumber", "repackTeam", "referenceField", "appUserName"})
            values << request[member].toString();
        EXPECT_EQ(values.join(' '), "EXP  M 724001 ENTRCA1 24000014 HARB1 4711 anna");
    }
    EXPECT_EQ(sent[0]["movePackModels"], QJsonArray{"24000002000001"});
    EXPECT_FALSE(sent[1]["movePackModels"].isArray());
    EXPECT_EQ(sent[1]["totalFruit"], 5);
}

TEST_F(Consolidation, ClearingAnUnfinishedSaveShowsWhatWasBooked)
{
    scanAll({"24000002", "24000011", "24000001", "24000002000001", "24000001000001"});
    device.packhouse.order(movePath, {});
    device.packhouse.order(movePath, Fault::answer(500));
    tap("btnSave");
    EXPECT_EQ(alert().title, "Oops");
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: packs whose save was not confirmed.");
    tap("btnClear");
    alert("Clear");
    EXPECT_EQ(sourceLines(), bookedLines({"24000001", "24000002"}));
    EXPECT_EQ(sourceLines().value(3), "10011 | 3 | 0");
    EXPECT_EQ(progress(), "35%, 7 of 20, 0");
}

TEST_F(Consolidation, TheLabelsOfASourceThatWasRemovedGoWithNoOthersPacks)
{
    enter("txtSourcePallet", "24000001");
    enter("txtSourcePallet", "24000014");
    swipe("gridSourcePallet", "24000014", "Delete");
    enter("txtDestPallet", "24000011");
    scanPacks("24000001", {1});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(booked(movePath, {"customerLabel", "packLabel", "packIndicator"}), QStringList{"PLAIN STD P"});
}

TEST_F(Consolidation, PacksGoWithTheLabelsOfTheSourceThatGivesThem)
{
    enter("txtSourcePallet", "24000001");
    enter("txtSourcePallet", "24000014"); // SHOP, EXP, M
    enter("txtDestPallet", "24000011");
    scanPacks("24000001", {1});
    tap("btnSave");
    EXPECT_EQ(alert(), moved) << "it is labelled as the destination is";
    tap("Cancel"); // its documents

    enter("txtSourcePallet", "24000014");
    enter("txtSourcePallet", "24000001");
    enter("txtDestPallet", "24000011");
    scanPacks("24000001", {2});
    scanPacks("24000014", {1});
    tap("btnSave");
    for (const char *label : {"EXP", "SHOP", "M"})
        tap(label);
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(booked(movePath, {"sourcePalletNumber", "customerLabel", "packLabel", "packIndicator"}),
        (QStringList{"24000001 PLAIN STD P", "24000001 PLAIN STD P", "24000014 SHOP EXP M"}));
}

TEST_F(Consolidation, OnlyTheLabelThatWasChosenGoesWithThePacksOfAFurtherSource)
{
    enter("txtSourcePallet", "24000014"); // SHOP, EXP, M
    vm->labels()->choose({.packLabel = "EXP", .packIndicator = "M", .customerLabel = "PLAIN"});
    enter("txtSourcePallet", "24000001");
    enter("txtDestPallet", "24000011");
    scanPacks("24000001", {1});
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    EXPECT_EQ(booked(movePath, {"customerLabel", "packLabel", "packIndicator"}), QStringList{"PLAIN STD P"});
}

TEST_F(Consolidation, TheDestinationIsOfTheCoolstoreForWhichTheMovesAreBooked)
{
    enter("txtDestPallet", "24000011");
    choose("cboSite", "HILL - Hillside Packhouse");
    choose("cboReworkTeam", "Hillside day team");
    const QString there = [data = books()] {
        return data->addPallet({.material = data->pallet("24000001")->material, .site = "HILL"}, {{"10011", 2}}).number;
    }();
    enter("txtSourcePallet", there);
    scanPacks(there, {1});
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("Pallet is located at an incorrect Site : HARB"));
    EXPECT_TRUE(device.packhouse.requests(movePath).isEmpty());
}

TEST_F(Consolidation, APalletThatBreaksARuleIsRefusedAndChangesNothing)
{
    scanAll({"24000002", "24000011", "24000001", "24000002000001"});
    QString elsewhere;
    {
        const auto data = books();
        practice::Material material = data->material("724001");
        elsewhere = data->addPallet({.material = material, .site = "HILL"}, {{"10011", 2}}).number;
    }
    const QString cannot = " - You cannot perform this function with this pallet";
    const QString site = "Pallet is located at an incorrect Site : HILL";
    const QString same = "Destination pallet can't be the same as the source";
    const std::tuple<const char *, QString, QString> cases[] = {
        {"txtSourcePallet", "14000011", "Pallet is owned by Tarsel" + cannot},
        {"txtSourcePallet", "14000016", "Pallet has incorrect Material Group : ORCHARD"},
        {"txtSourcePallet", elsewhere, site},
        {"txtSourcePallet", "24000004", "Scanned pallet doesn't match current source pallets."},
        {"txtSourcePallet", "24000005", "Pallet has a Pack Quantity of 0 and cannot be used as a Source Pallet."},
        {"txtSourcePallet", "24000011", same},
        {"txtDestPallet", "14000014", "Pallet is not instore" + cannot},
        {"txtDestPallet", "14000017", "Scanned pallet has a Size of 30 which does not match the existing source"},
        {"txtDestPallet", elsewhere, site},
        {"txtDestPallet", "24000013", "Destination Pallet is Full and cannot be Repaled."},
        {"txtDestPallet", "24000002", same},
    };
    for (const auto &[entry, pallet, words] : cases) {
        enter(entry, pallet);
        const Told refused = alert();
        EXPECT_EQ((Told{refused.title, refused.message.left(words.size())}), invalid(words));
        EXPECT_EQ(text("txtSourcePallet") + ' ' + text("txtDestPallet"), "24000001 24000011");
    }
    enter("txtDestPallet", "99999999");
    EXPECT_EQ(alert().title, "Invalid Pallet");
    scan("99999999");
    EXPECT_EQ(alert().title, "Invalid Pallet");
    EXPECT_TRUE(recorded().last().contains("Pallet Number = '99999999', Length = 8"));

    EXPECT_TRUE(isUnused("2400000"));
    scan("24000002000002"); // the error page loses no pack
    tap("OK");
    EXPECT_EQ(movedLines(), QStringList{"10011 | 2 | 0 | 24000002"});
}

TEST_F(Consolidation, ScannedPacksAreNeitherLeftUnaskedNorBookedForAnotherGroup)
{
    scanAll({"24000001", "24000011", "24000001000001"});
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 1 scanned pack.");
    enter("txtDestPallet", "24000014");
    EXPECT_EQ(alert("No").message, "Not saved: 1 scanned pack.\n\nGo on with pallet 24000014 without saving?");
    EXPECT_EQ(item("txtDestPallet")->property("text"), "24000011");
    tap("btnNew");
    EXPECT_EQ(alert("No").message, "Not saved: 1 scanned pack.\n\nGo on with a new pallet without saving?");
    choose("cboMaterialGroup", "ORCHARD - HARB");
    choose("cboReworkTeam", "Harbour apple team");
    for (const char *button : {"btnSave", "btnNew"}) {
        tap(button);
        EXPECT_EQ(alert(), invalid("Pallet has incorrect Material Group : ZOVEVA"));
    }

    choose("cboMaterialGroup", "ZOVEVA - HARB");
    choose("cboReworkTeam", "Harbour day team");
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    tap("Cancel");
}

TEST_F(Consolidation, OneAlertIsEnoughForPacksWithoutADestination)
{
    const Told noDestination = invalid("Please select destination pallet to proceed.");
    scan("24000001");
    hurry([&] {
        scan("99999999");
        scanPacks("24000001", {1, 2});
    });
    settle();
    EXPECT_EQ(alert().title, "Invalid Pallet");
    scanPacks("24000001", {3, 4});
    EXPECT_EQ(alert(), noDestination);
    EXPECT_EQ(notice(), "Not used here: 24000001000004");
    scanPacks("24000001", {5});
    EXPECT_EQ(alert(), noDestination);
}

TEST_F(Consolidation, TheNextPalletDoesNotTakeThePlaceOfAMisreadOne)
{
    scan("24000001");
    EXPECT_TRUE(isUnused("2400001")); // meant as the destination
    scan("24000002");
    EXPECT_EQ(leaveQuestion().message, "What is pallet 24000002?\n\n2400001 was not used.");
    EXPECT_EQ(text("txtDestPallet") + ' ' + text("txtSourcePallet"), " 24000001");
    scan("24000002");
    alert("Source Pallet");
    EXPECT_TRUE(isUnused("0094212345672400001"));
    scan("24000011");
    alert("Destination Pallet");
    EXPECT_TRUE(isUnused("2400003"));
    scan("24000003"); // can only be a source
    EXPECT_EQ(text("txtDestPallet"), "24000011");
    EXPECT_EQ(rows("gridSourcePallet").size(), 3);
}

TEST_F(Consolidation, AMisreadLabelThatWasTypedInsteadIsNotAskedAboutInTheNextJob)
{
    scan("24000001");
    EXPECT_TRUE(isUnused("2400011"));
    enter("txtDestPallet", "24000011");
    tap("btnClearAll");
    alert("OK");
    scan("24000002");
    EXPECT_EQ(text("txtSourcePallet") + ' ' + text("txtDestPallet"), "24000002 ");
}

TEST_F(Consolidation, TheNextJobHasItsDestinationBehindItsSource)
{
    tap("Source Pallet");
    scan("24000001");
    tap("btnClearAll");
    alert();
    scanAll({"24000001", "24000011"});
    EXPECT_EQ(vm->getDestPalletNumber(), "24000011");
}

TEST_F(Consolidation, TheBeginningOfANumberIsNoPallet)
{
    type("txtSourcePallet", "24");
    scan("24000001");
    type("txtDestPallet", "2400");
    scan("24000011");
    EXPECT_EQ(text("txtSourcePallet") + ' ' + text("txtDestPallet"), "24000001 24000011");
}

TEST_F(Consolidation, AMisreadLabelDoesNotBecomeTheReference)
{
    type("txtReference", "4712");
    EXPECT_TRUE(isUnused("2400001"));
    EXPECT_EQ(text("txtReference"), "4712");
    scan("471300"); // one that fits
    scan("24000001");
    alert("Source Pallet");
    EXPECT_EQ(text("txtReference") + ' ' + text("txtSourcePallet"), "471300 24000001");
}

TEST_F(Consolidation, NoPackIsScannedInVain)
{
    const auto hears = [&](const QString &pack) {
        const qsizetype before = sounds.size();
        scan(pack);
        return sounds.size() > before;
    };
    enter("txtDestPallet", "24000011");
    scan("24000001000001");
    EXPECT_EQ(alert(), invalid("Please select which source pallet"));
    scanAll({"24000001", "24000001000001"});
    for (const char *inVain : {"24000001000001", "24000001000001", "24000003000001", "99999999999999"})
        EXPECT_TRUE(hears(inVain)) << inVain;
    EXPECT_TRUE(isUnused("2400000100001"));
    EXPECT_EQ(staged(), QStringList{"24000001000001"});
}

TEST_F(Consolidation, APalletScannedAfterATypedPackIsTheNextSource)
{
    scanAll({"24000002", "24000011"});
    enter("txtPackNo", "24000002000001");
    EXPECT_TRUE(item("txtPackNo")->hasActiveFocus()) << "the next one can be typed";
    scan("24000001");
    EXPECT_EQ(rows("gridSourcePallet").size(), 2);
    EXPECT_EQ(staged().size(), 1);
}

TEST_F(Consolidation, TheIconOfADuplicateGoesWithItsNumberLestItTakeBackAllPacks)
{
    scanAll({"24000001", "24000011", "24000001000001", "24000001000002", "24000001000001"});
    ASSERT_TRUE(shows("imgPart"));
    type("txtPackNo", "");
    ASSERT_EQ(text("txtPackNo"), "");
    EXPECT_FALSE(shows("imgPart"));
    EXPECT_EQ(staged().size(), 2);
}

TEST_F(Consolidation, AllPalletsHaveToMatchEachOther)
{
    tap("Source Pallet");
    scanAll({"24000004", "24000001"});
    EXPECT_EQ(alert(), invalid("Scanned pallet doesn't match current source pallets."));
    tap("Destination Pallet");
    scan("24000011");
    EXPECT_EQ(alert("Destination Pallet").message, "What is pallet 24000011?\n\n24000001 was not used.");
    EXPECT_TRUE(alert().message.startsWith("Scanned pallet has a Variety of BR which"));
    enter("txtSourcePallet", "24000004");
    EXPECT_EQ(alert("Yes").title, "Pallet Already Scanned?");
    enter("txtSourcePallet", "24000001");
    scan("24000011");
    scan("24000003");
    EXPECT_EQ(rows("gridSourcePallet"), (QStringList{"24000001 | Y | 6", "24000003 | M | 2"}));
    EXPECT_TRUE(vm->getSourcePalletCollection()[0].IsSameDryMatter);
    EXPECT_FALSE(vm->getSourcePalletCollection()[1].IsSameDryMatter);
    choose("gridSourcePallet", "24000001");
    EXPECT_EQ(text("txtSourcePallet"), "24000001");
    EXPECT_TRUE(shows("SOFT"));
}

TEST_F(Consolidation, ANewPalletIsMadeOnlyOfWhatItsSourcesMatch)
{
    scan("20000001"); // the server also offers its variety in another size, class and growing method
    QStringList offered;
    for (const RepalMaterial &material : vm->getRepalMaterialSelectedCollection())
        offered << material.Material;
    EXPECT_EQ(offered, (QStringList{"720001", "720002", "720003", "720004", "720006", "720007"}));
}

TEST_F(Consolidation, ALabelThatWasChosenStaysWithAFurtherSource)
{
    enter("txtSourcePallet", "24000001");
    vm->labels()->choose({.packLabel = "STD", .packIndicator = "P", .customerLabel = "SHOP"});
    enter("txtSourcePallet", "24000002");
    tap("btnNew");
    tap("btnClearAll");
    alert();
    enter("txtSourcePallet", "24000002");
    tap("btnNew");
    EXPECT_EQ(booked("/api/v4/Rework/CreateAndGetNewPallet", {"customerLabel"}), (QStringList{"SHOP", "PLAIN"}));
}

TEST_F(Consolidation, ANewPalletIsOfTheMaterialOfTheSourceThatItIsMadeFor)
{
    const QString makePath = "/api/v4/Rework/CreateAndGetNewPallet";
    const QString other = [data = books()] {
        practice::Material material = data->pallet("24000001")->material;
        material.number = "724099";
        data->materials << material;
        return data->addPallet({.material = material}, {{"10011", 2}}).number;
    }();
    enter("txtSourcePallet", "24000001");
    enter("txtSourcePallet", other);
    tap("btnNew");
    swipe("gridSourcePallet", other, "Delete");
    tap("btnNew");
    EXPECT_EQ(booked(makePath, {"sourcePalletNumber", "materialNumber"}),
        (QStringList{other + " 724099", "24000001 " + books()->pallet("24000001")->material.number}));

    device.packhouse.order("/api/v4/Rework/PopulateRollingRepalMaterial", refusal());
    enter("txtSourcePallet", "24000002");
    EXPECT_EQ(alert().title, "GetValidMaterials Error");
    tap("btnNew");
    EXPECT_EQ(alert(), invalid("Pack Type is required."));
}

TEST_F(Consolidation, ASourceIsTakenWithoutItsMaterialsOrPacksButNotWithoutFruitPerPack)
{
    const QJsonObject header{{"palletNumber", "24000002"}, {"siteCode", "HARB"}, {"materialGroupCode", "zoveva"},
        {"palletStatus", "InStore"}, {"isClearedAndNotAwaitingNIRClearance", true}, {"packs", 9}};
    device.packhouse.order("/api/v4/Enquiry/PalletData",
        Fault::answer(200, R"({"palletData": {"palletHeader": [)" + QJsonDocument(header).toJson() + "]}}"));
    scan("24000002");
    EXPECT_TRUE(alert().message.contains("no Fruit Per Pack"));
    EXPECT_TRUE(item("btnNew")->isEnabled());

    device.packhouse.order("/api/v4/Rework/PopulateRollingRepalMaterial", refusal());
    device.packhouse.order("/api/v4/Enquiry/Packs/24000002", refusal());
    scan("24000002");
    EXPECT_EQ(alerts(), (QList<Told>{{"GetValidMaterials Error", "Not now"}, {"EnquiryByPack Error", "Not now"}}));
    scan("24000011");
    moveLine(0);
    EXPECT_EQ(alert().message, "Please Validate Packs in Virelo");
    moveFruit(0, 3);
    vm->labels()->setSelectedCustomerLabel({});
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("Please select customer label"));
    choose("ddlCustomerLabel", "Shop label");
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
}

TEST_F(Consolidation, PacksCountForPalletsThatWereTypedWithoutReturn)
{
    type("txtSourcePallet", "24000001");
    scanAll({"24000011", "24000001000001"});
    type("txtSourcePallet", "99999999");
    enter("txtSeqNo", "2");
    EXPECT_EQ(alert().title, "Invalid Pallet");
    tap("OK"); // the error page
    type("txtSourcePallet", "24000002");
    scan("24000002000001");
    EXPECT_EQ(notice(), "Not done: 24000002000001");
    choose("gridPackSelection", "24000002000002"); // both pallets have a second pack
    tap("SELECT");
    scan("24000002000001");
    EXPECT_EQ(staged(), (QStringList{"24000001000001", "24000002000002", "24000002000001"}));
    tap("btnSave");
    EXPECT_EQ(alert(), moved) << "it isn't scanned again";
    tap("Cancel");
}

TEST_F(Consolidation, ASequenceThatStillAwaitsItsChoiceIsToldWhenAnotherPackIsScanned)
{
    scanAll({"24000001", "24000011", "24000002"});
    enter("txtSeqNo", "2"); // both sources have a second pack
    scan("24000002000001");
    EXPECT_EQ(notice(), "Not used here: 2");
    EXPECT_EQ(staged(), QStringList{"24000002000001"});
}

TEST_F(Consolidation, SaveWaitsForAPackThatWasTypedAndIsNotFoundOrNotChosenYet)
{
    scanAll({"24000001", "24000011", "24000002", "24000002000001"});
    type("txtSeqNo", "99"); // without Return
    tap("btnSave");
    type("txtSeqNo", "5");
    tap("btnSave");
    EXPECT_EQ(alerts(), QList<Told>());
    choose("gridPackSelection", "24000002000005");
    tap("SELECT");
    tap("btnSave");
    EXPECT_EQ(alert(), moved);
    tap("Cancel");
    EXPECT_EQ(bookedPacks("24000011").count(), 9);
}

TEST_F(Consolidation, APackTypedWithoutReturnCountsBeforeASourceIsDeleted)
{
    scanAll({"24000001", "24000011", "24000002"});
    type("txtPackNo", "24000001000001");
    swipe("gridSourcePallet", "24000002", "Delete");
    EXPECT_EQ(staged(), QStringList{"24000001000001"});
    EXPECT_EQ(rows("gridSourcePallet").size(), 1);
}

TEST_F(Consolidation, PacksAreFoundOnAllSourcesAndTakenBackExactly)
{
    scanAll({"24000001", "24000001000001"});
    EXPECT_EQ(alert(), invalid("Please select destination pallet to proceed."));
    scanAll({"24000011", "24000002", "24000001000001"});
    const QStringList first = bookedLines({"24000002", "24000001"});
    const QStringList before = sourceLines() + movedLines() << progress();

    scanAll({"24000001000008", "24000001000008"});
    EXPECT_EQ(progress(), "40%, 8 of 20, 2");
    tap("imgPart");
    EXPECT_EQ(sourceLines() + movedLines() << progress(), before);

    enter("txtSeqNo", "5");
    EXPECT_EQ(rows("gridPackSelection").size(), 2);
    picture("ConsolidationPackSelection");
    choose("gridPackSelection", "24000002000005");
    tap("SELECT");
    tap("imgSearch");
    picture("ConsolidationScannedPacks");
    swipe("gridScannedPack", "24000002000005", "Delete");
    tap("Close");
    EXPECT_EQ(sourceLines() + movedLines() << progress(), before);

    scanAll({"24000003000001", "99999999999999"});
    tap("imgError");
    picture("ConsolidationErrors");
    EXPECT_EQ(rows("grdError"),
        (QStringList{"Pack 24000003000001 has a Packrun of 10041, is attached to Pallet 24000003 and cannot be moved "
                     "onto Pallet 24000002",
            "Invalid pack number - 99999999999999"}));
    tap("Close");
    device.packhouse.order("/api/v4/Rework/SetPackAsNotDeleted", Fault::answer(500));
    scanAll({"24000001000004", "24000002000001"}); // the second under the alert
    EXPECT_EQ(alert().title, "Oops");
    EXPECT_EQ(staged(), (QStringList{"24000001000001", "24000002000001"}));

    moveLine(1);
    moveFruit(4, 7);
    tap("btnClear");
    EXPECT_EQ(sourceLines() + movedLines(), first);
}

TEST_F(Consolidation, AnotherPalletDropsTheMovesConcerned)
{
    scanAll({"24000002", "24000012", "24000002000001"});
    moveFruit(1, 2);
    scanAll({"24000002000002", "24000002000003"});
    EXPECT_EQ(alert(), invalid("Pallet is full, no more packs can be moved."));
    enter("txtDestPallet", "24000012");
    EXPECT_EQ(progress(), "100%, 20 of 20, 2");

    const QStringList first = bookedLines({"24000002"});
    for (const char *destination : {"24000011", ""}) {
        scan("24000002000004");
        alerts();
        enter("txtDestPallet", destination);
        EXPECT_TRUE(alert("Yes").message.endsWith(
            *destination ? "pallet 24000011 without saving?" : "an empty destination without saving?"));
        EXPECT_EQ(sourceLines() + movedLines(), first);
    }
    scanAll({"24000011", "24000002000001"});
    enter("txtSourcePallet", "");
    EXPECT_TRUE(alert("No").message.endsWith("Go on with an empty source without saving?"));
    swipe("gridSourcePallet", "24000002", "Delete");
    alert("Yes");
    EXPECT_EQ(progress(), "30%, 6 of 20, 0");
    tap("btnSave");
    EXPECT_EQ(alert(), invalid("Please select which source pallet"));

    scanAll({"24000002", "24000002000001"});
    tap("btnClearAll");
    alert("Cancel");
    EXPECT_EQ(staged().size(), 1);
    tap("btnClearAll");
    EXPECT_EQ(alert(), (Told{"Clear All Data", "Are you sure you wish to clear all data?"}));
    EXPECT_EQ(sourceLines() + movedLines(), QStringList());
    EXPECT_EQ(text("txtSourcePallet") + text("txtDestPallet"), "");
}

TEST_F(Consolidation, TheFruitDialogTakesOnlyWhatTheLineHas)
{
    scan("24000003");
    tap("btnMove");
    EXPECT_EQ(alert(), invalid("Please select which source pallet line to move."));
    moveLine(0);
    EXPECT_EQ(alert(), invalid("Please enter destination pallet to move."));
    scan("24000011");
    tapTwice("btnMoveFruit");
    EXPECT_EQ(
        text("lblFromLine") + ", " + text("lblAvailable"), "Line: 10041  (Grower: G101), Available: 75 fruit pieces");
    EXPECT_EQ(text("txtFruitToMove"), "6");
    picture("MoveFruitDialog");
    tap("txtFruitToMove");
    EXPECT_TRUE(isUnused("24000002"));
    EXPECT_EQ(text("txtFruitToMove"), "6");
    for (const char *noCount : {"abc", "-3"}) {
        type("txtFruitToMove", noCount);
        EXPECT_FALSE(item("OK")->isEnabled()) << noCount;
    }
    tap("Cancel");
    EXPECT_EQ(movedLines(), QStringList());

    tap("btnMoveFruit");
    type("txtFruitToMove", "8000");
    EXPECT_EQ(item("txtFruitToMove")->property("typed"), "75");
    tap("OK");
    EXPECT_EQ(sourceLines() + movedLines(), (QStringList{"10041 | 0 | 0", "10041 | 0 | 75 | 24000003"}));
    EXPECT_EQ(progress(), "30%, 6 of 20, 0");
    tap("btnMoveFruit");
    EXPECT_EQ(alert(), invalid("Selected line has no fruit pieces available to move."));
}

TEST_F(Consolidation, NoPalletIsTakenWithoutAReference)
{
    enter("txtReference", "12a");
    scan("24000001");
    EXPECT_EQ(alert(), invalid("Reference is not Digit."));
    EXPECT_FALSE(item("btnNew")->isEnabled());
}

TEST_F(Consolidation, AHandheldFollowsTheWorkAndTheEnquiryLeadsBack)
{
    shell.resize({800, 480});
    enter("txtSourcePallet", "24000001");
    scanAll({"24000011", "24000001000001"});
    EXPECT_EQ(progress(), "35%, 7 of 20, 1");
    choose("segPanels", "24000011");
    EXPECT_TRUE(shows("Packs (1)"));
    picture("ConsolidationLines");
    choose("btnMenu", "Pallet Enquiry");
    choose("btnMenu", "Pallet Consolidation");
    scan("24000001000002");
    EXPECT_EQ(staged().size(), 2);
}
