#pragma once

#include "core/dialogs/Refusals.h"

#include <QString>

/// A label that couldn't be used may have been that of the next pallet, bin or envelope. Then only the operator knows
/// whether what they do next is still meant for the one that is open.
class MissedLabel
{
public:
    // The operator's steps are numbered as they are taken: some wait until those before them are done.
    int takeStep() { return ++m_newestStep; }
    void beginStep(int number) { m_step = number; }

    enum Doubt {
        IsMeant,
        /// The operator is to be asked.
        IsOpen,
        /// They have said so, since this step was taken.
        IsNotMeant,
    };
    /// Whether the step that has begun is meant for what is open.
    Doubt doubt() const;
    /// Empty when the operator mustn't read it.
    const QString &label() const { return m_label; }

    void miss(const QString &label);
    /// Something was opened, or what is open was named anew.
    void noteOpened();
    /// What the operator has said when they were asked.
    void answer(bool isMeant) { turnTo(isMeant ? Nothing : Left); }

    /// Lives as long as an attempt to open what a label names. How that ends tells whether the label was missed.
    class Opening
    {
    public:
        Opening(MissedLabel &missed, const QString &label);
        ~Opening();
        Q_DISABLE_COPY_MOVE(Opening)

    private:
        MissedLabel &m_missed;
        const QString m_label;
        const RefusalsSince m_refusals{};
    };

private:
    enum State {
        Nothing,
        Missed,
        Stayed, ///< they said "No" to opening it: only what they had done until then may be meant for it
        Left, ///< they said "No" to what is open: what they had done until then wasn't meant for that
    };
    void turnTo(State state);

    State m_state = Nothing;
    QString m_label;
    QString m_openedLast;
    bool m_isDecided = false; ///< the page itself has told how an opening ended
    int m_step = 0;
    int m_newestStep = 0;
    int m_lastBefore = 0; ///< the newest step when the state began
};
