#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/tables/LocationTransaction.h"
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
    ANNOUNCED_PROPERTY(QString, ItemNumber, "")
    ANNOUNCED_PROPERTY(QString, LocationRoom, "")
    ANNOUNCED_PROPERTY(QString, LocationRow, "")
    ANNOUNCED_PROPERTY(QString, LocationColumn, "0")
    ANNOUNCED_PROPERTY(QString, LocationHeight, "")
    ANNOUNCED_PROPERTY(int, LocTransCount, 0)
    ANNOUNCED_PROPERTY(int, LocTransErrCount, 0)
    LIST(LocationTransaction, Transactions)
    /// Those that are chosen in the list, to be deleted.
    ANNOUNCED_PROPERTY(QVariantList, SelectedLocTrans)
    LIST(SitePrefixModel, SitePrefixCollection)
    ANNOUNCED_PROPERTY(SitePrefixModel, DefaultSitePrefix)
    ANNOUNCED_PROPERTY(bool, ShowSitePrefixInLocation, false)
    LIST(MasterdataLocationRoom, RoomsCollection)
    /// Those of all rooms.
    LIST(MasterdataLocationRow, RowsCollection)
    ANNOUNCED_PROPERTY(bool, IsPallet, false)
    /// Else the bin's panel is shown.
    ANNOUNCED_PROPERTY(bool, IsPalletVisible, true)
    ANNOUNCED_PROPERTY(bool, IsBinVisible, false)
    ANNOUNCED_PROPERTY(wire::EnquiryLiteModel, Lite)
    ANNOUNCED_PROPERTY(wire::BinResultModel, Bin)
    Q_PROPERTY(MaterialModel *Material READ getMaterial CONSTANT)
    /// The queue is being sent, deleted from or read.
    ANNOUNCED_PROPERTY(bool, IsRefreshing, false)
    ANNOUNCED_PROPERTY(bool, IsVisibleWhenSending, false)
    Q_PROPERTY(bool IsHiddenWhenSending READ isHiddenWhenSending NOTIFY changedIsVisibleWhenSending)
    /// Behind the counts of what waits.
    Q_PROPERTY(QColor BatchCountColor READ getBatchCountColor NOTIFY changedIsVisibleWhenSending)
    /// For the entry of rows: the input method hint for digits, or none.
    Q_PROPERTY(int KeyboardType READ getKeyboardType NOTIFY changedKeyboardType)
    /// These two are the page's own to use.
    ANNOUNCED_PROPERTY(QVariant, Enquiry)
    ANNOUNCED_PROPERTY(bool, IsAdvancing, false)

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
    void ResetText(bool clearPallet);
    void show(const wire::EnquiryModel &pallet);
    /// The one that completes the codes of rooms.
    void showSitePrefix();

    MaterialModel m_material;
    std::optional<MasterdataLocationRoom> oRoom;
    std::optional<MasterdataLocationRow> oRow;
    int CurrentScanningType = -1;
    /// The item that was accepted last; empty after a refusal.
    QString m_item;
    LocationTransaction m_lastSaved;
    QElapsedTimer m_sinceLastSave;
};
