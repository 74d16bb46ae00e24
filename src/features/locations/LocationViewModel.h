#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/tables/LocationTransaction.h"
#include "locations/PlaceScopes.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "pallets/locations/MaterialModel.h"
#include "pallets/locations/SitePrefixModel.h"
#include "server/records/EnquiryRecords.h"

#include <QColor>
#include <QElapsedTimer>

/// Locates scanned items for pages that are built of PalletEntry and PalletInfo, with the queue beside it. It has the
/// scan rules that these pages know: every refusal is an alert, and a racking barcode saves by itself.
///
/// Scans are dealt with whole and one after the other, so that what is saved is the item on screen.
class LocationViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Scope m_entry{m_work};
    Scope m_room{m_work};
    PlaceScopes m_place{m_room};
    ANNOUNCED_PROPERTY(QString, ItemNumber, m_entry, "")
    ANNOUNCED_PROPERTY(QString, LocationRoom, m_room, "")
    ANNOUNCED_PROPERTY(QString, LocationRow, m_place.row, "")
    ANNOUNCED_PROPERTY(QString, LocationColumn, m_place.position, "0")
    ANNOUNCED_PROPERTY(QString, LocationHeight, m_place.position, "")
    ANNOUNCED_PROPERTY(int, LocTransCount, Scope::Page, 0)
    ANNOUNCED_PROPERTY(int, LocTransErrCount, Scope::Page, 0)
    LIST(LocationTransaction, Transactions, Scope::Page)
    /// Those that are chosen in the list, to be deleted.
    ANNOUNCED_PROPERTY(QVariantList, SelectedLocTrans, Scope::Page)
    LIST(SitePrefixModel, SitePrefixCollection, Scope::Page)
    ANNOUNCED_PROPERTY(SitePrefixModel, DefaultSitePrefix, Scope::Page)
    ANNOUNCED_PROPERTY(bool, ShowSitePrefixInLocation, Scope::Page, false)
    LIST(MasterdataLocationRoom, RoomsCollection, Scope::Page)
    /// Those of all rooms.
    LIST(MasterdataLocationRow, RowsCollection, Scope::Page)
    ANNOUNCED_PROPERTY(bool, IsPallet, Scope::Page, false)
    /// Else the bin's panel is shown.
    ANNOUNCED_PROPERTY(bool, IsPalletVisible, Scope::Page, true)
    ANNOUNCED_PROPERTY(bool, IsBinVisible, Scope::Page, false)
    ANNOUNCED_PROPERTY(wire::EnquiryLiteModel, Lite, Scope::Page)
    ANNOUNCED_PROPERTY(wire::BinResultModel, Bin, Scope::Page)
    Q_PROPERTY(MaterialModel *Material READ getMaterial CONSTANT)
    /// The queue is being sent, deleted from or read.
    ANNOUNCED_PROPERTY(bool, IsRefreshing, Scope::Page, false)
    ANNOUNCED_PROPERTY(bool, IsVisibleWhenSending, Scope::Page, false)
    Q_PROPERTY(bool IsHiddenWhenSending READ isHiddenWhenSending NOTIFY changedIsVisibleWhenSending)
    /// Behind the counts of what waits.
    Q_PROPERTY(QColor BatchCountColor READ getBatchCountColor NOTIFY changedIsVisibleWhenSending)
    /// For the entry of rows: the input method hint for digits, or none.
    Q_PROPERTY(int KeyboardType READ getKeyboardType NOTIFY changedKeyboardType)
    /// These two are the page's own to use.
    ANNOUNCED_PROPERTY(QVariant, Enquiry, Scope::Page)
    ANNOUNCED_PROPERTY(bool, IsAdvancing, Scope::Page, false)

public:
    LocationViewModel();

    MaterialModel *getMaterial() { return &m_material; }
    bool isHiddenWhenSending() const { return !m_IsVisibleWhenSending; }
    QColor getBatchCountColor() const;
    int getKeyboardType() const;

    /// Fetches rooms and rows where there is internet, and shows what the device has. Pages await it before they open.
    QCoro::Task<> Load() override;

    /// Which part `ProcessScan` checks before it is taken: a value of SaveMethodType, None for no check.
    int ValidationType = -1;
    Q_INVOKABLE void ProcessScan(const QString &itemScan);
    Q_INVOKABLE void ProcessSaveLocation();
    Q_INVOKABLE void ProcessSend();
    Q_INVOKABLE void ProcessDelete();
    Q_INVOKABLE void ProcessRefreshTransaction();
    /// The page calls these when it hears that the queue is being sent, and that it no longer is.
    Q_INVOKABLE void ProcessStartSending() { setIsVisibleWhenSending(true); }
    Q_INVOKABLE void ProcessEndSending() { setIsVisibleWhenSending(false); }

Q_SIGNALS:
    void changedKeyboardType();

private:
    /// In turn. A refusal is an alert, any other failure the error page.
    void enqueueEntry(Job job);
    void changeQueue(Job job);

    QCoro::Task<> check(QString part);
    QCoro::Task<> OnProcessScan(QString scan);
    QCoro::Task<> rackingScan(QString barcode, QString prefix);
    QCoro::Task<> palletScan(QString scan);
    QCoro::Task<> binScan(QString scan);
    void roomScan(const QString &code);
    void takeRoom(const QString &code);
    void takeRow(const QString &code);
    QCoro::Task<> rowScan(QString code);
    void columnScan(QString code);
    void levelScan(QString code);
    QCoro::Task<> saveIfDue();

    void ValidatePallet(const QString &item);
    void ValidateRoom(const QString &code, bool checkStorage);
    QCoro::Task<> ValidateRow(QString code);
    void ValidateColumn(const QString &column) const;
    void ValidateLevel(const QString &level) const;
    QCoro::Task<> ValidateBeforeSave();
    QCoro::Task<> OnProcessSaveLocationAsync();
    void show(const wire::EnquiryModel &pallet);
    /// The one that completes the codes of rooms.
    void showSitePrefix();

    MaterialModel m_material;
    std::optional<MasterdataLocationRoom> oRoom;
    std::optional<MasterdataLocationRow> oRow;
    int CurrentScanningType = -1;
    /// The item that was accepted last; empty after a refusal.
    Scoped<QString> m_item{m_entry};
    LocationTransaction m_lastSaved;
    QElapsedTimer m_sinceLastSave;
};
