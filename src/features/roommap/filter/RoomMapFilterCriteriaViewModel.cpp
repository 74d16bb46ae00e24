#include "features/roommap/filter/RoomMapFilterCriteriaViewModel.h"

#include "core/async/Async.h"

RoomMapFilterField::RoomMapFilterField(const RoomMapCriterion &criterion, QObject *parent)
    : QObject(parent)
    , m_Caption(criterion.caption)
    , m_AutomationId(criterion.automationId)
    , m_IsMultiple(criterion.kind == RoomMapCriterion::Several)
    , m_IsSegments(criterion.kind == RoomMapCriterion::Segments)
    , criterion(criterion)
{
}

QString RoomMapFilterField::codeOf(const QString &choice) const
{
    return criterion.chosen == &RoomMapFilter::OrdersFilter ? choice.section(' ', 0, 0) : choice;
}

void RoomMapFilterField::offer(const QStringList &choices)
{
    m_offered = choices;
    choose(codes());
}

void RoomMapFilterField::choose(const QStringList &codes)
{
    QStringList choices = m_offered, chosen;
    for (const QString &code : codes) {
        const auto found = std::ranges::find(choices, code, [this](const QString &choice) { return codeOf(choice); });
        chosen << (found == choices.end() ? choices.emplaceBack(code) : *found);
    }
    setChoices(choices);
    setChosen(chosen);
}

QStringList RoomMapFilterField::codes() const
{
    QStringList codes;
    for (const QString &choice : m_Chosen)
        if (!isBlankText(codeOf(choice)) && !(m_IsSegments && choice == m_offered.value(0)))
            codes << codeOf(choice);
    return codes;
}

RoomMapFilterCriteriaViewModel::RoomMapFilterCriteriaViewModel()
{
    for (const RoomMapCriterion &criterion : RoomMapCriterion::all())
        m_fields << new RoomMapFilterField(criterion, this);
}

QVariantList RoomMapFilterCriteriaViewModel::fields() const
{
    QVariantList offered;
    for (RoomMapFilterField *field : m_fields)
        if (!m_withheld.contains(field->criterion.chosen))
            offered << QVariant::fromValue(field);
    return offered;
}

RoomMapFilterField &RoomMapFilterCriteriaViewModel::field(RoomMapCriterion::Chosen criterion) const
{
    return **std::ranges::find(m_fields, criterion, [](const auto *field) { return field->criterion.chosen; });
}

QCoro::Task<> RoomMapFilterCriteriaViewModel::loadChoices(std::optional<MasterdataCoolstoreIntegration> group)
{
    const QList<QStringList> choices = co_await inBackground([=] {
        QList<QStringList> read;
        for (const RoomMapCriterion &criterion : RoomMapCriterion::all())
            read << (criterion.choices ? criterion.choices(group.value_or(MasterdataCoolstoreIntegration()))
                                       : QStringList());
        return read;
    });
    for (qsizetype i = 0; i < m_fields.size(); ++i)
        if (m_fields[i]->criterion.choices)
            m_fields[i]->offer(choices[i]);
}

void RoomMapFilterCriteriaViewModel::ClonePopupFilters(const RoomMapFilter &filter)
{
    for (RoomMapFilterField *field : std::as_const(m_fields))
        field->choose(filter.*field->criterion.chosen);
    setSelectedOrderAllocation(filter.OrderAllocation);
}

RoomMapFilter RoomMapFilterCriteriaViewModel::filter() const
{
    RoomMapFilter filter;
    for (const RoomMapFilterField *field : m_fields)
        filter.*field->criterion.chosen = field->codes();
    // Without orders the map doesn't look at the allocation, so the counts of the rooms mustn't either.
    if (!filter.OrdersFilter.isEmpty())
        filter.OrderAllocation = RoomMapFilter::OrderAllocationTypeIndex(m_SelectedOrderAllocation);
    return filter;
}
