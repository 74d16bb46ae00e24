/*
 * Builds the steps of a task and moves between them, marking each as under way when it is entered.
 */
#include "pallets/rows/ProgressSteps.h"

#include <algorithm>

ProgressSteps::ProgressSteps(const QStringList &titles, QObject *parent)
    : QObject(parent)
{
    Q_ASSERT(!titles.isEmpty());
    for (const QString &title : titles) {
        auto *details = new ProgressStepsDetails;
        // The list holds bare pointers, so the parent owns the details.
        details->setParent(this);
        details->Title = title;
        m_steps << QVariant::fromValue(details);
    }
    setCurrent(0);
}

void ProgressSteps::setCurrent(int index)
{
    index = std::clamp(index, 0, int(m_steps.size()) - 1);
    // The index starts at -1, which lets the constructor's call for step 0 through.
    if (std::exchange(m_current, index) == index)
        return;
    constexpr int halfWay = 50;
    step(index).setStatus(ProgressStepsDetails::InProgress);
    step(index).setProgressValue(halfWay);
    Q_EMIT changedCurrent();
}

void ProgressSteps::restart()
{
    for (int index = 1; index < m_steps.size(); ++index) {
        step(index).setStatus(ProgressStepsDetails::NotStarted);
        step(index).setProgressValue(0);
    }
    // From step 0 this does nothing, and that step stays under way.
    setCurrent(0);
}
