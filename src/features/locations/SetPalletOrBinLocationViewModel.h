#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/tables/LocationTransaction.h"
#include "features/locations/LocatedPallet.h"
#include "locations/BegunPlace.h"
#include "locations/LocationHistory.h"
#include "locations/PlaceScopes.h"
#include "locations/SavingLabel.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "pallets/locations/SitePrefixModel.h"

/// Puts pallets and bins into places. Depending on the settings the item is scanned first and then its place, part by
/// part, or the place stays and every scanned item goes there; the part that the save method names saves the move.
///
/// Everything that is scanned, typed or pressed is dealt with whole and one after the other. What is saved is always
/// the item on screen: while one is looked up the next waits, and of one that was refused nothing is left to save.
class SetPalletOrBinLocationViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    /// By what its number looks like.
    enum ItemKind {
        Pallet,
        /// Known to the packhouse system as a pallet.
        MultiGrowerBin,
        FieldBin,
        PresizedBin,
    };
    Q_ENUM(ItemKind)

private:
    Scope m_item{m_work};
    /// What the packhouse knows of the item that was scanned last, also once that was saved.
    Scope m_details;
    Scope m_room{m_work};
    PlaceScopes m_place{m_room};

    PROPERTY(QString, ItemNumber, m_item, "")
    /// What was scanned last, also after a save has emptied the entry.
    PROPERTY(QString, LastItemNumber, Scope::Page, "")
    PROPERTY(ItemKind, Kind, Scope::Page, Pallet)
    Q_PROPERTY(bool IsPalletVisible READ isPallet NOTIFY changedKind)
    Q_PROPERTY(bool IsBinVisible READ isFieldBin NOTIFY changedKind)
    Q_PROPERTY(bool IsPresizeBinVisible READ isPresizedBin NOTIFY changedKind)
    PROPERTY(LocatedPallet, PalletData, m_details)
    PROPERTY(wire::BinResultModel, Bin, m_details)
    /// How many bins stand in the entered row, and how many may: "5/12". Empty where that isn't known.
    PROPERTY(QString, BinLocationCount, m_details)

    PROPERTY(QString, LocationRoom, m_room, "")
    PROPERTY(QString, LocationRow, m_place.row, "")
    PROPERTY(QString, LocationColumn, m_place.position, "0")
    PROPERTY(QString, LocationHeight, m_place.position, "")
    /// The room that was entered or validated last.
    OPTIONAL_PROPERTY(MasterdataLocationRoom, SelectedRoom, m_room)
    LIST(MasterdataLocationRoom, Rooms, Scope::Page)
    LIST(SitePrefixModel, SitePrefixCollection, Scope::Page)
    PROPERTY(SitePrefixModel, DefaultSitePrefix, Scope::Page)

    /// What the operator can choose from depends on whether the item or its place comes first.
    PROPERTY(QStringList, SaveMethodCollection, Scope::Page)
    Q_PROPERTY(QString SelectedSaveMethod READ getSelectedSaveMethod WRITE setSelectedSaveMethod NOTIFY
            changedSelectedSaveMethod)

    Q_PROPERTY(LocationHistory *History READ getHistory CONSTANT)

public:
    SetPalletOrBinLocationViewModel();

    static bool looksPresized(const QString &text)
    {
        return text.startsWith(u'B') && text.size() >= 2 && text.size() <= 5;
    }
    bool isPallet() const { return m_Kind == Pallet || m_Kind == MultiGrowerBin; }
    bool isFieldBin() const { return m_Kind == FieldBin; }
    bool isPresizedBin() const { return m_Kind == PresizedBin; }
    LocationHistory *getHistory() { return &m_history; }
    QString getSelectedSaveMethod() const;
    void setSelectedSaveMethod(const QString &text);

    QString unsavedWork() const override { return hasOpenPlace() ? "the place of " + *PalletNo : QString(); }
    void Start() override { OnInitilizeScreen(); }
    void Resume() override { OnInitilizeScreen(); }
    /// Tells by prefix and length what was scanned.
    bool HandleScan(const QString &text) override;
    void Leave() override;

    /// Presized bins have short numbers, where there are any.
    Q_INVOKABLE static bool isItemNumber(const QString &text);
    Q_INVOKABLE void OnItemNumberTyped(const QString &text);
    /// A part of it is typed, chosen or scanned.
    Q_INVOKABLE void beginPlace();
    Q_INVOKABLE bool isPlaceOfItemBefore() const { return m_begun->isOfItemBefore(); }
    Q_INVOKABLE void OnPalletEnterAsync(const QString &text);
    Q_INVOKABLE void OnRoomEnterAsync(const QString &text);
    Q_INVOKABLE void OnRowEnterAsync(const QString &text);
    Q_INVOKABLE void OnColumnEnterAsync(const QString &text);
    Q_INVOKABLE void OnLevelEnterAsync(const QString &text);
    /// From the list of rooms.
    Q_INVOKABLE void OnRoomChosen(const MasterdataLocationRoom &room);
    Q_INVOKABLE void OnSitePrefixChosen(const SitePrefixModel &prefix);
    Q_INVOKABLE void OnSaveLocationAsync();

    /// Asks for the last item once more.
    Q_INVOKABLE void OnRefreshPalletData();
    /// The latest moves of this device.
    Q_INVOKABLE void OnShowHistoryAsync();
    /// Where the last pallet has been, as the packhouse system knows it.
    Q_INVOKABLE void OnShowLastLocationsAsync();

Q_SIGNALS:
    void changedSelectedSaveMethod();
    /// The entry where the operator goes on: "PALLET", "ROOM", "ROW", "COLUMN" or "LEVEL".
    void advanceLocationEntry(const QString &entry);

private:
    /// Fetches rooms and rows, where the network allows, and shows those that the device has. Does nothing once that
    /// has succeeded.
    void OnInitilizeScreen();
    using Entry = QCoro::Task<> (SetPalletOrBinLocationViewModel::*)(QString);
    /// What was typed into the entry of a part, and where its acceptance leads.
    void enqueueEntry(const QString &text, Entry enter, int savesWith, const char *next);
    QCoro::Task<> BindCombosAsync();
    QCoro::Task<> GetMasterDataAsync();

    QCoro::Task<> routeScan(QString scan, bool isAgain);
    QCoro::Task<> placeScanned(QString scan);
    QCoro::Task<> RoomEnterAsync(QString code);
    QCoro::Task<> RowEnterAsync(QString code);
    /// The room's list and labels name it, as Return does. Nothing of another one goes along.
    void enterRoom(const MasterdataLocationRoom &room);
    void enterRow(const MasterdataLocationRow &row);
    void askForColumn(bool isNeeded);
    QCoro::Task<> ColumnEnterAsync(QString column);
    QCoro::Task<> LevelEnterAsync(QString level);
    QCoro::Task<> levelScanned(QString scan);
    QCoro::Task<> RackingEnter(QString barcode, QString rackingPrefix);
    QCoro::Task<> accepted(int part);
    void confirmSitePrefix();

    QCoro::Task<> PalletEnterAsync(QString scan, bool isPlaceOfOther = true);
    /// Ends with the item accepted, or throws. The place of another may have to go.
    QCoro::Task<> takeItem(QString scan, bool isPlaceOfOther);
    QCoro::Task<> lookUpItem(QString number);
    QCoro::Task<> GetAndUpdatePalletData(QString number);
    QCoro::Task<> GetAndUpdateBinData(QString number);
    void showNothing();
    void forgetBinCount();
    void UpdateRoomRowBinCount();
    QCoro::Task<> LastLocationsAsync();

    std::optional<MasterdataLocationRoom> roomNamed(const QString &code) const;
    // These throw what an operator is told, and leave the room and the row that the codes stand for.
    void ValidateRoom(const QString &code, bool checkItemScanMatch);
    QCoro::Task<> ValidateRow(QString code);
    void ValidateColumn(const QString &column) const;
    void ValidateLevel(const QString &level) const;
    QCoro::Task<> ValidateRowBesideRoom();
    QCoro::Task<> ValidateBeforeSave();

    QCoro::Task<> SaveLocationAsync(bool isButton = false);
    void showPlace(const QString &place);
    void followRefusal(const LocationTransaction &move);
    QCoro::Task<bool> confirmMovingOn(LocationTransaction move);
    LocationTransaction enteredMove() const;
    QCoro::Task<std::optional<QString>> chosenSite();
    /// A place was begun for the item, and not saved.
    bool hasOpenPlace() const;
    /// The number of the item that a typed place is for may still stand typed, or be typed over by now.
    QCoro::Task<> takeItemOfPlace();

    LocationHistory m_history;
    /// The item that may be saved: what was accepted last. Empty while one is looked up, and after a refusal.
    Scoped<QString> PalletNo{m_item};
    /// The pallet's own site, where that is another and the operator may choose.
    Scoped<QString> overrideSiteCode{m_details};
    Scoped<BegunPlace> m_begun{m_room};
    Scoped<std::optional<MasterdataLocationRow>> m_row{m_place.row};
    /// The column was given since the last save.
    bool m_isColumnNew = false;
    /// The part that was entered last.
    int CurrentScanningType = -1;
    LocationTransaction m_lastSaved;
    /// The item is the one that was saved last, and wasn't named again since.
    bool m_isPutAway = false;
    SavingLabel m_savingLabel;
    std::stop_source m_newestBinCount;
    bool m_needsInitializing = true;
};
