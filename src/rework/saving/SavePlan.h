#pragma once

#include "core/errors/CustomException.h"
#include "rework/pallet/PalletReader.h"
#include "server/Ask.h"
#include "server/records/ReworkRecords.h"

#include <deque>

/// Why a save has stopped before its end, in the words for the operator.
class SaveStopped : public CustomException
{
public:
    enum Reason {
        Refused,
        /// The request failed, and the pallet shows that it wasn't booked.
        NotBooked,
        /// The request failed, and the pallet can't tell.
        MayBeBooked,
    };

    SaveStopped(Reason reason, const Refusal &words)
        : CustomException(words.message, words.title)
        , reason(reason)
    {
    }

    Reason reason;
};

/// What a screen says and does about one request of its save.
struct SaveStep {
    /// May name the server's {error}.
    Refusal refusal = "{error}";
    /// Called once, as soon as the request is known to be booked.
    std::function<void()> onAccepted{};
    /// A refusal is told, and the save goes on without this request.
    bool isOptional = false;
    /// In place of the texts of the whole save.
    QString busy{};
    QString failureTitle{};
    /// In place of the error's own words, for a request that got no answer at all and isn't booked.
    std::optional<Refusal> unanswered{};
};

/// What the operator sees of a save.
struct SaveTexts {
    QString busy{};
    /// Of a request that fails.
    QString failureTitle = "Save Error";
    /// Follows the words of a refusal or a failure.
    QString ending = "\n\nSave process cancelled.";
};

/// The requests of one save, each of which has to be booked exactly once. The server doesn't recognise a request that
/// comes twice, so this remembers what it has accepted, and looks at the pallet when an answer is missing.
///
///     if (!m_plan.isBegun()) {
///         m_plan.start(reader(), {m_source});
///         m_plan.add(request, {.refusal = {"{error}", "Error saving Move Packs"}, .onAccepted = …});
///     }
///     co_await m_plan.send({.busy = "Saving…"});
///
/// Where a packrun gives its last fruit, the packs that no request names are deleted at the end of the save: they are
/// labels too many, and nobody could move or lose them later.
class SavePlan
{
public:
    /// What the server's books say of a request whose answer is missing.
    enum Evidence { Booked, Unchanged, CannotTell };
    using Send = std::function<QCoro::Task<Verdict>()>;
    /// May throw, which can't tell either.
    using ReadBack = std::function<QCoro::Task<Evidence>()>;
    /// What is left of one that isBegun(), as `unsavedWork` names it.
    static constexpr auto Unconfirmed = "packs whose save was not confirmed";

    /// Something of it is booked or may be, and something is left. It can then be sent on or cleared, not changed.
    bool isBegun() const { return m_state->isBegun(); }
    /// Throws a CustomException that says so: call it before anything that changes what is staged.
    void requireNotBegun() const;
    /// Its next request has gone out without an answer.
    bool isInDoubt() const;
    bool isSending() const { return m_state->isSending; }
    /// The last save has ended with a refusal: its pallets may have changed since they were read.
    bool wasRefused() const { return m_state->wasRefused; }

    /// Begins a new plan for these pallets, as the server has them now: all that requests take fruit or packs from.
    void start(const PalletReader &reader, const QList<ReworkPallet> &pallets);
    /// Forgets what is left. After one that was begun, the screen reads its pallets again.
    void clear() { m_state = std::make_shared<State>(); }

    /// Brings a deleted pack back.
    void addUndelete(const PalletPacksModel &pack, std::function<void()> onAccepted = {});
    /// These two are judged by their ErrorMessage, all others by their result flag.
    void add(const wire::MovePacksBetweenRollingPalletsRequest &request, SaveStep step);
    void add(const wire::MovePackBetweenPalletsRequest &request, SaveStep step);
    void add(const wire::SetRepackPalletRequest &request, SaveStep step);
    void add(const wire::PackTransfer_SaveTransferRequest &request, SaveStep step);
    void add(const wire::PalletisePacksRequest &request, SaveStep step);
    void add(const wire::DeletePacksFromPalletRequest &request, SaveStep step);
    /// Any other request. `send` asks with `.tells = Asking::Nothing`.
    void add(Send send, ReadBack readBack, SaveStep step);

    /// Sends what is due, in order, and is empty when it ends well. Throws SaveStopped at the first request that isn't
    /// known to be booked: the next call goes on there. False, with nothing sent, while another call runs.
    QCoro::Task<bool> send(SaveTexts texts) { return sendAll(m_state, std::move(texts)); }
    /// The labels too many that it has deleted, for screens that don't read their pallets again.
    const QStringList &deletedPacks() const { return m_state->deletedPacks; }

private:
    struct Booking {
        Send send;
        ReadBack readBack;
        SaveStep step;
        bool isUnanswered = false;
    };
    /// Shared with a running save, which so outlives `clear` and the plan itself.
    struct State {
        PalletReader reader;
        QList<ReworkPallet> palletsAtFirst;
        /// As the accepted requests have left them.
        QList<ReworkPallet> pallets;
        QStringList namedPacks;
        QStringList deletedPacks;
        std::deque<Booking> due;
        bool hasAccepted = false;
        bool isSending = false;
        bool wasRefused = false;

        bool isBegun() const { return !due.empty() && (hasAccepted || due.front().isUnanswered); }
    };

    /// What the lines have left tells whether it is booked, unless there is a better `proof`.
    void addTaking(Send send, const QList<FruitTaken> &takes, SaveStep step, ReadBack proof = {});
    static QCoro::Task<bool> sendAll(std::shared_ptr<State> state, SaveTexts texts);
    static QCoro::Task<std::optional<SaveStopped>> book(Booking *booking, SaveTexts texts);
    static QCoro::Task<> deleteLabelsTooMany(std::shared_ptr<State> state, QString busy);

    std::shared_ptr<State> m_state = std::make_shared<State>();
};

/// Awaits the reading of pallets that follows a save. What it throws is thrown again as a CustomException that says
/// that the save was made; `title` is for an error that brings none.
QCoro::Task<> afterSave(QCoro::Task<> reload, QString title = "Error");

/// Whether the operator wants to leave a page with unsaved work: for AskToLeave.
QCoro::Task<bool> confirmLeavingUnsavedWork();
