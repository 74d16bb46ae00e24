#pragma once

#include "pallets/rows/ProgressStepsDetails.h"

#include <QStringList>

/// The steps of a task and where the operator stands in them. A view model holds it, and a StepPages shows it:
///
///     StepPages {
///         current: root.vm.Steps.Current
///         onEdited: root.vm.Steps.Current = current
///         steps: root.vm.Steps.ProgressStepsCollection
///     }
///
/// A step is under way from the moment that it is first shown, and stays so.
class ProgressSteps : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QVariantList ProgressStepsCollection MEMBER m_steps CONSTANT)
    Q_PROPERTY(int Current READ getCurrent WRITE setCurrent NOTIFY changedCurrent)
    Q_PROPERTY(bool EnabledPrevButton READ getEnabledPrevButton NOTIFY changedCurrent)
    Q_PROPERTY(bool EnabledNextButton READ getEnabledNextButton NOTIFY changedCurrent)

public:
    /// One step at least. It begins with the first.
    explicit ProgressSteps(const QStringList &titles, QObject *parent = nullptr);

    const ProgressStepsDetails &operator[](int index) const { return step(index); }
    int getCurrent() const { return m_current; }
    /// Goes no further than the first or the last step.
    void setCurrent(int index);
    /// As at first: only the first step has begun.
    void restart();
    bool getEnabledPrevButton() const { return m_current > 0; }
    bool getEnabledNextButton() const { return m_current < m_steps.size() - 1; }

Q_SIGNALS:
    void changedCurrent();

private:
    ProgressStepsDetails &step(int index) const { return *m_steps[index].value<ProgressStepsDetails *>(); }

    QVariantList m_steps;
    int m_current = -1;
};
