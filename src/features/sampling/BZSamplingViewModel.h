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
    /// What was entered for the chosen sample type, and what the fruit of this sample is.
    Scope m_type, m_fruit{m_work};

    PROPERTY(QString, Facility, Scope::Page, "")
    PROPERTY(QString, QCPinNo, Scope::Page, "")
    OPTIONAL_PROPERTY(MasterdataQMQCPin, SelectedQCPin, Scope::Page)

    LIST(MasterdataQMSampleType, SampleTypeCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataQMSampleType, SelectedSampleType, Scope::Page)
    LIST(MasterdataQMRuleSet, RuleSetCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataQMRuleSet, SelectedRuleSet, m_type)
    PROPERTY(QString, SampleQty, m_type, "")

    /// The sample type decides whether fruit is named by its packrun or by its grower's maturity area.
    PROPERTY(bool, ShowPackrun, Scope::Page, false)
    PROPERTY(bool, ShowGrowerMA, Scope::Page, true)
    LIST(MasterdataQMPackrun, PackrunCollection, Scope::Page)
    /// Chooses its maturity area too.
    OPTIONAL_PROPERTY(MasterdataQMPackrun, SelectedPackrun, m_fruit)
    PROPERTY(QString, SearchByPackrun, Scope::Page, "")
    PROPERTY(QString, SearchByPackrunGrowerCode, Scope::Page, "")
    PROPERTY(bool, CanShowPackrunPopup, Scope::Page, false)
    LIST(MasterdataQMGrowerMA, GrowerMACollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataQMGrowerMA, SelectedGrowerMA, m_fruit)
    PROPERTY(bool, CanShowGrowerMAPopup, Scope::Page, false)

    LIST(MasterdataQMGrader, GraderCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataQMGrader, SelectedGrader, Scope::Page)
    LIST(MasterdataQMFruitClass, FruitClassCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataQMFruitClass, SelectedFruitClass, m_fruit)
    LIST(MasterdataQMFruitSize, FruitSizeCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataQMFruitSize, SelectedFruitSize, m_fruit)
    LIST(MasterdataQMPackType, PackTypeCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataQMPackType, SelectedPackType, m_fruit)
    Q_PROPERTY(BZDefectCounts *Defects READ getDefects CONSTANT)
    PROPERTY(QString, Comment, m_work, "")
    PROPERTY(bool, ShowNote, m_work, false)

    /// The device's samples that were sent, or those that are pending.
    LIST(QMSampleTransaction, SampleTransCollection, Scope::Page)
    OPTIONAL_PROPERTY(QMSampleTransaction, SelectedSampleTrans, Scope::Page)
    PROPERTY(bool, ShowSent, Scope::Page, false)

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
