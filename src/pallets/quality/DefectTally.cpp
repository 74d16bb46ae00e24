/*
 * Counts defects through count(), which finds the row, applies the step and keeps list, selection
 * and total in line. The selected row takes the steps before the chosen defect does, and choosing
 * a defect drops the selection.
 */
#include "pallets/quality/DefectTally.h"

void DefectTally::choose(const std::optional<CCKDefectsFound> &defect)
{
    setChosenDefect(defect);
    setSelectedRow({});
}

void DefectTally::AdjustDefectQuantity(int step)
{
    if (m_SelectedRow)
        count(*m_SelectedRow, step);
    else
        add(step);
}

bool DefectTally::add(int quantity)
{
    if (m_ChosenDefect)
        count(*m_ChosenDefect, quantity);
    return m_ChosenDefect.has_value();
}

void DefectTally::ClearSelectedDefect()
{
    // Stepping down by the whole quantity takes the row to 0, so count() removes it.
    if (m_SelectedRow)
        count(*m_SelectedRow, -m_SelectedRow->Quantity);
}

void DefectTally::ClearDefects()
{
    setSelectedRow({});
    m_DefectsFound.clear();
    setDefectTotal(0);
}

void DefectTally::count(CCKDefectsFound defect, int step)
{
    const int at = m_DefectsFound.indexIf(
        [&](const CCKDefectsFound &row) { return row.Group == defect.Group && row.Defect == defect.Defect; });
    // The caller's copy may carry a quantity of its own; only the list's counts.
    if (at < 0)
        defect.Quantity = 0;
    else
        defect = m_DefectsFound[at];
    const bool isSelected = m_SelectedRow == defect;
    defect.Quantity += step;
    // From 3, a step of -4 changes nothing.
    if (step == 0 || defect.Quantity < 0)
        return;

    if (at < 0)
        m_DefectsFound.append(defect);
    else if (defect.Quantity == 0)
        m_DefectsFound.removeAt(at);
    else
        m_DefectsFound.replace(at, defect);
    if (isSelected)
        setSelectedRow(defect.Quantity > 0 ? std::optional(defect) : std::nullopt);
    setDefectTotal(m_DefectTotal + step);
}
