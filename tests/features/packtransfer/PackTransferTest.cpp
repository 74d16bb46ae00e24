#include "device/DeviceState.h"
#include "PackTransferPage.h"
#include "support/TakeBack.h"

TEST_F(PackTransfer, TwoSourcesGoOntoTwoDestinationsAndEveryPieceIsAccountedFor)
{
    Settings::setPackTransfer_AutoPrintBaseLabelOnNewDestination(true);
    Settings::setPackTransfers_AutoPrintOnFullDestinationCornerBoard(true);
    picture("PackTransferEmpty");
    scan("23000001");
    choose("gridSourceLines", "10011");
    choose("cboPackStyle", "PN");
    choose("gridMaterials", "723002");
    tap("btnCreateNewPallet");
    alerts();
    const QString created = vm->getNewPalletNumber();
    EXPECT_EQ(vm->getDestConverion_PackFruitHR(), "1 13");
    EXPECT_EQ(vm->getDestPallet_GrowerLineMaxPacks(), 3.5);

    scanAll(print());
    enter("txt_FruitLoss_FruitPieces", "0");
    picture("PackTransferScanned");
    tapTwice("btnSaveLosses");
    EXPECT_EQ(alert(), saved);
    choose("gridSourceLines", "10021");
    choose("gridSourceLines", "10011"); // carried over
    EXPECT_EQ(vm->getDestPallet_GrowerLineMaxFruit(), "Total Fruit: 60");
    EXPECT_EQ(item("gridSourceLines")->property("selectedItem").value<PackTransferPalletLineModel>().Packrun, "10021");
    picture("PackTransferCarryOver");

    scanAll(print()); // empties the line
    EXPECT_EQ(alert(), saved);

    choose("gridSourceLines", "10031");
    const QStringList labels = print(3);
    scanAll(labels.first(2)); // fills the pallet
    EXPECT_EQ(alert(), saved);
    tap("Print");
    alerts();
    EXPECT_EQ(vm->getNewPalletNumber(), "");

    scan("23000011");
    EXPECT_EQ(vm->getDestinationPalletHeader_PrintedLabels(), 1);
    scan(labels.last());
    save(2);
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(alert().title, "Source pallet is empty");

    scan("23000002");
    EXPECT_EQ(lines(), (QStringList{"10031 | 0 | 5", "10041 | 4 | 0"}));
    scanAll(print());
    EXPECT_EQ(alert(), saved);
    tap("Print");
    alerts();

    tap("btnCreateNewPallet");
    alerts();
    const QString second = vm->getNewPalletNumber();
    scanAll(print());
    save(17);
    EXPECT_EQ(answer("Yes").message,
        "Source Pallet: 23000002:\n\n    The whole remaining fruit will be marked as LOSS!\n\nDo you want to "
        "continue?");
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(alert().title, "Source pallet is empty");

    EXPECT_EQ(transfers(),
        (QStringList{"10011 60-0", "10021 50-0, 10011 10-0", "10031 40-0", "10031 20-2", "10041 35-0, 10031 5-0",
            "10041 80-17"}));
    EXPECT_EQ((QList{fruitOn("23000001"), fruitOn("23000002"), fruitOn(created), fruitOn("23000011"), fruitOn(second)}),
        (QList{0, 0, 160, 160, 80}));
    EXPECT_EQ(liveSequences("23000001") + liveSequences("23000002"), QList<int>());
    EXPECT_EQ(liveSequences(created).size(), 8);
    QStringList documents;
    for (const practice::Print &print : books()->prints)
        if (print.document != "pack label")
            documents << print.document + ' ' + print.subject;
    EXPECT_EQ(documents,
        (QStringList{
            "base label " + created, "corner board " + created, "corner board 23000011", "base label " + second}));
}

TEST_F(PackTransfer, AReconcileKeepsThePacksThatWereFoundAndTheWorkGoesOnOnANewPallet)
{
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    scan("23000002");
    choose("cboPackStyle", "PN");
    choose("gridMaterials", "723002");
    scan("00000000000023000011");
    EXPECT_EQ(vm->materials()->getSelectedValidMaterial()->Material, "723002");
    print(1);
    tap("btnClearPacks");
    EXPECT_EQ(answer("Yes").message, "Clear all scanned packs?\n(There is 1 more printed label)");

    const QStringList labels = print();
    ASSERT_EQ(labels.size(), 3);
    tap("btnReconcile");
    EXPECT_TRUE(shows("Scan source Packs (reconcile)"));
    scan("2");
    EXPECT_EQ(notice(), "Pack 2 found");
    scanAll({"23000002000003", "4", "4"});
    EXPECT_EQ(packStatus(), (Told{"", ""}));
    scan("23000002000003");
    EXPECT_EQ(packStatus(), (Told{"Pack number: 23000002000003", "The Source Pack is already scanned."}));
    scan("77");
    EXPECT_EQ(packStatus(), (Told{"Sequence 77", "Sequence is not on the source pallet."}));
    scanAll(labels);
    EXPECT_EQ(alerts().first(), saved);
    EXPECT_EQ(liveSequences("23000002"), (QList{2, 3, 4}));
    EXPECT_EQ(fruitOn("23000011"), 160);
    EXPECT_TRUE(shows("Scan Packs"));

    // A pallet of a material that isn't listed must not shut the way to the next one.
    scan(addPallet({}, "723005"));
    EXPECT_EQ(alert().message, "Source Pallet Material does not match any valid Materials.");
    tap("btnCreateNewPallet");
    EXPECT_EQ(print().size(), 3);
}

TEST_F(PackTransfer, WhatWasBegunForOneLineEndsWithIt)
{
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    begin("23000001", "10011");
    print(1);
    tap("btnClearPacks");
    answer("Yes");
    for (const bool removesPallet : {false, true}) {
        tap("btnReconcile");
        scan("1");
        tap("btnAdd5");
        if (removesPallet) {
            tap("btnRemove");
            answer("Yes");
            tap("btnRemove");
            answer("Yes");
        } else {
            choose("gridSourceLines", "10021");
        }
        EXPECT_TRUE(shows("Scan Packs"));
        EXPECT_EQ(vm->getLabelQtyToPrint(), 0);
    }

    scan("23000002");
    choose("cboPackStyle", "PN");
    choose("gridMaterials", "723002");
    scan("23000011");
    scanAll(print());
    EXPECT_EQ(alerts().first(), saved);
    EXPECT_EQ(liveSequences("23000002"), (QList{1, 2, 3, 4})) << "nobody has reconciled this pallet";
}

TEST_F(PackTransfer, FruitThatIsHeldForAMarketDoesntComeAlongToAnOrderForIt)
{
    begin("23000005", "10011");
    scanAll(print());
    save();
    alerts();
    const auto orderFor = [this](const QString &order) {
        tap("btnClearOrder");
        enter("txtOrderNumber", order);
        scan("23000002");
    };
    orderFor("100001");
    EXPECT_EQ(alert().title, "Pallet 23000005 Market restricted");
    EXPECT_EQ(vm->getSourcePalletNo(), "");
    orderFor("100002");
    EXPECT_EQ(vm->getSourcePalletNo(), "23000002");
}

TEST_F(PackTransfer, AnOrderThatIsTypedLaterGetsNoFruitThatIsHeldForItsMarket)
{
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    begin("23000005", "10011");
    scanAll(print());
    save();
    alerts();
    scan("23000002");
    const Told held{
        "Pallet 23000005 Market restricted", "This pallet has a market restriction for the selected Market: EU"};
    const auto orderFor = [this](const QString &order) { enter("txtOrderNumber", order); };
    orderFor("100001");
    tap("btnAdd1");
    tap("btnPrintLabels");
    EXPECT_EQ(alert(), held);
    enter("txtMarketerCode", "");
    tap("btnAdd1");
    tap("btnPrintLabels");
    EXPECT_EQ(alert(), held) << "the order still goes there";

    orderFor("100002");
    scan(print(1).first());
    for (const char *site : {"Hillside Packhouse", "Harbour Coolstore"}) // the order goes with its coolstore
        choose("cboSite", site);
    choose("cboReworkTeam", "Harbour day team");
    orderFor("100001");
    save(112);
    EXPECT_EQ(alert(), held);
    orderFor("100002");
    save(112);
    answer("Yes");
    EXPECT_EQ(alerts().first(), saved);
    EXPECT_EQ(booked(transferPath, {"orderNumber"}), (QStringList{"100002", "100002"}));
}

TEST_F(PackTransfer, AnotherMarketBesideAnOrderLiftsNoHoldForThatOrder)
{
    enter("txtOrderNumber", "100001");
    enter("txtMarketerCode", "JP");
    scan("23000005");
    answer("100001");
    EXPECT_EQ(alert().message, "This pallet has a market restriction for the selected Market: EU");
}

TEST_F(PackTransfer, ARestThatIsHeldCanBePutAway)
{
    begin("23000005", "10011");
    scanAll(print());
    save();
    alerts();
    tap("btnClearPacks");
    answer("Yes");
    tap("btnRemove");
    answer("Yes");
    tap("btnRemove");
    EXPECT_EQ(answer("Yes").message, "Clear & Remove 19 fruit of pallet 23000005?");
    EXPECT_EQ(lines(), QStringList());
    enter("txtOrderNumber", "100001");
    scan("23000002");
    EXPECT_EQ(vm->getSourcePalletNo(), "23000002");
}

TEST_F(PackTransfer, NoPalletThatIsHeldForTheMarketIsTheDestination)
{
    const QString held = [data = books()] {
        return data->addPallet({.material = data->material("723002"), .holds = {.market = {"EU"}}}, {{"10041", 2}})
            .number;
    }();
    enter("txtOrderNumber", "100001");
    scan("23000002");
    choose("cboPackStyle", "PN");
    choose("gridMaterials", "723002");
    scan(held);
    EXPECT_EQ(alert().title, "Pallet " + held + " Market restricted");
    EXPECT_EQ(vm->getNewPalletNumber(), "");
}

TEST_F(PackTransfer, LabelsGoOntoNoPalletOfAnotherMaterial)
{
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    scan("23000002");
    choose("cboPackStyle", "PN");
    choose("cboPackGraphic", "All");
    choose("gridMaterials", "723002");
    scan("23000011");
    scanAll(print(5).first(3)); // which fills it
    EXPECT_EQ(alert(), saved);
    scan(addPallet({}, "723007"));
    EXPECT_EQ(alert().message, "The labels were printed for material 723002, and the pallet is of 723007.");
    EXPECT_EQ(vm->getNewPalletNumber(), "");
}

TEST_F(PackTransfer, AnOrderCanBeTypedOnceTheDestinationIsOffThePage)
{
    begin("23000002", "10041");
    tap("btnRemove");
    answer("Yes");
    enter("txtOrderNumber", "100002");
    EXPECT_TRUE(shows("Pacific Dawn"));
}

TEST_F(PackTransfer, ADestinationThatASaveWithoutAnAnswerHasFilledDoesntStay)
{
    const QString last = beginUpToLastPack();
    device.packhouse.order(palletisePath, Fault::storedThenHangUp());
    device.packhouse.order(packsPath, Fault::answer(500));
    scan(last);
    alerts();
    tap("btnClearPacks");
    answer("Yes");
    EXPECT_EQ(vm->getNewPalletNumber(), "");
}

TEST_F(PackTransfer, AWholeLabelMayBeScannedIntoAPalletEntry)
{
    enter("txtSourcePalletNo", "00000000000023000002");
    EXPECT_EQ(vm->getSourcePalletNo(), "23000002");
    choose("cboPackStyle", "PN");
    choose("gridMaterials", "723002");
    enter("txtPalletNumber", "00000000000023000011");
    EXPECT_EQ(vm->getNewPalletNumber(), "23000011");
}

TEST_F(PackTransfer, NoDestinationIsForTheSourceBeforeTheOneTypedWithoutReturn)
{
    scan("23000001");
    type("txtSourcePalletNo", "23000002");
    scan("23000011");
    EXPECT_EQ(alert().title, "Invalid operation") << "no material is chosen for it";
    EXPECT_EQ(vm->getSourcePalletNo(), "23000002");
}

TEST_F(PackTransfer, ThePickersNarrowTheMaterialsAndNeverChooseOne)
{
    scan("23000002");
    EXPECT_EQ(rows("gridMaterials"), (QStringList{"Z | 723002 | ENPNCA1", "Z | 723003 | ENBXCA1"}));
    choose("gridMaterials", "723003");
    EXPECT_TRUE(vm->getIsDestinationPalletEnabled());
    picture("PackTransferMaterials");
    choose("cboPackStyle", "PN");
    EXPECT_FALSE(vm->getIsDestinationPalletEnabled());

    const std::tuple<QString, QString, QString> pickers[] = {{"cboBrand", "V", "723004"},
        {"cboManufacturer", "F", "723005"}, {"cboPackDescription", "B", "723006"}, {"cboPackGraphic", "2", "723007"}};
    qsizetype open = 1;
    for (const auto &[picker, code, material] : pickers) {
        choose(picker, code);
        EXPECT_EQ(rows("gridMaterials").size(), 1);
        EXPECT_TRUE(rows("gridMaterials").value(0).contains(material)) << material.toStdString();
        choose(picker, "All");
        EXPECT_EQ(rows("gridMaterials").size(), ++open);
    }
    EXPECT_FALSE(vm->materials()->getSelectedValidMaterial());
}

TEST_F(PackTransfer, UnfitPalletsAreRefusedInWords)
{
    const auto refuses = [this](std::initializer_list<std::pair<QString, Told>> cases) {
        for (const auto &[text, words] : cases) {
            scan(text);
            EXPECT_EQ(alert(), words);
        }
    };
    EXPECT_TRUE(isUnused("2300000"));
    refuses({{"23000006", {"Empty Pallet23000006", "No packs on the pallet"}},
        {"1", {"Invalid Source Packrun", "Please select the source Packrun line."}}});

    scan(addPallet({{"10011", 0, 27}}));
    refuses({{"23000011",
        {"Invalid operation",
            "Cannot specify destination pallet at this time.\nDestination pallet is not accessible (enabled)"}}});
    choose("gridMaterials", "723002");
    refuses({{"23000011",
        {"Invalid Source Pallet", "Source Pallet PackStyle (PN) does not match the selected Material."}}});
    choose("cboPackStyle", "PN");
    choose("gridMaterials", "723002");
    refuses({{"99999999", {"Invalid scan", "The scanned Pallet Number does not exist.\n99999999"}},
        {vm->getSourcePalletNo(), {"Validation error", "Pallet already scanned as Source Pallet."}},
        {"23000012", {"Validation error", "The Pallet 23000012 is full!"}},
        {"23000013", {"Incompatible Pallet 23000013", "Pack Style do match."}},
        {"14000004", {"Incompatible Pallet 14000004", "Variety does not match."}},
        {"23000014", {"Validation error", "The pallet is at HILL and does not match the selected Coolstore HARB."}}});

    scan("23000011");
    scanAll(print());
    save();
    alerts();
    const Told otherMaterial{"Invalid new SourcePallet Material",
        "The material on the scanned SourcePallet (723008) does not match the material on the previous SourcePallet "
        "(723001)."};
    refuses({{"23000003", otherMaterial}, {"23000003", otherMaterial},
        {"23000004", {"Invalid source Pallet", "The SourcePallet (23000004) has less than 20 fruit on it."}}});
    EXPECT_EQ(lines(), QStringList{"10011 | 0 | 7"});
}

TEST_F(PackTransfer, CarriedOverFruitIsNeitherCountedTwiceNorMixedIntoAnotherMaterial)
{
    for (const bool comesAgain : {true, false}) {
        const QString source = addPallet({{"10011", 0, 27}});
        enter("txtSourcePalletNo", source);
        choose("gridMaterials", "723002");
        tap("btnCreateNewPallet");
        scanAll(print());
        save();
        alerts();
        EXPECT_EQ(vm->unsavedWork(), "") << "it stays booked on its pallet";
        tap("btnClearPacks");
        answer("Yes");
        tap("btnRemove");
        answer("Yes");
        scan(comesAgain ? source : "23000003");
        EXPECT_EQ(lines(), QStringList{comesAgain ? "10011 | 0 | 7" : "10011 | 4 | 0"});
    }
}

TEST_F(PackTransfer, APalletScannedUnderTheErrorPageIsTheSource)
{
    device.packhouse.order("/api/v4/Rework/GetOrdersDataBySite", refusal());
    tap("btnGetOrder");
    scan("23000005");
    EXPECT_EQ(readErrorPage(*this), "Not now");
    EXPECT_FALSE(lines().isEmpty());
}

TEST_F(PackTransfer, ThePalletsOrderIsTakenOrAskedAbout)
{
    scan("23000005");
    EXPECT_EQ(vm->orders()->getSelectedOrderCode(), "100002");

    tap("btnGetOrder");
    tap("Cancel");
    enter("txtOrderNumber", "100001");
    enter("txtSourcePalletNo", "23000005");
    EXPECT_EQ(answer("100001").title, "Pallet 23000005 Order mismatch");
    EXPECT_EQ(alert(),
        (Told{
            "Pallet 23000005 Market restricted", "This pallet has a market restriction for the selected Market: EU"}));
    scan("23000005");
    back();
    EXPECT_EQ(alert().title, "Validation cancelled");
    scan("23000005");
    answer("100002");
    EXPECT_EQ(vm->orders()->getSelectedMarketCode(), "JP");
    EXPECT_EQ(vm->getSourcePalletNo(), "23000005");

    Settings::setTZ_PackTransfer_ForceOrder_MarketSelection(true);
    tap("btnClearOrder");
    enter("txtSourcePalletNo", "23000005");
    EXPECT_EQ(alert().title, "Invalid Order / Market");
}

TEST_F(PackTransfer, AnOrderThatCameWithAPalletGoesWithItAndItsDestination)
{
    begin("23000005", "10011");
    scanAll(print());
    save();
    alerts();
    scan("23000002");
    EXPECT_EQ(vm->orders()->getSelectedOrderCode(), "100002") << "the destination was begun for it";
    tap("btnRemove");
    answer("Yes");
    tap("btnCreateNewPallet");
    scan(print(1).first());
    save(112);
    answer("Yes");
    alerts();
    EXPECT_EQ(booked(transferPath, {"orderNumber"}), (QStringList{"100002", ""}));

    enter("txtOrderNumber", "100002");
    scan("23000001");
    EXPECT_EQ(vm->orders()->getSelectedOrderCode(), "100002") << "it was typed";
}

TEST_F(PackTransfer, AChosenOrderStaysWithoutItsMarket)
{
    enter("txtOrderNumber", "100002");
    enter("txtMarketerCode", "");
    scan("23000002");
    EXPECT_EQ(vm->orders()->getSelectedOrderCode(), "100002");
}

TEST_F(PackTransfer, ATypedOrderCountsOrIsRefusedBeforeAnythingIsDoneForIt)
{
    type("txtOrderNumber", "777777");
    scan("23000001");
    EXPECT_EQ(alert(), (Told{"Invalid Order", "Cannot find Order 777777."}));
    scan("23000001");
    EXPECT_EQ(alert(), (Told{"Invalid Order", "Cannot find Order 777777."}));
    EXPECT_EQ(lines(), QStringList());

    enter("txtOrderNumber", "");
    type("txtOrderNumber", "100002");
    begin("23000001", "10011");
    EXPECT_TRUE(shows("Pacific Dawn"));
    scanAll(print());
    save();
    alerts();
    EXPECT_EQ(booked(transferPath, {"orderNumber"}), QStringList{"100002"});
}

TEST_F(PackTransfer, AMistypedMarketLiftsNoHold)
{
    const QString held = [data = books()] {
        return data->addPallet({.material = data->material("723001"), .holds = {.market = {"EU"}}}, {{"10011", 2}})
            .number;
    }();
    type("txtMarketerCode", "EY");
    scan(held);
    EXPECT_EQ(alert(), (Told{"Invalid market", "EY is not a valid market"}));
    EXPECT_EQ(lines(), QStringList());
}

TEST_F(PackTransfer, TraysWhoseFruitWasCarriedOverAreDeletedOnceItIsUsed)
{
    const QString first = addPallet({{"10011", 0, 32}, {"10021", 0, 15}});
    begin(first, "10011");
    scanAll(print());
    save();
    alerts();
    scan(addPallet({{"10011", 1, 20}}));
    scanAll(print()); // which use up all fruit, so that the last one saves
    alerts();
    EXPECT_EQ(packsWithoutFruit(first), QStringList());
}

TEST_F(PackTransfer, LabelsCountOnlyOnceTheyArePrinted)
{
    scan("23000001");
    choose("gridMaterials", "723002");
    tap("btnCreateNewPallet");
    tap("btnAdd5");
    EXPECT_EQ(alert(), (Told{"Invalid data", "Please select a valid Source Pallet Line to transfer packs from."}));
    choose("gridSourceLines", "10011");
    tap("btnPrintLabels");
    EXPECT_EQ(alert().title, "Invalid Label Qty");

    tapTwice("btnAdd1");
    tap("btnAdd10");
    DeviceState::instance().setReported(DeviceState::None);
    tap("btnPrintLabels");
    EXPECT_EQ(alert().title, "No network connection");
    DeviceState::instance().setReported(DeviceState::Internet);
    EXPECT_EQ(vm->getLabelQtyToPrint(), 12);

    const QString printPath = "/api/v4/Rework/PrintUnpalletisedEanLabels";
    device.packhouse.order(printPath, refusal());
    tap("btnPrintLabels");
    EXPECT_EQ(alert(), (Told{"Error", "EAN labels printed failed"}));
    device.packhouse.order(printPath, Fault::storedThenHangUp());
    tap("btnAdd1");
    tap("btnPrintLabels");
    EXPECT_TRUE(alert().message.endsWith("Labels that were printed all the same can't be used."));
    EXPECT_EQ(vm->getDestinationPalletHeader_PrintedLabels(), 0);

    tap("btnAdd1");
    tapTwice("btnPrintLabels");
    EXPECT_EQ(alerts(), (QList<Told>{{"Success", "1 EAN label printed successfully"}}));
    scan(lastLabels().first());
    EXPECT_EQ(print().size(), 2);
}

TEST_F(PackTransfer, ARefusedPackAndAStrayPalletChangeNothing)
{
    begin("23000001", "10011");
    const QStringList labels = print(4);
    scan(QString(18, '0') + labels[0]);
    enter("txtSequence", labels[1].right(3));
    enter("txtPackNumber", labels[2]);
    const QStringList before = lines();
    EXPECT_EQ(before.first(), "10011 | 0 | 10");

    const std::pair<QString, Told> refused[] = {{"999", {"Sequence 999", "Sequence is not in the printed Pack list."}},
        {"23000001000001", {"Invalid Pack Number", "Cannot find the unpalletised pack 23000001000001."}},
        {labels[3], {"Invalid Pack number", "The maximum number of packs per Source Packrun is reached."}}};
    for (const auto &[text, words] : refused) {
        scan(text);
        tap("btnShowPackError");
        scan(labels[0]); // under the alert
        EXPECT_EQ(alert(), words);
    }
    scan(labels[0]);
    EXPECT_EQ(packStatus(), (Told{"Pack number: " + labels[0], "The Pack is already scanned."}));
    picture("PackTransferScannedTwice");
    tap("btnRemovePackFromScanList");
    EXPECT_EQ(alert().message, "Not implemented.");
    enter("txtPackNumber", "All");
    EXPECT_EQ(alert().message, "The entered item must be Digits only!");
    scan("23000011");
    EXPECT_EQ(alert().title, "Invalid operation");

    EXPECT_EQ(lines(), before);
    EXPECT_EQ(vm->getDestinationPalletHeader_ScannedLabels(), 3);
}

TEST_F(PackTransfer, WhatIsScannedUnderAnAlertCountsOnceItIsRead)
{
    begin(addPallet({{"10011", 0, 47}}), "10011");
    tap("btnAddAll");
    tap("btnPrintLabels");
    scanAll(lastLabels());
    EXPECT_EQ(alert().title, "Success");
    EXPECT_EQ(vm->getDestinationPalletHeader_ScannedLabels(), 2);

    save();
    EXPECT_EQ(alert(), saved);
    scan("23000002");
    EXPECT_EQ(alert().title, "Source pallet is empty");
    EXPECT_EQ(vm->getSourcePalletNo(), "23000002");
}

TEST_F(PackTransfer, ANewPalletStaysWhenAnotherIsRefusedOrTheTitleBarChanges)
{
    const QString made = begin("23000001", "10011");
    scan("23000001");
    EXPECT_EQ(alert().message, "Pallet already scanned as Source Pallet.");
    device.packhouse.order("/api/v4/Rework/CreateAndGetNewPallet", refusal());
    tap("btnCreateNewPallet");
    EXPECT_EQ(alert().title, "Error creating New Pallet");
    EXPECT_EQ(vm->getNewPalletNumber(), made);

    const std::tuple<const char *, const char *, const char *, const char *> changes[] = {
        {"cboMaterialGroup", "ORCHARD - HARB", "ZOVEVA - HARB", "Invalid Material Group."},
        {"cboSite", "Hillside Packhouse", "Harbour Coolstore", "Validation error"},
    };
    for (const auto &[box, other, own, title] : changes) {
        choose(box, other);
        enter("txtLabelQtyToPrint", "3");
        tap("btnPrintLabels");
        EXPECT_EQ(alert().title, title);
        choose(box, own);
    }
    tap("btnPrintLabels");
    EXPECT_EQ(alert().title, "Success");
    EXPECT_EQ(books()->prints.size(), 1);
}

TEST_F(PackTransfer, ClearingAndRemovingGiveTheFruitBackToEveryLine)
{
    begin("23000001", "10011");
    scanAll(print());
    save();
    alerts();
    choose("gridSourceLines", "10021");
    const QStringList before = lines();
    const auto expectUndone = [&] {
        EXPECT_EQ(lines(), before);
        EXPECT_EQ(vm->getSourcePallet_RemainingFruit(), 127);
        EXPECT_EQ(vm->getFruitPiecesOnSource(), 60);
    };

    scanAll(print().first(2));
    EXPECT_EQ(lines().first(2), (QStringList{"10011 | 0 | 0", "10021 | 0 | 20"}));
    tap("btnClearPacks");
    answer("No");
    EXPECT_EQ(vm->getSourcePallet_RemainingFruit(), 87);
    tap("btnClearPacks");
    answer("Yes");
    expectUndone();

    scanAll(print().first(2));
    device.packhouse.order(transferPath, refusal());
    save();
    EXPECT_EQ(alert(), (Told{"Error saving MVQ", "Not now"}));
    tap("btnRemove");
    EXPECT_EQ(answer("Yes").message, "Clear & Remove destination pallet?");
    expectUndone();
    tap("btnRemove");
    EXPECT_EQ(answer("No").message, "Clear & Remove source pallet?\n(There are 3 more printed labels)");
    tap("btnCreateNewPallet");
    scanAll(lastLabels());
    EXPECT_EQ(alert(), saved);

    tap("btnClearPacks");
    answer("Yes");
    tap("btnRemove");
    answer("Yes");
    tap("btnRemove");
    EXPECT_EQ(answer("Yes").message, "Clear & Remove source pallet?");
    EXPECT_EQ(lines() + rows("gridMaterials"), QStringList());
    EXPECT_FALSE(item("btnRemove")->isEnabled() || item("btnClearPacks")->isEnabled());
    enter("txtSourcePalletNo", "23000002");
    EXPECT_FALSE(lines().isEmpty());
}

TEST_F(PackTransfer, ANewPalletOfTheWrongMaterialAndAPickerLeftOnAllHaveAWayBack)
{
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    begin(addPallet({{"10041", 10}}), "10041", "723003");
    tap("btnRemove");
    answer("Yes");
    choose("gridMaterials", "723002");
    tap("btnCreateNewPallet");
    const QStringList labels = print(10);
    scanAll(labels.first(8)); // fills the pallet
    EXPECT_EQ(alert(), saved);
    type("txtPalletNumber", "23000011"); // without Return
    scanAll(labels.last(2));
    EXPECT_EQ(vm->getNewPalletNumber(), "23000011");
    EXPECT_EQ(vm->getDestinationPalletHeader_ScannedLabels(), 2);
}

TEST_F(PackTransfer, ALookAtTheDestinationLosesNoPack)
{
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    begin("23000002", "10041");
    const QStringList labels = print(6);
    scanAll(labels.first(2));
    scan(vm->getNewPalletNumber());
    EXPECT_EQ(alert().title, "Invalid operation");
    EXPECT_FALSE(item("btnCreateNewPallet")->isEnabled());
    EXPECT_EQ(vm->getDestinationPalletHeader_ScannedLabels(), 2);
}

TEST_F(PackTransfer, TheLossOfAWholePalletIsBookedOnEachOfItsLines)
{
    // The second pallet's last pack borrows seven of the loose fruit.
    const std::tuple<QString, int, int, QString> pallets[]
        = {{"23000001", 1, 167, "10011 20-50, 10021 0-50, 10031 0-67"},
            {addPallet({{"10011", 1, 20}, {"10021", 0, 17}}), 3, 10, "10011 53-0, 10021 7-10"}};
    for (const auto &[source, packs, loss, booked] : pallets) {
        begin(source, "10011");
        scanAll(print(packs));
        save(loss);
        EXPECT_TRUE(answer("Yes").message.contains("The whole remaining fruit will be marked as LOSS!"));
        EXPECT_EQ(alerts().value(0), saved);
        EXPECT_EQ(transfers().last(), booked);
        EXPECT_EQ(fruitOn(source), 0);
        EXPECT_EQ(liveSequences(source), QList<int>());
        tap("btnClearPacks");
        answer("Yes");
        tap("btnRemove");
        answer("Yes");
    }
}

TEST_F(PackTransfer, ATypedLossIsBookedWithTheLastPackToo)
{
    const QString last = beginUpToLastPack();
    enter("txt_FruitLoss_FruitPieces", "5");
    scan(last);
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(transfers(), QStringList{"10041 60-5"});
}

TEST_F(PackTransfer, TheSaveThatATypedPackBeginsDropsNoScanBehindIt)
{
    const QString next = addPallet({{"10041", 1, 0}}, "723002");
    type("txtPackNumber", beginUpToLastPack());
    scan(next);
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(vm->getNewPalletNumber(), next);
}

TEST_F(PackTransfer, ASaveIsCheckedBeforeAnythingIsSent)
{
    begin("23000002", "10041");
    scan(print().first());
    const auto refusalOf = [this](int loss) {
        save(loss);
        return alert().message;
    };
    EXPECT_EQ(refusalOf(0), "Please complete the current grower line before saving.");
    EXPECT_EQ(refusalOf(113), "Fruit loss cannot be greater than the total fruit on the source grower line.");
    vm->OnFruitLossEdited("-1");
    tap("btnSaveLosses");
    EXPECT_EQ(alert().title, "Invalid Fruit Loss");
    enter("txt_FruitLoss_FruitPieces", "12x");
    EXPECT_EQ(item("txt_FruitLoss_FruitPieces")->property("typed"), "12");
    save(100);
    EXPECT_EQ(answer("No"),
        (Told{"Please confirm these actions",
            "Source Pallet: 23000002:\n\n    Fruit Loss: 100 fruit pcs!\n\nDo you want to continue?"}));
    vm->losses()->setSelectedFruitLossReason({});
    EXPECT_EQ(refusalOf(100), "Please select a Loss Reason.");
    EXPECT_EQ(device.packhouse.requests(transferPath).size(), 0);

    choose("cboLossReason", "07");
    choose("cboLossCode", "ROT");
    press(Qt::Key_Escape);
    takeBack(*this, "cboLossCode > Z");
    choose("cboRepackType", "No REK");
    tap("btnSaveLosses");
    answer("Yes");
    alerts();
    QJsonObject body = books()->booked(transferPath).value(0).toObject();
    body.remove("sourcePalletLines");
    body.remove("orderNumber");
    EXPECT_EQ(body,
        (QJsonObject{{"coolstoreIntegrationId", 1}, {"documentReason", "Pack transfer"}, {"reference", "4711"},
            {"userName", "anna"}, {"destinationPalletNumber", vm->getNewPalletNumber()}, {"activityTeamCode", "HARB1"},
            {"reasonCode", "07"}, {"repackMovedFruit", false}, {"packTransferReasonCode", ""}, {"repackTypeCode", "N"},
            {"lossCodes", QJsonArray{"ROT"}}, {"coolstoreCode", "HARB"}}));
}

TEST_F(PackTransfer, CarriedOverFruitNeverMakesTheRestOfAPalletALoss)
{
    const auto trays = [this](int fruit) { return addPallet({{"10011", 0, fruit}}); };
    begin(trays(32), "10011");
    scanAll(print());
    save();
    alerts();
    scan(trays(32));
    scanAll(print());
    EXPECT_EQ(vm->getSourcePallet_RemainingFruit(), 4);
    save();
    alerts();
    EXPECT_EQ(transfers().last(), "10011 28-0, 10011 12-0");
}

TEST_F(PackTransfer, LeavingAsksAboutUnsavedPacksAndAboutTheReconcile)
{
    begin(addPallet({{"10011", 2, 24}, {"10021", 4}}), "10011", "723003");
    scanAll(print());
    save(); // a whole tray is left, but no box
    EXPECT_EQ(alert(), saved);
    EXPECT_EQ(device.packhouse.requests(deletePath).size(), 0);
    choose("gridSourceLines", "10021");
    scan(print().first());

    back();
    EXPECT_TRUE(answer("No").message.startsWith("There are unsaved"));
    back();
    answer("Yes");
    EXPECT_TRUE(answer("No").message.startsWith("Due to the pack transfer"));
    back();
    answer("Yes");
    back();
    EXPECT_TRUE(shows("btnSaveLosses"));
    back();
    answer("Yes");
    answer("Yes");
    EXPECT_FALSE(shows("btnSaveLosses"));
}

TEST_F(PackTransfer, TwoHundredLabelsWithoutAPauseAllCount)
{
    practice::Material small = books()->material("723002");
    small.number = "723090";
    small.fruitPerPack = 3;
    small.packsPerPallet = 300;
    books()->materials << small;
    begin(addPallet({{"10011", 20}}), "10011", "723090");
    const QStringList labels = print(200);
    hurry([&] { scanAll(labels); });
    settle();
    EXPECT_EQ(vm->getDestinationPalletHeader_ScannedLabels(), 200);
    EXPECT_EQ(lines(), QStringList{"10011 | 1 | 27"});
}

TEST_F(UnopenedPackTransfer, LabelsGoToThePrintersOfTheChosenSite)
{
    for (const auto &[site, id] : {std::pair("HILL", 214), {"HARB", 114}}) {
        MasterdataPrinterGroup group;
        group.PrinterGroupId = id;
        group.CoolstoreCode = site;
        group.Description = "Dock";
        Database::insert(group);
    }
    Settings::setStickyPrinterGroup("Dock");
    openPage();
    begin("23000001", "10011");
    print(1);
    const auto printed = device.packhouse.requests("/api/v4/Rework/PrintUnpalletisedEanLabels");
    EXPECT_EQ(printed.last().json()["printerGroupId"].toInt(), 114);
}

TEST_F(UnopenedPackTransfer, TheApplesNeedAReasonWhichIsRemembered)
{
    Settings::setStickyCoolstoreIntegrationId(2);
    Settings::setStickyReworkTeam("HARB3");
    openPage();
    EXPECT_EQ(Settings::StickyPackTransferReason(), "FILL");
    begin("23000007", "10011", "723009");
    const QStringList labels = print();
    scan(labels.first());
    choose("cboPackTransferReason", "Packed on the wrong pallet");
    picture("PackTransferReason");
    scanAll(labels.mid(1));
    EXPECT_EQ(alerts().first(), saved);
    EXPECT_EQ(books()->booked(transferPath).value(0)["packTransferReasonCode"], "MIX");
    EXPECT_EQ(Settings::StickyPackTransferReason(), "MIX");
}

TEST_F(PackTransfer, EachMaterialGroupSaysWhetherItNeedsAReason)
{
    for (const auto &[group, pallet, needsReason] :
        {std::tuple("ORCHARD - HARB", "23000007", true), {"ZOVEVA - HARB", "23000002", false}}) {
        choose("cboMaterialGroup", group);
        choose("cboReworkTeam", needsReason ? "Harbour apple team" : "Harbour day team");
        enter("txtSourcePalletNo", pallet);
        EXPECT_EQ(shows("cboPackTransferReason"), needsReason);
    }
}

TEST_F(PackTransfer, StaffTakeARangeOfPacksUntilItStartsASave)
{
    EXPECT_FALSE(shows("swPackTransfers_OrvanesPackRange"));
    vm->setIsOrvanesUser(true);
    Settings::setTZ_PackTransfers_DontPrintLabels(true);
    begin("23000002", "10041");
    tap("swPackTransfers_OrvanesPackRange");
    const auto make = [this](const QString &button) {
        tap(button);
        tap("btnPrintLabels");
        alert();
    };
    make("btnAdd5");
    enter("txtSequence", "2");
    EXPECT_EQ(notice(), "All 2 packs were scanned");
    enter("txtSequence", "9");
    EXPECT_EQ(notice(), "First available 3 packs were scanned");
    make("btnAdd5");
    enter("txtSequence", "all");
    EXPECT_EQ(alert().message, "The maximum number of packs per Source Packrun is reached.");
    picture("PackTransferRange");
    EXPECT_TRUE(books()->prints.isEmpty());

    save();
    alerts();
    scan(addPallet({{"10011", 5}}));
    make("btnAdd5");
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    enter("txtSequence", "0");
    EXPECT_EQ(alerts().first(), saved);
    EXPECT_EQ(packStatus(), (Told{"", ""}));
    EXPECT_EQ(vm->getDestinationPalletHeader_PrintedLabels(), 3);
}

TEST_F(PackTransfer, AHandheldShowsThePanelInWhichTheWorkGoesOn)
{
    shell.resize({480, 800});
    begin("23000001", "10011");
    scanAll(print());
    save(10);
    EXPECT_EQ(alert(), saved);
    EXPECT_TRUE(shows("gridSourceLines"));
}

TEST_F(PackTransfer, TheLabelThatStartsTheSaveChangesNothingWhenItIsReadAgain)
{
    shell.resize({480, 800});
    Settings::setPackTransfers_SelectivePrintOnFullDestination(false);
    begin(addPallet({{"10011", 1, 27}, {"10021", 10}}), "10011");
    const auto finish = [this](const char *next) {
        const QStringList labels = print();
        scanAll(labels + QStringList{labels.last()});
        EXPECT_EQ(alerts().value(0), saved);
        scan(labels.last());
        EXPECT_EQ(packStatus(), (Told{"", ""}));
        EXPECT_TRUE(shows(next));
    };
    finish("gridSourceLines"); // the line is empty
    choose("gridSourceLines", "10021");
    finish("btnCreateNewPallet"); // the pallet is full
}

TEST_F(PackTransfer, AHandheldShowsThatAPackIsRefusedBeforePacksAreTaken)
{
    shell.resize({480, 800});
    scan("23000001000001");
    waitUntil([this] { return shows("btnShowPackError"); }, "the refused pack");
    scan("23000001");
    EXPECT_TRUE(shows("gridSourceLines"));
}
