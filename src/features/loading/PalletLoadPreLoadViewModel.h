#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/loading/parts/EnvelopeChoice.h"
#include "features/loading/parts/PreloadLocation.h"
#include "features/loading/parts/RecentEnvelopes.h"
#include "masterdata/tables/MasterdataLoadoutProtocols.h"
#include "pallets/envelope/EnvelopeModel.h"
#include "pallets/envelope/EnvelopeRows.h"
#include "pallets/envelope/PackCategoryTotal.h"
#include "pallets/header/CoolstoreChoice.h"
#include "pallets/loads/SignatureSheet.h"
#include "pallets/loads/TruckLine.h"
#include "pallets/rows/ProgressSteps.h"
#include "server/SharedRecord.h"

struct PrinterInfo;

/// Both jobs on an export envelope. The preload scans pallets onto it and records where they stand; the loadout checks
/// them onto the truck, takes the load's data and signatures, and commits it. Each topic has its own source file.
class PalletLoadPreLoadViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(bool IsPreloading MEMBER m_isPreloading CONSTANT)
    Q_PROPERTY(CoolstoreChoice *Header READ header CONSTANT)
    Q_PROPERTY(EnvelopeChoice *Choice READ choice CONSTANT)
    Q_PROPERTY(RecentEnvelopes *Recent READ recent CONSTANT)
    Q_PROPERTY(PreloadLocation *Location READ location CONSTANT)
    Q_PROPERTY(TruckLine *Truck READ truck CONSTANT)
    Q_PROPERTY(SignatureSheet *Signatures READ signatures CONSTANT)

    // The steps. A lying loadout has envelope and pallets in one.
    PROPERTY(bool, IsLandscape, Scope::Page, false)
    Q_PROPERTY(ProgressSteps *Steps READ steps NOTIFY changedIsLandscape)

    // The envelope
    /// What stands in the entry. The envelope that is open is `Envelope`.
    PROPERTY(QString, EnvelopeNo, m_work, "")
    PROPERTY(EnvelopeModel, Envelope, m_work)
    PROPERTY(int, EnvelopeId, m_work, 0)
    Q_PROPERTY(bool IsPIPSChecklistEnabled READ isEnvelopeOpen NOTIFY changedEnvelope)
    Q_PROPERTY(bool IsContainer READ getIsContainer NOTIFY changedEnvelope)
    PROPERTY(bool, HasChecklist, m_work, false)
    PROPERTY(QString, PreverificationStatusVesk, m_work, "")
    PROPERTY(bool, StatusInError, m_work, false)
    /// No pallet has transactions that are still to be sent.
    PROPERTY(bool, OkToLoad, m_work, false)
    PROPERTY(bool, ShowPrint, Scope::Page, true)

    // Its pallets
    /// In a loadout only those that are still to be scanned.
    LIST(EnvelopePalletModel, Pallets, m_work)
    LIST(EnvelopePalletModel, ValidatePallets, m_work)
    LIST(EnvelopePalletModel, ScannedPallets, m_work)
    OPTIONAL_PROPERTY(EnvelopePalletModel, SelectedPallet, m_work)
    PROPERTY(QString, PalletNo, m_work, "")
    PROPERTY(int, TotalPallets, m_work, 0)
    PROPERTY(int, ToScanPallets, m_work, 0)
    PROPERTY(QString, PalletsToScanText, m_work, "")
    PROPERTY(bool, CanShowScannedPalletPopup, m_work, false)
    /// Whole kilograms.
    PROPERTY(int, LoadWeight, m_work, 0)
    PROPERTY(bool, LoadWeightVisible, Scope::Page, false)
    Q_PROPERTY(QColor LoadWeightBackColor READ getLoadWeightBackColor NOTIFY changedLoadWeight)

    // Its order
    LIST(EnvelopeOrderLine, OrderLines, m_work)
    /// Those that still need pallets.
    LIST(EnvelopeOrderLine, OrderLinesActive, m_work)
    LIST(std::shared_ptr<PackCategoryTotal>, PackCategoryTotals, m_work)
    PROPERTY(bool, PackCategoryTotalsVisible, m_work, false)
    PROPERTY(bool, CustomerPalletBaseColumnVisible, m_work, false)

    // The data of the load
    PROPERTY(QString, ContainerNo, m_work, "")
    PROPERTY(bool, IsSharedContainer, m_work, false)
    /// "No" when the envelope's pallets fill the container, whatever the operator says in IsSharedContainer.
    PROPERTY(QString, SharedContainer, m_work, "")
    PROPERTY(QString, PrevTempSealNumber, m_work, "")
    PROPERTY(QString, SealNo, m_work, "")
    PROPERTY(QString, SealAppliedBy, m_work, "")
    PROPERTY(bool, IsBrenmoSeal, m_work, false)
    PROPERTY(bool, IsBrenmoSealVisible, Scope::Page, false)
    PROPERTY(double, LOTemperature, m_work, 0)
    PROPERTY(double, TareWeight, m_work, 0)
    PROPERTY(QString, TempRecorder, m_work, "")
    PROPERTY(bool, TempRecorderVisible, Scope::Page, true)
    PROPERTY(QString, TempRecorderExtra, m_work, "")
    PROPERTY(bool, TempRecorderExtraVisible, Scope::Page, false)
    LIST(MasterdataLoadoutProtocols, ClearanceProtocol, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataLoadoutProtocols, SelectedClearanceProtocol, m_work)
    /// "Yes" or "N/A".
    PROPERTY(int, PestProofingIndex, m_work, 1)
    Q_PROPERTY(bool ShowZOZSignature READ isPestProofed NOTIFY changedPestProofingIndex)

    PROPERTY(bool, IsValidated, m_work, false)
    PROPERTY(bool, EnabledValidate, m_work, false)
    PROPERTY(bool, ShowValidateButton, Scope::Page, true)
    PROPERTY(bool, EnabledSave, Scope::Page, false)
    PROPERTY(bool, EnabledCommit, Scope::Page, false)

public:
    enum LodoutOpType { Validate, Commit, Save };
    Q_ENUM(LodoutOpType)

    explicit PalletLoadPreLoadViewModel(bool isPreloading);

    CoolstoreChoice *header() { return &m_header; }
    EnvelopeChoice *choice() { return &m_choice; }
    RecentEnvelopes *recent() { return &m_recent; }
    PreloadLocation *location() { return &m_location; }
    TruckLine *truck() { return &m_truck; }
    SignatureSheet *signatures() { return &m_signatures; }
    ProgressSteps *steps() { return isLyingLoadout() ? &m_lyingSteps : &m_uprightSteps; }

    bool isEnvelopeOpen() const { return !m_Envelope.EnvelopeNumber.isEmpty(); }
    bool getIsContainer() const { return !m_Envelope.ContainerId.isEmpty(); }
    bool isPestProofed() const { return m_PestProofingIndex == 0; }
    /// Then it needs no validation.
    bool isCountedInPacks() const { return m_Envelope.UnitOfMeasure.toLower() == "pac"; }
    QColor getLoadWeightBackColor() const;

    QCoro::Task<> Load() override;
    void Start() override;
    void Resume() override;
    QString unsavedWork() const override;
    void Leave() override;
    Q_INVOKABLE void Next();
    Q_INVOKABLE void Previous();

    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void OnProcessEnvelopeCommand(const QString &typed);
    Q_INVOKABLE void GetEnvelopeDataOnGridRowSelect(const QString &envelopeNumber);
    Q_INVOKABLE void OnEnvelopePopupShow();
    Q_INVOKABLE void OnPreverifyCommand();
    Q_INVOKABLE void OpenChecklist();

    Q_INVOKABLE void OnPalletEntered(const QString &typed);
    /// `undefined` when the server says neither.
    Q_INVOKABLE static QVariant IsNotOk(const EnvelopePalletModel &pallet);
    Q_INVOKABLE static void TellReadiness(const EnvelopePalletModel &pallet);

    // What Return checks in an entry. A number is invalid when the entry holds none.
    Q_INVOKABLE void Container_Validate(const QVariant &number);
    Q_INVOKABLE void LOTemperature_Validate(const QVariant &number);
    Q_INVOKABLE void TareWeight_Validate(const QVariant &number);
    Q_INVOKABLE void TempRecorder_Validate();
    Q_INVOKABLE void TempRecorderExtra_Validate();

    Q_INVOKABLE void OnLoadoutCommand(PalletLoadPreLoadViewModel::LodoutOpType operation);
    Q_INVOKABLE void OnLoadoutReprintCommand();
    Q_INVOKABLE void DisplayPalletListPDFReport();

Q_SIGNALS:
    /// A scanned pallet is done, and the operator wants the camera again for the next.
    void batchModeScanning(const QString &label);

private:
    enum Step { EnvelopeStep, PalletsStep, DataStep };
    enum Recorder { FirstRecorder, ExtraRecorder };

    // PalletLoadPreLoadViewModel.cpp
    QString neededToCommit() const;
    bool hasNewData() const;
    QCoro::Task<> InitAsync();
    QCoro::Task<> PopulateTruckCompaniesProtocols();
    void followMaterialGroup();
    bool isMarketersGroup() const;
    bool isKiwifruitGroup() const;
    /// Throws without a material group or a site.
    void requireHeader() const;
    /// Also throws when they were changed since the envelope was opened, which they belong to.
    void requireEnvelopesHeader() const;
    static QString AppUserName();

    // LoadingSteps.cpp
    bool isLyingLoadout() const { return m_IsLandscape && !m_isPreloading; }
    void goTo(Step step);
    QCoro::Task<> goOnToData();
    bool arePalletsInSight() const;
    bool mustScanMore() const;
    void updateButtons();

    // EnvelopeLookup.cpp
    void openEnvelope(const QString &number, const QString &failureTitle = "Error");
    QCoro::Task<bool> confirmLosingWork(QString number);
    QCoro::Task<Asked<wire::GetEnvelopeDataResult>> askForEnvelope(QString number, std::stop_token overtaken = {});
    /// The one that is open, unless the server is silent.
    QCoro::Task<std::optional<wire::GetEnvelopeDataResult>> envelopeByNow() const;
    static Judge::Refusal hasEnvelope(const wire::GetEnvelopeDataResult &answer);
    QCoro::Task<> RefreshEnvelope(QString number, std::stop_token overtaken);
    void InitEnvelope();
    void showEnvelope(const wire::EnvelopeData &details);
    void showPallets(const wire::GetEnvelopeDataResult &answer);
    void showLoadoutData(const wire::EnvelopeData &details);
    void showLoadoutControls();
    QString GetSharedContainer() const;
    QCoro::Task<> offerCurrentEnvelopes();

    // PalletScans.cpp
    QCoro::Task<> routeScan(QString scan);
    static bool HasMultiGrowerBins(const ObservableList<EnvelopePalletModel> &pallets);
    void preloadInTurn(const QString &number, const Job &job);
    /// Envelopes have no such label as packs.
    bool mayOpen(const QString &label) const override;
    bool isUsed(const QString &scan) const;
    bool isSeal(const QString &text) const;
    QCoro::Task<> OnProcessPalletCommand(QString number, QString label = {});
    QCoro::Task<bool> PreloadPallet(QString number);
    bool isListed(const QString &pallet) const;
    QCoro::Task<bool> confirmRemoval(QString number);
    void showPreloaded(const QString &number, const QList<wire::EnvelopePallet> &pallets);
    QCoro::Task<> ValidateLoadPallet(QString number);
    void emptyPalletEntry(const QString &number);
    void sortScannedPallets();

    // PalletPlaces.cpp
    QCoro::Task<> takeLocation(QString scan);
    /// A question, or nothing.
    QString doubtAboutPlace(const QString &pallet) const;
    QCoro::Task<bool> confirmEnvelopeAndPlace(QString number);
    QCoro::Task<> beginPlacing(QString pallet);
    QCoro::Task<> endPlacing(QString pallet);
    /// Where it was put when its preload began, if anywhere. The operator may have seen it there later.
    QCoro::Task<> SavePalletLocation(QString pallet, std::optional<DateTime> seen = {});
    QCoro::Task<> settleUnanswered(QString pallet);
    QCoro::Task<> askForMissingPlaces();

    // OrderLines.cpp
    QCoro::Task<> RefreshEnvelopeOrderLines(std::stop_token overtaken = {});
    void UpdatePackCategoryTotals();
    /// Those above 0.
    QList<wire::CustomPackCategoryTotal> enteredTotals() const;
    static QString totalInWords(const wire::CustomPackCategoryTotal &total);
    /// Takes what others have saved meanwhile, but for what was entered here. Gives what was entered on both sides.
    QStringList joinPackCategoryTotals(const QList<wire::CustomPackCategoryTotal> &now);
    QString packCategoryTotalsAsJson() const;
    /// Others than were saved.
    bool hasNewTotals() const;

    // LoadoutChecks.cpp. A check that fails has told why, or throws it.
    void checkField(const QString &objection);
    QCoro::Task<bool> IsTempRecorderValidAsync(Recorder recorder);
    void requireOpenEnvelope() const;
    QCoro::Task<bool> ValidateEnvelopeForLoadoutSaveAsync();
    void requireTruck() const;
    void requireSignatures() const;
    void requireCustomerPalletBases() const;
    QCoro::Task<bool> hasOnlyGoodPallets();
    QCoro::Task<bool> isReadyToCommit();
    /// Only such a load is validated.
    bool hasContainerToItself() const;
    QCoro::Task<bool> isValidatedIfNeeded();
    static QStringList numbersOf(const ObservableList<EnvelopePalletModel> &pallets);
    void showPalletsAgain(const wire::GetEnvelopeDataResult &now);
    QCoro::Task<bool> confirmUnscanned();
    QCoro::Task<bool> IsCoolstoreSetUpForELNServiceAsync();
    QCoro::Task<bool> IsValidLoadoutAsync();

    // LoadoutSaving.cpp
    QCoro::Task<> validateLoadout();
    QCoro::Task<> commitLoadout();
    /// False when nothing may be printed: the operator or the server didn't want it.
    QCoro::Task<bool> saveAndCommit();
    QCoro::Task<> saveLoadout();
    wire::SetLoadoutHeaderDetailsAndPalletsAsLoadedRequest loadedRequest(bool isSaveOnly) const;
    /// In the page's words.
    QJsonObject entered() const;
    void joinEnvelope(const wire::GetEnvelopeDataResult &now, bool isCommit);
    QCoro::Task<> catchUp(bool isCommit);
    QCoro::Task<bool> confirmMissingTruck();
    QCoro::Task<bool> SetLoadoutHeaderAndPalletsAsLoadedAsync(LodoutOpType operation);
    QCoro::Task<bool> SetLoadoutAsCommittedAsync();
    QCoro::Task<bool> isCommittedByNow() const;
    QString notCommitted() const;
    /// With the material group, the site, the operator and the open envelope.
    template <class Request> Request requestAboutEnvelope() const
    {
        Request request;
        request.CoolstoreIntegrationID = m_header.groupId();
        request.SiteCode = m_header.siteCode();
        request.UserName = AppUserName();
        request.EnvelopeNo = m_Envelope.EnvelopeNumber;
        request.ErrorMessage = "";
        return request;
    }

    // LoadingDocuments.cpp
    QCoro::Task<std::optional<PrinterInfo>> loadoutPrinter() const;
    QCoro::Task<bool> PrintLoadoutAsync();
    QCoro::Task<> RePrintLoadoutAsync();
    QCoro::Task<> showPalletList();
    QCoro::Task<> preverify();
    QCoro::Task<bool> findChecklist();
    QCoro::Task<> openChecklist();

    /// What else is known of the envelope that is open.
    struct Opened {
        /// The material group and the site.
        std::pair<int, QString> header;
        /// A multi-grower bin was seen on this envelope: from then on ten characters are a pallet, not a recorder.
        bool isMultiGrower = false;
        /// What the server has.
        wire::SetLoadoutHeaderDetailsAndPalletsAsLoadedRequest saved;
        QList<wire::CustomPackCategoryTotal> savedTotals;
        /// Those that were sent since without an answer.
        QList<wire::CustomPackCategoryTotal> unansweredTotals;
        /// By this page: only its note is left to be printed.
        bool isCommitted = false;
        /// Its commit got no answer, and the envelope couldn't be looked up.
        bool isCommitInDoubt = false;
    };

    bool m_isPreloading;
    CoolstoreChoice m_header{{.firstGroup = CoolstoreChoice::DefaultGroup}};
    EnvelopeChoice m_choice;
    RecentEnvelopes m_recent;
    PreloadLocation m_location;
    TruckLine m_truck{m_work, TruckLine::FiveDigitsChooseCompany};
    SignatureSheet m_signatures{m_work};
    Scoped<Opened> m_opened{m_work};
    SharedRecord m_load{m_work, {this, &m_truck, &m_signatures}, [this] { return entered(); }, {TruckLine::Entries}};

    Step m_step = EnvelopeStep;
    ProgressSteps m_uprightSteps;
    ProgressSteps m_lyingSteps{{"Envelope", "LO Data"}};

    /// Scanned or typed in a preload, and not yet dealt with.
    QStringList m_waitingPallets;
    QList<MasterdataCustomerPalletBase> m_customerPalletBaseOptions;
};
