/*
 * Takes scanned packs and typed sequences and enters them in the list of the current step:
 * validation, loss or top-up. packsOfStep picks the list, the pack is looked up on the repacked
 * pallet or the donor, and ProcessPack or ProcessTopUpPack checks it against the limits before
 * adding it. Removing a pack and the popup list go through the same choice of list. Entering and
 * removing are refused once the plan has begun.
 */
#include "features/donorrepack/DonorRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"

namespace
{
const Refusal strayPack{"Pack Number entered is not a valid Donor Pack.", "Invalid Pack Number {pack}"};

[[noreturn]] void refusePack(const QString &message)
{
    throw CustomException(message, "Invalid Pack");
}
}

// Null in a step that takes no packs. PackEnterAsync and packOfSequence refuse such a step, and
// ProcessPack relies on that: it dereferences the result without a check.
EnteredPacks *DonorRepackViewModel::packsOfStep()
{
    switch (m_step) {
    case NavigationSteps::Validate:
        return &m_validated;
    case NavigationSteps::Losses:
        return &m_lost;
    case NavigationSteps::TopUp:
        return &m_topUp;
    default:
        return nullptr;
    }
}

QCoro::Task<> DonorRepackViewModel::OnPackOrSequenceEnterAsync(QString text)
{
    m_packEntry.ClearPackError();
    m_packEntry.dropChoice();
    setIsPackPopUpOpen(false);
    const ScannedCode code(text.trimmed());
    if (code.number.isEmpty())
        throw CustomException("Invalid Entered Item.", "Oops");
    if (!code.isPack() && code.kind != ScannedCode::Sequence)
        throw CustomException("Invalid Scanned Item.\n" + text.trimmed(), "Oops");

    // What is refused inside an attempt is the status; a top-up refuses most packs with an alert.
    const bool isTopUp = m_step == NavigationSteps::TopUp;
    // Filled in by the sequence lookup or by donorPack. It stays empty when a sequence is refused,
    // and for packs by number outside the top-up, which PackEnterAsync processes itself.
    std::optional<PalletPacksModel> pack;
    if (code.kind == ScannedCode::Sequence) {
        const Job find = [&]() -> QCoro::Task<> {
            pack = packOfSequence(code.number);
            // A top-up pack is only found in here and processed after the attempt, so that its
            // refusals aren't turned into the status.
            if (pack && !isTopUp)
                ProcessPack(*pack);
            co_return;
        };
        co_await m_packEntry.attempt(find, "Invalid sequence");
    } else if (isTopUp) {
        pack = co_await donorPack(code.number);
    } else {
        co_await m_packEntry.attempt([&] { return PackEnterAsync(code.number); }, "Invalid scan");
    }
    if (pack && isTopUp)
        ProcessTopUpPack(*pack);
}

QCoro::Task<> DonorRepackViewModel::PackEnterAsync(QString packNumber)
{
    if (!packsOfStep())
        throw CustomException("Pack Number entered is not a valid for this mode", "Invalid Pack Number");
    const PalletPacksModel pack = co_await PackEntry::byNumber(packNumber, m_pallet->packs, strayPack);
    noteOpened();
    ProcessPack(pack);
}

std::optional<PalletPacksModel> DonorRepackViewModel::packOfSequence(const QString &text)
{
    bool isNumber = false;
    const int sequence = text.toInt(&isNumber);
    if (!isNumber)
        throw CustomException("A sequence is a number, and \"" + text + "\" is none.", "Invalid sequence");
    if (!packsOfStep())
        throw CustomException("Sequence entered is not a valid for this mode", "Invalid Sequence");
    const bool isTopUp = m_step == NavigationSteps::TopUp;
    QList<PalletPacksModel> packs = isTopUp ? m_donor->packs : m_pallet->packs;
    // Searched before the deleted packs are taken out below. If sequence 7 is on the pallet but
    // deleted, a loss is refused with the message for a deleted pack; if there is no 7 at all, it
    // is an invalid sequence.
    const Refusal unknown = !isTopUp && firstWith(packs, &PalletPacksModel::Sequence, sequence)
        ? Refusal("Sequence entered is a Deleted Pack and cannot be lossed.", "Deleted Pack")
        : Refusal("Sequence entered is not a valid Pack sequence", "Invalid Sequence");
    // Only a loss leaves deleted packs out. In validation they can be entered, which is how
    // foundOn comes to have packs that the pallet has as deleted.
    if (m_step == NavigationSteps::Losses)
        packs.removeIf([](const PalletPacksModel &pack) { return pack.IsDeleted; });
    const auto pack = m_packEntry.bySequence(sequence, packs, unknown);
    m_packEntry.preselectFirst();
    return pack;
}

void DonorRepackViewModel::ProcessPack(const PalletPacksModel &pack)
{
    m_plan.requireNotBegun();
    EnteredPacks &entered = *packsOfStep();
    // A pack already in the list skips the checks. Otherwise entering the last permitted loss a
    // second time would be refused as over the limit, though it adds nothing.
    const bool wasEntered = entered.contains(pack.PackNumber);
    if (!wasEntered && m_step == NavigationSteps::Losses)
        checkLoss(pack);
    else if (!wasEntered && !m_pallet->line(pack.GrowerLineId))
        refusePack("Pack's Packrun not found on Pallet");
    if (m_packEntry.showAsNew(pack, wasEntered))
        entered.add(pack);
    showTotals();
}

void DonorRepackViewModel::checkLoss(const PalletPacksModel &pack) const
{
    // A pack can't be both found and lost, so the list of the validation step is consulted first.
    if (m_validated.contains(pack.PackNumber))
        throw CustomException(
            QString(
                "Pack Sequence %1 was Validated in the previous step.\nThe Pack cannot be used in the Loss section.")
                .arg(pack.Sequence),
            "Invalid Sequence");
    if (pack.IsDeleted)
        throw CustomException("Pack Number entered/scanned is a Deleted Pack and cannot be lossed.", "Deleted Pack");
    if (!m_pallet->line(pack.GrowerLineId))
        refusePack("Pack's Packrun " + pack.Packrun + " not found on Pallet");
    if (m_pallet->packLimit(pack.Packrun) <= 0)
        refusePack("No more packs available to Loss");
    // Counts the losses entered so far for this packrun: with a limit of 5, the fifth pack passes
    // and the sixth is refused. A limit of 0 has been refused above with a message of its own.
    if (m_lost.countOf(pack.Packrun) >= m_pallet->packLimit(pack.Packrun))
        refusePack("No more packs available to Loss for this Packrun " + pack.Packrun);
}

QCoro::Task<PalletPacksModel> DonorRepackViewModel::donorPack(QString packNumber) const
{
    try {
        co_return co_await PackEntry::byNumber(packNumber, m_donor->packs, strayPack);
    } catch (const CustomException &) {
        // Refusals already worded for the operator pass unchanged. Every other standard exception
        // becomes the refusal of a stray pack, so this handler has to come first.
        throw;
    } catch (const std::exception &) {
        // Wherever it is, it isn't on the donor.
        strayPack.raise({{"pack", packNumber}});
    }
}

void DonorRepackViewModel::ProcessTopUpPack(const PalletPacksModel &pack)
{
    m_plan.requireNotBegun();
    // A pack that isn't shown as new ends here, before the limits, so scanning it again on a full
    // pallet raises no alert.
    if (!m_packEntry.showAsNew(pack, m_topUp.contains(pack.PackNumber)))
        return;
    // The count includes the packs that were there before. With a range set from 90 to 100, ten
    // packs can be added and the eleventh is refused.
    if (m_topUp.getCount() >= m_topUp.getTotal())
        throw CustomException("Cannot scan any more packs.", "Rework Pallet " + m_pallet->number() + " is full");
    if (!m_donor->line(pack.GrowerLineId))
        refusePack("Cannot find Pack's Packrun " + pack.Packrun + " on the pallet.");
    // The second limit is the donor's: a packrun gives no more packs than the donor's limit for
    // it, even if the pallet has room.
    if (m_topUp.countOf(pack.Packrun) >= m_donor->packLimit(pack.Packrun))
        refusePack("No more Packs available for this Packrun " + pack.Packrun);
    m_topUp.add(pack);
}

void DonorRepackViewModel::OnRemovePackFromScanList()
{
    // Read now and captured by value, so the removal concerns the pack shown at this moment even
    // if the entry field changes meanwhile.
    const QString number = m_packEntry.getPackNo().trimmed();
    if (number.isEmpty())
        return;
    runAlone([this, number] {
        return m_packEntry.attempt([this, number]() -> QCoro::Task<> {
            EnteredPacks *entered = packsOfStep();
            if (!entered)
                co_return;
            m_plan.requireNotBegun();
            if (!entered->contains(number))
                throw CustomException("Pack is not in the Scanned Pack list", "Pack " + number);
            entered->remove(number);
            m_packEntry.clearEntries();
            showTotals();
        });
    });
}

void DonorRepackViewModel::OnShowValidatePallets()
{
    const EnteredPacks *entered = packsOfStep();
    if (!entered)
        return;
    // Read from the pallet that the packs belong to, so the popup has their present state. Packs
    // no longer on it are missing from the list and from its total.
    QList<PalletPacksModel> packs = entered->on(entered == &m_topUp ? *m_donor : *m_pallet);
    // Stable, so packs with the same sequence keep the order they have on the pallet.
    std::ranges::stable_sort(packs, {}, &PalletPacksModel::Sequence);
    m_CurrentPacksForPopup.replaceRange(packs);
    setPackPopUpTitle(entered == &m_topUp ? "Donor Pack list"
            : entered == &m_lost          ? "Loss Pack list"
                                          : "Validate Pack list");
    setPackPopUpPackCount(QString("Total Packs = %1").arg(packs.size()));
    setIsPackPopUpOpen(true);
}

void DonorRepackViewModel::OnValidatePacksAdvance()
{
    runAlone([this]() -> QCoro::Task<> {
        goTo(NavigationSteps::Losses);
        showTotals();
        co_return;
    });
}

void DonorRepackViewModel::OnValidatePacksClear()
{
    giveUp([this]() -> QCoro::Task<> {
        const int count = m_validated.getCount();
        const QString question = "There are %1 unsaved validated packs.\n\nYou sure you want to cancel Pack Validation";
        // With nothing validated the step goes back to the start without a question. Otherwise the
        // operator has to confirm, and declining leaves the entered packs and the step as they
        // are.
        if (count == 0)
            goTo(NavigationSteps::Start);
        else if (!co_await Dialogs::instance().confirmLoss(question.arg(count), "Please confirm"))
            co_return;
        ClearScreen(NavigationSteps::Validate);
    });
}
