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
    Scope m_line{m_pallet};
    /// The sample of the line and its result.
    Scope m_check{m_line};

    PROPERTY(bool, IsFirmnessEnabled, m_work, false)
    /// "P", "K", "D", or empty.
    PROPERTY(QString, SelectedMaturityIndicatorCode, m_pallet, "")
    PROPERTY(bool, IsLiteSaveEnabled, m_work, false)

    PROPERTY(CCKGrowerLine *, SelectedPalletGrowerLine, m_line)
    PROPERTY(bool, IsDefectsEnabled, m_line, false)
    LIST(MasterdataTZSampleSize, SampleSizes, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataTZSampleSize, SelectedSampleSize, m_check)
    LIST(MasterdataTZDefectGroup, Defects, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataTZDefectGroup, SelectedDefect, m_check)
    Q_PROPERTY(DefectTally *Tally READ tally CONSTANT)
    PROPERTY(bool, IsResultsEnabled, m_line, false)
    /// Absent until PASS or FAIL was pressed.
    OPTIONAL_PROPERTY(bool, HasPassed, m_check)
    PROPERTY(bool, IsSaveEnabled, m_line, false)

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
    Q_INVOKABLE void ClearData() { m_pallet.end(); }

    Q_INVOKABLE void PassPallet() { judge(true); }
    Q_INVOKABLE void FailPallet() { judge(false); }
    /// Forgets sample, defects and result; the pallet stays.
    Q_INVOKABLE void ClearAll() { m_check.end(); }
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

    DefectTally m_tally;
};
