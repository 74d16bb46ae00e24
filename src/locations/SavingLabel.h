#pragma once

#include <QString>

#include <chrono>

/// Knows the label that has just saved a move when it comes again: the scanner has read it twice, or the operator had
/// to wait and scans it once more. Where it finds nothing that is left to save, it means nothing.
///
///     enqueue([this, scan, isAgain = m_savingLabel.take(scan)] { return routeScan(scan, isAgain()); });
class SavingLabel
{
    using Clock = std::chrono::steady_clock;

public:
    /// What comes within it was read twice.
    static inline std::chrono::milliseconds Moment{500};

    /// Each label, as it comes. What this gives says whether it is that one, once its turn has come.
    auto take(const QString &label)
    {
        const bool isSame = std::exchange(m_last, label) == label;
        return [this, isSame, came = Clock::now()] {
            m_hasSaved = m_hasSaved && isSame && came < m_saved + Moment;
            return m_hasSaved;
        };
    }
    void noteSaved()
    {
        m_hasSaved = true;
        m_saved = Clock::now();
    }
    bool hasJustSaved() const { return Clock::now() < m_saved + Moment; }

private:
    QString m_last;
    bool m_hasSaved = false; ///< the one whose turn it was last
    Clock::time_point m_saved;
};
