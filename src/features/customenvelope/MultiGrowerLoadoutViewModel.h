#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "database/tables/VZ_MaterialGroup.h"
#include "database/tables/VZ_TruckingCompany.h"
#include "server/records/CustomEnvelopeRecords.h"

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
    LIST(VZ_MaterialGroup, MaterialGroups)
    OPTIONAL_PROPERTY(VZ_MaterialGroup, SelectedMaterialGroup)
    /// Those of the material group.
    LIST(wire::CoolstoreModel, Coolstores)
    OPTIONAL_PROPERTY(wire::CoolstoreModel, SelectedCoolstore)

    /// Those of both that are not committed.
    LIST(wire::UncommittedCustomEnvelopeModel, CurrentEnvelopes)
    OPTIONAL_PROPERTY(wire::UncommittedCustomEnvelopeModel, SelectedEnvelope)
    PROPERTY(bool, ShowEnvelopePopup, false)
    /// What stands in the entry. The envelope that is loaded is `LoadedHeader`.
    PROPERTY(QString, EnvelopeNo, "")
    OPTIONAL_PROPERTY(wire::CustomEnvelopeHeaderModel, LoadedHeader)

    PROPERTY(QString, BinScan, "")
    /// The newest scan first, those that came with the envelope last.
    LIST(MultiGrowerLoadoutBin, ScannedBins)
    Q_PROPERTY(int TotalBinsScanned READ getTotalBinsScanned NOTIFY changedTotalBinsScanned)

    LIST(VZ_TruckingCompany, TruckingCompanies)
    OPTIONAL_PROPERTY(VZ_TruckingCompany, SelectedTruckingCompany)
    PROPERTY(QString, TruckNumber, "")
    PROPERTY(QString, LoadoutTemp, "")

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
    void PopulateHeaderDisplay(const wire::CustomEnvelopeHeaderModel &header);
    void showLoadedNumber();
    void ClearEnvelope();

    // CustomEnvelopeBins.cpp
    QCoro::Task<> OnProcessScanAsync(QString number);
    QCoro::Task<> SubmitAsync(bool commit);
    QCoro::Task<bool> isCommittedByNow() const;
    wire::CustomEnvelopeEditRequest BuildEditRequest(bool commit) const;
    QCoro::Task<> OnCancelAsync();
    void ResetScreen();

    QList<wire::CoolstoreModel> m_allCoolstores;
    /// Under which the loaded envelope was chosen.
    QString m_loadedNumber;
    /// The envelope as the server has it.
    wire::CustomEnvelopeEditRequest m_saved;
};
