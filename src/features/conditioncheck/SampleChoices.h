#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "masterdata/tables/MasterdataDefect.h"
#include "masterdata/tables/MasterdataDefectGroup.h"
#include "masterdata/tables/MasterdataDefectToDefectGroup.h"
#include "masterdata/tables/MasterdataSampleSize.h"
#include "masterdata/tables/MasterdataSampleTeam.h"
#include "masterdata/tables/MasterdataSampleType.h"
#include "masterdata/tables/MasterdataSampleTypeGroup.h"

/// Who samples, and the chain of what is sampled: sample group → type → sizes and defect groups → defects. Each list
/// follows the choice before it, and offers everything while there is none. Team, group and type are remembered.
class SampleChoices : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataSampleTeam, SampleTeams)
    OPTIONAL_PROPERTY(MasterdataSampleTeam, SelectedSampleTeam)
    LIST(MasterdataSampleTypeGroup, SampleTypeGroups)
    OPTIONAL_PROPERTY(MasterdataSampleTypeGroup, SampleTypeGroupFilter)
    LIST(MasterdataSampleType, FilteredSampleTypes)
    OPTIONAL_PROPERTY(MasterdataSampleType, SampleTypeFilter)
    LIST(MasterdataSampleSize, FilteredSampleSizes)
    OPTIONAL_PROPERTY(MasterdataSampleSize, SampleSizeFilter)
    LIST(MasterdataDefectGroup, FilteredDefectGroups)
    OPTIONAL_PROPERTY(MasterdataDefectGroup, DefectGroupFilter)
    LIST(MasterdataDefect, FilteredDefects)
    OPTIONAL_PROPERTY(MasterdataDefect, DefectFilter)

public:
    SampleChoices();

    /// Reads the stored lists and makes the remembered choices.
    void fill();
    /// Forgets what was chosen for one sample: size, defect group and defect.
    void clearSample();

private:
    void remember() const;
    void ApplySampleTypesFilter();
    void ApplySampleSizesFilter();
    void ApplyDefectGroupFilter();
    void ApplyDefectFilter();

    QList<MasterdataSampleType> m_sampleTypes;
    QList<MasterdataSampleSize> m_sampleSizes;
    QList<MasterdataDefectGroup> m_defectGroups;
    QList<MasterdataDefect> m_defects;
    QList<MasterdataDefectToDefectGroup> m_defectToDefectGroups;
};
