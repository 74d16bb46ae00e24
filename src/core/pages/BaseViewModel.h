#pragma once

#include "core/pages/OperatorSteps.h"
#include "core/pages/Page.h"
#include "core/properties/Property.h"

#include <QtQml/qqmlregistration.h>

#include <stop_token>

/// What the operator sees of a job.
struct JobOptions {
    enum OnFailure {
        /// An alert, which is dismissed before the next job in turn begins.
        Alert,
        ErrorPage,
        /// Only the crash log hears of it.
        Silence,
    };

    /// Covers the page while the job runs.
    QString busy{};
    /// Of the alert about what the job throws. A CustomException brings its own.
    QString title = "Error";
    OnFailure onFailure = Alert;
    /// Of `runAlone`: a number for the item that it is about, where the next one's job is no second tap.
    int about = 0;
    /// The pallet, bin or envelope that the job is to open, as the operator has scanned, typed or chosen it. Should the
    /// job fail, or be refused, what comes next may be meant for that one: see `AskToStayWith`.
    QString opens{};
};

/// What the operator sees and chooses on a page, and every rule about it. Owned by a shared_ptr: its jobs keep it alive
/// until they have ended, also when its page is long gone.
class BaseViewModel : public QObject, public std::enable_shared_from_this<BaseViewModel>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(bool IsBusy READ getIsBusy NOTIFY changedIsBusy)
    Q_PROPERTY(bool IsNotBusy READ getIsNotBusy NOTIFY changedIsBusy)
    Q_PROPERTY(bool IsRunningAlone READ isRunningAlone NOTIFY changedIsRunningAlone)

protected:
    /// The piece of work on the page, such as a pallet or a load.
    Scope m_work;

    PROPERTY(bool, IsDirty, m_work, false)
    PROPERTY(QString, Title, Scope::Page, "")
    /// Pages draw their own title only where the window has none; this edition's window has one.
    PROPERTY(bool, IsTitleLabelVisible, Scope::Page, false)
    PROPERTY(bool, AllowClearSave, Scope::Page, true)
    ANNOUNCED_PROPERTY(QString, MaterialGroupTitle, Scope::Page, "Material Group")
    ANNOUNCED_PROPERTY(QString, CoolstoreTitle, Scope::Page, "Coolstore")
    ANNOUNCED_PROPERTY(QString, FilterText, Scope::Page, "")

public:
    /// A property that names no Scope doesn't compile, here or in a page.
    using EachPropertyNamesItsScope = void;

    BaseViewModel();

    /// Which column of a grid FilterText is compared with, and how: "Contains", "Equals" or "NotEquals".
    QString SelectedColumn;
    QString SelectedCondition;

    bool getIsBusy() const { return m_busy > 0; }
    bool getIsNotBusy() const { return !getIsBusy(); }
    /// Whether a job of `runAlone` waits or runs.
    bool isRunningAlone() const { return m_steps.areAnyAlone(); }

    /// The view model is busy as long as one of these lives.
    class Busy
    {
    public:
        explicit Busy(BaseViewModel *viewModel);
        ~Busy() { end(); }
        Busy(Busy &&other) noexcept
            : m_viewModel(std::exchange(other.m_viewModel, nullptr))
        {
        }
        Busy &operator=(Busy &&) = delete;
        void end();

    private:
        BaseViewModel *m_viewModel;
    };
    [[nodiscard]] Busy busy() { return Busy(this); }

    using Texts = OperatorSteps::Texts;
    /// The operator goes on, with a scan, with Return in an entry or with a button. `next` comes after the texts that
    /// they have left typed, one after the other, and learns whether one was refused: then those behind it aren't
    /// completed either. It comes at once when there are none and no other step waits for its own.
    void goOn(const Texts &texts, std::function<void(bool isRefused)> next) { m_steps.goOn(texts, std::move(next)); }
    /// Whether the next step would have to wait for those before it.
    bool isGoingOn() const { return m_steps.isGoingOn(); }

    // What a WorkPage calls.

    /// Fetches what the page can't be shown without. What it throws keeps the page from opening, and is told.
    virtual QCoro::Task<> Load() { co_return; }
    /// The page has appeared for the first time.
    virtual void Start() { }
    /// It appears again: a page or a dialog that covered it has closed.
    virtual void Resume() { }
    /// Another day has come, and the page was open over night: what it proposes is of today then, unless there is work
    /// that isn't saved.
    virtual void beginDay();
    /// A scan while the page is the top one, or lies under a dialog. False when the page has no use for such a label.
    virtual bool HandleScan(const QString &) { return false; }
    /// Gives it to HandleScan. What the jobs that follow from it tell and ask names the label.
    bool TakeScan(const QString &label);
    /// A label was scanned that couldn't be read, or that nobody has a use for. See `AskToStayWith`.
    void MissScan(const QString &label);
    /// The page has closed: the newest look-up is overtaken, all other jobs go on to their end. An override calls this.
    virtual void Leave() { m_newestLookUp.request_stop(); }

    /// Records an error in the crash log when `track` is set, and lets the page show it.
    void RaiseOnError(const std::exception_ptr &error, bool track = true);
    /// Records an error of these words, such as the server's refusal, and lets the page show it.
    void RaiseOnError(const QString &message);

    /// Whether a row of a grid passes the current filter. Rows are record gadgets or objects.
    Q_INVOKABLE bool FilterRecords(const QVariant &record) const;

    /// What would be lost if the page closed or began anew now, in the operator's words as they follow "Not saved: ",
    /// such as "3 scanned packs". Empty when nothing would. A page tells it from what it holds. What is stored at once,
    /// or typed again in a moment, isn't work.
    virtual QString unsavedWork() const { return getIsDirty() ? "All unsaved work" : QString(); }
    /// Whether the operator gives up the unsaved work, if there is any.
    QCoro::Task<bool> AskToCancel();
    /// Whether the operator gives up the unsaved work, if there is any, for what takes its place: `next`, such as
    /// "pallet 10000001". `lost` names what goes then, where that isn't all of it. A button that was pressed before
    /// doesn't act on the newcomer.
    QCoro::Task<bool> AskToGoOnWith(QString next, std::optional<QString> lost = {});
    /// Whether the page may close, by the way back, the operator's log-out or the end of the client. A page that has
    /// words of its own for this overrides it.
    virtual QCoro::Task<bool> AskToLeave() { return AskToCancel(); }
    /// No button that was pressed before acts any more on what the page shows.
    void voidPresses() { m_steps.voidPresses(); }
    /// For a page that was closed without that question. What is being saved isn't lost, so this waits for it.
    void TellLostWork();

    /// Leaves the newest page, or the newest modal one, unless BeforeNavigateBackAsync refuses. True when it was left.
    QCoro::Task<bool> NavigateBack(bool modal = false);
    /// False keeps the page, which is what BeforeNavigateBack or the operator may want.
    virtual QCoro::Task<bool> BeforeNavigateBackAsync(std::shared_ptr<Page> page);
    virtual bool BeforeNavigateBack(Page *) { return true; }

Q_SIGNALS:
    void changedIsBusy();
    void changedIsRunningAlone();
    /// HandleScan had a use for the label.
    void scanTaken();
    void OnError(const std::exception_ptr &error);

protected:
    /// For unsavedWork: "1 scanned pack", "3 scanned packs", and nothing for none.
    static QString countOf(qsizetype count, const QString &things);

    /// Comes before anything is booked onto what is open, such as "pallet 10000001": whether that is still meant. A
    /// label that couldn't be used may have been that of the next one: then the operator is asked, once for all that
    /// they have done until they answer. Nobody is asked who has opened something since, or named anew what is open.
    QCoro::Task<bool> AskToStayWith(QString open) { return m_steps.askToStayWith(std::move(open)); }
    /// What that question would say of the label. Empty when it wouldn't come.
    QString missedInWords() const { return m_steps.missedInWords(); }
    /// Something was opened without a label, such as a new pallet, or a pack has shown that its pallet is still meant.
    void noteOpened() { m_steps.missed().noteOpened(); }
    /// Whether a label that nobody has taken could have named what the page opens. No place looks like that.
    virtual bool mayOpen(const QString &label) const;

    // The five kinds of jobs. Each keeps the view model alive and busy until it has ended, and what it throws is
    // recorded and told. All but `run` go one after the other, so a job that waits for the operator holds up those
    // behind it: what ends that wait is a plain call or a `run`.

    /// At once, beside all others.
    void run(Job job, JobOptions options = {}, Caller caller = Caller::current());
    /// In turn: whole, after those before it. No scan is lost, and no two mix.
    void enqueue(Job job, JobOptions options = {}, Caller caller = Caller::current());
    /// In turn, or not at all while another such job about the same waits or runs: the second tap of a glove does
    /// nothing.
    ///
    /// What a button begins this way comes after the texts that stand typed around it, which count as completed. The
    /// job isn't done when the operator is refused anything in between, nor when other work takes the place of what
    /// they had before them: they pressed before they knew, and are told so.
    void runAlone(Job job, JobOptions options = {}, Caller caller = Caller::current());
    /// `runAlone` for what drops work, as Clear does: it completes no text, and is done whatever is refused before it.
    void giveUp(Job job, JobOptions options = {}, Caller caller = Caller::current());
    /// In turn, and it overtakes the look-up before it, however long the server takes over that. `overtaken` belongs
    /// into the client and into `ask`; once it is set nothing is shown or told.
    using LookUp = std::function<QCoro::Task<>(std::stop_token overtaken)>;
    void lookUp(LookUp job, JobOptions options = {}, Caller caller = Caller::current());

private:
    QCoro::Task<> work(Job job, JobOptions options, Caller caller);

    int m_busy = 0;
    OperatorSteps m_steps{*this};
    std::stop_source m_newestLookUp;
};
