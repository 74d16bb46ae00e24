#include "features/donorrepack/DonorRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "rework/BOReWork.h"
#include "rework/header/ReworkReference.h"
#include "rework/packs/DonorFruit.h"
#include "rework/packs/PackPayment.h"
#include "rework/saving/ReworkPrinting.h"
#include "settings/Settings.h"

namespace
{
constexpr auto savingLosses = "Saving Loss Pack data.\nPlease wait ...";
constexpr auto savingTopUp = "Saving TopUp Pack data.\nPlease wait ...";
constexpr auto saveError = "Save Error";

/// What these packs take off their pallet. No pack that stays `intact` is opened to lend fruit. Where the lenders have
/// too little the operator is told, and the part pack is booked as it is.
QCoro::Task<QList<PackPayment>> paymentsFor(
    ReworkPallet pallet, QList<PalletPacksModel> packs, QList<PalletPacksModel> intact = {})
{
    QList<std::exception_ptr> refusals;
    const QList<PackPayment> payments
        = payForPacks({pallet}, packs, [&](GrowerPacksModel taker, int missing, ReworkPallet left) {
              for (const PackPayment &kept : payForPacks({left}, intact))
                  left.take(kept.taken);
              if (left.packsWithFruit() == 0)
                  return QList<GrowerDonorModel>(); // all of it is booked
              try {
                  return GetDonorPacksForGrowerPack(taker, missing, left.lines, left.header.FruitPerPack, true);
              } catch (const CustomException &) {
                  refusals << std::current_exception();
              }
              return QList<GrowerDonorModel>();
          });
    for (const std::exception_ptr &refusal : std::as_const(refusals))
        co_await tellOperator(refusal, "Error");
    co_return payments;
}

/// What this line gives, if anything, and then what others lend to its packrun.
QList<PackPayment> paymentsOf(const GrowerPacksModel &line, const QList<PackPayment> &all)
{
    const auto own = std::ranges::find_if(all, [&](const PackPayment &payment) {
        return payment.taken.growerLineId == line.GrowerLineId && !payment.lenderPackrun;
    });
    if (own == all.end())
        return {PackPayment()};
    return {own, std::find_if(own + 1, all.end(), [](const PackPayment &payment) { return !payment.lenderPackrun; })};
}

/// False when the operator has been told why not.
QCoro::Task<bool> reloaded(QCoro::Task<> reload)
{
    const std::exception_ptr error = co_await errorOf(std::move(reload));
    if (error)
        co_await tellOperator(error, "Error");
    co_return !error;
}

wire::SetRepackPalletRequest lentLoss(wire::SetRepackPalletRequest request, const PackPayment &lent)
{
    request.GrowerLineTransactionId = QString::number(lent.taken.growerLineId);
    request.PackNumbers = QStringList();
    request.CountPacksChecked = request.CountFruitChecked = request.CountPackLoss = 0;
    request.CountFruitLoss = lent.taken.fruit;
    return request;
}

wire::MovePackBetweenPalletsRequest lentMove(wire::MovePackBetweenPalletsRequest request, const PackPayment &lent)
{
    request.GrowerLineTransactionId = QString::number(lent.taken.growerLineId);
    request.MovePackModels = QStringList();
    request.PackCount = 0;
    request.FruitCount = request.TotalFruit = lent.taken.fruit;
    return request;
}
}

/// Begins with the deleted packs that were found on the source.
void DonorRepackViewModel::startPlan(const ReworkPallet &source, const EnteredPacks &entered)
{
    // What the operator has in hand is no label too many.
    ReworkPallet withoutEntered = source;
    withoutEntered.packs.removeIf([&](const PalletPacksModel &pack) { return entered.contains(pack.PackNumber); });
    m_plan.start(reader(), {withoutEntered});
    for (const PalletPacksModel &pack : entered.foundOn(source))
        m_plan.addUndelete(pack);
}

// Losses

void DonorRepackViewModel::OnLossPacksSave()
{
    runAlone([this] { return OnLossPacksSaveAsync(); }, {.title = saveError});
}

void DonorRepackViewModel::CheckLossPackBeforeSave() const
{
    checkBeforeSaving();
    ReworkReference::requireSixDigitsAtMost(getReferenceNo());
    const int type = repackType();
    const int lost = m_lost.getCount();
    if (!getSelectedRepackType())
        throw CustomException("No Repack Type specified", "Invalid Repack Type");
    if (type == Repack_With_FruitLoss) {
        if (!m_losses.getSelectedFruitLossReason())
            throw CustomException("No Loss Reason specified", "Invalid Loss Reason");
        if (m_losses.codes().isEmpty())
            throw CustomException("No Loss Codes specified", "Invalid Loss Code");
        if (m_IsValidatePacksVisible && lost < m_lost.getTotal())
            throw CustomException(
                QString("Loss Packs (%1) + Validated Packs (%2) do not match the total pallet packs (%3)")
                    .arg(lost)
                    .arg(m_validated.getCount())
                    .arg(m_validated.getTotal()),
                QString("%1 more Loss Packs to scan").arg(m_lost.getTotal() - lost));
    }
    if ((type == Repack_With_No_FruitLoss || type == NoFruitLoss_With_No_Repack) && lost > 0)
        throw CustomException("There should be No Loss Packs for this Repack Type", "Invalid Loss packs");
    if ((type == Repack_With_FruitLoss || type == FruitLoss_With_No_Repack) && lost == 0)
        throw CustomException("There are no Loss Packs scanned.", "Invalid Packs");
}

QCoro::Task<> DonorRepackViewModel::OnLossPacksSaveAsync()
{
    if (!m_plan.isBegun()) {
        CheckLossPackBeforeSave();
        // Lost packs show which pallet is meant.
        if (m_lost.getCount() == 0 && !co_await AskToStayWith("pallet " + m_pallet->number()))
            co_return;
        if (repackType() == NoFruitLoss_With_No_Repack && m_validated.foundOn(*m_pallet).isEmpty())
            co_return goOnAfterLosses();
        if (!co_await stillSuits())
            co_return;
        const auto reportsAllLines = co_await wereAllLinesReworked();
        if (!reportsAllLines)
            co_return;
        co_await planLosses(*reportsAllLines);
    }
    const BusyMessage busy(savingLosses);
    co_await m_plan.send({});
    const bool isRepack = m_plannedRepackType != NoFruitLoss_With_No_Repack;
    const bool endsHere = isRepack
        && (m_plannedRepackType == Repack_With_No_FruitLoss || m_NoDonorToggled
            || Settings::DonorRepackUseFruitLossSectionOnly());
    if (isRepack) {
        m_lost.markSaved();
        setNoDonorToggled(false);
    }
    goOnAfterLosses();

    // A pallet whose counts nobody knows leaves the page: it can be scanned again.
    if (!co_await reloaded(afterSave(reloadReworkPallet(), saveError)) || endsHere)
        startAnew();
}

void DonorRepackViewModel::goOnAfterLosses()
{
    goTo(hasDonor() ? NavigationSteps::TopUp : NavigationSteps::MaterialOrDonorPallet);
}

QCoro::Task<std::optional<bool>> DonorRepackViewModel::wereAllLinesReworked() const
{
    const auto isUntouched
        = [this](const GrowerPacksModel &line) { return line.packLimit() > 0 && m_lost.countOf(line.Packrun) == 0; };
    if (repackType() != Repack_With_FruitLoss || !Settings::DonorRepackPromptREKForOtherGrowersOnPallet()
        || std::ranges::none_of(m_pallet->lines, isUntouched))
        co_return true;
    co_return co_await Dialogs::instance().choose("Have all Grower lines been reworked?", "Please confirm.");
}

QCoro::Task<> DonorRepackViewModel::planLosses(bool reportsAllLines)
{
    startPlan(*m_pallet, m_validated);
    m_plannedRepackType = repackType();
    if (m_plannedRepackType == NoFruitLoss_With_No_Repack)
        co_return;
    const auto payments = co_await paymentsFor(*m_pallet, m_lost.on(*m_pallet), m_validated.packs());
    wire::SetRepackPalletRequest request = lossRequestFor(m_pallet->number());

    for (const GrowerPacksModel &line : std::as_const(m_pallet->lines)) {
        const QList<PackPayment> lost = paymentsOf(line, payments);
        const FruitTaken &own = lost.first().taken;
        const bool hasPassed = Settings::NoREKRecordForCCKPassGrowers() && line.hasPassedCheck();
        const bool isChecked = !hasPassed && m_plannedRepackType != FruitLoss_With_No_Repack;
        if (own.packs + own.fruit <= 0 && !(reportsAllLines && isChecked && line.packLimit() > 0))
            continue;
        request.GrowerLineTransactionId = QString::number(line.GrowerLineId);
        request.Packrun = line.Packrun;
        request.CountPacksChecked = isChecked ? line.PackCount : 0;
        request.CountFruitChecked = isChecked ? line.FruitCount : 0;
        request.CountPackLoss = own.packs;
        request.CountFruitLoss = own.fruit;
        request.PackNumbers = lost.first().packNumbers;
        m_plan.add(request, {.refusal = {"{error}", "Error saving transaction"}});

        for (const PackPayment &lent : lost.mid(1))
            m_plan.add(
                lentLoss(request, lent), {.refusal = {"{error}", "Error saving Donor Losses"}, .isOptional = true});
    }
}

QCoro::Task<> DonorRepackViewModel::reloadReworkPallet()
{
    const ReworkPallet pallet = co_await ReloadPalletAsync(m_pallet->number());
    showPallet(co_await ReloadPacksAsync(pallet));
}

void DonorRepackViewModel::OnLossPacksClear()
{
    giveUp([this]() -> QCoro::Task<> {
        const int count = m_lost.getCount();
        const QString question = "There are %1 unsaved Loss Packs.\n\nYou sure you want to cancel Pack Loss";
        if (count > 0 && !co_await Dialogs::instance().confirmLoss(question.arg(count), "Please confirm"))
            co_return;
        const bool wasBegun = m_plan.isBegun();
        m_plan.clear();
        if (count == 0)
            goTo(m_IsValidatePacksVisible ? NavigationSteps::Validate : NavigationSteps::Start);
        ClearScreen(m_step);

        if (!wasBegun || m_step == NavigationSteps::Start)
            co_return;
        const BusyMessage busy("Loading Pallet data.\nPlease wait ...");
        if (!co_await reloaded(reloadReworkPallet()))
            startAnew();
    });
}

// The top-up

void DonorRepackViewModel::OnTopupSave()
{
    runAlone([this] { return OnTopupSaveAsync(); }, {.title = saveError});
}

QCoro::Task<> DonorRepackViewModel::OnTopupSaveAsync()
{
    if (!m_plan.isBegun()) {
        checkBeforeSaving();
        if (!m_topUp.hasUnsaved())
            throw CustomException("There are no TopUp Packs scanned.", "Invalid Packs");
        if (!co_await stillSuits())
            co_return;
        co_await planTopUp();
    }
    BusyMessage busy(savingTopUp);
    co_await m_plan.send({});
    m_topUp.markSaved();

    const bool shouldBeFull = m_topUp.getCount() == m_topUp.getTotal();
    if (!co_await reloaded(afterSave(reloadDonor(), saveError)))
        setDonorPallet({});
    const bool isKnown = co_await reloaded(afterSave(reloadToppedUpPallet(), saveError));
    busy.close();
    m_topUp.clear();
    if (isKnown ? m_pallet->isFull() : shouldBeFull)
        co_await finishFullPallet();
    else if (!isKnown)
        startAnew();
    else
        goTo(hasDonor() ? NavigationSteps::TopUp : NavigationSteps::MaterialOrDonorPallet);
}

wire::MovePackBetweenPalletsRequest DonorRepackViewModel::moveRequest() const
{
    const LabelChoices::Codes labels = m_labels.codes();
    return {.CoolstoreIntegrationId = m_header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = m_header.siteCode(),
        .ReferenceField = getReferenceNo(),
        .RepackTeam = m_header.teamCode(),
        .Reason = "",
        .SourcePalletNumber = m_donor->number(),
        .DestinationPalletNumber = m_pallet->number(),
        .MaterialNumber = m_pallet->header.Material,
        .PackType = m_pallet->header.PackType,
        .PackIndicator = labels.packIndicator,
        .CustomerLabel = labels.customerLabel,
        .PackLabel = labels.packLabel,
        .AutoLocateWarmRoomCode = "",
        .AutoLocateWarmRowCode = "",
        .OrderNumber = m_pallet->header.OrderNumber,
        .IsDonorRepack = true};
}

QCoro::Task<> DonorRepackViewModel::planTopUp()
{
    startPlan(*m_donor, m_topUp);
    const auto payments = co_await paymentsFor(*m_donor, m_topUp.on(*m_donor));
    wire::MovePackBetweenPalletsRequest request = moveRequest();
    const bool isCounted = repackType() != FruitLoss_With_No_Repack;
    const QString title = "Error saving Donor Packs";

    for (const GrowerPacksModel &line : std::as_const(m_donor->lines)) {
        const QList<PackPayment> moved = paymentsOf(line, payments);
        const FruitTaken &own = moved.first().taken;
        if (own.packs + own.fruit <= 0)
            continue;
        request.GrowerLineTransactionId = QString::number(line.GrowerLineId);
        request.MovePackModels = moved.first().packNumbers;
        request.PackCount = isCounted ? own.packs : 0;
        request.FruitCount = isCounted ? own.fruit : 0;
        request.TotalFruit = own.packs * m_donor->header.FruitPerPack + own.fruit;
        m_plan.add(request, {.refusal = {"{error}", title}});

        for (const PackPayment &lent : moved.mid(1))
            m_plan.add(lentMove(request, lent), {.refusal = {"Packrun " + *lent.lenderPackrun + ":\n{error}", title}});
    }
}

QCoro::Task<> DonorRepackViewModel::reloadDonor()
{
    const ReworkPallet donor = co_await ReloadPalletAsync(m_donor->number());
    if (donor.header.Packs > 0)
        setDonorPallet(co_await ReloadPacksAsync(donor));
    else
        setDonorPallet({});
}

QCoro::Task<> DonorRepackViewModel::reloadToppedUpPallet()
{
    ReworkPallet pallet = co_await reader().read(
        m_pallet->number(), {"The scanned Donor Pallet Number does not exist.", "Invalid scan"});
    if (!pallet.isFull())
        pallet = co_await reader().withPacks(
            pallet, PalletReader::WithDeletedPacks, {}, {"{error}", "Unable to get Pack Data"});
    showPallet(pallet);
}

QCoro::Task<> DonorRepackViewModel::finishFullPallet()
{
    co_await ReworkPrinting::PrintPalletLabelsWhenFull(ReworkPrinting::Repack, m_pallet->number());
    startAnew();
}

void DonorRepackViewModel::OnTopupClear()
{
    giveUp([this]() -> QCoro::Task<> {
        if (m_step == NavigationSteps::MaterialOrDonorPallet) {
            if (co_await AskToCancel())
                startAnew();
            co_return;
        }
        const QString question = "You sure you want to cancel Saving the TopUp Pack data?";
        if ((m_topUp.hasUnsaved() || m_plan.isBegun())
            && !co_await Dialogs::instance().confirmLoss(question, "Please confirm"))
            co_return;
        const bool wasBegun = m_plan.isBegun();
        m_plan.clear();
        ClearScreen(NavigationSteps::TopUp);
        goTo(NavigationSteps::MaterialOrDonorPallet);
        if (!wasBegun)
            co_return;

        BusyMessage busy("Loading Pallet data.\nPlease wait ...");
        const bool isKnown = co_await reloaded(reloadToppedUpPallet());
        busy.close();
        if (!isKnown)
            startAnew();
        else if (m_pallet->isFull())
            co_await finishFullPallet();
    });
}
