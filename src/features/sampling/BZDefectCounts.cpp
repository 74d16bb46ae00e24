/*
 * Counts the defects of a quality sample. The rows in m_defects hold the counts for all sample
 * types, and show() derives the chosen group's list, the counted list, the total and the selected
 * defect from them, so whatever changes m_defects ends with a call to it. offer() has to run
 * before showSampleType(), which builds its groups from those rows and picks one; a change of
 * group leads back to show().
 */
#include "features/sampling/BZDefectCounts.h"

#include "pallets/header/FirstWith.h"

BZDefectCounts::BZDefectCounts()
{
    connect(this, &BZDefectCounts::changedSelectedDefectGroup, this, &BZDefectCounts::show);
}

void BZDefectCounts::offer(const QList<MasterdataQMDefect> &defects)
{
    QList<BZDefect> offered;
    for (const MasterdataQMDefect &defect : defects) {
        BZDefect &row = offered.emplaceBack(copyRecord<BZDefect>(defect));
        // find() still searches the old m_defects here, as the new list replaces it only after the
        // loop. A defect that is missing from the new masterdata loses its count.
        if (const BZDefect *known = find(row)) {
            row.DefectQty = known->DefectQty;
            row.IsAdded = known->IsAdded;
        }
    }
    m_defects = offered;
    show();
}

void BZDefectCounts::showSampleType(int sampleTypeId)
{
    QList<BZDefectGroup> groups;
    for (const BZDefect &defect : std::as_const(m_defects)) {
        const BZDefectGroup group{defect.DefectGroupId, defect.DefectGroupDescription};
        if (defect.SampleTypeId == sampleTypeId && !groups.contains(group))
            groups << group;
    }
    m_DefectGroupCollection.replaceRange(groups);
    setSelectedDefectGroup(firstOf(groups));
}

QList<BOBZSampling::DefectCount> BZDefectCounts::counts() const
{
    QList<BOBZSampling::DefectCount> counts;
    for (const BZDefect &defect : m_defects)
        if (defect.DefectQty > 0)
            counts.append({defect.DefectId, defect.DefectQty});
    return counts;
}

void BZDefectCounts::DefectCount_ClickedCommand(int step)
{
    setSelectedDefectCount(step);
    setLitStep(step);
    AddDefect_ClickedCommand();
}

void BZDefectCounts::AddDefect_ClickedCommand()
{
    BZDefect *defect = m_SelectedDefect ? find(*m_SelectedDefect) : nullptr;
    if (!defect)
        return;
    // Has to be worked out from the count before the step: with a count of 1, a step of -1 gives 0
    // and the row stays listed; a second -1 takes it off.
    defect->IsAdded = defect->DefectQty > 0 || m_SelectedDefectCount >= 0;
    defect->DefectQty = std::max(0, defect->DefectQty + m_SelectedDefectCount);
    show();
}

void BZDefectCounts::ClearDefect_ClickedCommand()
{
    setSelectedDefectCount(0);
    for (BZDefect &defect : m_defects) {
        defect.DefectQty = 0;
        defect.IsAdded = false;
    }
    show();
}

// Null when no row has the same three ids. The pointer goes into m_defects, so it must not be kept
// once that list is replaced or resized.
BZDefect *BZDefectCounts::find(const BZDefect &defect)
{
    const auto keyOf
        = [](const BZDefect &row) { return std::tuple(row.DefectId, row.DefectGroupId, row.SampleTypeId); };
    const auto found = std::ranges::find(m_defects, keyOf(defect), keyOf);
    return found == m_defects.end() ? nullptr : &*found;
}

void BZDefectCounts::show()
{
    QList<BZDefect> ofGroup;
    QList<BZDefect> added;
    int total = 0;
    for (const BZDefect &defect : std::as_const(m_defects)) {
        if (m_SelectedDefectGroup && defect.DefectGroupId == m_SelectedDefectGroup->DefectGroupId)
            ofGroup << defect;
        if (defect.IsAdded)
            added << defect;
        total += defect.DefectQty;
    }
    std::ranges::stable_sort(
        added, {}, [](const BZDefect &row) { return std::tie(row.DefectGroupDescription, row.DefectDescription); });
    m_DefectCollection.replaceRange(ofGroup);
    m_DefectAddedCollection.replaceRange(added);
    setTotalDefectCount(total);
    // The selection is a copy of a row, so it is fetched again to carry the new count, and emptied
    // when offer() has dropped the defect.
    const BZDefect *selected = m_SelectedDefect ? find(*m_SelectedDefect) : nullptr;
    setSelectedDefect(selected ? std::optional(*selected) : std::nullopt);
}
