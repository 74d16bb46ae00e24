#pragma once

#include "core/async/Async.h"
#include "core/pages/MissedLabel.h"

class BaseViewModel;

/// What the operator does on a page, one step after the other: labels, typed texts and buttons, and the jobs that
/// follow. View models hand on to it; what it promises stands with their functions.
class OperatorSteps
{
public:
    explicit OperatorSteps(BaseViewModel &page);

    /// Each completes a text that was typed without Return.
    using Texts = QList<std::function<void()>>;
    /// What is being pressed, for the job that it begins.
    struct Press {
        QString button;
        Texts texts;
    };
    static inline std::optional<Press> s_press;

    /// `next` comes after these texts and the steps before it.
    void goOn(const Texts &texts, std::function<void(bool isRefused)> next);
    bool isGoingOn() const { return !m_steps.isIdle(); }

    void add(Job job, Caller caller);
    void addAlone(Job job, int about, Caller caller);
    bool areAnyAlone() const { return !m_jobsAlone.isEmpty(); }
    /// Other work takes the place of what was on the screen.
    void voidPresses() { ++m_worksBegun; }

    MissedLabel &missed() { return m_missed; }
    QString missedInWords() const;
    QCoro::Task<bool> askToStayWith(QString open);

private:
    QCoro::Task<bool> complete(std::function<void()> text);
    QCoro::Task<> allInTurn();

    BaseViewModel &m_page;
    SerialQueue m_inTurn; ///< the jobs
    SerialQueue m_steps; ///< while they wait for typed texts
    enum { Waiting, CompletingText, TakingStep } m_doing = Waiting;
    std::shared_ptr<bool> m_isStepRefused; ///< then those that wait behind it are, too
    QList<int> m_jobsAlone; ///< what each is about; the same twice only when texts were completed before
    int m_worksBegun = 0;
    MissedLabel m_missed;
};
