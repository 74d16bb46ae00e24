#include "HastyOperator.h"

#include "support/Guide.h"
#include "support/Rounds.h"

namespace
{
/// One way into the work of a page.
struct PageJob {
    QStringList before; ///< what the page needs first
    QStringList labels;
    QStringList texts; ///< what the page would take as well, by entry: "txtPallet=10000002"
};

QList<PageJob> jobsOf(const Tile &tile)
{
    QList<PageJob> jobs;
    for (HastyOperator::WrittenJob &job : HastyOperator::read(TEST_FOLDER "/jobs.txt"))
        if (job.isOn(tile))
            jobs << PageJob{job.steps["first"], job.steps["scan"], job.steps["type"]};
    return jobs;
}

PageJob jobOfGuide(const Tile &tile)
{
    const QString title = RoundOf<WholeClient>(tile.userName).titleOfTile(tile.type);
    return {{}, guide::codesFor(title).mid(0, 3), {}};
}

QString plausibleTextFor(const QString &entry)
{
    const std::pair<const char *, const char *> texts[]{{"temp|internal|external", "3.7"}, {"truck", "117"},
        {"order", "100002"}, {"market", "JP"}, {"seq", "3"}, {"count|qty|quantity|loss|packs|total", "13"},
        {"", "7391"}};
    const auto isFor = [&](const auto &text) {
        return entry.contains(QRegularExpression(text.first, QRegularExpression::CaseInsensitiveOption));
    };
    return std::ranges::find_if(texts, isFor)->second;
}

/// Takes each step of a job after a text without Return, and where that leaves no trace, again after the text with
/// Return and after a mere tap into the entry. What would have counted with Return has vanished.
class HastyWork
{
public:
    HastyWork(const Tile &tile, const PageJob &job, QSize size)
        : m_tile(tile)
        , m_job(job)
        , m_size(size)
    {
    }

    void tryAll()
    {
        const qsizetype all = m_job.labels.size();
        const auto [entries, buttons] = at(all);
        for (qsizetype i = 0; i < entries.size(); ++i) {
            for (const QString &button : buttons)
                tryStep(all, entries[i], {'!' + button});
            if (const QString other = entries[(i + 1) % entries.size()]; other != entries[i])
                tryStep(all, entries[i], {other + '=' + textsFor(other).last()});
        }
        for (qsizetype done = 0; done < all; ++done)
            for (const QString &entry : at(done).entries) {
                const QString &label = m_job.labels[done];
                bool isFound = tryStep(done, entry, {label});
                const bool isLast = done + 1 == all; // what is kept then still has to count
                for (qsizetype i = 0; i < buttons.size() && isLast && !isFound; ++i)
                    isFound = tryStep(done, entry, {label, '!' + buttons[i]});
            }
    }

    /// One text and one step after it, as late in the job as the page takes both. Each page has its own turn.
    void tryOne(qsizetype turn)
    {
        const QStringList &texts = m_job.texts;
        for (qsizetype done = m_job.labels.size(); done-- > 0;)
            for (qsizetype i = 0; i < 3 * texts.size(); ++i) {
                const QString other = texts[(turn + i) % texts.size()], text = texts[(turn + i + 1) % texts.size()];
                const QStringList steps{"!", entryOf(text) == entryOf(other) ? "!" : other, m_job.labels[done]};
                const QStringList step{steps[(turn + i / texts.size()) % 3]};
                if (tryText(done, entryOf(text), text.section('=', 1), step))
                    return;
            }
        find("", "no entry takes its text", 0);
    }

    /// By entry and kind of step, an example each.
    QMap<QString, QString> findings;

private:
    using Traces = HastyOperator::Traces;
    struct Controls {
        QStringList entries, buttons;
    };

    void begin(HastyOperator &anna, qsizetype labels) const
    {
        anna.openPage();
        if (m_job.before.isEmpty())
            anna.chooseAll();
        anna.take(m_job.before + m_job.labels.first(labels));
    }
    Controls at(qsizetype labels)
    {
        RoundOf<HastyOperator> anna(m_tile, m_size);
        try {
            begin(anna, labels);
            return {anna.entries(), anna.mainButtons()};
        } catch (const ScreenFixture::StepFailed &failure) {
            find("", QString("the job can't be begun: %1").arg(failure.what()), labels);
            return {};
        }
    }
    /// Nothing when the page doesn't let the operator take the steps.
    std::optional<Traces> after(
        qsizetype labels, const QString &entry, const QString &text, const QStringList &steps) const
    {
        RoundOf<HastyOperator> anna(m_tile, m_size);
        try {
            begin(anna, labels);
            anna.typeText(entry, text);
            anna.take(steps);
            return anna.traces();
        } catch (const ScreenFixture::StepFailed &) {
            return {};
        }
    }
    QStringList textsFor(const QString &entry) const
    {
        const QStringList texts = m_job.texts.filter(QRegularExpression('^' + entry + '='));
        return texts.isEmpty() ? QStringList{plausibleTextFor(entry)}
                               : QStringList(texts).replaceInStrings(entry + '=', "");
    }

    /// Whether a text in this entry vanishes.
    bool tryStep(qsizetype labels, const QString &entry, const QStringList &steps)
    {
        for (const QString &text : textsFor(entry))
            tryText(labels, entry, text, steps);
        return findings.contains(kindOf(entry, steps));
    }
    /// False when the page doesn't let the operator take the steps.
    bool tryText(qsizetype labels, const QString &entry, const QString &text, const QStringList &steps)
    {
        if (findings.contains(kindOf(entry, steps)))
            return true;
        const auto typed = after(labels, entry, text, steps);
        if (typed && hasVanished(*typed, labels, entry, text, steps))
            find(kindOf(entry, steps),
                QString("\"%1\" in %2 vanishes when %3 comes next").arg(text, entry, steps.join(" and ")), labels);
        return typed.has_value();
    }
    bool hasVanished(const Traces &typed, qsizetype labels, const QString &entry, const QString &text,
        const QStringList &steps) const
    {
        if (typed.isKept && typed.booked.isEmpty())
            return false;
        const auto untyped = after(labels, entry, {}, steps);
        if (!untyped || hasMore(typed.told, untyped->told))
            return false;
        const auto countsOnlyAfterReturn = [&](const std::optional<Traces> &completed) {
            if (!completed || completed->work == untyped->work)
                return false;
            if (typed.isKept) // and left out of what was booked
                return typed.booked == untyped->booked && completed->booked.size() >= untyped->booked.size()
                    && completed->booked.join(' ').count(text) > untyped->booked.join(' ').count(text);
            // Where the page has room for one number, the later one may count.
            const auto alone = after(labels, entry, text + '\r', {});
            return typed.work == untyped->work && !(alone && alone->work == completed->work);
        };
        // With the cursor in it an entry may take a label that would be another's: so it has to be there again.
        return countsOnlyAfterReturn(after(labels, entry, text + '\r', steps))
            && countsOnlyAfterReturn(after(labels, entry, text + '\r', QStringList{'!' + entry} + steps));
    }
    static QString entryOf(const QString &text) { return text.section('=', 0, 0); }
    static QString kindOf(const QString &entry, const QStringList &steps)
    {
        static const QRegularExpression digit("\\d");
        return entry + ' ' + steps.join(' ').replace(digit, "#");
    }
    static bool hasMore(QStringList texts, const QStringList &others)
    {
        for (const QString &text : others)
            texts.removeOne(text);
        return !texts.isEmpty();
    }

    void find(const QString &kind, const QString &what, qsizetype labels)
    {
        const QStringList before = m_job.before + m_job.labels.first(labels);
        findings.insert(kind,
            QString("%1, %2 wide: %3 (after %4)")
                .arg(QString::fromStdString(testing::PrintToString(m_tile)))
                .arg(m_size.width())
                .arg(what, before.join(", ")));
    }

    const Tile m_tile;
    const PageJob m_job;
    const QSize m_size;
};

QStringList findingsOn(const Tile &tile)
{
    QList<PageJob> jobs = jobsOf(tile);
    if (jobs.isEmpty())
        jobs << jobOfGuide(tile);
    QMap<QString, QString> findings;
    for (const PageJob &job : std::as_const(jobs))
        for (const QSize size : {QSize(480, 800), QSize(1280, 800)}) {
            HastyWork work(tile, job, size);
            work.tryAll();
            findings.insert(work.findings);
        }
    return findings.values();
}

/// For ./check: on every other page of which jobs.txt knows a text, each day the same. `./bench rounds` takes all.
QStringList someFindingsOn(const Tile &tile)
{
    const PageJob job = jobsOf(tile).value(0);
    HastyWork work(tile, job, {1280, 800});
    if (tile.type % 2 == 0 && !job.texts.isEmpty())
        work.tryOne(tile.type);
    return work.findings.values();
}

using HastyFaults = testing::TestWithParam<Tile>;
}

TEST_P(HastyFaults, WhatIsTypedWithoutReturnCountsOrIsKeptOrRefusedInWords)
{
    for (const QString &finding : isThorough() ? findingsOn(GetParam()) : someFindingsOn(GetParam()))
        ADD_FAILURE() << finding.toStdString();
}

INSTANTIATE_TEST_SUITE_P(On, HastyFaults, testing::ValuesIn(everyTile()), testing::PrintToStringParamName());
