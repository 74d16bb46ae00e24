#include "device/DeviceInfo.h"
#include "HarbourDevice.h"
#include "rework/orders/OrderBrowser.h"
#include "rework/RepackViewModel.h"
#include "support/Eventually.h"
#include "support/Stage.h"
#include "support/Told.h"

#include <QScopeGuard>

using practice::Fault;

namespace
{
constexpr auto ordersPath = "/api/v4/Rework/GetOrdersDataBySite";

OrderChoice::Rules withCheck(OrderChoice::Rules rules, const std::function<void()> &check)
{
    rules.checkHeader = check;
    return rules;
}

struct OrderPage : RepackViewModel {
    ReworkHeader &header = m_header;
    OrderChoice &orders = m_orders;

    explicit OrderPage(const OrderChoice::Rules &rules)
        : RepackViewModel({.teams = {.firstTeam = ReworkHeader::RememberedOrFirstTeam},
            .orders = withCheck(rules, [this] { header.CheckIfValidHeaderData(); }),
            .repackTypes = {{1, "Repack"}}})
    {
        header.fill();
    }
    void takeOrderOfPallet(const QString &order)
    {
        enqueue([=, this] { return orders.OrderNumberOverride(order, "Ship", "EU", OrderChoice::CameWithPallet); });
    }
};

struct Orders : testing::Test {
    HarbourDevice device;
    std::shared_ptr<OrderPage> page;
    std::unique_ptr<Stage> stage;

    Orders()
    {
        const auto data = device.packhouse.data();
        for (practice::Order &order : data->orders)
            order.isOpen = order.number == "100001" || order.number == "100002";
    }
    ~Orders() override { EXPECT_EQ(stage->warnings(), QString()); }

    void open(const OrderChoice::Rules &rules)
    {
        stage.reset();
        page = std::make_shared<OrderPage>(rules);
        stage = std::make_unique<Stage>(
            "import Quorvel.Rework\nItem { property var vm; OrderSection { vm: parent.vm; width: 480 } }",
            QVariantMap{{"vm", QVariant::fromValue<RepackViewModel *>(page.get())}});
    }
    void settle()
    {
        EXPECT_TRUE(eventually([&] { return !page->getIsBusy() || Dialogs::instance().current(); }));
        stage->settle();
    }
    void tap(const char *control, QPointF at = {-1, -1})
    {
        stage->tap(stage->find(control), at);
        settle();
    }
    void enter(const char *entry, const QString &text)
    {
        QMetaObject::invokeMethod(stage->find(entry), "clear");
        tap(entry);
        stage->type(text);
        stage->press(Qt::Key_Return);
        settle();
    }
    Told answer(bool yes = true)
    {
        const Told told = answerNext(yes);
        settle();
        return told;
    }
    std::string chosen() const
    {
        const OrderChoice &orders = page->orders;
        return QStringList{orders.getSelectedOrderCode(), orders.getSelectedOrderShip(), orders.getSelectedMarketCode()}
            .join('|')
            .toStdString();
    }
};

const QPointF firstRow(40, 55);
}

TEST_F(Orders, OneIsPickedFromThoseOfAMarket)
{
    open({});
    tap("btnGetOrder");
    EXPECT_EQ(page->orders.getCurrentMarkets().rows(), (QStringList{"EU", "JP"}));
    tap("btnOrderSelect");
    EXPECT_EQ(answer(), (Told{"Invalid Order", "Please select a valid order before continue."}));

    page->orders.setSelectedOrderMarketFilter("JP");
    settle();
    tap("orders", firstRow);
    tap("btnOrderSelect");
    EXPECT_EQ(chosen(), "100002|Pacific Dawn|JP");
    EXPECT_FALSE(page->orders.getIsOrderPopupOpen());
    stage->picture("OrderSection");

    tap("btnGetOrder");
    EXPECT_EQ(page->orders.getCurrentOrdersFiltered().size(), 2);
    tap("btnOrderCancel");
    EXPECT_EQ(chosen(), "||");
}

TEST_F(Orders, AreOfferedInAPopupThatFitsTheDisplay)
{
    const auto restore = qScopeGuard([real = DeviceInfo::current()] { DeviceInfo::setCurrent(real); });
    const auto popupOn = [this](QSize display) {
        DeviceInfo::setCurrent({.display = display});
        open({.lyingPopup = {600, 540}});
        return QSize(page->orders.getPopupViewMinWidth(), page->orders.getPopupViewMinHeight());
    };
    EXPECT_EQ(popupOn({1920, 1080}), QSize(600, 540));
    EXPECT_EQ(popupOn({1080, 1920}), QSize(450, 600));
    EXPECT_EQ(popupOn({720, 1280}), QSize(300, 450));
}

TEST_F(Orders, ATypedOneLoadsTheListAsThePageSays)
{
    open({.typedOrderLoads = OrderChoice::Never});
    enter("txtOrderNumber", "100001");
    EXPECT_EQ(answer(), (Told{"Invalid Order", "Cannot find Order 100001."}));

    open({.typedOrderLoads = OrderChoice::WhenEmpty});
    enter("txtOrderNumber", "100001");
    enter("txtOrderNumber", "100002");
    EXPECT_EQ(chosen(), "100002|Pacific Dawn|JP");
    tap("btnClearOrder");
    enter("txtOrderNumber", "100002");
    EXPECT_EQ(chosen(), "100002|Pacific Dawn|JP") << "the same again, with its market";
    EXPECT_EQ(device.packhouse.requests(ordersPath).size(), 1);
    page->header.setSelectedSite(page->header.getSites().at(1));
    EXPECT_TRUE(page->orders.getCurrentOrders().isEmpty());
    EXPECT_EQ(chosen(), "||") << "it was the other coolstore's";

    open({.typedOrderLoads = OrderChoice::Always, .needsNoServer = true});
    enter("txtOrderNumber", "100001");
    enter("txtOrderNumber", "5");
    EXPECT_EQ(answer(), (Told{"Invalid Order", "Cannot find Order 5."}));
    EXPECT_FALSE(page->orders.getSelectedOrder());
    EXPECT_EQ(device.packhouse.requests(ordersPath).size(), 3);

    device.packhouse.order(ordersPath, Fault::answer(500, ""));
    tap("btnGetOrder");
    answer();
    EXPECT_TRUE(page->orders.getIsOrderPopupOpen());
}

TEST_F(Orders, TheCurrentOneChangesOnlyWithTheOperatorsYes)
{
    open({.typedOrderLoads = OrderChoice::WhenEmpty, .keepsCurrentOrder = true});
    enter("txtOrderNumber", "100001");
    enter("txtOrderNumber", "100002");
    EXPECT_EQ(answer(false),
        (Told{"Change Current Order", "Current Order Number is 100001\r\nDo you wish to change it to 100002?"}));
    EXPECT_EQ(chosen(), "100001|Southern Star|EU");

    enter("txtOrderNumber", "100002");
    answer(true);
    EXPECT_EQ(page->orders.getCurrentOrderNumber(), QString("100002"));
    tap("btnClearOrder");
    EXPECT_EQ(page->orders.getCurrentOrderNumber(), QString());

    enter("txtOrderNumber", "100001");
    enter("txtMarketerCode", "JP");
    enter("txtOrderNumber", "");
    EXPECT_EQ(answer(), (Told{"Invalid Order", "The entered Order is invalid."}));
    EXPECT_EQ(page->orders.getCurrentOrderNumber() + chosen().c_str(), QString("||JP"));
}

TEST_F(Orders, ThatOfAPalletGoesWithItUnlessTheOperatorHasChosenOrConfirmedIt)
{
    open({.typedOrderLoads = OrderChoice::WhenEmpty, .keepsCurrentOrder = true});
    const auto comesWithPallet = [this](const QString &order) {
        page->takeOrderOfPallet(order);
        settle();
    };
    const auto staysBehindPallet = [this] {
        page->orders.dropOrderOfPallet();
        return !page->orders.getCurrentOrderNumber().isEmpty();
    };
    comesWithPallet("1");
    EXPECT_FALSE(staysBehindPallet());

    comesWithPallet("1");
    comesWithPallet("2");
    answer();
    EXPECT_TRUE(staysBehindPallet());

    tap("btnClearOrder");
    enter("txtOrderNumber", "100001");
    comesWithPallet("100001");
    EXPECT_TRUE(staysBehindPallet());
}

TEST_F(Orders, ATypedMarketMustBeKnown)
{
    struct Case {
        OrderChoice::TypedMarket rule;
        const char *afterKnown, *refusal, *afterUnknown;
    };
    for (const Case &each : {Case{OrderChoice::UnknownStays, "1|Ship|JP", "Cannot find Market XX.", "1|Ship|XX"},
             {OrderChoice::UnknownIsEmptied, "1|Ship|JP", "XX is not a valid market", "1|Ship|"},
             {OrderChoice::ReplacesOrder, "||JP", "Cannot find Market XX.", "||XX"}}) {
        open({.typedMarket = each.rule});
        finished(page->orders.OrderNumberOverride("1", "Ship", "EU"));
        enter("txtMarketerCode", "jp");
        EXPECT_EQ(chosen(), each.afterKnown);
        enter("txtMarketerCode", "xx");
        EXPECT_EQ(answer().message, QString(each.refusal));
        EXPECT_EQ(chosen(), each.afterUnknown);
    }
}

TEST_F(Orders, WhatKeepsThemFromLoadingIsToldAndOpensNoPopup)
{
    open({.headerTitle = "Error"});
    device.packhouse.order(ordersPath, Fault::answer(500));
    tap("btnGetOrder");
    EXPECT_EQ(answer().title, QString("Error"));

    QString raised;
    QObject::connect(page.get(), &BaseViewModel::OnError, [&](const auto &error) { raised = errorMessage(error); });
    device.packhouse.order(ordersPath, Fault::answer(200, R"({"errorMessage":"Orders are locked"})"));
    tap("btnGetOrder");
    EXPECT_EQ(raised, QString("Orders are locked"));

    page->header.setSelectedReworkTeam({});
    tap("btnGetOrder");
    EXPECT_EQ(answer().title, QString("Error"));
    EXPECT_EQ(device.packhouse.requests(ordersPath).size(), 2);
    EXPECT_FALSE(page->orders.getIsOrderPopupOpen());
}

TEST_F(Orders, ThoseLoadedBeforeAreOfferedWhereThePageFallsBackOnThem)
{
    {
        const auto data = device.packhouse.data();
        practice::Order sameOnAnotherShip = *data->order("100001");
        sameOnAnotherShip.ship = "Northern Star";
        data->orders.push_front(sameOnAnotherShip);
    }
    open({.fallsBackOnFormerOrders = true, .keepsCurrentOrder = true});
    tap("btnGetOrder");
    page->orders.setSelectedOrder(page->orders.getCurrentOrders().at(1));
    tap("btnOrderSelect");

    device.packhouse.order(ordersPath, Fault::answer(200, R"({"errorMessage":"Orders are locked"})"));
    tap("btnGetOrder");
    EXPECT_EQ(page->orders.getCurrentOrdersFiltered().size(), 3);
    tap("btnOrderSelect");
    EXPECT_EQ(chosen(), "100001|Southern Star|EU");
}

TEST_F(Orders, TheBrowserTakesATypedMarketAndKeepsItsOrderWhenNoneIsSelected)
{
    device.packhouse.data()->orders.push_front({.number = "100002", .ship = "Northern Star"});
    open({});
    OrderBrowser browser(page->header);
    Stage popup("import Quorvel.Rework\nItem { property var vm; CurrentOrderPopup { vm: parent.vm } }",
        {{"vm", QVariant::fromValue(&browser)}});
    const auto browse = [&] {
        finished(browser.OnOrder_Browsed());
        popup.settle();
    };
    const auto filterByMarket = [&] {
        popup.tap(popup.find("txtMarket"));
        popup.type("jp");
        popup.press(Qt::Key_Return);
        popup.settle();
    };
    browser.setOrderNo("typed");
    browse();
    popup.picture("CurrentOrderPopup");
    popup.tap(popup.find("btnClosePopup"));
    EXPECT_EQ(browser.getOrderNo(), QString("typed"));

    browse();
    filterByMarket();
    popup.tap(popup.find("dgOrders"), firstRow);
    popup.tap(popup.find("btnClosePopup"));
    EXPECT_EQ(browser.getOrderNo(), QString("100002"));
    EXPECT_EQ(browser.getSelectedOrder()->Market, QString("JP")) << "the first of its number is for another";
    finished(browser.takeOrderOfPallet("100002"));
    EXPECT_EQ(browser.getSelectedOrder()->Market, QString("JP"));

    browse();
    EXPECT_EQ(browser.getMarketFilter(), QString());
    popup.tap(popup.find("dgOrders"), firstRow);
    EXPECT_EQ(browser.getSelectedOrder()->Market, QString("EU"));
    filterByMarket();
    popup.tap(popup.find("btnClosePopup"));
    EXPECT_EQ(browser.getSelectedOrder()->Market, QString("JP")) << "the other was out of sight";
    EXPECT_FALSE(browser.getCanShowPopup());
    EXPECT_EQ(popup.warnings(), QString());
}
