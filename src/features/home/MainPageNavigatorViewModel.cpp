/*
 * Keeps one master list of tiles, m_navAllCards, and derives from it what the home and favourites
 * tabs show. A tab click sets the flags of the active area and then refreshes; the refresh picks a
 * parent, facility and season by the module, and UpdateNavCards filters, sorts and fills the list
 * of the active tab. A tapped tile is found again in the master list and then goes to its module's
 * builder or, without one, to the page of its permission. The master list is built on load and
 * again when the operator's permissions change.
 */
#include "features/home/MainPageNavigatorViewModel.h"

#include "core/BackendTypeEnum.h"
#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "core/text/AppResources.h"
#include "database/BOSyncError.h"
#include "design/pages/FirstPage.h"
#include "device/Crashes.h"
#include "features/home/FeatureRedirect.h"
#include "features/home/tiles/FavouriteTileQueries.h"
#include "features/home/tiles/HomeTiles.h"
#include "features/home/tiles/TileBuilderBase.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/setup/MissingDefaults.h"
#include "server/session/BOAppPermission.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

#include <QCollator>
#include <QJsonDocument>
#include <QJsonObject>

#include <algorithm>

namespace
{
// The parent id of a tile that stands under no other. A parent id of 0 marks the head of a group,
// and a larger one is the card id of the tile above.
constexpr int topLevel = -1;

/// Runs a step whose failure is for the crash log: the page stays as it is.
QCoro::Task<> tracked(QCoro::Task<> step)
{
    try {
        co_await step;
    } catch (...) {
        Crashes::TrackError(std::current_exception());
    }
}

bool isTarsel()
{
    return Utils::isBackend(BackendTypeEnum::Tarsel);
}
}

MainPageNavigatorViewModel::MainPageNavigatorViewModel()
{
    setTitle(AppResources::Home());
    // shared_from_this is called when the signal comes, not here: during construction no shared
    // pointer owns the object yet, and the call would throw.
    connect(&Settings::instance(), &Settings::changedCurrentUser, this,
        [this] { launch(shared_from_this(), [this] { return FollowPermissions(); }); });
}

QCoro::Task<> MainPageNavigatorViewModel::GetMasterData()
{
    // Each step runs through tracked, so one that fails doesn't keep the next from running. The
    // tiles come last, when defaults and sites have had their turn.
    if (Utils::IsKiwiUser())
        co_await tracked(BindDefaultValues());
    if (isTarsel())
        co_await tracked(m_sites.BindSite());
    co_await tracked(CheckBackendType());
}

QCoro::Task<> MainPageNavigatorViewModel::BindDefaultValues()
{
    using Groups = BOMasterdataMaterialGroup;
    // A default that is set stays. An empty one is filled only if the lookup finds the code, and
    // else stays empty.
    if (Settings::DefaultMaterialGroupCode().isEmpty())
        if (const auto group = co_await Groups::GetMaterialGroupByCodeAsync("ZOVEVA"))
            Settings::setDefaultMaterialGroupCode(group->MaterialGroupCode);
    if (Settings::DefaultProduceCode().isEmpty())
        if (const auto produce = co_await Groups::GetProduceByCodeAsync("KIWI"))
            Settings::setDefaultProduceCode(produce->ProduceCode);
    // The sites are those of the default group's integration, so all of it has to stand before they are bound.
    co_await chooseMissingDefaults();
    if (Groups::GetCoolstoreIntegrationById(Settings::StickyCoolstoreIntegrationId())) // an operator has chosen it
        co_return;
    const auto integration
        = co_await Groups::GetCoolstoreIntegrationByMaterialGroupAsync(Settings::DefaultMaterialGroupCode());
    if (integration)
        Settings::setStickyCoolstoreIntegrationId(integration->CoolstoreIntegrationID);
}

QCoro::Task<> MainPageNavigatorViewModel::CheckBackendType()
{
    setIsVisibleTarselSitePill(isTarsel());
    setIsVisibleTarselPrinterGroupPill(isTarsel());
    // Noted before the tiles are built: if the permissions change during that wait,
    // FollowPermissions still sees a difference and builds again.
    m_permissions = Settings::CurrentUser().Permissions;
    m_navAllCards = co_await HomeTiles::build();
    // The favourites list is filled only while its tab is active, so the tab is opened first and
    // the list tested right after. If it is empty, home takes over.
    Favourites_Clicked();
    if (m_FavouriteCards.isEmpty())
        Home_Clicked();
}

QCoro::Task<> MainPageNavigatorViewModel::FollowPermissions()
{
    // The new list is stored before the wait below, so a further change of the user with the same
    // permissions returns early instead of building the tiles twice.
    const QStringList before = std::exchange(m_permissions, Settings::CurrentUser().Permissions);
    if (m_permissions == before)
        co_return;
    m_navAllCards = co_await HomeTiles::build();
    RefreshNavCards();
}

void MainPageNavigatorViewModel::DownloadSite()
{
    if (m_IsVisibleTarselSitePill)
        Site_SelectionChangeCommand();
}

void MainPageNavigatorViewModel::Site_SelectionChangeCommand()
{
    run([this] { return m_sites.OnSiteSelectionChange(); }, {.onFailure = JobOptions::Silence});
}

// Has to run before a tab sets its own flag and before the refresh, since UpdateNavCards reads the
// flags to choose which list it fills. Header and back button go back to their state outside an
// opened tile.
void MainPageNavigatorViewModel::ResetActive()
{
    setHomeActive(false);
    setFavouritesActive(false);
    setSettingsActive(false);
    setIsVisibleHeader(true);
    setIsVisibleBackButton(false);
}

void MainPageNavigatorViewModel::Home_Clicked()
{
    ResetActive();
    setHomeActive(true);
    setTitle(Settings::PrintOnlineDualDropMode() ? AppResources::Print_Online() : AppResources::Home());
    OnPage_Refresh();
}

void MainPageNavigatorViewModel::Favourites_Clicked()
{
    ResetActive();
    setFavouritesActive(true);
    setTitle(AppResources::Favourites());
    OnPage_Refresh();
}

// Needs no refresh: with neither home nor favourites active, UpdateNavCards would fill no list.
void MainPageNavigatorViewModel::Settings_Clicked()
{
    ResetActive();
    setSettingsActive(true);
    setTitle(AppResources::Settings());
}

// Repeats the click of the active tab, which brings back its header, title and tiles together.
void MainPageNavigatorViewModel::OnBackButton_Clicked()
{
    setSelectedParentId(0);
    if (m_HomeActive)
        Home_Clicked();
    else
        Favourites_Clicked();
}

void MainPageNavigatorViewModel::OnPage_Refresh()
{
    if (m_platform.module() == PlatformModule::Quality && m_platform.getSelectedFacility()
        && m_platform.getSelectedSeason())
        launch(shared_from_this(), [this] { return BindIncomplete(); });
    RefreshNavCards();
}

QCoro::Task<> MainPageNavigatorViewModel::BindIncomplete()
{
    BOAppPermission::Assessment assessment;
    assessment.TypeGroupId = 0;
    assessment.SeasonId = m_platform.seasonId();
    assessment.FacilityId = m_platform.facilityId();
    // Filtered first, so that only a card with id 0 for the chosen facility and season is found.
    // removeOne compares pointers and so takes out that very card; those of other seasons stay.
    const QList<NavCard> cards = FilterNavCards(m_navAllCards, m_platform.facilityId(), m_platform.seasonId());
    const auto incomplete = std::ranges::find(cards, 0, &NavCardModel::getCardId);
    if (incomplete != cards.end())
        m_navAllCards.removeOne(*incomplete);
    co_await BOAppPermission::DeletePermissionAsync(Settings::CurrentUser().Id, -1, assessment);
}

void MainPageNavigatorViewModel::RefreshNavCards()
{
    switch (m_platform.module()) {
    case PlatformModule::Quality: {
        // Half a choice counts as none: with facility 12 but no season, both ids are passed as -1.
        // A card whose tag has no SeasonId reads as 0 and so drops out.
        const bool isChosen = m_platform.getSelectedFacility() && m_platform.getSelectedSeason();
        UpdateNavCards(0, isChosen ? m_platform.facilityId() : -1, isChosen ? m_platform.seasonId() : -1);
        break;
    }
    case PlatformModule::Packaging:
        UpdateNavCards(topLevel, m_platform.facilityId(), -1);
        break;
    default:
        UpdateNavCards(topLevel, -1, -1);
    }
}

QList<NavCard> MainPageNavigatorViewModel::cardsInContext() const
{
    // Only Packaging picks tiles by its own module id. With any other module, Quality too, the
    // tiles are those whose module id is 0.
    const int module = m_platform.module() == PlatformModule::Packaging ? PlatformModule::Packaging : 0;
    QList<NavCard> cards = m_navAllCards;
    cards.removeIf([module](const NavCard &card) {
        return card->getBackendType() != Settings::BackendType() || card->getPlatformModuleId() != module;
    });
    return cards;
}

void MainPageNavigatorViewModel::UpdateNavCards(int parentId, int facilityId, int seasonId)
{
    QList<NavCard> cards = cardsInContext();
    // Among favourites, parent 0 takes in all cards with a parent id of 0 or more, so liked
    // children stand beside liked heads, while parent -1 takes only cards with exactly -1. A
    // parent above 0 is an opened tile: under 7, all cards with parent 7 pass here, liked or not.
    const bool showsLiked = m_FavouritesActive && parentId <= 0;
    cards.removeIf([&](const NavCard &card) {
        const bool isHere = showsLiked && parentId == 0 ? card->getParentId() >= 0 : card->getParentId() == parentId;
        return !isHere || (showsLiked && !card->getIsFavourite());
    });
    // Parent 7 shows the back button and hides the header, and parent 0 does the reverse. With -1
    // both stay as they are, and no card is filtered by facility or season.
    if (parentId >= 0) {
        setIsVisibleBackButton(parentId > 0);
        setIsVisibleHeader(parentId == 0);
        cards = FilterNavCards(cards, facilityId, seasonId);
    }
    // The sort is stable, so cards of equal rank keep their order from the master list. On the
    // settings tab neither list is touched.
    if (m_HomeActive) {
        std::ranges::stable_sort(cards, {}, &NavCardModel::getSortOrder);
        m_NavCards.replaceRange(cards);
    } else if (m_FavouritesActive) {
        std::ranges::stable_sort(cards, QCollator(), &NavCardModel::getTitle);
        m_FavouriteCards.replaceRange(cards);
        setIsVisibleEmptyLayout(cards.isEmpty());
    }
}

QList<NavCard> MainPageNavigatorViewModel::FilterNavCards(QList<NavCard> cards, int facilityId, int seasonId)
{
    cards.removeIf([&](const NavCard &card) {
        // A tag that is empty or not JSON gives an empty object. Its Facilities text then contains
        // no number, so the card is dropped.
        const QJsonObject tag = QJsonDocument::fromJson(card->getTag().toUtf8()).object();
        const QString facilities = tag["Facilities"].toVariant().toString();
        return !facilities.contains(QString::number(facilityId)) || tag["SeasonId"].toInt() != seasonId;
    });
    return cards;
}

// The pointer from QML is only compared, not followed. If the tiles were rebuilt since it was
// shown, the card isn't found and the result is null, which both callers check.
NavCard MainPageNavigatorViewModel::shared(const NavCardModel *card) const
{
    const auto found = std::ranges::find(m_navAllCards, card, &NavCard::get);
    return found == m_navAllCards.end() ? nullptr : *found;
}

void MainPageNavigatorViewModel::OnNavCard_Clicked(NavCardModel *tapped)
{
    const NavCard card = shared(tapped);
    // The head of a group is no tile of its own, but for that of the unfinished assessments.
    const bool isGroup = card && card->getParentId() == 0 && (m_FavouritesActive || card->getCardId() != 0);
    if (!card || isGroup || getIsBusy())
        return;
    if (card->getParentId() >= 0)
        setSelectedParentId(card->getParentId());
    // The lambda holds the shared pointer, so the card lives on even if FollowPermissions replaces
    // the master list while the page opens.
    if (card->getParentId() < 0 || !m_platform.getSelectedModule())
        run([this, card] { return RedirectPage(card); });
}

// The module's builder is asked first. Only when there is none does the card id serve as the
// number of a permission.
QCoro::Task<> MainPageNavigatorViewModel::RedirectPage(NavCard card)
{
    if (!co_await HandleTileTappedByPlatformModule(card))
        co_await FeatureRedirect::open(card->getCardId());
}

QCoro::Task<bool> MainPageNavigatorViewModel::HandleTileTappedByPlatformModule(NavCard card)
{
    const auto builders = TileBuilderBase::TileBuilders();
    const auto builder = std::ranges::find_if(builders, [&](const auto &builder) {
        return builder->BackendType() == Settings::BackendType()
            && builder->PlatformModuleId() == card->getPlatformModuleId();
    });
    // False comes back only here, when no builder fits both backend and module. Showing children
    // counts as handled, just as a builder's own work does.
    if (builder == builders.end())
        co_return false;
    const bool hasChildren = std::ranges::any_of(m_navAllCards, [&](const NavCard &other) {
        return other->getBackendType() == card->getBackendType()
            && other->getPlatformModuleId() == card->getPlatformModuleId() && other->getParentId() == card->getCardId();
    });
    if (hasChildren)
        UpdateNavCards(card->getCardId(), -1, -1);
    else
        co_await (*builder)->OnTileTapped(card);
    co_return true;
}

void MainPageNavigatorViewModel::OnNavCard_FavouriteClicked(NavCardModel *tapped)
{
    if (const NavCard card = shared(tapped))
        launch(shared_from_this(), [this, card] { return StoreFavourite(card); });
}

QCoro::Task<> MainPageNavigatorViewModel::StoreFavourite(NavCard card)
{
    // A card with a module id is saved through the tile queries; one with module id 0 is a
    // permission and is stored as such below.
    if (card->getPlatformModuleId() != 0)
        return FavouriteTileQueries::SaveFavouritedTile(card);
    const int parent = card->getParentId();
    BOAppPermission::Assessment assessment;
    // A head with parent 0 and card id 3 gives TypeId -1 and TypeGroupId 3; its child with card id
    // 12 gives TypeId 12 and TypeGroupId 3. For both, the permission passed below is -1. A tile
    // with parent -1 passes its card id there and leaves the assessment as constructed.
    if (parent >= 0) {
        assessment.TypeId = parent > 0 ? card->getCardId() : -1;
        assessment.TypeGroupId = parent > 0 ? parent : card->getCardId();
        assessment.SeasonId = m_platform.seasonId();
        assessment.FacilityId = m_platform.facilityId();
    }
    return BOAppPermission::UpdateFavouritePermissionAsync(
        Settings::CurrentUser().Id, parent < 0 ? card->getCardId() : -1, card->getIsFavourite(), assessment);
}

void MainPageNavigatorViewModel::OnModuleSelection_Changed()
{
    RefreshSyncErrorAssessmentCommand(-1);
}

void MainPageNavigatorViewModel::OnSeasonSelection_Changed()
{
    m_platform.OnSeasonSelectionChanged();
    // If either is missing, the tiles stay as they were.
    if (m_platform.getSelectedSeason() && m_platform.getSelectedFacility())
        UpdateNavCards(0, m_platform.facilityId(), m_platform.seasonId());
}

void MainPageNavigatorViewModel::RefreshSyncErrorAssessmentCommand(int count)
{
    launch(shared_from_this(), [this, count] { return OnRefreshSyncErrorAssessmentAsync(count); });
}

QCoro::Task<> MainPageNavigatorViewModel::OnRefreshSyncErrorAssessmentAsync(int count)
{
    // Quality gives 0 without a query. Any number but -1 is taken as it comes, and one below 1
    // empties the message.
    if (count == -1) {
        const bool isQuality = Settings::PlatformCurrentModule().toLower() == "quality";
        count = isQuality ? 0 : int((co_await BOSyncError::FetchListByCurrentBackend()).size());
    }
    setSyncErrorCount(count);
    setSyncErrorMessage(count < 1 ? QString() : QString("Sync errors (%1)").arg(count));
}

void MainPageNavigatorViewModel::ShowErroredAssessmentsCommand()
{
    if (getIsBusy())
        return;
    run([]() -> QCoro::Task<> { co_await Navigator::instance().open("SyncErrorListView"); },
        {.busy = "Loading data ...\nPlease wait."});
}

void MainPageNavigatorViewModel::Logout_Clicked()
{
    // The sign-out runs only if mayCloseAll agrees; otherwise the operator stays signed in and
    // nothing else happens.
    run([]() -> QCoro::Task<> {
        if (co_await Navigator::instance().mayCloseAll())
            co_await logOut();
    });
}
