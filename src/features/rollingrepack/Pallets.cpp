#include "features/rollingrepack/RollingRepackViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/tables/MasterdataMarketHold.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "rework/BOReWork.h"
#include "rework/header/ReworkReference.h"
#include "rework/materials/MaterialFilter.h"
#include "rework/pallet/PalletCheck.h"
#include "rework/saving/ReworkPrinting.h"
#include "server/clients/ReworkClient.h"
#include "settings/Settings.h"

namespace
{
constexpr int mostSources = 3;
constexpr auto loadingPallet = "Loading Pallet data.\nPlease wait ...";
const Refusal noPacks{"No packs on the pallet", "Empty Pallet{pallet}"};
const Refusal isHeld{"The pallet {pallet} has a {wanted} Market Hold\nPallet is restricted from the specified market."};
const Refusal notRefreshed{"Unable to refresh pallet {pallet}\n\n{error}", "Refresh Destination Pallet data"};

void checkSameMaterial(const wire::PalletdataHeader &pallet, const std::optional<wire::PalletdataHeader> &reference)
{
    if (reference)
        PalletCheck(pallet, "Error").sameMaterial(*reference, "Incompatible Pallet {pallet}");
}
}

QCoro::Task<ReworkPallet> RollingRepackViewModel::readEntered(QString text)
{
    const BusyMessage busy(loadingPallet);
    co_return co_await reader().read(
        palletNumberIn(text.trimmed()), {"The scanned Pallet Number does not exist.\n{pallet}", "Invalid scan"});
}

void RollingRepackViewModel::checkGroupAndSite(const wire::PalletdataHeader &pallet) const
{
    PalletCheck(pallet, "Validation error")
        .materialGroup(m_header.groupCode(),
            {"Pallet has a Material Group of {found} which does not match the selected Material Group {wanted}",
                "Invalid Material Group"})
        .site(m_header.siteCode(), "The pallet is at {found} and does not match the selected Coolstore {wanted}.");
}

void RollingRepackViewModel::preselectFrom(const wire::PalletdataHeader &pallet)
{
    setSelectedNewPalletPackType(firstWith(m_MatchingMaterialsList, &MaterialRow::Material, pallet.Material));
    m_labels.choose({pallet.PackLabel, pallet.PackIndicator, pallet.CustomerLabel});
    m_preselected = choicesForNewPallet();
}

QStringList RollingRepackViewModel::choicesForNewPallet() const
{
    const LabelChoices::Codes labels = m_labels.codes();
    return {m_SelectedNewPalletPackType ? m_SelectedNewPalletPackType->Material : "", labels.packLabel,
        labels.packIndicator, labels.customerLabel};
}

void RollingRepackViewModel::followFirstSource()
{
    if (m_staging.pallets().isEmpty())
        return;
    const QStringList shown = choicesForNewPallet(), before = m_preselected;
    preselectFrom(m_staging.pallets().first().header);
    const auto inBox = [&](int box) { return shown[box] == before.value(box) ? m_preselected[box] : shown[box]; };
    setSelectedNewPalletPackType(firstWith(m_MatchingMaterialsList, &MaterialRow::Material, inBox(0)));
    m_labels.choose({inBox(1), inBox(2), inBox(3)});
}

// Sources

void RollingRepackViewModel::OnSourcePalletEnter(const QString &text)
{
    const auto take = [this, text]() -> QCoro::Task<> {
        // The entry names another pallet now.
        showSourceDetails({});
        if (co_await ValidateBeforeGettingPallet())
            co_await takeSource(co_await readEntered(text));
    };
    runAlone(take, {.opens = palletNumberIn(text.trimmed())});
}

QCoro::Task<bool> RollingRepackViewModel::ValidateBeforeGettingPallet()
{
    m_header.CheckIfValidHeaderData();
    dropOrderOfLeftPallet();
    if (!co_await takeOrder())
        co_return false;
    ReworkReference::requireDigits(getReferenceNo());
    if (m_staging.pallets().size() >= mostSources)
        throw CustomException(
            "Please remove one of the Source Pallets before adding a new one.", "Too many Source Pallets");
    co_return true;
}

QCoro::Task<bool> RollingRepackViewModel::takeOrder()
{
    if (!co_await m_orders.takeTypedOrderOnly())
        co_return false;
    if (Settings::DonorRepackForceOrderMarketSelection() && !m_orders.isComplete()) {
        m_orders.setIsGone(true); // so that one can be chosen
        throw CustomException(
            "Please select a valid Order/Market.\nSettings require an Order to be specified", "Invalid Order/Market");
    }
    if (!m_orders.isMarketTyped())
        co_return true;
    const QString market = m_orders.getSelectedMarketCode().trimmed().toUpper();
    m_orders.setSelectedMarketCode(market);
    if (!market.isEmpty() && !BOMasterdataRework::GetMarketByCode(market))
        throw CustomException("Cannot find Market " + market + " in masterdata.", "Invalid Market");
    co_return true;
}

void RollingRepackViewModel::checkOrderOfSource(const wire::PalletdataHeader &pallet) const
{
    const PalletCheck check(pallet, "Validation error");
    check.noMarketHold(m_orders.markets(), isHeld);
    if (Settings::ValidatePreAllocatedAllocatedOrderAgainstChosenOrder())
        check.notPreAllocatedElsewhere(m_orders.getSelectedOrderCode(),
            {"The chosen order{wanted} does not match the pallet's preallocated/allocated order {found}.",
                "Order mismatch"});
}

QCoro::Task<> RollingRepackViewModel::ValidateAfterGettingPallet(ReworkPallet pallet)
{
    const wire::PalletdataHeader &header = pallet.header;
    const PalletCheck check(header, "Validation error");
    checkGroupAndSite(header);
    checkSameMaterial(header, m_referenceSource ? m_referenceSource : m_destination);
    check.notEmpty("The Pallet {pallet} is empty!");
    if (Settings::PreventNoCCFailPalletsBeingUsed())
        check.failedConditionCheck(
            "The pallet {pallet} has not failed a CC Check.\nSettings prevents Non CC Fail pallets from being used.");
    if (Settings::RepackPreventInDateRepackedPalletFromBeingUsed())
        check.notInDate("The pallet {pallet} is still In Date.\nSettings prevents In Date pallets from being used.");

    const bool isOrderOpen = !m_destination || m_orders.getSelectedMarketCode().isEmpty();
    if (Settings::DonorRepackAutoPopulateOrderOnPalletScan() && isOrderOpen && !header.OrderNumber.isEmpty()) {
        if (m_orders.getCurrentOrderNumber().isEmpty()) // else the operator is asked, and may keep that one
            for (const ReworkPallet &other : m_staging.pallets())
                PalletCheck(other.header, "Validation error").noMarketHold({header.DestinationMarketAccess}, isHeld);
        co_await m_orders.OrderNumberOverride(
            header.OrderNumber, header.OrderShipment, header.DestinationMarketAccess, OrderChoice::CameWithPallet);
    }
    checkOrderOfSource(header);
    check.notAmong(sourceNumbers(), "Pallet already scanned.")
        .refuseIf(m_destination && m_destination->PalletNumber == pallet.number(),
            "Pallet already scanned as Destination Pallet.");

    PalletCheck(header, "Validation Failed").notPreloaded().inStore().hasFruitPerPack().hasLineIds(pallet.lines);
}

QCoro::Task<> RollingRepackViewModel::takeSource(ReworkPallet pallet)
{
    co_await ValidateAfterGettingPallet(pallet);
    BusyMessage busy(loadingPallet);
    pallet = co_await reader().withPacks(pallet, PalletReader::WithDeletedPacks, noPacks);
    busy.close();
    if (m_staging.pallets().isEmpty()) {
        if (!m_destination) {
            m_orders.accept();
            m_preselected = choicesForNewPallet(); // all boxes follow this one
        }
        m_work.begin();
        co_await loadMatchingMaterials(pallet.header);
        m_referenceSource = m_destination.value_or(pallet.header);
    }

    m_staging.put(pallet);
    if (m_staging.pallets().size() == 1)
        followFirstSource();
    noteOpened();
    showSource(pallet.header);
    setSelectedSourcePallet(pallet.row());
    goOn();
}

QCoro::Task<> RollingRepackViewModel::loadMatchingMaterials(wire::PalletdataHeader pallet)
{
    const auto answer
        = co_await BOReWork::GetValidMaterials(pallet.PalletNumber, pallet.Material, m_header.groupId(), false);
    if (answer.ErrorMessage.trimmed().isEmpty()) {
        m_MatchingMaterialsList.replaceRange(MaterialFilter::samePacksAs(pallet).apply(answer.MaterialData));
    } else {
        m_MatchingMaterialsList.clear();
        co_await Dialogs::instance().showError(
            "No matching Material available\n\n" + answer.ErrorMessage, "Error getting matching Materials");
    }
}

void RollingRepackViewModel::showSource(const std::optional<wire::PalletdataHeader> &pallet)
{
    setSourcePalletNo(pallet ? pallet->PalletNumber : "");
    showSourceDetails(pallet);
}

void RollingRepackViewModel::showSourceDetails(const std::optional<wire::PalletdataHeader> &pallet)
{
    const wire::PalletdataHeader header = pallet.value_or(wire::PalletdataHeader());
    setSourcePallet_MaterialDescription(pallet ? BOReWork::GetPalletMaterialDescription(pallet) : "");
    setInternalHolds(header.InternalHolds);
    setBlockedHold(header.BlockedHolds);
    setMarketHolds(header.MarketHolds);
}

QStringList RollingRepackViewModel::sourceNumbers() const
{
    QStringList numbers;
    for (const ReworkPallet &pallet : m_staging.pallets())
        numbers << pallet.number();
    return numbers;
}

void RollingRepackViewModel::OnShowPalletInfo()
{
    runAlone([this]() -> QCoro::Task<> {
        if (!m_SelectedSourcePallet) {
            co_await Dialogs::instance().showError(
                "Please select a Source Pallet first.", "No Source Pallet selected", "Ok");
            co_return;
        }
        const QString number = m_SelectedSourcePallet->PalletNumber;
        m_PalletLinesInfo.replaceRange(m_staging.pallet(number)->lineRows());
        setShowPalletLinesInfoTitle("Pallet " + number + " info.");
        setIsPalletLinesInfoOpen(true);
    });
}

void RollingRepackViewModel::OnRemoveSourcePallet(const QString &palletNumber)
{
    runAlone([this, number = palletNumber]() -> QCoro::Task<> {
        if (m_staging.hasUnsaved() && !co_await saveMoves())
            co_return;
        const ReworkPallet *pallet = m_staging.pallet(number);
        if (!pallet || pallet->packsWithFruit() == 0)
            co_return RemovePalletFromScreen(number);

        m_loss = {number, pallet->packsWithFruit()};
        for (const GrowerPacksModel &line : pallet->lines)
            if (line.packLimit() > 0)
                m_loss->linesWithFruit << line.GrowerLineId;
        setSelectedSourcePallet(pallet->row());
        m_packEntry.clearEntries();
        goTo(FruitLoss);
    });
}

QCoro::Task<> RollingRepackViewModel::refreshSource(QString palletNumber)
{
    ReworkPallet pallet = co_await reader().read(palletNumber, notRefreshed);
    if (pallet.packsWithFruit() == 0 && !m_staging.hasUnsaved(palletNumber))
        co_return RemovePalletFromScreen(palletNumber);
    PalletCheck(pallet.header, notRefreshed.title).hasFruitPerPack().hasLineIds(pallet.lines);
    if (pallet.packsWithFruit() > 0)
        pallet = co_await reader().withPacks(pallet, PalletReader::WithDeletedPacks, noPacks);

    m_staging.put(pallet);
    if (m_staging.pallets().size() == 1) {
        m_referenceSource = pallet.header;
        showSource(pallet.header);
    }
    showCounts();
}

void RollingRepackViewModel::RemovePalletFromScreen(QString palletNumber)
{
    m_staging.remove(palletNumber);
    const QList<ReworkPallet> &sources = m_staging.pallets();
    if (sources.isEmpty())
        m_referenceSource.reset();
    if (!m_destination)
        followFirstSource();
    if (sources.isEmpty() || m_SourcePalletNo == palletNumber)
        showSource(sources.isEmpty() ? std::nullopt : std::optional(sources.first().header));
    if (m_loss && m_loss->number != palletNumber)
        showCounts();
    else
        goOn();
}

// The destination

void RollingRepackViewModel::OnNewPalletEnter(const QString &text)
{
    const auto take = [this, text]() -> QCoro::Task<> {
        m_header.CheckIfValidHeaderData();
        co_await takeDestination((co_await readEntered(text)).header);
    };
    runAlone(take, {.opens = palletNumberIn(text.trimmed())});
}

void RollingRepackViewModel::ValidateAfterGettingDestinationPallet(const wire::PalletdataHeader &pallet) const
{
    const Refusal isFull = "The Pallet {pallet} is full!";
    const int moving = m_staging.target() == Staging::Move ? int(m_staging.staged().size()) : 0;
    const PalletCheck check(pallet, "Validation error");
    checkGroupAndSite(pallet);
    checkSameMaterial(pallet, m_referenceSource);
    check.notFull(isFull).refuseIf(moving > 0 && pallet.Packs + moving > pallet.MaxPacksPerPallet, isFull);
    check.noMarketHold(m_orders.markets(), isHeld);
    if (Settings::ValidatePreAllocatedAllocatedOrderAgainstChosenOrder())
        check.notPreAllocatedElsewhere(m_orders.getSelectedOrderCode(),
            {"The Pallet's preallocated/allocated order {found} does not match the selected Order {wanted}.",
                "Order mismatch"});
    check.notAmong(sourceNumbers(), "Pallet already scanned as Source Pallet.");
}

QCoro::Task<> RollingRepackViewModel::takeDestination(wire::PalletdataHeader pallet)
{
    m_plan.requireNotBegun();
    ValidateAfterGettingDestinationPallet(pallet);
    if (!co_await confirmMovingStagedPacksTo(pallet.PalletNumber))
        co_return;
    if (m_staging.pallets().isEmpty() || choicesForNewPallet() == m_preselected)
        preselectFrom(pallet);
    showDestination(pallet);
    goTo(MovePacks);
}

/// The packs that were scanned for one pallet may stand on it already.
QCoro::Task<bool> RollingRepackViewModel::confirmMovingStagedPacksTo(QString palletNumber) const
{
    const qsizetype moving = m_staging.target() == Staging::Move ? m_staging.staged().size() : 0;
    if (moving == 0 || !m_destination || m_destination->PalletNumber == palletNumber)
        co_return true;
    co_return co_await Dialogs::instance().confirm(
        QString("Unsaved packs for pallet %1: %2\n\nMove them to pallet %3 instead?")
            .arg(m_destination->PalletNumber, QString::number(moving), palletNumber),
        "Please confirm");
}

wire::CreateAndGetNewPalletRequest RollingRepackViewModel::newPalletRequest() const
{
    m_header.CheckIfValidHeaderData();
    if (m_staging.pallets().isEmpty())
        throw CustomException("Please add at least one Source Pallet", "No Source Pallet");
    const wire::PalletdataHeader &source = m_staging.pallets().first().header;
    const LabelChoices::Codes labels = m_labels.codes();
    const std::pair<bool, const char *> choices[]
        = {{m_SelectedNewPalletPackType.has_value(), "Material"}, {!labels.packLabel.isNull(), "Pack Label"},
            {!labels.packIndicator.isNull(), "Pack Indicator"}, {!labels.customerLabel.isNull(), "Customer Label"}};
    for (const auto &[isChosen, name] : choices)
        if (!isChosen)
            throw CustomException(QString("Please select a %1 for the new pallet.").arg(name), "Error");

    return {.CoolstoreIntegrationId = m_header.groupId(),
        .AppUserName = BOReWork::userName(),
        .SiteCode = m_header.siteCode(),
        .ReferenceField = getReferenceNo(),
        .SourcePalletNumber = source.PalletNumber,
        .MaterialNumber = m_SelectedNewPalletPackType->Material,
        .PackType = m_SelectedNewPalletPackType->PackType,
        .CustomerLabel = labels.customerLabel,
        .PackLabel = labels.packLabel,
        .PackIndicator = labels.packIndicator,
        .Marketer = source.Marketer,
        .RuzPlant = source.RuzPlant};
}

void RollingRepackViewModel::OnCreateNewPallet()
{
    runAlone([this]() -> QCoro::Task<> {
        const wire::CreateAndGetNewPalletRequest request = newPalletRequest();
        const auto created = co_await ask(ReworkClient().CreateAndGetNewPalletAsync(request),
            {.busy = "Creating New Pallet.\nPlease wait ...",
                .title = "Error",
                .refusalTitle = "Error creating New Pallet"});
        if (!created)
            co_return;
        noteOpened();
        const ReworkPallet pallet = ReworkPallet::of(created->PalletData);
        showDestination(pallet.header);
        goTo(MovePacks);
        co_await ReworkPrinting::PrintPalletBaseLabelsWhenNew(ReworkPrinting::Repack, pallet.number());
    });
}

void RollingRepackViewModel::showDestination(const std::optional<wire::PalletdataHeader> &pallet)
{
    m_destination = pallet;
    setNewPalletNumber(pallet ? pallet->PalletNumber : "");
    setDestinationPallet_MaterialDescription(pallet ? BOReWork::GetPalletMaterialDescription(pallet) : "");
    showCounts();
}

QCoro::Task<> RollingRepackViewModel::refreshDestination()
{
    showDestination((co_await reader().read(m_destination->PalletNumber, notRefreshed)).header);
}

void RollingRepackViewModel::ClearNewPallet()
{
    showDestination({});
    followFirstSource();
    m_packEntry.clearEntries();
    goOn();
}
