#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/home/pills/PlatformPills.h"
#include "features/home/pills/SitePills.h"
#include "features/home/tiles/NavCard.h"

/// What the operator may do, as tiles: all of them, or those they like best. A tile leads to its page.
class MainPageNavigatorViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    // Exactly one of these areas shows
    PROPERTY(bool, HomeActive, Scope::Page)
    PROPERTY(bool, FavouritesActive, Scope::Page)
    PROPERTY(bool, SettingsActive, Scope::Page)

    LIST(NavCard, NavCards, Scope::Page)
    LIST(NavCard, FavouriteCards, Scope::Page)
    PROPERTY(bool, IsVisibleEmptyLayout, Scope::Page, true)
    /// The tile whose children were tapped last.
    PROPERTY(int, SelectedParentId, Scope::Page, -1)
    PROPERTY(bool, IsVisibleHeader, Scope::Page, true)
    PROPERTY(bool, IsVisibleBackButton, Scope::Page)

    Q_PROPERTY(SitePills *Sites READ getSites CONSTANT)
    Q_PROPERTY(PlatformPills *Platform READ getPlatform CONSTANT)
    PROPERTY(bool, IsVisibleTarselSitePill, Scope::Page)
    PROPERTY(bool, IsVisibleTarselPrinterGroupPill, Scope::Page)
    PROPERTY(bool, IsVisiblePills, Scope::Page)
    PROPERTY(bool, IsVisibleQualityPills, Scope::Page)
    PROPERTY(bool, ShowFacilityPill, Scope::Page)

    /// What could not be sent.
    PROPERTY(int, SyncErrorCount, Scope::Page)
    PROPERTY(QString, SyncErrorMessage, Scope::Page)

public:
    MainPageNavigatorViewModel();

    SitePills *getSites() { return &m_sites; }
    PlatformPills *getPlatform() { return &m_platform; }

    /// All that the device itself knows: defaults, sites and tiles. Opens the favourites of those who have any.
    QCoro::Task<> GetMasterData();
    /// Brings up to date what belongs to the site.
    void DownloadSite();

    Q_INVOKABLE void Home_Clicked();
    Q_INVOKABLE void Favourites_Clicked();
    Q_INVOKABLE void Settings_Clicked();
    Q_INVOKABLE void Logout_Clicked();
    /// Leaves the children of a tile.
    Q_INVOKABLE void OnBackButton_Clicked();
    void OnPage_Refresh();

    Q_INVOKABLE void OnNavCard_Clicked(NavCardModel *card);
    /// The card has its new state already.
    Q_INVOKABLE void OnNavCard_FavouriteClicked(NavCardModel *card);

    Q_INVOKABLE void Site_SelectionChangeCommand();
    Q_INVOKABLE void OnModuleSelection_Changed();
    Q_INVOKABLE void OnFacilitySelection_Changed() { m_platform.OnFacilitySelectionChanged(); }
    Q_INVOKABLE void OnSeasonSelection_Changed();

    /// -1 counts anew.
    void RefreshSyncErrorAssessmentCommand(int count);
    Q_INVOKABLE void ShowErroredAssessmentsCommand();

private:
    static QCoro::Task<> BindDefaultValues();
    QCoro::Task<> CheckBackendType();
    /// The office may have changed them since the sign-in: the client hears of it when the operator's token is renewed.
    QCoro::Task<> FollowPermissions();
    void ResetActive();

    /// Takes away the tile of unfinished assessments: no module counts any.
    QCoro::Task<> BindIncomplete();
    void RefreshNavCards();
    void UpdateNavCards(int parentId, int facilityId, int seasonId);
    QList<NavCard> cardsInContext() const;
    static QList<NavCard> FilterNavCards(QList<NavCard> cards, int facilityId, int seasonId);

    NavCard shared(const NavCardModel *card) const;
    QCoro::Task<> RedirectPage(NavCard card);
    QCoro::Task<bool> HandleTileTappedByPlatformModule(NavCard card);
    QCoro::Task<> StoreFavourite(NavCard card);
    QCoro::Task<> OnRefreshSyncErrorAssessmentAsync(int count);

    SitePills m_sites;
    PlatformPills m_platform;
    QList<NavCard> m_navAllCards;
    /// Those that the tiles are of.
    QStringList m_permissions;
};
