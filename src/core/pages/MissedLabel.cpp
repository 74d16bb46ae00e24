#include "core/pages/MissedLabel.h"

auto MissedLabel::doubt() const -> Doubt
{
    const bool isFromBefore = m_step <= m_lastBefore;
    switch (m_state) {
    case Nothing:
        return IsMeant;
    case Missed:
        return IsOpen;
    case Stayed:
        return isFromBefore ? IsOpen : IsMeant;
    case Left:
        return isFromBefore ? IsNotMeant : IsOpen;
    }
    Q_UNREACHABLE();
}

void MissedLabel::turnTo(State state)
{
    m_state = state;
    m_lastBefore = m_newestStep;
}

void MissedLabel::noteOpened()
{
    m_isDecided = true;
    turnTo(Nothing);
}

void MissedLabel::miss(const QString &label)
{
    m_isDecided = true;
    if (!label.isEmpty() && label == m_openedLast) // it was scanned again
        return;
    m_label = label;
    turnTo(Missed);
}

MissedLabel::Opening::Opening(MissedLabel &missed, const QString &label)
    : m_missed(missed)
    , m_label(label)
{
    if (!m_label.isEmpty() && m_label == m_missed.m_label) // once more: what it named is known then
        m_missed.turnTo(Nothing);
    m_missed.m_isDecided = false;
}

MissedLabel::Opening::~Opening()
{
    if (m_label.isEmpty())
        return;
    const bool isLeft = m_refusals.endWith(RefusalsSince::LeftOpen); // neither answer: all is as it was
    if (!m_missed.m_isDecided && !(isLeft && m_missed.m_state != Nothing)) {
        if (isLeft || m_refusals.endWith(RefusalsSince::Denied)) {
            m_missed.m_label = m_label;
            m_missed.turnTo(Stayed);
        } else if (m_refusals.any()) {
            m_missed.miss(m_label);
        } else {
            m_missed.noteOpened();
        }
    }
    if (m_missed.m_state == Nothing)
        m_missed.m_openedLast = m_label;
}
