#pragma once

#include "core/async/Async.h"
#include "core/dialogs/DialogResponse.h"
#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"

#include <QList>
#include <QPointer>
#include <QtQml/qqmlregistration.h>

class QJSEngine;
class QQmlEngine;

/// One message or question that waits for the operator.
class DialogRequest : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString title MEMBER title CONSTANT)
    Q_PROPERTY(QString message MEMBER message CONSTANT)
    Q_PROPERTY(QString aboutScan MEMBER aboutScan CONSTANT)
    Q_PROPERTY(QString confirmText MEMBER confirmText CONSTANT)
    Q_PROPERTY(QString cancelText MEMBER cancelText CONSTANT)
    Q_PROPERTY(bool deletes MEMBER deletes CONSTANT)
    Q_PROPERTY(Entry entry MEMBER entry CONSTANT)
    Q_PROPERTY(QString text MEMBER text CONSTANT)

public:
    /// What the operator types into it.
    enum Entry { NoEntry, TextEntry, NumberEntry, PasswordEntry };
    Q_ENUM(Entry)

    QString title;
    QString message;
    /// Names the scan that it is about, where its words don't.
    QString aboutScan;
    /// The scan itself.
    QString scan;
    QString confirmText;
    /// Empty where there is nothing to refuse.
    QString cancelText;
    /// Its first button does what can't be taken back.
    bool deletes = false;
    Entry entry = NoEntry;
    /// What its entry begins with.
    QString text;
    /// Names the lines that are no answer.
    std::function<bool(const QString &line)> isScan;

    Q_INVOKABLE bool isAnswer(const QString &line) const { return !isScan || !isScan(line); }
    /// Whether it lets the operator decide what becomes of this label. A QR code says more than the number that it
    /// stands for.
    bool asksAbout(const QString &label) const
    {
        return !cancelText.isEmpty() && !scan.isEmpty() && label.contains(scan, Qt::CaseInsensitive);
    }
    Q_INVOKABLE void confirm(const QString &typed = {}) { end({DialogResponse::OK, typed}); }
    /// Its second button.
    Q_INVOKABLE void refuse() { end({DialogResponse::Cancelled}); }
    /// The operator leaves it, with Escape or by logging out, and has chosen neither button.
    Q_INVOKABLE void cancel() { end({DialogResponse::Closed}); }

private:
    friend class Dialogs;
    struct Reply {
        DialogResponse::DialogActionResult how = DialogResponse::Closed;
        QString typed{};
    };

    DialogRequest() = default;
    void end(const Reply &reply);

    Answer<Reply> m_answer{Reply()};
    Answer<Reply>::Giver m_giver = m_answer.giver();
};

/// A short notice at the foot of the window that takes no input from the page.
class Notice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QString message MEMBER message CONSTANT)
    Q_PROPERTY(QString actionText MEMBER actionText CONSTANT)
    Q_PROPERTY(bool isDismissable MEMBER isDismissable CONSTANT)

public:
    QString message;
    /// Empty: no button.
    QString actionText;
    std::function<void()> action;
    std::chrono::milliseconds shownFor{5000};
    bool isDismissable = true;

    /// The operator pressed its button.
    Q_INVOKABLE void act();
    Q_INVOKABLE void dismiss();
};

/// A busy message stands as long as this lives. They nest: the newest one shows, and closing twice does no harm.
class BusyMessage
{
public:
    explicit BusyMessage(const QString &text);
    ~BusyMessage() { close(); }
    BusyMessage(BusyMessage &&other) noexcept
        : m_id(std::exchange(other.m_id, 0))
    {
    }
    BusyMessage &operator=(BusyMessage &&) = delete;
    void setText(const QString &text);
    void close();

private:
    int m_id = 0;
};

/// All that the client tells and asks the operator outside its pages. The shell window draws it above everything;
/// tests read `current()` and answer it by hand. Messages that come while one is open wait their turn.
class Dialogs : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(DialogRequest *current READ current NOTIFY currentChanged)
    Q_PROPERTY(Notice *notice READ notice NOTIFY noticeChanged)
    Q_PROPERTY(ObservableListModel *notices READ notices CONSTANT)
    Q_PROPERTY(QString busyText READ busyText NOTIFY busyTextChanged)

public:
    static Dialogs &instance();
    static Dialogs *create(QQmlEngine *, QJSEngine *);

    /// An alert; ends when the operator has dismissed it.
    QCoro::Task<> showError(QString message, QString title = {}, QString button = "OK");
    /// Shows only the error's message.
    QCoro::Task<> showError(std::exception_ptr error, QString title = {}, QString button = "OK");
    /// An alert that is no refusal, such as "Saved"; ends when the operator has dismissed it.
    QCoro::Task<> showMessage(QString message, QString title = {}, QString button = "Ok");
    /// One with the client's own lines, all of them. Of any other text the operator reads the beginning.
    QCoro::Task<> showLines(QString lines, QString title);

    /// Whether to go on: true only when the operator pressed the confirming button. On false nothing may be done.
    QCoro::Task<bool> confirm(
        QString message, QString title = {}, QString confirmText = "Yes", QString cancelText = "No");
    /// Whether unsaved work or unsent data may go: true only when the operator pressed the red confirming button.
    QCoro::Task<bool> confirmLoss(
        QString message, QString title = {}, QString confirmText = "Yes", QString cancelText = "No");
    /// Which of two ways to take: true for the first. Nothing when the operator leaves the question, with Escape or by
    /// logging out: then neither may be taken.
    QCoro::Task<std::optional<bool>> choose(
        QString message, QString title = {}, QString first = "Yes", QString second = "No");

    /// What the operator typed, or nothing when they cancelled: an empty text is an answer.
    QCoro::Task<std::optional<QString>> prompt(QString message, QString title, DialogRequest::Entry entry,
        QString text = {}, QString confirmText = "OK", QString cancelText = "Cancel");
    /// A prompt that the operator may scan past: a line that `isScan` goes to the page, and the prompt stays.
    QCoro::Task<std::optional<QString>> prompt(
        QString message, QString title, DialogRequest::Entry entry, std::function<bool(const QString &line)> isScan);

    // Notices stand one below the other, each for its time; one that says the same as another takes its place. Of more
    // than a few the oldest goes, and a question or an alert takes all away.

    /// A text at the foot of the window that goes by itself. May be called on any thread.
    void showToast(const QString &text, std::chrono::milliseconds shownFor = std::chrono::milliseconds(3500));
    /// Like a toast, with a button where `actionText` isn't empty. May be called on any thread.
    void showSnackbar(const QString &message, const QString &actionText = {}, std::function<void()> action = {},
        std::chrono::seconds shownFor = std::chrono::seconds(5), bool isDismissable = true);

    Q_INVOKABLE void dismissNotices();

    /// Leaves every open question without an answer.
    void closeAll();

    DialogRequest *current() const { return m_requests.isEmpty() ? nullptr : m_requests.first().get(); }
    /// The newest one.
    Notice *notice() const { return m_notices.isEmpty() ? nullptr : m_notices.last().get(); }
    ObservableListModel *notices() { return &m_notices; }
    QString busyText() const { return m_busy.isEmpty() ? QString() : m_busy.last().second; }

Q_SIGNALS:
    void currentChanged();
    void noticeChanged();
    void busyTextChanged();

private:
    friend class BusyMessage;
    friend class DialogRequest;
    friend class Notice;
    using Request = std::shared_ptr<DialogRequest>;

    Dialogs() = default;
    static Request makeRequest(QString message, QString title, QString confirmText, QString cancelText);
    QCoro::Task<DialogRequest::Reply> ask(Request request);
    QCoro::Task<std::optional<QString>> askForText(Request request);
    void close(DialogRequest *request);
    void showNotice(std::shared_ptr<Notice> notice);
    void closeNotice(const Notice *notice);

    QList<Request> m_requests;
    ObservableList<std::shared_ptr<Notice>> m_notices;
    QList<std::pair<int, QString>> m_busy;
    int m_lastBusy = 0;
};
