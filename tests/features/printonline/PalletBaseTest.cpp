#include "core/pages/Navigator.h"
#include "features/printonline/PrintOnlineViewModel.h"
#include "server/clients/EnquiryClient.h"
#include "support/EachFault.h"
#include "support/OnItsSide.h"

namespace
{
constexpr auto createPath = "/api/v4/PrintOnline/CreateUnpalletisedPallet";
constexpr auto attachPath = "/api/v4/PrintOnline/AttachUnpalletisedPacksToPallet";
constexpr auto palletPath = "/api/v4/Enquiry/GetEmptyPalletBaseData";

/// 1 to 24 are of the material of drop 1, 101 to 104 of that of drop 2.
QString loosePack(int number)
{
    return QString::number(19000000000000 + number);
}

Told packError(const QString &message)
{
    return {"Palletise Pack Error", message};
}

struct PalletBase : ScreenTest<PrintOnlineViewModel> {
    PalletBase()
    {
        Settings::setStickyGraderID(1);
        Settings::setStickyGraderDropID(3);
        open(PermissionTypeEnum::CreatePalletBase);
    }

    QString pallet() const
    {
        return QStringList{vm->getCurrentPalletMaterial(), vm->getPackCount(), vm->getPalletData()}.join('|');
    }
    QByteArray lastAttach() const { return device.packhouse.requests(attachPath).last().query; }
    void answerWith(const char *path, const QByteArray &data)
    {
        device.packhouse.order(path, Fault::answer(200, R"({"result":true,"data":)" + data + '}'));
    }
};
}

TEST_F(PalletBase, ANewPalletIsScannedFullAtSpeedAndGetsItsBaseLabel)
{
    scan(loosePack(1));
    EXPECT_EQ(alert(), packError("Please create or enter/scan a Pallet to attach Pack to."));
    choose("cmbPrinterGroup", "Hillside Packhouse packhouse printers");
    choose("cmbDrop", "Drop 1");
    EXPECT_TRUE(shows("HW") && shows("33") && shows("CON"));
    EXPECT_FALSE(item("btnCreateBaseLabel")->isEnabled());
    tapTwice("btnCreatePallet");
    const QString number = vm->getPalletData();
    EXPECT_EQ(device.packhouse.requests(createPath).size(), 1);

    QStringList packs;
    for (int i = 1; i <= 20; ++i)
        packs << loosePack(i);
    enter("txtScan", packs.first());
    device.packhouse.order(attachPath, Fault::slow(std::chrono::milliseconds(5)));
    hurry([&] {
        for (int i = 1; i < packs.size(); ++i)
            scan(i % 2 ? packs[i] : "00000000000000000A" + packs[i]);
    });
    settle();
    EXPECT_TRUE(shows("20 of 20"));
    EXPECT_EQ(lastAttach(), "palletNumber=" + number.toLatin1() + "&graderId=1&graderDropId=1&appUserId=1&packData=");
    EXPECT_TRUE(isInSightOnItsSide(*this, "btnCreatePallet"));
    picture("CreatePalletBase");
    scan(loosePack(21));
    EXPECT_EQ(alert(),
        packError(
            "Pallet is full, please create new or scan an existing part pallet that matches this Drop's Material."));

    QStringList found;
    for (const wire::Pack &pack : finished(EnquiryClient().GetPalletPacksAsync(number)).Packs)
        found << pack.PackNumber;
    EXPECT_EQ(found, packs);
    EXPECT_EQ(finished(EnquiryClient().EnquiryAsync(number)).Packs, 20);

    tapTwice("btnCreateBaseLabel");
    EXPECT_EQ(notice(), "Base Label successfully printed.");
    const QList<practice::Print> prints = device.packhouse.data()->prints;
    ASSERT_EQ(prints.size(), 1);
    EXPECT_EQ(QStringList({prints[0].document, prints[0].subject, prints[0].printer}),
        QStringList({"base label", number, "2"}));
    EXPECT_EQ(Settings::StickyTarselPrinterGroup(), "Hillside Packhouse packhouse printers");
    EXPECT_EQ(Settings::StickyGraderDropID(), 3);
}

TEST_F(PalletBase, RefusedPacksChangeNothingAndScansUnderTheirAlertsAreKept)
{
    choose("cmbDrop", "Drop 1");
    scan("00000000000A19000001");
    EXPECT_TRUE(isUnused("R-Z16")); // no pallet's
    const std::pair<QString, Told> refusals[] = {
        {"99999999999999", packError("Pack does not exist")},
        {"19000001000001", packError("Pack is already on pallet 19000001")},
        {loosePack(101), packError("Pack is of material 710002, the pallet of 710001")},
    };
    for (const auto &[text, refusal] : refusals) {
        scan(text);
        EXPECT_EQ(alert(), refusal);
    }
    EXPECT_TRUE(isUnused("1900000000001"));
    enter("txtScan", "123456789");
    EXPECT_EQ(pallet(), "710001|18 of 20|19000001 ENTRCA1");
    tap("btnCreateBaseLabel");
    EXPECT_EQ(alert("No").message, "Go on with pallet 19000001?\n\n123456789 was not used.");
    scan(loosePack(1));
    EXPECT_EQ(alert().message, "Go on with pallet 19000001?\n\n123456789 was not used.");
    EXPECT_TRUE(shows("19 of 20"));

    tap("btnCreatePallet");
    EXPECT_EQ(alert("NO"), (Told{"Download", "Pallet is not full and requires 1 Packs to fill, continue?"}));
    scan(loosePack(2));
    EXPECT_TRUE(shows("20 of 20"));
}

TEST_F(PalletBase, APackGoesOntoThePalletThatWasTypedBeforeItWithoutReturn)
{
    choose("cmbDrop", "Drop 1");
    tap("btnCreatePallet");
    scan(loosePack(1));
    type("txtScan", "19000001");
    scan(loosePack(2));
    EXPECT_EQ(alert("YES").title, "Change Pallet");
    EXPECT_EQ(pallet(), "710001|19 of 20|19000001 ENTRCA1");
    tap("btnCreatePallet");
    EXPECT_EQ(alert("YES").title, "Download") << "the typed pallet has been dealt with";
    scan(loosePack(3));
    EXPECT_TRUE(shows("1 of 20"));
}

TEST_F(PalletBase, APalletOfAnotherMaterialIsToppedUpInTheNameOfNoDrop)
{
    const Told mismatch{"Material Mismatch",
        "Pallets Material 710002 does not match Drops Material 710001. Do you wish to ignore the Drops Material and "
        "just top up the Pallet?"};
    choose("cmbDrop", "Drop 1");
    scan("19000002");
    EXPECT_EQ(alert("NO"), mismatch);
    EXPECT_EQ(pallet(), "||");
    scan("19000002");
    EXPECT_EQ(alert("YES"), mismatch);
    tap("btnCreatePallet");
    EXPECT_EQ(alert().message, "Grader Drop is required to create a pallet, please select one and try again.");

    scan("99999999");
    EXPECT_EQ(alert("YES"),
        (Told{"Change Pallet", "Current Pallet 19000002 is not full and requires 15 Packs to fill, continue?"}));
    EXPECT_EQ(alert(), (Told{"Get Pallet Data Error", "Pallet does not exist"}));
    scan(loosePack(101));
    EXPECT_TRUE(lastAttach().startsWith("palletNumber=19000002&graderId=-1&graderDropId=-1&"));

    scan("19000002"); // the same one: nothing to agree to
    scan(loosePack(102));
    EXPECT_TRUE(shows("7 of 20")) << "read again without a drop it is still a top-up";
    tap("btnCreateBaseLabel");
    EXPECT_EQ(alert(), (Told{"Base Label print error", "Printer group does not exist"}));

    choose("cmbDrop", "Drop 2");
    scan(loosePack(103));
    EXPECT_TRUE(lastAttach().startsWith("palletNumber=19000002&graderId=1&graderDropId=2&"));
    EXPECT_TRUE(item("btnCreateBaseLabel")->isEnabled());
}

TEST_F(PalletBase, ADropOfAnotherMaterialClearsThePalletOnlyWhenAgreed)
{
    const Told mismatch{"Material Mismatch",
        "Pallets Material 710001 does not match Drops Material 710002. If you proceed the curent Pallet will be "
        "cleared, continue?"};
    scan("19000001");
    choose("cmbDrop", "Drop 2");
    EXPECT_EQ(alert("NO"), mismatch);
    EXPECT_TRUE(shows("18 of 20"));
    EXPECT_FALSE(item("btnCreatePallet")->isEnabled());
    scan(loosePack(101));
    EXPECT_EQ(alert(),
        packError("Pallet 19000001 is of material 710001, and the drop packs 710002. Please choose a drop of material "
                  "710001, or scan the pallet again."));
    EXPECT_TRUE(device.packhouse.requests(attachPath).isEmpty());

    choose("cmbDrop", "Drop 4");
    EXPECT_EQ(alert(), (Told{"", "There is no pack job on this drop"}));
    scan(loosePack(1));
    EXPECT_EQ(alert().message, "Grader Drop is required to attach packs, please select one and try again.");

    choose("cmbDrop", "Drop 2");
    EXPECT_EQ(alert("YES"), mismatch);
    EXPECT_FALSE(shows("18 of 20") || item("btnCreateBaseLabel")->isEnabled());
    choose("cmbDrop", "Drop 1");
    choose("cmbDrop", "Drop 2"); // there is no pallet to ask about
    tap("btnCreatePallet");
    scan(loosePack(101));
    EXPECT_TRUE(shows("1 of 20"));
}

TEST_F(PalletBase, PacksOfAPalletThatDidNotComeStayOffTheOneBefore)
{
    choose("cmbDrop", "Drop 1");
    scan("19000001"); // two packs short of full
    const QString shown = pallet();
    const auto reported = [](DeviceState::NetworkAccess access) { DeviceState::instance().setReported(access); };
    const struct {
        const char *why;
        std::function<void()> turn;
        QList<std::pair<const char *, const char *>> answers;
    } cases[] = {
        {"offline", [&] { reported(DeviceState::None), scan("19000002"), reported(DeviceState::Internet); },
            {{"Get Pallet Data Error", "OK"}}},
        {"refused", [&] { scan("99999999"); }, {{"Change Pallet", "YES"}, {"Get Pallet Data Error", "OK"}}},
        {"no answer", [&] { device.packhouse.order(palletPath, Fault::answer(500)), scan("19000002"); },
            {{"Change Pallet", "YES"}, {"Get Pallet Data Error", "OK"}}},
        {"taken back", [&] { scan("19000002"); }, {{"Change Pallet", "NO"}}},
        {"not created", [&] { device.packhouse.order(createPath, Fault::answer(500)), tap("btnCreatePallet"); },
            {{"Download", "YES"}, {"Create Pallet Error", "OK"}}},
    };
    for (const auto &[why, turn, answers] : cases) {
        SCOPED_TRACE(why);
        turn();
        scanAll({loosePack(1), loosePack(2)}); // before the operator has looked
        for (const auto &[title, button] : answers)
            EXPECT_EQ(alert(button).title, title);
        EXPECT_EQ(alert(),
            packError("Packs 19000000000001, 19000000000002 were scanned for another pallet than 19000001, and are not "
                      "attached. Please scan them again."));
        EXPECT_EQ(pallet(), shown);
    }
    scan(loosePack(1));
    EXPECT_TRUE(shows("19 of 20")) << "told, the operator can go on with the pallet that is shown";
}

TEST_F(PalletBase, MalformedAnswersReplaceThePalletWhollyOrNotAtAll)
{
    device.packhouse.order("/api/v4/PrintOnline", Fault::answer(200, R"({"material":"710001","materialData":"Z HW"})"));
    choose("cmbDrop", "Drop 1");
    EXPECT_TRUE(shows("HW"));
    scan("10000001");
    const QString full = pallet();
    for (const char *data : {"null", R"("")", R"("710002|1 of 2")", "[1]"}) {
        answerWith(palletPath, data);
        scan("19000002");
        EXPECT_EQ(alert().title, "Get Pallet Data Error") << data;
        answerWith(createPath, data);
        tap("btnCreatePallet");
        EXPECT_EQ(alert().title, "Create Pallet Error") << data;
        EXPECT_EQ(pallet(), full) << data;
    }

    answerWith(palletPath, R"("710001|some|19000001")");
    scan("19000001");
    scan(loosePack(1));
    answerWith(attachPath, "null");
    scan(loosePack(2));
    answerWith(createPath, R"({"PalletNumber":"190","PackCount":"0 of"})");
    tap("btnCreatePallet");
    EXPECT_EQ(pallet(), "710001|0 of|190");
    scan(loosePack(3));
    EXPECT_EQ(alert(), packError("Please create or enter/scan a Pallet to attach Pack to."));
    tap("btnCreateBaseLabel");
    EXPECT_EQ(alert().title, "No Pallet Number");
}

TEST_F(PalletBase, DoesNotOpenWithoutAPrinterGroup)
{
    back();
    device.packhouse.order("/api/v4/PrintCustomerLabels/getPrinterGroups",
        Fault::answer(200, R"({"tarselPrinterGroups":[],"vireloPrinterGroups":[],"hash":"none"})"));
    const Thrown refusal = finished(errorOf(Navigator::instance().open("CreateUnpalletisedPallets")));
    ASSERT_TRUE(refusal);
    EXPECT_EQ(errorMessage(refusal), "No Tarsel Printer Groups, please set up at least one in Tarsel.");
    EXPECT_FALSE(shows("cmbDrop"));
}

namespace
{
struct FaultyPalletBase : PalletBase {
    void job()
    {
        choose("cmbDrop", "Drop 1");
        tap("btnCreatePallet");
        scan(loosePack(1));
    }
    void check(const Mishap &mishap)
    {
        EXPECT_FALSE(told.isEmpty());
        if (mishap.path != attachPath) {
            EXPECT_EQ(pallet(), "||");
            job();
        } else {
            EXPECT_EQ(vm->getPackCount(), "0 of 20");
            scan(loosePack(1));
            EXPECT_EQ(alerts().size(), mishap.wasStored ? 1 : 0);
        }
        scan(loosePack(2));
        EXPECT_EQ(vm->getPackCount(), "2 of 20");
        EXPECT_EQ(device.packhouse.data()->pallet(vm->getPalletData())->packs.size(), 2);
    }
};
}

TEST(PalletBaseFaults, AFailureIsToldAndEveryPackEndsOnThePalletOnce)
{
    withEachFault<FaultyPalletBase>();
}
