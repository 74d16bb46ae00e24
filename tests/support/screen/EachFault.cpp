#include "support/EachFault.h"

#include "support/Requests.h"

#include <QScopedValueRollback>

namespace
{
struct NamedFault {
    const char *name;
    Fault fault;
};

/// One request of a job: the how-manieth for its path.
struct Target {
    QString path;
    qsizetype earlier;
};

QList<NamedFault> faultsFor(qsizetype request)
{
    const QList<NamedFault> before{{"status 500", Fault::answer(500, "Out of memory")},
        {"rubbish", Fault::answer(200, "<html>Welcome</html>")}, {"silence", Fault::silence()}};
    const QList<NamedFault> after{{"stored, then hung up", Fault::storedThenHangUp()},
        {"stored, then cut short", Fault::cutShort()}, {"stored, then silence", Fault::storedThenSilence()}};
    if (isThorough())
        return before + after;
    return {before[request % before.size()], after[request % after.size()]};
}

QList<Target> requestsOf(const each_fault::Round &round)
{
    const Packhouse &packhouse = round.screen->device.packhouse;
    const qsizetype before = packhouse.requests().size();
    round.job();
    round.screen->alerts();
    QList<Target> targets;
    for (const practice::Request &request : packhouse.requests().mid(before))
        targets << Target{request.path, std::ranges::count(targets, request.path, &Target::path)};
    return targets;
}

void strike(const each_fault::Round &round, const Target &target, const Fault &fault)
{
    ScreenFixture &screen = *round.screen;
    Packhouse &packhouse = screen.device.packhouse;
    const qsizetype spared = packhouse.requests(target.path).size() + target.earlier;
    const auto hasStruck = [&] { return packhouse.requests(target.path).size() > spared; };
    for (qsizetype i = 0; i < target.earlier; ++i)
        packhouse.order(target.path, {});
    packhouse.order(target.path, fault);

    QTimer silence;
    silence.callOnTimeout([&] {
        if (!hasStruck())
            return;
        silence.stop();
        timeOutRequests(target.path);
    });
    if (fault.delivery == Fault::Never)
        silence.start(std::chrono::milliseconds(5));

    Mishap mishap{target.path, !fault.instead};
    try {
        const QScopedValueRollback<std::function<bool()>> offCourse(screen.isOffCourse, hasStruck);
        round.job();
        mishap.wasJobFinished = true;
    } catch (const ScreenFixture::StepFailed &) {
        if (!hasStruck())
            throw;
    }
    screen.alerts();
    ASSERT_TRUE(hasStruck()) << "The job doesn't make the same requests each time";
    round.check(mishap);
}
}

void each_fault::run(const std::function<Round()> &newRound)
{
    const QList<Target> targets = requestsOf(newRound());
    ASSERT_FALSE(targets.isEmpty()) << "The job asks the packhouse nothing";
    for (qsizetype request = 0; request < targets.size(); ++request) {
        const Target &target = targets[request];
        for (const auto &[name, fault] : faultsFor(request)) {
            SCOPED_TRACE(QString("%1 at request %2, %3").arg(name).arg(request + 1).arg(target.path).toStdString());
            try {
                strike(newRound(), target, fault);
            } catch (const ScreenFixture::StepFailed &step) {
                ADD_FAILURE() << step.what();
            }
        }
    }
}
