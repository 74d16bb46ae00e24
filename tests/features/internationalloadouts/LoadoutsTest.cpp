#include "device/DeviceInfo.h"
#include "features/internationalloadouts/LoadoutsViewModel.h"
#include "support/EachFault.h"

#include <QJsonObject>

namespace
{
const Told Saved{"Loadout", "Loadout has been successfully saved"};
const Told Committed{"Loadout", "Loadout has been successfully committed"};

struct Wizard : ScreenTest<LoadoutsViewModel> {
    Wizard()
        : ScreenTest("olga")
    {
    }
    ~Wizard() override { DeviceInfo::setCurrent(realDevice); }

    void openOn(DeviceInfo::Idiom idiom)
    {
        DeviceInfo other = realDevice;
        other.idiom = idiom;
        DeviceInfo::setCurrent(other);
        open(PermissionTypeEnum::InternationalLoadouts);
    }
    void begin(const QString &order)
    {
        enter("txtOrderNumber", order);
        tap("btnCreateEnvelope");
    }
    void goToLastStep()
    {
        for (int step = 0; step < 2 && !shows("btnPreload"); ++step)
            tap("btnNext");
    }
    Told finish(const QString &button)
    {
        goToLastStep();
        tapTwice(button);
        return alert();
    }

    static QString path(const QString &operation) { return "/api/v4/International/" + operation; }
    QList<practice::Request> sent(const QString &operation) { return device.packhouse.requests(path(operation)); }
    QStringList onEnvelope(const QString &number) { return device.packhouse.data()->load(number)->pallets; }
    QStringList listed()
    {
        QStringList numbers;
        for (const loadouts::Pallet &pallet : vm->getPallets())
            numbers << pallet.PalletNumber;
        return numbers;
    }
    QList<int> toLoad()
    {
        QList<int> counts;
        for (const loadouts::OrderLine &line : vm->getOrderLines())
            counts << line.ToLoad;
        return counts;
    }

    const DeviceInfo realDevice = DeviceInfo::current();
};

struct Loadouts : Wizard {
    Loadouts() { openOn(DeviceInfo::Tablet); }
};

struct LoadoutsOnEachDevice : Wizard, testing::WithParamInterface<DeviceInfo::Idiom> {
};
}

INSTANTIATE_TEST_SUITE_P(, LoadoutsOnEachDevice, testing::Values(DeviceInfo::Phone, DeviceInfo::Tablet));

TEST_P(LoadoutsOnEachDevice, TwoOrdersAreLoadedAndTheFirstIsSavedAndTakenUpAgain)
{
    const bool isPhone = GetParam() == DeviceInfo::Phone;
    const QString form = isPhone ? "LoadoutsPortrait" : "LoadoutsLandscape";
    openOn(GetParam());
    begin("330011");
    scan("33000021");
    scan("00094210000033000023");
    EXPECT_EQ(rows("gridOrderLines"),
        (QStringList{"10 | 710001 | HW 33 TR | 2 | 1", "20 | 710002 | HW 30 TR | 1 | 0", " |  | TOTAL | 3 | 1"}));
    picture(form + "Order");
    EXPECT_NE(shows("gridPallets"), isPhone);
    if (isPhone) {
        tap("NEXT");
        picture(form + "Pallets");
    }
    EXPECT_EQ(
        rows("gridPallets"), (QStringList{"33000021 | 710001 | 33 | ENTRCA1", "33000023 | 710002 | 30 | ENTRCA1"}));
    EXPECT_TRUE(shows("2/3"));
    tap("NEXT");
    EXPECT_TRUE(shows("Commit"));
    picture(form + "Container");
    tap("PREV");
    EXPECT_FALSE(shows("Commit") || shows("btnPreload"));
    goToLastStep();
    type("txtTruckNumber", "42117");
    type("txtTareWeight", "2200");
    EXPECT_EQ(finish("btnPreload"), Saved);
    EXPECT_EQ((*vm->steps())[1].getStatus(), ProgressStepsDetails::NotStarted);
    scan("33000022");
    EXPECT_EQ(alert(), (Told{"Preload Pallet", "No Envelope has been created."}));

    enter("txtOrderNumber", "330013");
    enter("txtOrderNumber", "330011");
    EXPECT_TRUE(shows("330101"));
    EXPECT_EQ(vm->unsavedWork(), "");
    scan("33000022");
    EXPECT_EQ(vm->getXofY(), "1/3");
    EXPECT_EQ(finish("btnNext"), Committed);
    const QJsonValue saved = sent("PreloadLoad").last().json();
    const QJsonValue committed = sent("CommitLoad").last().json();
    for (const QString &entered : {"truckCompanyId", "truckNumber", "tareWeight"})
        EXPECT_EQ(committed[entered], saved[entered]) << entered.toStdString();

    enter("txtOrderNumber", "330013");
    scan("33000025");
    EXPECT_EQ(alert().message, "No Envelope has been created.");
    tapTwice("btnCreateEnvelope");
    scan("33000025");
    EXPECT_EQ(vm->getXofY(), "1/0");
    EXPECT_EQ(toLoad(), QList{1});
    EXPECT_EQ(finish("btnNext"), Committed);

    EXPECT_EQ(onEnvelope("330101"), (QStringList{"33000021", "33000023", "33000022"}));
    EXPECT_EQ(onEnvelope("330102"), QStringList{"33000025"});
    EXPECT_EQ((QList{sent("CreateEnvelope").size(), sent("PreloadLoad").size(), sent("CommitLoad").size()}),
        (QList<qsizetype>{2, 1, 2}));
}

TEST_F(Loadouts, ASecondTapOnTheLastNextCommitsNothing)
{
    begin("330011");
    scan("33000021");
    tapTwice("NEXT");
    tap("PREV");
    tapTwice("NEXT");
    EXPECT_EQ(sent("CommitLoad").size(), 0);
    tap("Commit");
    EXPECT_EQ(alert(), Committed);
}

TEST_F(Loadouts, AnEnvelopeAndItsPalletsBelongToTheOrderThatWasLookedUp)
{
    tap("btnCreateEnvelope");
    EXPECT_EQ(alert(), (Told{"Create Envelope", "Order Number is required"}));
    type("txtOrderNumber", "330011"); // without Return
    tap("btnCreateEnvelope");
    EXPECT_EQ(notice(), "Look at it first, then press again: Create");
    tap("btnCreateEnvelope");
    scan("33000021");
    enter("txtOrderNumber", "339999");
    EXPECT_EQ(alert(), (Told{"Get Loadout Data", "Order 339999 does not exist"}));
    begin("330011");
    EXPECT_EQ(alert("No").message,
        "Not saved: the list of pallets, which stay on the envelope.\n\nGo on with a new envelope without saving?");
    EXPECT_EQ(sent("CreateEnvelope").size(), 1);
    EXPECT_EQ(listed(), QStringList{"33000021"});
    EXPECT_EQ(toLoad(), (QList{1, 1, 2}));

    enter("txtOrderNumber", "330013");
    EXPECT_EQ(alert("Yes").message,
        "Not saved: the list of pallets, which stay on the envelope.\n\nGo on with order 330013 without saving?");
    EXPECT_EQ(listed(), QStringList());
    EXPECT_EQ(vm->getEnvelopeNumber(), "");
    tap("btnCreateEnvelope");
    scan("33000021");
    EXPECT_EQ(alert(), (Told{"Preload Pallet", "Tarsel Error: Pallet 33000021 is on load 330101"}));
    EXPECT_EQ(finish("btnPreload"), Saved);
    EXPECT_EQ(sent("PreloadLoad").last().json()["orderNumber"].toString(), "330013");
    enter("txtOrderNumber", "330011");
    EXPECT_EQ(vm->getEnvelopeId(), 0);
}

TEST_F(Loadouts, ContainerSealAndLoggerGoWithTheirOrder)
{
    begin("330011");
    scan("33000021");
    goToLastStep();
    type("txtContainerNumber", "QRVU1500005");
    type("txtTareWeight", "2200");
    device.packhouse.order(path("CommitLoad"), Fault::storedThenHangUp());
    EXPECT_TRUE(finish("btnNext").message.endsWith("may have been done all the same."));
    tap("PREV");
    enter("txtOrderNumber", "330012");
    EXPECT_EQ(
        alert("No").message, "Not saved: what you entered for the load.\n\nGo on with order 330012 without saving?");
    EXPECT_EQ(vm->getOrderNumber(), "330011");
    enter("txtOrderNumber", "330012");
    alert("Yes");
    tap("btnCreateEnvelope");
    scan("33000024");
    EXPECT_EQ(finish("btnNext"), (Told{"Validation Failed", "Container Number is a required field."}));
    EXPECT_EQ(vm->getTareWeight(), 0);
}

TEST_F(Loadouts, APalletTypedWithoutReturnIsOnTheLoadThatIsCommitted)
{
    begin("330011");
    type("txtPalletNumber", "33000022");
    EXPECT_EQ(finish("btnNext"), Committed);
    EXPECT_EQ(onEnvelope("330101"), QStringList{"33000022"});
}

TEST_F(Loadouts, APalletThatWasRefusedCountsWhenItIsTypedOnceMore)
{
    enter("txtOrderNumber", "330011");
    enter("txtPalletNumber", "33000022");
    EXPECT_EQ(alert().message, "No Envelope has been created.");
    tap("btnCreateEnvelope");
    type("txtPalletNumber", "33000022");
    scan("33000023");
    EXPECT_EQ(onEnvelope("330101"), QStringList({"33000022", "33000023"}));
}

TEST_F(Loadouts, NoPalletGoesOntoTheOrderBeforeTheOneTypedWithoutReturn)
{
    begin("330011");
    type("txtOrderNumber", "339999");
    scan("33000021");
    EXPECT_EQ(alert().title, "Get Loadout Data");
    scan("33000021");
    EXPECT_EQ(alert("No").message, "Go on with order 330011?\n\n339999 was not used.");
    type("txtOrderNumber", "330013");
    scan("33000021");
    EXPECT_EQ(alert().message, "No Envelope has been created.");
    EXPECT_EQ(vm->getOrderNumber(), "330013");
    EXPECT_TRUE(sent("PreloadPallet").isEmpty());
}

TEST_F(Loadouts, APalletScannedAgainIsTakenOffOnceTheServerAgrees)
{
    begin("330012");
    enter("txtPalletNumber", "33000024"); // the order has no line for it
    scan("33000021");
    scan("33000022");
    EXPECT_EQ(toLoad(), (QList{-1, -2}));
    EXPECT_EQ(sent("PreloadPallet")[0].query, "palletNumber=33000024&palletId=-1&appUserName=olga&remove=false");

    scan("33000024");
    EXPECT_EQ(
        alert("No"), (Told{"Validation Failed", "Pallet 33000024 has already been scanned, do you wish to remove?"}));
    device.packhouse.order(path("PreloadPallet"), Fault::answer(200, R"({"result":false,"errorMessage":"Locked"})"));
    scan("33000024");
    alert("Yes");
    EXPECT_EQ(alert().message, "Tarsel Error: Locked");
    EXPECT_EQ(vm->getXofY(), "3/1");
    scan("33000024");
    scan("33000022"); // under the question
    alert("Yes");
    alert("Yes");
    EXPECT_EQ(listed(), QStringList{"33000021"});
    EXPECT_EQ(onEnvelope("330101"), listed());
    EXPECT_EQ(toLoad(), (QList{0, 0}));
}

TEST_F(Loadouts, AMiscellaneousOrderNeedsContainerSealAndTare)
{
    begin("330012");
    scan("33000021");
    EXPECT_EQ(finish("btnNext"), (Told{"Validation Failed", "Container Number is a required field."}));
    type("txtContainerNumber", "abcu 12");
    EXPECT_EQ(finish("btnNext").message, "Permanent Seal is a required field.");
    type("txtPermanentSeal", "1234567");
    EXPECT_EQ(finish("btnNext").message, "Tare Weight is a required field.");
    type("txtTareWeight", "2200");
    choose("cmbTruckCompany", "KIRK");
    type("txtTruckNumber", "ab12");
    type("txtTempLoggerDoor", "d1");
    type("txtTempLoggerCoolstore", "c1");
    enter("txtTempLoggerOptional", "o1");
    scan("33000022");
    vm->setLoadoutDateTime(DateTime(2031, 3, 5, 14, 7));
    const int orderId = vm->getOrderId(), envelopeId = vm->getEnvelopeId();
    EXPECT_EQ(finish("btnNext"), Committed);

    EXPECT_EQ(QString(sent("CommitLoad").last().body),
        QString(R"({"result":false,"orderId":%1,"envelopeId":%2,"orderNumber":"330012","envelopeNumber":"330101",)"
                R"("loadoutDateTime":"2031-03-05T14:07:00","truckCompanyId":1,"truckNumber":"ab12","containerId":0,)"
                R"("containerNumber":"ABCU 12","permanentSealNumber":"123456","tareWeight":2200.0,)"
                R"("tempLoggerDoor":"D1","tempLoggerCoolstore":"C1","tempLoggerOptional":"O1","username":"olga"})")
            .arg(orderId)
            .arg(envelopeId));
    EXPECT_EQ(onEnvelope("330101").size(), 2);
    EXPECT_EQ(vm->getSelectedTruckCompany()->Code, "DEFAULT");
    EXPECT_EQ(vm->getContainerNumber() + vm->getPermanentSeal() + vm->getTempLoggerDoor() + vm->getShipment(), "");
    EXPECT_TRUE(shows("0/0"));
}

TEST_F(Loadouts, TwentyFastScansGiveTwentyRows)
{
    begin("330011");
    QStringList numbers;
    for (int i = 0; i < 20; ++i)
        numbers << device.packhouse.data()->addPallet({}, {{"10011", 2}}).number;
    device.packhouse.order(path("PreloadPallet"), Fault::slow(std::chrono::milliseconds(10)));
    hurry([&] {
        for (const QString &number : numbers)
            scan(number);
    });
    settle();
    EXPECT_EQ(listed(), numbers);
    EXPECT_TRUE(shows("20/3"));
}

TEST_F(Loadouts, DataThatCannotBeReadChangesNothing)
{
    device.packhouse.order(path("CreateEnvelope"), Fault::answer(200, R"({"result":true,"data":"5"})"));
    begin("330011");
    EXPECT_EQ(alert().title, "Create Envelope");
    EXPECT_EQ(vm->getEnvelopeId(), 0);
    tap("btnCreateEnvelope");
    for (const QByteArray data : {"null", R"("1,2,3,4")", R"("x,2,3,4,5")"}) {
        device.packhouse.order(path("PreloadPallet"), Fault::answer(200, R"({"result":true,"data":)" + data + '}'));
        scan("33000021");
        EXPECT_EQ(alert().title, "Preload Pallet");
    }
    EXPECT_TRUE(isUnused("3300002"));
    EXPECT_EQ(listed(), QStringList());
}

TEST_F(Loadouts, TheEnquiryIsInTheMenuAndTheLoadWaits)
{
    begin("330011");
    tap("btnMenu");
    tap("Pallet Enquiry");
    scan("33000022");
    back();
    scan("33000021");
    EXPECT_EQ(listed(), QStringList{"33000021"});
}

TEST_F(Wizard, WithoutTruckCompaniesALoadNamesNone)
{
    const QString companies = "/api/v4/Masterdata/MasterdataInternationalLoadouts";
    DeviceState::instance().setReported(DeviceState::None);
    openOn(DeviceInfo::Tablet);
    EXPECT_EQ(device.packhouse.requests(companies).size(), 0);
    back();
    DeviceState::instance().setReported(DeviceState::Internet);
    device.packhouse.order(companies, Fault::answer(200, R"({"errorMessage":"No carriers"})"));
    openOn(DeviceInfo::Tablet);
    EXPECT_TRUE(recorded().join(' ').contains("No carriers"));
    begin("330011");
    EXPECT_EQ(finish("btnPreload"), Saved);
    EXPECT_EQ(sent("PreloadLoad").last().json()["truckCompanyId"].toInt(), -1);
}

namespace
{
struct FaultyLoad : Loadouts {
    void job()
    {
        begin("330011");
        scan("33000021");
        goToLastStep();
        commit();
    }
    /// The button would make each round wait out a second tap.
    void commit()
    {
        vm->Next();
        settle();
    }
    void check(const Mishap &mishap)
    {
        ASSERT_FALSE(told.isEmpty() || told.contains(Committed));
        EXPECT_EQ(told[0].message.startsWith("Tarsel Error: "), mishap.path == path("GetLoadoutData"));
        if (mishap.path != path("CommitLoad"))
            job();
        else if (!mishap.wasStored)
            commit();
        alerts();
        EXPECT_EQ(onEnvelope("330101"), QStringList{"33000021"});
        EXPECT_EQ(device.packhouse.data()->booked(path("CommitLoad")).size(), 1);
    }
};
}

TEST(LoadoutsFaults, AFailureIsToldAndTheLoadCanBeFinished)
{
    withEachFault<FaultyLoad>();
}
