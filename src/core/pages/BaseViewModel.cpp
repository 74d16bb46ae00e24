#include "core/pages/BaseViewModel.h"

#include "core/dialogs/AboutScan.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/Refusals.h"
#include "core/dialogs/TellOperator.h"
#include "core/dialogs/Waits.h"
#include "core/errors/Exception.h"
#include "core/pages/Navigator.h"
#include "core/text/Utils.h"

#include <QLocale>
#include <QMetaProperty>
#include <QScopedValueRollback>

namespace
{
/// The value of a row's column, whether the row is a gadget or an object; invalid when it has none of that name.
QVariant columnOf(const QVariant &record, const QString &column)
{
    const QByteArray name = column.toLatin1();
    if (auto *object = record.value<QObject *>())
        return object->property(name);
    const QMetaObject *meta = record.metaType().metaObject();
    const int index = meta ? meta->indexOfProperty(name) : -1;
    return index < 0 ? QVariant() : meta->property(index).readOnGadget(record.constData());
}

std::optional<double> numberIn(const QString &text)
{
    bool isNumber = false;
    const double number = QLocale().toDouble(text.trimmed(), &isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

bool passesNumberFilter(const QString &value, const QString &filter, const QString &condition)
{
    const std::optional<double> number = numberIn(value);
    if (!number)
        return false;
    if (condition == u"Equals")
        return value == filter;
    return condition == u"NotEquals" && number != numberIn(filter);
}

bool passesTextFilter(const QString &value, const QString &filter, const QString &condition)
{
    if (condition == u"Contains")
        return value.contains(filter);
    return condition == (value == filter ? u"Equals" : u"NotEquals");
}

/// Where losses are booked, "2 marked packs will be lost" would read as if these were.
QString toBeDropped(const BaseViewModel &page, const QString &work)
{
    return page.getIsDirty() ? work + " will be lost." : "Not saved: " + work + '.';
}

/// Of a button, which may be an icon, or a label.
void tellIgnored(const QString &why, const QString &what)
{
    Dialogs::instance().showSnackbar(what.isEmpty() ? why : why + ": " + what);
}

/// Not that of a place, which an entry may be waiting for.
bool isItemNumber(const QString &label)
{
    constexpr qsizetype longestPartOfPlace = 4;
    return label.size() > longestPartOfPlace && Utils::IsDigit(label);
}
}

BaseViewModel::BaseViewModel()
{
    m_work.add([this](bool, Scope::Changes &) { m_missed.reset(); });
}

BaseViewModel::Busy::Busy(BaseViewModel *viewModel)
    : m_viewModel(viewModel)
{
    if (++m_viewModel->m_busy == 1)
        Q_EMIT m_viewModel->changedIsBusy();
}

void BaseViewModel::Busy::end()
{
    BaseViewModel *viewModel = std::exchange(m_viewModel, nullptr);
    if (viewModel && --viewModel->m_busy == 0)
        Q_EMIT viewModel->changedIsBusy();
}

bool BaseViewModel::TakeScan(const QString &label)
{
    const AboutScan about(label);
    const bool isTaken = HandleScan(label);
    if (isTaken)
        Q_EMIT scanTaken();
    else if (isItemNumber(label)) // also when an entry takes it
        MissScan(label);
    return isTaken;
}

void BaseViewModel::MissScan(const QString &label)
{
    enqueue([this, label]() -> QCoro::Task<> {
        m_missed = label;
        co_await DropOpen();
    });
}

void BaseViewModel::RaiseOnError(const std::exception_ptr &error, bool track)
{
    if (track)
        reportError(metaObject()->className(), error);
    RefusalsSince::note();
    Q_EMIT OnError(error);
}

void BaseViewModel::RaiseOnError(const QString &message)
{
    RaiseOnError(std::make_exception_ptr(Exception(message)));
}

QCoro::Task<> BaseViewModel::work(Job job, JobOptions options, Caller caller)
{
    const Busy isBusy = busy();
    std::exception_ptr error;
    try {
        const auto message = options.busy.isEmpty() ? nullptr : std::make_unique<BusyMessage>(options.busy);
        co_await job();
        co_return;
    } catch (...) {
        error = std::current_exception();
    }
    recordFailure(error, caller);
    if (options.onFailure == JobOptions::Alert)
        co_await Dialogs::instance().showError(error, titleOf(error, options.title));
    else if (options.onFailure == JobOptions::ErrorPage)
        RaiseOnError(error, false);
}

void BaseViewModel::addInTurn(Job job, Caller caller)
{
    // Busy from now on: the spinner doesn't stop between two jobs.
    m_inTurn.add(shared_from_this(), caller.function_name(),
        [job = std::move(job), isBusy = std::make_shared<Busy>(this),
            heldUp = std::make_shared<Waits::HeldUp>()]() mutable -> QCoro::Task<> {
            heldUp.reset();
            co_await job();
        });
}

void BaseViewModel::run(Job job, JobOptions options, Caller caller)
{
    launch(
        shared_from_this(), [=, this] { return work(job, options, caller); }, caller);
}

void BaseViewModel::enqueue(Job job, JobOptions options, Caller caller)
{
    addInTurn([=, this] { return work(job, options, caller); }, caller);
}

void BaseViewModel::runAlone(Job job, JobOptions options, Caller caller)
{
    if (m_jobsAlone.contains(options.about) && !m_isCompletingTexts) {
        addInTurn([]() -> QCoro::Task<> { co_return; }, caller); // tells what the operator waits for
        return;
    }
    const std::optional<Press> pressed = std::exchange(press, {});
    const bool isBehindAnother = isRunningAlone(); // which may be refused meanwhile, and this is done all the same
    m_jobsAlone << options.about;
    Q_EMIT changedIsRunningAlone();
    const auto alone = [=, this, refusals = RefusalsSince(), worksBegun = m_worksBegun]() -> QCoro::Task<> {
        if (!pressed || isBehindAnother || (!refusals.any() && worksBegun == m_worksBegun))
            co_await work(job, options, caller);
        else
            tellIgnored(refusals.any() ? "Not done" : "Look at it first, then press again", pressed->button);
        m_jobsAlone.removeOne(options.about);
        Q_EMIT changedIsRunningAlone();
    };
    goOn(pressed ? pressed->texts : Texts(), [=, this](bool) { addInTurn(alone, caller); });
}

void BaseViewModel::giveUp(Job job, JobOptions options, Caller caller)
{
    press.reset();
    runAlone(std::move(job), std::move(options), caller);
}

void BaseViewModel::goOn(const Texts &texts, std::function<void(bool isRefused)> next)
{
    if (m_isTakingStep || (texts.isEmpty() && !isGoingOn()))
        return next(false);
    if (!isGoingOn())
        m_isStepRefused = std::make_shared<bool>(false);
    // While a step without texts waits, those before it keep the page busy; once they are done it has to be free.
    auto step
        = [=, this, isRefused = m_isStepRefused, isBusy = texts.isEmpty() ? nullptr : std::make_shared<Busy>(this),
              heldUp = std::make_shared<Waits::HeldUp>()]() mutable -> QCoro::Task<> {
        for (const std::function<void()> &completeText : texts)
            *isRefused = *isRefused || !co_await isTaken(completeText);
        heldUp.reset();
        isBusy.reset();
        const QScopedValueRollback isTaking(m_isTakingStep, true);
        next(*isRefused);
    };
    m_steps.add(shared_from_this(), "goOn", std::move(step));
}

QCoro::Task<bool> BaseViewModel::isTaken(std::function<void()> completeText)
{
    RefusalsSince refusals;
    const auto beginAnew = [&]() -> QCoro::Task<> { // what was done before is no matter of this text
        refusals = {};
        co_return;
    };
    m_inTurn.add(nullptr, "isTaken", beginAnew);
    {
        const QScopedValueRollback isCompleting(m_isCompletingTexts, true);
        const QScopedValueRollback isTaking(m_isTakingStep, true);
        completeText();
    }
    co_await allInTurn();
    co_return !refusals.any();
}

/// Ends when all that waits in turn now has been done.
QCoro::Task<> BaseViewModel::allInTurn()
{
    Answer<bool> isDone(true);
    m_inTurn.add(nullptr, "allInTurn", [giver = isDone.giver()]() -> QCoro::Task<> {
        giver.give(true);
        co_return;
    });
    co_await isDone;
}

void BaseViewModel::lookUp(LookUp job, JobOptions options, Caller caller)
{
    std::stop_source before = std::exchange(m_newestLookUp, {});
    const auto unlessOvertaken = [job = std::move(job), overtaken = m_newestLookUp.get_token()]() -> QCoro::Task<> {
        try {
            co_await job(overtaken);
        } catch (...) {
            if (!overtaken.stop_requested())
                throw;
        }
    };
    before.request_stop();
    enqueue(unlessOvertaken, std::move(options), caller);
}

bool BaseViewModel::FilterRecords(const QVariant &record) const
{
    if (!record.isValid())
        return false;
    const QString filter = getFilterText();
    if (filter.isEmpty())
        return true;
    const QVariant value = columnOf(record, SelectedColumn);
    if (SelectedColumn == u"All Columns" || !value.isValid())
        return false;
    const QString text = value.toString();
    if (numberIn(filter) && SelectedCondition != u"Contains")
        return passesNumberFilter(text, filter, SelectedCondition);
    return passesTextFilter(text.toLower(), filter.toLower(), SelectedCondition);
}

QCoro::Task<bool> BaseViewModel::NavigateBack(bool modal)
{
    const auto pages = modal ? Navigator::instance().modalPages() : Navigator::instance().pages();
    const qsizetype staying = modal ? 0 : 1; // the first page is the way back for all others
    if (pages.size() <= staying || !co_await BeforeNavigateBackAsync(pages.last()))
        co_return false;
    Navigator::instance().close(pages.last().get());
    co_return true;
}

QCoro::Task<bool> BaseViewModel::BeforeNavigateBackAsync(std::shared_ptr<Page> page)
{
    co_return BeforeNavigateBack(page.get()) && co_await AskToLeave();
}

QString BaseViewModel::countOf(qsizetype count, const QString &things)
{
    return count == 0 ? QString() : QString("%1 %2").arg(count).arg(count == 1 ? things.chopped(1) : things);
}

QCoro::Task<bool> BaseViewModel::AskToCancel()
{
    const QString work = unsavedWork();
    co_return work.isEmpty()
        || co_await Dialogs::instance().confirmLoss(
            toBeDropped(*this, work), "Are you sure you want to cancel?", "Cancel", "Keep");
}

QCoro::Task<bool> BaseViewModel::AskToGoOnWith(QString next, std::optional<QString> lost)
{
    const auto keep = shared_from_this(); // also when the page goes with the question
    const QString work = lost ? *lost : unsavedWork();
    const bool goesOn = work.isEmpty()
        || co_await Dialogs::instance().confirmLoss(
            toBeDropped(*this, work) + "\n\nGo on with " + next + " without saving?", getTitle());
    if (goesOn)
        voidPresses();
    co_return goesOn;
}

QCoro::Task<bool> BaseViewModel::AskToStayWith(QString open)
{
    const auto keep = shared_from_this();
    if (!m_missed)
        co_return true;
    if (m_hasLeftOpen) {
        RefusalsSince::note();
        tellIgnored("Not done", AboutScan::shortened(AboutScan::current().number));
        co_return false;
    }
    const QString missed = m_missed->isEmpty() ? "The last label" : AboutScan::shortened(*m_missed);
    if (co_await Dialogs::instance().confirm("Go on with " + open + "?\n\n" + missed + " was not used.", getTitle())) {
        m_missed.reset();
        co_return true;
    }
    m_hasLeftOpen = true;
    m_inTurn.add(keep, "AskToStayWith", [this]() -> QCoro::Task<> {
        m_hasLeftOpen = false;
        co_return;
    });
    co_return false;
}

void BaseViewModel::TellLostWork()
{
    m_inTurn.add(shared_from_this(), "Lost work", [this]() -> QCoro::Task<> {
        const QString work = unsavedWork();
        if (!work.isEmpty())
            co_await Dialogs::instance().showMessage(
                "Not saved in " + getTitle() + ": " + work, "Logged out automatically");
    });
}
