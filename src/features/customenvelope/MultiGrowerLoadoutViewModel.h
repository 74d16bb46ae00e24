#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/tables/VZ_MaterialGroup.h"
#include "database/tables/VZ_TruckingCompany.h"
#include "server/records/CustomEnvelopeRecords.h"
#include "server/SharedRecord.h"

struct MultiGrowerLoadoutBin {
    RECORD(MultiGrowerLoadoutBin)
    FIELD(QString, BinNumber)
    /// The server has it on the envelope.
    FIELD(bool, IsExisting)
};

/// Multi-grower bins are scanned onto a custom envelope. The list is the device's alone until it is saved or committed.
/// All that changes it goes in turn: a bin that is scanned during a save is listed after it.
class MultiGrowerLoadoutViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(VZ_MaterialGroup, MaterialGroups, Scope::Page)
    OPTIONAL_PROPERTY(VZ_MaterialGroup, SelectedMaterialGroup, Scope::Page)
    /// Those of the material group.
    LIST(wire::CoolstoreModel, Coolstores, Scope::Page)
    OPTIONAL_PROPERTY(wire::CoolstoreModel, SelectedCoolstore, Scope::Page)

    /// The uncommitted ones of the chosen material group and coolstore.
    LIST(wire::UncommittedCustomEnvelopeModel, CurrentEnvelopes, Scope::Page)
    OPTIONAL_PROPERTY(wire::UncommittedCustomEnvelopeModel, SelectedEnvelope, m_work)
    PROPERTY(bool, ShowEnvelopePopup, Scope::Page, false)
    /// What stands in the entry. The envelope that is loaded is `LoadedHeader`.
    PROPERTY(QString, EnvelopeNo, m_work, "")
    OPTIONAL_PROPERTY(wire::CustomEnvelopeHeaderModel, LoadedHeader, m_work)

    PROPERTY(QString, BinScan, m_work, "")
    /// The newest scan first, those that came with the envelope last.
    LIST(MultiGrowerLoadoutBin, ScannedBins, m_work)
    Q_PROPERTY(int TotalBinsScanned READ getTotalBinsScanned NOTIFY changedTotalBinsScanned)

    LIST(VZ_TruckingCompany, TruckingCompanies, Scope::Page)
    OPTIONAL_PROPERTY(VZ_TruckingCompany, SelectedTruckingCompany, m_work)
    PROPERTY(QString, TruckNumber, m_work, "")
    PROPERTY(QString, LoadoutTemp, m_work, "")

public:
    MultiGrowerLoadoutViewModel();

    bool HasEnvelope() const { return m_LoadedHeader.has_value(); }
    int getTotalBinsScanned() const { return m_ScannedBins.size(); }

    void Start() override;
    /// Every scan is a bin's.
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;

    // Another choice drops the envelope.
    Q_INVOKABLE void ChooseMaterialGroup(const VZ_MaterialGroup &group);
    Q_INVOKABLE void ChooseCoolstore(const wire::CoolstoreModel &coolstore);
    Q_INVOKABLE void EnvelopeNoCompletedCommand(const QString &typed);
    Q_INVOKABLE void FetchEnvelopesCommand();
    Q_INVOKABLE void OnEnvelopePopupAccept();
    Q_INVOKABLE void OnEnvelopePopupDecline();

    Q_INVOKABLE void SaveCommand();
    Q_INVOKABLE void CommitCommand();
    /// Takes the unsaved scans off the list.
    Q_INVOKABLE void CancelCommand();

Q_SIGNALS:
    void changedTotalBinsScanned();

private:
    /// Of every alert on this page.
    static constexpr char AlertButton[] = "Ok";

    // MultiGrowerLoadoutViewModel.cpp
    QCoro::Task<> LoadMasterdataAsync();
    QCoro::Task<> readLists();
    void ApplyDefaultSelections();
    void PopulateCoolstoresForMaterialGroup();
    std::optional<wire::CoolstoreModel> homeCoolstore() const;
    void followCoolstore();
    void choose(std::function<void()> choice);
    static QCoro::Task<> showError(const QString &message, const QString &title);

    // CustomEnvelopeChoice.cpp
    /// False when the server doesn't tell.
    QCoro::Task<bool> LoadUncommittedAsync(std::stop_token overtaken = {});
    QCoro::Task<> OnFetchEnvelopesAsync();
    std::optional<wire::UncommittedCustomEnvelopeModel> listedEnvelope(const QString &number) const;
    QCoro::Task<> OnEnvelopeNoEnteredAsync(QString typed);
    QCoro::Task<> LoadHeaderAsync(wire::UncommittedCustomEnvelopeModel envelope);
    static Judge::Refusal hasHeader(const wire::GetCustomEnvelopeHeaderResult &answer);
    QCoro::Task<> catchUp(bool commit);
    /// Bins that were scanned here stay listed.
    void PopulateHeaderDisplay(const wire::CustomEnvelopeHeaderModel &header);
    void showLoadedNumber();

    // CustomEnvelopeBins.cpp
    QCoro::Task<> OnProcessScanAsync(QString number);
    /// Envelopes have no label.
    bool mayOpen(const QString &) const override { return false; }
    QCoro::Task<> SubmitAsync(bool commit);
    QCoro::Task<bool> isCommittedByNow() const;
    QStringList binNumbers() const;
    wire::CustomEnvelopeEditRequest BuildEditRequest(bool commit) const;
    /// In the operator's words.
    QJsonObject entered() const;
    QCoro::Task<> OnCancelAsync();

    /// Beside `LoadedHeader`.
    struct Loaded {
        /// Under which the envelope was chosen.
        QString number;
        /// As the server has it.
        wire::CustomEnvelopeEditRequest saved;
        /// The bins that were sent since without an answer.
        QStringList unanswered;
    };

    QList<wire::CoolstoreModel> m_allCoolstores;
    Scoped<Loaded> m_loaded{m_work};
    SharedRecord m_shared{m_work, {this}, [this] { return entered(); }, {{"TruckNumber", "SelectedTruckingCompany"}}};
};
