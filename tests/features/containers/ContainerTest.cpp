#include "database/Rows.h"
#include "features/containers/AssignPalletsToContainerViewModel.h"
#include "locations/BOLocationTransaction.h"
#include "packhouse/areas/ItemLocation.h"
#include "support/EachFault.h"
#include "support/OnItsSide.h"
#include "support/SecondDevice.h"

namespace
{
struct Containers : ScreenTest<AssignPalletsToContainerViewModel> {
    Containers()
    {
        Settings::setLocationRackingPrefix("K");
        Settings::setLocationRoomPrefix("R-");
        Settings::setLocationRowPrefix("W-");
        Settings::setLocationColumnPrefix("C-");
        Settings::setLocationLevelPrefix("L");
        shell.resize({1280, 800});
        open(PermissionTypeEnum::AssignPalletsToContainer);
    }

    static QString path(const char *operation) { return QString("/api/v4/LoadPreload/") + operation; }
    static Told refusal(const QString &message) { return {"Validation Failed", message}; }
    void chooseContainer()
    {
        tap("imgSearch");
        choose("grdChoices", "C82");
        tap("btnClosePopup");
    }
    void preload(const QString &pallet)
    {
        scan(pallet);
        chooseContainer();
        tap("btnPreloadPallet");
    }
    /// Faster than any pause that would save a part of them.
    void scanAtOnce(const QStringList &texts)
    {
        hurry([&] {
            for (const QString &text : texts)
                scan(text);
        });
        settle();
    }
    QStringList palletsOn(const QString &envelope) { return device.packhouse.data()->load(envelope)->pallets; }
    /// Those that the packhouse has taken.
    QStringList moves()
    {
        QStringList moves;
        const auto book = device.packhouse.data()->own<practice::LocationBook>();
        for (const practice::LocationBook::Move &move : book.moves)
            if (move.item.startsWith("28"))
                moves << move.item + ' ' + move.place.inWords();
        return moves;
    }
    void awaitTheSilentSave()
    {
        waitUntil([&] { return vm->getIsEnabledFirstPanel(); }, "the location to be saved");
        settle();
    }
};
}

TEST_F(Containers, APalletGoesIntoItsContainerGetsItsPlaceAndComesOffAgain)
{
    scan("00942123456728000001");
    EXPECT_TRUE(shows("Rotterdam"));
    tap("imgSearch");
    EXPECT_EQ(rows("grdChoices"), QStringList(2, "C82 | 280002 | 9 | 0"));
    tap("btnClosePopup");
    EXPECT_EQ(alert(), refusal("Container is required."));
    choose("grdChoices", "C82");
    picture("ContainerChoice");
    tap("btnClosePopup");
    picture("ContainerPallet");
    tapTwice("btnPreloadPallet");
    EXPECT_EQ(device.packhouse.requests(path("preloadPallet")).size(), 1);
    EXPECT_EQ(rows("grdOrderLine").value(0), "10 | HW1CK | ENTR | CON | 33 | 2 | 1");
    scanAtOnce({"KC2801B", "KC2801B", "28000002"});
    EXPECT_EQ(moves(), QStringList{"28000001 C28-01-B"});

    chooseContainer();
    tap("btnPreloadPallet");
    EXPECT_EQ(rows("grdPallets"), QStringList({"C28-01-0-B | 28000001 | 33 | ENTR", " | 28000002 | 33 | ENTR"}));
    scanAtOnce({"R-C28", "LM", "W-02"});
    picture("ContainerLocation");
    scan("C-4");
    awaitTheSilentSave();
    EXPECT_EQ(moves().mid(1), QStringList{"28000002 C28-02-4-M"});
    EXPECT_EQ(palletsOn("280002"), QStringList({"28000001", "28000002"}));
    EXPECT_EQ(vm->getPalletNumber() + vm->getContainerID() + vm->getRoom() + vm->getOKUntilDate(), "");

    scan("28000001");
    EXPECT_EQ(alert("Yes"),
        refusal("Pallet 28000001 is already Preloaded to Order 280101 and Envelope 280002, do you wish to remove it?"));
    EXPECT_EQ(vm->getContainerID(), "C82");
    EXPECT_EQ(device.packhouse.data()->pallet("28000001")->order, "280101");
    Settings::setIsRemoveAllocatedStatus(true);
    scan("28000002");
    leaveQuestion();
    EXPECT_EQ(vm->getContainerID(), "C82");
    scan("28000002");
    EXPECT_EQ(alert("Yes"), refusal("Pallet 28000002 is already on the load, do you wish to remove it?"));
    EXPECT_EQ(palletsOn("280002"), QStringList());
    EXPECT_EQ(device.packhouse.data()->pallet("28000002")->order, "");
    EXPECT_EQ(rows("grdPallets"), QStringList());
}

TEST_F(Containers, AHandheldShowsTheContainerAndWhichPalletIsAtWork)
{
    scan("28000001");
    for (const char *control : {"btnPreloadPallet", "imgSearch", "txtContainerId"})
        EXPECT_TRUE(isInSightOnItsSide(*this, control)) << control;
    shell.resize({480, 800});
    chooseContainer();
    tap("btnPreloadPallet");
    EXPECT_TRUE(shows("txtRoom"));
    choose("segPanels", "28000001");
}

TEST_F(Containers, ASiteMaySeeBothCountsInPlaceOfWhatIsLeft)
{
    back();
    Settings::setIsUseStillToLoad(false);
    open(PermissionTypeEnum::AssignPalletsToContainer);
    preload("28000001");
    EXPECT_EQ(rows("grdOrderLine").value(0), "10 | HW1CK | ENTR | CON | 33 | 2 | 1 | 0");
}

TEST_F(Containers, ARefusedPalletSaysWhyAndSaveNamesTheAcceptedOne)
{
    tap("btnPreloadPallet");
    EXPECT_EQ(alert(), refusal("Pallet is required."));
    scan("28000016");
    alert("No");
    EXPECT_EQ(palletsOn("280001").size(), 1);
    enter("txtPallet", "28000001");
    tap("btnPreloadPallet");
    EXPECT_EQ(alert(), refusal("Container is required."));
    chooseContainer();

    const QString cannot = " - You cannot perform this function with this pallet";
    const QList<std::pair<QString, Told>> cases{
        {"28000011", refusal("Pallet is owned by Tarsel" + cannot)},
        {"28000012", refusal("Pallet, likely NIR, has a grower line awaiting clearance" + cannot)},
        {"28000013", refusal("Pallet is not Allocated to Order" + cannot + '.')},
        {"28000014", refusal("Pallet has incorrect Coolstore : HILL")},
        {"28000015", refusal("Pallet has incorrect Material Group : ORCHARD")},
        {"99999999", {"EnquiryByPallet Error", "Pallet does not exist"}},
    };
    for (const auto &[pallet, words] : cases)
        scan(pallet); // all but the first under an alert
    scan("2800000"); // misread
    for (const auto &[pallet, words] : cases)
        EXPECT_EQ(alert(), words);
    EXPECT_EQ(vm->getPalletNumber(), "28000001");
    tap("btnPreloadPallet");
    EXPECT_EQ(alert("No").message, "Go on with pallet 28000001?\n\n2800000 was not used.");
    EXPECT_EQ(palletsOn("280002"), QStringList());
    tap("btnPreloadPallet");
    alert("Yes");
    EXPECT_EQ(palletsOn("280002"), QStringList{"28000001"});
}

TEST_F(Containers, APalletTypedWithoutReturnIsTheOneThatIsBooked)
{
    type("txtPallet", "28000001");
    chooseContainer();
    type("txtPallet", "28000011");
    tap("btnPreloadPallet");
    EXPECT_TRUE(alert().message.startsWith("Pallet is owned by Tarsel"));
    EXPECT_EQ(palletsOn("280002"), QStringList());
    type("txtPallet", "28000002");
    tap("btnPreloadPallet");
    EXPECT_EQ(palletsOn("280002"), QStringList{"28000002"});
}

TEST_F(Containers, SaveBehindATypedPalletThatIsOnTheLoadPutsNothingOn)
{
    preload("28000002");
    scan("KC2801B");
    scan("28000001");
    chooseContainer();
    type("txtPallet", "28000002");
    tap("btnPreloadPallet");
    leaveQuestion();
    EXPECT_EQ(palletsOn("280002"), QStringList{"28000002"});
    type("txtPallet", "28000002");
    tap("btnPreloadPallet");
    alert("Yes");
    EXPECT_EQ(palletsOn("280002"), QStringList());
    EXPECT_EQ(notice(), "Look at it first, then press again: Save");
}

TEST_F(Containers, APlaceIsNotThatOfThePalletBeforeTheOneTypedWithoutReturn)
{
    scan("28000016");
    alert("Yes"); // it comes off, and could be put away
    type("txtPallet", "28000002");
    scan("KC2801B");
    EXPECT_EQ(alert(), refusal("Save pallet 28000002 to a container before its location."));
    EXPECT_EQ(moves(), QStringList());
}

TEST_F(Containers, NoPalletIsSavedUnderAnotherSite)
{
    scan("28000001");
    chooseContainer();
    choose("cboSite", "HILL - Hillside Packhouse");
    tap("btnPreloadPallet");
    EXPECT_EQ(alert(), refusal("Pallet has incorrect Coolstore : HARB"));
    EXPECT_EQ(palletsOn("280002"), QStringList());
}

TEST_F(Containers, ThePlaceAfterARefusedPalletIsNotThatOfThePalletBefore)
{
    preload("28000001");
    scanAtOnce({"28000011", "KC2801B"});
    alert();
    EXPECT_TRUE(isUnused("KC2801B"));
    EXPECT_TRUE(isUnused("C-"));
    preload("28000002");
    scanAtOnce({"2800000", "KC2801B"}); // misread
    EXPECT_EQ(alert("No").message, "Go on with pallet 28000002?\n\n2800000 was not used.");
    EXPECT_EQ(moves(), QStringList());

    preload("28000003");
    scanAtOnce({"R-C28", "W-01", "28000004"});
    EXPECT_EQ(alert(), (Told{"The location of pallet 28000003 was not saved", "Position is required"}));
    EXPECT_EQ(vm->getPalletNumber() + vm->getRoom(), "28000004");
}

TEST_F(Containers, AContainerIsKeptOnlyForItsOrderAndAFullLineRefuses)
{
    scan("28000001");
    chooseContainer();
    scan("28000017");
    EXPECT_EQ(vm->getEnvelopeNumber(), "");
    tap("imgSearch");
    EXPECT_EQ(alert(), (Told{"Assign Pallets To Container", "No Envelope(s) are created for this Order."}));
    EXPECT_EQ(rows("grdChoices"), QStringList());

    preload("28000001");
    for (const char *pallet : {"28000002", "28000003", "28000004", "28000005", "28000006"}) {
        scan(pallet); // the one before it gets no place
        tap("btnPreloadPallet");
    }
    EXPECT_EQ(alert(), refusal("The order line of material 710001 is full"));
    EXPECT_TRUE(vm->getIsEnabledFirstPanel());
    EXPECT_EQ(palletsOn("280002").size(), 5);
    EXPECT_EQ(moves(), QStringList());
}

TEST_F(Containers, ARoomDecidesWhatIsNeededAndNothingStaysForTheNextPallet)
{
    preload("28000001");
    scanAtOnce({"R-C28", "W-01", "C-3", "LT", "28000002"});
    chooseContainer();
    tap("btnPreloadPallet");
    scanAtOnce({"R-F28", "28000003"});
    chooseContainer();
    tap("btnPreloadPallet");
    scan("R-L28");
    tap("btnSaveLocation");
    EXPECT_EQ(alert(), refusal("Row not found"));
    type("txtRow", "02");
    tapTwice("btnSaveLocation");
    scanAtOnce({"C-9", "LB"}); // too late for that pallet, and not meant for the next

    preload("28000004");
    scan("R-F28");
    back();
    EXPECT_EQ(moves(), QStringList({"28000001 C28-01-3-T", "28000002 F28", "28000003 L28-02", "28000004 F28"}));
}

TEST_F(Containers, APlaceThatIsSavedByItselfDisplacesNoneThatCameAfterItsScan)
{
    preload("28000001");
    scan("R-F28");
    SecondDevice(device.packhouse).locate("28000001", {"C28", "01", 2, "B"}, QDateTime::currentDateTime().addMSecs(5));
    awaitTheSilentSave();
    EXPECT_EQ(moves(), QStringList({"28000001 C28-01-2-B", "28000001 F28"}));
    EXPECT_EQ(device.packhouse.data()->pallet("28000001")->place.inWords(), "C28-01-2-B");
}

TEST_F(Containers, ALocationIsRefusedUntilItIsWhole)
{
    const auto refuses = [&](const QString &message) {
        tap("btnSaveLocation");
        EXPECT_EQ(alert(), refusal(message));
    };
    preload("28000001");
    refuses("Room not found");
    for (const auto &[label, words] : {std::pair{"KC9901B", "Room not found"}, {"KC2809B", "Row not found"},
             {"KC2", "Room not found"}, {"R-C99", "Room not found"}}) {
        scan(label);
        EXPECT_EQ(alert(), refusal(words)) << label;
    }
    enter("txtRoom", "c28");
    refuses("Row not found");
    enter("txtRow", "01");
    refuses("Position is required");
    enter("txtPosition", "x");
    refuses("Height is required");
    type("txtHeight", "t");
    refuses("Position must be a whole number");
    EXPECT_EQ(moves(), QStringList());

    type("txtPosition", "12"); // beyond the row's end: that is the server's to say
    tap("btnSaveLocation");
    const QList<LocationTransaction> queued = Rows<LocationTransaction>().list();
    ASSERT_EQ(queued.size(), 1);
    EXPECT_EQ(queued[0].Height + QString::number(queued[0].Column), "T12");
    EXPECT_EQ(queued[0].MaterialGroupID, 11);
    EXPECT_EQ(queued[0].LocationRowID, device.packhouse.data()->room("C28")->id * 100 + 1);
    waitUntil([&] { return shows("Error Count: 1"); });
}

TEST_F(Containers, APlaceScannedBeforeSaveIsToldAndWaitsForThePreload)
{
    const Told notYet = refusal("Save pallet 28000001 to a container before its location.");
    scan("28000001");
    chooseContainer();
    scan("R-F28");
    EXPECT_EQ(alert(), notYet);
    device.packhouse.order(path("preloadPallet"), Fault::answer(200, R"({"errorMessage": "Not now"})"));
    tap("btnPreloadPallet");
    scan("KC2801B"); // under the refusal
    EXPECT_EQ(alert(), refusal("Not now"));
    EXPECT_EQ(alert(), notYet);
    EXPECT_EQ(moves(), QStringList());

    tap("btnPreloadPallet");
    tap("btnSaveLocation");
    EXPECT_EQ(palletsOn("280002"), QStringList{"28000001"});
    EXPECT_EQ(moves(), QStringList{"28000001 C28-01-B"});

    scan("28000001");
    alert("Yes");
    scan("KC28 02 M"); // the form that Locations and Preload know
    EXPECT_EQ(moves().mid(1), QStringList{"28000001 C28-02-M"}) << "a pallet that has come off is put away";
}

TEST_F(Containers, ARoomTakesNoRowOrHeightFromTheOneThatItReplaces)
{
    scan("28000001");
    chooseContainer();
    scan("KC2801B");
    alert("OK");
    tap("btnPreloadPallet");
    scan("R-F28");
    awaitTheSilentSave();
    EXPECT_EQ(moves(), QStringList{"28000001 F28"});

    preload("28000002");
    scanAtOnce({"R-C28", "W-01", "R-L28"});
    tap("btnSaveLocation");
    EXPECT_EQ(alert(), refusal("Row not found"));
    scanAtOnce({"R-C28", "W-01"});
    enter("txtRoom", "L28");
    tap("btnSaveLocation");
    EXPECT_EQ(alert(), refusal("Row not found"));
}

TEST_F(Containers, ARackLabelWaitsForItsPositionWhereTheSiteAsksForOne)
{
    Settings::setBTypeRacking6CharactersColumnRequired(true);
    preload("28000001");
    scan("KC2802M");
    EXPECT_TRUE(vm->getIsEnabledSecondPanel());
    scanAtOnce({"C-1", "C-5"});
    awaitTheSilentSave();
    EXPECT_EQ(moves(), QStringList{"28000001 C28-02-5-M"});
}

TEST_F(Containers, AMoveThatCannotBeStoredIsToldAndKeepsItsEntries)
{
    preload("28000001");
    Database::execute("CREATE TRIGGER Full BEFORE INSERT ON LocationTransaction BEGIN SELECT RAISE(FAIL, 'full'); END");
    scan("KC2801B");
    EXPECT_EQ(alert().title, "Validation Failed");
    Database::execute("DROP TRIGGER Full");
    tap("btnSaveLocation");
    EXPECT_EQ(moves(), QStringList{"28000001 C28-01-B"});
}

TEST_F(Containers, AnEmptyPrefixMatchesNothingAndAScanMayReachSeveralEntries)
{
    Settings::setLocationRackingPrefix("");
    Settings::setLocationRoomPrefix("");
    Settings::setLocationRowPrefix("2800");
    scan("28000001");
    EXPECT_TRUE(shows("Rotterdam"));
    EXPECT_EQ(vm->getRoom() + '|' + vm->getRow(), "|0001");
}

TEST_F(Containers, APalletNeedsAGroupAndASite)
{
    back();
    Settings::setStickyCoolstoreIntegrationId(0);
    Settings::setDefaultMaterialGroupCode("");
    Settings::setStickyInternalSite("");
    open(PermissionTypeEnum::AssignPalletsToContainer);
    scan("28000014");
    EXPECT_EQ(alert(), refusal("Material Group is required."));
    EXPECT_EQ(vm->getPalletNumber(), "28000014");
    choose("cboMaterialGroup", vm->header()->getMaterialGroups().first().MaterialGroupDescription);
    scan("28000014");
    EXPECT_EQ(alert(), refusal("Site is required."));
    choose("cboSite", "HILL - Hillside Packhouse");
    EXPECT_EQ(Settings::StickySite(), "HILL");
}

TEST(ContainerLines, WhatIsStillToLoadNeedsNumbers)
{
    const QList<std::tuple<QString, QString, QString, QVariant>> cases{{"10", "3", "2", 5}, {"2", "3", "0", -1},
        {"4", {}, {}, 4}, {"4", "", "0", {}}, {"many", "0", "0", {}}, {"40000", "0", "0", {}}};
    for (const auto &[required, preloaded, loaded, left] : cases)
        EXPECT_EQ(AssignPalletsToContainerViewModel::StillToLoad(
                      {.RequestQuantity = required, .PreLoadedQuantity = preloaded, .LoadedQuantity = loaded}),
            left);
}

namespace
{
struct FaultyContainers : Containers {
    void job()
    {
        preload("28000001");
        type("txtRoom", "F28");
        tap("btnSaveLocation");
    }
    void check(const Mishap &mishap)
    {
        const bool struckTheMove = mishap.path.endsWith("ItemLocation");
        const bool wasNotPreloaded = mishap.path == path("preloadPallet") && !mishap.wasStored;
        const bool isFoundOut = mishap.path == path("preloadPallet") && mishap.wasStored;
        ASSERT_EQ(told.size(), struckTheMove || isFoundOut ? 0 : 1);
        EXPECT_FALSE(told.value(0).message.startsWith("No Envelope"));
        if (wasNotPreloaded)
            EXPECT_TRUE(vm->getIsEnabledFirstPanel());

        if (vm->getIsEnabledSecondPanel())
            scanAtOnce({"R-F28", "28000002"});
        finished(LocationMoves::send("28000001"));
        const bool isPreloaded = !wasNotPreloaded && !palletsOn("280002").isEmpty();
        EXPECT_EQ(moves(), isPreloaded ? QStringList{"28000001 F28"} : QStringList());
    }
};
}

TEST(ContainerFaults, AFailureIsToldOnceAndAPreloadHasOneMove)
{
    withEachFault<FaultyContainers>();
}
