#include "rework/saving/SavePlan.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "rework/BOReWork.h"
#include "server/AskOrLook.h"
#include "server/clients/ReworkClient.h"
#include "server/HttpClient.h"

#include <QScopeGuard>

#include <algorithm>

namespace
{
using Evidence = SavePlan::Evidence;

constexpr auto unlessErrorText
    = [](const auto &answer) { return Judge::refusedUnless(answer.ErrorMessage.trimmed().isEmpty(), answer); };
const auto byGenericResult = Judge::byResult(&wire::GenericResponse::GenericResult);

template <class Answer, class Rule>
QCoro::Task<Verdict> verdictOf(QCoro::Task<Answer> request, Rule rule, Caller caller = Caller::current())
{
    co_return co_await ask(std::move(request), {.tells = Asking::Nothing}, rule, caller);
}

/// One line as it is before a request, and as it is to be after it.
struct LineChange {
    QString palletNumber;
    int growerLineId;
    int fruitBefore;
    int fruitAfter;
};

QCoro::Task<Evidence> readLinesBack(PalletReader reader, QList<LineChange> changes)
{
    qsizetype asAsked = 0;
    qsizetype asBefore = 0;
    ReworkPallet pallet;
    for (const LineChange &change : std::as_const(changes)) {
        if (pallet.number() != change.palletNumber)
            pallet = co_await reader.read(change.palletNumber);
        asAsked += pallet.fruitOn(change.growerLineId) == change.fruitAfter;
        asBefore += pallet.fruitOn(change.growerLineId) == change.fruitBefore;
    }
    if (changes.isEmpty() || std::max(asAsked, asBefore) < changes.size())
        co_return SavePlan::CannotTell;
    co_return asAsked == changes.size() ? SavePlan::Booked : SavePlan::Unchanged;
}

/// For a request that brings these packs to life on the pallet or, without `areWanted`, takes them off it.
QCoro::Task<Evidence> readPacksBack(PalletReader reader, QString palletNumber, QStringList packNumbers, bool areWanted)
{
    ReworkPallet pallet{{.PalletNumber = palletNumber}, {}, {}, {}};
    pallet = co_await reader.withPacks(pallet, PalletReader::WithDeletedPacks);
    const qsizetype asAsked = std::ranges::count_if(std::as_const(packNumbers), [&](const QString &number) {
        const PalletPacksModel *pack = pallet.pack(number);
        return (pack && !pack->IsDeleted) == areWanted;
    });
    if (asAsked == packNumbers.size())
        co_return SavePlan::Booked;
    // Deleting a pack that is deleted does no harm.
    co_return asAsked == 0 || !areWanted ? SavePlan::Unchanged : SavePlan::CannotTell;
}

/// For a loss that changes no line. Packs that still live prove nothing: the request may only have checked them.
QCoro::Task<Evidence> readLostPacksBack(PalletReader reader, QString palletNumber, QStringList packNumbers)
{
    const Evidence evidence = co_await readPacksBack(reader, palletNumber, packNumbers, false);
    co_return evidence == SavePlan::Booked ? SavePlan::Booked : SavePlan::CannotTell;
}

/// The live packs of packruns that have given their last fruit meanwhile.
QStringList emptiedPacks(const ReworkPallet &before, const ReworkPallet &after)
{
    QStringList packs;
    for (const PalletPacksModel &pack : after.packsWithoutFruit())
        if (before.packLimit(pack.Packrun) > 0)
            packs << pack.PackNumber;
    return packs;
}

QCoro::Task<wire::WsResponseModel> deleteThoseStillOn(
    QString palletNumber, PalletReader reader, QStringList packNumbers)
{
    co_return co_await BOReWork::DeletePacks(
        reader.coolstoreIntegrationId, co_await reader.stillOn(palletNumber, packNumbers));
}

/// These packs prove a move: of its line another device may have taken as much fruit.
SavePlan::ReadBack arrivalOf(QStringList packNumbers, const QString &destination, const PalletReader &reader)
{
    return packNumbers.isEmpty() ? SavePlan::ReadBack()
                                 : std::bind_front(readPacksBack, reader, destination, packNumbers, true);
}

QCoro::Task<Evidence> evidenceOf(SavePlan::ReadBack readBack)
{
    try {
        co_return co_await readBack();
    } catch (const std::exception &) {
        co_return SavePlan::CannotTell;
    }
}
}

void SavePlan::requireNotBegun() const
{
    if (isBegun())
        throw CustomException(
            "The last save has not been finished.\n\nPlease save again to finish it, or clear what is left of it.",
            "Unfinished Save");
}

bool SavePlan::isInDoubt() const
{
    return !m_state->due.empty() && m_state->due.front().isUnanswered;
}

void SavePlan::start(const PalletReader &reader, const QList<ReworkPallet> &pallets)
{
    requireNotBegun();
    if (isSending())
        throw CustomException("A save is still running.", "Unfinished Save");
    clear();
    m_state->reader = reader;
    m_state->palletsAtFirst = m_state->pallets = pallets;
}

void SavePlan::addUndelete(const PalletPacksModel &pack, std::function<void()> onAccepted)
{
    const wire::SetPackAsNotDeletedRequest request{
        m_state->reader.coolstoreIntegrationId, pack.PackNumber, BOReWork::userName()};
    const QString title = "Error Undeleting pack " + pack.PackNumber;
    add([request] { return verdictOf(ReworkClient().SetPackAsNotDeletedAsync(request), byGenericResult); },
        std::bind_front(readPacksBack, m_state->reader, pack.PalletNumber, QStringList{pack.PackNumber}, true),
        {.refusal = {"{error}", title}, .onAccepted = std::move(onAccepted), .failureTitle = title});
}

void SavePlan::add(const wire::MovePacksBetweenRollingPalletsRequest &request, SaveStep step)
{
    m_state->namedPacks += request.PackNumbers;
    addTaking(
        [request] { return verdictOf(ReworkClient().MovePacksBetweenRollingPalletsAsync(request), unlessErrorText); },
        {{request.SourcePalletNumber, request.GrowerLineTransactionId.toInt(), request.PackCount, request.FruitCount}},
        std::move(step), arrivalOf(request.PackNumbers, request.DestinationPalletNumber, m_state->reader));
}

void SavePlan::add(const wire::MovePackBetweenPalletsRequest &request, SaveStep step)
{
    m_state->namedPacks += request.MovePackModels;
    const int fruit = request.PackCount == 0 && request.FruitCount == 0 ? request.TotalFruit : request.FruitCount;
    addTaking([request] { return verdictOf(ReworkClient().MovePackBetweenPalletsAsync(request), unlessErrorText); },
        {{request.SourcePalletNumber, request.GrowerLineTransactionId.toInt(), request.PackCount, fruit}},
        std::move(step), arrivalOf(request.MovePackModels, request.DestinationPalletNumber, m_state->reader));
}

void SavePlan::add(const wire::SetRepackPalletRequest &request, SaveStep step)
{
    m_state->namedPacks += request.PackNumbers;
    const Send send = [request] { return verdictOf(BOReWork::SetRepackPalletAsync(request), byGenericResult); };
    if (request.CountPackLoss == 0 && request.CountFruitLoss == 0 && !request.PackNumbers.isEmpty())
        return add(send,
            std::bind_front(readLostPacksBack, m_state->reader, request.PalletNumber, QStringList(request.PackNumbers)),
            std::move(step));
    addTaking(send,
        {{request.PalletNumber, request.GrowerLineTransactionId.toInt(), request.CountPackLoss,
            request.CountFruitLoss}},
        std::move(step));
}

void SavePlan::add(const wire::PackTransfer_SaveTransferRequest &request, SaveStep step)
{
    QList<FruitTaken> takes;
    for (const wire::PackTransfer_SourcePalletLine &line : request.SourcePalletLines)
        for (const ReworkPallet &pallet : std::as_const(m_state->pallets))
            if (pallet.line(line.PalletLineId))
                takes.append(
                    {pallet.number(), line.PalletLineId, 0, line.FruitTransferQuantity + line.FruitLossQuantity});
    addTaking([request] { return verdictOf(ReworkClient().SavePackTransferAsync(request), Judge::ByResult); }, takes,
        std::move(step));
}

void SavePlan::add(const wire::PalletisePacksRequest &request, SaveStep step)
{
    add([request] { return verdictOf(ReworkClient().PalletisePacksAsync(request), Judge::ByResult); },
        std::bind_front(readPacksBack, m_state->reader, request.PalletNumber, QStringList(request.PackNumbers), true),
        std::move(step));
}

void SavePlan::add(const wire::DeletePacksFromPalletRequest &request, SaveStep step)
{
    m_state->namedPacks += request.Packs;
    const PalletReader reader = m_state->reader;
    const QStringList packs = request.Packs;
    QString number;
    for (ReworkPallet &pallet : m_state->pallets)
        if (pallet.pack(packs.value(0)))
            number = pallet.number();
    add([=] { return verdictOf(deleteThoseStillOn(number, reader, packs), Judge::ByResult); },
        std::bind_front(readPacksBack, reader, number, packs, false), std::move(step));
}

void SavePlan::add(Send send, ReadBack readBack, SaveStep step)
{
    requireNotBegun();
    m_state->due.push_back({std::move(send), std::move(readBack), std::move(step)});
}

void SavePlan::addTaking(Send send, const QList<FruitTaken> &takes, SaveStep step, ReadBack proof)
{
    // Counted when the request is due, not now: an optional one before it may have been left out.
    const auto readBack = [state = m_state.get(), takes] {
        QList<LineChange> changes;
        for (const ReworkPallet &before : std::as_const(state->pallets)) {
            const ReworkPallet after = before.less(takes);
            for (const GrowerPacksModel &line : before.lines)
                if (const int id = line.GrowerLineId; before.fruitOn(id) != after.fruitOn(id))
                    changes.append({before.number(), id, before.fruitOn(id), after.fruitOn(id)});
        }
        return readLinesBack(state->reader, changes);
    };
    step.onAccepted = [state = m_state.get(), takes, tellScreen = step.onAccepted] {
        for (ReworkPallet &pallet : state->pallets)
            pallet = pallet.less(takes);
        if (tellScreen)
            tellScreen();
    };
    add(std::move(send), proof ? std::move(proof) : readBack, std::move(step));
}

QCoro::Task<bool> SavePlan::sendAll(std::shared_ptr<State> state, SaveTexts texts)
{
    if (std::exchange(state->isSending, true))
        co_return false;
    const auto ended = qScopeGuard([&] { state->isSending = false; });
    std::optional<BusyMessage> busy;
    while (!state->due.empty()) {
        const SaveStep step = state->due.front().step;
        const QString busyText = step.busy.isEmpty() ? texts.busy : step.busy;
        if (busy)
            busy->setText(busyText);
        else if (!busyText.isEmpty())
            busy.emplace(busyText);

        const std::optional<SaveStopped> stop = co_await book(&state->due.front(), texts);
        if (stop && !(step.isOptional && stop->reason == SaveStopped::Refused)) {
            state->wasRefused = stop->reason == SaveStopped::Refused;
            throw SaveStopped(*stop);
        }
        state->due.pop_front();
        if (stop) {
            busy.reset();
            co_await Dialogs::instance().showError(stop->message(), stop->title());
            continue;
        }
        state->hasAccepted = true;
        if (step.onAccepted)
            step.onAccepted();
    }
    state->hasAccepted = state->wasRefused = false;
    busy.reset();
    co_await deleteLabelsTooMany(state, texts.busy);
    co_return true;
}

/// A failure leaves the labels, and doesn't stop what follows the save: all fruit is booked.
QCoro::Task<> SavePlan::deleteLabelsTooMany(std::shared_ptr<State> state, QString busy)
{
    for (qsizetype place = 0; place < state->pallets.size(); ++place) {
        const QString number = state->pallets[place].number();
        QStringList packs = emptiedPacks(state->palletsAtFirst[place], state->pallets[place]);
        packs.removeIf(
            [gone = state->namedPacks + state->deletedPacks](const QString &pack) { return gone.contains(pack); });
        if (packs.isEmpty())
            continue;

        const auto areDeleted = [=]() -> QCoro::Task<bool> {
            co_return co_await readPacksBack(state->reader, number, packs, false) == Booked;
        };
        const auto deleted = co_await askOrLook(deleteThoseStillOn(number, state->reader, packs),
            {.busy = busy, .tells = Asking::Nothing}, areDeleted, Judge::ByResult);
        if (deleted)
            state->deletedPacks += packs;
        else
            co_await Dialogs::instance().showError(
                "The save was made. These packs have no fruit left, but they could not be deleted:\n" + packs.join('\n')
                    + "\n\n" + deleted.message,
                "Error Deleting Source Packs");
    }
}

QCoro::Task<std::optional<SaveStopped>> SavePlan::book(Booking *booking, SaveTexts texts)
{
    const QString title = booking->step.failureTitle.isEmpty() ? texts.failureTitle : booking->step.failureTitle;
    if (booking->isUnanswered) {
        QString silence;
        try {
            if (co_await booking->readBack() == Booked)
                co_return std::nullopt;
        } catch (const NetworkException &failure) {
            silence = failure.message();
        } catch (const NothingSent &failure) {
            silence = failure.message();
        } catch (const ApiException &failure) {
            if (failure.StatusCode >= 502 && failure.StatusCode <= 504) // a gateway, which hears no server either
                silence = failure.message();
        } catch (const std::exception &) { // a server that can't tell holds up no save
        }
        if (!silence.isEmpty()) // sent once more unseen, it could be booked twice
            co_return SaveStopped(SaveStopped::MayBeBooked,
                {silence
                        + "\n\nIt is not known yet whether the last save was booked, so nothing was sent again. Please "
                          "save again when the network is back.",
                    title});
    }

    const Verdict verdict = co_await booking->send();
    if (verdict)
        co_return std::nullopt;
    if (verdict.outcome == Verdict::Refused) {
        Refusal words = booking->step.refusal.with({{"error", verdict.message}});
        if (!booking->step.isOptional)
            words.message += texts.ending;
        co_return SaveStopped(SaveStopped::Refused, words);
    }

    const Delivery delivery = deliveryOf(verdict.error);
    Evidence evidence = delivery == Delivery::GivenUp ? CannotTell : Unchanged;
    if (delivery == Delivery::Ended || delivery == Delivery::Open)
        evidence = co_await evidenceOf(booking->readBack);
    if (evidence == Booked)
        co_return std::nullopt;
    if (evidence == CannotTell || delivery == Delivery::Open)
        booking->isUnanswered = true;
    if (evidence == Unchanged && delivery == Delivery::Open && booking->step.unanswered)
        co_return SaveStopped(SaveStopped::NotBooked, *booking->step.unanswered);
    if (evidence == Unchanged)
        co_return SaveStopped(SaveStopped::NotBooked, {verdict.message + texts.ending, title});
    co_return SaveStopped(SaveStopped::MayBeBooked,
        {verdict.message
                + "\n\nThe server did not confirm this, but it may have been booked. Please check the pallet: saving "
                  "again sends it once more, unless the pallet shows that it was booked.",
            title});
}

QCoro::Task<> afterSave(QCoro::Task<> reload, QString title)
{
    const std::exception_ptr error = co_await errorOf(std::move(reload));
    if (!error)
        co_return;
    recordFailure(error, Caller::current());
    throw CustomException(errorMessage(error) + "\n\nThe save was made.", titleOf(error, title));
}

QCoro::Task<bool> confirmLeavingUnsavedWork()
{
    return Dialogs::instance().confirmLoss(
        "There are unsaved transactions.\n\nAre you sure you want to exit?", "Cancel transactions?");
}
