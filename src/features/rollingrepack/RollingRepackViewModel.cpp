/*
 * Sorts scans into pallets and packs, and rebuilds what the page shows from the staging and the
 * destination. A scan is put into the queue; a pallet is then read from the server and taken as a
 * source or as the destination, by rule or by asking the operator. Steps change through goTo(),
 * which ends in showCounts(), so that lists, selection and progress follow from the same state.
 */
#include "features/rollingrepack/RollingRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/Notices.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "rework/header/ReworkReference.h"
#include "rework/pallet/PalletRole.h"
#include "server/records/PermissionTypeEnum.h"

namespace
{
const PageEntry rollingRepackPage = workPage<RollingRepackViewModel>("RollingRepackView",
    {.orientation = Orientation::Landscape,
        .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}},
        .takesScansUnderErrorPage = true});
const TileEntry rollingRepackTile(PermissionTypeEnum::RollingRepack,
    {.page = "RollingRepackView",
        .busyText = "Loading Pallet Rolling Repack,",
        .busyFor = std::chrono::milliseconds(100)});

QString progressText(int packs, int of)
{
    // Without a maximum there is no progress to show, whatever the number of packs.
    return of > 0 ? QString("%1 of %2").arg(packs).arg(of) : "0 of 0";
}
}

RollingRepackViewModel::RollingRepackViewModel()
    : RepackViewModel({.header = {.keepsSite = true},
        .teams = {.forgetsTeam = true, .noTeams = ReworkHeader::Toast},
        .orders = {.checkHeader = [this] { m_header.CheckIfValidHeaderData(); },
            .headerTitle = "Error",
            .typedOrderLoads = OrderChoice::WhenEmpty,
            .fallsBackOnFormerOrders = true,
            .keepsCurrentOrder = true,
            .lyingPopup = {600, 540}},
        .repackTypes = {{1, "Repack with FruitLoss"}, {2, "Repack with No FruitLoss"}}})
{
    setTitle("Rolling Repack");

    // Typed packs go through the queue to the same method as scanned ones, so both are taken in
    // turn.
    connect(&m_packEntry, &PackEntry::entered, this,
        [this](const QString &text) { enqueue([this, text] { return OnPackOrSequenceEnterAsync(text); }); });
    connect(&m_packEntry, &PackEntry::takeOffRequested, this, &RollingRepackViewModel::OnRemovePackFromScanList);
}

void RollingRepackViewModel::Start()
{
    // Once the header is loaded, a further Start() leaves it as it is.
    if (!isHeaderLoaded())
        runAlone([this] { return loadHeader("Loading data.\nPlease wait ..."); }, {.title = "Initialization Error"});
}

bool RollingRepackViewModel::HandleScan(const QString &text)
{
    const QString scan = text.trimmed();
    const ScannedCode code(scan);
    // A bare sequence counts as a pack only in the MovePacks and FruitLoss steps. In the other
    // steps it falls through to the refusal below, unless it is a cut pack.
    const bool isPack = code.isPack() || (code.kind == ScannedCode::Sequence && takesPacks());
    if (code.isPallet())
        enqueue([this, code] { return OnPalletScan(code.number); }, {.opens = code.number});
    else if (!isPack && !code.isCutPack())
        return false;
    else if (isPack && (takesPacks() || !Dialogs::instance().current())) // where none can be taken, one alert is enough
        enqueue([this, scan] { return OnPackOrSequenceEnterAsync(scan); });
    else
        Utils::TellUnusedScan(scan);
    return true;
}

QString RollingRepackViewModel::unsavedWork() const
{
    // A begun plan may have booked something already, and the staging can hold unsaved work
    // without a scanned pack. A count of packs would tell the operator too little in both cases.
    if (m_plan.isBegun() || (m_staging.hasUnsaved() && m_staging.staged().isEmpty()))
        return SavePlan::Unconfirmed;
    return countOf(m_staging.staged().size(), "scanned packs");
}

QCoro::Task<> RollingRepackViewModel::OnPalletScan(QString palletNumber)
{
    // Header and reference are checked first, so that a pallet is not read in vain.
    m_header.CheckIfValidHeaderData();
    ReworkReference::requireDigits(getReferenceNo());

    BusyMessage checking("Checking scanned Pallet.\nPlease wait ...");
    const ReworkPallet pallet
        = co_await reader().read(palletNumber, {"The scanned Pallet Number does not exist.\n{error}", "Invalid scan"});
    // Closed by hand because the object lives until the coroutine ends, and a question may follow.
    checking.close();

    // Empty means that no role was chosen. The first pallet and a full one are sources without a
    // question; a part-full one after them is presumed the destination. The operator is asked only
    // when there is a destination already or something is still missing.
    std::optional<bool> isSource = m_staging.pallets().isEmpty() || pallet.isFull();
    if (const QString missed = missedInWords(); !*isSource && (m_destination || !missed.isEmpty())) {
        const QString question = "Please specify what type of pallet is " + palletNumber + " ?"
            + (missed.isEmpty() ? "" : "\n\n" + missed);
        isSource = co_await chooseRole(question, "Please confirm.", !m_destination);
    }
    if (!isSource)
        co_return;
    if (*isSource) {
        if (co_await ValidateBeforeGettingPallet())
            co_await takeSource(pallet);
    } else {
        co_await takeDestination(pallet.header);
    }
}

// The redirect to FruitLoss has to come before the reset of m_loss, or staged losses would lose
// the pallet they belong to.
void RollingRepackViewModel::goTo(NavigationStepIndex step)
{
    // Losses that are staged stay in sight until they are saved or cleared.
    if (m_loss && m_staging.hasUnsaved())
        step = FruitLoss;
    if (step != FruitLoss)
        m_loss.reset();
    // The pack error goes only when the step really changes; the counts are shown in either case,
    // since pallets may have changed within the step.
    if (setStep(step))
        m_packEntry.ClearPackError();
    showCounts();
}

void RollingRepackViewModel::goOn()
{
    // A destination decides first, even when no source is left.
    goTo(m_destination ? MovePacks : m_staging.pallets().isEmpty() ? SourcePallet : DestinationPallet);
}

/// It stays as long as a source that has it, or the destination that may have been begun for it.
void RollingRepackViewModel::dropOrderOfLeftPallet()
{
    const auto hasOrder
        = [this](const ReworkPallet &source) { return source.header.OrderNumber == m_orders.getCurrentOrderNumber(); };
    // With neither sources nor a destination this holds too, so an emptied page drops the order.
    if (!m_destination && std::ranges::none_of(m_staging.pallets(), hasOrder))
        m_orders.dropOrderOfPallet();
}

void RollingRepackViewModel::showCounts()
{
    dropOrderOfLeftPallet();
    QList<ReworkPalletModel> pallets;
    QList<RollingFruitLossLineSmyModel> lines;
    for (const ReworkPallet &source : m_staging.pallets()) {
        // The staged packs are taken off a copy; the source in the staging keeps its counts until
        // a save is accepted.
        const ReworkPallet left = m_staging.left(source);
        const bool isLost = m_loss && m_loss->number == source.number();
        pallets << left.row();
        // Of the pallet being lost, only lines that had fruit when the step began are listed. They
        // stay in sight when their count falls to 0.
        for (const GrowerPacksModel &line : left.lines)
            if (!isLost || m_loss->linesWithFruit.contains(line.GrowerLineId))
                lines.append({source.number(), line.Packrun, line.PackCount, line.FruitCount, isLost});
    }
    // The selection is kept by number, as the rows are replaced. If its pallet is gone, the first
    // row takes over.
    const QString selected = m_SelectedSourcePallet ? m_SelectedSourcePallet->PalletNumber : QString();
    const auto stillThere = firstWith(pallets, &ReworkPalletModel::PalletNumber, selected);
    m_SourcePalletHeaders.replaceRange(pallets);
    setSelectedSourcePallet(stillThere ? stillThere : firstOf(pallets));
    m_FruitLossPalletLines.replaceRange(lines);

    const int staged = int(m_staging.staged().size());
    const bool isMoving = m_staging.target() == Staging::Move;
    const QList<GrowerPacksModel> summary = summaryByPackrun(m_staging.staged());
    m_DestPalletLinesSmy.replaceRange(isMoving ? summary : QList<GrowerPacksModel>());
    m_LossPalletLinesSmy.replaceRange(isMoving ? QList<GrowerPacksModel>() : summary);

    // Staged packs count towards the destination only while moving. With 40 saved, 5 staged and a
    // maximum of 60, the text is "45 of 60" and the progress 45 * 100 / 60 = 75.
    const int onDestination = m_destination ? m_destination->Packs + (isMoving ? staged : 0) : 0;
    // Set before the two progress values, which read it back.
    setDestPalletMaxPacks(m_destination ? m_destination->MaxPacksPerPallet : 0);
    setScannedPackToMoveProgressAsString(progressText(onDestination, m_DestPalletMaxPacks));
    setMovePackProgress(m_DestPalletMaxPacks > 0 ? onDestination * 100 / m_DestPalletMaxPacks : 0);

    // With 20 packs at the start of the step, 14 still on the source and 3 staged, 20 - 14 + 3
    // gives "9 of 20". With 16 staged, 22 is cut to 20.
    const ReworkPallet *lossPallet = m_loss ? m_staging.pallet(m_loss->number) : nullptr;
    // There may be more labels than packs.
    const int lost = lossPallet ? std::min(m_loss->packs - lossPallet->packsWithFruit() + staged, m_loss->packs) : 0;
    setScannedPackLossProgressAsString(progressText(lost, lossPallet ? m_loss->packs : 0));
}
