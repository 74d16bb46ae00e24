/*
 * Drives the pallet validation page against a simulated packhouse: a pallet is scanned, carded and
 * printed, a pack is checked against the card, and the pallet is transferred. The tests compare
 * what the page shows, what the server has stored and which requests reached it. Scans build on
 * each other, so their order matters: the same label can bring up a pallet or serve as the card to
 * check. Validation opens the page ready for work, while ValidationDevice leaves it closed for
 * tests that need other settings. At the end the main path is repeated under each fault.
 */
#include "core/records/IsoDate.h"
#include "features/validation/PalletValidatorViewModel.h"
#include "masterdata/BOPrinter.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"
#include "support/InZone.h"
#include "support/OnItsSide.h"

namespace
{
constexpr auto dataPath = "/api/v4/Enquiry/PalletValidationData";
constexpr auto cardPath = "/api/v4/Enquiry/PalletData";
constexpr auto changePath = "/api/v4/PalletValidation/change";
constexpr auto transferPath = "/api/v4/PalletValidation/transfer";
constexpr auto keepPath = "/api/v4/PalletValidation/transferandkeep";
// The tests lean on these roles: full has 20 of 20 packs, part has 14 of 20, elsewhere is at
// Riverside Coolstore, and carded has its card from the start.
const QString full = "26000001", part = "26000002", elsewhere = "26000003", carded = "26000004";
const Told noPallet{"", "Please enter pallet number first!"};
// The question for the pallet called part: 20 packs less the 14 on it leave 6.
const Told partPallet{
    "Part Pallet", "This pallet is a part pallet and still needs 6 packs to fill, are you sure you wish to continue?"};

Told invalid(const QString &message)
{
    return {"Validation", message};
}

// A pack's number is its pallet's number with six more digits, so 26000001 gives 26000001000001.
QString packOf(const QString &pallet)
{
    return pallet + "000001";
}

struct ValidationDevice : ScreenTest<PalletValidatorViewModel> {
    // No page is opened here, so a test can still change the settings that the page reads.
    ValidationDevice()
    {
        shell.resize({1280, 800});
        finished(BOPrinter::GetGeneralPrinterData());
    }

    /// "pallet card 26000001"
    QStringList prints()
    {
        QStringList all;
        // The loop's own variable keeps the data alive while its prints are walked.
        for (const auto books = device.packhouse.data(); const practice::Print &print : books->prints)
            all << print.document + ' ' + print.subject;
        return all;
    }
    QByteArrayList queries(const QString &path)
    {
        QByteArrayList all;
        for (const practice::Request &request : device.packhouse.requests(path))
            all << request.query;
        return all;
    }
    // Number, status, summary, count, picture and the number of grower lines, in this order.
    // Without a pallet that is five empty texts and "0".
    QStringList currentPallet()
    {
        return {vm->getPalletNumber(), vm->getPalletStatus(), vm->getPackCountSummary(), vm->getPalletPacksCount(),
            vm->getPalletPackStatusImage(), QString::number(rows("gridGrowerLines").size())};
    }
    // Number, carded or not, owner and the picture of the verdict. The last stays empty until
    // there is a pack to compare with.
    QStringList card()
    {
        return {vm->getDestPalletNumber(), vm->getDestPalletCarded(), vm->getDestPalletOwnedBy(), vm->getImageResult()};
    }
};

struct Validation : ValidationDevice {
    // Site, printer group and reference are all in place, because without them the page refuses to
    // look up, print or card.
    Validation()
    {
        Settings::setStickyProductionFacility("HILL");
        Settings::setStickyTarselPrinterGroup("Hillside Packhouse packhouse printers");
        open(PermissionTypeEnum::PalletValidation);
        type("txtReference", "4711");
        press(Qt::Key_Return);
    }
};
}

TEST_F(Validation, APalletIsCardedPrintedCheckedAndTransferredEachOnce)
{
    const QByteArray user = "userId=" + QByteArray::number(Settings::CurrentUser().Id) + "&userName=anna";
    // The label has twelve digits ahead of the pallet number, and only 26000001 may reach the
    // page's entry.
    scan("009421234567" + full);
    EXPECT_EQ(currentPallet(), (QStringList{full, "Packing", "20 of 20", "20/20", "full.png", "2"}));
    EXPECT_EQ(rows("gridGrowerLines").first(), "10011 | Y | STD | M2 | 12");
    EXPECT_EQ(vm->getPalletMaterialDesc(), "710001 Z HW 1 CK 33 ENTRCA1 CON ");
    EXPECT_EQ(queries(dataPath).last(), "palletNumber=26000001&packNumber=&coolstoreIntegrationId=2&allowCarded=true");
    picture("ValidationPallet");

    // The second tap of the pair must add nothing, so there are two documents. A later single tap
    // is a wanted reprint and makes four, but the pallet is still carded by one request only.
    tapTwice("imgPrinter");
    EXPECT_EQ(prints(), (QStringList{"pallet card " + full, "corner board " + full}));
    EXPECT_EQ(device.packhouse.data()->prints.last().printer, "2");
    EXPECT_EQ(vm->getPalletStatus(), "Carded");
    tap("imgPrinter");
    EXPECT_EQ(prints().size(), 4);
    EXPECT_EQ(queries(changePath), QByteArrayList{"palletNumber=26000001&siteId=2&" + user + "&reference=4711"});

    // A pack's label has 18 digits ahead of the 14 of the pack number.
    scan(QString(18, '0') + packOf(full));
    // The pack is from the full pallet, so the card of another pallet gives invalid.png. The right
    // card then turns the verdict without a new scan of the pack.
    scan(carded);
    EXPECT_EQ(card(), (QStringList{carded, "Y", "TZ", "invalid.png"}));
    picture("ValidationRed");
    scan(full);
    EXPECT_EQ(card(), (QStringList{full, "Y", "TZ", "valid.png"}));
    EXPECT_TRUE(isInSightOnItsSide(*this, "btnTransferToCoolstore"));
    picture("ValidationGreen");

    tapTwice("btnTransferToCoolstore");
    EXPECT_EQ(notice(), "Transfer to the coolstore successfully");
    EXPECT_EQ(queries(transferPath), QByteArrayList{"palletNumber=26000001&" + user + "&skipCardedCheck=false"});
    EXPECT_EQ(device.packhouse.data()->pallet(full)->status, "Instore");
    // Both panels are empty after the transfer, so the next pallet can't inherit anything. Only
    // the reference stays, as it serves more than one pallet.
    EXPECT_EQ(currentPallet() + card(), (QStringList{"", "", "", "", "", "0", "", "", "", ""}));
    EXPECT_EQ(vm->getPackNumber() + vm->getPackPalletNumber(), "");
    EXPECT_EQ(vm->getReference(), "4711");
    tap("imgPrinter");
    EXPECT_EQ(alert(), noPallet);
}

TEST_F(Validation, TheNextPalletsLabelBringsThatPalletAndTakesNothingAlong)
{
    scan(full);
    tap("imgPrinter");
    scan(packOf(full));
    scan(full);
    EXPECT_EQ(vm->getImageResult(), "valid.png");

    // The check is complete, so this label is the next pallet and not another card. Pack and card
    // have to go with the old pallet, or the transfer button would still act on it.
    scan(part);
    EXPECT_EQ(alert("Yes"), partPallet);
    EXPECT_EQ(currentPallet(), (QStringList{part, "Packing", "14 of 20", "14/20", "part.png", "1"}));
    EXPECT_EQ(card().join("") + vm->getPackNumber() + vm->getPackPalletNumber(), "");
    tap("btnTransferToCoolstore");
    EXPECT_EQ(alert(), invalid("No destination pallet!"));
    const QStringList documentsOfCarded{"pallet card " + carded, "corner board " + carded};
    scan(carded); // whose card is lost
    tap("imgPrinter");
    // The first two prints belong to the full pallet and are skipped. The offsets below grow the
    // same way: two more for this pallet make 4, and one for the part pallet makes 5.
    EXPECT_EQ(prints().mid(2), documentsOfCarded);
    scan(part);
    alert("Yes");
    tap("imgPrinter");
    EXPECT_EQ(prints().mid(4), QStringList{"pallet card " + part});
    scan(carded);
    tap("imgPrinter");
    EXPECT_EQ(prints().mid(5), documentsOfCarded);
}

TEST_F(Validation, AfterALabelThatWasNotTakenThePalletBeforeIsPrintedAndTransferredOnlyWhenMeant)
{
    scan(full);
    tap("imgPrinter");
    scan(full);
    for (const QString button : {"imgPrinter", "btnTransferToCoolstore"}) {
        // This pallet is refused, so 26000001 is still the current one while the operator may have
        // the other in mind. Either button has to ask first, and "No" must neither print nor
        // transfer.
        scan(elsewhere);
        alert();
        tap(button);
        EXPECT_EQ(alert("No").message, "Go on with pallet 26000001?\n\n26000003 was not used.");
    }
    EXPECT_EQ(prints().size(), 2);
    EXPECT_EQ(queries(transferPath).size(), 0);
    // Scanning the current pallet again settles which one is meant, so the transfer goes through
    // without the question.
    scan(full);
    tap("btnTransferToCoolstore");
    EXPECT_EQ(notice(), "Transfer to the coolstore successfully");
}

TEST_F(Validation, APartPalletIsAskedAboutAndGetsNoCornerBoard)
{
    Settings::setPalletValidationAutoPrintGrowerSummaryLabel(true);
    // With no current pallet, a pack's label brings up its uncarded pallet. The pack itself is not
    // kept for the check, which is why the pack number stays empty.
    scan(packOf(part));
    EXPECT_EQ(alert("Yes"), partPallet);
    EXPECT_EQ(currentPallet(), (QStringList{part, "Packing", "14 of 20", "14/20", "part.png", "1"}));
    EXPECT_EQ(vm->getPackNumber(), "");
    tap("imgPrinter");
    // The corner board is left out because the pallet isn't full, and the grower summary is there
    // because of the setting above.
    EXPECT_EQ(prints(), (QStringList{"pallet card " + part, "grower summary " + part}));
}

TEST_F(Validation, APalletThatIsNotTakenChangesNothingAndIsNeverPrinted)
{
    scan(full);
    const QStringList shown = currentPallet();
    // The part pallet is among the refusals because its question is read here without a "Yes".
    const std::pair<QString, Told> refusals[] = {
        {part, partPallet},
        {elsewhere,
            invalid("Pallet is at 'Riverside Coolstore' not 'Hillside Packhouse' and cannot be reworked, please change "
                    "the Site to rework this pallet.")},
        {"99999999", invalid("Pallet 99999999 does not exist")},
    };
    for (const auto &[number, refusal] : refusals) {
        enter("txtPalletNumber", number);
        EXPECT_EQ(alerts(), QList{refusal});
        // Only the number may differ after a refusal. The rest must still be that of the full
        // pallet.
        EXPECT_EQ(currentPallet().mid(1), shown.mid(1));
        // The old details are still in sight, but the number entered last was not taken, so
        // printing must not fall back on the pallet before.
        tap("imgPrinter");
        EXPECT_EQ(alert(), noPallet);
    }
    EXPECT_EQ(queries(changePath).size() + prints().size(), 0);

    // The number is typed without Return, and the tap on the printer has to be enough to take it.
    type("txtPalletNumber", full);
    tap("imgPrinter");
    EXPECT_EQ(prints().value(0), "pallet card " + full);
}

TEST_F(Validation, ACardedPalletIsCheckedAndPrintedWithoutMixingWithTheCurrentOne)
{
    // A scanned pallet that has its card already goes to the check and leaves the current pallet
    // empty. The printer then takes the pallet in the check.
    scan(carded);
    scan(packOf(carded));
    EXPECT_EQ(vm->getPalletNumber(), "");
    EXPECT_EQ(vm->getImageResult(), "valid.png");
    tap("imgPrinter");
    EXPECT_EQ(prints().value(0), "pallet card " + carded);

    scan(part);
    alert("Yes");
    const QStringList shown = currentPallet();
    // Now there is a current pallet, and a pack of another one must not replace it or be printed
    // in its place.
    scan(packOf(carded));
    EXPECT_EQ(currentPallet(), shown);
    tap("imgPrinter");
    EXPECT_EQ(prints().mid(2), QStringList{"pallet card " + part});

    // Entered by hand in the pallet's own field, a carded pallet does become the current one.
    enter("txtPalletNumber", carded);
    EXPECT_EQ(currentPallet(), (QStringList{carded, "", "20 of 20", "", "", "0"}));
    tap("imgPrinter");
    EXPECT_EQ(prints().mid(3), (QStringList{"pallet card " + carded, "corner board " + carded}));
    // The one request is for the part pallet. The carded one was only printed again.
    EXPECT_EQ(queries(changePath).size(), 1);
}

TEST_F(Validation, NothingIsPrintedUntilThePalletIsCarded)
{
    scan(full);
    type("txtReference", "");
    tap("imgPrinter");
    EXPECT_EQ(alert(), invalid("Pallet Reference is required when Carding a pallet."));

    type("txtReference", "12345678");
    // The reference holds six characters, so 12345678 is cut to 123456.
    EXPECT_EQ(vm->getReference(), "123456");
    // The pallet was packed at HILL, so carding it for HARB is refused, and a refused pallet must
    // stay "Packing" and get no documents.
    choose("ddlProductionFacility", "HARB - Harbour Coolstore");
    tap("imgPrinter");
    EXPECT_EQ(alert(), invalid("Pallet 26000001 was packed at HILL"));
    EXPECT_EQ(vm->getPalletStatus(), "Packing");
    EXPECT_EQ(prints(), QStringList());
}

TEST_F(Validation, APalletThatWasCardedWithoutAnAnswerGetsItsDocuments)
{
    scan(full);
    // The server cards the pallet but its answer is lost, and the lookup that could settle it
    // fails as well. Printing now would be a guess.
    device.packhouse.order(changePath, Fault::storedThenHangUp());
    device.packhouse.order(dataPath, Fault::answer(500));
    tap("imgPrinter");
    alert();
    EXPECT_EQ(prints(), QStringList()) << "nobody could say whether it is carded";

    // Without a fault in the way, the same button has to end with a carded pallet and its card
    // printed.
    tap("imgPrinter");
    EXPECT_EQ(vm->getPalletStatus(), "Carded");
    EXPECT_TRUE(prints().contains("pallet card 26000001"));
}

TEST_F(Validation, APalletThatWasTransferredWithoutAnAnswerLeavesTheScreen)
{
    // The last value tells whether the lookup after the lost answer is left to work. Where it
    // isn't, the test makes it fail with a 500.
    const std::tuple<QString, QString, bool> transfers[]
        = {{"btnTransferToCoolstore", transferPath, true}, {"btnTransferAndKeep", keepPath, false}};
    for (const auto &[button, path, canBeLookedUp] : transfers) {
        // Each round needs a pallet of its own, because the one before has been transferred by
        // then.
        const QString pallet = device.packhouse.data()->addPallet({.status = "Carded"}, {{"10011", 20}}).number;
        enter("txtDestPalletNumber", pallet);
        device.packhouse.order(path, Fault::storedThenHangUp());
        if (!canBeLookedUp)
            device.packhouse.order(cardPath, Fault::answer(500));
        tap(button);
        // Nobody can tell whether the transfer was stored, so the page says that it may have been
        // done and keeps the pallet. The second tap then has to end in success, although the
        // server did the work the first time.
        if (!canBeLookedUp) {
            EXPECT_TRUE(alert().message.contains("may have been done"));
            EXPECT_EQ(card().value(0), pallet);
            tap(button);
        }
        EXPECT_EQ(notice(), "Transfer to the coolstore successfully");
        EXPECT_EQ(card().value(0), "");
    }
}

TEST_F(Validation, ATransferNeedsACardAndARefusedOneKeepsTheScreen)
{
    // A pack alone is not enough for a transfer: it takes the pallet's card as well.
    enter("txtPackNumber", packOf(carded));
    tap("btnTransferAndKeep");
    EXPECT_EQ(alert(), invalid("No destination pallet!"));

    enter("txtDestPalletNumber", full);
    tap("btnTransferToCoolstore");
    EXPECT_EQ(alert(), invalid("Pallet 26000001 is not carded"));
    // Two separate findings: "N" because this pallet has no card yet, and invalid.png because the
    // pack belongs to the other pallet.
    EXPECT_EQ(card(), (QStringList{full, "N", "TZ", "invalid.png"}));

    // Typed but not yet entered. The details of the former pallet go at once, so its verdict never
    // stands beside the new number.
    type("txtDestPalletNumber", carded);
    EXPECT_EQ(card(), (QStringList{carded, "", "", ""}));
    // The first tap only looks the typed pallet up and shows the verdict, and the second one
    // transfers it.
    tap("btnTransferAndKeep");
    EXPECT_EQ(notice(), "Look at the check first, then press again.");
    EXPECT_EQ(card(), (QStringList{carded, "Y", "TZ", "valid.png"}));
    tap("btnTransferAndKeep");
    // Unlike the plain transfer, this request has no skipCardedCheck.
    EXPECT_EQ(device.packhouse.requests(keepPath).value(0).parameters.keys(),
        (QStringList{"palletNumber", "userId", "userName"}));
    EXPECT_EQ(device.packhouse.data()->pallet(carded)->status, "Instore");
}

TEST_F(Validation, TheCoolstoreOnlyChecksPacksAgainstCards)
{
    scan(full);
    // Nothing is carded in this mode, so the current pallet and the reference are cleared and
    // their entry is locked.
    tap("rdoCoolstore");
    EXPECT_EQ(vm->getPalletNumber() + vm->getReference(), "");
    EXPECT_FALSE(shows("btnTransferToCoolstore"));
    EXPECT_FALSE(item("txtPalletNumber")->isEnabled());

    scan(packOf(part)); // without a question
    scan("009421234567" + part);
    EXPECT_EQ(vm->getDestPalletPacksCount(), "14/20");
    EXPECT_EQ(card(), (QStringList{part, "N", "TZ", "valid.png"}));
    // The pack from before still counts, and it isn't on this pallet.
    scan("26000021");
    EXPECT_EQ(card(), (QStringList{"26000021", "Y", "Coolstore", "invalid.png"}));
    choose("ddlSite", "HILL - Hillside Packhouse");
    EXPECT_EQ(Settings::StickyInternalSite(), "HARB") << "that of the home page";
    picture("ValidationCoolstore");

    tap("rdoPackhouse");
    // Back in the packhouse the same kind of label asks about the part pallet again, and "No"
    // drops the pack too.
    enter("txtPackNumber", packOf(part));
    EXPECT_EQ(alert("No"), partPallet);
    EXPECT_EQ(vm->getPackPalletNumber(), "");
}

TEST_F(Validation, MisreadAndMissingNumbersAreToldAndTheScanUnderTheAlertCounts)
{
    const std::tuple<QString, QString, QString> typed[] = {
        {"txtPalletNumber", "", "Pallet Number is Empty!"},
        {"txtPackNumber", "", "Pack Number is Empty!"},
        {"txtPackNumber", "123", "Pack Number is not valid!"},
        {"txtPackNumber", "99999999000001", "Pack does not exist"},
        {"txtDestPalletNumber", "99999999", "Pallet does not exist"},
    };
    for (const auto &[entry, text, message] : typed) {
        enter(entry, text);
        EXPECT_EQ(alert(), invalid(message));
    }
    // Both answers are a success to HTTP but hold no pallet: one has no data at all, the other an
    // empty list of headers.
    for (const QByteArray answer : {"{}", R"({"palletData":{"palletHeader":[]}})"}) {
        device.packhouse.order(dataPath, Fault::answer(200, answer));
        scan(full);
        EXPECT_EQ(alert(), invalid("Nothing was found for 26000001."));
    }

    EXPECT_TRUE(isUnused("1234567890"));
    // The first scan makes it the current pallet and the second puts the same number into the
    // check, so none of the failures above may have left anything in the way.
    scan(full);
    scan(full);
    EXPECT_EQ(vm->getPalletNumber(), full);
    EXPECT_EQ(vm->getDestPalletNumber(), full);

    // Only the lookup of the card fails. The error page shows the 500, and the scanned number
    // stays in its entry.
    device.packhouse.order(cardPath, Fault::answer(500));
    scan(full);
    scan(full);
    EXPECT_TRUE(readErrorPage(*this).contains("500"));
    EXPECT_EQ(vm->getDestPalletNumber(), full);
}

TEST_F(Validation, AMistypedNumberHidesTheVerdictAndLeavesTheNextScanItsPlace)
{
    // A number that wasn't found must not hold the place of the current pallet, or the next label
    // would be taken for a card.
    enter("txtPalletNumber", "99999999");
    alert();
    scan(part);
    alert("Yes");
    EXPECT_EQ(vm->getPalletNumber(), part);

    scan(packOf(carded));
    scan(carded);
    EXPECT_EQ(vm->getImageResult(), "valid.png");
    // An unknown pack wipes the verdict of the one before, since valid.png would otherwise seem to
    // speak for it.
    enter("txtPackNumber", "99999999000001");
    alert();
    EXPECT_EQ(vm->getPackPalletNumber() + vm->getDestPalletPacksCount() + vm->getImageResult(), "");
    // The card's number was kept, so the right pack alone brings the verdict back.
    scan(packOf(carded));
    EXPECT_EQ(card(), (QStringList{carded, "Y", "TZ", "valid.png"}));
}

TEST_F(Validation, AHandheldShowsThePanelOfTheLastScan)
{
    // An upright handheld has no room for both panels, so the last scan decides which one is in
    // sight.
    shell.resize({480, 800});
    scan(full);
    scan(full); // again, and there is no card yet
    tap("imgPrinter");
    scan(packOf(full));
    // The pallet was scanned twice before it had a card, and that must not count as the check. The
    // verdict waits for a scan after the pack.
    EXPECT_EQ(vm->getImageResult(), "");
    scan(full);
    EXPECT_EQ(vm->getImageResult(), "valid.png");
    tap("btnTransferToCoolstore");
    // With the transfer done, the page returns to the panel where the next pallet starts.
    EXPECT_TRUE(shows("txtPalletNumber"));
    EXPECT_EQ(device.packhouse.data()->pallet(full)->status, "Instore");
}

TEST_F(ValidationDevice, ThePageFollowsItsSettingsAndRemembersItsChoices)
{
    Settings::setAutoPopulateISODate(true);
    Settings::setDisableTransferAndKeep(true);
    // No such group exists, so the page opens with none chosen, and printing below asks for one.
    Settings::setStickyTarselPrinterGroup("Printers that are gone");
    open(PermissionTypeEnum::PalletValidation);
    EXPECT_EQ(vm->getReference(), Utils::DateToISO(DateTime::now(), Utils::ShortYear));
    EXPECT_FALSE(item("btnTransferAndKeep")->isEnabled());
    // Without a site neither panel looks anything up, and each has its own message for it.
    scan(full);
    EXPECT_EQ(alert(), invalid("Please select the Site!"));
    enter("txtDestPalletNumber", full);
    EXPECT_EQ(alert(), invalid("Site is required, please select a site"));

    choose("ddlProductionFacility", "HILL - Hillside Packhouse");
    scan(carded);
    tap("imgPrinter");
    EXPECT_EQ(alert(), (Told{"Pallet Validation", "Please select the Printer Group first!"}));
    choose("cmbPrinterGroup", "Harbour Coolstore packhouse printers");
    choose("btnMenu", "Pallet Enquiry");
    EXPECT_TRUE(shows("txtSearch"));
    back();
    choose("btnMenu", "Hi Tag");
    EXPECT_EQ(Navigator::instance().current()->name(), "HiTagView");
    back();
    back();

    // The page is opened anew from another caller and has no menu then. Site and printer group are
    // not chosen again: the scan and the print work with those from before.
    open("PalletValidationSummary", {{"callerPage", "PrintOnline"}});
    EXPECT_FALSE(shows("btnMenu"));
    scan(carded);
    tap("imgPrinter");
    // The refused print above left nothing, so index 1 is the second document of this pallet.
    EXPECT_EQ(device.packhouse.data()->prints.value(1).printer, "1");
}

TEST_F(ValidationDevice, TheCoolstoreNeedsOnlyTheSiteThatItShows)
{
    open(PermissionTypeEnum::PalletValidation);
    tap("rdoCoolstore");
    // The site is taken away through the view model, to see that this mode insists on the one it
    // shows and not on the production site.
    vm->setSelectedSite({});
    scan("26000021");
    EXPECT_EQ(alert(), invalid("Site is required, please select a site"));
    choose("ddlSite", "HILL - Hillside Packhouse");
    scan("26000021");
    // No pack has been scanned, so there is no verdict yet.
    EXPECT_EQ(card(), (QStringList{"26000021", "Y", "Coolstore", ""}));
    back();
    open(PermissionTypeEnum::PalletValidation);
    EXPECT_EQ(vm->getSelectedSite()->Code, "HILL");
}

TEST_F(ValidationDevice, AReferenceIsOfThePalletsDayUnlessAnotherWasChosen)
{
    Settings::setAutoPopulateISODate(true);
    Settings::setStickyProductionFacility("HILL");
    // In POSIX zones a plus lies west of Greenwich, so this one is twelve hours behind and
    // "EAST-12" twelve ahead. The same moment is therefore exactly one date later in the second
    // zone, at whatever hour the test runs.
    const InZone yesterday("WEST+12");
    open(PermissionTypeEnum::PalletValidation);
    const InZone today("EAST-12");
    scan(full);
    EXPECT_EQ(vm->getReference(), Utils::DateToISO(DateTime::now(), Utils::ShortYear));
    // Going to the coolstore and back clears the reference, and the next scan has to fill it with
    // the day's date.
    tap("rdoCoolstore");
    tap("rdoPackhouse");
    scan(full);
    EXPECT_EQ(vm->getReference(), Utils::DateToISO(DateTime::now(), Utils::ShortYear));
    // A reference typed by the operator is a choice, and the next pallet must not overwrite it
    // with the date.
    type("txtReference", "4711");
    scan(part);
    alert("Yes");
    EXPECT_EQ(vm->getReference(), "4711");
}

TEST_F(ValidationDevice, WithoutPrinterGroupsThePageSaysSoAndOpens)
{
    device.packhouse.order("/api/v4/PrintCustomerLabels/getPrinterGroups", Fault::answer(500));
    // The groups kept on the device go as well, so they can come neither from the server nor from
    // an earlier visit.
    Rows<PrinterGroups>().remove();
    open(PermissionTypeEnum::PalletValidation);
    EXPECT_EQ(alert().title, "No Tarsel Printer Groups");
    EXPECT_TRUE(shows("txtPalletNumber"));
}

namespace
{
// The whole path of a full pallet, run once without any second try, so that check() sees what a
// single disturbed attempt leaves behind.
struct FaultyValidation : Validation {
    void job()
    {
        scan(full);
        tap("imgPrinter");
        scan(packOf(full));
        scan(full);
        tap("btnTransferToCoolstore");
    }
    void check(const Mishap &mishap)
    {
        const bool wasTold = !told.isEmpty() || !readErrorPage(*this).isNull();
        const QString status = device.packhouse.data()->pallet(full)->status;
        // A carding or transfer that was stored although its answer got lost can be found out by a
        // lookup. For other requests the failure has to be told.
        const bool isFoundOut = mishap.wasStored && QStringList{changePath, transferPath}.contains(mishap.path);
        // Exactly one of the two holds: the operator is told, or the page found out by itself and
        // went on. In the second case the job must be complete, with the pallet "Instore" and both
        // documents printed.
        EXPECT_NE(wasTold, isFoundOut);
        EXPECT_TRUE(!isFoundOut || (status == "Instore" && prints().size() == 2));
        // A document for a pallet that is still "Packing" would claim a card that the server
        // doesn't have.
        EXPECT_TRUE(prints().isEmpty() || status != "Packing");
        EXPECT_TRUE(notice() != "Transfer to the coolstore successfully" || status == "Instore");
        // Even when its answer is lost, the carding is not sent a second time.
        EXPECT_LE(queries(changePath).size(), 1);
    }
};
}

TEST(ValidationFaults, AFailureIsToldAndNothingIsPrintedOrReportedThatTheServerLacks)
{
    withEachFault<FaultyValidation>();
}
