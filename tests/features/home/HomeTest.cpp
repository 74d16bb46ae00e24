#include "core/Constants.h"
#include "core/pages/TileEntry.h"
#include "database/Rows.h"
#include "database/tables/LastFiveEnvelopes.h"
#include "device/DeviceInfo.h"
#include "features/home/MainPageNavigator.h"
#include "features/home/tiles/TileBuilderBase.h"
#include "masterdata/Masterdata.h"
#include "masterdata/setup/BOResetApi.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "packhouse/PermissionNames.h"
#include "server/BaseSwaggerClient.h"
#include "server/session/BOAppPermission.h"
#include "support/Eventually.h"
#include "support/NamedPage.h"
#include "support/PracticeDevice.h"
#include "support/Told.h"

#include <gtest/gtest.h>

static const PageEntry pages[]
    = {NamedPage::entry("LoginPage"), NamedPage::entry("WebAPIUrl"), NamedPage::entry("PalletPage"),
        NamedPage::entry("LargePage"), NamedPage::entry("RoomPage"), NamedPage::entry("DualDrop")};
static bool isLarge = false;
static const TileEntry tiles[] = {{PermissionTypeEnum::Locations, {.page = "PalletPage"}},
    {PermissionTypeEnum::Locations,
        {.page = "LargePage", .when = [] { return isLarge; }, .busyText = "Loading locations,"}},
    {PermissionTypeEnum::RoomMap, {.page = "RoomPage"}}};

namespace
{
struct Home : testing::Test {
    PracticeDevice device;
    Packhouse &packhouse = device.packhouse;
    std::shared_ptr<MainPageNavigator> page;
    MainPageNavigatorViewModel *viewModel = nullptr;

    Home() { finished(BOResetApi::SaveLists(finished(BOResetApi::DownloadLists(packhouse.url().toString())))); }
    ~Home() override { Navigator::instance().closeAll(); }

    void open(const QVariantMap &arguments = {})
    {
        page = std::make_shared<MainPageNavigator>(arguments);
        viewModel = page->viewModel();
        finished(page->load());
        Navigator::instance().setRoot(page);
        EXPECT_TRUE(idle());
    }
    bool idle() const
    {
        return eventually([this] { return viewModel->getIsNotBusy(); });
    }
    void openAs(const QString &userName)
    {
        device.signIn(userName);
        open();
    }
    static QStringList titles(const ObservableList<NavCard> &cards)
    {
        QStringList titles;
        for (const NavCard &card : cards)
            titles << card->getTitle();
        return titles;
    }
    NavCard tile(const QString &title) const
    {
        const auto &cards = viewModel->getNavCards();
        return cards[cards.indexIf([&](const NavCard &card) { return card->getTitle() == title; })];
    }
    void tap(const QString &title) const { viewModel->OnNavCard_Clicked(tile(title).get()); }
    void star(const NavCard &card, bool isFavourite) const
    {
        card->setIsFavourite(isFavourite);
        viewModel->OnNavCard_FavouriteClicked(card.get());
        finished(DatabaseAsync::write([] {}));
    }
};
}

TEST_F(Home, ShowsATileForEachPermission)
{
    openAs("dora");
    EXPECT_EQ(viewModel->getTitle(), "Home");
    EXPECT_EQ(titles(viewModel->getNavCards()), QStringList({"Pallet Enquiry", "Bin Receipt", "Fruit Sampling"}));
    const QStringList permissions = practice::permissionNames().mid(1);
    device.packhouse.data()->user("anna")->permissions = permissions;
    openAs("anna");
    const QStringList all = titles(viewModel->getNavCards());
    EXPECT_EQ(all.size(), permissions.size() - 4) << "those that the page of receipts offers";
    EXPECT_TRUE(all.contains("Zoveva Loadouts")) << "as the loadouts of international packhouses are called";
    EXPECT_FALSE(all.contains("Supplier Receipts")) << "it stands inside another page";

    Settings::setReceiptOnlyDevice(true);
    open();
    EXPECT_EQ(titles(viewModel->getNavCards()), QStringList("Receipts"));
    Settings::setReceiptOnlyDevice(false);
    Settings::setAPIType(1);
    open();
    EXPECT_EQ(titles(viewModel->getNavCards()),
        QStringList({"Bin Receipt", "Bin Print Cards On Orchard", "Bin Receipt Summary Report"}));
}

TEST_F(Home, OpensWithTheOperatorsFavourites)
{
    openAs("dora");
    star(tile("Fruit Sampling"), true);
    star(tile("Bin Receipt"), true);
    viewModel->Favourites_Clicked();
    EXPECT_EQ(titles(viewModel->getFavouriteCards()), QStringList({"Bin Receipt", "Fruit Sampling"}));

    open();
    EXPECT_TRUE(viewModel->getFavouritesActive());
    EXPECT_EQ(viewModel->getTitle(), "Favourites");
    star(viewModel->getFavouriteCards()[0], false);
    openAs("ben");
    EXPECT_TRUE(viewModel->getHomeActive()) << "they are dora's";
    viewModel->Favourites_Clicked();
    EXPECT_TRUE(viewModel->getIsVisibleEmptyLayout());
    openAs("dora");
    EXPECT_EQ(titles(viewModel->getFavouriteCards()), QStringList("Fruit Sampling"));
}

TEST_F(Home, TilesFollowThePermissionsThatComeWithARenewedToken)
{
    openAs("dora"); // Pallet Enquiry, Bin Receipt, Fruit Sampling
    star(tile("Fruit Sampling"), true);
    finished(Navigator::instance().open("PalletPage"));
    packhouse.data()->user("dora")->permissions = {"Locations", "FruitSampling"};
    EXPECT_EQ(finished(BaseSwaggerClient::ReLogIntoWebsite("dora", "date", false)), "");
    EXPECT_TRUE(eventually([this] {
        return titles(viewModel->getNavCards()) == QStringList({"Fruit Sampling", "Locations"});
    }));
    EXPECT_EQ(topPage(), "PalletPage") << "it stays open";
    viewModel->Favourites_Clicked();
    EXPECT_EQ(titles(viewModel->getFavouriteCards()), QStringList("Fruit Sampling"));
}

TEST_F(Home, AnOperatorsMarksAreTheirOwn)
{
    constexpr int group = -1;
    const BOAppPermission::Assessment assessment{.TypeGroupId = 3, .SeasonId = 26, .FacilityId = 1};
    for (const int user : {2, 4})
        finished(BOAppPermission::UpdateFavouritePermissionAsync(user, group, true, assessment));
    finished(BOAppPermission::DeletePermissionAsync(4, group, assessment));
    const QList<AppUserAppPermission> left = Rows<AppUserAppPermission>().list();
    ASSERT_EQ(left.size(), 1);
    EXPECT_EQ(left[0].AppUserId, 2);
}

TEST_F(Home, ATileOpensItsPageOnce)
{
    openAs("anna");
    tap("Locations");
    tap("Locations");
    EXPECT_TRUE(eventually([] { return topPage() == "PalletPage"; }));
    EXPECT_TRUE(idle());
    Navigator::instance().pop();

    isLarge = true;
    tap("Locations");
    EXPECT_EQ(Dialogs::instance().busyText(), "Loading locations,\nplease wait...");
    tap("Room Map");
    EXPECT_TRUE(eventually([] { return topPage() == "LargePage"; }));
    isLarge = false;
    EXPECT_TRUE(idle());
    EXPECT_EQ(Dialogs::instance().busyText(), "");
    Navigator::instance().pop();

    tap("Pallet Enquiry");
    EXPECT_TRUE(idle());
    EXPECT_FALSE(Dialogs::instance().notice());
    EXPECT_FALSE(Dialogs::instance().current());
    EXPECT_EQ(Navigator::instance().current(), page.get());
}

TEST_F(Home, TheRoomMapSaysWhatItNeeds)
{
    const DeviceInfo before = DeviceInfo::current();
    openAs("anna");
    DeviceInfo handheld = before;
    handheld.model = "CK65";
    DeviceInfo::setCurrent(handheld);
    DeviceState::instance().setReported(DeviceState::None);
    tap("Room Map");
    EXPECT_EQ(answerNext().message, "For best experience please use RoomMap on tablets.");
    EXPECT_EQ(answerNext().title, "Connectivity error");
    EXPECT_TRUE(idle());

    DeviceInfo::setCurrent(before);
    DeviceState::instance().setReported(DeviceState::Local);
    tap("Room Map");
    EXPECT_EQ(answerNext().title, "Setting");
    EXPECT_TRUE(idle());
    Settings::setDefaultProduceCode("KIWI");
    tap("Room Map");
    EXPECT_EQ(answerNext().title, "No Site Set");
    EXPECT_TRUE(idle());
    Settings::setStickyInternalSite(" HARB ");
    tap("Room Map");
    EXPECT_TRUE(eventually([] { return topPage() == "RoomPage"; }));
    EXPECT_EQ(Settings::StickySite(), "HARB");
}

TEST_F(Home, RemembersSiteAndPrinterGroup)
{
    const auto hasPrinters
        = [](const char *group) { return eventually([group] { return Settings::StickyPrinterGroup() == group; }); };
    device.signIn("ben");
    finished(Masterdata::GetOperatorMasterdata(nullptr));
    open();
    EXPECT_EQ(Settings::DefaultProduceCode(), "KIWI");
    EXPECT_EQ(Settings::StickyInternalSite(), "HARB");
    EXPECT_TRUE(hasPrinters("HARB Cool printers"));
    EXPECT_TRUE(idle());

    SitePills *sites = viewModel->getSites();
    Settings::setStickyRoomMapSiteCode("HARB");
    sites->setSelectedSite(sites->getSiteCollection()[1].get());
    viewModel->Site_SelectionChangeCommand();
    EXPECT_TRUE(hasPrinters("HILL Cool printers"));
    EXPECT_EQ(Settings::StickyRoomMapSiteCode(), "") << "the map begins with this site, too";
    sites->setSelectedPrinterGroup(sites->getPrinterGroupCollection()[1].get());
    DeviceState::instance().setReported(DeviceState::None);
    open();
    sites = viewModel->getSites();
    EXPECT_EQ(sites->getSelectedSite()->getDescription(), "HILL - Hillside Packhouse");
    EXPECT_EQ(sites->getSelectedPrinterGroup()->getDescription(), "HILL Dock printers");
}

TEST_F(Home, TheMaterialGroupThatWasChosenLastStaysWhileTheDeviceKnowsIt)
{
    device.signIn("ben");
    finished(Masterdata::GetOperatorMasterdata(nullptr));
    open();
    const int ofDefault = Settings::StickyCoolstoreIntegrationId();
    for (const int chosen : {2, 99}) {
        Settings::setStickyCoolstoreIntegrationId(chosen);
        open();
        EXPECT_EQ(Settings::StickyCoolstoreIntegrationId(), chosen == 2 ? 2 : ofDefault);
        EXPECT_EQ(Settings::StickyInternalSite(), "HARB");
    }
}

TEST_F(Home, OnAnOrchardAStarLastsAndNobodyBeginsWithAnEmptyPage)
{
    openAs("dora");
    star(tile("Fruit Sampling"), true);
    Settings::setAPIType(Constants::eAPIType::OffSite);
    open();
    EXPECT_TRUE(viewModel->getHomeActive()) << "an orchard has no sampling";
    star(tile("Bin Receipt"), true);
    open();
    EXPECT_EQ(titles(viewModel->getFavouriteCards()), QStringList("Bin Receipt"));
}

TEST_F(Home, TheFirstSignInEndsWithASiteWhereTheServerNamesNoDefaults)
{
    device.signIn("ben");
    finished(Masterdata::GetMaterialGroupMasterDataNoUI());
    Rows<MasterdataMaterialGroup>()
        .where(&MasterdataMaterialGroup::MaterialGroupCode, QString("ZOVEVA"))
        .set(&MasterdataMaterialGroup::MaterialGroupCode, QString("GREEN"));
    Rows<MasterdataCoolstoreIntegration>()
        .where(&MasterdataCoolstoreIntegration::MaterialGroupCode, QString("ZOVEVA"))
        .set(&MasterdataCoolstoreIntegration::MaterialGroupCode, QString("GREEN"));
    open();
    EXPECT_EQ(Settings::StickyInternalSite(), "HARB");
}

TEST_F(Home, ThePrinterGroupFollowsTheSiteAlsoWhenADownloadFails)
{
    device.signIn("ben");
    finished(Masterdata::GetOperatorMasterdata(nullptr));
    open();
    const auto choose = [this](int site, const char *failing, const Fault &fault = Fault::answer(500)) {
        packhouse.order(failing, fault);
        viewModel->getSites()->setSelectedSite(viewModel->getSites()->getSiteCollection()[site].get());
        viewModel->Site_SelectionChangeCommand();
        EXPECT_TRUE(idle());
        return Settings::StickyPrinterGroup();
    };
    const auto rooms = "/api/v4/MasterdataLocations";
    for (const Fault &fault : {Fault::answer(500), Fault::answer(200, R"({"errorMessage":"Closed"})")}) {
        EXPECT_EQ(choose(1, rooms, fault), "HILL Cool printers");
        EXPECT_EQ(
            answerNext().message, "The rooms of HILL could not be loaded. The next page that needs them tries again.");
    }
    EXPECT_EQ(choose(0, "/api/v4/PrintCustomerLabels/getPrinterGroups"), "HARB Cool printers");
    EXPECT_FALSE(Dialogs::instance().current()) << "its rooms are there";
}

TEST_F(Home, ModulesOfThePlatformBringTheirOwnTiles)
{
    struct Packaging : TileBuilderBase {
        NavCard tapped;
        QString BackendType() const override { return "Tarsel"; }
        int PlatformModuleId() const override { return PlatformModule::Packaging; }
        QCoro::Task<QList<NavCard>> OnBuildTiles(TileBuilderOptions) override
        {
            QList<NavCard> cards;
            for (const char *permission : {"Reprint labels", "Something else"}) {
                const NavCard &card = cards.emplaceBack(std::make_shared<NavCardModel>());
                card->setCardId(int(cards.size()));
                card->setTitle(QString::fromLatin1(permission));
                card->setRequiredPermissions({card->getTitle()});
            }
            co_return QList<NavCard>(cards);
        }
        QCoro::Task<> OnTileTapped(NavCard tile) override
        {
            tapped = tile;
            co_return;
        }
    };
    const auto builder = std::make_shared<Packaging>();
    TileBuilderBase::TileBuilders() = {builder};
    openAs("anna"); // works in the module packaging
    EXPECT_FALSE(titles(viewModel->getNavCards()).contains("Reprint labels"));
    Settings::setEnablePackaging(true);
    viewModel->getPlatform()->LoadPlatformModules();
    viewModel->Home_Clicked();
    ASSERT_EQ(titles(viewModel->getNavCards()), QStringList("Reprint labels"));
    star(tile("Reprint labels"), true);
    tap("Reprint labels");
    EXPECT_TRUE(eventually([&] { return builder->tapped != nullptr; }));
    EXPECT_TRUE(idle());

    open();
    viewModel->getPlatform()->LoadPlatformModules();
    viewModel->Favourites_Clicked();
    EXPECT_EQ(titles(viewModel->getFavouriteCards()), QStringList("Reprint labels"));
    TileBuilderBase::TileBuilders().clear();
}

TEST_F(Home, LeadsOutToTheSignIn)
{
    openAs("ben");
    LastFiveEnvelopes envelope;
    Database::insert(envelope);
    viewModel->Logout_Clicked();
    EXPECT_TRUE(eventually([] { return topPage() == "LoginPage"; }));
    EXPECT_TRUE(eventually([] { return Rows<LastFiveEnvelopes>().count() == 0; }));
    EXPECT_EQ(Navigator::instance().rowCount(), 1);

    open({{"isDualDropMode", true}});
    EXPECT_TRUE(eventually([] { return topPage() == "DualDrop"; }));
    Settings::setOnSiteAPIUrl("");
    viewModel->Logout_Clicked();
    EXPECT_TRUE(eventually([] { return topPage() == "WebAPIUrl"; }));
}
