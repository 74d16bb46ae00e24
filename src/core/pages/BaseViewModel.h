#pragma once

#include "core/async/Async.h"
#include "core/pages/Page.h"
#include "core/pages/Property.h"

#include <QtQml/qqmlregistration.h>

/// What the operator sees and chooses on a page, and every rule about it. Owned by a shared_ptr: what it starts with
/// `run` or `launch` keeps it alive until it has ended, also when its page is long gone.
class BaseViewModel : public QObject, public std::enable_shared_from_this<BaseViewModel>
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(bool IsBusy READ getIsBusy NOTIFY changedIsBusy)
    Q_PROPERTY(bool IsNotBusy READ getIsNotBusy NOTIFY changedIsBusy)
    PROPERTY(bool, IsDirty, false)
    PROPERTY(QString, Title, "")
    /// Pages draw their own title only where the window has none; this edition's window has one.
    PROPERTY(bool, IsTitleLabelVisible, false)
    PROPERTY(bool, AllowClearSave, true)
    ANNOUNCED_PROPERTY(QString, MaterialGroupTitle, "Material Group")
    ANNOUNCED_PROPERTY(QString, CoolstoreTitle, "Coolstore")
    ANNOUNCED_PROPERTY(QString, FilterText, "")

public:
    /// Which column of a grid FilterText is compared with, and how: "Contains", "Equals" or "NotEquals".
    QString SelectedColumn;
    QString SelectedCondition;

    bool getIsBusy() const { return m_busy > 0; }
    bool getIsNotBusy() const { return !getIsBusy(); }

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

    /// Records an error in the crash log when `track` is set, and lets the page show it.
    void RaiseOnError(const std::exception_ptr &error, bool track = true);

    /// Whether a row of a grid passes the current filter. Rows are record gadgets or objects.
    Q_INVOKABLE bool FilterRecords(const QVariant &record) const;

    /// Leaves the newest page, or the newest modal one, unless BeforeNavigateBackAsync refuses. True when it was left.
    QCoro::Task<bool> NavigateBack(bool modal = false);
    /// False keeps the page.
    virtual QCoro::Task<bool> BeforeNavigateBackAsync(std::shared_ptr<Page> page);
    virtual bool BeforeNavigateBack(Page *) { return true; }
    /// Whether the operator may leave: asks when there is unsaved work.
    QCoro::Task<bool> AskToCancel();

Q_SIGNALS:
    void changedIsBusy();
    void OnError(const std::exception_ptr &error);

protected:
    /// Starts a job of this view model that nobody awaits.
    void run(const char *where, Job job) { launch(shared_from_this(), where, std::move(job)); }
    /// The same, and the page shows what the job throws.
    void FireAndForgetSafeAsync(const char *where, Job job);

private:
    int m_busy = 0;
};
