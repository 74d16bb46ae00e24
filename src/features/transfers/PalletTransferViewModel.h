#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/transfers/PalletTransfer_ScannedPallets.h"
#include "masterdata/tables/MasterdataCoolstoreIntegration.h"
#include "masterdata/tables/MasterdataExternalCoolstore.h"
#include "masterdata/tables/MasterdataSite.h"
#include "masterdata/tables/MasterdataSupplier.h"
#include "pallets/loads/SignatureSheet.h"
#include "pallets/loads/TruckLine.h"
#include "pallets/rows/ProgressSteps.h"
#include "server/records/PalletTransferRecords.h"
#include "server/SharedRecord.h"

/// Both ends of a transfer. The sending site creates it, scans pallets onto it and commits it; the receiving site looks
/// it up, ticks its pallets off and receipts it. The server keeps the load, and this a copy. Each topic has its own
/// source file.
class PalletTransferViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    // Both are chosen for the next transfer while the one before may still be open.
    Scope m_destination, m_count;

    /// This is the receiving end.
    Q_PROPERTY(bool ReceiptData MEMBER m_receiptData CONSTANT)
    Q_PROPERTY(ProgressSteps *Steps READ steps CONSTANT)
    Q_PROPERTY(TruckLine *Truck READ truck CONSTANT)
    Q_PROPERTY(SignatureSheet *Signatures READ signatures CONSTANT)

    // From where to where. What depends on a choice follows it, whoever makes it.
    LIST(MasterdataCoolstoreIntegration, CoolstoreIntegrationCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataCoolstoreIntegration, SelectedCoolstoreIntegration, Scope::Page)
    PROPERTY(bool, IsExternal, Scope::Page, false)
    Q_PROPERTY(bool IsInternal READ getIsInternal NOTIFY changedIsExternal)
    /// Those of the material group.
    LIST(MasterdataSite, SiteCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataSite, SendingSite, Scope::Page)
    LIST(MasterdataSite, SiteCollectionExcludingSource, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataSite, ReceivingSite, m_destination)
    LIST(MasterdataExternalCoolstore, ExSiteCollectionExcludingSource, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataExternalCoolstore, ExReceivingSite, Scope::Page)
    LIST(MasterdataSupplier, SupplierCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataSupplier, SendingSupplier, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataSupplier, ReceivingSupplier, m_destination)
    Q_PROPERTY(bool TransferFieldsEditable READ getTransferFieldsEditable NOTIFY changedTransferId)

    // The transfer
    /// What stands in the entry.
    PROPERTY(QString, TransferNumber, m_work, "")
    /// 0 until the server has told it.
    PROPERTY(int, TransferId, m_work, 0)
    /// Under which the receiving site books the load.
    PROPERTY(QString, ReceiptNumber, m_work, "")
    PROPERTY(bool, EnableCreate, m_work, true)
    PROPERTY(DateTime, TransferDate, m_work, DateTime::today)
    Q_PROPERTY(QString TransferDateDesc READ getTransferDateDesc NOTIFY changedTransferDate)
    PROPERTY(QString, Temperature, m_work, "")
    PROPERTY(QString, Notes, m_work, "")
    PROPERTY(bool, IsPIPSChecklistEnabled, m_work, false)
    PROPERTY(bool, HasChecklist, m_work, false)

    // Its pallets
    PROPERTY(QString, PalletNumber, m_work, "")
    /// How many it is to carry.
    PROPERTY(int, PalletCount, m_count, 0)
    /// Sending: those that are on it.
    LIST(PalletTransfer_ScannedPallets, ScannedPalletList, m_work)
    /// Receiving: those that are still to be scanned.
    LIST(PalletTransfer_ScannedPallets, ReceivedPalletList, m_work)
    Q_PROPERTY(int ScannedPalletCount READ getScannedPalletCount NOTIFY changedProgress)
    PROPERTY(int, ReceivedPalletCount, m_work, 0)
    /// Whole percent of PalletCount.
    Q_PROPERTY(double Progress READ getProgress NOTIFY changedProgress)

public:
    explicit PalletTransferViewModel(bool receiptData);

    ProgressSteps *steps() { return &m_steps; }
    TruckLine *truck() { return &m_truck; }
    SignatureSheet *signatures() { return &m_signatures; }
    bool getIsInternal() const { return !m_IsExternal; }
    bool getTransferFieldsEditable() const;
    QString getTransferDateDesc() const { return m_TransferDate.toString("dd MMMM yyyy", QLocale()); }
    int getScannedPalletCount() const { return m_ScannedPalletList.size(); }
    double getProgress() const;

    void Start() override;
    /// Which pallets have arrived only this page knows, until the load is receipted.
    QString unsavedWork() const override;
    /// A pallet, a transfer's barcode or that of a trucking company.
    bool HandleScan(const QString &text) override;
    /// Transfers have no such label as packs.
    bool mayOpen(const QString &label) const override;
    Q_INVOKABLE void OnTransferNumber_Completed(const QString &typed);
    Q_INVOKABLE void OnPalletNumber_Completed(const QString &number);

    Q_INVOKABLE void ProcessCreate();
    Q_INVOKABLE void ProcessSave();
    Q_INVOKABLE void ProcessCommitAndPrint();
    Q_INVOKABLE void ProcessReceipt();
    /// Keeps the material group, the sending site, the type and an external destination for the next transfer.
    Q_INVOKABLE void ProcessClear();
    Q_INVOKABLE void OpenChecklist();

Q_SIGNALS:
    void changedProgress();

private:
    static constexpr char FailureTitle[] = "Pallet Transfer";

    // PalletTransferViewModel.cpp
    QCoro::Task<> GetMasterData();
    void ClearScreen();
    /// Tells a failure in an alert, and leaves a refusal to `raiseRefusal`.
    static Asking asking(const QString &busy);
    /// Shows it on the error page, after these words.
    void raiseRefusal(const Verdict &verdict, const QString &before = {});
    /// With the material group and the operator.
    template <class Request> Request newRequest() const
    {
        Request request;
        if constexpr (requires { request.ErrorMessage; })
            request.ErrorMessage = "";
        request.CoolstoreIntegrationId = requireGroup().CoolstoreIntegrationID;
        request.AppUserName = AppUserName();
        return request;
    }
    static QString AppUserName();

    // TransferChoices.cpp. What is required and missing is thrown as a refusal.
    void followChoices();
    void OnCoolstoreIntegration_SelectedChanged();
    void OnSendingSite_SelectedChanged();
    void OnReceivingSite_SelectedChanged();
    void OnReceivingExCoolstore_SelectedChanged();
    void OnTransferType_SelectionChanged();
    void updateInternalDestinationSites();
    void UpdateExternalDestinationSites();
    std::optional<MasterdataSite> siteWith(const QString &code) const;
    std::optional<MasterdataSupplier> supplierWith(const QString &code) const;
    std::optional<QString> receivingCode() const;
    const MasterdataCoolstoreIntegration &requireGroup() const;
    QString requireSendingCode(const QString &title = FailureTitle) const;
    QString requireReceivingCode(const QString &title = FailureTitle) const;
    void requireTransferNumber(const QString &title) const;
    QString withSendingSite(const QString &number) const;
    QString fullTransferNumber() const;

    // TransferLookup.cpp
    void openTransfer(const QString &number);
    QCoro::Task<> showTransfer(QString number, std::stop_token overtaken);
    /// Has told the operator when the server fails or refuses.
    QCoro::Task<std::optional<wire::PalletTransfer_details>> GetTransfer(std::stop_token overtaken = {});
    /// As the server has it after an answer was lost.
    QCoro::Task<wire::PalletTransfer_details> transferByNow(QString wholeNumber, std::stop_token limit = {}) const;
    QCoro::Task<> catchUp(bool isCommit);
    /// In the operator's words.
    QJsonObject entered() const;
    static inline const QStringList TruckAndNotes{"Trucking Co.", "Truck No", "Temperature", "Notes"};
    double degrees() const;
    QString numberToLookUp() const;
    void takeIdentity(const wire::PalletTransfer_Transfer &header);
    void PopulateTransferDetails(const wire::PalletTransfer_details &details);
    void showHeader(const wire::PalletTransfer_Transfer &header);
    void showDestination(const QString &code);
    void showTruck(const wire::PalletTransfer_Transfer &header);
    /// The entry was emptied, or the transfer on screen looked up for another material group. A number that stands
    /// typed there is that of the next one.
    bool isAnotherMeant() const
    {
        return !m_shown->number.isEmpty() && (m_TransferNumber.isEmpty() || groupId() != m_shown->group);
    }
    int groupId() const
    {
        return m_SelectedCoolstoreIntegration ? m_SelectedCoolstoreIntegration->CoolstoreIntegrationID : 0;
    }
    [[noreturn]] static void refuseUntilLookedUp();

    // TransferPreload.cpp
    QCoro::Task<> CreateTransfer();
    QCoro::Task<> PreloadPalletToTransferCommand(QString number);
    QCoro::Task<> PreloadPalletToTransfer(bool remove, QString number);
    QCoro::Task<Asked<wire::PreloadPalletToTransferResponse>> PreloadPalletToTransfer_Service(
        wire::PreloadPalletToTransferRequest request);
    /// What a lost answer would have said, if the pallet is where it was to be.
    QCoro::Task<std::optional<wire::PreloadPalletToTransferResponse>> preloadedByNow(
        wire::PreloadPalletToTransferRequest request) const;

    // TransferSending.cpp
    void requireReadyToSend(const QString &title) const;
    wire::CommitTransferRequest headerRequest() const;
    QCoro::Task<> SaveTransfer();
    QCoro::Task<> CommitTransfer();
    QCoro::Task<bool> isCommittedByNow(QString wholeNumber) const;
    QCoro::Task<> OnTransferNote_Printed();
    QCoro::Task<> openChecklist();

    // TransferReceipt.cpp
    QCoro::Task<> ReceiptPalletToTransferCommand(QString number);
    bool hasUnsavedEntries() const;
    void requireReadyToReceive() const;
    QCoro::Task<bool> isReceivedByNow() const;
    QCoro::Task<> ReceiptTransfer();

    /// The transfer that was created or looked up.
    struct Shown {
        /// Empty while there is none.
        QString number = "";
        /// The number behind the code of the site that sends the transfer, whatever site is chosen since.
        QString wholeNumber{};
        /// A commit wants the site's code before a number of fewer characters than usual, too.
        QString numberToCommit{};
        int group = 0;
        bool isCommitted = false;
        QStringList received{}; ///< pallets
        /// The commit that may have been done, without an answer.
        std::optional<wire::CommitTransferRequest> unanswered{};
    };

    bool m_receiptData;
    ProgressSteps m_steps{{"Transfer", "Pallet"}};
    TruckLine m_truck{m_work};
    SignatureSheet m_signatures{m_work};
    Scoped<Shown> m_shown{m_work};
    SharedRecord m_shared{m_work, {this, &m_truck, &m_signatures}, [this] { return entered(); },
        {TruckLine::Entries, {"ReceivingSite", "IsExternal", "ExReceivingSite", "ReceivingSupplier"}}};
    QList<MasterdataSite> m_allSites;
    QList<MasterdataExternalCoolstore> m_externalSites;
    /// Scanned or typed, and not yet dealt with.
    int m_waitingPallets = 0;
};
