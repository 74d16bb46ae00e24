#include "core/pages/BaseViewModel.h"

#include "core/async/AboutScan.h"
#include "core/async/NewDay.h"
#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/Exception.h"
#include "core/pages/Navigator.h"
#include "core/text/Utils.h"

#include <QLocale>
#include <QMetaProperty>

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
}

BaseViewModel::BaseViewModel()
{
    m_work.add([this](bool hasEnded, Scope::Changes &) {
        if (hasEnded) // else it may begin with the place of an item
            noteOpened();
    });
    connect(&NewDay::instance(), &NewDay::begun, this, [this] { beginDay(); });
}

void BaseViewModel::beginDay()
{
    if (unsavedWork().isEmpty())
        m_work.propose();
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
    return isTaken;
}

void BaseViewModel::MissScan(const QString &label)
{
    if (!label.isEmpty() && !mayOpen(label))
        return;
    enqueue([this, label]() -> QCoro::Task<> {
        m_steps.missed().miss(label);
        co_return;
    });
}

bool BaseViewModel::mayOpen(const QString &label) const
{
    return Utils::mayNameItem(label);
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
    const MissedLabel::Opening opening(m_steps.missed(), options.opens);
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

void BaseViewModel::run(Job job, JobOptions options, Caller caller)
{
    launch(
        shared_from_this(), [=, this] { return work(job, options, caller); }, caller);
}

void BaseViewModel::enqueue(Job job, JobOptions options, Caller caller)
{
    m_steps.add([=, this] { return work(job, options, caller); }, caller);
}

void BaseViewModel::runAlone(Job job, JobOptions options, Caller caller)
{
    m_steps.addAlone([=, this] { return work(job, options, caller); }, options.about, caller);
}

void BaseViewModel::giveUp(Job job, JobOptions options, Caller caller)
{
    OperatorSteps::s_press.reset();
    runAlone(std::move(job), std::move(options), caller);
}

void BaseViewModel::lookUp(LookUp job, JobOptions options, Caller caller)
{
    std::stop_source before = std::exchange(m_newestLookUp, {});
    const auto unlessOvertaken = [this, job = std::move(job), opens = options.opens,
                                     overtaken = m_newestLookUp.get_token()]() -> QCoro::Task<> {
        try {
            co_await job(overtaken);
        } catch (...) {
            if (!overtaken.stop_requested())
                throw;
        }
        if (overtaken.stop_requested() && !opens.isEmpty())
            m_steps.missed().miss(opens);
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
    if (!BeforeNavigateBack(page.get()) || !co_await AskToLeave())
        co_return false;
    // What was scanned behind that question may have led to another, which can only be answered here.
    co_return !Dialogs::instance().current() && Navigator::instance().current() == page.get();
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

void BaseViewModel::TellLostWork()
{
    enqueue([this]() -> QCoro::Task<> {
        const QString work = unsavedWork(), words = "Not saved in " + getTitle() + ": " + work;
        if (!work.isEmpty()) // nothing waits until it is read
            launch(nullptr, [words] { return Dialogs::instance().showMessage(words, "Logged out automatically"); });
        co_return;
    });
}
