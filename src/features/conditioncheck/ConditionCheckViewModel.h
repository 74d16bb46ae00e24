#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/conditioncheck/SampleChoices.h"
#include "masterdata/tables/MasterdataMarketHold.h"
#include "pallets/quality/DefectTally.h"
#include "pallets/rows/CCKGrowerLine.h"
#include "pallets/rows/Line.h"
#include "rework/header/ReworkReference.h"
#include "rework/orders/OrderChoice.h"
#include "rework/pallet/ReworkPallet.h"
#include "server/records/CommonRecords.h"
#include "server/records/ConditionCheckingRecords.h"

/// Passes or fails the grower lines of a pallet, one after the other:
///
///     pin → pallet → line → sample and defects → result → donor, where the server wants one → save
///
/// Pallet, line, result and donor change only in jobs that take turns, and each of them takes back what was decided
/// after it. So a save never mixes two lines or pallets, however slow the server is.
class ConditionCheckViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(CoolstoreChoice *Header READ getHeader CONSTANT)
    Q_PROPERTY(SampleChoices *Sample READ getSample CONSTANT)
    Q_PROPERTY(OrderChoice *Orders READ getOrders CONSTANT)
    Q_PROPERTY(DefectTally *Defects READ getDefects CONSTANT)

    // The piece of work is the pallet.
    Scope m_line{m_work};
    /// Ends with the type of the sample, too.
    Scope m_sampled{m_line};
    Scope m_donor{m_sampled};

    PROPERTY(QString, Reference, m_work, Proposal{[] { return ReworkReference::first(Utils::LongYear); }})
    /// Counts as soon as it is a checker's, with or without Return.
    PROPERTY(QString, QCPin, Scope::Page, "")
    PROPERTY(QString, QCName, Scope::Page, "")
    LIST(MasterdataMarketHold, MarketHoldCollection, Scope::Page)
    /// That of the market in force, whether it came with the order or was chosen.
    OPTIONAL_PROPERTY(MasterdataMarketHold, SelectedMarketHold, Scope::Page)

    /// What stands in the entry; SourcePalletNumber is the pallet that is checked.
    PROPERTY(QString, PalletNumber, m_work, "")
    PROPERTY(QString, SourcePalletNumber, m_work, "")
    PROPERTY(QString, Material, m_work, "")
    PROPERTY(QString, PackISO, m_work, "")
    PROPERTY(QString, OkUntilISO, m_work, "")
    PROPERTY(QString, SourceDryMatter, m_work, "")
    PROPERTY(QString, SourceMarketHolds, m_work, "")
    PROPERTY(QString, SourceBlockedHolds, m_work, "")
    PROPERTY(QString, SourceInternalHolds, m_work, "")
    LIST(std::shared_ptr<CCKGrowerLine>, SourceGrowerLines, m_work)
    PROPERTY(CCKGrowerLine *, SelectedPalletGrowerLine, m_line)

    /// "Manual Qty": the size of the sample of a small line, which wins over the chosen one.
    PROPERTY(int, LessThanTwoHundred, m_line, 0)
    PROPERTY(bool, LessThanTwoHundredEnabled, m_line, false)
    PROPERTY(int, DefectCount, m_sampled, 0)
    PROPERTY(QString, Notes, m_line, "")
    /// Neither is set until the checker has decided on the selected line.
    PROPERTY(bool, HasPassed, m_sampled, false)
    PROPERTY(bool, HasFailed, m_sampled, false)

    /// What stands in the entry; DestPalletNumber is the donor that was accepted.
    PROPERTY(QString, DonorPalletNumber, m_donor, "")
    PROPERTY(QString, DestPalletNumber, m_donor, "")
    PROPERTY(QString, DonorMaterial, m_donor, "")
    PROPERTY(QString, DonorDryMatter, m_donor, "")
    PROPERTY(bool, IsDryMatterDifferent, m_donor, false)
    PROPERTY(QString, DestMarketHolds, m_donor, "")
    PROPERTY(QString, DestBlockedHolds, m_donor, "")
    PROPERTY(QString, DestInternalHolds, m_donor, "")
    LIST(std::shared_ptr<CCKGrowerLine>, DonorGrowerLines, m_donor)
    PROPERTY(CCKGrowerLine *, SelectedDonorGrowerLine, m_donor)
    PROPERTY(QString, SeqNo, m_donor, "")
    PROPERTY(QString, PackNo, m_donor, "")
    /// The packs that were taken from the donor.
    LIST(Line, PackScannedCollection, m_donor)

    PROPERTY(bool, IsPalletEnabled, Scope::Page, false)
    /// The selected line may be checked: notes, defects and result are open.
    PROPERTY(bool, IsLineOpen, m_line, false)
    /// Meanwhile every pallet that is scanned or typed is a donor.
    PROPERTY(bool, IsDonorPalletEnabled, m_sampled, false)
    PROPERTY(bool, IsSaveEnabled, m_sampled, false)

    PROPERTY(bool, CanShowHoldPopup, Scope::Page, false)
    PROPERTY(bool, CanShowSourceHoldPopup, Scope::Page, false)
    PROPERTY(bool, CanShowDestHoldPopup, Scope::Page, false)
    PROPERTY(bool, CanShowScannedPackPopup, Scope::Page, false)

public:
    ConditionCheckViewModel();

    CoolstoreChoice *getHeader() { return &m_header; }
    SampleChoices *getSample() { return &m_sample; }
    OrderChoice *getOrders() { return &m_orders; }
    DefectTally *getDefects() { return &m_defects; }

    QCoro::Task<> Load() override;
    void Start() override;
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;

    /// Empties a pin that is nobody's, and says so.
    Q_INVOKABLE void ValidateQCPin();
    /// Without a hold the market in force stays.
    Q_INVOKABLE void MarketHold_SelectionChangeCommand(const QVariant &hold);
    Q_INVOKABLE void PalletNumber_CompletedCommand(const QString &text);
    /// A line that is refused, by a rule or by the checker, leaves the page as it was.
    Q_INVOKABLE void SourceGrowerLineSelected(CCKGrowerLine *line);
    /// "Pass".
    Q_INVOKABLE void CheckIfDonorRequired();
    Q_INVOKABLE void FailPallet();
    Q_INVOKABLE void DonorLineSelected(CCKGrowerLine *line);
    /// A pack's number or label, or its sequence on the donor. One that was entered before is offered for removal.
    Q_INVOKABLE void PackNumber_CompletedCommand(const QString &text);
    Q_INVOKABLE void Save();
    /// Header, reference and order stay.
    Q_INVOKABLE void ClearAll();

    Q_INVOKABLE void SourcePallet_HoldCommand() { showHolds(true); }
    Q_INVOKABLE void DonorPallet_HoldCommand() { showHolds(false); }
    Q_INVOKABLE void Hold_CloseCommand() { setCanShowHoldPopup(false); }
    Q_INVOKABLE void ScannedPack_ViewCommand() { setCanShowScannedPackPopup(true); }
    Q_INVOKABLE void ScannedPack_CloseCommand() { setCanShowScannedPackPopup(false); }

    // For a layout that has quantities typed, and keeps them apart from sample sizes.

    /// Counts DefectCount of the chosen defect.
    Q_INVOKABLE void AddDefect();
    /// Asks which stays, where there is a manual quantity beside this size.
    Q_INVOKABLE void SampleSizeValidation(const QString &value);
    /// The manual quantity takes the place of the chosen size.
    Q_INVOKABLE void LessThanTwoHundredValidation();

private:
    static constexpr auto ValidationFailed = "Validation Failed";

    void CheckForValidHeader() const;
    void followPin();
    void requireChecker() const;
    void requireSampleType() const;
    int sampleTypeId() const;
    void followDefectChoice();
    void showHolds(bool ofSource);

    // Pallets.cpp
    void FormIsValid(const QString &itemScan) const;
    QCoro::Task<> OnPalletNumber_Completed(QString itemScan);
    /// Where the settings want one.
    void requireOrder() const;
    void ValidatePalletScan(const wire::PalletdataHeader &pallet) const;
    void checkSource(const wire::PalletdataHeader &pallet) const;
    void checkDonor(const wire::PalletdataHeader &pallet) const;
    /// Whether a pallet that was accepted takes the place of the shown one, and of the work on that. Scanned once more,
    /// the shown one leaves its work as it is.
    QCoro::Task<bool> mayReplace(QString shown, QString next, QString work);
    QCoro::Task<> takeSource(ReworkPallet pallet);
    QCoro::Task<> takeDonor(ReworkPallet pallet);
    QCoro::Task<> AutoPopulateOrderOnPalletScan(QString orderNumber);
    void showSource(const ReworkPallet &pallet);
    void showDonor(const ReworkPallet &pallet);

    // Lines.cpp
    QCoro::Task<> openLine(CCKGrowerLine *line);
    QCoro::Task<bool> ValidForCCK(QString packrun);
    void requireNoMarketHold(const CCKGrowerLine &line) const;
    QCoro::Task<bool> CheckAndBuildDifferencesAsync();
    /// The job is for the line that is open now, and does nothing when its turn comes after that was left.
    Job forOpenLine(Job job);
    bool hasManualQuantity() const { return m_LessThanTwoHundredEnabled && m_LessThanTwoHundred > 0; }
    void requireSampleSize() const;
    QCoro::Task<> passLine();
    QCoro::Task<bool> stillPasses();
    void showResult(bool hasPassed);

    // DonorPacks.cpp
    QCoro::Task<> OnPackNumber_Completed(QString itemScan);
    QCoro::Task<> takePack(wire::Pack pack);
    QCoro::Task<> refuseStrayPack(QString itemScan);

    // Saving.cpp
    QCoro::Task<> SaveTransaction();
    /// Whether an earlier try that got no answer has arrived: the server would take the check twice. Where nothing
    /// shows it, the operator is asked as when the line was opened. Nothing when the save can't go on.
    QCoro::Task<std::optional<bool>> wasSavedBefore();
    QCoro::Task<bool> send(wire::ConditionCheckSaveRequest request);
    /// Whether the open line has got this result since its pallet was taken.
    QCoro::Task<bool> isCheckedByNow() const;
    /// Shows how other checkers have decided on the pallet meanwhile. Refuses the save when on the open line they have
    /// decided otherwise; the next one goes through.
    QCoro::Task<> takeOverResults();
    QCoro::Task<std::optional<bool>> askToPassAll();
    wire::ConditionCheckSaveRequest saveRequest() const;
    wire::SaveHeader saveHeader() const;
    void ClearTransactionPostSave();

    CoolstoreChoice m_header;
    SampleChoices m_sample;
    OrderChoice m_orders;
    DefectTally m_defects;
    bool m_refreshesLater = false;
    std::optional<int> m_qcPinId;
    Scoped<wire::PalletdataHeader> m_sourceHeader{m_work};
    /// The server or the checker has allowed a check of this pallet.
    Scoped<bool> m_dontPromptUserAgainForThreeDayCheck{m_work};
    /// The open line's check as it was sent, while it has no answer.
    Scoped<std::optional<wire::ConditionCheckSaveRequest>> m_unanswered{m_line};
    /// Those with which the server has let the line pass.
    Scoped<QString> m_passedDefects{m_sampled};
    Scoped<wire::PalletdataHeader> m_donorHeader{m_donor};
    Scoped<QList<wire::Pack>> m_donorPacks{m_donor};
};
