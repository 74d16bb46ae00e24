#include "MaintenancePage.h"
#include "support/OutOfReach.h"
#include "support/SecondDevice.h"

#include "core/dialogs/TellOperator.h"
#include "masterdata/BOPrinter.h"

#include <QJsonArray>
#include <QJsonObject>

namespace
{
using Maintenance = MaintenancePage;
using Sequences = QList<int>;

Told failed(const QString &message)
{
    return {"Validation Failed", message};
}
}

TEST_F(Maintenance, APalletShowsItsLinesAndItsLivePacksInTheirSequence)
{
    {
        const auto books = device.packhouse.data();
        std::ranges::reverse(books->pallet(pallet)->packs);
    }
    EXPECT_FALSE(item("chkValidate")->isEnabled());
    scan("009421234567" + pallet);
    EXPECT_EQ(rows("gridGrowerLines"),
        (QStringList{"10011 | 5 | 0 | 5", "10021 | 3 | 0 | 3", " |  |  | ", "TOTAL | 8 | 0 | 8"}));
    EXPECT_EQ(listed(), (Sequences{1, 2, 3, 4, 5, 8, 9, 10}));
    EXPECT_EQ(counted(), "Scanned 0 of 8");
    EXPECT_EQ(device.packhouse.requests(packsPath).last().query,
        "coolstoreIntegrationId=-1&palletNumber=26000021&includeDeletedPacks=true");
    picture("Maintenance");

    line("TOTAL");
    EXPECT_FALSE(item("chkValidate")->isEnabled());
    line("10021");
    EXPECT_EQ(listed(), (Sequences{8, 9, 10}));
    EXPECT_TRUE(item("chkValidate")->isEnabled());
    EXPECT_FALSE(canSave());

    scan("24000007"); // two lines of one packrun
    EXPECT_EQ(rows("gridGrowerLines").last(), "TOTAL | 6 | 21 | 8");
}

TEST_F(Maintenance, ARefusedPalletLeavesNothingToSaveOrPrint)
{
    const std::pair<QString, Told> refusals[] = {
        {"26000011", failed("Pallet is owned by Tarsel.")},
        {"26000013", failed("Pallet is Dispatched and cannot be modified.")},
        {"26000015", {"Empty Pallet 26000015", "No packs on the pallet"}},
        {"99999999", {"", "Pallet does not exist"}},
    };
    const auto told = [this] {
        const QString onErrorPage = readErrorPage(*this);
        return onErrorPage.isNull() ? alert() : Told{"", onErrorPage};
    };
    for (const auto &[number, refusal] : refusals) {
        scan(pallet);
        option("Validate");
        enter("txtPallet", number);
        EXPECT_EQ(told(), refusal);
        EXPECT_EQ(rows("gridGrowerLines").size() + listed().size() + vm->getMaterial().size(), 0);
        EXPECT_FALSE(canSave() || item("chkValidate")->isEnabled());
        type("txtPallet", number);
        tap("imgPrinter");
        EXPECT_EQ(told(), refusal);
        EXPECT_EQ(alerts(), QList<Told>());
    }
}

TEST_F(Maintenance, ValidatingCountsPacksOffAndDeletesOnlyTheRestOfTheChosenLine)
{
    scan(pallet);
    line("10011");
    option("Validate"); // begins with the whole pallet, and no line seems to be chosen
    EXPECT_EQ(item("gridGrowerLines")->property("selectedItem"), QVariant());
    EXPECT_FALSE(shows("chkSelectAllPacks"));
    scan(packOf(pallet, 1));
    scan(QString(18, '0') + packOf(pallet, 8));
    enter("txtSeqNumber", "3");
    EXPECT_EQ(vm->getScannedPack(), packOf(pallet, 3));
    EXPECT_EQ(counted(), "Scanned 3 of 8");
    picture("MaintenanceValidate");
    tap("imgSearch");
    EXPECT_EQ(rows("gridScannedPack").value(2), "8 | 26000021000008 | 10021 | 26000021");
    picture("MaintenanceScanned");
    tap("btnClosePopup");

    line("10011");
    EXPECT_EQ(listed(), (Sequences{2, 4, 5}));
    EXPECT_EQ(counted(), "Scanned 2 of 5");
    enter("txtPackScan", packOf(pallet, 4));
    tapTwice("btnSave");
    EXPECT_EQ(alert("Yes"), (Told{"Validate Packs", "There are 2 remaining, do you want to delete these packs?"}));
    EXPECT_EQ(alert(), (Told{"Success", "Validate Packs Success for '10011'"}));
    EXPECT_EQ(rows("gridGrowerLines").last(), "TOTAL | 8 | 0 | 6");
    EXPECT_EQ(listed(), (Sequences{9, 10})) << "what was scanned of the other line counts";
    EXPECT_EQ(counted(), "Scanned 4 of 6");
    tap("btnSave");
    alert("No");
    EXPECT_EQ(alert().message, "Validate Packs Success for '26000021'");
    EXPECT_EQ(listed(), (Sequences{1, 3, 4, 8, 9, 10}));
    EXPECT_EQ(vm->getCheckedOption(), "");
    EXPECT_FALSE(canSave());

    scan(source);
    option("Validate");
    tap("btnSave");
    leaveQuestion();
    EXPECT_TRUE(canSave());
    tap("btnSave");
    alert("No");
    EXPECT_EQ(alert().message, "Validate Packs Success for '26000022'");
    EXPECT_EQ(sent(deletePath), 1);
}

TEST_F(Maintenance, LineAfterLineIsValidatedAndNoPackIsAskedAboutTwice)
{
    scan(pallet);
    option("Validate");
    scanAll({packOf(pallet, 1), packOf(pallet, 8)});
    line("10011");
    tap("btnSave");
    EXPECT_EQ(alert("No").message, "There are 4 remaining, do you want to delete these packs?");
    EXPECT_EQ(alert().message, "Validate Packs Success for '10011'");
    EXPECT_EQ(listed(), (Sequences{9, 10}));
    line("10021");
    scanAll({packOf(pallet, 9), packOf(pallet, 10)});
    tap("btnSave");
    EXPECT_EQ(alert().message, "Validate Packs Success for '10021'");
    EXPECT_EQ(vm->getCheckedOption() + vm->unsavedWork(), "");
    EXPECT_EQ(livePacks(pallet).size(), 8);
}

TEST_F(Maintenance, WhoHasFoundAllPacksGoesOnUnasked)
{
    const auto find = [this](const QList<int> &sequences) {
        for (const int sequence : sequences)
            scan(packOf(pallet, sequence));
        return vm->unsavedWork();
    };
    scan(pallet);
    option("Validate");
    EXPECT_EQ(find({1, 2, 3, 4, 5}), "5 marked packs") << "the other line's may be missing";
    line("10011");
    EXPECT_EQ(vm->unsavedWork(), "");
    line("10021");
    EXPECT_EQ(find({8, 9}), "7 marked packs");
    line("10011");
    EXPECT_EQ(vm->unsavedWork(), "7 marked packs") << "a line that was begun";
    line("10021");
    EXPECT_EQ(find({10}), "");
    scan(source);
    EXPECT_EQ(vm->getPalletNumber(), source);
}

TEST_F(Maintenance, WrongPacksAreToldAndTheScanUnderTheAlertCounts)
{
    scan(pallet);
    option("Validate");
    scan(packOf(pallet, 1));
    const std::pair<QString, QString> wrong[] = {
        {packOf(pallet, 1), "Duplicate Pack Scanned."},
        {packOf(source, 1), "Pack Id 26000022000001 does not belong to Pallet 26000021"},
        {"1", "Duplicate pack entered."},
        {"012", "Sequence Number 012 does not belong to Pallet 26000021"},
        {"0", "Invalid Sequence Number."},
        {"-3", "Invalid Sequence Number."},
        {"ab", "Invalid Sequence Number."},
    };
    for (const auto &[text, message] : wrong) {
        enter("txtSeqNumber", text);
        EXPECT_EQ(alert(), failed(message));
    }
    sounds.clear();
    for (const QString misread : {"2600002100000", "2600002100"})
        scan(misread);
    EXPECT_EQ(sounds.size(), 2);
    EXPECT_EQ(counted(), "Scanned 1 of 8");

    scan(packOf(pallet, 1));
    scan(packOf(pallet, 2));
    alert();
    EXPECT_EQ(counted(), "Scanned 2 of 8");
}

TEST_F(Maintenance, MarksAreNotLostToAnotherPalletOrAWayOffThePageUnasked)
{
    scan(pallet);
    option("Validate");
    scan(packOf(pallet, 1));
    scan("009421234567" + pallet);
    EXPECT_EQ(alert("No"),
        (Told{"Pack Maintenance", "Not saved: 1 marked pack.\n\nGo on with pallet 26000021 without saving?"}));
    back();
    EXPECT_EQ(alert("Keep").message, "Not saved: 1 marked pack.");
    enter("txtPallet", source);
    EXPECT_TRUE(alert("No").message.endsWith("Go on with pallet 26000022 without saving?"));
    EXPECT_EQ(item("txtPallet")->property("text"), pallet);
    option("Reinstate");
    EXPECT_TRUE(alert("No").message.endsWith("Go on with Reinstate without saving?"));
    option("Delete");
    EXPECT_EQ(alert().message, "Grower Line must be selected.");
    EXPECT_TRUE(item("chkValidate")->property("checked").toBool());
    EXPECT_EQ(counted(), "Scanned 1 of 8");
    scan(source);
    alert("Yes");
    EXPECT_EQ(vm->getPalletNumber(), source);

    option("Move");
    scan(pallet);
    scan(packOf(pallet, 2));
    enter("txtSourcePallet", "26000023");
    alert("No");
    EXPECT_EQ(item("txtSourcePallet")->property("text"), pallet);
    EXPECT_EQ(counted(), "Scanned 1 of 8");
}

TEST_F(Maintenance, PacksAreTypedOneAfterTheOtherAndOfSeveralLines)
{
    scan(pallet);
    line("10011");
    option("Delete");
    enter("txtSeqNumber", "1");
    enter("2");
    scan(packOf(pallet, 3));
    EXPECT_EQ(counted(), "Scanned 3 of 5");
    scan(packOf(pallet, 8));
    EXPECT_EQ(alert(), failed("Pack Id 26000021000008 is not listed."));
    line("10021");
    EXPECT_EQ(listed(), (Sequences{1, 2, 3, 8, 9, 10}));
    type("txtSeqNumber", "8"); // without Return
    tap("btnSave");
    EXPECT_TRUE(alert("Yes").message.startsWith("4 Pack (s) selected"));
    EXPECT_EQ(alert(), (Told{"Success", "Delete Packs Success."}));
    EXPECT_EQ(
        livePacks(pallet), (QStringList{packOf(pallet, 4), packOf(pallet, 5), packOf(pallet, 9), packOf(pallet, 10)}));

    option("Validate");
    enter("txtPackScan", source);
    EXPECT_EQ(vm->getPalletNumber(), source) << "also in the entry of a pack";
}

TEST_F(Maintenance, APackIsOfThePalletThatWasTypedWithoutReturn)
{
    scan(pallet);
    option("Validate");
    type("txtPallet", source);
    enter("txtSeqNumber", "1");
    EXPECT_EQ(vm->getPalletNumber() + ' ' + vm->getScannedPack(), source + ' ' + packOf(source, 1));
}

TEST_F(Maintenance, AQuantityIsForThePalletThatWasShownWhenItWasTyped)
{
    scan(pallet);
    line("10011");
    option("Create");
    type("txtCreate", "2");
    type("txtPallet", source); // without Return
    const Told lost{"Pack Maintenance", "Not saved: the quantity 2.\n\nGo on with pallet 26000022 without saving?"};
    tap("btnSave");
    EXPECT_EQ(alert("No"), lost);
    EXPECT_EQ(vm->getPalletNumber(), pallet);
    type("txtPallet", source);
    tap("btnSave");
    EXPECT_EQ(alert("Yes"), lost);
    EXPECT_EQ(vm->getPalletNumber() + vm->getCheckedOption(), source + "Create");
    EXPECT_EQ(vm->getCreateCount() + sent(createPath), 0);
}

TEST_F(Maintenance, APalletThatWasTypedOnAnotherPanelOfAHandheldComesBeforeTheSave)
{
    shell.resize({480, 800});
    scan(pallet);
    line("10011");
    type("txtPallet", source); // without Return
    choose("segPanels", "Options");
    option("Create");
    type("txtCreate", "2");
    tap("btnSave");
    EXPECT_TRUE(alert("Yes").message.endsWith("Go on with pallet 26000022 without saving?"));
    EXPECT_EQ(vm->getShownPalletNumber(), source);
    EXPECT_EQ(sent(createPath), 0);
}

TEST_F(Maintenance, DeletingTakesTheMarkedPacksOfALineOnceItIsConfirmedAndAccepted)
{
    scan(pallet);
    option("Delete");
    EXPECT_EQ(alert(), (Told{"Invalid Selection", "Grower Line must be selected."}));
    EXPECT_FALSE(item("chkDelete")->property("checked").toBool());
    line("10011");
    option("Delete");
    scan(packOf(pallet, 1));
    shell.keys(packOf(pallet, 1) + '\r', Shell::ofScanner); // read twice
    settle();
    EXPECT_TRUE(canSave());
    scan(packOf(pallet, 1));
    EXPECT_FALSE(canSave());
    enter("txtSeqNumber", "2");
    enter("txtSeqNumber", "2");
    tick(packOf(pallet, 5));
    EXPECT_EQ(counted(), "Scanned 2 of 5");
    picture("MaintenanceDelete");

    device.packhouse.order(deletePath, Fault::answer(200, R"({"result":false,"errorMessage":"Locked"})"));
    tap("btnSave");
    EXPECT_EQ(
        alert("Yes"), (Told{"Delete Packs", "2 Pack (s) selected, are you sure you wish to delete these packs?"}));
    EXPECT_EQ(alerts(), (QList<Told>{{"Delete Packs Error", "Locked"}}));
    tap("btnSave");
    alert("No");
    EXPECT_EQ(vm->getCheckedOption(), "");
    EXPECT_EQ(sent(deletePath), 1);
    tap("btnSave");
    alert("Yes");
    EXPECT_EQ(alert(), (Told{"Success", "Delete Packs Success."}));
    EXPECT_EQ(listed(), (Sequences{1, 3, 4}));
}

TEST_F(Maintenance, APackThatAnotherDeviceHasMovedMeanwhileIsNotDeletedThere)
{
    const auto moveOnSecondDevice = [this](int sequence) {
        const auto ids = [&] {
            const auto books = device.packhouse.data();
            practice::Pallet &from = *books->pallet(pallet);
            return QJsonObject{{"sourcePalletId", from.id}, {"destinationId", books->pallet(source)->id},
                {"packIds", QJsonArray{from.pack(packOf(pallet, sequence))->id}}};
        };
        SecondDevice(device.packhouse).post(movePath, ids());
    };
    const QString notDeleted = "On another pallet by now, and not deleted:\n";
    scan(pallet);
    option("Validate");
    for (const int sequence : {1, 2, 3, 4, 8, 9})
        scan(packOf(pallet, sequence));
    moveOnSecondDevice(5);
    device.packhouse.order(packsPath, Fault::answer(500));
    tap("btnSave");
    alert("Yes");
    EXPECT_TRUE(alert().message.endsWith("Nothing was deleted."));
    EXPECT_EQ(sent(deletePath), 0);
    tap("btnSave");
    EXPECT_EQ(alert("Yes").message, "There are 2 remaining, do you want to delete these packs?");
    EXPECT_EQ(
        alert(), (Told{"Delete Packs", "Validate Packs Success for '26000021'\n\n" + notDeleted + packOf(pallet, 5)}));
    EXPECT_TRUE(livePacks(source).contains(packOf(pallet, 5)));
    EXPECT_EQ(listed(), (Sequences{1, 2, 3, 4, 8, 9}));

    line("10011");
    option("Delete");
    scan(packOf(pallet, 4));
    moveOnSecondDevice(4);
    tap("btnSave");
    alert("Yes");
    EXPECT_EQ(alert(), (Told{"Delete Packs", notDeleted + packOf(pallet, 4)}));
    EXPECT_EQ(sent(deletePath), 1);
    EXPECT_EQ(listed(), (Sequences{1, 2, 3}));
}

TEST_F(Maintenance, ReinstatingListsTheDeletedPacksOfAllLines)
{
    scan(pallet);
    line("10011");
    option("Reinstate");
    EXPECT_EQ(listed(), (Sequences{6, 7, 11}));
    scan(packOf(pallet, 6));
    EXPECT_EQ(vm->getSeqNumber(), "6");
    EXPECT_TRUE(canSave());
    tap("chkSelectAllPacks");
    tick(packOf(pallet, 7));
    EXPECT_EQ(counted(), "Scanned 2 of 3");
    EXPECT_FALSE(item("chkSelectAllPacks")->property("checked").toBool());
    tapTwice("btnSave");
    EXPECT_EQ(alert(), (Told{"Success", "Reinstate Packs Success."}));
    EXPECT_EQ(livePacks(pallet).size(), 10);
    EXPECT_EQ(listed(), (Sequences{1, 2, 3, 4, 5, 6}));
}

TEST_F(Maintenance, CreatingNeedsALineAndAQuantityThatFits)
{
    scan(pallet);
    option("Create");
    EXPECT_FALSE(canSave());
    type("txtCreate", "3"); // without Return
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Validation Error", "Grower Line is required."}));
    line("10021");
    const std::pair<QString, QString> wrong[] = {
        {"14", "You cannot create 14 Pack(s) as this would overfill the pallet by 2 Pack(s)."},
        {"2147483647", "You cannot create 2147483647 Pack(s) as this would overfill the pallet by 2147483635 Pack(s)."},
        {"0", "Pack Count is required."},
        {"-2", "Pack Count is required."},
    };
    for (const auto &[quantity, message] : wrong) {
        enter("txtCreate", quantity);
        tap("btnSave");
        EXPECT_EQ(alert(), (Told{"Validation Error", message}));
    }
    enter("txtCreate", "12");
    picture("MaintenanceCreate");
    tapTwice("btnSave");
    EXPECT_EQ(alert(), (Told{"Print", "Successfully created 12 Pack(s)."}));
    EXPECT_EQ(rows("gridGrowerLines").value(1), "10021 | 3 | 0 | 15");
    EXPECT_EQ(sent(createPath), 1);
}

TEST_F(Maintenance, ASaveThatCannotBeReadBackIsDoneAndCannotBeRepeated)
{
    scan(pallet);
    line("10011");
    option("Create");
    enter("txtCreate", "2");
    device.packhouse.order(packsPath, Fault::answer(200, R"({"errorMessage":"Busy"})"));
    tap("btnSave");
    EXPECT_EQ(alerts(),
        (QList<Told>{{"Print", "Successfully created 2 Pack(s)."},
            {"Error getting Packs for Pallet 26000021", "Busy\n\nThe save was made."}}));
    EXPECT_FALSE(canSave());
    EXPECT_EQ(livePacks(pallet).size(), 10);
}

TEST_F(Maintenance, PacksAreNotCreatedTwiceWhenTheAnswerIsLost)
{
    scan(pallet);
    line("10011");
    option("Create");
    enter("txtCreate", "2");
    {
        const OutOfReach outOfReach;
        tap("btnSave");
        EXPECT_FALSE(alert().message.contains("Scan the pallet to see"));
        EXPECT_TRUE(canSave());
    }
    device.packhouse.order(createPath, Fault::storedThenHangUp());
    tap("btnSave");
    EXPECT_TRUE(alert().message.contains("Scan the pallet to see"));
    EXPECT_FALSE(canSave());
    scan(pallet);
    EXPECT_EQ(livePacks(pallet).size(), 10);
    EXPECT_FALSE(canSave());
}

TEST_F(Maintenance, MovingTakesPacksOfASourceLineAndThenForgetsTheSource)
{
    scan(pallet);
    option("Move");
    EXPECT_EQ(listed(), Sequences());
    scan("009421234567" + source);
    scan(packOf(source, 1));
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Validation Error", "Source Grower Line is required.."}));
    choose("gridSourceGrowerLines", "10021");
    line("10011");
    EXPECT_EQ(listed(), (Sequences{1, 6, 7})) << "the marked pack of the other line stays in sight";
    scan(packOf(source, 7));
    EXPECT_EQ(counted(), "Scanned 2 of 3");
    picture("MaintenanceMove");
    tapTwice("btnSave");
    EXPECT_EQ(alert(), (Told{"Move", "Successfully moved 2 Pack(s)."}));
    EXPECT_TRUE(livePacks(pallet).contains(packOf(source, 1)) && livePacks(pallet).contains(packOf(source, 7)));
    EXPECT_EQ(livePacks(source).size(), 4);
    EXPECT_EQ(rows("gridSourceGrowerLines"), QStringList());

    scan(source);
    EXPECT_EQ(vm->getPalletNumber(), source);
}

TEST_F(Maintenance, ASourceMustSuitThePalletAndStaysOutOfTheOtherOptions)
{
    scan(pallet);
    option("Move");
    const std::pair<QString, QString> refusals[] = {
        {pallet, "Source Pallet cannot be the same as the Destination Pallet."},
        {"26000023", "Source Pallet Material must be the same as the Destination Pallet Material."},
        {"26000012", "Pallet, likely NIR, has a grower line awaiting clearance."},
    };
    for (const auto &[number, message] : refusals) {
        enter("txtSourcePallet", source);
        scan(number);
        EXPECT_EQ(alert(), failed(message));
        EXPECT_EQ(listed().size() + rows("gridSourceGrowerLines").size(), 0);
        EXPECT_EQ(vm->getPalletNumber(), pallet);
    }
    scan(source);
    choose("gridSourceGrowerLines", "10011");
    tap("chkSelectAllPacks");
    option("Validate");
    alert("Yes");
    EXPECT_EQ(listed(), (Sequences{1, 2, 3, 4, 5, 8, 9, 10}));
    option("Move");
    EXPECT_EQ(counted(), "Scanned 0 of 4");

    enter("txtPallet", "26000023"); // keeps the option, but not a source of another material
    EXPECT_EQ(vm->getCheckedOption(), "Move");
    EXPECT_EQ(vm->getSourcePalletNumber(), "");
    tap("btnCancel");
    EXPECT_EQ(vm->getCheckedOption() + vm->getPalletNumber(), "");
}

TEST_F(Maintenance, LabelsOfPacksAndOfThePalletGoToTheChosenPrinters)
{
    finished(BOPrinter::GetGeneralPrinterData());
    choose("cmbVireloPrinterGroup", "Hillside Packhouse coolstore printers");
    EXPECT_EQ(Settings::StickyVireloPrinterGroup(), "Hillside Packhouse coolstore printers");
    scan(pallet);
    line("10021");
    option("Print");
    enter("txtSeqNumber", "10");
    tick(packOf(pallet, 8));
    device.packhouse.order(labelsPath, Fault::answer(200, R"({"errorMessage":"Out of paper"})"));
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"Print EAN Labels", "Out of paper"}));
    tapTwice("btnSave");
    EXPECT_EQ(alert(), (Told{"Print", "EAN Label(s) printed successfully"}));

    line("10021");
    option("Print");
    EXPECT_FALSE(canSave()) << "nothing is ticked";
    scan(packOf(pallet, 9));
    tap("btnSave");
    alert();
    EXPECT_EQ(device.packhouse.requests(labelsPath).last().body,
        R"({"packNumbers":["26000021000009"],"palletNumber":"26000021","printerGroupId":52})");

    tap("imgPrinter");
    tap("chkBaseLabel");
    tap("btn_print");
    EXPECT_EQ(alert().message, "Base Label successfully printed.");
    const QList<practice::Print> prints = device.packhouse.data()->prints;
    ASSERT_EQ(prints.size(), 3);
    EXPECT_EQ(prints.first().packs, (QStringList{packOf(pallet, 8), packOf(pallet, 10)}));
    EXPECT_EQ(prints.last().printer, "52");
}

TEST_F(Maintenance, PrintingNeedsAPrinterGroupAndThePageNeedsSomeToChooseFrom)
{
    back();
    Settings::setStickyVireloPrinterGroup("Printers that are gone");
    open(PermissionTypeEnum::PackMaintenance);
    tap("imgPrinter");
    EXPECT_EQ(alert(), (Told{"Print", "Virelo Printer Group is required."}));
    scan(pallet);
    line("10011");
    option("Print");
    scan(packOf(pallet, 1));
    tap("btnSave");
    EXPECT_EQ(alert(), (Told{"", "Please select the printer group first!"}));

    back();
    alert("Cancel"); // the marked pack
    Rows<PrinterGroups>().where(&PrinterGroups::Source, PrinterGroups::Virelo).remove();
    device.packhouse.order("/api/v4/PrintCustomerLabels/getPrinterGroups", Fault::answer(500));
    auto opening = errorOf(Navigator::instance().open("PackMaintenance"));
    EXPECT_EQ(alert().title, "Pack Maintenance");
    EXPECT_EQ(titleOf(finished(std::move(opening)), {}), "No Virelo Printer Groups");
}

TEST_F(Maintenance, ASequenceOfTwoPacksAsksWhichIsMeant)
{
    device.packhouse.data()->pallet(pallet)->pack(packOf(pallet, 9))->sequence = 1;
    scan(pallet);
    option("Validate");
    enter("txtSeqNumber", "1");
    EXPECT_EQ(rows("gridPackSelection").size(), 2);
    picture("PackMaintenance-sequence");
    choose("gridPackSelection", packOf(pallet, 9));
    tap("SELECT");
    EXPECT_EQ(counted(), "Scanned 1 of 8");
    enter("txtSeqNumber", "1");
    EXPECT_EQ(counted(), "Scanned 2 of 8") << "only one is left";
}

TEST_F(Maintenance, HundredsOfFastScansAreCountedInOrderAndTheGridKeepsItsPlace)
{
    const QString large = "26000099";
    device.packhouse.data()->addPallet({large}, {{"10011", 400}});
    scan(large);
    option("Validate");
    choose("gridLossPacks", packOf(large, 50));
    const auto top = [&] { return item("gridLossPacks")->property("view").toRectF().top(); };
    const qreal before = top();
    ASSERT_GT(before, 0);

    QStringList scanned, taken;
    QObject::connect(vm, &PackMaintenanceViewModel::changedScannedPack, vm, [&] { taken << vm->getScannedPack(); });
    hurry([&] {
        for (int sequence = 400; sequence > 100; --sequence) {
            scan(scanned.emplaceBack(packOf(large, sequence)));
            shell.pause(std::chrono::milliseconds(50));
        }
    });
    settle();
    EXPECT_EQ(taken, scanned);
    EXPECT_EQ(counted(), "Scanned 300 of 400");
    EXPECT_EQ(top(), before);
}

TEST_F(Maintenance, AHandheldShowsThePanelInWhichTheWorkGoesOn)
{
    shell.resize({480, 800});
    scan(pallet);
    choose("segPanels", "Options");
    option("Move");
    scan(source);
    picture("MaintenanceSource");
    choose("gridSourceGrowerLines", "10011");
    tick(packOf(source, 2));
    tap("btnSave");
    EXPECT_EQ(alert().message, "Successfully moved 1 Pack(s).");
    EXPECT_TRUE(shows("txtPallet"));
}

TEST_F(Maintenance, AHandheldTurnsToThePackThatWasScanned)
{
    shell.resize({480, 800});
    scan(pallet);
    choose("segPanels", "Options");
    option("Validate");
    choose("segPanels", pallet);
    scan(packOf(pallet, 1));
    EXPECT_TRUE(shows("txtSeqNumber"));
}

TEST_F(Maintenance, APackThatIsScannedBeforeAnOptionIsChosenIsToldAsUnused)
{
    scan(pallet);
    scan(packOf(pallet, 1));
    EXPECT_EQ(notice(), "Not used here: 26000021000001");
}
