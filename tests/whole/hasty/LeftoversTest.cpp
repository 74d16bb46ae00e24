#include "HastyOperator.h"

#include "server/BOTaskAutoProcess.h"
#include "settings/Settings.h"
#include "support/InZone.h"
#include "support/Rounds.h"

#include <QRegularExpression>

namespace
{
/// Two jobs on one page.
struct Pair {
    Tile tile;
    QString name;
    QStringList left; ///< on the day before, at any of its steps
    QStringList next;

    friend void PrintTo(const Pair &pair, std::ostream *out)
    {
        static const QRegularExpression other("\\W+");
        *out << QString(pair.name).replace(other, "_").toStdString();
    }
};

std::vector<Pair> pairs()
{
    std::vector<Pair> all;
    const std::vector<Tile> tiles = everyTile();
    for (HastyOperator::WrittenJob &job : HastyOperator::read(TEST_FOLDER "/leftovers.txt")) {
        const auto tile = std::ranges::find_if(tiles, [&](const Tile &each) { return job.isOn(each); });
        if (tile == tiles.end())
            throw std::runtime_error("No tile is named " + job.page.toStdString());
        all.push_back({*tile, job.page, job.steps["left"], job.steps["next"]});
    }
    return all;
}

/// What the packhouse was told by a job, and the operator.
struct Outcome {
    QStringList booked, told;
};

/// Numbers that packhouse and device give count on, whatever they are for, and so do times.
QStringList withoutNewNumbers(QStringList entries)
{
    static const QRegularExpression given("\\b\\d\\d:\\d\\d:\\d\\d\\b|\\b9[0-3]\\d{6}(\\d{2}|\\d{6})?\\b|"
                                          "\\bHARB27\\d\\d\\b|[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f-]{22}");
    static const QRegularExpression counted("\"(locationTransactionID|receiptId|rowVersion\\w*)\":\\d+");
    return entries.replaceInStrings(given, "new").replaceInStrings(counted, "\"\\1\":0");
}

struct LeavingOperator : HastyOperator {
    explicit LeavingOperator(const Tile &tile)
        : HastyOperator(tile, QSize(1280, 800))
    {
        Settings::setAutoPopulateISODate(true); // else most references are empty at first
    }

    void openAnew()
    {
        while (!isAtHome()) {
            back();
            readAll();
        }
        openPage();
    }
    /// As the device does every few minutes.
    void sendWhatWaits()
    {
        launch(nullptr, &BOTaskAutoProcess::ProcessBatchedTransactionsAsync);
        readAll();
    }
    Outcome outcomeOf(const QStringList &steps)
    {
        const qsizetype bookedBefore = booked().size(), toldBefore = told().size();
        QStringList failure;
        try {
            take(steps);
        } catch (const StepFailed &failed) { // as the page waits for something else
            failure << failed.what();
        }
        sendWhatWaits();
        return {withoutNewNumbers(booked(bookedBefore)), told().mid(toldBefore) + failure};
    }
};

enum PageIs { LeftOpen, OpenedAnew };

/// Of the next job, behind so many steps of the one before.
Outcome outcomeBehind(const Pair &pair, qsizetype steps, PageIs page)
{
    const int toEvening = QDateTime::currentDateTimeUtc().time().secsTo(QTime(23, 0));
    const InZone evening(zoneAhead(toEvening));
    RoundOf<LeavingOperator> anna(pair.tile);
    anna.openPage();
    anna.take(pair.left.first(steps));
    anna.sendWhatWaits();
    const InZone morning(zoneAhead(toEvening + 2 * 60 * 60));
    if (page == OpenedAnew)
        anna.openAnew();
    return anna.outcomeOf(pair.next);
}

/// Each as often as it is missing in the others.
QStringList without(QStringList entries, const QStringList &others)
{
    for (const QString &other : others)
        entries.removeOne(other);
    return entries;
}

using LeftoverFaults = testing::TestWithParam<Pair>;
}

TEST_P(LeftoverFaults, AJobIsBookedAsIfItWereTheFirstOnItsPage)
{
    const Pair &pair = GetParam();
    const Outcome alone = outcomeBehind(pair, 0, OpenedAnew);
    ASSERT_FALSE(alone.booked.isEmpty()) << alone.told.join('\n').toStdString();
    for (const PageIs page : isThorough() ? QList{LeftOpen, OpenedAnew} : QList{LeftOpen})
        for (qsizetype steps = isThorough() ? 1 : pair.left.size(); steps <= pair.left.size(); ++steps) {
            const Outcome behind = outcomeBehind(pair, steps, page);
            const QStringList extra = without(behind.booked, alone.booked),
                              missing = without(alone.booked, behind.booked);
            const bool isTold = !without(behind.told, alone.told).isEmpty();
            if (!extra.isEmpty() || (!missing.isEmpty() && !isTold))
                ADD_FAILURE() << "Behind " << pair.left[steps - 1].toStdString()
                              << (page == OpenedAnew ? ", on the page opened anew," : "") << " it books\n"
                              << extra.join('\n').toStdString() << "\nin place of\n"
                              << missing.join('\n').toStdString();
        }
}

INSTANTIATE_TEST_SUITE_P(On, LeftoverFaults, testing::ValuesIn(pairs()), testing::PrintToStringParamName());
