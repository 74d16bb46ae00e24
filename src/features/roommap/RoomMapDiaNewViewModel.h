#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/roommap/data/RoomMapHelper.h"
#include "features/roommap/data/RowInventoryData.h"
#include "features/roommap/filter/RoomMapFilterCriteriaViewModel.h"
#include "features/roommap/map/RoomCards.h"
#include "features/roommap/map/RoomDrawing.h"
#include "features/roommap/popups/LostPalletsViewModel.h"
#include "features/roommap/popups/PalletInfoPopupViewModel.h"
#include "locations/LocationHistory.h"
#include "masterdata/tables/MasterdataSite.h"
#include "masterdata/tables/MasterdataStorageMethod.h"

/// The room map: what stands where in a coolstore, which of it meets a filter, and the pallet or bin "on the forks",
/// which a tap puts down.
///
/// Scans, taps and choices all wait their turn. So each finds the room, the filter and the forks as the one before left
/// them, and no answer of the server meets another room than the one that it is about.
class RoomMapDiaNewViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(RoomCards *Rooms READ rooms CONSTANT)
    Q_PROPERTY(RoomDrawing *Drawing READ drawing CONSTANT)
    Q_PROPERTY(RoomMapFilterCriteriaViewModel *Criteria READ criteria CONSTANT)
    Q_PROPERTY(PalletInfoPopupViewModel *PalletPopup READ palletPopup CONSTANT)
    Q_PROPERTY(LostPalletsViewModel *LostPallets READ lostPallets CONSTANT)
    Q_PROPERTY(LocationHistory *History READ history CONSTANT)

    LIST(MasterdataCoolstoreIntegration, MaterialGroups, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataCoolstoreIntegration, SelectedMaterialGroup, Scope::Page)
    LIST(MasterdataSite, Coolstores, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataSite, SelectedCoolstore, Scope::Page)
    Q_PROPERTY(QString CurrentCSRooms READ getCurrentCSRooms NOTIFY changedSelectedCoolstore)
    LIST(MasterdataStorageMethod, StorageMethods, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataStorageMethod, SelectedStorageMethod, Scope::Page)
    OPTIONAL_PROPERTY(CSRoom, SelectedCSRoom, Scope::Page)
    PROPERTY(bool, IsEnabledSite, Scope::Page, true)
    PROPERTY(bool, IsOnLine, Scope::Page, true)
    PROPERTY(bool, ShowMainFilter, Scope::Page)
    /// On the button that shows and hides the main filter.
    PROPERTY(QString, ExpandImage, Scope::Page, "expand_more")
    PROPERTY(QString, LoadingBatchesText, Scope::Page, "Loading Location Batches ...\nPlease wait.")
    PROPERTY(bool, CountsCurrentBackEndOnly, Scope::Page, true)
    PROPERTY(QString, FilterCriteriaHR, Scope::Page)
    /// The next tap on a bookmark empties it.
    PROPERTY(bool, ClearBookmarkText, Scope::Page)

    /// What the entry says: the number of the item on the forks, unless the operator has typed over it.
    PROPERTY(QString, PalletNo, m_work)
    PROPERTY(CSItem, PalletInfo, m_work)
    PROPERTY(CSBin, BinInfo, m_work)
    /// Also while the forks are empty.
    PROPERTY(bool, IsPallet, m_work, true)
    PROPERTY(bool, IsMultiGrowerBin, m_work)
    PROPERTY(bool, IsBin, m_work)

    /// Grows with every place whose tap has taken or put down an item.
    PROPERTY(int, HandledPlaces, Scope::Page)

    PROPERTY(bool, IsRowInfoOpen, Scope::Page)
    PROPERTY(QString, ShowRowInfoTitle, Scope::Page)
    LIST(RowInventoryData, RowInventory, Scope::Page)
    PROPERTY(int, PopupViewMinHeight, Scope::Page)
    PROPERTY(int, PopupViewMinWidth, Scope::Page)

public:
    RoomMapDiaNewViewModel();

    void Start() override;
    bool HandleScan(const QString &text) override;
    void Leave() override;
    /// From the side view it leads to the top view; from there nowhere while the page is busy.
    bool BeforeNavigateBack(Page *page) override;

    RoomCards *rooms() { return &m_rooms; }
    RoomDrawing *drawing() { return &m_drawing; }
    RoomMapFilterCriteriaViewModel *criteria() { return &m_criteria; }
    PalletInfoPopupViewModel *palletPopup() { return m_palletPopup.get(); }
    LostPalletsViewModel *lostPallets() { return m_lostPallets.get(); }
    LocationHistory *history() { return &m_history; }
    QString getCurrentCSRooms() const
    {
        return m_SelectedCoolstore ? m_SelectedCoolstore->Code + " Rooms" : QString("No CS");
    }

    // Each takes a row of its list, or nothing.
    Q_INVOKABLE void ChooseMaterialGroup(const QVariant &group);
    Q_INVOKABLE void ChooseCoolstore(const QVariant &site);
    Q_INVOKABLE void ChooseStorageMethod(const QVariant &method);

    Q_INVOKABLE void OnRoomSelected(const QString &roomCode);
    Q_INVOKABLE void OnRoomMapRefresh();
    /// One of three, from 0: empties it, sets it to the row that was tapped last, or goes to its row.
    Q_INVOKABLE void ActivateBookmark(int button);
    Q_INVOKABLE void OnFavoriteCurrentRoomCommand();

    /// Return in the entry.
    Q_INVOKABLE void OnNumberEntered();
    Q_INVOKABLE void OnRowTapped(const QString &rowCode);
    Q_INVOKABLE void OnRowLongTapped(const QString &rowCode);
    Q_INVOKABLE void OnDiaLocationTapped(const QString &locationName);
    Q_INVOKABLE void OnDiaLocationLongTapped(const QString &locationName);

    Q_INVOKABLE void OnFilterPopupShow();
    /// Puts the working copy in force.
    Q_INVOKABLE void OnRefreshFilters();
    Q_INVOKABLE void OnFilterPopupClear();
    Q_INVOKABLE void OnRefreshOpenOrders();
    Q_INVOKABLE void OnRefreshPackruns();
    // These arrows of the filter's popup ask the server after a pause of two seconds.
    Q_INVOKABLE void OnOrdersRefreshTapped();
    Q_INVOKABLE void OnEnvelopesRefreshTapped();
    Q_INVOKABLE void OnMissionRequestsRefreshTapped();

    Q_INVOKABLE void OnLostPallets();
    Q_INVOKABLE void OnShowHistory();
    Q_INVOKABLE void OnShowLastLocations();

protected:
    /// What the page says while it works; "%1" is the room or the row.
    struct Words {
        QString loadingData = "Loading data ...\nPlease wait.";
        QString updatingMap = "Updating the map ...\nPlease wait.";
        QString loadingRoom = "Loading Room %1 ...\nPlease wait.";
        QString loadingRow = "Loading Row %1 ...\nPlease wait.";
        QString refreshingRow = "Refreshing the Row Side view ...\nPlease wait.";
        QString loadingLostPallets = "Loading Lost Pallets ...\nPlease wait.";
        QString loadingDeviceHistory = "Loading Device Pallet Location history ...\nPlease wait.";
        QString loadingPalletHistory = "Loading Pallet Location history ...\nPlease wait.";
        QString loadingRowFailed = "Error Row SideView";
        QString refreshingRowFailed = "Error - Get pallets for Room";
        QString locatingPalletFailed = "Error locating Pallet";
        QStringList allocations{"On Order: ", "Allocated to: ", "PreAllocated to: ", "PreLoaded to: "};
    };
    enum class ItemKind { Pallet, MultiGrowerBin, Bin };

    // What earlier forms of the map do otherwise

    virtual QCoro::Task<> InitAsync();
    /// Fills the pickers, and chooses what was chosen last.
    virtual QCoro::Task<> InitializeBaseAsync();
    virtual QCoro::Task<> OnMaterialGroupChange();
    virtual QCoro::Task<> OnSiteChange();
    /// Refuses while something isn't chosen that the server needs to know.
    virtual void CheckForValidCS() const;
    /// Refuses to refresh the map or the open orders while something isn't chosen that the server needs to know.
    virtual void checkBeforeRefresh() const { CheckForValidCS(); }
    virtual QCoro::Task<> loadColours();
    virtual RoomMapScope scope() const;
    /// The room as it is fetched and drawn.
    virtual CSRoom asDrawn(const CSRoom &room) const { return room; }
    /// Takes from a pallet of the room what this form doesn't know of it. It is called on any thread.
    using Forget = void (*)(CSItem &pallet);
    virtual Forget forgetting() const { return nullptr; }
    /// What follows the prefix of a room's or row's label.
    virtual QString codeOnLabel(const QString &rest) const { return rest.trimmed(); }
    virtual QCoro::Task<> OnRoomSelectedAsync(CSRoom room);
    virtual QCoro::Task<> RefreshAsync();
    virtual void showRoomStatus(const QList<wire::CSRoomStatus> &statuses);
    /// Fills the bars of the rooms' cards.
    virtual QCoro::Task<Verdict> GetRoomVarietyCompositionsByCoolstoreCode(Asking asking);
    virtual void offerOrders(const QList<wire::RoomMapOrder> &orders);
    /// True when it has put an item on the forks.
    virtual QCoro::Task<bool> OnScanAsync(QString scan);
    virtual QCoro::Task<> OnRowTappedAsync(CSRow row);
    virtual QCoro::Task<> OnRowLongTappedAsync(CSRow row);
    virtual QCoro::Task<> OnLocationTappedAsync(CSLocation location);
    virtual QCoro::Task<> showLastLocations(QString title);

    /// These two do nothing once the page has closed. A job that is `alone` swallows a glove's second tap.
    void inTurn(Job job, JobOptions options = {}, Caller caller = Caller::current());
    void alone(Job job, JobOptions options = {}, Caller caller = Caller::current());
    bool isClosed() const { return m_closing.stop_requested(); }
    /// Notes whether there is a network, for the strip.
    bool checkNetwork();
    /// Without a network it tells the operator this, and the map that it stays as it is.
    QCoro::Task<bool> needNetwork(QString otherwise);

    /// Rooms, pickers and what the filter offers. `groupId` is the integration to choose, else "All" is.
    QCoro::Task<> fillPickers(int groupId, QString siteCode);
    /// Only with the internet.
    QCoro::Task<> InitializeMasterData();
    /// Nothing stands in it yet. Refuses one without rows.
    QCoro::Task<LoadedRoom> withItsRows(CSRoom room);
    /// False when the room that was drawn stays.
    QCoro::Task<bool> RefreshRoomAsync(CSRoom room);
    /// Shows the row from the side. False when that has failed, and the operator knows.
    QCoro::Task<bool> InitRowSideDiaViewAsync(CSRow row);
    /// Marks the map, and leaves the rooms' counts as they are.
    void setFilter(const RoomMapFilter &filter);
    /// Takes out of the filter what was chosen among the choices of a material group.
    void dropCriteriaOfGroup();
    QCoro::Task<> UpdateUIOnFilterChangeAsync(RoomMapFilter filter);

    static bool isLocationScan(const QString &scan);
    QCoro::Task<> OnLocationScanAsync(QString scan);
    /// The number of what is on the forks; empty when they are.
    QString onForks() const { return m_IsBin ? m_BinInfo.BinNumber : m_pallet->PalletNumber; }
    void takeOnForks(CSItem pallet, ItemKind kind = ItemKind::Pallet);
    void emptyForks() { m_work.end(); }
    /// Refuses a pallet that a tap on the map has put on the forks, when another device has moved it since it was
    /// drawn: what the driver has taken up there is another.
    void requireWhereDrawn(const CSItem &drawn);
    /// With its colours. Offline it is what the map has of it, or the bare number.
    QCoro::Task<std::optional<CSItem>> lookUpPallet(QString number, ItemKind kind = ItemKind::Pallet);

    /// Of what is on the forks, at the selected site.
    LocationTransaction moveTo(const ItemPlace &place) const;
    ItemPlace placeOf(const CSLocation &location) const;
    /// Stores the move; only then the map follows, the forks are empty and the operator hears of it.
    QCoro::Task<> putDown(LocationTransaction move, QString confirmation = "Location transaction successfully saved.");
    /// Puts the item down in a row as a whole, or tells the operator why it can't be stored.
    QCoro::Task<> putIntoRow(LocationTransaction move);

    Words m_words;
    RoomCards m_rooms;
    RoomDrawing m_drawing;
    RoomMapFilterCriteriaViewModel m_criteria;
    LocationHistory m_history;
    RoomMapFilter currentFilter;
    const QString DefaultProduce;
    /// While the page starts it keeps quiet about lists that the server refuses.
    bool IsLoading = true;

private:
    Job whileOpen(Job job);
    void offerSites(std::optional<int> coolstoreIntegrationId);

    /// Nothing unless all of it has come.
    QCoro::Task<std::optional<LoadedRoom>> SetInventoryForRoomAsync(LoadedRoom loaded);
    QCoro::Task<> RefreshDiaRowSideViewAsync();
    /// The map has followed a move that the server didn't take.
    void reloadAfterRefusal();
    void ClearSCreen();
    QCoro::Task<> goToBookmark(QString bookmark);
    QCoro::Task<> askAboutForks(QString site);

    QCoro::Task<> GetAndUpdateFilteredRoomStatusAsync();
    /// While the operator goes on.
    void updateBars();
    void reloadAfterPause(Job reload, JobOptions options);
    QCoro::Task<> RefreshOpenOrders();
    QCoro::Task<> RefreshPackruns();
    QCoro::Task<> GetEnvelopes();
    QCoro::Task<> GetMissionRequestNumbers();
    QCoro::Task<> tellErrorResponse(Verdict verdict);

    QCoro::Task<bool> OnPalletScan(QString number, ItemKind kind);
    QCoro::Task<bool> OnBinScanAsync(QString number);
    QCoro::Task<> scanRow(QString scan, QString rowCode);
    void noteEmptiedEntry();
    /// Says on the panel when the selected room can't take what is on the forks.
    void showLocateHint();

    QCoro::Task<> tapRowAsync(QString rowCode);
    QCoro::Task<bool> mayOverfill(CSLocation location);
    void ShowRowEnquiry(const CSRow &row);

    const std::shared_ptr<PalletInfoPopupViewModel> m_palletPopup = std::make_shared<PalletInfoPopupViewModel>();
    const std::shared_ptr<LostPalletsViewModel> m_lostPallets = std::make_shared<LostPalletsViewModel>();
    PalletColours m_colours;
    /// On the forks, as the map would draw it; PalletInfo is how the strip shows it.
    Scoped<CSItem> m_pallet{m_work};
    /// The row that was tapped last.
    std::optional<CSRow> selectedRowData;
    /// The room that the operator named last, by its label, a tap or a bookmark, until they tap a row. Row labels are
    /// meant for that room, also when it couldn't be drawn.
    std::optional<QString> m_namedRoom;
    /// The row's label that has put the last item down.
    struct {
        QString label;
        QElapsedTimer since;
    } m_putDown;
    QString m_downloadedSite;
    bool m_awaitsReload = false;
    std::stop_source m_closing, m_bars;
};
