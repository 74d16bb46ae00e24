#include "features/conditioncheck/SampleChoices.h"

#include "masterdata/BOMasterdataRework.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

namespace
{
/// The rows that name the chosen parent by its key; all of them while none is chosen.
template <class Row, class Parent>
QList<Row> belongingTo(const Optional<Parent> &parent, int Parent::*key, QList<Row> rows, int Row::*reference)
{
    if (parent)
        rows.removeIf([&](const Row &row) { return row.*reference != (*parent).*key; });
    return rows;
}
}

SampleChoices::SampleChoices()
{
    for (const auto changed : {&SampleChoices::changedSelectedSampleTeam, &SampleChoices::changedSampleTypeGroupFilter,
             &SampleChoices::changedSampleTypeFilter})
        connect(this, changed, this, &SampleChoices::remember);
    connect(this, &SampleChoices::changedSampleTypeGroupFilter, this, &SampleChoices::ApplySampleTypesFilter);
    connect(this, &SampleChoices::changedSampleTypeFilter, this, &SampleChoices::ApplySampleSizesFilter);
    connect(this, &SampleChoices::changedSampleTypeFilter, this, &SampleChoices::ApplyDefectGroupFilter);
    connect(this, &SampleChoices::changedDefectGroupFilter, this, &SampleChoices::ApplyDefectFilter);
}

void SampleChoices::fill()
{
    m_SampleTeams.replaceRange(BOMasterdataRework::GetSampleTeams());
    m_SampleTypeGroups.replaceRange(BOMasterdataRework::GetSampleTypeGroups());
    m_sampleTypes = BOMasterdataRework::GetSampleTypes();
    m_sampleSizes = BOMasterdataRework::GetSampleSizes();
    m_defectGroups = BOMasterdataRework::GetDefectGroups();
    m_defects = BOMasterdataRework::GetDefects();
    m_defectToDefectGroups = BOMasterdataRework::GetDefectToDefectGroups();
    ApplySampleTypesFilter();
    ApplySampleSizesFilter();
    ApplyDefectGroupFilter();
    ApplyDefectFilter();

    setSelectedSampleTeam(firstWith(m_SampleTeams, &MasterdataSampleTeam::TeamName, Settings::StickySampleTeam()));
    setSampleTypeGroupFilter(
        firstWith(m_SampleTypeGroups, &MasterdataSampleTypeGroup::SampleTypeGroupName, Settings::StickySampleGroup()));
    setSampleTypeFilter(
        firstWith(m_FilteredSampleTypes, &MasterdataSampleType::Description, Settings::StickySampleType()));
}

void SampleChoices::clearSample()
{
    setSampleSizeFilter({});
    setDefectGroupFilter({});
    setDefectFilter({});
}

void SampleChoices::remember() const
{
    if (m_SelectedSampleTeam)
        Settings::setStickySampleTeam(m_SelectedSampleTeam->TeamName);
    if (m_SampleTypeGroupFilter)
        Settings::setStickySampleGroup(m_SampleTypeGroupFilter->SampleTypeGroupName);
    if (m_SampleTypeFilter)
        Settings::setStickySampleType(m_SampleTypeFilter->Description);
}

void SampleChoices::ApplySampleTypesFilter()
{
    clearSample();
    m_FilteredSampleTypes.replaceRange(belongingTo(m_SampleTypeGroupFilter,
        &MasterdataSampleTypeGroup::SampleTypeGroupID, m_sampleTypes, &MasterdataSampleType::SampleTypeGroupID));
    if (m_SampleTypeFilter && !m_FilteredSampleTypes.contains(*m_SampleTypeFilter))
        setSampleTypeFilter({});
}

void SampleChoices::ApplySampleSizesFilter()
{
    setSampleSizeFilter({});
    m_FilteredSampleSizes.replaceRange(belongingTo(
        m_SampleTypeFilter, &MasterdataSampleType::SampleTypeID, m_sampleSizes, &MasterdataSampleSize::SampleTypeID));
}

void SampleChoices::ApplyDefectGroupFilter()
{
    setDefectGroupFilter({});
    m_FilteredDefectGroups.replaceRange(belongingTo(
        m_SampleTypeFilter, &MasterdataSampleType::SampleTypeID, m_defectGroups, &MasterdataDefectGroup::SampleTypeID));
}

void SampleChoices::ApplyDefectFilter()
{
    setDefectFilter({});
    QList<MasterdataDefect> defects;
    for (const MasterdataDefectToDefectGroup &link :
        belongingTo(m_DefectGroupFilter, &MasterdataDefectGroup::DefectGroupID, m_defectToDefectGroups,
            &MasterdataDefectToDefectGroup::DefectGroupID))
        std::ranges::copy_if(m_defects, std::back_inserter(defects),
            [&](const MasterdataDefect &defect) { return defect.DefectID == link.DefectID; });
    m_FilteredDefects.replaceRange(defects);
}
