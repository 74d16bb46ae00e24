#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/partner/StorePlace.h"
#include "locations/PlaceLabel.h"
#include "masterdata/tables/MasterdataBrenmoCoolstore.h"
#include "masterdata/tables/MasterdataBrenmoFacility.h"
#include "masterdata/tables/MasterdataBrenmoProduce.h"
#include "server/records/BrenmoLogisticsRecords.h"
#include "server/records/CommonRecords.h"
#include "server/SharedRecord.h"

/// The four jobs in the logistics partner's store. Each of its two pages has one of these, and offers two of the jobs.
///
/// Scans, entries and buttons are handled in turn: what is scanned during a save waits for its end. Nothing is kept on
/// the device; a list that wasn't accepted stays on the screen.
class ReceiptTransferViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Scope m_receipt;
    /// The transfer, or the return.
    Scope m_outgoing;
    /// What is being received, or located.
    Scope m_item;

    PROPERTY(bool, IsReceiptOptionChecked, Scope::Page, false)
    PROPERTY(bool, IsLocationOptionChecked, Scope::Page, false)
    Q_PROPERTY(StorePlace *Place READ place CONSTANT)

    LIST(MasterdataBrenmoProduce, Produces, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataBrenmoProduce, SelectedProduce, Scope::Page)
    LIST(MasterdataBrenmoFacility, Facilities, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataBrenmoFacility, SelectedFacility, Scope::Page)
    LIST(MasterdataBrenmoCoolstore, Coolstores, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataBrenmoCoolstore, SelectedCoolstore, m_outgoing)

    /// Of the receipt, or of the return.
    PROPERTY(QString, DocketNumber, m_receipt, "")
    /// The item that is being received, or located.
    PROPERTY(QString, ItemNumber, m_item, "")
    /// The newest first.
    LIST(partner::ReceiptItem, ReceiptItems, m_receipt)

    PROPERTY(QString, TransferNumber, m_outgoing, "")
    PROPERTY(QString, TransferItemNumber, m_outgoing, "")
    /// Of the transfer, or of the return; the newest last.
    LIST(partner::TransferItem, TransferItems, m_outgoing)

    PROPERTY(partner::ItemFacts, Facts, Scope::Page)
    PROPERTY(QString, LocationsError, m_item, "")
    PROPERTY(bool, IsEnabledLocationPanelSave, m_item, false)

    PROPERTY(QString, DocketDate, m_outgoing, "")
    PROPERTY(QString, TruckNumber, m_outgoing, "")
    PROPERTY(QString, ReturnItemNumber, m_outgoing, "")

public:
    enum Jobs { ReceiptsAndTransfers, LocationsAndReturns };

    explicit ReceiptTransferViewModel(Jobs jobs);

    StorePlace *place() { return &m_place; }

    QString unsavedWork() const override;
    void Start() override;
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void EnableReceipts() { setIsReceiptOptionChecked(true); }
    Q_INVOKABLE void EnableTransfers() { setIsReceiptOptionChecked(false); }
    Q_INVOKABLE void EnableLocations();
    Q_INVOKABLE void EnableReturns();

    Q_INVOKABLE void OnRow_Completed(const QString &text) { placeTyped(text, PlaceLabel::Row); }
    Q_INVOKABLE void OnPosition_Completed(const QString &text) { placeTyped(text, PlaceLabel::Column); }
    /// The room with this description, if there is one, counts as scanned.
    Q_INVOKABLE void GetCodeFromDescription(const QString &description);

    Q_INVOKABLE void ItemScanned(const QString &item);
    Q_INVOKABLE void SendReceiptDataToTarsel();
    Q_INVOKABLE void ClearReceiptData();

    Q_INVOKABLE void TransferItemScanned(const QString &item);
    Q_INVOKABLE void SendTransfer();
    Q_INVOKABLE void ClearTransferData();

    /// The newest scan counts, but never at the cost of an item whose save was asked for.
    Q_INVOKABLE void LocationItemScanned(const QString &item);
    /// For the item that was scanned last. It does nothing while that item's save waits or runs.
    Q_INVOKABLE void SendItemLocationDataToTarsel();

    Q_INVOKABLE void ReturnItemScanned(const QString &item);
    /// Looks up the docket whose number was entered, or else the next free one. That which is shown already is only
    /// looked up again, unless the operator wants `another`.
    Q_INVOKABLE void GetBrenmoNextFreeValidDocketNumber(bool another = false);
    Q_INVOKABLE void ReturnLoadSend();
    Q_INVOKABLE void ClearCoolstoreReturns();

private:
    /// What sets one save apart from the others.
    struct Saving {
        QString busy{};
        /// Of the alert about a failure.
        QString title;
        /// Tells the store's words; without it they are recorded, and told like a failure.
        std::function<QCoro::Task<>(QString reason)> refused{};
        /// The alert about success. Without a title it is a notice.
        QString saved, savedTitle{};
        std::function<void()> clear;
    };
    static QCoro::Task<Verdict> save(QCoro::Task<wire::WsResponseModel> request, Saving saving);
    static QCoro::Task<> tellSaved(Saving saving);
    using IsBooked = std::function<bool(const partner::EnquiryItem &known)>;
    /// For a list that the store refuses with an item that it has booked: after a lost answer those leave it first.
    template <class Line, class Send>
    QCoro::Task<> saveOnce(
        ObservableList<Line> *lines, QStringList *unanswered, IsBooked isBooked, Send send, Saving saving);
    /// For a step that waits for nothing but its turn.
    void inTurn(std::function<void()> step);
    /// Appends the item to the transfer or return, unless it is listed. True when it is a new line.
    QCoro::Task<bool> listOutgoing(partner::TransferItem line, QString paper);

    QCoro::Task<> GetMasterData();
    void itemScanned(const QString &item);
    void docketScanned(const QString &number);
    void placeTyped(const QString &code, PlaceLabel::Part part);
    void placeScanned(const QString &label, const QString &code, PlaceLabel::Part part);
    void takePlace(const QString &code, PlaceLabel::Part part, bool isReceipt);
    /// Whether the operator gives up this many items of a list, if there are any.
    QCoro::Task<bool> askToClear(qsizetype items);
    qsizetype newItemCount() const;

    QCoro::Task<> receive(QString item);
    bool isItemWaiting() const;
    void AddReceiptItem();
    void noteWhatComesFirst();
    void placeItem();
    QCoro::Task<> sendReceipt();
    void clearReceipt();
    QCoro::Task<> sendTransfer();
    void clearTransfer();

    /// Another place was given to the item that was looked up, and not sent.
    bool hasOpenPlace() const { return !m_foundItem->isEmpty() && m_place.hasChanged(); }
    bool isItemFound() const { return !m_ItemNumber.isEmpty() && m_ItemNumber == *m_foundItem; }
    QCoro::Task<> enquire(QString item, std::stop_token overtaken);
    QCoro::Task<> sendLocation(int scan, bool hasReadRefusal);
    void showRefusal(const QString &reason);
    void ClearLocationItemtData(bool clearAll);
    bool mayOpen(const QString &label) const override;

    static QCoro::Task<Asked<wire::GetBrenmoNextFreeValidDocketReturnData>> askForDocket(QString number);
    QCoro::Task<> fetchDocket(bool another = false);
    void showDocket(const wire::GetBrenmoNextFreeValidDocketReturnData &docket);
    void showReturned(const QList<partner::TransferItem> &onDocket);
    /// False when the store doesn't tell a number in place of one that others have used.
    QCoro::Task<bool> catchUp();
    QJsonObject enteredForReturn() const;
    QCoro::Task<> sendReturn();
    void clearReturn();

    /// That of the return, which the store has looked up: it may hold items that a save without them would take off.
    struct ShownDocket {
        QString number;
        /// The items with which it came.
        QList<partner::TransferItem> items;
        /// Those that were sent since without an answer.
        QList<partner::TransferItem> unanswered;
        /// What was chosen before it brought its own.
        std::optional<Optional<MasterdataBrenmoProduce>> chosenProduce;
    };

    const Jobs m_jobs;
    StorePlace m_place;
    /// The items that were sent with this docket, or with this transfer, without an answer.
    QStringList m_unansweredReceipts, m_unansweredTransfers;
    /// The items that are scanned to be located are counted off.
    int m_lastScan = 0;
    /// The one of them that the store has described: the place that is given is for it.
    Scoped<QString> m_foundItem{m_item};
    /// The newest part of its place was refused.
    Scoped<bool> m_isPlaceRefused{m_item};
    /// What the operator scans first, each item or its place, as far as the receipt has shown.
    enum class First { Unknown, Item, Place };
    Scoped<First> m_first{m_receipt};
    /// The newest item has got a place that was scanned behind it.
    Scoped<bool> m_isPlaced{m_receipt};
    Scoped<ShownDocket> m_shownDocket{m_outgoing};
    SharedRecord m_return{m_outgoing, {this}, [this] { return enteredForReturn(); }};
};
