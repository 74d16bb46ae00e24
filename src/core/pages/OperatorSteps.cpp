#include "core/pages/OperatorSteps.h"

#include "core/async/AboutScan.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/Waits.h"
#include "core/pages/BaseViewModel.h"

#include <QScopedValueRollback>

/// Of a button, which may be an icon, or a label.
static void tellIgnored(const QString &why, const QString &what)
{
    Dialogs::instance().showSnackbar(what.isEmpty() ? why : why + ": " + what);
}

OperatorSteps::OperatorSteps(BaseViewModel &page)
    : m_page(page)
{
}

// Jobs

void OperatorSteps::add(Job job, Caller caller)
{
    // Busy from now on: the spinner doesn't stop between two jobs.
    m_inTurn.add(m_page.shared_from_this(), caller.function_name(),
        [this, step = m_missed.takeStep(), job = std::move(job),
            isBusy = std::make_shared<BaseViewModel::Busy>(&m_page),
            heldUp = std::make_shared<Waits::HeldUp>()]() mutable -> QCoro::Task<> {
            heldUp.reset();
            m_missed.beginStep(step);
            co_await job();
        });
}

void OperatorSteps::addAlone(Job job, int about, Caller caller)
{
    if (m_jobsAlone.contains(about) && m_doing != CompletingText) {
        add([]() -> QCoro::Task<> { co_return; }, caller); // tells what the operator waits for
        return;
    }
    const std::optional<Press> pressed = std::exchange(s_press, {});
    const bool isBehindAnother = areAnyAlone(); // which may be refused meanwhile, and this is done all the same
    m_jobsAlone << about;
    Q_EMIT m_page.changedIsRunningAlone();
    const auto alone = [=, this, refusals = RefusalsSince(), worksBegun = m_worksBegun]() -> QCoro::Task<> {
        if (!pressed || isBehindAnother || (!refusals.any() && worksBegun == m_worksBegun))
            co_await job();
        else
            tellIgnored(refusals.any() ? "Not done" : "Look at it first, then press again", pressed->button);
        m_jobsAlone.removeOne(about);
        Q_EMIT m_page.changedIsRunningAlone();
    };
    goOn(pressed ? pressed->texts : Texts(), [=, this](bool) { add(alone, caller); });
}

/// Ends when all that waits in turn now has been done.
QCoro::Task<> OperatorSteps::allInTurn()
{
    Answer<bool> isDone(true);
    m_inTurn.add(nullptr, "allInTurn", [giver = isDone.giver()]() -> QCoro::Task<> {
        giver.give(true);
        co_return;
    });
    co_await isDone;
}

// Typed texts

void OperatorSteps::goOn(const Texts &texts, std::function<void(bool isRefused)> next)
{
    if (m_doing != Waiting || (texts.isEmpty() && !isGoingOn()))
        return next(false);
    if (!isGoingOn())
        m_isStepRefused = std::make_shared<bool>(false);
    // While a step without texts waits, those before it keep the page busy; once they are done it has to be free.
    auto step = [=, this, isRefused = m_isStepRefused,
                    isBusy = texts.isEmpty() ? nullptr : std::make_shared<BaseViewModel::Busy>(&m_page),
                    heldUp = std::make_shared<Waits::HeldUp>()]() mutable -> QCoro::Task<> {
        for (const std::function<void()> &text : texts)
            *isRefused = *isRefused || !co_await complete(text);
        heldUp.reset();
        isBusy.reset();
        const QScopedValueRollback taking(m_doing, TakingStep);
        next(*isRefused);
    };
    m_steps.add(m_page.shared_from_this(), "goOn", std::move(step));
}

/// Whether the page has taken it, once all that follows from it is done.
QCoro::Task<bool> OperatorSteps::complete(std::function<void()> text)
{
    RefusalsSince refusals;
    const auto beginAnew = [&]() -> QCoro::Task<> { // what was done before is no matter of this text
        refusals = {};
        co_return;
    };
    m_inTurn.add(nullptr, "complete", beginAnew);
    {
        const QScopedValueRollback completing(m_doing, CompletingText);
        text();
    }
    co_await allInTurn();
    co_return !refusals.any();
}

// What follows a missed label

QString OperatorSteps::missedInWords() const
{
    if (m_missed.doubt() != MissedLabel::IsOpen)
        return {};
    const QString label = AboutScan::shortened(m_missed.label());
    return (label.isEmpty() ? "The last label" : label) + " was not used.";
}

QCoro::Task<bool> OperatorSteps::askToStayWith(QString open)
{
    const auto keep = m_page.shared_from_this();
    const bool isThatOne = open.split(' ').contains(m_missed.label(), Qt::CaseInsensitive); // whatever was told of it
    if (isThatOne || m_missed.doubt() == MissedLabel::IsMeant)
        co_return true;
    if (m_missed.doubt() == MissedLabel::IsNotMeant) {
        RefusalsSince::note();
        tellIgnored("Not done", AboutScan::shortened(AboutScan::current().number));
        co_return false;
    }
    const bool isMeant
        = co_await Dialogs::instance().confirm("Go on with " + open + "?\n\n" + missedInWords(), m_page.getTitle());
    m_missed.answer(isMeant);
    co_return isMeant;
}
