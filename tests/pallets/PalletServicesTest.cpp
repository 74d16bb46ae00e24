/*
 * Runs the pallet color lookups, the pallet enquiry, label printing and the printer table against
 * a fresh database or a practice device whose packhouse can be told to fail. Several of these
 * calls stop at an alert until it is answered. The tests therefore either queue the answer with a
 * timer before they wait for the call, or start the call, answer it and wait afterwards.
 */
#include "core/Constants.h"
#include "masterdata/BOPrinter.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "pallets/printing/PalletPrintingViewModel.h"
#include "pallets/services/BOMasterdataPalletEnquiry.h"
#include "pallets/services/IQZEnquriyService.h"
#include "support/Eventually.h"
#include "support/PracticeDevice.h"
#include "support/Told.h"

#include <gtest/gtest.h>

namespace
{
// Each variety belongs to produce 1, "KI", because the lookups under test filter by the ID in one
// case and by the name in the other.
void addVariety(const char *code, int color)
{
    MasterdataVariety variety;
    variety.VarietyCode = QString::fromLatin1(code);
    variety.VarietyColor = color;
    variety.ProduceID = 1;
    variety.Produce = "KI";
    Database::insert(variety);
}

void addSize(const char *code, int materialGroup, int background)
{
    MasterdataFruitSize size;
    size.FruitSizeCode = QString::fromLatin1(code);
    size.MaterialGroupID = materialGroup;
    size.FruitSizeBackColor = background;
    Database::insert(size);
}
}

TEST(PalletColors, AreThoseOfTheMasterdata)
{
    const FreshDatabase database;
    const QColor none(255, 255, 255, 0);
    using Colors = BOMasterdataPalletEnquiry;
    EXPECT_EQ(Colors::GetVarietyColorAsDictionary("KI").size(), 0);

    // The top byte of the stored number plays no part in the color: 0xb5, 0x8c and 0x00 give 181,
    // 140 and 0, and 0x12 is dropped.
    addVariety("HW", 0x12b58c00);
    addVariety("RS", 0x102030);
    EXPECT_EQ(Colors::GetVarietyColor("HW", 1), QColor(181, 140, 0));
    // The code exists, but under produce 1, so the answer is the transparent white that stands for
    // no color.
    EXPECT_EQ(Colors::GetVarietyColor("HW", 2), none);
    const auto varieties = Colors::GetVarietyColorAsDictionary("KI");
    // Two varieties make four entries. The HWCK entry has the variety's own color, while HWOB has
    // one that is not in the rows inserted here.
    EXPECT_EQ(varieties.size(), 4);
    EXPECT_EQ(varieties["HWCK"], QColor(181, 140, 0));
    EXPECT_EQ(varieties["HWOB"], QColor(118, 146, 60));
    // A second row with the code HW empties the whole dictionary instead of replacing or skipping
    // one entry.
    addVariety("HW", 0);
    EXPECT_EQ(Colors::GetVarietyColorAsDictionary("KI").size(), 0);

    addSize("36", 12, 0xff0000);
    // Same code and group as the row before: the first one inserted wins, so 36.12 stays red.
    addSize("36", 12, 0x00ff00);
    addSize("30", 12, 0x0000ff);
    addSize("36", 5, 0x0000ff);
    MasterdataCoolstoreIntegration group;
    group.MaterialGroupID = 12;
    // Keys are the size code and the material group joined by a dot. The row of group 5 is left
    // out, which leaves 36.12 and 30.12.
    const auto sizes = Colors::GetFruitSizeBackColorAsDictionary(group, {});
    EXPECT_EQ(sizes.size(), 2);
    EXPECT_EQ(sizes["36.12"], QColor(Qt::red));
    // Group 0 stands for all groups. The codes come back sorted and without duplicates, although
    // 36 was inserted first and three times.
    EXPECT_EQ(Colors::GetFruitSizesForCombo(0), (QStringList{"30", "36"}));
    EXPECT_EQ(Colors::GetFruitSizesForCombo(5), QStringList{"36"});
    // For an unknown size the two variants differ: the direct call falls back to white, the
    // asynchronous one to black.
    EXPECT_EQ(Colors::GetFruitSizeTextColor("99", 12), QColor(Qt::white));
    EXPECT_EQ(finished(Colors::GetFruitSizeTextColorAsync("99", 12)), QColor(Qt::black));
}

TEST(EnquiryService, TellsWhyThereIsNoSuchPallet)
{
    PracticeDevice device;
    device.signIn("ben");
    const auto service = Services::get<IQZEnquriyService>();
    const auto answer = finished(service->EnquiryByPallet("10000002", 0));
    EXPECT_EQ(answer.PalletData->PalletGrowerLines.size(), 2);

    // Queued first because the enquiry cannot finish while its alert is open, and the next line
    // does not return before the enquiry has finished.
    QTimer::singleShot(0, [] { EXPECT_EQ(answerNext(), (Told{"EnquiryByPallet Error", "Pallet does not exist"})); });
    EXPECT_FALSE(finished(service->EnquiryByPallet("1", 0)).PalletData);

    // A server error reaches the caller as a failure with the status in its text, not as an empty
    // answer, and must still clear the busy text.
    device.packhouse.order("/api/v4/Enquiry/PalletData", Fault::answer(500));
    EXPECT_TRUE(failure(service->EnquiryByPallet("1", 0)).contains("500"));
    EXPECT_EQ(Dialogs::instance().busyText(), QString());
}

TEST(PalletPrinting, PrintsEachChosenDocumentAndSaysWhichFailed)
{
    PracticeDevice device;
    device.signIn("ben");
    const QString pallet = "10000001";
    const auto print = [&] {
        PalletPrintingViewModel::Choices choices;
        choices.growerSummary = choices.baseLabel = choices.cornerBoard = true;
        finished(PalletPrintingViewModel::PrintPalletLabels(pallet, choices, false));
    };
    // No printer group has been inserted yet, so this first run ends in an alert.
    QTimer::singleShot(0, [] { EXPECT_EQ(answerNext(), (Told{"Error", "Default printer group not found!"})); });
    print();

    // Both groups are called "Dock", so the description alone cannot decide; the sticky site HARB
    // has to lead to 114.
    for (const auto &[site, id] : {std::pair("HILL", 214), {"HARB", 114}}) {
        MasterdataPrinterGroup group;
        group.PrinterGroupId = id;
        group.CoolstoreCode = site;
        group.Description = "Dock";
        Database::insert(group);
    }
    Settings::setStickyInternalSite("HARB");
    Settings::setStickyPrinterGroup("Dock");
    // Only the base label is refused. The corner board must still be printed after that, and its
    // notice is awaited below.
    device.packhouse.order(
        "/api/v4/Print/PrintBaseLabel", Fault::answer(practice::Json::object({{"errorMessage", "No paper"}})));
    print();
    EXPECT_EQ(answerNext(), (Told{"Base Label print error", "No paper"}));
    EXPECT_TRUE(eventually([] {
        const Notice *notice = Dialogs::instance().notice();
        return notice && notice->message == "Corner Board label successfully printed.";
    }));
    EXPECT_EQ(
        device.packhouse.requests("/api/v4/Print/PrintGrowerSummary").first().json()["printerGroupId"].toInt(), 114);
}

TEST(PalletPrinting, TheCardIsAcknowledgedBeforeTheLabelsAndEachLabelMissesItsGroup)
{
    PracticeDevice device;
    device.signIn("ben");
    // The card finds its printer by this role. No printer group exists in this test, which is what
    // the labels stumble over.
    PrinterInfo printer{.UNCPath = "cards", .PrinterValue = Constants::GeneralPrinter::PalletCardPrinter};
    BOPrinter::Add(printer);
    const auto printing = std::make_shared<PalletPrintingViewModel>("10000001", true, 0);
    printing->setIsPrintPalletCard(true);
    printing->setIsPrintBaseLabel(true);
    // The command hands back nothing to wait for, so the test polls for the alert and later for
    // the end of the busy state.
    printing->ProcessPrintComand();
    ASSERT_TRUE(eventually([] { return Dialogs::instance().current(); }));
    // The busy text is still set while the alert is open.
    EXPECT_EQ(Dialogs::instance().busyText(), "Printing Pallet Card.\nPlease wait ...");
    EXPECT_EQ(answerNext(), (Told{"Printing", "Pallet Card successfully printed."}));
    const QString noGroup = "Please define Printer Group at top of Main Screen";
    EXPECT_EQ(answerNext(), (Told{"Invalid Printer Group", noGroup}));
    ASSERT_TRUE(eventually([&] { return printing->getIsNotBusy(); }));

    // The task is kept so that its alert can be answered before its result is awaited.
    auto ean = printing->PrintEANLabelAsync({"10000001000001"}, "10000001");
    EXPECT_EQ(answerNext(), (Told{"Pallet Enquiry", noGroup}));
    EXPECT_FALSE(finished(std::move(ean)));
    // The pallet card is the one print that got through; neither label reached the printer.
    EXPECT_EQ(device.packhouse.data()->prints.size(), 1);
}

TEST(PalletPrinting, APrinterIsSavedByItsIdAndFoundByItsRole)
{
    FreshDatabase database;
    finished(BOPrinter::SaveAsync({.UNCPath = "first", .PrinterValue = 2}));
    finished(BOPrinter::SaveAsync({.UNCPath = "second", .PrinterValue = 2}));
    // Read back from the table so that it carries the ID of its row. Saving it then updates that
    // row, and the count stays at 2.
    PrinterInfo first = BOPrinter::GetPrinterInfo(2).value();
    first.UNCPath += " again";
    finished(BOPrinter::SaveAsync(first));
    EXPECT_EQ(finished(BOPrinter::GetPrinterListCountAsync()), 2);
    EXPECT_EQ(BOPrinter::GetPrinterInfo(2)->UNCPath, "first again");
    EXPECT_EQ(finished(BOPrinter::RemoveAsync(first)), 1);
    // With the first row gone, the same role leads to the remaining printer.
    EXPECT_EQ(BOPrinter::GetPrinterInfo(2)->UNCPath, "second");
    finished(BOPrinter::RemoveAllPrinter());
    EXPECT_FALSE(BOPrinter::GetPrinterInfo(2));
}
