/*
 * Saves staged moves and losses as a plan of requests, one for each payment the staging works out.
 * A save checks the entries, takes the header anew, builds the plan and sends it; each accepted
 * payment is booked into the staging at once through accept(). A plan that has begun is not built
 * again but sent on, so that accepted payments are not planned twice. Giving up goes through
 * clearStaged(), which reads pallets again when their counts may be outdated.
 */
#include "features/rollingrepack/RollingRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "rework/BOReWork.h"
#include "rework/saving/ReworkPrinting.h"
#include "settings/Settings.h"

namespace
{
/// Losing more than this without a scan is asked about in stronger words.
constexpr int nMinPacksToShowWarningForLoss = 10;

/// The request for one payment, made of that for the whole save.
wire::SetRepackPalletRequest lossOf(
    const PackPayment &payment, wire::SetRepackPalletRequest request, const Staging &staging)
{
    // The request is a copy of the common one, so what is set here does not reach the next
    // payment. The pallet and its line must still be in the staging.
    const FruitTaken &taken = payment.taken;
    request.GrowerLineTransactionId = QString::number(taken.growerLineId);
    request.Packrun = payment.packrun;
    request.PackNumbers = payment.packNumbers;
    request.CountPackLoss = taken.packs;
    request.CountFruitLoss = taken.fruit;

    const bool hasPassed = staging.pallet(taken.palletNumber)->line(taken.growerLineId)->hasPassedCheck();
    // For a lender's packrun, and under the setting for a line that has passed its check, the
    // checked counts stay as the common request has them.
    if (payment.lenderPackrun || (Settings::NoREKRecordForCCKPassGrowers() && hasPassed))
        return request;
    // Loose fruit counts as one more checked pack, but no more are checked than there are pack
    // numbers. 3 packs and 5 fruit with 4 numbers give 4; with 2 numbers they give 2.
    const int packs = std::min(taken.packs + (taken.fruit > 0 ? 1 : 0), int(payment.packNumbers.size()));
    // When all is lost, the checked counts equal the lost ones and do not depend on scanned
    // numbers.
    request.CountPacksChecked = staging.losesAll() ? taken.packs : packs;
    request.CountFruitChecked = staging.losesAll() ? taken.fruit : 0;
    return request;
}

QCoro::Task<bool> confirmCancelling(const QString &what)
{
    // arg() fills both places of %1 with the same words.
    return Dialogs::instance().confirmLoss(
        QString("There are unsaved %1 transactions.\n\nYou sure you want to cancel %1?").arg(what), "Please confirm");
}
}

/// Coolstore and order may be others than at the scans. False when the operator has been told why not.
QCoro::Task<bool> RollingRepackViewModel::takeHeaderAnew()
{
    // These checks return nothing, so a pallet that does not fit ends the save with an exception
    // before a plan exists.
    for (const ReworkPallet &source : m_staging.pallets())
        checkGroupAndSite(source.header);
    if (!co_await takeOrder())
        co_return false;
    m_orders.requireNotGone();
    co_return true;
}

void RollingRepackViewModel::startPlan()
{
    m_plan.start(reader(), m_staging.pallets());
    // Packs marked as deleted are planned ahead of the payments, which the callers add afterwards.
    // Each callback keeps its own copy of the pack, as it runs after this loop.
    for (const PalletPacksModel &pack : m_staging.staged())
        if (pack.IsDeleted)
            m_plan.addUndelete(pack, [this, pack] { m_staging.acceptUndelete(pack); });
}

void RollingRepackViewModel::accept(const PackPayment &payment)
{
    // Read before the staging takes in the payment and changes.
    const bool isMove = m_staging.target() == Staging::Move;
    const int packs = m_staging.accept(payment);
    if (isMove) {
        // The count held here grows with each accepted payment, so progress is right even if a
        // later request fails. The source is noted once, however many payments it has, to be read
        // again after the save.
        m_destination->Packs += packs;
        if (!m_touched.contains(payment.taken.palletNumber))
            m_touched << payment.taken.palletNumber;
    }
    showCounts();
}

QCoro::Task<> RollingRepackViewModel::clearStaged()
{
    // Both answers and the list of involved pallets must be taken before the plan and the staging
    // are cleared, which would wipe them.
    const bool isOutdated = m_plan.isBegun() || m_plan.wasRefused();
    const bool wasInDoubt = m_plan.isInDoubt();
    QStringList involved = sourceNumbers();
    involved.removeIf([this](const QString &number) { return !m_staging.hasUnsaved(number); });
    m_plan.clear();
    m_staging.clear();
    showCounts();
    // If nothing was begun or refused, the counts held here still stand and no pallet has to be
    // read.
    if (!isOutdated)
        co_return;

    // Sources changed by accepted moves join those with unsaved packs, and m_touched starts empty
    // again. A pallet can be in both lists, hence the removal of duplicates.
    involved += std::exchange(m_touched, {});
    involved.removeDuplicates();
    // A pallet whose counts nobody knows leaves the page: it can be scanned again.
    for (const QString &number : std::as_const(involved)) {
        // The error is caught for each pallet, so one that cannot be read does not keep the others
        // from being refreshed.
        const std::exception_ptr error = co_await errorOf(refreshSource(number));
        if (error && wasInDoubt)
            RemovePalletFromScreen(number);
        if (error)
            co_await tellOperator(error, "Error");
    }
    if (m_staging.target() == Staging::Move) {
        // The destination is closed only after a successful refresh. After a failed one it may
        // have been cleared, and closing needs it to be there.
        const std::exception_ptr error = co_await errorOf(refreshDestination());
        if (error && wasInDoubt)
            ClearNewPallet();
        if (error)
            co_await tellOperator(error, "Error");
        else
            co_await closeDestinationIfFull();
    }
}

// Moves

void RollingRepackViewModel::OnSaveMovePacks()
{
    runAlone([this]() -> QCoro::Task<> { co_await saveMoves(); });
}

void RollingRepackViewModel::planMoves()
{
    m_orders.setIsGone(true); // should they not suit it, another one can be chosen
    // All checks come before startPlan(), so one that throws leaves no plan begun. Only sources
    // with unsaved packs are checked, as the others give nothing to this move.
    ValidateAfterGettingDestinationPallet(*m_destination);
    for (const ReworkPallet &source : m_staging.pallets())
        if (m_staging.hasUnsaved(source.number()))
            checkOrderOfSource(source.header);
    m_orders.accept();
    startPlan();
    for (const PackPayment &payment : m_staging.payments()) {
        const wire::MovePacksBetweenRollingPalletsRequest request{.CoolstoreIntegrationId = m_header.groupId(),
            .AppUserName = BOReWork::userName(),
            .SiteCode = m_header.siteCode(),
            .ReferenceField = getReferenceNo(),
            .RepackTeam = m_header.teamCode(),
            .LossReason = "",
            .FruitLossCode = "",
            .SourcePalletNumber = payment.taken.palletNumber,
            .DestinationPalletNumber = m_destination->PalletNumber,
            .GrowerLineTransactionId = QString::number(payment.taken.growerLineId),
            .PackNumbers = payment.packNumbers,
            .PackCount = payment.taken.packs,
            .FruitCount = payment.taken.fruit,
            .AutoLocateToWarmRoomCode = "",
            .AutoLocateToWarmRowCode = "",
            .Packrun = payment.packrun,
            .OrderNumber = m_orders.getCurrentOrderNumber(),
            .AutoLiftInternalHolds = Settings::RollingRepackAutoLiftInternalHolds()};
        // The refusal of a lender's payment names the packrun, since the operator may not have
        // scanned it.
        const Refusal refusal = payment.lenderPackrun
            ? Refusal("Packrun " + *payment.lenderPackrun + ":\n{error}", "Error saving Donor Packs")
            : Refusal("{error}", "Error saving Move Packs");
        // The payment is copied into the callback, which runs when the request is accepted, after
        // this loop has ended.
        m_plan.add(request, {.refusal = refusal, .onAccepted = [this, payment] { accept(payment); }});
    }
}

// True means that all staged moves were saved; false, that the save stopped and the operator has
// been told. Missing entries or an empty staging throw instead.
QCoro::Task<bool> RollingRepackViewModel::saveMoves()
{
    checkBeforeSaving();
    if (!m_staging.hasUnsaved())
        throw CustomException("There are no packs to Move.", "Invalid Packs");
    // A second try after a failure sends the begun plan on, without asking for header and order
    // again.
    if (!m_plan.isBegun()) {
        if (!co_await takeHeaderAnew())
            co_return false;
        planMoves();
    }

    // The error is held back, because the sources of payments accepted before it still have to be
    // refreshed.
    const std::exception_ptr stop = co_await errorOf(m_plan.send({.busy = "Saving Move Pack data.\nPlease wait ..."}));
    if (stop)
        co_await Dialogs::instance().showError(stop, titleOf(stop, "Save Error"), "Ok");
    // What may have been booked would be taken off the refreshed pallet a second time.
    if (!m_plan.isInDoubt()) {
        const QString title = "Invalid selectionefreshing";
        QCoro::Task<> refresh = refreshSourcesAfterSave();
        if (const auto error = co_await errorOf(stop ? std::move(refresh) : afterSave(std::move(refresh), title)))
            co_await tellOperator(error, title);
    }
    // After a stopped save the entries and the destination stay, ready for another try.
    if (stop)
        co_return false;

    m_packEntry.clearEntries();
    m_packEntry.ClearPackError();
    // A failed refresh does not undo the save: it is told, and the result stays true. The count
    // raised by accept() still serves to see whether the pallet is full.
    if (const auto error = co_await errorOf(afterSave(refreshDestination())))
        co_await tellOperator(error, "Error");
    co_await closeDestinationIfFull();
    co_return true;
}

QCoro::Task<> RollingRepackViewModel::refreshSourcesAfterSave()
{
    const BusyMessage busy("Refreshing Source Pallets.\nPlease wait ...");
    while (!m_touched.isEmpty()) {
        if (m_staging.pallet(m_touched.first()))
            co_await refreshSource(m_touched.first());
        // A number leaves the list only after its refresh. If that throws, it and those behind it
        // remain for the next time. Sources no longer on the page are just struck off.
        m_touched.removeFirst();
    }
}

QCoro::Task<> RollingRepackViewModel::closeDestinationIfFull()
{
    // There must be a destination here. At 59 of 60 it stays open; at 60 of 60 its labels are
    // printed and it leaves the page.
    if (m_destination->Packs != m_destination->MaxPacksPerPallet)
        co_return;
    // Printing comes first, as it takes the number from the destination that is cleared next.
    co_await ReworkPrinting::PrintPalletLabelsWhenFull(ReworkPrinting::Repack, m_destination->PalletNumber);
    ClearNewPallet();
}

void RollingRepackViewModel::OnClearMovePacks()
{
    // Works in two stages: while packs are unsaved it gives up only these, and with none unsaved
    // it clears the destination.
    giveUp([this]() -> QCoro::Task<> {
        m_packEntry.ClearPackError();
        if (!m_staging.hasUnsaved())
            ClearNewPallet();
        else if (co_await confirmCancelling("Move Packs"))
            co_await clearStaged();
    });
}

// Losses

void RollingRepackViewModel::CheckBeforeSavingLosses() const
{
    // The first check that fails throws and ends the save, so the operator sees one message at a
    // time.
    checkBeforeSaving();
    if (!m_loss)
        throw CustomException(
            "LossPalletNumber is not set.\nPlease contact Orvanes about this error.", "Invalid LossPalletNumber");
    if (m_losses.codes().isEmpty())
        throw CustomException("Please choose a valid Fruit Loss Code.", "Invalid Fruit Loss Code");
    if (m_losses.reason().trimmed().isEmpty())
        throw CustomException("Please choose a valid Fruit Loss Reason.", "Invalid Fruit Loss Reason");
    if (!getSelectedRepackType())
        throw CustomException("Please choose a valid Repack Type.", "Invalid Repack Type");
}

QCoro::Task<bool> RollingRepackViewModel::confirmLosingAll()
{
    // An empty pallet throws rather than asks, as there would be nothing to send.
    const int packs = m_staging.pallet(m_loss->number)->packsWithFruit();
    if (packs <= 0)
        throw CustomException(
            "Pallet is empty. Nothing to save.\n\nPlease use the Clear buttons to remove the pallet from the screen",
            "Empty pallet");
    // 10 packs get the plain question with their number, 11 the stronger one.
    return Dialogs::instance().confirm(packs > nMinPacksToShowWarningForLoss
            ? "Pallet " + m_loss->number + " still contains packs\n\nAre you sure you want to Loss all Packs?"
            : QString(
                "No scanned packs for Loss.\n\nAre you sure you wish to continue with the Fruit Loss of %1 packs?")
                  .arg(packs),
        "Please confirm.");
}

void RollingRepackViewModel::planLosses()
{
    startPlan();
    // Built once for the whole save; lossOf() fills in a copy for each payment.
    const wire::SetRepackPalletRequest common = lossRequestFor(m_loss->number);
    for (const PackPayment &payment : m_staging.payments()) {
        const char *title = payment.lenderPackrun ? "Error saving Donor Losses" : "Error saving transaction";
        m_plan.add(lossOf(payment, common, m_staging),
            {.refusal = {"{error}", title}, .onAccepted = [this, payment] { accept(payment); }});
    }
}

void RollingRepackViewModel::OnSaveLossPacks()
{
    runAlone([this]() -> QCoro::Task<> {
        CheckBeforeSavingLosses();
        if (!m_plan.isBegun() && !co_await takeHeaderAnew())
            co_return;
        // Copied because the number is needed after sending and while the pallet is being removed.
        const QString number = m_loss->number;
        // Without staged packs the save means the whole rest of the pallet. It is staged only
        // after the operator agrees, and then planned like scanned losses.
        if (!m_staging.hasUnsaved()) {
            if (!co_await confirmLosingAll())
                co_return;
            m_staging.loseAll(number);
            showCounts();
        }
        // Read before sending, since accepted payments change the staging.
        const bool losesAll = m_staging.losesAll();
        if (!m_plan.isBegun())
            planLosses();
        // Unlike for moves, an error is not caught here: it skips all that follows, so the entries
        // and the pallet stay.
        co_await m_plan.send(
            {.busy = "Saving Loss Pack data.\nPlease wait ...", .failureTitle = "Error", .ending = ""});
        m_staging.acceptDeletion(m_plan.deletedPacks());
        m_packEntry.clearEntries();
        m_packEntry.ClearPackError();
        // The pallet leaves the page when all was lost or when the scanned losses used up its last
        // fruit. Otherwise the loss step goes on with what is left.
        if (losesAll || m_staging.pallet(number)->packsWithFruit() == 0) {
            co_await Dialogs::instance().showMessage("Pallet " + number + " is now empty.", "Empty Pallet");
            RemovePalletFromScreen(number);
        } else {
            Dialogs::instance().showToast("Fruit Loss successfully saved.");
        }
    });
}

void RollingRepackViewModel::OnClearLossPacks()
{
    giveUp([this]() -> QCoro::Task<> {
        m_packEntry.ClearPackError();
        // Gives up the staged packs only; taking the pallet itself off is left to
        // OnClearAllLossPacks().
        if (!m_staging.hasUnsaved())
            co_await Dialogs::instance().showMessage("Nothing to clear", "Clear Loss Packs");
        else if (co_await confirmCancelling("Loss Packs"))
            co_await clearStaged();
    });
}

void RollingRepackViewModel::OnClearAllLossPacks()
{
    giveUp([this]() -> QCoro::Task<> {
        m_packEntry.ClearPackError();
        // Up to two questions are asked: one for unsaved losses, one for a pallet that held fruit
        // when the step began. Refusing either leaves plan and pallet as they are.
        if (!m_loss || (m_staging.hasUnsaved() && !co_await confirmCancelling("Loss Packs")))
            co_return;
        const QString question
            = "Pallet " + m_loss->number + " still contains packs\n\nAre you sure you want to remove the pallet?";
        if (!m_loss->linesWithFruit.isEmpty() && !co_await Dialogs::instance().confirm(question, "Please confirm."))
            co_return;
        // The plan goes before its pallet, or a later save would find it begun and send it on.
        m_plan.clear();
        RemovePalletFromScreen(m_loss->number);
    });
}
