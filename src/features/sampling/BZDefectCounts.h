#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "features/sampling/BOBZSampling.h"

/// One defect of one sample type, and how many fruit of the sample have it.
struct BZDefect {
    RECORD(BZDefect)
    FIELD(int, DefectId)
    FIELD(QString, DefectDescription)
    FIELD(int, SampleTypeId)
    FIELD(int, DefectQty)
    FIELD(int, DefectGroupId)
    FIELD(QString, DefectGroupDescription)
    /// It stands in the list of counted defects.
    FIELD(bool, IsAdded)
};

struct BZDefectGroup {
    RECORD(BZDefectGroup)
    FIELD(int, DefectGroupId)
    FIELD(QString, DefectGroupDescription)
};

/// The defects of a quality sample, picked group by group and counted in steps. The lists and the total all follow
/// from the counts.
class BZDefectCounts : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(BZDefectGroup, DefectGroupCollection)
    OPTIONAL_PROPERTY(BZDefectGroup, SelectedDefectGroup)
    LIST(BZDefect, DefectCollection)
    OPTIONAL_PROPERTY(BZDefect, SelectedDefect)
    /// By group and description.
    LIST(BZDefect, DefectAddedCollection)
    PROPERTY(int, TotalDefectCount, 0)
    /// The step that AddDefect_ClickedCommand repeats.
    PROPERTY(int, SelectedDefectCount, 0)
    /// The step whose button is lit: the one pressed last, also after the counts were cleared.
    PROPERTY(int, LitStep, 0)

public:
    BZDefectCounts();

    /// Of all sample types. Those that were known before keep their counts.
    void offer(const QList<MasterdataQMDefect> &defects);
    /// Offers the groups of this type, and chooses the first.
    void showSampleType(int sampleTypeId);
    /// Those above 0.
    QList<BOBZSampling::DefectCount> counts() const;

    Q_INVOKABLE void DefectCount_ClickedCommand(int step);
    /// No count falls below 0. A step down from 0 takes the defect off the counted list.
    Q_INVOKABLE void AddDefect_ClickedCommand();
    Q_INVOKABLE void ClearDefect_ClickedCommand();

private:
    BZDefect *find(const BZDefect &defect);
    void show();

    QList<BZDefect> m_defects;
};
