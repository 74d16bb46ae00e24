#include "core/dialogs/Dialogs.h"

#include "core/async/AboutScan.h"
#include "core/dialogs/Refusals.h"
#include "core/dialogs/Waits.h"
#include "core/errors/Exception.h"
#include "core/text/Beginning.h"

#include <QJSEngine>
#include <QTimer>

#include <algorithm>

/// As many as one job prints documents.
static constexpr int MostNotices = 4;

void DialogRequest::end(const Reply &reply)
{
    m_giver.give(reply);
    Dialogs::instance().close(this);
}

void Notice::act()
{
    // The action may open the next notice.
    const std::function<void()> chosen = action;
    dismiss();
    if (chosen)
        chosen();
}

void Notice::dismiss()
{
    Dialogs::instance().closeNotice(this);
}

BusyMessage::BusyMessage(const QString &text)
    : m_id(++Dialogs::instance().m_lastBusy)
{
    Dialogs::instance().m_busy.append({m_id, text});
    Q_EMIT Dialogs::instance().busyTextChanged();
}

void BusyMessage::setText(const QString &text)
{
    for (auto &[id, shown] : Dialogs::instance().m_busy)
        if (id == m_id)
            shown = text;
    Q_EMIT Dialogs::instance().busyTextChanged();
}

void BusyMessage::close()
{
    if (Dialogs::instance().m_busy.removeIf([this](const auto &busy) { return busy.first == m_id; }))
        Q_EMIT Dialogs::instance().busyTextChanged();
}

Dialogs &Dialogs::instance()
{
    static Dialogs dialogs;
    return dialogs;
}

Dialogs *Dialogs::create(QQmlEngine *, QJSEngine *)
{
    QJSEngine::setObjectOwnership(&instance(), QJSEngine::CppOwnership);
    return &instance();
}

Dialogs::Request Dialogs::makeRequest(QString message, QString title, QString confirmText, QString cancelText)
{
    const Request request(new DialogRequest, [](DialogRequest *old) { old->deleteLater(); });
    QJSEngine::setObjectOwnership(request.get(), QJSEngine::CppOwnership);
    request->message = beginningOf(message);
    request->title = std::move(title);
    request->aboutScan = AboutScan::lineFor(request->title + '\n' + request->message);
    request->scan = AboutScan::current().number;
    request->confirmText = std::move(confirmText);
    request->cancelText = std::move(cancelText);
    return request;
}

QCoro::Task<DialogRequest::Reply> Dialogs::ask(Request request)
{
    if (Waits::instance().isLeaving())
        co_return DialogRequest::Reply();
    // "Saved" beside an error would be read as its outcome. Beside a prompt, a notice says why it has come.
    if (request->entry == DialogRequest::NoEntry)
        dismissNotices();
    m_requests << request;
    if (m_requests.size() == 1)
        Q_EMIT currentChanged();
    co_return co_await request->m_answer;
}

void Dialogs::close(DialogRequest *request)
{
    const bool wasShown = request == current();
    m_requests.removeIf([request](const Request &open) { return open.get() == request; });
    if (wasShown)
        Q_EMIT currentChanged();
}

void Dialogs::closeAll()
{
    const QList<Request> open = m_requests;
    for (const Request &request : open)
        request->cancel();
}

QCoro::Task<> Dialogs::showError(QString message, QString title, QString button)
{
    RefusalsSince::note();
    co_await ask(makeRequest(std::move(message), std::move(title), std::move(button), {}));
}

QCoro::Task<> Dialogs::showError(std::exception_ptr error, QString title, QString button)
{
    return showError(errorMessage(error), std::move(title), std::move(button));
}

QCoro::Task<> Dialogs::showMessage(QString message, QString title, QString button)
{
    co_await ask(makeRequest(std::move(message), std::move(title), std::move(button), {}));
}

QCoro::Task<> Dialogs::showLines(QString lines, QString title)
{
    const Request request = makeRequest({}, std::move(title), "Ok", {});
    request->message = std::move(lines);
    co_await ask(request);
}

QCoro::Task<bool> Dialogs::confirm(QString message, QString title, QString confirmText, QString cancelText)
{
    const auto isConfirmed
        = co_await choose(std::move(message), std::move(title), std::move(confirmText), std::move(cancelText));
    if (isConfirmed == false)
        RefusalsSince::note(RefusalsSince::Denied);
    co_return isConfirmed == true;
}

QCoro::Task<bool> Dialogs::confirmLoss(QString message, QString title, QString confirmText, QString cancelText)
{
    const Request request
        = makeRequest(std::move(message), std::move(title), std::move(confirmText), std::move(cancelText));
    request->deletes = true;
    const DialogRequest::Reply reply = co_await ask(request);
    if (reply.how != DialogResponse::OK)
        RefusalsSince::note(reply.how == DialogResponse::Closed ? RefusalsSince::LeftOpen : RefusalsSince::Denied);
    co_return reply.how == DialogResponse::OK;
}

QCoro::Task<std::optional<bool>> Dialogs::choose(QString message, QString title, QString first, QString second)
{
    const DialogRequest::Reply reply
        = co_await ask(makeRequest(std::move(message), std::move(title), std::move(first), std::move(second)));
    if (reply.how == DialogResponse::Closed) {
        RefusalsSince::note(RefusalsSince::LeftOpen);
        co_return std::nullopt;
    }
    co_return reply.how == DialogResponse::OK;
}

QCoro::Task<std::optional<QString>> Dialogs::askForText(Request request)
{
    const DialogRequest::Reply reply = co_await ask(std::move(request));
    if (reply.how != DialogResponse::OK)
        co_return std::nullopt;
    co_return reply.typed.isNull() ? "" : reply.typed;
}

QCoro::Task<std::optional<QString>> Dialogs::prompt(
    QString message, QString title, DialogRequest::Entry entry, QString text, QString confirmText, QString cancelText)
{
    const Request request
        = makeRequest(std::move(message), std::move(title), std::move(confirmText), std::move(cancelText));
    request->entry = entry;
    request->text = std::move(text);
    return askForText(request);
}

QCoro::Task<std::optional<QString>> Dialogs::prompt(
    QString message, QString title, DialogRequest::Entry entry, std::function<bool(const QString &)> isScan)
{
    const Request request = makeRequest(std::move(message), std::move(title), "OK", "Cancel");
    request->entry = entry;
    request->isScan = std::move(isScan);
    return askForText(request);
}

void Dialogs::showToast(const QString &text, std::chrono::milliseconds shownFor)
{
    auto notice = std::make_shared<Notice>();
    notice->message = text;
    notice->shownFor = shownFor;
    notice->isDismissable = false;
    showNotice(std::move(notice));
}

void Dialogs::showSnackbar(const QString &message, const QString &actionText, std::function<void()> action,
    std::chrono::seconds shownFor, bool isDismissable)
{
    auto notice = std::make_shared<Notice>();
    notice->message = message;
    notice->actionText = actionText;
    notice->action = std::move(action);
    notice->shownFor = shownFor;
    notice->isDismissable = isDismissable;
    showNotice(std::move(notice));
}

void Dialogs::showNotice(std::shared_ptr<Notice> notice)
{
    notice->message = beginningOf(notice->message);
    notice->moveToThread(thread());
    const auto show = [this, notice = std::move(notice)] {
        QJSEngine::setObjectOwnership(notice.get(), QJSEngine::CppOwnership);
        m_notices.removeIf([&](const auto &shown) { return shown->message == notice->message; });
        if (m_notices.size() == MostNotices)
            m_notices.removeAt(0);
        m_notices.append(notice);
        QTimer::singleShot(notice->shownFor, notice.get(), &Notice::dismiss);
        Q_EMIT noticeChanged();
    };
    QMetaObject::invokeMethod(this, show, Qt::AutoConnection);
}

void Dialogs::closeNotice(const Notice *notice)
{
    m_notices.removeIf([notice](const auto &shown) { return shown.get() == notice; });
    Q_EMIT noticeChanged();
}

void Dialogs::dismissNotices()
{
    m_notices.clear();
    Q_EMIT noticeChanged();
}
