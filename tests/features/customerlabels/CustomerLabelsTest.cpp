#include "core/pages/Navigator.h"
#include "support/EachFault.h"
#include "support/ErrorPages.h"
#include "support/Seed.h"

#include <QJsonArray>
#include <QJsonObject>

#include <algorithm>
#include <numeric>

namespace
{
const QString area = "/api/v4/PrintCustomerLabels/";
const Told success{"Printing Successful", "Labels printed successfully."};
constexpr int coolPrinters = 113;

Told invalid(const QString &message)
{
    return {"Validation Failed", message};
}

struct CustomerLabels : ScreenFixture {
    CustomerLabels() { open(PermissionTypeEnum::PrintCustomerLabels); }

    Told print()
    {
        tap("btnPrint");
        return alert();
    }
    void chooseOrder(const QString &number)
    {
        tap("btnGetOrder");
        choose("orders", number);
        tap("btnOrderSelect");
    }
    bool canPrint() { return item("btnPrint")->isEnabled(); }
    QString textOf(const QString &entry) { return item(entry)->property("typed").toString(); }
    /// "Korean label for HILL, 3 on 113"
    QStringList printed()
    {
        QStringList all;
        for (const practice::Print &print : QList(device.packhouse.data()->prints))
            all << QString("%1 for %2, %3 on %4")
                       .arg(print.document, print.subject)
                       .arg(print.copies)
                       .arg(print.printer);
        return all;
    }
    QJsonObject sent(const QString &operation)
    {
        return device.packhouse.data()->booked(area + operation).value(0).toObject();
    }
};
}

TEST_F(CustomerLabels, IndianLabelsTakeTheirQuantityAndDatesFromTheOrder)
{
    device.packhouse.data()->order("190001")->loadBy = {2027, 8, 31};
    choose("cmbLabelType", "Indian");
    choose("cmbPackhouse", "HILL");
    choose("cmbImporter", "IMP2");
    choose("cmbCustomerLabelType", "BOX");
    EXPECT_FALSE(canPrint());
    tap("btnGetOrder");
    EXPECT_EQ(rows("orders"),
        (QStringList{"200002 | IN | Southern Star", "190001 | IN | Southern Star", "190002 | IN | Monsoon Trader"}));
    picture("CustomerLabels-orders");
    tap("btnOrderSelect");
    EXPECT_EQ(alert(), (Told{"Invalid Selection", "Please select an order."}));
    choose("orders", "190001");
    tap("btnOrderSelect");
    EXPECT_EQ(textOf("txtLabelQty"), "40");
    EXPECT_TRUE(shows(DateTime(2028, 2, 29).format("d")));
    choose("cmbCustomerLabelType", "TRAY");
    picture("CustomerLabels-Indian");

    tapTwice("btnPrint");
    EXPECT_EQ(alert(), success);
    EXPECT_EQ(printed(), QStringList{"Indian label for 190001, 80 on 113"});
    const int orderId = device.packhouse.data()->order("190001")->id;
    EXPECT_EQ(sent("printIndianLabel"),
        (QJsonObject{{"coolstoreIntegrationId", 1}, {"orderId", orderId}, {"importerId", 2}, {"customerLabelTypeId", 2},
            {"packhouseId", 2}, {"printerGroupId", coolPrinters}, {"quantity", 80}}));
    EXPECT_EQ(textOf("txtOrderCode"), "");
    EXPECT_FALSE(canPrint());
    EXPECT_EQ(Settings::StickyPackhouse(), "HILL");
}

TEST_F(CustomerLabels, NoPrintUsesAnOrderThatThePageDoesNotShow)
{
    choose("cmbLabelType", "Indian");
    enter("txtLabelQty", "3");
    EXPECT_EQ(print(), invalid("Please select an Importer."));
    choose("cmbImporter", "IMP1");
    EXPECT_EQ(print(), invalid("Please select an Order."));
    chooseOrder("190001");
    enter("txtLabelQty", "3");
    EXPECT_EQ(print(), invalid("Please select a Packhouse."));
    choose("cmbPackhouse", "HARB");
    EXPECT_EQ(print(), invalid("Please select a Customer Label Type."));
    tap("btnGetOrder");
    tap("btnOrderCancel");
    EXPECT_FALSE(canPrint());

    choose("cmbCustomerLabelType", "BOX");
    tap("btnGetOrder");
    tap("imgDeleteMarket");
    choose("orders", "190003");
    tap("btnOrderSelect");
    EXPECT_FALSE(canPrint()) << "the server has no quantity for it";
    enter("txtLabelQty", "3");

    device.packhouse.order(area + "getIndianLabelQuantityToPrint", Fault::answer(200, R"({"result":true,"data":"x"})"));
    chooseOrder("190002");
    EXPECT_TRUE(alert().message.startsWith("Error retrieving label quantity: "));
    tap("btnGetOrder");
    choose("orders", "190001");
    back();
    EXPECT_FALSE(canPrint()) << "the 3 were for another order";
    enter("txtLabelQty", "4");
    EXPECT_EQ(print(), success);
    EXPECT_EQ(printed(), QStringList{"Indian label for 190002, 4 on 113"});
}

TEST_F(CustomerLabels, WhateverCameFirstThePrinterPrintsWhatThePageShowsOnce)
{
    using Step = std::function<void()>;
    const auto chooses = [this](const char *box, const char *text) -> Step { return [=, this] { choose(box, text); }; };
    const Step scansPallet = [this] { scan("19000003"); };
    const struct {
        const char *type;
        QList<Step> labels; ///< other ones need another quantity
        QList<Step> others;
        QString proposed;
        QString printed;
    } kinds[] = {
        {"Indian", {[this] { chooseOrder("190001"); }, chooses("cmbCustomerLabelType", "BOX")},
            {scansPallet, chooses("cmbImporter", "IMP2")}, "40", "Indian label for 190001, %1 on 113"},
        {"LIDL", {scansPallet}, {}, "5", "Lidl label for 19000003, %1 on 113"},
        {"Korean", {}, {scansPallet, chooses("cmbCustomerLabelStyle", "IMP")}, "", "Korean label for HILL, %1 on 113"},
        {"KoreanFacility", {}, {scansPallet, chooses("cmbPackhouse", "HILL")}, "",
            "Korean facility label for HILL, %1 on 113"},
    };
    QRandomGenerator random(printedSeed());
    for (const auto &kind : kinds) {
        QString quantity;
        QList<Step> steps{[&] { enter("txtLabelQty", quantity = "3"); }};
        const auto renewing = [&](const Step &step) { return [&, step] { step(), quantity = kind.proposed; }; };
        for (const Step &step : kind.labels)
            steps << renewing(step);
        steps << renewing([&] { choose("cmbLabelType", "LIDL"), scansPallet(), choose("cmbLabelType", kind.type); });
        steps << kind.others;

        QList<int> order(steps.size());
        std::iota(order.begin(), order.end(), 0);
        choose("cmbLabelType", kind.type);
        for (int round = isThorough() ? 50 : 3; round > 0; --round) {
            std::shuffle(order.begin(), order.end(), random);
            QString way = kind.type;
            for (const int step : order) {
                steps[step]();
                way += QString(" %1").arg(step);
            }
            SCOPED_TRACE(way.toStdString());
            EXPECT_EQ(textOf("txtLabelQty"), quantity);
            EXPECT_EQ(canPrint(), !quantity.isEmpty());
            if (quantity.isEmpty())
                steps[0]();
            if (kind.type != QString("LIDL") && kind.type != QString("KoreanFacility"))
                choose("cmbPackhouse", "HILL");
            tapTwice("btnPrint");
            EXPECT_EQ(alert(), success);
            EXPECT_EQ(printed(), QStringList{kind.printed.arg(quantity)});
            EXPECT_FALSE(canPrint());
            device.packhouse.data()->prints.clear();
        }
    }
}

TEST_F(CustomerLabels, KoreanLabelsOfBothKinds)
{
    choose("cmbLabelType", "Korean");
    enter("txtLabelQty", "-3");
    EXPECT_EQ(print(), invalid("Label Qty is required."));
    enter("txtLabelQty", "7");
    choose("cmbPackhouse", "RIVR");
    EXPECT_EQ(print(), invalid("Please select a Customer Label Style."));
    choose("cmbCustomerLabelStyle", "IMP");
    picture("CustomerLabels-Korean");
    EXPECT_EQ(print(), success);
    EXPECT_EQ(sent("printKoreanLabel"),
        (QJsonObject{{"coolstoreIntegrationId", 1}, {"customerLabelStyleId", 2}, {"packhouseId", 3},
            {"printerGroupId", coolPrinters}, {"quantity", 7}}));

    choose("cmbLabelType", "KoreanFacility");
    enter("txtLabelQty", "2");
    EXPECT_EQ(print(), invalid("Please select a Coolstore."));
    choose("cmbPackhouse", "HILL");
    EXPECT_TRUE(shows("Hillside Packhouse"));
    picture("CustomerLabels-KoreanFacility");
    choose("cmbVireloPrinterGroup", "Jammed printers");
    EXPECT_EQ(print(), (Told{"Printing Failed", "The printer is jammed"}));
    choose("cmbVireloPrinterGroup", "HARB Dock printers");
    device.packhouse.order(area + "printKoreanFacilityLabel", Fault::answer(200, R"({"result":false})"));
    EXPECT_EQ(print().title, "Printing Failed");
    EXPECT_EQ(print(), success);
    EXPECT_EQ(printed(), (QStringList{"Korean label for RIVR, 7 on 113", "Korean facility label for HILL, 2 on 114"}));
    EXPECT_EQ(Settings::StickyVireloPrinterGroup(), "HARB Dock printers");
    EXPECT_EQ(Settings::StickyPrinterGroup(), "HARB Cool printers");
}

TEST_F(CustomerLabels, RetailerLabelsAreForALineOfThePalletThatIsShown)
{
    scan("00000000000A19000003");
    EXPECT_EQ(notice(), "Pallet 19000003 is kept for LIDL labels.");
    choose("cmbLabelType", "LIDL");
    EXPECT_EQ(textOf("txtLabelQty"), "5");
    scan("19000004");
    scan("190000031");
    EXPECT_EQ(textOf("txtPallet"), "19000004") << "no labels of the pallet before for the one that was scanned";
    EXPECT_EQ(rows("gridPalletGrowerLines"), (QStringList{"10011 | 12 | 0", "10021 | 7 | 0", "10031 | 0 | 9"}));
    EXPECT_FALSE(canPrint());
    enter("txtLabelQty", "5");
    EXPECT_EQ(print(), invalid("Please select a Grower Line."));
    choose("gridPalletGrowerLines", "10031");
    EXPECT_EQ(textOf("txtLabelQty"), "1");
    choose("gridPalletGrowerLines", "10021");
    picture("CustomerLabels-retailer");
    tap("btnPrint");
    scan("00000000000A19000003");
    EXPECT_EQ(alert(), success);
    const int lineId = device.packhouse.data()->pallet("19000004")->line("10021")->id;
    EXPECT_EQ(sent("printLidilLabel")["palletLines"].toArray(),
        (QJsonArray{QJsonValue(QJsonObject{{"palletLineId", lineId}, {"labelQuantity", 7}})}));

    EXPECT_EQ(print(), success) << "the pallet that was scanned under the alert";
    const QStringList both{"Lidl label for 19000004, 7 on 113", "Lidl label for 19000003, 5 on 113"};
    EXPECT_EQ(printed(), both);

    enter("txtLabelQty", "5");
    type("txtPallet", "19000004");
    tap("btnPrint");
    EXPECT_EQ(rows("gridPalletGrowerLines").size(), 3) << "the pallet that was typed, not the one before";
    EXPECT_FALSE(canPrint());
    type("txtPallet", "19000003");
    tap("btnPrint");
    EXPECT_EQ(textOf("txtLabelQty"), "5") << "to be seen before it is printed";
    EXPECT_EQ(printed(), both);
    type("txtPallet", "");
    EXPECT_EQ(print(), success) << "for the line that is shown";
}

TEST_F(CustomerLabels, AMisreadLabelIsNoQuantity)
{
    choose("cmbLabelType", "LIDL");
    scan("19000003");
    type("txtLabelQty", "3");
    EXPECT_TRUE(isUnused("1900003"));
    EXPECT_EQ(textOf("txtLabelQty"), "3");
}

TEST_F(CustomerLabels, AnotherMaterialGroupDropsThePalletAndTheOrder)
{
    choose("cmbLabelType", "Indian");
    chooseOrder("190001");
    choose("cmbLabelType", "LIDL");
    scan("00000000000A19000003");
    choose("cboMaterialGroup", "ORCHARD");
    EXPECT_EQ(textOf("txtPallet"), "");
    EXPECT_EQ(rows("gridPalletGrowerLines"), QStringList());
    EXPECT_FALSE(canPrint());
    choose("cmbLabelType", "Indian");
    EXPECT_EQ(textOf("txtOrderCode"), "");
}

TEST_F(CustomerLabels, ARefusedPalletLeavesTheOneBefore)
{
    choose("cmbLabelType", "LIDL");
    enter("txtPallet", "19000003");
    const std::pair<const char *, const char *> refusals[] = {
        {"19000011", "Pallet is owned by Tarsel."},
        {"19000012", "Pallet, likely NIR, has a grower line awaiting clearance."},
        {"19000013", "Pallet is preloaded or loaded out."},
        {"19000014", "Pallet has incorrect Coolstore : HILL"},
        {"19000015", "Pallet has incorrect Material Group : ORCHARD"},
    };
    for (const auto &[pallet, message] : refusals) {
        enter("txtPallet", pallet);
        EXPECT_EQ(alert(), invalid(message));
        EXPECT_EQ(textOf("txtPallet"), "19000003");
    }
    sounds.clear();
    scan("1900000"); // misread
    EXPECT_EQ(sounds.size(), 1);
    enter("txtPallet", "99999999");
    EXPECT_TRUE(shows("Pallet does not exist"));
    back();
    EXPECT_EQ(print(), success);
    EXPECT_EQ(printed(), QStringList{"Lidl label for 19000003, 5 on 113"});
}

TEST_F(CustomerLabels, APalletScannedUnderTheErrorPageIsTheOneThatIsLabelled)
{
    choose("cmbLabelType", "LIDL");
    scan("00000000000A19000004");
    scan("00000000000A99999999");
    scan("00000000000A19000003");
    EXPECT_EQ(readErrorPage(*this), "Pallet does not exist");
    EXPECT_EQ(textOf("txtPallet"), "19000003");
    EXPECT_EQ(print(), success);
    EXPECT_EQ(printed(), QStringList{"Lidl label for 19000003, 5 on 113"});
}

TEST_F(CustomerLabels, OpensOfflineLeadsBackToItsCallerAndNeedsAMaterialGroup)
{
    EXPECT_FALSE(shows("btnMenu"));
    back();
    DeviceState::instance().setReported(DeviceState::None);
    const qsizetype requests = device.packhouse.requests().size();
    open("PrintCustomerLabels", {{"callerPage", "DiZideSummary"}});
    tap("btnMenu");
    tap("DiZide");
    EXPECT_FALSE(shows("cmbLabelType"));
    EXPECT_EQ(device.packhouse.requests().size(), requests);

    Settings::setStickyCoolstoreIntegrationId(77);
    const Thrown refusal = finished(errorOf(Navigator::instance().open("PrintCustomerLabels")));
    ASSERT_TRUE(refusal);
    EXPECT_EQ(errorMessage(refusal), "Material Group is required.");
    EXPECT_FALSE(shows("cmbLabelType"));
}

namespace
{
struct FaultyLabels : CustomerLabels {
    FaultyLabels() { choose("cmbLabelType", "LIDL"); }

    void job()
    {
        scan("00000000000A19000003");
        print();
    }
    void check(const Mishap &mishap)
    {
        EXPECT_EQ(told.size(), 1);
        EXPECT_FALSE(told.contains(success));
        const int lost = int(printed().size());
        EXPECT_EQ(lost, mishap.wasStored && mishap.path.startsWith(area));
        job();
        EXPECT_EQ(told.last(), success);
        EXPECT_EQ(printed().size(), lost + 1);
    }
};
}

TEST(CustomerLabelsFaults, AFailureIsToldOnceAndTheLabelsCanBePrintedAfterwards)
{
    withEachFault<FaultyLabels>();
}
