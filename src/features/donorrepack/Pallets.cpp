/*
 * Brings in the two pallets of a repack: the one that is repacked and the donor. Each is read from
 * the server, checked against header, settings, order and market, and against the other pallet if
 * that is there. Only then are its packs read and the step moved on. The page's state lies in
 * m_pallet and m_donor, replaced through showPallet and setDonorPallet; m_checkedOrder keeps the
 * order and market last approved, so stillSuits asks again only after a change.
 */
#include "features/donorrepack/DonorRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "rework/header/ReworkReference.h"
#include "rework/materials/PackTypeCode.h"
#include "rework/pallet/PalletCheck.h"
#include "settings/Settings.h"

namespace
{
constexpr auto otherGroup
    = "Pallet has a Material Group of {found} which does not match the selected Material Group {wanted}";
const Refusal isHeld{"The pallet {pallet} has a {wanted} Market Hold\nPallet is restricted from the specified market."};
const Refusal donorIsSame{"The Rework Pallet and the Donor Pallet are the same.", "Invalid Donor Pallet"};

QString descriptionOf(const ReworkPallet &pallet)
{
    return pallet.number().isEmpty() ? "" : BOReWork::GetPalletMaterialDescription(pallet.header);
}

/// Why these two can't be repacked together, if they can't.
std::optional<QString> mismatchOf(const wire::PalletdataHeader &pallet, const wire::PalletdataHeader &donor)
{
    // Compared by number before the materials, so that one pallet in both roles gets its own
    // message.
    if (pallet.PalletNumber == donor.PalletNumber)
        return donorIsSame.message;
    try {
        BOReWork::CheckForMatchingReworkAndDonorPalletMaterials(pallet, donor);
        return {};
    } catch (const CustomException &error) {
        // The refusal is returned as text instead of being thrown on, because checkAgainstDonor
        // puts it into a question.
        return error.message();
    }
}
}

QCoro::Task<ReworkPallet> DonorRepackViewModel::ReloadPalletAsync(QString palletNumber) const
{
    return reader().read(palletNumber, {"The Pallet Number {pallet} does not exist anymore.", "Invalid Pallet"});
}

QCoro::Task<ReworkPallet> DonorRepackViewModel::ReloadPacksAsync(ReworkPallet pallet) const
{
    return reader().withPacks(
        pallet, PalletReader::WithDeletedPacks, Refusal("No packs on the pallet", "Empty Pallet{pallet}"));
}

// The pallet that is repacked

void DonorRepackViewModel::OnRepackPalletEnter(const QString &text)
{
    const QString number = palletNumberIn(text.trimmed());
    runAlone([this, number] { return OnRepackPalletEnterAsync(number); }, {.opens = number});
}

QCoro::Task<> DonorRepackViewModel::OnRepackPalletEnterAsync(QString palletNumber)
{
    if (!co_await ValidateBeforeGettingPallet())
        co_return;
    // The former pallet and its materials go before the new one is read. If the reading or a check
    // fails, the page stays empty and doesn't show a pallet that wasn't scanned.
    showPallet({});
    showMaterials({});

    const BusyMessage busy("Loading Pallet data.\nPlease wait ...");
    ReworkPallet pallet
        = co_await reader().read(palletNumber, {"The scanned Pallet Number does not exist.\n{pallet}", "Invalid scan"});
    const wire::PalletdataHeader header = pallet.header;
    if (!co_await ValidateAfterGettingPalletAsync(header))
        co_return;
    // Until the work begins below, the new pallet exists only in local variables; a refusal or a
    // declined question leaves the step at the start.
    PalletCheck(header, "Validation Failed").notPreloaded().inStore().hasFruitPerPack().hasLineIds(pallet.lines);
    // Materials of other pack styles are offered too, unless the stacking configuration is "N".
    const QList<ReworkMaterial> materials
        = co_await materialsFor(header, PackTypeCode(header.PackType).stackingConfiguration() != "N");
    // The packs are fetched only after the header has passed, and before anything is shown: a
    // pallet without packs is refused while the step is still the start.
    pallet = co_await ReloadPacksAsync(pallet);

    m_work.begin();
    showPallet(pallet);
    showMaterials(materials);
    *m_checkedOrder = chosenOrder();
    // Reached once order and market have passed for this pallet. The pair noted above is what
    // stillSuits compares with later.
    m_orders.accept();
    m_orders.setIsOrderPopupOpen(false);
    goTo(m_IsValidatePacksVisible ? NavigationSteps::Validate : NavigationSteps::Losses);
}

QCoro::Task<bool> DonorRepackViewModel::ValidateBeforeGettingPallet()
{
    m_header.CheckIfValidHeaderData("Please specifiy");
    // A new pallet is taken only at the start, since showPallet would otherwise replace the one
    // that entered packs belong to.
    if (m_step != NavigationSteps::Start)
        throw CustomException("Please save all transactions or Clear the screen before continue with the new pallet.",
            "Pallet scan detected");
    ReworkReference::requirePresent(getReferenceNo());
    ReworkReference::requireSixDigitsAtMost(getReferenceNo());

    // When the order comes from the pallet, there is none to demand yet; checkOrderAndMarket fills
    // it in after the pallet has been read.
    if (Settings::DonorRepackAutoPopulateOrderOnPalletScan())
        co_return true;
    if (!co_await m_orders.takeTyped())
        co_return false;
    requireOrder();
    co_return true;
}

void DonorRepackViewModel::requireOrder()
{
    // Nothing is demanded if the setting doesn't force a choice, if the pallet brings its own
    // order, or if order and market are complete.
    if (!Settings::DonorRepackForceOrderMarketSelection() || Settings::DonorRepackAutoPopulateOrderOnPalletScan()
        || m_orders.isComplete())
        return;
    m_orders.setIsGone(true); // so that one can be chosen
    throw CustomException("Please select a valid Order/Market before scanning a pallet.", "Invalid selection");
}

void DonorRepackViewModel::checkGroupAndSite(const wire::PalletdataHeader &pallet) const
{
    PalletCheck(pallet, "Validation error")
        .materialGroup(m_header.groupCode(), otherGroup)
        .site(m_header.siteCode(), "The pallet is at {found} and does not match the selected Coolstore {wanted}.");
}

// A broken rule throws with its reason; false means that the operator's answer to a question ended
// the scan. The donor is compared last because that question may clear it, which shouldn't happen
// for a pallet that other checks refuse.
QCoro::Task<bool> DonorRepackViewModel::ValidateAfterGettingPalletAsync(wire::PalletdataHeader pallet)
{
    checkGroupAndSite(pallet);
    const PalletCheck check(pallet, "Validation error");
    check.notEmpty("The pallet {pallet} is empty.");
    if (Settings::PreventNoCCFailPalletsBeingUsed())
        check.failedConditionCheck(
            "The pallet {pallet} has not failed a CC Check.\nSettings prevents Non CC Fail pallets from being used.");
    if (Settings::RepackPreventInDateRepackedPalletFromBeingUsed())
        check.notInDate("The pallet {pallet} is still In Date.\nSettings prevents In Date pallets from being used.");
    if (!co_await checkOrderAndMarket(pallet))
        co_return false;
    co_return co_await checkAgainstDonor(pallet);
}

QCoro::Task<bool> DonorRepackViewModel::checkOrderAndMarket(wire::PalletdataHeader pallet)
{
    if (Settings::DonorRepackAutoPopulateOrderOnPalletScan()) {
        // The pallet's own order and market replace the chosen ones, so there is no mismatch to
        // ask about and the checks below are skipped.
        co_await m_orders.OrderNumberOverride(pallet.OrderNumber, pallet.OrderShipment, pallet.DestinationMarketAccess);
        co_return true;
    }
    const PalletCheck check(pallet, "Validation error");
    check.noMarketHold(m_orders.markets(), isHeld);
    const QString order = m_orders.getSelectedOrderCode();
    // The question comes up only if the setting asks for the comparison and the pallet is
    // allocated to another order. Declining returns false and the pallet isn't taken.
    if (!Settings::ValidatePreAllocatedAllocatedOrderAgainstChosenOrder() || !check.isPreAllocatedElsewhere(order))
        co_return true;
    co_return co_await Dialogs::instance().confirm("The chosen order" + order
            + " does not match the pallet's preallocated/allocated order " + pallet.OrderNumber
            + ".\n\nDo you whish to continue?",
        "Order mismatch");
}

QStringList DonorRepackViewModel::chosenOrder() const
{
    return {m_orders.getSelectedOrderCode(), m_orders.getSelectedMarketCode()};
}

QCoro::Task<bool> DonorRepackViewModel::stillSuits()
{
    // Repeated because the group or site in the header may have been changed since the pallet was
    // scanned.
    checkGroupAndSite(m_pallet->header);
    if (!co_await m_orders.takeTyped())
        co_return false;
    requireOrder();
    if (!Settings::DonorRepackAutoPopulateOrderOnPalletScan()) // else the pallet brings it again
        m_orders.requireNotGone();
    m_orders.setIsGone(true); // should the pallet not suit it, another one can be chosen
    // An unchanged order and market were approved before, so the operator isn't asked twice. A
    // changed pair goes through the full check and is noted only once it has passed.
    if (chosenOrder() != *m_checkedOrder && !co_await checkOrderAndMarket(m_pallet->header))
        co_return false;
    *m_checkedOrder = chosenOrder();
    m_orders.accept();
    co_return true;
}

QCoro::Task<bool> DonorRepackViewModel::checkAgainstDonor(wire::PalletdataHeader pallet)
{
    const std::optional<QString> mismatch = hasDonor() ? mismatchOf(pallet, m_donor->header) : std::nullopt;
    if (!mismatch)
        co_return true;
    const auto keepsDonor = co_await Dialogs::instance().choose(*mismatch
            + "\n\nWould you like to keep the Donor pallet and scan a NEW Rework Pallet?\n\n"
              "   Yes = Keep the Donor pallet and scan a new Rework Pallet;\n"
              "   No  = Keep the scanned Rework Pallet and clear the Donor.",
        "Rework and Donor Pallet Materials do not match.");
    // Only an explicit No clears the donor and goes on with the scanned pallet. Any other answer
    // keeps the donor and returns false, which ends the scan.
    const bool isDonorGivenUp = keepsDonor == false;
    if (isDonorGivenUp)
        setDonorPallet({});
    co_return isDonorGivenUp;
}

void DonorRepackViewModel::showPallet(const ReworkPallet &pallet)
{
    const auto labelled = [](const wire::PalletdataHeader &header) {
        return QStringList{header.PalletNumber, header.PackLabel, header.PackIndicator, header.CustomerLabel};
    };
    const wire::PalletdataHeader &header = pallet.header;
    // Has to be compared before m_pallet is replaced below. Reloading the same pallet with the
    // same labels keeps the operator's choice; another number or label resets it.
    if (labelled(header) != labelled(m_pallet->header)) // else the operator may have chosen others for the top-up
        m_labels.choose({header.PackLabel, header.PackIndicator, header.CustomerLabel});
    *m_pallet = pallet;
    setReworkPalletNo(pallet.number());
    setReworkPallet_MaterialDescription(descriptionOf(pallet));
    setRepackStatus(pallet.header.RepackStatus);
    setCCStatus(pallet.header.ConditionCheckStatus);
    setInternalHold(pallet.header.InternalHolds);
    setBlockedHold(pallet.header.BlockedHolds);
    setMarketHold(pallet.header.MarketHolds);
    m_ReworkPallet_GrowerList.replaceRange(pallet.lines);
    // Comes last, when m_pallet and the lines are already the new ones.
    showTotals();
}

void DonorRepackViewModel::OnReworkPalletClear()
{
    giveUp([this]() -> QCoro::Task<> {
        m_plan.requireNotBegun();
        showPallet({});
        // In this setting the order came with the pallet, so it goes with it. An order the
        // operator chose stays for the next pallet.
        if (Settings::DonorRepackAutoPopulateOrderOnPalletScan())
            m_orders.ProcessClearOrdersCommand();
        co_return;
    });
}

// The donor

void DonorRepackViewModel::OnDonorPalletEnter(const QString &text)
{
    runAlone([this, text] { return OnDonorPalletEnterAsync(text.trimmed()); });
}

QCoro::Task<> DonorRepackViewModel::OnDonorPalletEnterAsync(QString text)
{
    // Stands before the clearing, so that a plan already begun stops the scan with the top-up
    // untouched.
    m_plan.requireNotBegun();
    ClearScreen(NavigationSteps::TopUp);
    const ScannedCode code(text);
    if (!code.isPallet())
        throw CustomException("Invalid Pallet Number.\n" + text, "Invalid scan");
    m_header.CheckIfValidHeaderData("Please specifiy");
    if (!unsavedWork().isEmpty()) {
        if (!co_await AskToGoOnWith("donor " + code.number))
            co_return;
        // Shows the same materials again, which puts the selection back to the one the pallet has
        // now.
        showMaterials(m_MatchingMaterialsList.rows());
    }

    const BusyMessage busy("Loading Donor Pallet data.\nPlease wait ...");
    const ReworkPallet donor
        = co_await reader().read(code.number, {"The scanned Donor Pallet Number does not exist.", "Invalid scan"});
    ValidateAfterGettingDonorPallet(donor);
    // A status that begins with F isn't a refusal: the operator may take packs from such a donor
    // after confirming. Declining ends the scan before its packs are read.
    if (donor.header.ConditionCheckStatus.startsWith('F')
        && !co_await Dialogs::instance().confirm("Pallet " + donor.number()
                + " has failed its condition check.\n\nDo you want to take packs from it all the same?",
            "Donor Pallet"))
        co_return;
    // m_donor is replaced only after the checks, the question and the reading of the packs, so a
    // donor refused on the way is never set.
    setDonorPallet(co_await reader().withPacks(
        donor, PalletReader::WithDeletedPacks, Refusal("No packs on pallet {pallet}", "Empty Pallet {pallet}")));
    goTo(NavigationSteps::TopUp);
}

void DonorRepackViewModel::ValidateAfterGettingDonorPallet(const ReworkPallet &donor) const
{
    const PalletCheck check(donor.header, donorIsSame.title);
    // Without a repacked pallet there is nothing to compare with, and the donor only has to pass
    // the last check. The materials are compared by checkAgainstDonor when the other pallet is
    // scanned.
    if (!m_pallet->number().isEmpty()) {
        BOReWork::CheckForMatchingReworkAndDonorPalletMaterials(m_pallet->header, donor.header);
        check.notAmong({m_pallet->number()}, donorIsSame)
            .notEmpty("The Donor Pallet {pallet} is empty.")
            .materialGroup(m_header.groupCode(), {otherGroup, "Invalid Material Group"})
            .site(m_header.siteCode(),
                {"Pallet has a Coolstore of {found} which does not match the selected Coolstore {wanted}",
                    "Invalid Coolstore"},
                Qt::CaseInsensitive)
            .noMarketHold(m_orders.markets(), isHeld);
    }
    // Required of every donor: the fruit per pack and the line IDs are what LeavingFruit and the
    // packrun lookups count with.
    check.hasFruitPerPack().hasLineIds(donor.lines);
}

void DonorRepackViewModel::setDonorPallet(const ReworkPallet &donor)
{
    *m_donor = donor;
    // An empty pallet clears the number and the description along with the donor, which is how
    // checkAgainstDonor gives it up.
    setDonorPalletNo(donor.number());
    setDonorPallet_MaterialDescription(descriptionOf(donor));
}
