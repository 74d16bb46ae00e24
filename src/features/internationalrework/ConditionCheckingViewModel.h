#pragma once

#include "features/internationalrework/InternationalPalletViewModel.h"
#include "masterdata/tables/MasterdataTZDefectGroup.h"
#include "masterdata/tables/MasterdataTZSampleSize.h"
#include "pallets/quality/DefectTally.h"
#include "server/records/InternationalRecords.h"

/// The condition check abroad. Its lite page records a pallet's firmness; its full page passes or fails the pallet's
/// grower lines, with the defects found in a sample of one of them.
class ConditionCheckingViewModel : public InternationalPalletViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(bool, IsFirmnessEnabled, false)
    /// "P", "K", "D", or empty.
    PROPERTY(QString, SelectedMaturityIndicatorCode, "")
    PROPERTY(bool, IsLiteSaveEnabled, false)

    PROPERTY(CCKGrowerLine *, SelectedPalletGrowerLine)
    PROPERTY(bool, IsDefectsEnabled, false)
    LIST(MasterdataTZSampleSize, SampleSizes)
    OPTIONAL_PROPERTY(MasterdataTZSampleSize, SelectedSampleSize)
    LIST(MasterdataTZDefectGroup, Defects)
    OPTIONAL_PROPERTY(MasterdataTZDefectGroup, SelectedDefect)
    Q_PROPERTY(DefectTally *Tally READ tally CONSTANT)
    PROPERTY(bool, IsResultsEnabled, false)
    /// Absent until PASS or FAIL was pressed.
    OPTIONAL_PROPERTY(bool, HasPassed)
    PROPERTY(bool, IsSaveEnabled, false)

public:
    enum FirmnessType { P, K, D };
    Q_ENUM(FirmnessType)

    ConditionCheckingViewModel();

    QString unsavedWork() const override;
    DefectTally *tally() { return &m_tally; }
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void FirmnessButtonPressed(ConditionCheckingViewModel::FirmnessType type);
    Q_INVOKABLE void SaveLiteTransaction();
    /// Lets go of the pallet and its firmness.
    Q_INVOKABLE void ClearData();

    Q_INVOKABLE void PassPallet() { judge(true); }
    Q_INVOKABLE void FailPallet() { judge(false); }
    /// Forgets sample, defects and result; the pallet stays.
    Q_INVOKABLE void ClearAll();
    /// The result goes for the selected line, and for every line that has none yet.
    Q_INVOKABLE void Save();

private:
    void fillLists() override;
    QCoro::Task<> OnPalletNumber_Completed(QString number) override;
    void ValidatePalletScan(const wire::PalletdataHeader &pallet);
    void judge(bool hasPassed);
    int neededSampleSize() const;
    QList<std::shared_ptr<CCKGrowerLine>> linesToSave() const;
    QCoro::Task<> SaveTransaction();
    void ClearScreenOnSuccessfulSave();

    DefectTally m_tally;
};
