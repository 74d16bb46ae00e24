#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/sampling/BZDefectCounts.h"

/// Records fruit quality samples. A sample is stored on the device first, and sent at once where there is internet;
/// else it is pending until it is sent from the list. No page shows this.
class BZSamplingViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Facility, "")
    PROPERTY(QString, QCPinNo, "")
    OPTIONAL_PROPERTY(MasterdataQMQCPin, SelectedQCPin)

    LIST(MasterdataQMSampleType, SampleTypeCollection)
    OPTIONAL_PROPERTY(MasterdataQMSampleType, SelectedSampleType)
    LIST(MasterdataQMRuleSet, RuleSetCollection)
    OPTIONAL_PROPERTY(MasterdataQMRuleSet, SelectedRuleSet)
    PROPERTY(QString, SampleQty, "")

    /// The sample type decides whether fruit is named by its packrun or by its grower's maturity area.
    PROPERTY(bool, ShowPackrun, false)
    PROPERTY(bool, ShowGrowerMA, true)
    LIST(MasterdataQMPackrun, PackrunCollection)
    /// Chooses its maturity area too.
    OPTIONAL_PROPERTY(MasterdataQMPackrun, SelectedPackrun)
    PROPERTY(QString, SearchByPackrun, "")
    PROPERTY(QString, SearchByPackrunGrowerCode, "")
    PROPERTY(bool, CanShowPackrunPopup, false)
    LIST(MasterdataQMGrowerMA, GrowerMACollection)
    OPTIONAL_PROPERTY(MasterdataQMGrowerMA, SelectedGrowerMA)
    PROPERTY(bool, CanShowGrowerMAPopup, false)

    LIST(MasterdataQMGrader, GraderCollection)
    OPTIONAL_PROPERTY(MasterdataQMGrader, SelectedGrader)
    LIST(MasterdataQMFruitClass, FruitClassCollection)
    OPTIONAL_PROPERTY(MasterdataQMFruitClass, SelectedFruitClass)
    LIST(MasterdataQMFruitSize, FruitSizeCollection)
    OPTIONAL_PROPERTY(MasterdataQMFruitSize, SelectedFruitSize)
    LIST(MasterdataQMPackType, PackTypeCollection)
    OPTIONAL_PROPERTY(MasterdataQMPackType, SelectedPackType)
    Q_PROPERTY(BZDefectCounts *Defects READ getDefects CONSTANT)
    PROPERTY(QString, Comment, "")
    PROPERTY(bool, ShowNote, false)

    /// The device's samples that were sent, or those that are pending.
    LIST(QMSampleTransaction, SampleTransCollection)
    OPTIONAL_PROPERTY(QMSampleTransaction, SelectedSampleTrans)
    PROPERTY(bool, ShowSent, false)

public:
    /// The id by which SampleSentAll_ClickedCommand sends every pending sample.
    static constexpr int AllPending = 0;

    BZSamplingViewModel();

    BZDefectCounts *getDefects() { return &m_defects; }
    static bool IsSampleTypeToShowPackrun(int sampleTypeUIId);

    QCoro::Task<> Load() override { return BindData(); }

    /// What was entered and counted stays.
    Q_INVOKABLE void Masterdata_RefreshCommand();
    Q_INVOKABLE void QCPin_CompletedCommand(const QString &pin);
    Q_INVOKABLE void Packrun_ClickedCommand(bool opens);
    Q_INVOKABLE void GrowerMA_ClickedCommand(bool opens);
    /// By the beginning of the grower's code where one is given, else by that of the packrun.
    Q_INVOKABLE void Packrun_SearchedCommand();
    Q_INVOKABLE void GrowerCode_SearchedCommand(const QString &text);

    /// Once the sample is stored the form is ready for the next one, whether it could be sent or not.
    Q_INVOKABLE void SampleSaved_ClickedCommand();
    /// Checker, type, rule set, size and grader stay.
    Q_INVOKABLE void SampleCanceled_ClickedCommand() { ResetSample(); }
    Q_INVOKABLE void SampleSentAll_ClickedCommand(int qmSampleId);
    Q_INVOKABLE void SampleDeleted_ClickedCommand(int qmSampleId);
    Q_INVOKABLE void ShowSample_RefreshedCommand(bool showSent);

private:
    QCoro::Task<> BindData();
    void OnSampleType_SelectedChanged();
    void offerForSampleType();
    void OnPackrun_SelectedChanged();
    QList<MasterdataQMGrowerMA> growerMAsOfType() const;
    void clearFruit();
    void ResetSample();

    // Samples.cpp
    void IsValidSampleRequest() const;
    QMSampleTransaction enteredSample() const;
    QCoro::Task<> OnSampleSave_Clicked();
    QCoro::Task<> OnSampleSend_Clicked(int qmSampleId);
    QCoro::Task<> RefreshSampleTransaction();

    BZDefectCounts m_defects;
    // Of all sample types
    QList<MasterdataQMRuleSet> m_ruleSets;
    QList<MasterdataQMGrowerMA> m_growerMAs;
    QList<MasterdataQMFruitClass> m_fruitClasses;
    QList<MasterdataQMFruitSize> m_fruitSizes;
    QList<MasterdataQMPackrun> m_packruns;
    QList<QMSampleTransaction> m_samples;
};
