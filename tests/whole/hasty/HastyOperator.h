#pragma once

#include "support/EveryTile.h"
#include "support/FreeOperator.h"

/// An operator who types what can't be scanned, leaves out Return and goes on with the job.
///
/// Their steps are texts: "cboTeam:Day team" chooses, "gridHolds:SOFT:Add" taps a cell, "txtReference=7" types with
/// Return, "!btnNew" taps, "!" taps the first main button, "~btnDriver" signs, and everything else is scanned.
/// "R-C1+W-B" are two steps that belong together. After each they say yes to all that is asked.
class HastyOperator : public FreeOperator
{
public:
    /// What has come of a text and of the steps after it.
    struct Traces {
        QStringList told; ///< alerts, questions, notices and error pages
        QStringList booked; ///< by the steps alone
        QStringList work; ///< all that the page holds and the packhouse has booked
        bool isKept = false; ///< the text stands in its entry, or was named on the page, in words or to the packhouse
    };

    /// A paragraph of a file of jobs: the page, and a line of steps for each word.
    ///
    ///     anna_FruitLoss, one line of several
    ///     first txtReference=4711, 14000001
    ///     scan 14000001000008, 14000001000009
    struct WrittenJob {
        QString page;
        QMap<QString, QStringList> steps{};

        bool isOn(const Tile &tile) const;
    };
    static QList<WrittenJob> read(const QString &file);

    HastyOperator(const Tile &tile, QSize size);
    ~HastyOperator() override;

    void openPage();
    /// The first that each empty list offers.
    void chooseAll();
    void take(const QStringList &steps);
    /// In place of what stands there; '\r' is Return. Without a text the entry is only tapped.
    void typeText(const QString &entry, const QString &text);
    Traces traces();

    /// From now on they say no.
    void disagree() { m_agrees = false; }
    /// All that they have read.
    const QStringList &told() const { return m_told; }
    using FreeOperator::booked;

    /// What can be typed into now. Passwords, the search in a list and the cells of one don't count.
    QStringList entries() const;
    /// What books, or goes on with the job.
    QStringList mainButtons() const;

protected:
    /// Says yes to all that is asked.
    void readAll();

private:
    void takeOne(const QString &step);
    QString turnedTo(const QString &control);
    QStringList shownTexts();
    qsizetype mentions();

    const Tile m_tile;
    QObject m_listener;
    QPointer<QQuickItem> m_entry;
    QString m_text;
    QStringList m_told;
    qsizetype m_mentionsBefore = 0, m_bookedBefore = 0;
    bool m_agrees = true;
};
