#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "core/records/Record.h"

/// How many fruit of a sample have one defect.
struct CCKDefectsFound {
    RECORD(CCKDefectsFound)
    FIELD(QString, Group)
    FIELD(int, DefectID)
    FIELD(QString, Defect)
    FIELD(int, Quantity)
};

/// The defects of one sample, in the order in which they were first counted. DefectSteps and DefectList show it.
///
/// A row is known by its group and its description; a page without groups leaves the group empty.
class DefectTally : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(CCKDefectsFound, DefectsFound)
    /// What the steps count, while no row is tapped.
    OPTIONAL_PROPERTY(CCKDefectsFound, ChosenDefect)
    /// The row that the operator has tapped. While there is one, the steps count that.
    OPTIONAL_PROPERTY(CCKDefectsFound, SelectedRow)
    PROPERTY(int, DefectTotal, 0)

public:
    /// What the steps count from now on, or nothing. Lets go of the selected row.
    void choose(const std::optional<CCKDefectsFound> &defect);

    /// A step that would end below 0 isn't taken; a row that reaches 0 goes.
    Q_INVOKABLE void AdjustDefectQuantity(int step);
    Q_INVOKABLE void ClearSelectedDefect();
    Q_INVOKABLE void ClearDefects();
    /// Counts so many of the chosen defect, whichever row is selected. False when none is chosen.
    bool add(int quantity);

private:
    void count(CCKDefectsFound defect, int step);
};
