/*
 * Shows a pallet's internal holds as switches and sends the server only what was switched. A
 * scanned or typed number goes through takePallet to show, which fills the page and sets the rows
 * to what the pallet has. From then on IsAdded and IsRemoved on the rows hold the differences, and
 * RefreshHolds must follow each change to them. Saving sends these, shows the expected result and
 * then reads the pallet again.
 */
#include "features/holds/PalletInternalHoldsViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/DefaultSettings.h"
#include "pallets/header/FirstWith.h"
#include "pallets/MaterialText.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "rework/pallet/EnquirePallet.h"
#include "rework/pallet/PalletCheck.h"
#include "rework/saving/SavePlan.h"
#include "server/Ask.h"
#include "server/clients/ReworkClient.h"
#include "server/records/PermissionTypeEnum.h"

static const PageEntry holdsPage = workPage<PalletInternalHoldsViewModel>(
    "PalletInternalHolds", {.orientation = Orientation::Landscape, .takesScansUnderErrorPage = true});
static const TileEntry holdsTile(PermissionTypeEnum::PalletInternalHolds, {.page = "PalletInternalHolds"});

namespace
{
using Hold = MasterdataInternalHold;
constexpr auto SaveError = "Apply Holds Error";

// The tick is given as a pointer to a member, so one loop serves both IsAdded and IsRemoved.
QList<wire::PalletInternalHold> holdsWith(const QList<Hold> &holds, bool Hold::*tick)
{
    QList<wire::PalletInternalHold> ticked;
    for (const Hold &hold : holds)
        if (hold.*tick)
            ticked.append({hold.ID, hold.Code});
    return ticked;
}

QStringList holdCodesOf(const wire::EnquiryModel &pallet)
{
    // Skipping empty parts makes a pallet without holds an empty list, not a list with one empty
    // code.
    return pallet.InternalHolds.split(',', Qt::SkipEmptyParts);
}

/// What the pallet is like once the server has taken the request.
wire::EnquiryModel changedBy(const wire::SetPalletInternalHoldsRequest &request, wire::EnquiryModel pallet)
{
    // A pallet with "A,B" from which B is removed and to which C is added ends up with "A,C".
    QStringList codes = holdCodesOf(pallet);
    for (const wire::PalletInternalHold &hold : request.InternalHoldsToRemove)
        codes.removeAll(hold.Code);
    for (const wire::PalletInternalHold &hold : request.InternalHoldsToAdd)
        codes << hold.Code;
    // A code that was added though the pallet had it already would stand there twice.
    codes.removeDuplicates();
    pallet.InternalHolds = codes.join(',');
    return pallet;
}

/// That of the pallet's own group, whichever is chosen.
int groupIdOf(const wire::EnquiryModel &pallet, const CoolstoreChoice &header)
{
    using Group = MasterdataCoolstoreIntegration;
    // Needs a chosen group, which save makes sure of first. If the pallet's group is the chosen
    // one, or isn't in the header's list, the operator's choice stands; otherwise the first entry
    // of the pallet's group is taken.
    const auto own = firstWith(header.getMaterialGroups(), &Group::MaterialGroupID, pallet.MaterialGroupID);
    const bool isChosen = header.getSelectedMaterialGroup()->MaterialGroupID == pallet.MaterialGroupID;
    return own && !isChosen ? own->CoolstoreIntegrationID : header.groupId();
}

QString successOf(const wire::SetPalletInternalHoldsRequest &request)
{
    QString message;
    if (!request.InternalHoldsToAdd.isEmpty())
        message += QString("Applied %1 holds to the pallet. ").arg(request.InternalHoldsToAdd.size());
    if (!request.InternalHoldsToRemove.isEmpty())
        message += QString("Removed %1 holds from the pallet. ").arg(request.InternalHoldsToRemove.size());
    // A save without any tick is sent too, and this is what the operator reads then.
    return message.isEmpty() ? "No hold was switched, so the pallet keeps those it has." : message;
}
}

QCoro::Task<> PalletInternalHoldsViewModel::Load()
{
    DefaultSettings::requireProduceAndMaterialGroup();
    co_await m_header.load(&Masterdata::GetPalletInternalHoldsMasterdata,
        {.busy = "Fetching Masterdata, please wait...", .title = getTitle()});
    // An ID that is already listed is skipped, so each hold has one row and OnHoldSwitched can
    // find it by its ID.
    for (const Hold &hold : BOMasterdataMaterialGroup::GetInternalHoldsForGrid())
        if (m_InternalHolds.indexIf([&](const Hold &listed) { return listed.ID == hold.ID; }) < 0)
            m_InternalHolds.append(hold);
    ClearAllHolds();
}

// The pallet

bool PalletInternalHoldsViewModel::HandleScan(const QString &text)
{
    // Other codes are reported as not taken.
    const bool isPallet = ScannedCode(text).isPallet();
    if (isPallet)
        OnPalletNumber_Completed(text);
    return isPallet;
}

void PalletInternalHoldsViewModel::OnPalletNumber_Completed(const QString &text)
{
    if (!text.isEmpty())
        enqueue([this, text] { return takePallet(ScannedCode(text).number); },
            {.title = getTitle(), .opens = ScannedCode(text).number});
}

QString PalletInternalHoldsViewModel::unsavedWork() const
{
    // The two texts are filled only while some row is ticked, so both being empty means that
    // nothing would be lost.
    const bool hasTicks = !(m_InternalHoldsAdded + m_InternalHoldsRemoved).isEmpty();
    return hasTicks ? "what you switched on pallet " + m_pallet->PalletNumber : QString();
}

QCoro::Task<> PalletInternalHoldsViewModel::takePallet(QString number)
{
    // Asked before anything is cleared. If the operator stays, the entry field gets back the
    // number of the pallet still on the page.
    if (!co_await AskToGoOnWith("pallet " + number)) {
        setPalletNumber(m_pallet->PalletNumber);
        co_return;
    }
    const BusyMessage busy("Fetching Pallet data, please wait...");
    // The former pallet's work and ticks go before the new one is fetched, so a failed enquiry
    // can't leave them behind to be saved.
    m_work.end();
    ClearAllHolds();
    const auto pallet = co_await enquireScannedPallet(this, number);
    if (!pallet)
        co_return;
    // Comes before show, so a pallet that fails the check never gets onto the page.
    checkEnquiredPallet(*pallet,
        {"Pallet has been Dispatched and cannot be have Internal Hold(s) added or removed.", "Validation Failed"});
    show(*pallet);
}

void PalletInternalHoldsViewModel::show(const wire::EnquiryModel &pallet)
{
    *m_pallet = pallet;
    setPalletNumber(pallet.PalletNumber);
    setMaterial(materialTextOf(pallet));
    setPackCount(QString::number(pallet.Packs));
    setOkUntilISO(pallet.OkUntilISO);
    m_GrowerLines.replaceRange(pallet.Lines);

    QStringList codes = holdCodesOf(pallet);
    // Sorted for display only; m_pallet keeps the order that came in.
    codes.sort(Qt::CaseInsensitive);
    setInternalHoldsString(codes.join(','));
    markHolds(codes);
    // Set last, when the rows already match the pallet, because saving uses this number to tell
    // whose ticks they are.
    setShownPalletNumber(pallet.PalletNumber);
}

// The holds

void PalletInternalHoldsViewModel::markHolds(const QStringList &onPallet)
{
    for (int row = 0; row < m_InternalHolds.size(); ++row)
        m_InternalHolds.change(row, [&](Hold &hold) {
            // Ticks are differences from the pallet's holds, so they lose their meaning when those
            // are set anew.
            hold.IsAdded = hold.IsRemoved = false;
            hold.IsSelected = onPallet.contains(hold.Code);
        });
    RefreshHolds();
}

void PalletInternalHoldsViewModel::ClearAllHolds()
{
    // Goes back to the holds of the pallet at hand, which drops whatever was switched but not
    // saved.
    markHolds(holdCodesOf(*m_pallet));
}

void PalletInternalHoldsViewModel::OnHoldSwitched(int holdId)
{
    const int row = m_InternalHolds.indexIf([&](const Hold &hold) { return hold.ID == holdId; });
    if (row < 0)
        return;
    // A copy from before the correction, to see afterwards whether the correction changed
    // anything.
    const Hold asSwitched = m_InternalHolds[row];
    // A hold that the pallet has can't be added, and one that it lacks can't be removed. With A on
    // the pallet, a tick to add A is taken back at once, and so is a tick to remove B.
    m_InternalHolds.change(row, [](Hold &hold) { (hold.IsSelected ? hold.IsAdded : hold.IsRemoved) = false; });
    RefreshHolds();
    const bool hasSprungBack = m_InternalHolds[row] != asSwitched;
    // Asks only when a blocking hold was really added to a preloaded pallet; a tick that was just
    // taken back needs no question.
    if (!hasSprungBack && asSwitched.IsAdded && asSwitched.IsBlocked && m_pallet->LoadedStatus == "PL")
        enqueue([this, row] { return confirmBlocking(row); });
}

QCoro::Task<> PalletInternalHoldsViewModel::confirmBlocking(int row)
{
    if (co_await Dialogs::instance().confirm("The following Pallet is Preloaded: " + m_pallet->PalletNumber
                + ". Applying internal holds that are Blocked level will result in this pallet being removed from "
                  "their envelopes. Do you wish to continue?",
            "Please Confirm"))
        co_return;
    // On a no only this row loses its tick; what was switched on other rows stays.
    m_InternalHolds.change(row, [](Hold &hold) { hold.IsAdded = false; });
    RefreshHolds();
}

QStringList PalletInternalHoldsViewModel::codesWith(bool Hold::*tick) const
{
    QStringList codes;
    for (const wire::PalletInternalHold &hold : holdsWith(m_InternalHolds.rows(), tick))
        codes << hold.Code;
    return codes;
}

void PalletInternalHoldsViewModel::RefreshHolds()
{
    // Both texts are rebuilt from the rows. They also tell unsavedWork whether there is anything
    // to lose.
    setInternalHoldsAdded(codesWith(&Hold::IsAdded).join(','));
    setInternalHoldsRemoved(codesWith(&Hold::IsRemoved).join(','));
}

// Saving

void PalletInternalHoldsViewModel::SetPalletInternalHolds()
{
    // The number is copied at the press and compared when the save has its turn. Pressed on P1 but
    // run with P2 on the page, it sends nothing; the same goes for a press with no pallet shown.
    const auto save = [this, ticked = m_ShownPalletNumber]() -> QCoro::Task<> {
        if (!ticked.isEmpty() && ticked == m_ShownPalletNumber) // else a scan or a typed pallet came before
            co_await this->save();
    };
    runAlone(save, {.title = SaveError});
}

QCoro::Task<> PalletInternalHoldsViewModel::save()
{
    m_header.requireGroup(SaveError);
    if (!co_await AskToStayWith("pallet " + m_pallet->PalletNumber))
        co_return;

    // Only differences go out. For a pallet with A and B, where B was switched off and C on, the
    // request adds C, removes B and doesn't mention A.
    const wire::SetPalletInternalHoldsRequest request{.CoolstoreIntegrationId = groupIdOf(*m_pallet, m_header),
        .AppUserName = BOReWork::userName(),
        .PalletId = m_pallet->PalletId,
        .InternalHoldsToAdd = holdsWith(m_InternalHolds.rows(), &Hold::IsAdded),
        .InternalHoldsToRemove = holdsWith(m_InternalHolds.rows(), &Hold::IsRemoved)};
    if (!co_await ask(ReworkClient().SetPalletInternalHoldsAsync(request),
            {.busy = "Saving data, please wait...", .title = SaveError}, Judge::ByResult))
        co_return;

    // Shown from the request before the server is asked again. Even if that reading fails, the
    // page has the new holds and the ticks are gone, so they aren't sent twice.
    show(changedBy(request, *m_pallet));
    // An error from the reading is held back until the operator has seen the success message,
    // because the holds are saved by then.
    const Thrown unread = co_await errorOf(afterSave(reload(), getTitle()));
    co_await Dialogs::instance().showMessage(successOf(request), "Success");
    if (unread)
        std::rethrow_exception(unread);
}

QCoro::Task<> PalletInternalHoldsViewModel::reload()
{
    const BusyMessage busy("Refreshing Pallet data, please wait...");
    // Replaces the state worked out from the request with the one that the server reports.
    show(co_await enquirePallet(m_pallet->PalletNumber));
}
